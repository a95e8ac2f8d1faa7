#include "online/service/web/RequestOrder.h"

#include "engine/base/Clock.h"
#include "engine/scene/Time.h"
#include "online/service/web/RequestKind.h"

#include <algorithm>

namespace Lobby {

static constexpr double longestSilence = 10; // seconds

// A change that was given up, such as a receipt, comes later like a question, so that nobody waits for it:
// once more if another was made before its answer came, which tells of an older wallet.
static Turn TurnOf(const WWWEntity& request) {
    const Turn turn = KindOf(request.RestfulApi).Turn;
    return request.IsGivenUp && turn == Turn::Change ? Turn::Question : turn;
}

void RequestOrder::Add(const WWWEntity& request) {
    const RequestKind& kind = KindOf(request.RestfulApi);
    if (TurnOf(request) != Turn::Change)
        return;
    ++_changesMade;
    _unsettled.insert(
        {request.Number, {request.Visit, Engine::Time::RealNow(), kind.IsAwaited(), kind.IsMissed()}});
}

bool RequestOrder::MayLeave(const WWWEntity& request) const {
    const auto isBefore = [&] { return !_unsettled.empty() && _unsettled.begin()->first < request.Number; };
    switch (TurnOf(request)) {
    case Turn::AnyTime:
        return true;
    case Turn::Change:
    case Turn::AfterChanges:
        return !isBefore();
    case Turn::Question:
        return _unsettled.empty();
    }
    return true;
}

bool RequestOrder::IsOvertaken(const WWWEntity& request) const {
    const bool wasAppAway = Engine::Clock::SteadySeconds() - request.SentAt > WWWConnector::LongestAnswer;
    return TurnOf(request) == Turn::Question && (wasAppAway || request.ChangesBefore != _changesMade);
}

// What came like a question may have changed the wallet all the same, and the answer to another receipt that
// is out tells of an older one.
void RequestOrder::Settle(const WWWEntity& request) {
    _unsettled.erase(request.Number);
    _changesMade += TurnOf(request) != KindOf(request.RestfulApi).Turn;
}

bool RequestOrder::KeepsWaiting(int visit, bool isAnythingMissed) const {
    return std::ranges::any_of(_unsettled, [&](const auto& numbered) {
        const Change& change = numbered.second;
        const bool takesLong = Engine::Time::RealNow() - change.MadeAt > longestSilence;
        return change.Visit == visit &&
               (change.IsAwaited || (takesLong && (change.IsMissed || isAnythingMissed)));
    });
}

}
