/*
 * Shows a lock over the summoner's skill and, where the rating road grants its licence, the rating
 * needed. OnCheckLicenses asks CardLevels first and searches the static tables for the rating only
 * while the skill is locked.
 */
#include "collection/tooltips/SummonerSkillLock.h"

#include "collection/cards/CardLevels.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "staticdata/records/lobby/LicenseInfo.h"
#include "staticdata/records/mission/EloAchievementMissionInfo.h"
#include "staticdata/records/mission/MissionRewardInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::SummonerSkillLock, (), (_eloText, _text), ())

namespace UI2 {

using Common::StaticInfo::StaticInfoManager;

namespace {

// None unless the reward road grants the licence.
std::optional<int> UnlockingElo() {
    const StaticInfoManager& tables = StaticInfoManager::Instance();
    const int rewardId = tables.GetLicenseIdToMissionRewardId(tables.GetLicenseInfo()->SummonerSkill->Id);
    // Id 0 leaves here before the reward table is indexed with it.
    if (rewardId == 0 ||
        tables.MissionRewardInfos()[rewardId]->Type != Common::Types::MissionRewardType::EloAchievement)
        return std::nullopt;
    for (const auto& mission : tables.GetEloAchievementMissionInfo()->MissionInfos)
        if (mission.MissionRewardId == rewardId)
            return mission.MinEloPoint;
    return std::nullopt;
}

}

bool SummonerSkillLock::OnCheckLicenses() {
    const bool isUnlocked = CardLevels::CanUseSummonerSkill();
    Owner().SetShown(!isUnlocked);
    if (isUnlocked)
        return true;
    const std::optional<int> elo = UnlockingElo();
    // Without a rating the number is hidden, so the 0 written next is not seen, and `_text` says
    // only that the skill is locked.
    Show(_eloText, elo.has_value());
    SetLabel(_eloText, elo.value_or(0));
    SetLabel(_text, elo ? Translate("UI.Tooltip.SommonerSkill.UnLock", *elo)
                        : Translate("UI.Tooltip.SommonerSkill.Locked"));
    return false;
}

}
