#pragma once

#include "protocol/Messages.h"

#include <limits>
#include <optional>
#include <string>
#include <vector>

namespace Practice::Game {

struct SentMessage {
    std::string_view Name;
    std::string Payload; // its id and its body
    double Time;
};

// One side's place at a match. It keeps all that was said to it, whether anybody listened or not: a
// connection sends from the log, a client that comes back asks for the rest of it, and a replay is both of
// them.
struct Seat {
    enum class Holder { Client, Bot, Nobody };

    void Tell(const Common::Protocol::Message& message, double now);
    bool IsClient() const { return HeldBy == Holder::Client; }

    Holder HeldBy = Holder::Nobody;
    std::vector<SentMessage> Log;
    bool IsAwaited = false; // to be ready, or to finish the turn
    std::optional<double> AwaySince;
    double LastEmotion = std::numeric_limits<double>::lowest(); // when it was pressed at the earliest
};

}
