#pragma once

#include "engine/base/DateTime.h"

namespace Lobby {

// When the service wants something fetched again. It strikes once for each time that it is set.
class RefreshClock {
public:
    // `name` is for the log.
    explicit RefreshClock(const char* name) : _name(name) {}

    // Below 1 second means never; then it answers false.
    bool Set(int64_t seconds);
    void SetDue() { _time = Engine::DateTime::UnixEpoch; }
    void Stop() { _time = Engine::DateTime::Maximum; }
    bool Strikes();

private:
    const char* _name;
    Engine::DateTime _time = Engine::DateTime::Maximum;
};

}
