/*
 * Appends a message to the seat's log, encoded at once and stamped with the caller's time.
 */
#include "practice/game/match/Seat.h"

#include "protocol/frames/MessageEncoder.h"

namespace Practice::Game {

void Seat::Tell(const Common::Protocol::Message& message, double now) {
    Log.push_back(
        {Common::Protocol::NameOf(message), Common::Protocol::MessageEncoder::MakePayload(message), now});
}

}
