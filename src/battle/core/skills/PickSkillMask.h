#pragma once

#include "engine/base/Ref.h"
#include "presentation/effects/StoppableEffect.h"

#include <vector>

namespace Engine {
class SceneObject;
}

namespace Battle {

class Actor;

// Darkens the arena while an instant skill waits for its target. Those that it can be used on stand above the
// dark, and the living among them are marked.
class PickSkillMask {
public:
    void Load(); // hidden
    void Show(std::vector<Engine::Ref<Actor>> pickable);
    void Hide();

private:
    Engine::Ref<Engine::SceneObject> _pickSkillMask;
    std::vector<Engine::Ref<Actor>> _pickableActors;
    std::vector<Presentation::StoppableEffect> _instantSkillPickableMonsterEffectSerials;
};

}
