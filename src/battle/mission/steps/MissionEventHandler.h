#pragma once

#include "foundation/events/EventComponent.h"

#include <functional>
#include <map>

namespace Battle {

// Relays the battle's events from the bus to conditions; which events, its source file lists. Who comes or
// goes during a dispatch is served when the outermost one has ended.
class MissionEventHandler final : public Events::EventComponent {
public:
    using Callback = std::function<void(Events::EventParamType*)>;

    void AddHandler(Engine::Ref<Engine::Object> owner, Events::EventAttributeType id, Callback callback);
    void Unregister(Engine::Ref<Engine::Object> owner);
    // An error in one callback is logged, and the others are still called.
    void Handle(Events::EventAttributeType id, Events::EventParamType* record);

    const Events::EventHandlers& GetEventHandlers() const override;

private:
    struct Listener {
        Engine::Ref<Engine::Object> Owner;
        Callback Call;
    };

    template <Events::EventAttributeType... Ids>
    static Events::EventHandlers Relays();
    void ServeWaiters();

    std::map<Events::EventAttributeType, std::vector<Listener>> _callbacks;
    std::vector<std::pair<Events::EventAttributeType, Listener>> _registerWaiter;
    std::vector<Engine::Ref<Engine::Object>> _unregisterWaiter;
    int _sendStackCount = 0;
};

}
