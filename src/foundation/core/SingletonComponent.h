#pragma once

#include "engine/scene/Scenes.h"
#include "foundation/core/Debug.h"

#include <vector>

namespace Foundation {

namespace Detail {
// A type that has ended stays ended until the run is over: this makes its state fresh for the next one.
void AtNextRun(void (*makeFresh)());
}

// Base of every manager that lives on a scene object and exists once in the process. `Instance` finds the one
// in a loaded scene, or makes one on an object of its own that survives scene loads. When any component of
// the type has been destroyed, the type has ended: Instance is none for the rest of the run, so that nothing
// comes back to life while the app shuts down.
template <class T>
class SingletonComponent : public Engine::Component {
public:
    static Engine::Ref<T> Instance() {
        if (_hasEnded)
            return nullptr;
        if (!_instance)
            _instance = Engine::Scenes::FindComponent<T>();
        if (!_instance) {
            const auto home = Engine::SceneObject::Create(Engine::TypeName<T>());
            home->template Add<T>();
            home->SurviveSceneLoads();
        }
        return _instance;
    }
    static bool IsInit() { return static_cast<bool>(_instance); }

protected:
    // A new one on an object of its own takes the place of the old.
    static void Renew() {
        if (const Engine::Ref<T> old = Instance())
            Engine::SceneObject::Destroy(&old->Owner());
        _hasEnded = false;
        Instance();
    }

    // The one-time set-up of the component that becomes the held one.
    virtual void Init() = 0;

    void Created() override {
        if (_instance && _instance.Get() != this) {
            Debug::LogError(Engine::TypeName<T>() + "  is Duplicated singleton");
            return;
        }
        _instance = static_cast<T*>(this);
        Init();
    }
    void Destroyed() override {
        if (!_hasEnded)
            Detail::AtNextRun([] { _hasEnded = false; });
        _hasEnded = true;
        if (_instance.Get() == this)
            _instance = nullptr;
    }

private:
    static inline Engine::Ref<T> _instance;
    static inline bool _hasEnded = false;
};

}
