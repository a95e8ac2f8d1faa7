/*
 * Answers questions about the clan war by joining the static tables with what is known of the
 * player and the clan. Tiers become grades, marks, names and rewards; deck points become progress
 * through the unlock steps of the clan's preset. ProgressToNextLevel and GetDeltaActionDamage both
 * build on UnlockSteps, and rely on its steps running from the lowest level up. Nothing is cached,
 * so each call reflects the current state.
 */
#include "lobby/social/war/ClanWarRules.h"

#include "collection/marks/Marks.h"
#include "lobby/social/ClanLocale.h"
#include "online/player/MyClanWarInfo.h"
#include "online/player/MyInfo.h"
#include "online/service/models/ClanModels.h"
#include "online/service/models/ClanWarModels.h"
#include "staticdata/records/battle/actions/SummonerActionInfo.h"
#include "staticdata/records/lobby/ClanWarInfo.h"
#include "staticdata/records/lobby/MailTemplateInfo.h"
#include "staticdata/records/lobby/RewardMailListInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"

namespace Social {

using Common::StaticInfo::StaticInfoManager;
using Common::Types::ConsumeGrade;
using Lobby::MyClanWarInfo;
using Lobby::MyInfo;

int ClanWarRules::OwnTier() {
    const auto& clan = MyClanWarInfo::Instance().ClanInfo;
    return clan ? clan->CurrentTier : StaticInfoManager::Instance().GetClanWar()->GetMinTier();
}

ConsumeGrade ClanWarRules::GradeOf(int tier) {
    return StaticInfoManager::Instance().GetClanWar()->GetClanWarTierGrade(tier);
}

LoadAllSprite::Sprite ClanWarRules::MarkOf(int tier) {
    return UI2::Marks::ClanLeague(GradeOf(tier));
}

// Empty for a tier whose grade is unknown, so that no locale text is looked up for it.
std::string ClanWarRules::NameOf(int tier) {
    return GradeOf(tier) != ConsumeGrade::Unknown ? ClanLocale::GetLeagueLocale(GradeOf(tier)) : "";
}

// The table holds the requirement as Elo points; this turns it into the arena that those points
// belong to.
int ClanWarRules::RequiredArena() {
    const StaticInfoManager& tables = StaticInfoManager::Instance();
    return tables.GetTier(tables.GetClanWar()->RequireMemberEloPoint);
}

// Counts against the raw Elo points, not the arena. A member exactly at the requirement counts:
// with 1000 required, 999, 1000 and 1200 give 2.
int ClanWarRules::QualifiedMembers(const Lobby::ClanInfoModel* clan) {
    if (clan == nullptr)
        return 0;
    const int least = StaticInfoManager::Instance().GetClanWar()->RequireMemberEloPoint;
    return int(
        std::ranges::count_if(clan->Members, [&](const auto& member) { return member->EloPoint >= least; }));
}

bool ClanWarRules::HasEnoughMembers(const Lobby::ClanInfoModel* clan) {
    return QualifiedMembers(clan) >= StaticInfoManager::Instance().GetClanWar()->RequireMemberCount;
}

// Returns a copy, so callers may keep it or hold references into it for as long as their own
// vector lives. Without clan information, or when the table has no list for the preset, the result
// is empty rather than an error.
std::vector<ClanWarRules::UnlockStep> ClanWarRules::UnlockSteps() {
    const auto& clan = MyClanWarInfo::Instance().ClanInfo;
    const auto presets = StaticInfoManager::Instance().GetClanWarUnlockPresetListInfo();
    if (const auto* steps = clan ? presets->GetUnlockInfoList(clan->UnlockPresetId) : nullptr)
        return *steps;
    return {};
}

// The step at index i unlocks deck level i + 2, so the next step of a clan at level L has index L
// - 1. With steps at 100, 250 and 500 points, a clan at level 3 with 300 points has index 2: it
// misses 200, and its share is that of 50 in 250.
std::optional<ClanWarRules::Progress> ClanWarRules::ProgressToNextLevel() {
    const MyClanWarInfo& war = MyClanWarInfo::Instance();
    const auto steps = UnlockSteps();
    // A level below 1 would wrap round to a huge index here, and so also end in the empty result.
    const auto reached = static_cast<size_t>(war.GetDeckLevel() - 1);
    if (reached >= steps.size())
        return std::nullopt;
    const int points = war.PointInfo ? war.PointInfo->PublicCDP : 0;
    // The first step has none before it, so its share is measured from 0 points.
    const int previous = reached > 0 ? steps[reached - 1].UnlockPoint : 0, next = steps[reached].UnlockPoint;
    return Progress{next - points, UI2::ShareOf(points - previous, next - previous)};
}

// The level must exist in the parameter table, as the record is read without a check.
float ClanWarRules::GetActionDamage(int actionLevel) {
    return StaticInfoManager::Instance().SummonerActionParamTable().Get({AnySummoner, actionLevel})->Damage;
}

// Compares with the last lower attack level among the steps, or with level 1 if there is none. A
// step with level 0 leaves the attack alone and is passed over: with levels 0, 2, 0, 3 in the
// steps, level 3 is compared with 2, and level 2 with 1.
float ClanWarRules::GetDeltaActionDamage(int actionLevel) {
    int previous = 1;
    for (const UnlockStep& step : UnlockSteps())
        if (step.SummonerActionLevel != 0 && step.SummonerActionLevel < actionLevel)
            previous = step.SummonerActionLevel;
    return GetActionDamage(actionLevel) - GetActionDamage(previous);
}

// The player's own Elo decides the arena, so the same tier and place can lead to another mail for
// another player. An id of 0 means that there is no mail, and must not reach the template table.
std::shared_ptr<const Common::StaticData::Mail::MailTemplateRewardInfo> ClanWarRules::RewardOf(int tier,
                                                                                               int place) {
    const StaticInfoManager& tables = StaticInfoManager::Instance();
    const int id = tables.GetClanWarRewardMailInfo()->GetMailTemplateId(
        tier, place, tables.GetTier(MyInfo::Instance()->Elo()));
    return id != 0 ? tables.MailTemplateInfo()[id]->Reward : nullptr;
}

}
