/*
 * Fills the popup for one league: its badge, its title and the reward of the running season.
 * OnShow empties the badge container and the reward list before filling them, so it can be called
 * again for another league.
 */
#include "lobby/eloroad/league/LeagueInfoPopup.h"

#include "collection/marks/Marks.h"
#include "collection/rewards/RewardList.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "lobby/eloroad/Tiers.h"
#include "staticdata/records/mission/MissionRewardInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/UIStaticInfo.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(Lobby::LeagueInfoPopup, (UI2::ClosablePopup), (_rewardList, _title, _markContainer), ())

namespace Lobby {

void LeagueInfoPopup::OnShow(Common::Types::ConsumeGrade league) {
    UI2::UIStaticInfo::RemoveAllChildren(_markContainer);
    Tiers::CreateBadge(league, _markContainer);
    UI2::SetLabel(_title,
                  UI2::Marks::TierLeagueName(league) + " " + UI2::Translate("UI.TierLeagueInfo.Reward"));
    // Emptied before the lookups: with no running season, or no record for its RewardId, the list
    // stays empty instead of showing the rewards of the league before.
    _rewardList->RecycleAll();
    if (const auto season = Tiers::SeasonRewardOf(league))
        if (const auto reward =
                Common::StaticInfo::StaticInfoManager::Instance().MissionRewardInfos()[season->RewardId])
            _rewardList->OnSetData(&*reward, false, true);
}

}
