/*
 * Fills the summoner popup in two ways. OnShow gives an owned summoner the player's level, while a
 * summoner without a card goes to OnShowLevelInfo at its lowest level. Both views pass through
 * OnSetToolTip, which shows the skill's page first and writes the summoner's head only if that
 * worked.
 */
#include "collection/tooltips/SummonerTooltip.h"

#include "collection/cards/CardLevels.h"
#include "collection/tooltips/SummonerSkillLock.h"
#include "collection/tooltips/SummonerTooltipBasicInfo.h"
#include "engine/reflect/Describe.h"
#include "online/requests/Belongings.h"
#include "online/service/models/AccountModels.h"
#include "online/service/models/DeckModels.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

DESCRIBE_COMPONENT(UI2::SummonerTooltip, (UI2::CardTooltip), (_lock, _summonerTooltipBasicInfo), ())

namespace UI2 {

using Common::StaticInfo::StaticInfoManager;

void SummonerTooltip::OnShow(int summonerId) {
    if (!::Lobby::Belongings::FindCard(summonerId))
        return OnShowLevelInfo(summonerId, StaticInfoManager::Instance().LevelUpInfoGetMinLevel(summonerId));
    // The order matters: a page that could not be shown leaves the lock alone, and a locked skill
    // never reaches OnSetMyInfo.
    if (OnSetToolTip(summonerId, CardLevels::PlayerLevel(), 1, true) && _lock->OnCheckLicenses())
        OnSetMyInfo(summonerId, 1);
}

void SummonerTooltip::OnShowLevelInfo(int summonerId, int level) {
    const int skillLevel = CardLevels::Nearest(summonerId, level);
    if (!OnSetToolTip(summonerId, level, skillLevel, false))
        return;
    ShowLevel(skillLevel);
    _lock->OnCheckLicenses();
}

bool SummonerTooltip::OnSetToolTip(int summonerId, int summonerLevel, int skillLevel, bool isOwnView) {
    const auto summoner = StaticInfoManager::Instance().ActorInfos()[summonerId];
    const int skillId = summoner ? summoner->SummonerSkillId : 0;
    const auto card = ::Lobby::Belongings::FindCard(skillId);
    // The player's own card decides the level of the page: a card at 5 gives 5 even when
    // `skillLevel` is 1.
    if (!ShowView(skillId, card ? card->Level : skillLevel, isOwnView))
        return false;
    _summonerTooltipBasicInfo->OnSetInfo(summonerId, summonerLevel, summonerLevel, 0);
    return true;
}

}
