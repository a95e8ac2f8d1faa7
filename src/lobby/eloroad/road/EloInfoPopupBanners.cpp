/*
 * Fills the rows that announce a tier or a league. Both kinds pass their rating and title to
 * ShowBanner, which sets the shared labels and pictures and keeps the rating, so that a later tap
 * can look up the tier again. The list reuses its cells for other rows, so each ScrollCellContent
 * has to undo what the previous row left behind: unfolded cards in a tier, rewards in a league.
 */
#include "lobby/eloroad/road/EloInfoPopupBanners.h"

#include "collection/cubes/CubeInfoPopup.h"
#include "collection/cubes/CubeLooks.h"
#include "collection/marks/Marks.h"
#include "collection/rewards/simple/RewardList.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "lobby/eloroad/Tiers.h"
#include "staticdata/records/mission/MissionRewardInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(Lobby::EloInfoPopupBanner, (), (_title, _eloField, _background, _mark), (OpenCubeInfo))
DESCRIBE_COMPONENT(Lobby::EloInfoPopupTierElement, (Lobby::EloInfoPopupBanner),
                   (_card, _arrow, _showCardsText), (ToggleCards))
DESCRIBE_COMPONENT(Lobby::EloInfoPopupLeagueElement, (Lobby::EloInfoPopupBanner), (_rewardList), ())

namespace Lobby {

using Common::StaticInfo::StaticInfoManager;
using UI2::SetLabel;

void EloInfoPopupBanner::ShowBanner(int elo, std::string title) {
    _elo = elo;
    SetLabel(_title, std::move(title));
    SetLabel(_eloField, elo);
    _background->SetSprite(Tiers::BackgroundOf(elo));
    Tiers::ShowMark(_mark, elo);
}

void EloInfoPopupBanner::OpenCubeInfo() {
    const auto& tables = StaticInfoManager::Instance();
    UI2::CubeInfoPopup::Instance()->OnShow(tables.GetTier(_elo), _elo, tables.GetTierLeagueGrade(_elo));
}

void EloInfoPopupTierElement::ScrollCellContent(int elo) {
    ShowBanner(elo, UI2::CubeLooks::LevelText(StaticInfoManager::Instance().GetTier(elo)));
    ShowCards(false);
}

void EloInfoPopupTierElement::ToggleCards() {
    // The container's visibility is the state itself; there is no separate flag to keep in step.
    ShowCards(!_card->Parent()->IsShown());
}

// They are made only when they are asked for: rows are filled while the list moves.
void EloInfoPopupTierElement::ShowCards(bool isShown) {
    // The old cards go first in either case, so unfolding twice does not double them. The exchange
    // empties _elements before the loop, so no reference to a destroyed card stays in it.
    for (const auto& card : std::exchange(_elements, {}))
        Engine::SceneObject::Destroy(card);
    _card->Parent()->SetShown(isShown);
    if (isShown)
        _elements = Tiers::AddCardsOf(StaticInfoManager::Instance().GetTier(Elo()), _card);
    _arrow->Transform.SetLocalEuler({0, 0, isShown ? 90 : -90});
    SetLabel(_showCardsText, UI2::Translate(isShown ? "UI.ArenainfoWindow.UnlockCards.Hide"
                                                    : "UI.ArenainfoWindow.UnlockCards.Show"));
}

void EloInfoPopupLeagueElement::ScrollCellContent(int elo) {
    const auto league = StaticInfoManager::Instance().GetTierLeagueGrade(elo);
    ShowBanner(elo, UI2::Marks::TierLeagueName(league));
    // Cleared before the lookup, because a league without a season reward adds nothing and would
    // otherwise show the rewards of the cell's last row.
    _rewardList->OnClear();
    if (const auto season = Tiers::SeasonRewardOf(league))
        OnSetReward(season->RewardId);
}

void EloInfoPopupLeagueElement::OnSetReward(int missionRewardId) {
    // An id that the table does not have leaves the list empty.
    if (const auto reward = StaticInfoManager::Instance().MissionRewardInfos()[missionRewardId])
        _rewardList->OnSetData(&*reward);
}

}
