#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace Practice::Game {

// Something that goes wrong, once, with a message to or from a player.
//
//     server.Fail({.What = Fault::CutInside, .Message = "ShotResult", .Occurrence = 2});
struct Fault {
    enum Kind {
        CutBefore, // the connection ends and the message is lost
        CutInside, // half of its frame gets through
        CutAfter,
        Delay,     // it, and all behind it, is held for `Seconds`
        Silence,   // from it on nothing gets through, pings included, but the connection stays
        Duplicate, // a request arrives twice
        // Only on the way to the player:
        Loss,    // the connection goes on without it
        Damage,  // its end is missing
        Trickle, // it takes `Seconds` to get through
    };

    Kind What = CutBefore;
    std::string Message; // its name; empty: any
    int Occurrence = 1;  // counted from when the fault is added
    int64_t Pid = 0;     // 0: anybody
    double Seconds = 0;
};

// The faults that are still to come.
class Faults {
public:
    double Lateness = 0; // of all that the server says, in seconds

    void Add(Fault fault) { _waiting.push_back(std::move(fault)); }
    bool AreSpent() const { return _waiting.empty(); }
    // Counts the message, and gives the fault that strikes it.
    std::optional<Fault> Meet(int64_t pid, std::string_view message, bool isRequest);

private:
    std::vector<Fault> _waiting;
};

}
