/*
 * Turns one data row into what a list cell shows. ScrollCellContent keeps the index, switches on
 * the part that fits the row's kind, sets the gauges for the current and the best rating, and
 * places the player's marker if the row holds it. Cells are reused, so visibility, bar edges and
 * gauges are set on each fill, not just when they differ from the default. A row with the marker
 * also reports itself by event, which tells the popup what to follow.
 */
#include "lobby/eloroad/road/EloInfoPopupElement.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "foundation/events/EventAttributeType.h"
#include "foundation/events/lobby/LeagueEvents.h"
#include "lobby/eloroad/road/EloAchievementMissionInfoPopupElement.h"
#include "lobby/eloroad/road/EloInfoPopupBanners.h"
#include "online/player/MyInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(Lobby::EloInfoPopupElement, (),
                   (_tier, _reward, _league, _empty, _eloCaption, _progressBar, _eloGauge, _bestEloGauge,
                    _myElo),
                   ())

namespace Lobby {

using Kind = EloInfoPopupData::Kind;
using UI2::Show;

constexpr float roomBelowTheBar = 50;

void EloInfoPopupElement::ScrollCellContent(const EloInfoPopupData& row) {
    // Set before anything else, because the event sent by OnSetMyElo makes the popup read Index().
    _index = row.Index;
    ShowContent(row);

    const bool isFirstTier =
        row.Type == Kind::Tier && Common::StaticInfo::StaticInfoManager::Instance().GetTier(row.Elo) == 1;
    Engine::Transform& bar = _progressBar->Transform;
    // The edges are written for other rows too, or a cell that once showed the first tier would
    // keep its raised bar.
    bar.SetEdges({bar.LowerLeftEdges().x, isFirstTier ? roomBelowTheBar : 0}, {bar.UpperRightEdges().x, 0});

    const MyInfo& me = *MyInfo::Instance();
    _eloGauge->SetFillAmount(row.FillAt(me.Elo()));
    _bestEloGauge->SetFillAmount(row.FillAt(me.BestElo()));
    OnSetMyElo(row, me.Elo());
}

void EloInfoPopupElement::ShowContent(const EloInfoPopupData& row) {
    Show(_tier, row.Type == Kind::Tier);
    Show(_reward, row.Type == Kind::Reward);
    Show(_eloCaption, row.Type == Kind::Reward);
    Show(_league, row.Type == Kind::League);
    Show(_empty, row.Type == Kind::Empty);
    if (row.Type == Kind::Tier)
        _tier->ScrollCellContent(row.Elo);
    else if (row.Type == Kind::Reward)
        _reward->ScrollCellContent({row.Elo, row.RewardId});
    else if (row.Type == Kind::League)
        _league->ScrollCellContent(row.Elo);
}

void EloInfoPopupElement::OnSetMyElo(const EloInfoPopupData& row, int elo) {
    Show(_myElo, row.Holds(elo));
    if (!row.Holds(elo))
        return;
    UI2::SetLabel(_myElo->Child("Text")->Get<Engine::Text>(), elo);
    // The marker's height is its share of the row: in a range of 150 to 250, a rating of 200 puts
    // it at 0.5. The pivot uses the same share, so at 0 the marker stands on the row's lower edge.
    const glm::vec2 anchor(_myElo->Transform.AnchorMinimum().x, row.EloRange.CalculateGaugeRatio(elo));
    _myElo->Transform.SetAnchors(anchor, anchor);
    _myElo->Transform.SetPivot({0.5f, anchor.y}); // within its row, or the next one's bar would cover it

    Events::OnShowEloInfoPopupSelectElementParam shown;
    shown.Element = this;
    shown.IsMyElo = true;
    Events::Send(Events::EventAttributeType::OnShowEloInfoPopupSelectElement, &shown);
}

}
