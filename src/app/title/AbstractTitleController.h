#pragma once

#include "foundation/events/EventComponent.h"

namespace Engine {
class Text;
}

namespace App {

// What every kind of title has: the version label and the panel of the maintenance.
class AbstractTitleController : public Events::EventComponent {
public:
    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Started() override;

    Engine::Ref<Engine::SceneObject> UnderConstructionUI;

private:
    DESCRIBED_FIELDS(AbstractTitleController)

    void OnGetBundleRevision();

    Engine::Ref<Engine::Text> ClientVersionText;
};

}
