#pragma once

#include "engine/scene/SceneObject.h"
#include "foundation/events/EventComponent.h"

namespace Dev {

// The root of a scene in which screens are tried out. The first one stays; it wakes the game manager that the
// scene holds hidden.
class UIToolManager final : public Events::EventComponent {
public:
    static Engine::Ref<UIToolManager> Instance() { return _instance; }

    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Created() override;
    void Started() override;

private:
    DESCRIBED_FIELDS(UIToolManager)

    static inline Engine::Ref<UIToolManager> _instance;

    Engine::Ref<Engine::SceneObject> _singleGameManager;
};

}
