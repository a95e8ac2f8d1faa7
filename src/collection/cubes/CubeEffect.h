#pragma once

#include "engine/scene/Component.h"

#include <vector>

namespace UI2 {

// On every cube model: the glitter that it wears while it waits to be opened.
class CubeEffect final : public Engine::Component {
public:
    void ShowEffect();
    void HideEffect();

protected:
    void Created() override { HideEffect(); }

private:
    DESCRIBED_FIELDS(CubeEffect)

    std::vector<Engine::Ref<Engine::SceneObject>> _openEffects;
};

}
