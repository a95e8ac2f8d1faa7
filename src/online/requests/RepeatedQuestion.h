#pragma once

namespace Lobby {

// Asks the service again for what should have come by now, such as the next unit of elixir. It is seldom late
// by much: after a few questions each waits twice as long as the last.
//
//     if (_question.IsDue(areGiftsLate))
//         RefreshDailyFreeReward();
class RepeatedQuestion {
public:
    explicit RepeatedQuestion(double seconds, double longestWait = 600)
        : _shortestWait(seconds), _longestWait(longestWait) {}

    // `isOpen` tells whether there is anything to ask.
    bool IsDue(bool isOpen);
    double SecondsLeft() const; // until the next may go out

private:
    double _shortestWait, _longestWait;
    double _next = 0; // by the steady clock
    int _timesAsked = 0;
};

}
