#pragma once

#include "engine/scene/SceneObject.h"

namespace Hud {

// Holds a motion that is hidden until an animation shows it.
class ShotSkillMotion final : public Engine::Component {
protected:
    void Started() override;

private:
    DESCRIBED_FIELDS(ShotSkillMotion)

    Engine::Ref<Engine::SceneObject> _element;
};

}
