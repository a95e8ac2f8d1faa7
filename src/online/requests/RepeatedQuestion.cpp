#include "online/requests/RepeatedQuestion.h"

#include "engine/base/Clock.h"

#include <algorithm>
#include <cmath>

namespace Lobby {
namespace {

constexpr int questionsAtFullPace = 5;

}

bool RepeatedQuestion::IsDue(bool isOpen) {
    if (!isOpen)
        _timesAsked = 0;
    if (!isOpen || SecondsLeft() > 0)
        return false;
    const int doublings = std::clamp(++_timesAsked - questionsAtFullPace, 0, 10);
    _next = Engine::Clock::SteadySeconds() + std::min(std::ldexp(_shortestWait, doublings), _longestWait);
    return true;
}

double RepeatedQuestion::SecondsLeft() const {
    return std::max(_next - Engine::Clock::SteadySeconds(), 0.0);
}

}
