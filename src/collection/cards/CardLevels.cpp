/*
 * Answers questions about levels by setting the player's own cards and numbers against the static
 * tables. It keeps no state, so each call reads both afresh. Cards rise by copies, summoners'
 * skills by gold that is counted in whole puts.
 */
#include "collection/cards/CardLevels.h"

#include "online/player/LicenseHelper.h"
#include "online/player/MyInfo.h"
#include "online/requests/Belongings.h"
#include "online/service/models/AccountModels.h"
#include "online/service/models/DeckModels.h"
#include "staticdata/records/lobby/LevelUpInfoList.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/UIStaticInfo.h"

#include <algorithm>

namespace UI2 {

using Common::StaticInfo::StaticInfoManager;
using ::Lobby::MyInfo;

// A level above the top one counts as the top too.
bool CardLevels::IsMaxLevel(int cardId, int level) {
    return level >= StaticInfoManager::Instance().LevelUpInfoGetMaxLevel(UIStaticInfo::GetCardGrade(cardId));
}

int CardLevels::Nearest(int cardId, int level) {
    const StaticInfoManager& tables = StaticInfoManager::Instance();
    return std::clamp(level, tables.LevelUpInfoGetMinLevel(cardId), tables.LevelUpInfoGetMaxLevel(cardId));
}

// False for a card the player lacks. The top level is ruled out before the table is asked what the
// next step costs.
bool CardLevels::IsUpgradable(int cardId) {
    const auto card = ::Lobby::Belongings::FindCard(cardId);
    if (!card || IsMaxLevel(cardId, card->Level))
        return false;
    return card->Count >= StaticInfoManager::Instance()
                              .LevelUpInfo(UIStaticInfo::GetCardGrade(cardId), card->Level)
                              .MonsterCount;
}

bool CardLevels::IsSummonerUpgradable(int skillId) {
    const auto card = ::Lobby::Belongings::FindCard(skillId);
    return card && card->Level != PlayerLevel();
}

int CardLevels::PutsNeeded(int level) {
    const auto& rows = StaticInfoManager::Instance().SummonerSkillLevelUpInfos();
    return rows.Exist(level) ? PutsIn(rows[level]->NeedGold, level) : 0;
}

// Integer division drops an unfinished put: 250 gold at 100 a put gives 2. A level without a row,
// or a put of 0, gives 0 and avoids dividing by zero.
int CardLevels::PutsIn(int gold, int level) {
    const auto& rows = StaticInfoManager::Instance().SummonerSkillLevelUpInfos();
    const int put = rows.Exist(level) ? rows[level]->PutGold : 0;
    return put > 0 ? gold / put : 0;
}

bool CardLevels::CanUseSummonerSkill() {
    return ::Lobby::LicenseHelper::CanUseSummonerSkill(MyInfo::Instance()->Licenses);
}

// Counts as level 1 while the player's numbers are not there.
int CardLevels::PlayerLevel() {
    const auto& numbers = MyInfo::Instance()->NumericPlayerInfo();
    return numbers ? numbers->Level : 1;
}

}
