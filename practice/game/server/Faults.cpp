/*
 * Every waiting fault that fits a message counts down, and the first added that is due is removed
 * and returned.
 */
#include "practice/game/server/Faults.h"

#include <algorithm>

namespace Practice::Game {

// The comparisons with Duplicate rely on the order of Fault::Kind: requests meet the kinds up to
// it, answers all but it.
std::optional<Fault> Faults::Meet(int64_t pid, std::string_view message, bool isRequest) {
    for (Fault& fault : _waiting)
        if ((fault.Pid == 0 || fault.Pid == pid) && (fault.Message.empty() || fault.Message == message) &&
            (isRequest ? fault.What <= Fault::Duplicate : fault.What != Fault::Duplicate))
            --fault.Occurrence;
    // Of two that fall on one message, the second strikes the next.
    const auto due = std::ranges::find_if(_waiting, [](const Fault& fault) { return fault.Occurrence <= 0; });
    if (due == _waiting.end())
        return std::nullopt;
    const Fault fault = *due;
    _waiting.erase(due);
    return fault;
}

}
