/*
 * Fills a summoner's tooltip from two sources: action level and extra health follow the clan's
 * public points, while the skill's numbers follow the level that the player has bought. Show and
 * OnShowLevelInfo both go through OnSetToolTip first, which stores the card that ShowSummoner
 * reads and may refuse it. Gauge and upgrade button come back just for a bought card whose skill
 * passes the lock's check.
 */
#include "lobby/social/war/cards/ClanWarSummonerTooltip.h"

#include "collection/cards/CardLevels.h"
#include "collection/tooltips/SummonerSkillLock.h"
#include "collection/tooltips/SummonerTooltipBasicInfo.h"
#include "engine/reflect/Describe.h"
#include "lobby/social/war/ClanWarRules.h"
#include "lobby/social/war/deck/ClanWarCardPool.h"
#include "online/player/MyClanWarInfo.h"
#include "online/service/models/ClanWarModels.h"
#include "staticdata/records/lobby/ClanWarInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

#include <algorithm>

DESCRIBE_COMPONENT(Social::ClanWarSummonerTooltip, (Social::ClanWarTooltip),
                   (_lock, _summonerTooltipBasicInfo), ())

namespace Social {

using Common::StaticInfo::StaticInfoManager;
using UI2::CardLevels::Nearest;

namespace {

// Looks under the skill's id, as the level is kept there and not with the summoner; `otherwise`
// counts when that skill is not bought.
int SkillLevelOf(int summonerId, int otherwise) {
    return Nearest(
        summonerId,
        ClanWarCardPool::BoughtLevel(ClanWarCardPool::LevelCardOf(summonerId)).value_or(otherwise));
}

}

void ClanWarSummonerTooltip::Show(const ClanWarCardData& data, bool showDefault, bool showUseButton,
                                  int level) {
    // Past this point `level` has no effect: a bought card is shown at the skill's bought level.
    if (showDefault || !data.IsBought)
        return OnShowLevelInfo(data.Id, level == OwnLevel ? data.Level : level, showUseButton);
    const int skillLevel = SkillLevelOf(data.Id, data.Level);
    if (!OnSetToolTip(data, skillLevel, true))
        return;
    ShowSummoner();
    ShowLevel(skillLevel);
    if (_lock->OnCheckLicenses())
        OnSetMyInfo(showUseButton);
}

void ClanWarSummonerTooltip::OnShowLevelInfo(int summonerId, int level, bool showUseButton) {
    // Page and label can differ: with the skill bought at 3 and level 5 asked for, the page takes
    // 3 and the label 5, each by way of Nearest.
    if (!OnSetToolTip(ClanWarCardPool::CreateData(summonerId), SkillLevelOf(summonerId, level), false))
        return;
    ShowSummoner();
    ShowLevel(Nearest(summonerId, level));
    _lock->OnCheckLicenses();
    SetUseButton(showUseButton);
}

void ClanWarSummonerTooltip::OnLevelUp() {
    ShowSummoner();
    OnSetMyInfo(_showUseButton, "UI.Deck.SummonerSkill.UpgradeButton");
}

void ClanWarSummonerTooltip::ShowSummoner() {
    const auto& war = Lobby::MyClanWarInfo::Instance();
    const StaticInfoManager& tables = StaticInfoManager::Instance();
    int actionLevel = 1, extraHp = 0;
    // Without clan points or unlock steps the summoner stays at action level 1 with no extra
    // health.
    if (war.PointInfo && !ClanWarRules::UnlockSteps().empty()) {
        const auto presets = tables.GetClanWarUnlockPresetListInfo();
        actionLevel = presets->GetSummonerActionLevel(war.ClanInfo->UnlockPresetId, war.PointInfo->PublicCDP);
        extraHp = presets->TotalSummonerHp(war.ClanInfo->UnlockPresetId, war.PointInfo->PublicCDP);
    }
    _summonerTooltipBasicInfo->OnSetInfo(_data.Id, tables.GetClanWar()->SummonerLevel,
                                         std::max(actionLevel, 1), extraHp);
}

}
