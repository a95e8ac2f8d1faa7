#pragma once

#include "engine/base/DateTime.h"

namespace Lobby {

// What the lobby's screens share and the service does not know of. It lasts for the whole run.
class LobbyModel {
public:
    static LobbyModel& Instance();

    // Before the last battle; its result screen shows the change.
    int PreviousElo = 0;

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

private:
    Engine::DateTime _lastViewMail;
    Engine::DateTime _lastViewNews;
    Engine::DateTime _lastMailReceive = Engine::DateTime::UnixEpoch;
    Engine::DateTime _lastNewsReceive = Engine::DateTime::UnixEpoch;
};

}
