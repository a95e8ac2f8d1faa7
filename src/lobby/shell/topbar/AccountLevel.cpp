/*
 * Looks up, in the static tables, the experience, hit points and damage that belong to an account
 * level. One fixed summoner supplies the last two.
 */
#include "lobby/shell/topbar/AccountLevel.h"

#include "collection/tooltips/monster/MonsterTooltipParamInfo.h"
#include "online/player/MyInfo.h"
#include "staticdata/records/GameLogicInfo.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/actions/SummonerActionInfo.h"
#include "staticdata/tables/Parameters.h"
#include "staticdata/tables/StaticInfoManager.h"

namespace UI2::Lobby::AccountLevel {

using ::Common::StaticInfo::StaticInfoManager;

constexpr int firstSummoner = 1; // stands for all

std::optional<int> ExpOf(int level) {
    const auto logic = StaticInfoManager::Instance().GameLogicInfo();
    // Searched by the row's own Level, so the order of the rows does not matter; a level without a
    // row gives nullopt, which PlayerLevelTip takes for the end of the table.
    for (const auto& row : logic->AccountLevelTable)
        if (row->Level == level)
            return row->Exp;
    return std::nullopt;
}

int HpAt(int level) {
    return MonsterTooltipParamInfo::GetActorTable(firstSummoner, level).Hp;
}

float DamageAt(int level) {
    const ::Common::StaticInfo::Parameters parameters(::Lobby::MyInfo::Instance()->IsMonoStage());
    return parameters.SummonerActionParamTable().Get({firstSummoner, level})->Damage;
}

}
