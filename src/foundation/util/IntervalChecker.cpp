#include "foundation/util/IntervalChecker.h"

#include "engine/base/Clock.h"
#include "foundation/core/Debug.h"

namespace Foundation {

bool IntervalChecker::CanRequest(std::string_view restApi, const PathVariables& pathVariables) const {
    const std::string key = ReplacePathVariable(restApi, pathVariables);
    if (_lockedRequests.contains(key)) {
        Debug::LogWarning(key + " request locked until response.");
        return false;
    }
    const auto last = _lastRequests.find(key);
    if (last == _lastRequests.end())
        return true;
    const int64_t elapsed = Engine::Clock::SteadyMilliseconds() - last->second;
    if (elapsed >= _interval)
        return true;
    Debug::LogWarning(fmt::format("{} request too fast. {}", key, elapsed));
    return false;
}

void IntervalChecker::LockUntilResponse(std::string_view restApi, const PathVariables& pathVariables) {
    _lockedRequests.insert(ReplacePathVariable(restApi, pathVariables));
}

void IntervalChecker::UnlockOnResponse(std::string_view restApi, const PathVariables& pathVariables) {
    _lockedRequests.erase(ReplacePathVariable(restApi, pathVariables));
}

void IntervalChecker::Update(std::string_view restApi, const PathVariables& pathVariables) {
    _lastRequests[ReplacePathVariable(restApi, pathVariables)] = Engine::Clock::SteadyMilliseconds();
}

void IntervalChecker::Reset(std::string_view restApi, const PathVariables& pathVariables) {
    _lastRequests.erase(ReplacePathVariable(restApi, pathVariables));
}

void IntervalChecker::Clear() {
    _lastRequests.clear();
    _lockedRequests.clear();
}

}
