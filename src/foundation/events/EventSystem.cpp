/*
 * Keeps, for each event id, a list of places that hold a receiver and its handlers, and calls them
 * on the sender's stack. _sendStackCount counts the deliveries under way, nested ones included;
 * while it is not zero, registering and unregistering only fill the waiting lists, which
 * EndDelivery empties once the count is back at zero. Announce and SendMessage share Deliver and
 * differ in what they do with a caught exception.
 */
#include "foundation/events/EventSystem.h"

#include "foundation/core/Debug.h"

#include <algorithm>

namespace Events {

using Engine::Object;
using Engine::Ref;

void EventSystem::Register(Entry receiver) {
    if (_sendStackCount != 0)
        _registerWaiter.push_back(receiver);
    else
        AddHandler(receiver);
}

void EventSystem::Unregister(Ref<Object> receiver) {
    if (_sendStackCount != 0)
        _unregisterWaiter.push_back(receiver);
    else
        RemoveHandler(receiver);
}

void EventSystem::AddHandler(const Entry& receiver) {
    if (!receiver.Object)
        return; // it ended while it waited
    for (const EventHandler& handler : receiver.Receiver->GetEventHandlers()) {
        Receivers& receivers = _events[handler.Type];
        auto place = std::ranges::find_if(receivers.Places, [&](const Place& candidate) {
            return candidate.Taken && candidate.Object.Identity() == receiver.Object.Identity();
        });
        // A newcomer takes the place freed last: after places 1 and then 3 are freed, Free is {1,
        // 3} and it gets 3, ahead of receivers in later places.
        if (place == receivers.Places.end()) {
            if (receivers.Free.empty()) {
                place = receivers.Places.insert(place, Place{receiver.Object, {}});
            } else {
                place = receivers.Places.begin() + static_cast<std::ptrdiff_t>(receivers.Free.back());
                receivers.Free.pop_back();
                *place = Place{receiver.Object, {}};
            }
        }
        place->Handlers.push_back(handler);
    }
}

void EventSystem::RemoveHandler(Ref<Object> receiver) {
    for (auto& [type, receivers] : _events) {
        for (size_t i = 0; i < receivers.Places.size(); ++i) {
            Place& place = receivers.Places[i];
            if (!place.Taken || place.Object.Identity() != receiver.Identity())
                continue;
            // Emptied, not erased, so the indices in Free stay valid.
            place = Place{nullptr, {}, false};
            receivers.Free.push_back(i);
        }
    }
}

void EventSystem::Announce(EventAttributeType type, EventParamType* param) {
    Deliver(type, param, [](const std::exception_ptr& error) { Debug::LogException(error); });
}

void EventSystem::Deliver(EventAttributeType type, EventParamType* param,
                          void (*fail)(const std::exception_ptr&)) {
    const auto found = _events.find(type);
    if (found == _events.end())
        return;
    struct Delivery {
        EventSystem& Bus;
        explicit Delivery(EventSystem& bus) : Bus(bus) { ++Bus._sendStackCount; }
        // Runs also when fail rethrows, so the count goes down on each way out.
        ~Delivery() { Bus.EndDelivery(); }
    } delivery(*this);

    // Nothing is added or taken away before the outermost delivery ends, so the places stand still.
    for (const Place& place : found->second.Places)
        for (const EventHandler& handler : place.Handlers)
            try {
                // An object that ended during the delivery still has its place, as its removal
                // waits; it is skipped here.
                if (Object* receiver = place.Object.Get())
                    handler.Handle(*receiver, param);
            } catch (...) {
                fail(std::current_exception());
            }
}

void EventSystem::EndDelivery() {
    if (--_sendStackCount != 0)
        return;
    // Registrations come first, so a receiver that waits in both lists ends up off the bus.
    for (const Entry& receiver : std::exchange(_registerWaiter, {}))
        AddHandler(receiver);
    for (const Ref<Object>& receiver : std::exchange(_unregisterWaiter, {}))
        RemoveHandler(receiver);
}

}
