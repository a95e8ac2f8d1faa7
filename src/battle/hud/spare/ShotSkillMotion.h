#pragma once

#include "engine/scene/SceneObject.h"

namespace Hud {

// Spare: no screen has it now. Holds a motion that is hidden until an animation shows it.
class ShotSkillMotion final : public Engine::Component {
protected:
    void Started() override;

private:
    DESCRIBED_FIELDS(ShotSkillMotion)

    Engine::Ref<Engine::SceneObject> _element;
};

}
