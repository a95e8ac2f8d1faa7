#pragma once

#include "online/service/web/WWWConnector.h"

#include <map>

namespace Lobby {

// Says when each request may leave, so that wallets, totals, gains and refusals come in the order in which
// the player has asked for them, and no question is answered with what was true before a change.
class RequestOrder {
public:
    // In the order of their numbers. A change holds its place over all tries, until it is settled.
    void Add(const WWWEntity& request);
    bool MayLeave(const WWWEntity& request) const;
    // The service may have answered before a change was made, or in its middle, or on another day.
    bool IsOvertaken(const WWWEntity& request) const;
    void Settle(const WWWEntity& request);

    int ChangesMade() const { return _changesMade; }
    bool IsChangeOut() const { return !_unsettled.empty(); }
    // A player who has pressed something during this visit to the lobby sees nothing of it yet. Or they miss
    // something for long, since a change that they did not have to wait for holds it up.
    bool KeepsWaiting(int visit, bool isAnythingMissed) const;

private:
    struct Change {
        int Visit;
        double MadeAt;
        bool IsAwaited;
        bool IsMissed;
    };
    std::map<int, Change> _unsettled; // by number
    int _changesMade = 0;
};

}
