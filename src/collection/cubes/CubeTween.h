#pragma once

#include "engine/base/Signal.h"
#include "engine/scene/Component.h"

#include <glm/vec3.hpp>

#include <vector>

namespace Engine {
class FadeGroup;
}

namespace UI2 {

// On every cube model: lets its pieces breathe while it waits, and bursts it.
class CubeTween final : public Engine::Component {
public:
    Engine::Signal<> OnOpen; // the burst begins

    // Before either motion.
    void Init();
    void OnStartMotion();
    void OnOpenTween();

    const std::vector<Engine::Ref<Engine::SceneObject>>& CubePieces() const { return _cubePieces; }

private:
    DESCRIBED_FIELDS(CubeTween)

    void OnTween(size_t index, float speed, float delay);
    void OnLightTween(float speed);

    std::vector<Engine::Ref<Engine::SceneObject>> _cubePieces;
    std::vector<Engine::Ref<Engine::SceneObject>> _decos; // vanish at the burst
    Engine::Ref<Engine::SceneObject> _light;

    std::vector<glm::vec3> _positions; // at rest
    Engine::Ref<Engine::FadeGroup> _lightGroup;
    Engine::Ref<Engine::SceneObject> _shadow;
};

}
