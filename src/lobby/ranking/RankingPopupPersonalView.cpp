/*
 * Requests the tier league ranking and shows how long the season still lasts. OnInit turns on the
 * loading object, sends the request and calls ShowSeason; the reply reaches OnListTierLeague as an
 * event, which turns loading off and either locks the view or fills the list. ShowSeason writes a
 * fixed text while a day or more is left, and otherwise starts a countdown that leads to
 * EndSeason.
 */
#include "lobby/ranking/RankingPopupPersonalView.h"

#include "engine/base/Clock.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/RecyclingList.h"
#include "engine/ui/Text.h"
#include "foundation/events/lobby/LeagueEvents.h"
#include "foundation/util/TimeUtility.h"
#include "lobby/ranking/RankingElement.h"
#include "online/player/LobbyModel.h"
#include "online/player/MyInfo.h"
#include "online/requests/AbstractLobbyHandler.h"
#include "online/requests/families/LeagueRequests.h"
#include "staticdata/records/lobby/TierLeagueInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"
#include "ui/widgets/Countdown.h"

#include <charconv>

DESCRIBE_COMPONENT(Ranking::RankingPopupPersonalView, (Ranking::RankingPopupView),
                   (onRequestClose, _list, _limitTimeTextField, _countdown, _descTextField, _lock, _loading),
                   ())

namespace Ranking {

using namespace Engine;
using Common::StaticInfo::StaticInfoManager;
using Lobby::LobbyModel;
using Lobby::MyInfo;
using UI2::Translate;

namespace {

// None for a row that lacks a column, or whose id is no number.
std::optional<RankingRow> ReadRow(int rank, const std::vector<std::string>& columns) {
    // The order is that of the columns in a reply row. ColumnCount comes out as 4, the least a row
    // must have; further columns are ignored.
    enum Column : size_t { Nickname, Country, Point, Account, ColumnCount };
    if (columns.size() < ColumnCount)
        return std::nullopt;
    const std::string& digits = columns[Account];
    int64_t id = 0;
    const auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), id);
    // from_chars stops at the first character that is no digit without reporting an error, so the
    // end is compared too: "12ab" would otherwise pass as 12. An empty string is reported as an
    // error.
    if (error != std::errc() || end != digits.data() + digits.size())
        return std::nullopt;
    return RankingRow{
        rank, id == MyInfo::Instance()->Pid, columns[Nickname], columns[Country], columns[Point], id};
}

}

const Events::EventHandlers& RankingPopupPersonalView::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&RankingPopupPersonalView::OnListTierLeague>(
            Events::EventAttributeType::OnListTierLeague),
    };
    return handlers;
}

void RankingPopupPersonalView::OnInit() {
    _loading->SetShown(true);
    Lobby::AbstractLobbyHandler::Instance()->Leagues().ListTierLeague();
    ShowSeason();
}

void RankingPopupPersonalView::ShowSeason() {
    const DateTime now = Clock::UtcNow();
    const auto league = StaticInfoManager::Instance().GetTierLeagueInfo();
    // Both bounds are exclusive. When no row covers the present moment, the description and the
    // time text stay as they are and no countdown starts.
    const auto rules = std::ranges::find_if(
        league->Rewards, [&](const auto& row) { return row.StartTime < now && now < row.EndTime; });
    if (rules == league->Rewards.end())
        return;
    _descTextField->SetText(Translate("UI.TierLeagueRanking.Reset", rules->MigrateElo));

    const DateTime end = LobbyModel::EndOfTierLeagueSeason();
    // Days() counts whole days. With 1 day and 5 hours left the text gets 1 and 5 and is not
    // updated afterwards; with 23 hours left it is 0, and the countdown below takes over.
    if (const TimeSpan left = end - now; left.Days() != 0)
        return _limitTimeTextField->SetText(
            Translate("UI.TierLeagueRanking.Season.LeftDay", left.Days(), left.Hours()));
    _countdown->Ended.Add({this, &RankingPopupPersonalView::EndSeason});
    _countdown->Start(end, [](TimeSpan left) {
        return Translate("UI.TierLeagueRanking.Season.LeftTime",
                         Foundation::FastFormatter::Format_hh_mm_ss(left));
    });
}

void RankingPopupPersonalView::EndSeason() {
    _lock->SetShown(true);
    _limitTimeTextField->SetText(Translate("UI.TierLeagueRanking.Season.Finish"));
    // A player without a league grade stays on the locked view. For the others the model is told
    // of the end and the listeners of onRequestClose are called.
    if (StaticInfoManager::Instance().GetTierLeagueGrade(MyInfo::Instance()->Elo()) ==
        Common::Types::ConsumeGrade::Unknown)
        return;
    LobbyModel::Instance().OnCheckTierLeagueEndTime();
    onRequestClose();
}

void RankingPopupPersonalView::OnListTierLeague(const Events::OnListTierLeagueParam& reply) {
    _loading->SetShown(false);
    const bool hasFailed = reply.Model->ErrorCode != Lobby::LobbyErrors::Success;
    _lock->SetShown(hasFailed);
    // A failed reply leaves the rows of the list untouched beneath the lock.
    if (hasFailed)
        return;
    std::vector<RankingRow> rows;
    rows.reserve(reply.Model->list.size());
    // The rank advances even for a row that ReadRow rejects, so the others keep their true places:
    // if the second of three is unreadable, ranks 1 and 3 are shown.
    for (int rank = 1; const auto& columns : reply.Model->list)
        if (auto row = ReadRow(rank++, columns))
            rows.push_back(std::move(*row));
    _list->SetRows<RankingElement>(std::move(rows));
    _list->FillFrom(0);
}

}
