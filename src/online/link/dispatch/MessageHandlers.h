#pragma once

#include "engine/base/Ref.h"
#include "protocol/Messages.h"

#include <memory>
#include <vector>

// A class that takes messages of the game server derives from Engine::Object and lists its handlers and gates
// in one table:
//
//     const MessageHandlers& GameLogicController::GetMessageHandlers() const {
//         static const MessageHandlers handlers = {
//             BindMessage<&GameLogicController::OnShotResult>(),
//             CheckDispatchMethod<&GameLogicController::CanDispatchShotResult>(),
//         };
//         return handlers;
//     }
//
// Each takes its message as `const Kind&` or, to keep it, as `const std::shared_ptr<const Kind>&`. A gate
// answers whether the message may be handled now; while it says no, all behind that message waits too.
namespace Net {

using SharedMessage = std::shared_ptr<const Common::Protocol::Message>;

struct MessageMethod {
    const Common::Protocol::Message* Prototype; // an empty message of the kind
    bool IsGate;
    bool (*Call)(Engine::Object& target, const SharedMessage& message);
};
using MessageHandlers = std::vector<MessageMethod>;

namespace Detail {

template <class Parameter>
struct MessageParameter {
    using Kind = Parameter;
    static const Kind& From(const SharedMessage& message) { return dynamic_cast<const Kind&>(*message); }
};
template <class Kept>
struct MessageParameter<std::shared_ptr<const Kept>> {
    using Kind = Kept;
    static std::shared_ptr<const Kind> From(const SharedMessage& message) {
        return {message, &dynamic_cast<const Kind&>(*message)};
    }
};

template <class Operation>
struct MessageOperation;
template <class T, class Result, class Parameter>
struct MessageOperation<Result (T::*)(Parameter)> : MessageParameter<std::remove_cvref_t<Parameter>> {
    using Target = T;
};
template <class T, class Result, class Parameter>
struct MessageOperation<Result (T::*)(Parameter) const> : MessageOperation<Result (T::*)(Parameter)> {};

}

template <auto Operation>
MessageMethod BindMessage() {
    using Traits = Detail::MessageOperation<decltype(Operation)>;
    return {&Traits::Kind::default_instance(), false,
            [](Engine::Object& target, const SharedMessage& message) {
                (dynamic_cast<Traits::Target&>(target).*Operation)(Traits::From(message));
                return true;
            }};
}

template <auto Operation>
MessageMethod CheckDispatchMethod() {
    using Traits = Detail::MessageOperation<decltype(Operation)>;
    return {&Traits::Kind::default_instance(), true,
            [](Engine::Object& target, const SharedMessage& message) -> bool {
                return (dynamic_cast<Traits::Target&>(target).*Operation)(Traits::From(message));
            }};
}

}
