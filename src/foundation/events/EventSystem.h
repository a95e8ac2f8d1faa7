#pragma once

#include "foundation/core/SingletonComponent.h"
#include "foundation/events/EventHandler.h"

#include <exception>
#include <unordered_map>

namespace Events {

// The app-wide bus through which rooms that do not call each other talk. A message reaches every registered
// handler of its id at once, on the sender's stack, in the order of registration. Who registers or
// unregisters during a delivery is served when the outermost one has ended. Main thread only.
class EventSystem final : public Foundation::SingletonComponent<EventSystem> {
public:
    // Binds every handler that the receiver's class lists; doing it twice makes each run twice.
    template <class Receiver>
    void Register(Receiver* receiver) {
        Register(Entry{receiver, receiver});
    }
    // Drops all of its handlers.
    template <class Receiver>
    void Unregister(Receiver* receiver) {
        Unregister(Engine::Ref<Engine::Object>(receiver));
    }

    // What a handler throws reaches the sender; the handlers after it are then not called.
    void SendMessage(EventAttributeType type, EventParamType* param = nullptr) {
        Deliver(type, param, [](const std::exception_ptr& error) { std::rethrow_exception(error); });
    }
    template <std::derived_from<EventParamType> Param>
    void SendMessage(EventAttributeType type, Param&& param) {
        SendMessage(type, &param);
    }

    // What a handler throws is logged, and those after it are called all the same.
    void Announce(EventAttributeType type, EventParamType* param);

protected:
    void Init() override {}

private:
    struct Entry {
        Engine::Ref<Engine::Object> Object;
        IEventReceiver* Receiver;
    };
    struct Place {
        Engine::Ref<Engine::Object> Object; // identity also after its end
        std::vector<EventHandler> Handlers;
        bool Taken = true;
    };
    // The receivers of one id. A removed one leaves its place to the next newcomer.
    struct Receivers {
        std::vector<Place> Places;
        std::vector<size_t> Free;
    };

    void Register(Entry receiver);
    void Unregister(Engine::Ref<Engine::Object> receiver);
    void AddHandler(const Entry& receiver);
    void RemoveHandler(Engine::Ref<Engine::Object> receiver);
    void Deliver(EventAttributeType type, EventParamType* param, void (*fail)(const std::exception_ptr&));
    void EndDelivery();

    std::unordered_map<EventAttributeType, Receivers> _events;
    int _sendStackCount = 0;
    std::vector<Entry> _registerWaiter;
    std::vector<Engine::Ref<Engine::Object>> _unregisterWaiter;
};

// Posts on the bus; a fault of whoever hears it is not the sender's. Once the bus has ended, nobody is left.
//
//     Events::Send(EventAttributeType::OnChangeTurn, OnChangeTurnParam(team));
inline void Send(EventAttributeType type, EventParamType* param = nullptr) {
    if (const auto bus = EventSystem::Instance())
        bus->Announce(type, param);
}
template <std::derived_from<EventParamType> Param>
void Send(EventAttributeType type, Param&& param) {
    Send(type, &param);
}

// For those whose end may come after the bus's own.
template <class Receiver>
void UnregisterFromEvents(Receiver* receiver) {
    if (const auto bus = EventSystem::IsInit() ? EventSystem::Instance() : nullptr)
        bus->Unregister(receiver);
}

}
