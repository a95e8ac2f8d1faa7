#pragma once

#include "engine/base/Errors.h"
#include "engine/base/Ref.h"
#include "foundation/events/EventParamType.h"

#include <initializer_list>
#include <vector>

namespace Events {

enum class EventAttributeType : int;

// One operation of a receiver's class and the event that it handles.
struct EventHandler {
    EventAttributeType Type;
    void (*Handle)(Engine::Object& receiver, EventParamType* packet);
};
using EventHandlers = std::vector<EventHandler>;

// A class that hears events lists its handlers in one table:
//
//     const Events::EventHandlers& TurnMessage::GetEventHandlers() const {
//         static const Events::EventHandlers handlers = {
//             Events::Handler<&TurnMessage::OnChangeTurn>(EventAttributeType::OnChangeTurn),
//         };
//         return handlers;
//     }
//
// A handler takes its event's record by pointer, which may be none, or by reference when one is always sent.
// A subclass puts its own handlers first: Events::Handlers({...}, Base::GetEventHandlers()).
class IEventReceiver {
public:
    virtual ~IEventReceiver() = default;
    virtual const EventHandlers& GetEventHandlers() const = 0;
};

EventHandlers Handlers(EventHandlers own, const EventHandlers& inherited);

namespace Detail {

[[noreturn]] void ThrowWrongRecord(const EventParamType& packet, const std::string& expected);
[[noreturn]] void ThrowMissingRecord(const std::string& expected);

template <class Param>
Param* RecordAs(EventParamType* packet) {
    if (packet == nullptr)
        return nullptr;
    if (auto* record = dynamic_cast<Param*>(packet))
        return record;
    ThrowWrongRecord(*packet, Engine::TypeName<Param>());
}

template <auto Operation>
struct HandlerCall;
template <class T, class P, void (T::*Operation)(P*)>
struct HandlerCall<Operation> {
    static void Call(Engine::Object& receiver, EventParamType* packet) {
        (dynamic_cast<T&>(receiver).*Operation)(RecordAs<std::remove_const_t<P>>(packet));
    }
};
template <class T, class P, void (T::*Operation)(P&)>
struct HandlerCall<Operation> {
    static void Call(Engine::Object& receiver, EventParamType* packet) {
        auto* record = RecordAs<std::remove_const_t<P>>(packet);
        if (record == nullptr)
            ThrowMissingRecord(Engine::TypeName<P>());
        (dynamic_cast<T&>(receiver).*Operation)(*record);
    }
};
// For events that come without a record, or whose record does not matter.
template <class T, void (T::*Operation)()>
struct HandlerCall<Operation> {
    static void Call(Engine::Object& receiver, EventParamType*) { (dynamic_cast<T&>(receiver).*Operation)(); }
};

}

template <auto Operation>
EventHandler Handler(EventAttributeType type) {
    return {type, &Detail::HandlerCall<Operation>::Call};
}

}
