#pragma once

#include "engine/scene/Component.h"
#include "foundation/events/EventHandler.h"

namespace Engine {
class Text;
}

namespace App {

// What every kind of title has: the version label and the panel of the maintenance.
class AbstractTitleController : public Engine::Component, public Events::IEventReceiver {
public:
    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Created() override;
    void Started() override;
    void Destroyed() override;

    Engine::Ref<Engine::SceneObject> UnderConstructionUI;

private:
    DESCRIBED_FIELDS(AbstractTitleController)

    void OnGetBundleRevision();

    Engine::Ref<Engine::Text> ClientVersionText;
};

}
