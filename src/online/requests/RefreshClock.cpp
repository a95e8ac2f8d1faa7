#include "online/requests/RefreshClock.h"

#include "engine/base/Clock.h"
#include "foundation/core/Debug.h"

namespace Lobby {

bool RefreshClock::Set(int64_t seconds) {
    if (seconds < 1) {
        Stop();
        Debug::LogFormat("need {} False refresh time second is {}", _name, seconds);
        return false;
    }
    _time = Engine::Clock::SteadySeconds() + double(seconds);
    const Engine::DateTime now = Engine::Clock::UtcNow();
    Debug::LogFormat("need {} True Client now time {} refresh Time {}", _name, now.ToIsoText(),
                     (now + Engine::TimeSpan::FromSeconds(double(seconds))).ToIsoText());
    return true;
}

bool RefreshClock::Strikes() {
    if (_time >= Engine::Clock::SteadySeconds())
        return false;
    Stop();
    return true;
}

}
