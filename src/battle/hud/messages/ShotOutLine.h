#pragma once

#include "foundation/events/EventComponent.h"

namespace Hud {

// The dotted frame of the field, shown while the player aims.
class ShotOutLine final : public Events::EventComponent {
public:
    void Init(float width, float height);

    const Events::EventHandlers& GetEventHandlers() const override;

private:
    DESCRIBED_FIELDS(ShotOutLine)

    void OnInputPress();
    void OnInputRelease();

    Engine::Ref<Engine::SceneObject> _pointTemplate;
    glm::vec4 _padding{0}; // left, right, top, bottom
    Engine::Ref<Engine::SceneObject> _frameRect;
};

}
