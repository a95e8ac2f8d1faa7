/*
 * Works out from the player's data, the static tables and the stored marks of what was seen
 * whether there is a reason to light a dot. The functions keep no state of their own. The daily
 * ones depend on marks in the settings, and OnCheckStoryModeTierOpen removes two of these so that
 * AreStagesWaiting can say yes again on the same day. Offers travel as a string of ids, which
 * BuyableOffers builds and HasUnseenOffer compares with an earlier one.
 */
#include "lobby/shell/badges/BadgeConditions.h"

#include "engine/base/Clock.h"
#include "engine/base/Split.h"
#include "engine/device/SettingsStore.h"
#include "online/player/BadgeRules.h"
#include "online/player/CubeSlotRules.h"
#include "online/player/Missions.h"
#include "online/player/MyInfo.h"
#include "online/requests/Belongings.h"
#include "online/requests/shop/Helper.h"
#include "online/service/models/QuestModels.h"
#include "online/service/models/ShopModels.h"
#include "staticdata/records/FindRow.h"
#include "staticdata/records/lobby/LevelUpInfoList.h"
#include "staticdata/records/lobby/ProductInfo.h"
#include "staticdata/records/lobby/QuestSystemInfo.h"
#include "staticdata/records/mission/MissionInfo.h"
#include "staticdata/records/mission/StoryModeInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

