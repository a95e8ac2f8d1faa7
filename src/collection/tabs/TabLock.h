#pragma once

#include "foundation/events/EventComponent.h"
#include "online/player/Places.h"

namespace Engine {
class Template;
}

namespace UI2::Lobby {

// On the root of a tab: covers it with a copy of a template until a lesson opens the tab to a new player.
class TabLock final : public Events::EventComponent {
public:
    const Events::EventHandlers& GetEventHandlers() const override;

private:
    DESCRIBED_FIELDS(TabLock)

    void Refresh();

    ::Lobby::Place _place = ::Lobby::Place::Home;
    std::shared_ptr<const Engine::Template> _cover;
    Engine::Ref<Engine::SceneObject> _lock;
};

}
