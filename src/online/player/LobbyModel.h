#pragma once

#include "engine/base/DateTime.h"
#include "engine/base/Signal.h"

#include <vector>

namespace Lobby {

// What the lobby's screens share and the service does not know of. It lasts until the game starts anew. The
// order of the popups is OpenPopups'.
class LobbyModel {
public:
    static LobbyModel& Instance();

    // The last battle.
    int PreviousElo = 0; // before it; its result screen shows the change
    bool isLose = false;

    std::vector<int> TakeNewCard; // still to be marked as new
    bool IsPlayerLevelUp = false; // by the last card that rose

    // A crafted cube first changes its grade in its slot, and only then opens.
    bool IsChangeCraftCube = false;
    bool IsCompleteCraftMotion = false;

    Engine::DateTime TierLeagueEndTime;
    // Of the period that runs now.
    static Engine::DateTime EndOfTierLeagueSeason();
    void RefreshTierLeagueEndTime() { TierLeagueEndTime = EndOfTierLeagueSeason(); }
    // Sends OnCompletTierLeague once that has come.
    void OnCheckTierLeagueEndTime() const;

    // When the player last looked; kept in the settings.
    static constexpr const char* LastViewMailKey = "LastViewMail";
    static constexpr const char* LastViewNewsKey = "LastViewNews";
    Engine::DateTime LastViewMail() const { return _lastViewMail; }
    void SetLastViewMail(Engine::DateTime date);
    Engine::DateTime LastViewNews() const { return _lastViewNews; }
    void SetLastViewNews(Engine::DateTime date);

    // When the newest one came; only a later date is taken.
    Engine::DateTime LastMailReceive() const { return _lastMailReceive; }
    void SetLastMailReceive(Engine::DateTime date);
    Engine::DateTime LastNewsReceive() const { return _lastNewsReceive; }
    void SetLastNewsReceive(Engine::DateTime date);

    bool HasNewMessage() const {
        return _lastMailReceive > _lastViewMail || _lastNewsReceive > _lastViewNews;
    }
    Engine::Signal<> OnChangeLastViewMail;
    Engine::Signal<> OnChangeLastViewNews;
    Engine::Signal<> OnChangeLastMailReceive;
    Engine::Signal<> OnChangeLastNewsReceive;

private:
    Engine::DateTime _lastViewMail = Engine::DateTime::UnixEpoch;
    Engine::DateTime _lastViewNews = Engine::DateTime::UnixEpoch;
    Engine::DateTime _lastMailReceive = Engine::DateTime::UnixEpoch;
    Engine::DateTime _lastNewsReceive = Engine::DateTime::UnixEpoch;
};

}
