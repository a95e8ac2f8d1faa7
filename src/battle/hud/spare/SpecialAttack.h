#pragma once

#include "engine/scene/SceneObject.h"

namespace Engine {
class Picture;
}

namespace Hud {

// Spare: no screen has it now. A short-lived banner that takes itself away.
class SpecialAttack final : public Engine::Component {
public:
    void OnSetAttack(int type);

protected:
    void Started() override;

private:
    DESCRIBED_FIELDS(SpecialAttack)

    Engine::Ref<Engine::Picture> _backAttack;
};

}
