/*
 * Builds a list of league and tier rows once and scrolls it to a given rating. The first OnShow
 * adds the rows and then stacks them by the heights that they report; every call ends in
 * ResetView, which glides to the row that GetYPos finds. That search needs the rows in descending
 * order and already placed.
 */
#include "lobby/eloroad/orb/MysticOrbInfoPopup.h"

#include "engine/reflect/Describe.h"
#include "engine/tween/Tween.h"
#include "engine/ui/ScrollArea.h"
#include "lobby/eloroad/league/LeagueNotice.h"
#include "lobby/eloroad/orb/LevelInfoElement.h"
#include "lobby/eloroad/orb/MysticOrbInfo.h"
#include "online/player/MyInfo.h"
#include "staticdata/records/lobby/TierTable.h"
#include "staticdata/tables/StaticInfoManager.h"

DESCRIBE_COMPONENT(Lobby::MysticOrbInfoPopup, (), (_element, _scrollView, _mysticOrbInfo, _leagueNotice), ())

namespace Lobby {

using Common::StaticInfo::StaticInfoManager;

void MysticOrbInfoPopup::OnShow(int arenaPoint) {
    // Taken as at least 1, so that a rating of 0 can match a row that begins at 1.
    _arenaPoint = std::max(arenaPoint, 1);
    if (!std::exchange(isInitialize, true)) {
        _mysticOrbInfo->OnSetLevel(arenaPoint);
        AddRows();
        ResetScrollViewContainerSize();
        const auto league =
            StaticInfoManager::Instance().GetTierLeagueGrade(MyInfo::Instance()->BestEloInSeason());
        if (league != Tiers::ConsumeGrade::Unknown)
            _leagueNotice->OnShow(league);
    }
    ResetView();
}

void MysticOrbInfoPopup::AddRows() {
    const auto& leagues = StaticInfoManager::Instance().GetTierLeagueInfo()->Grades;
    for (auto league = leagues.rbegin(); league != leagues.rend(); ++league)
        _elements.Add(_element)->OnSetData(league->Grade, league->Elo);
    const auto& tiers = StaticInfoManager::Instance().EloInfos()->items;
    // Stops before place 0, so the first tier gets no row; the signed size lets an empty table
    // skip the loop.
    for (auto place = std::ssize(tiers) - 1; place >= 1; --place)
        _elements.Add(_element)->OnSetData(tiers[place].Level, tiers[place].Elo);
}

void MysticOrbInfoPopup::ResetScrollViewContainerSize() {
    float offset = 0;
    for (const auto& row : _elements) {
        row->Owner().Transform.SetHeight(row->ListSizeY());
        row->Owner().Transform.SetAnchoredPosition({0, -offset});
        offset += row->ListSizeY();
    }
    _scrollView->Content()->Transform.SetHeight(offset);
}

void MysticOrbInfoPopup::ResetView() {
    const auto content = _scrollView->Content();
    // Content 2000 high in a view of 800 can scroll by 1200, so a row at 1500 stops there; a list
    // shorter than the view stays at 0.
    const float end =
        std::max(0.f, content->Transform.Size().y - _scrollView->Viewport()->Transform.Size().y);
    Engine::Tween::AnchoredY(content, std::min(GetYPos(_arenaPoint), end), 0.5f)
        .SetDelay(0.3f)
        .SetEase(Engine::Ease::OutCubic);
}

float MysticOrbInfoPopup::GetYPos(int elo) const {
    // The first row that begins at or below the rating is the one it lies in; a rating below them
    // all gives the top of the list.
    const auto row =
        std::ranges::find_if(_elements, [elo](const auto& each) { return each->ArenaPoint() <= elo; });
    return row != _elements.end() ? -(*row)->Owner().Transform.AnchoredPosition().y : 0;
}

}
