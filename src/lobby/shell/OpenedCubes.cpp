/*
 * Takes the event of an opened cube and queues the popup that shows its contents. OnOpenCubeSlot
 * notes whether the next cube comes from a slot, OnOpenCube starts ShowCube, and that routine
 * waits for the crafting motion, prepares the cards and clears the flags for the next cube. The
 * flags shared with LobbyModel make the order matter.
 */
#include "lobby/shell/OpenedCubes.h"

#include "collection/cubes/opening/CubeOpenPopup.h"
#include "engine/math/Random.h"
#include "engine/reflect/Describe.h"
#include "online/player/LobbyModel.h"
#include "online/requests/Gains.h"
#include "online/requests/families/CubeRequests.h"
#include "online/requests/families/MissionRequests.h"
#include "staticdata/records/lobby/CubeUIInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/popups/PlainMessage.h"

DESCRIBE_COMPONENT(UI2::Lobby::OpenedCubes, (), (), ())

namespace UI2::Lobby {

using ::Common::StaticInfo::StaticInfoManager;
using Events::EventAttributeType;
using ::Lobby::AbstractLobbyHandler;
using ::Lobby::LobbyErrors;
using ::Lobby::LobbyModel;
using ::Lobby::MonsterPellixModel;

namespace {

constexpr int mostUnevenness = 5; // of the two halves of a pile

std::string TitleOf(const Events::OnOpenCubeParam& cube) {
    const auto& displays = StaticInfoManager::Instance().CubeDisplayInfos();
    return displays.Exist(cube.DisplayId) ? displays[cube.DisplayId]->Description.GetValue() : "";
}

// Fixed cubes and grades without an entry give 0, which makes SplitMaximumModels leave the cards
// as they are.
int LeastKindsOf(const Events::OnOpenCubeParam& cube) {
    const auto& looks = StaticInfoManager::Instance().CubeUIInfos();
    return cube.CubeType != ::Common::Types::CubeType::Fixed && looks.Exist(cube.Grade)
               ? looks[cube.Grade]->MinCardKindCount
               : 0;
}

}

const Events::EventHandlers& OpenedCubes::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&OpenedCubes::OnInitPlayerInfo>(EventAttributeType::OnInitPlayerInfo),
        Events::Handler<&OpenedCubes::OnOpenCubeSlot>(EventAttributeType::OnOpenCubeSlot),
        Events::Handler<&OpenedCubes::OnOpenCube>(EventAttributeType::OnOpenCube),
    };
    return handlers;
}

void OpenedCubes::OnInitPlayerInfo() {
    // Drops a mark left from before this entry, so it cannot reach an unrelated cube.
    _isCraftCube = false;
}

void OpenedCubes::OnOpenCubeSlot(const Events::OnOpenCubeSlotParam& slot) {
    _isCraftCube = slot.ErrorCode == LobbyErrors::Success;
}

void OpenedCubes::OnOpenCube(const Events::OnOpenCubeParam& cube) {
    if (cube.Errors != LobbyErrors::Success)
        OpenPlainMessage(Engine::EnumName(cube.Errors));
    else
        StartRoutine(ShowCube(cube));
}

// The event is taken by value because the routine lives on over several frames, when a reference
// could have ended.
Engine::Routine OpenedCubes::ShowCube(Events::OnOpenCubeParam cube) {
    LobbyModel& model = LobbyModel::Instance();
    while (model.IsChangeCraftCube && !model.IsCompleteCraftMotion)
        co_yield Engine::NextFrame();
    // The slot mark is copied here, as the member is cleared below and the popup may open later.
    const auto open = [cube, isCrafted = _isCraftCube] {
        const auto popup = CubeOpenPopup::Instance();
        popup->OnSetData(cube.Grade, cube.CubeGold, !cube.AlreadyGoldRewarded,
                         SplitMaximumModels(cube.RewardList, LeastKindsOf(cube)), isCrafted, TitleOf(cube));
        popup->Close.Add([] { AbstractLobbyHandler::Instance()->Cubes().OnCubeOpenPopupClosed(); });
    };
    if (::Lobby::MissionRequests::IsPaidUnasked(cube.MissionRewardId))
        ::Lobby::Gains::Greet(open);
    else
        ::Lobby::Gains::Show(open);
    // Clears all three flags once the popup is handed over, so the next cube neither waits for
    // this motion nor passes for a crafted one.
    _isCraftCube = model.IsChangeCraftCube = model.IsCompleteCraftMotion = false;
}

// Cuts the largest pile in two until there are enough piles. The sum of the cards stays the same,
// and the halves share id and level, so it is piles that reach the minimum, not different cards.
OpenedCubes::CardList OpenedCubes::SplitMaximumModels(CardList cards, int minimumCount) {
    // Piles with an overflow count as 0 and so are not split.
    const auto splittable = [](const auto& pile) { return pile->GainOverflowCount == 0 ? pile->Count : 0; };
    while (!cards.empty() && std::ssize(cards) < minimumCount) {
        const auto largest = std::ranges::max_element(cards, {}, splittable);
        // The largest has fewer than two cards to divide, so the list stays shorter than asked.
        if (splittable(*largest) < 2)
            break;
        // Copied before the erase, which may release the last hold on the pile.
        const MonsterPellixModel pile = **largest;
        cards.erase(largest);
        // A pile of 20 with a draw of 3 gives 10 - 3 = 7 and 13. A pile of 3 gives 1 and 2
        // whatever the draw, since the maximum keeps the first part from falling below 1.
        const int first = std::max(1, pile.Count / 2 - Engine::Random::Int(0, mostUnevenness + 1));
        for (const int count : {first, pile.Count - first})
            cards.push_back(std::make_shared<MonsterPellixModel>(pile.Id, pile.Level, count));
    }
    return cards;
}

}
