/*
 * Shows the rewards of a finished league season, then works out which league they are for. The
 * reward record has no field for the league that is read here; its message is matched against the
 * enum names of the known grades. The title, badge and reset rating all depend on that match.
 */
#include "lobby/eloroad/notices/LeagueRewardPopup.h"

#include "collection/marks/Marks.h"
#include "collection/rewards/RewardList.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "lobby/eloroad/Tiers.h"
#include "staticdata/records/mission/MissionRewardInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(Lobby::LeagueRewardPopup, (UI2::ClosablePopup),
                   (_title, _rewardList, _markContainer, _resetScore), ())

namespace Lobby {

void LeagueRewardPopup::OnShow(const Common::StaticData::Mission::MissionRewardInfo& reward) {
    // Comes before the search, so the rewards are listed even if the message names no known
    // league.
    _rewardList->OnSetData(&reward, false, true);

    // Its message is the league's name, the same in every language.
    const auto& leagues = Common::StaticInfo::StaticInfoManager::Instance().GetTierLeagueInfo()->Grades;
    // The projection compares names exactly, so a difference in case or a stray space counts as no
    // match.
    const auto league = std::ranges::find(leagues, reward.Message.GetValue(),
                                          [](const auto& each) { return Engine::EnumName(each.Grade); });
    if (league == leagues.end())
        return;
    UI2::SetLabel(_title, UI2::Translate("UI.TierLeagueInfo.SeasonReward.Result",
                                         UI2::Marks::TierLeagueName(league->Grade)));
    Tiers::CreateBadge(league->Grade, _markContainer);
    // The rating comes from the season running now; between seasons the label keeps its text.
    if (const auto season = Tiers::SeasonRewardOf(league->Grade))
        UI2::SetLabel(_resetScore, season->MigrateElo);
}

}
