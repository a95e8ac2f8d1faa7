#include "online/requests/RefreshClock.h"

#include "engine/base/Clock.h"
#include "foundation/core/Debug.h"

namespace Lobby {

using Engine::DateTime;

bool RefreshClock::Set(int64_t seconds) {
    if (seconds < 1) {
        Stop();
        Debug::LogFormat("need {} False refresh time second is {}", _name, seconds);
        return false;
    }
    const DateTime now = Engine::Clock::UtcNow();
    _time = now + Engine::TimeSpan::FromSeconds(double(seconds));
    Debug::LogFormat("need {} True Client now time {} refresh Time {}", _name, now.ToIsoText(),
                     _time.ToIsoText());
    return true;
}

bool RefreshClock::Strikes() {
    if (_time >= Engine::Clock::UtcNow())
        return false;
    Stop();
    return true;
}

}
