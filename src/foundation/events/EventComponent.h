#pragma once

#include "foundation/events/EventSystem.h"

namespace Events {

// A component that is on the bus from its created step to its end. It lists its handlers as IEventReceiver
// shows. An object that is authored hidden is not created, and so hears nothing: author it shown, and hide it
// in Created.
//
//     class TurnMessage final : public Events::EventComponent { ... };
//     class ShopPopup final : public Events::WithEvents<UI2::SinglePopup<ShopPopup>> { ... };
template <std::derived_from<Engine::Component> Base>
class WithEvents : public Base, public IEventReceiver {
protected:
    void Created() override {
        Base::Created();
        if (const auto bus = EventSystem::Instance())
            bus->Register(this);
    }
    void Destroyed() override {
        UnregisterFromEvents(this);
        Base::Destroyed();
    }
};

using EventComponent = WithEvents<Engine::Component>;

}
