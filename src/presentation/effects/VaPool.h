#pragma once

#include "engine/scene/SceneObject.h"

#include <unordered_map>

namespace Engine {
class SoundClip;
class Template;
}

namespace Presentation {

// Keeps the templates of effects and sounds by their path, and makes instances of them. An instance always
// carries a controller: a template that has none, or a bare clip, gets one that ends when it does.
class VaPool {
public:
    // None for an empty path, or one that does not load.
    Engine::Ref<Engine::SceneObject> Take(const std::string& path, Engine::Ref<Engine::SceneObject> parent);
    // Also none when the path names the other kind.
    template <class Controller>
    Engine::Ref<Controller> Take(const std::string& path, Engine::Ref<Engine::SceneObject> parent) {
        const auto instance = Take(path, parent);
        const auto controller = instance ? instance->template Get<Controller>() : nullptr;
        if (!controller)
            Engine::SceneObject::Destroy(instance);
        return controller;
    }

    void Preload(const std::string& path);
    void Clear() { _templateTable.clear(); }
    int ObjectCount() const { return static_cast<int>(_templateTable.size()); }

private:
    struct Loaded {
        std::shared_ptr<const Engine::Template> Template;
        bool HasController = false;
        std::shared_ptr<Engine::SoundClip> Clip; // in place of a template
    };

    std::unordered_map<std::string, Loaded> _templateTable;
};

}
