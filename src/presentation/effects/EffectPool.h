#pragma once

#include "engine/scene/SceneObject.h"

namespace Engine {
class Template;
}

namespace Presentation {

// Makes the objects that effects show, and parks those that have ended until the next Clear.
class EffectPool {
public:
    // Always a new one; none without a template.
    Engine::Ref<Engine::SceneObject> Take(const std::shared_ptr<const Engine::Template>& original);
    void Return(Engine::Ref<Engine::SceneObject> object);
    void Clear();

private:
    Engine::Ref<Engine::SceneObject> _holder;
};

}
