/*
 * Holds the lobby's dates for mail, news and the tier league, and raises a signal when one of the
 * mail or news dates is set. Dates of viewing are also written to the settings, while dates of
 * receipt are kept in memory here and only move forward.
 */
#include "online/player/LobbyModel.h"

#include "engine/OfThisRun.h"
#include "engine/base/Clock.h"
#include "engine/device/SettingsStore.h"
#include "foundation/events/EventAttributeType.h"
#include "foundation/events/EventSystem.h"
#include "staticdata/records/lobby/TierLeagueInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

namespace Lobby {

using Engine::DateTime;

LobbyModel& LobbyModel::Instance() {
    return Engine::OfThisStart<LobbyModel>();
}

Engine::DateTime LobbyModel::EndOfTierLeagueSeason() {
    const auto league = Common::StaticInfo::StaticInfoManager::Instance().GetTierLeagueInfo();
    // Asks for the season by the present time, so the answer changes once a new season begins.
    return league->LeagueInfo.GetSeasonEnd(Engine::Clock::UtcNow());
}

void LobbyModel::OnCheckTierLeagueEndTime() const {
    // Sends the event at every call from the end time on, until TierLeagueEndTime is moved ahead.
    if (TierLeagueEndTime <= Engine::Clock::UtcNow())
        Events::Send(Events::EventAttributeType::OnCompletTierLeague);
}

// Takes an earlier date too. Field and setting are written before the signal, so a listener that
// reads either finds the new date.
void LobbyModel::SetLastViewMail(DateTime date) {
    _lastViewMail = date;
    Engine::SettingsStore::Shared().Set(LastViewMailKey, date);
    OnChangeLastViewMail();
}

void LobbyModel::SetLastViewNews(DateTime date) {
    _lastViewNews = date;
    Engine::SettingsStore::Shared().Set(LastViewNewsKey, date);
    OnChangeLastViewNews();
}

void LobbyModel::SetLastMailReceive(DateTime date) {
    // An equal or older date raises no signal, so hearing of the same mail twice changes nothing.
    if (date <= _lastMailReceive)
        return;
    _lastMailReceive = date;
    OnChangeLastMailReceive();
}

void LobbyModel::SetLastNewsReceive(DateTime date) {
    // The same rule as for mail.
    if (date <= _lastNewsReceive)
        return;
    _lastNewsReceive = date;
    OnChangeLastNewsReceive();
}

}
