#pragma once

#include <cstdint>
#include <limits>

namespace Lobby {

// When the service wants something fetched again. It strikes once for each time that it is set.
class RefreshClock {
public:
    // `name` is for the log.
    explicit RefreshClock(const char* name) : _name(name) {}

    // Below 1 second means never; then it answers false.
    bool Set(int64_t seconds);
    void SetDue() { _time = 0; }
    void Stop() { _time = Never; }
    bool Strikes();

private:
    static constexpr double Never = std::numeric_limits<double>::infinity();

    const char* _name;
    double _time = Never; // by the steady clock
};

}
