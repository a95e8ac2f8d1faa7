/*
 * Gives a dispatcher of type Kind a handler for every battle message. The constructor makes a
 * prototype for each catalogue entry, pairs it with a function that only returns true, and
 * registers the object once the list is complete.
 */
#pragma once

#include "online/link/dispatch/MessageHandlers.h"
#include "protocol/MessageCatalogue.h"
#include "protocol/frames/MessageId.h"

#include <google/protobuf/message.h>

// A dispatcher that knows every message of the battle, and does nothing with any.
template <class Kind>
class AnyMessageHandler final : public Engine::Object {
public:
    AnyMessageHandler() {
        for (const Common::Protocol::MessageInfo& kind : Common::Protocol::BattleMessages()) {
            _prototypes.push_back(Common::Protocol::MakeMessage(kind.Name));
            // The entry borrows the prototype. Its address holds while _prototypes grows, since
            // only the owning pointers move.
            _handlers.push_back({_prototypes.back().get(), false, &Ignore});
        }
        Dispatcher.RegisterHandler(*this);
    }
    const Net::MessageHandlers& GetMessageHandlers() const { return _handlers; }

    Kind Dispatcher;

private:
    static bool Ignore(Engine::Object&, const Net::SharedMessage&) { return true; }

    std::vector<std::unique_ptr<Common::Protocol::Message>> _prototypes;
    Net::MessageHandlers _handlers;
};
