#pragma once

#include "foundation/events/EventAttributeType.h"
#include "foundation/events/EventSystem.h"

// Notes which of some events are sent while it lives, in order.
//
//     HeardEvents<EventAttributeType::OnDead> heard;
template <Events::EventAttributeType... Types>
class HeardEvents : public Engine::Object, public Events::IEventReceiver {
public:
    HeardEvents() { Events::EventSystem::Instance()->Register(this); }
    ~HeardEvents() override { Events::UnregisterFromEvents(this); }

    // Those since the last call.
    std::vector<Events::EventAttributeType> Take() { return std::exchange(_heard, {}); }
    // Sees each one's record, which may be none.
    std::function<void(Events::EventParamType*)> Look;

    const Events::EventHandlers& GetEventHandlers() const override {
        static const Events::EventHandlers handlers = {Events::Handler<&HeardEvents::Hear<Types>>(Types)...};
        return handlers;
    }

private:
    template <Events::EventAttributeType Type>
    void Hear(Events::EventParamType* record) {
        _heard.push_back(Type);
        if (Look)
            Look(record);
    }

    std::vector<Events::EventAttributeType> _heard;
};