namespace UI2::Lobby::BadgeConditions {

using namespace ::Common::StaticData;
using namespace ::Common::Types;
using namespace ::Lobby;
using namespace ::Lobby::BadgeRules;
using Engine::SettingsStore;

namespace {

constexpr int lastTierThatCountsGold = 4;

const ::Common::StaticInfo::StaticInfoManager& Tables() {
    return ::Common::StaticInfo::StaticInfoManager::Instance();
}
const MyInfo& Me() {
    return *MyInfo::Instance();
}

bool ArePuzzlesWaiting() {
    return IsUnseenToday(PuzzlesSeen) && std::ranges::any_of(Missions::Puzzles(), [](const auto* puzzle) {
               return Missions::IsWaiting(*puzzle);
           });
}

bool IsStoryWaiting() {
    // Up to this best Elo the story counts as waiting even if it was seen today. Above it, it must
    // be unseen today and have something to clear.
    return Me().BestElo() <= SHOW_ONE_BADGE_BEST_ELO ||
           (IsUnseenToday(StorySeen) && CheckCanClearStoryMode());
}

bool IsUpgradable(const MonsterPellixModel& card, int extraGold) {
    const MonsterGrade grade = Tables().GetCardGrade(card.Id);
    // The minimum level is included and the maximum is not: with limits of 1 and 10, cards of
    // level 1 to 9 can qualify.
    if (card.Level < Tables().LevelUpInfoGetMinLevel(grade) ||
        card.Level >= Tables().LevelUpInfoGetMaxLevel(grade))
        return false;
    const LevelUpInfo price = Tables().LevelUpInfo(grade, card.Level);
    // Enough copies are needed at any tier. Gold matters only up to orb level 4; from 5 on the
    // copies alone decide. With a price of 1000, 900 held and 150 on its way are enough.
    return card.Count >= price.MonsterCount &&
           (Me().MysticOrbLevel() > lastTierThatCountsGold ||
            Belongings::Sum(Belongings::Gold().Held, extraGold) >= price.Gold);
}

}

bool IsCubeWaiting() {
    using namespace CubeSlotRules;
    const auto countSlots = [](bool (*is)(const CubeSlotModel&)) {
        return std::ranges::count_if(Me().CubeSlots, [is](const auto& slot) { return is(*slot); });
    };
    // With four slots, three of them holding cubes and none started, both conditions can hold: the
    // free slot takes a new cube if there are enough pieces, and one of the three can be started.
    const bool canCraft =
        Me().CubePiece() >= PiecesOfACube() && countSlots(HasCube) < std::ssize(Me().CubeSlots);
    const bool canStart = countSlots(HasCube) > 0 && countSlots(IsStarted) == 0;
    return countSlots(IsOver) > 0 || canCraft || canStart;
}

bool IsExpeditionSlotFree(const ExpeditionContext& expeditions) {
    // A quest takes up a slot as long as it is not on offer. With a default of 3 slots, two such
    // quests leave one free and three leave none.
    const auto isUnderWay = [](const auto& quest) { return !quest->IsOnOffer(); };
    return std::ranges::count_if(expeditions.Expeditions, isUnderWay) !=
           Tables().GetQuestSystemInfo()->DefaultExpeditionSlotCount;
}

bool HasUpgradableCard(int extraGold) {
    const auto& decks = Me().DeckInfoModel->DeckList;
    const auto deck = std::ranges::find(decks, Me().DeckInfoModel->CurrentUsingDeck, &DeckInfo::DeckNo);
    // Slots below MonsterStartSlot are passed over, and an id without a card counts as not
    // upgradable. If no deck has the current number, the answer is no.
    return deck != decks.end() && std::ranges::any_of((*deck)->SlotData, [&](const auto& slot) {
               const auto card = Belongings::FindCard(slot.second);
               return slot.first >= ::Lobby::Deck::MonsterStartSlot && card != nullptr &&
                      IsUpgradable(*card, extraGold);
           });
}

bool ShouldAdvertisePvp() {
    return IsUnseenToday(PvpSeen);
}

bool AreStagesWaiting() {
    // SingleModeSeen gates both. Behind it puzzles and story have marks of their own, so one can
    // be seen for today while the other still lights the dot.
    return IsUnseenToday(SingleModeSeen) && (ArePuzzlesWaiting() || IsStoryWaiting());
}

void OnCheckStoryModeTierOpen() {
    if (!Me().IsMysticOrbLevelUp || Me().BestTier() != Me().MysticOrbLevel())
        return;
    const auto story = Tables().GetStoryModeInfo();
    // A best tier of 3 looks up region 3. The marks stay if that region is missing or has no first
    // stage, or if its first stage is already completed.
    const auto* region = FindRow(story->RegionInfos, &StoryModeInfo::RegionInfo::Number, Me().BestTier());
    if (region == nullptr || region->Pages.empty() || region->Pages.front().StageInfos.empty() ||
        Me().CompletedMissions.contains(region->Pages.front().StageInfos.front().MissionId))
        return;
    // Both marks must go: AreStagesWaiting asks for SingleModeSeen first, and IsStoryWaiting may
    // then ask for StorySeen.
    for (const char* seen : {SingleModeSeen, StorySeen})
        SettingsStore::Shared().Remove(seen);
}

std::string BuyableOffers(const ShopListResponseModel* shop) {
    std::string offers;
    if (shop == nullptr)
        return offers;
    for (const auto& item : *shop->List) {
        if (item->TabType != ShopTabType::Special && item->TabType != ShopTabType::Premium)
            continue;
        const auto product = Tables().ShopProductInfos()[item->ProductId];
        if (product != nullptr && UI2::Lobby::Shop::Helper::CanBuy(Engine::Clock::UtcNow(), *product, *item,
                                                                   shop->HistoryOf(item->ProductId)))
            offers += std::to_string(item->ProductId) + '|';
    }
    return offers;
}

bool HasUnseenOffer(const std::string& offers, const std::string& seenOffers) {
    const auto seen = Engine::Split(seenOffers, '|');
    // Only additions count: "12|40|" against "12|" has the unseen 40, while "12|" against "12|40|"
    // has nothing new. The empty piece that the last bar can leave is skipped.
    return std::ranges::any_of(Engine::Split(offers, '|'), [&](std::string_view offer) {
        return !offer.empty() && std::ranges::find(seen, offer) == seen.end();
    });
}

}
