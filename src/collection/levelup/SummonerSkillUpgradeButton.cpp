/*
 * Offers the next level of a summoner's skill for gold, and blocks it while the skill is level
 * with the player. OnSetInfo stores the id that Request later sends.
 */
#include "collection/levelup/SummonerSkillUpgradeButton.h"

#include "collection/cards/CardLevels.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "online/requests/families/DeckRequests.h"
#include "staticdata/records/lobby/LevelUpInfoList.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::SummonerSkillUpgradeButton, (UI2::AbstractUpgradeButton), (_guid, _needLevelField),
                   ())

namespace UI2 {

using Common::StaticInfo::StaticInfoManager;

void SummonerSkillUpgradeButton::OnSetInfo(int skillId, int level, int) {
    const auto& prices = StaticInfoManager::Instance().SummonerSkillLevelUpInfos();
    // A level without a price cannot be raised, so the button disappears and the rest stays unset.
    if (!prices.Exist(level))
        return Owner().SetShown(false);
    // At player level 7 a skill of level 7 is blocked, and the hint asks for level 8.
    const bool hasCaughtUp = level >= CardLevels::PlayerLevel();
    _id = skillId;
    OnSetCost(prices[level]->PutGold);
    ShowClanWarReward(!hasCaughtUp);
    SetDisabled(hasCaughtUp);
    Show(_guid, hasCaughtUp);
    SetLabel(_needLevelField, level + 1);
}

void SummonerSkillUpgradeButton::Click() {
    if (!IsDisable())
        Pay();
}

void SummonerSkillUpgradeButton::Request(::Lobby::DeckRequests& requests, bool useJewel) {
    requests.LevelUpSummonerSkill(_id, useJewel);
}

}
