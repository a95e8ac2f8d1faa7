/*
 * Shows what a league pays by place, along with the gold for a won battle. The places depend on
 * the grade passed in, but the gold depends on the player's own rating.
 */
#include "lobby/social/war/guide/ClanLeagueRewardInfoPopup.h"

#include "collection/rewards/simple/RewardList.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "lobby/social/ClanLocale.h"
#include "lobby/social/war/ClanWarRules.h"
#include "online/player/MyInfo.h"
#include "staticdata/records/lobby/TierTable.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(Social::ClanLeagueRewardInfoPopup, (UI2::PagePopup), (_title, _rewardList, _winReward), ())

namespace Social {

using Common::StaticInfo::StaticInfoManager;
using Common::Types::ConsumeGrade;
using Lobby::MyInfo;
using UI2::SetLabel;

void ClanLeagueRewardInfoPopup::OnShow(ConsumeGrade grade) {
    SetLabel(_title, ClanLocale::GetLeagueLocale(grade));
    // Places count from 1, not 0: the first list gets place 1, the second place 2, and so on for
    // as many lists as there are.
    for (int place = 1; const auto& rewards : _rewardList) {
        // The popup may have shown another league before, whose rewards would otherwise remain.
        rewards->OnClear();
        rewards->OnSetData(ClanWarRules::RewardOf(int(grade), place++).get());
    }
    const StaticInfoManager& tables = StaticInfoManager::Instance();
    // The Elo picks a tier and the tier picks the reward record, so this figure is the same for
    // whichever league is open.
    SetLabel(_winReward,
             tables.ClanWarMatchRewardInfos()[tables.GetTier(MyInfo::Instance()->Elo())]->MaxRewardWinGold);
}

}
