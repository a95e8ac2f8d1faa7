#include "lobby/shell/badges/BadgeConditions.h"

#include "engine/base/Clock.h"
#include "engine/base/Split.h"
#include "engine/device/SettingsStore.h"
#include "foundation/util/TimeUtility.h"
#include "lobby/battletab/single/Missions.h"
#include "online/player/BadgeRules.h"
#include "online/player/MyInfo.h"
#include "online/requests/Belongings.h"
#include "online/requests/shop/Helper.h"
#include "online/service/models/AccountModels.h"
#include "online/service/models/CubeModels.h"
#include "online/service/models/QuestModels.h"
#include "online/service/models/ShopModels.h"
#include "staticdata/records/FindRow.h"
#include "staticdata/records/lobby/LevelUpInfoList.h"
#include "staticdata/records/lobby/MakeCubeInfo.h"
#include "staticdata/records/lobby/ProductInfo.h"
#include "staticdata/records/lobby/QuestSystemInfo.h"
#include "staticdata/records/mission/MissionInfo.h"
#include "staticdata/records/mission/StoryModeInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

namespace UI2::Lobby::BadgeConditions {

using namespace ::Common::StaticData;
using namespace ::Common::Types;
using namespace ::Lobby;
using Engine::SettingsStore;
using Foundation::DateTimeHelper::Epoch;

namespace {

// When the player last looked; the screens write them.
constexpr auto singleModeSeen = "SingleModeBadgeTime";
constexpr auto storySeen = "StoryModeBadgeTime";
constexpr auto puzzlesSeen = "PuzzleBadgeTime";
constexpr auto pvpSeen = "PvPModeBadgeTime";

constexpr int lastTierThatCountsGold = 4;

const ::Common::StaticInfo::StaticInfoManager& Tables() {
    return ::Common::StaticInfo::StaticInfoManager::Instance();
}
const MyInfo& Me() {
    return *MyInfo::Instance();
}

bool WasSeenToday(const char* key) {
    const SettingsStore& settings = SettingsStore::Shared();
    return settings.Contains(key) &&
           !Foundation::LocalResetDaily::IsResetDaily(settings.Get(key, Epoch), Me().CountryTimeZone);
}

bool IsPlayablePuzzle(const Mission::MissionInfo& mission) {
    const auto* stage = dynamic_cast<const Mission::ArenaMissionInfo*>(&mission);
    if (stage == nullptr || stage->MissionType != ArenaMissionType::Mission || stage->IsHide ||
        Me().CompletedMissions.contains(stage->Id))
        return false;
    const int tier = Battle::Missions::TierThatOpens(*stage).value_or(0);
    return tier != 0 && tier <= Me().BestTier();
}

bool ArePuzzlesWaiting() {
    return !WasSeenToday(puzzlesSeen) &&
           std::ranges::any_of(Tables().MissionInfos().GetList(),
                               [](const auto& mission) { return IsPlayablePuzzle(*mission); });
}

bool IsStoryWaiting() {
    return Me().BestElo() <= BadgeRules::SHOW_ONE_BADGE_BEST_ELO ||
           (!WasSeenToday(storySeen) && BadgeRules::CheckCanClearStoryMode());
}

bool IsUpgradable(const MonsterPellixModel& card, int extraGold) {
    const MonsterGrade grade = Tables().GetCardGrade(card.Id);
    if (card.Level < Tables().LevelUpInfoGetMinLevel(grade) ||
        card.Level >= Tables().LevelUpInfoGetMaxLevel(grade))
        return false;
    const LevelUpInfo price = Tables().LevelUpInfo(grade, card.Level);
    return card.Count >= price.MonsterCount &&
           (Me().MysticOrbLevel() > lastTierThatCountsGold ||
            Belongings::Sum(Me().NumericPlayerInfo()->Gold, extraGold) >= price.Gold);
}

}

bool IsCubeWaiting() {
    const auto any = [](auto is) {
        return std::ranges::any_of(Me().CubeSlots, [&](const auto& slot) { return is(*slot); });
    };
    if (any([](const CubeSlotModel& slot) { return slot.End > Epoch && slot.End < Engine::Clock::UtcNow(); }))
        return true;
    if (Me().CubePiece() >= Tables().MakeCubeInfos()->CubeConsumeInfo.CubePiece &&
        any([](const CubeSlotModel& slot) { return slot.NumGrade == 0; }))
        return true;
    return !any([](const CubeSlotModel& slot) { return slot.Begin > Epoch; }) &&
           any([](const CubeSlotModel& slot) { return slot.NumGrade != 0; });
}

bool IsExpeditionSlotFree(const ExpeditionContext& expeditions) {
    const auto isAway = [](const auto& quest) { return quest->slotIndex != -1; };
    return std::ranges::count_if(expeditions.Expeditions, isAway) !=
           Tables().GetQuestSystemInfo()->DefaultExpeditionSlotCount;
}

bool HasUpgradableCard(int extraGold) {
    const auto& decks = Me().DeckInfoModel->DeckList;
    const auto deck = std::ranges::find(decks, Me().DeckInfoModel->CurrentUsingDeck, &DeckInfo::DeckNo);
    return deck != decks.end() && std::ranges::any_of((*deck)->SlotData, [&](const auto& slot) {
               const auto card = Belongings::FindCard(slot.second);
               return slot.first >= ::Lobby::Deck::MonsterStartSlot && card != nullptr &&
                      IsUpgradable(*card, extraGold);
           });
}

bool ShouldAdvertisePvp() {
    return !WasSeenToday(pvpSeen);
}

bool AreStagesWaiting() {
    return !WasSeenToday(singleModeSeen) && (ArePuzzlesWaiting() || IsStoryWaiting());
}

void OnCheckStoryModeTierOpen() {
    if (!Me().IsMysticOrbLevelUp || Me().BestTier() != Me().MysticOrbLevel())
        return;
    const auto story = Tables().GetStoryModeInfo();
    const auto* region = FindRow(story->RegionInfos, &StoryModeInfo::RegionInfo::Number, Me().BestTier());
    if (region == nullptr || region->Pages.empty() || region->Pages.front().StageInfos.empty() ||
        Me().CompletedMissions.contains(region->Pages.front().StageInfos.front().MissionId))
        return;
    SettingsStore::Shared().Remove(singleModeSeen);
    SettingsStore::Shared().Remove(storySeen);
}

std::string BuyableOffers(const ShopListResponseModel* shop) {
    std::string offers;
    if (shop == nullptr)
        return offers;
    for (const auto& item : shop->List) {
        if (item->TabType != ShopTabType::Special && item->TabType != ShopTabType::Premium)
            continue;
        const auto product = Tables().ShopProductInfos()[item->ProductId];
        const auto history =
            std::ranges::find(shop->Histories, item->ProductId, &ShopHistoryItem::numProductId);
        if (product != nullptr &&
            UI2::Lobby::Shop::Helper::CanBuy(Engine::Clock::UtcNow(), *product, *item,
                                             history != shop->Histories.end() ? history->get() : nullptr))
            offers += std::to_string(item->ProductId) + '|';
    }
    return offers;
}

bool HasUnseenOffer(const std::string& offers, const std::string& seenOffers) {
    const auto seen = Engine::Split(seenOffers, '|');
    return std::ranges::any_of(Engine::Split(offers, '|'), [&](std::string_view offer) {
        return !offer.empty() && std::ranges::find(seen, offer) == seen.end();
    });
}

}
