#pragma once

#include "engine/scene/Scenes.h"

namespace Foundation {

// Base of a manager that exists once in a scene and ends with it; the next scene gets a new one.
template <class T>
class SceneSingleton : public Engine::Component {
public:
    // The one of the loaded scenes, also when it is hidden. Without one it is made, on an object of its own.
    static Engine::Ref<T> Instance() {
        if (!Current())
            _instance = Engine::SceneObject::Create(Engine::TypeName<T>())->template Add<T>();
        return _instance;
    }
    // None where Instance would make one: for managers that a scene brings, and for whoever is cleaning up.
    static Engine::Ref<T> Current() {
        if (!_instance)
            _instance = Engine::Scenes::FindComponent<T>();
        return _instance;
    }

protected:
    void Created() override { _instance = static_cast<T*>(this); }

private:
    static inline Engine::Ref<T> _instance;
};

}
