/*
 * Finds the lessons of a new player, tells how far they have come, and announces their changes.
 * The tutorial list of the tables sets the order, and Missions::IsCleared tells which entry is
 * next. Whether a task is done is judged by the player's cards, cubes and deck, apart from what is
 * recorded as completed. The three Tell functions pass a lesson on as an event and change no
 * record.
 */
#include "online/player/Lessons.h"

#include "engine/device/SettingsStore.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/lobby/TutorialEvents.h"
#include "online/player/CubeSlotRules.h"
#include "online/player/Missions.h"
#include "online/player/MyInfo.h"
#include "online/service/models/AccountModels.h"
#include "online/service/models/DeckModels.h"
#include "staticdata/records/FindRow.h"
#include "staticdata/records/mission/MissionInfo.h"
#include "staticdata/records/mission/TutorialStepInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

#include <algorithm>
#include <charconv>

namespace Lobby::Lessons {

using Common::StaticData::TutorialStepInfo;
using Common::StaticInfo::StaticInfoManager;
using Common::Types::TutorialType;
using Events::EventAttributeType;

namespace {

// Keeps the order of the table, on which NextStage relies; a type without entries gives an empty
// list.
std::vector<int> IdsOf(TutorialType type) {
    const auto list = StaticInfoManager::Instance().TutorialStepInfo();
    std::vector<int> ids;
    for (const auto& entry : list->TutorialIds)
        if (entry.Type == type)
            ids.push_back(entry.Id);
    return ids;
}

// Nothing to open, and nothing to craft it from.
bool IsFirstCubeGone() {
    // Both must hold: a cube in a slot can still be opened, and enough pieces can still become
    // one. If a cube takes 10 pieces, 9 and empty slots mean that it is gone.
    const MyInfo& me = *MyInfo::Instance();
    return me.CubePiece() < CubeSlotRules::PiecesOfACube() &&
           std::ranges::none_of(me.CubeSlots, [](const auto& slot) { return CubeSlotRules::HasCube(*slot); });
}

bool HasUpgradedACard() {
    return std::ranges::any_of(MyInfo::Instance()->MonsterList, [](const auto& card) {
        // Cards can start above level 1, so having a high level proves no upgrade. A card whose
        // lowest level is 3 counts from 4, and one whose lowest is 0 or 1 counts from 2.
        return card->Level > std::max(1, StaticInfoManager::Instance().LevelUpInfoGetMinLevel(card->Id));
    });
}

// A change that is still on its way may be refused.
bool IsInDeck(int cardId) {
    const DeckInfoListModel& decks = *MyInfo::Instance()->DeckInfoModel;
    // While a request is under way the answer is false, even for a card that was in the deck
    // before. Only the deck in use is searched, and the second of each slot's pair is the card.
    return !decks.IsRequestUpdateDeck &&
           std::ranges::any_of(decks.GetCurrentDeckInfo()->SlotData,
                               [&](const auto& slot) { return slot.second == cardId; });
}

}

Lesson Find(int missionId) {
    const auto& missions = StaticInfoManager::Instance().MissionInfos();
    // Asks Exist before it reads the row. The cast then gives none for a mission of another kind,
    // so callers have one result to test for both cases.
    return missions.Exist(missionId) ? std::dynamic_pointer_cast<Lesson::element_type>(missions[missionId])
                                     : nullptr;
}

bool Is(const Lesson& lesson, Common::Types::LobbyCompleteConditionType type) {
    return lesson != nullptr && lesson->CompleteConditionInfo.Type == type;
}

bool IsLocked(const Lesson& lesson) {
    const MyInfo& me = *MyInfo::Instance();
    // Needs a lesson, unlike Is, which takes none as well.
    return lesson->IsLocked(me.NumericPlayerInfo()->Level, me.BestTier(), me.BestElo());
}

int Parameter(const Lesson& lesson, size_t index) {
    const std::vector<std::string>& texts = lesson->CompleteConditionInfo.Params;
    int number = 0;
    // A number at the front is enough: "12" and "12x" both give 12, while "x12" gives 0. One too
    // large for an int leaves the 0 too.
    if (index < texts.size())
        std::from_chars(texts[index].data(), texts[index].data() + texts[index].size(), number);
    return number;
}

bool IsTaskDone(const Lesson& lesson) {
    using enum Common::Types::LobbyCompleteConditionType;
    // Needs a lesson. A type that is not named here gives false, so a new one counts as not done
    // until it gets a case.
    switch (lesson->CompleteConditionInfo.Type) {
    case ShowAllButton:
    case OpenShopTab:
        return true; // the player only learns of them
    case Craft:
        return IsFirstCubeGone();
    case CardUpgrade:
        return HasUpgradedACard();
    case DeckChange:
        // The first parameter is the id of the card that has to be in the deck.
        return IsInDeck(Parameter(lesson, 0));
    default:
        return false;
    }
}

bool IsListed(int missionId) {
    const auto list = StaticInfoManager::Instance().TutorialStepInfo();
    return Common::StaticData::FindRow(list->TutorialIds, &TutorialStepInfo::IdWithType::Id, missionId) !=
           nullptr;
}

std::vector<int> StoryStages() {
    return IdsOf(TutorialType::Story);
}

std::vector<Lesson> InLobby() {
    std::vector<Lesson> lessons;
    // Ids for which Find gives none are left out, so this list can be shorter than the table's.
    for (const int id : IdsOf(TutorialType::Lobby))
        if (Lesson lesson = Find(id))
            lessons.push_back(std::move(lesson));
    return lessons;
}

int Next() {
    const auto list = StaticInfoManager::Instance().TutorialStepInfo();
    // Does not look at the type. If the list is 5, 6, 7 and only 5 is cleared, this gives 6; a
    // later entry cleared out of turn does not move it.
    const auto next =
        std::ranges::find_if_not(list->TutorialIds, &Missions::IsCleared, &TutorialStepInfo::IdWithType::Id);
    return next != list->TutorialIds.end() ? next->Id : 0;
}

std::optional<int> NextStage() {
    // Passes over lobby tasks, so it can name a later stage than Next does, or none while Next
    // still has a lesson.
    for (const int id : StoryStages())
        if (!Missions::IsCleared(id))
            return id;
    return std::nullopt;
}

void EnterStage(int id) {
    // Set before the start, because a true left over from earlier would make the next entry stop
    // at the lobby although stages are left.
    Engine::SettingsStore::Shared().Set(ReturnToLobbyKey, false);
    Missions::Start(id, Common::Types::ArenaMatchType::Mission);
}

void TellState(const Lesson& lesson) {
    // The event carries a pointer to this local, so a listener must copy what it wants to keep
    // after the call.
    Events::OnSetTutorialParam state;
    state.MissionInfo = lesson;
    // Goes by the completed missions and not by IsTaskDone, so a task can be done and still be
    // told as incomplete.
    state.IsComplete = MyInfo::Instance()->CompletedMissions.contains(lesson->Id);
    Events::Send(EventAttributeType::OnSetTutorial, &state);
}

void TellActive(const Lesson& lesson) {
    Events::OnActiveTutorialParam start;
    start.MissionInfo = lesson;
    Events::Send(EventAttributeType::OnActiveTutorial, &start);
}

// Does not add to CompletedMissions, so a TellState right after it still goes by what stands
// there.
void TellCompleted(const Lesson& lesson) {
    Events::OnCompleteTutorialParam end;
    end.MissionInfo = lesson;
    Events::Send(EventAttributeType::OnCompleteTutorial, &end);
}

}
