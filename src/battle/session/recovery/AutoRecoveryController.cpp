/*
 * Keeps at most one unanswered request for each kind in a fixed table, and finds its entry by the
 * message's name. Reserve fills the entry, End clears it when the matching answer arrives, and
 * Recovery runs the callbacks of those still waiting.
 */
#include "battle/session/recovery/AutoRecoveryController.h"

#include <algorithm>
#include <utility>

namespace Net {

using Common::Protocol::NameOf;

bool AutoRecoveryController::CanReserve(const Message& request) const {
    return std::ranges::any_of(_recoveries, [&](const AutoRecovery& kind) {
        return kind.RequestName == NameOf(request) && kind.Tries < kind.MostTries;
    });
}

bool AutoRecoveryController::IsKept(const Message& request) const {
    const auto kind = std::ranges::find(_recoveries, NameOf(request), &AutoRecovery::RequestName);
    return kind != _recoveries.end() && kind->MakeAgain != nullptr;
}

std::optional<ServersMove> AutoRecoveryController::Oldest() const {
    std::optional<ServersMove> oldest;
    // The comparison is strict, so of two moves with the same start the one earlier in the table
    // wins.
    for (const AutoRecovery& kind : _recoveries)
        if (kind.MakeAgain != nullptr && (!oldest || kind.Answer.Since < oldest->Since))
            oldest = kind.Answer;
    return oldest;
}

void AutoRecoveryController::GiveUp(const Message& request) {
    for (AutoRecovery& kind : _recoveries)
        if (kind.RequestName == NameOf(request) && kind.MakeAgain != nullptr)
            kind.End(false);
}

void AutoRecoveryController::Reserve(const Message& request, ServersMove answer, Resend resend,
                                     DoneCallback done) {
    const auto kind = std::ranges::find(_recoveries, NameOf(request), &AutoRecovery::RequestName);
    // A repeat overwrites the entry without calling the old Done, as the request is still open.
    // For a kind that is not in the table nothing is kept, yet the serial is taken all the same.
    if (kind != _recoveries.end()) {
        ++kind->Tries;
        kind->Serial = LastSerial();
        kind->Answer = answer;
        kind->MakeAgain = std::move(resend);
        kind->Done = std::move(done);
    }
    _serials.Take();
}

void AutoRecoveryController::End(const Message& answer) {
    const auto answered = Common::Protocol::Battle::FindAnsweredRequest(answer);
    // Name and serial must both match, so a late answer to a replaced request leaves the new one
    // kept.
    for (AutoRecovery& kind : _recoveries)
        if (answered && answered->Name == kind.RequestName && answered->Serial == kind.Serial)
            kind.End(true);
}

void AutoRecoveryController::Recovery() {
    for (AutoRecovery& kind : _recoveries) {
        const Resend resend = kind.MakeAgain; // it replaces itself
        if (resend && !resend())
            kind.End(false);
    }
}

void AutoRecoveryController::AutoRecovery::End(bool answered) {
    // Gives the next request of this kind its full number of tries.
    Tries = 0;
    Serial = 0;
    MakeAgain = nullptr;
    // Done is emptied before it is called, so a callback that reserves anew does not have its
    // entry wiped afterwards.
    if (const DoneCallback done = std::exchange(Done, nullptr))
        done(answered);
}

}
