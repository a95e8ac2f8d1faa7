#include "services/analytics/LogWrapper.h"

#include "engine/OfThisRun.h"
#include "foundation/core/Debug.h"

#include <set>

namespace Analytics::LogWrapper {
namespace {

struct Written {
    std::set<std::pair<int64_t, std::string>> Lines;
};

}

void LogOnce(int64_t instanceId, const std::string& text) {
    if (Engine::OfThisRun<Written>().Lines.emplace(instanceId, text).second)
        Debug::Log(text);
}

}
