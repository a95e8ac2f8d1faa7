/*
 * Joins a subclass's handler table to its base's and raises the errors for a record that is
 * missing or of the wrong type.
 */
#include "foundation/events/EventHandler.h"

namespace Events {

EventHandlers Handlers(EventHandlers own, const EventHandlers& inherited) {
    // Own handlers stay in front, so they run first.
    own.insert(own.end(), inherited.begin(), inherited.end());
    return own;
}

namespace Detail {

void ThrowWrongRecord(const EventParamType& packet, const std::string& expected) {
    throw Engine::InvalidCastError(Engine::TypeNameOf(packet) + " was sent where " + expected +
                                   " is handled");
}

void ThrowMissingRecord(const std::string& expected) {
    throw Engine::NullReferenceError("No record was sent where " + expected + " is handled");
}

}
}
