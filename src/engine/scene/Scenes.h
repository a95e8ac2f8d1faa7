#pragma once

#include "engine/base/Signal.h"
#include "engine/routine/Routine.h"
#include "engine/scene/Scene.h"

// The scenes that are loaded, and how others come and go.
namespace Engine {

enum class SceneMode {
    Single,   // in place of all others; what survives scene loads stays
    Additive, // beside them
};

// A load on its way; a routine can wait for it. Held back, it stands at 0.9 and holds up no other.
class SceneLoad final : public RunningRoutine {
public:
    SceneLoad(std::string name, SceneMode mode) : Name(std::move(name)), Mode(mode) {}

    const std::string Name;
    const SceneMode Mode;
    bool AllowActivation = true;
    float Progress() const { return _progress; }
    // Its scene never arrives; nothing happens when it has already.
    void Cancel();

private:
    friend class SceneLoads;
    float _progress = 0;
    bool _isUrgent = false;
    Ref<Scene> _scene;
};

namespace Scenes {

// Fills a scene with its objects, all of them held (SceneObject::CreateHeld); false: there is no such scene.
// The assets set this at start-up.
using Source = std::function<bool(const std::string& name, bool fill)>;
void SetSource(Source source);

// None, and an error line, when there is no scene of this name.
std::shared_ptr<SceneLoad> LoadAsync(const std::string& name, SceneMode mode);
// Arrives with the next frame.
void Load(const std::string& name, SceneMode mode);
// Ends with the next frame; a routine can wait for it. The last scene may go too.
RoutineHandle Unload(Ref<Scene> scene);

Scene& Active(); // where objects are made; an unnamed one while nothing is loaded
void SetActive(Ref<Scene> scene);
std::vector<Ref<Scene>> All(); // in the order of loading, without the survivors' home
Scene& Survivors();

extern Signal<Ref<Scene>> Loaded;                    // after all its created steps
extern Signal<Ref<Scene>, Ref<Scene>> ActiveChanged; // old, new

// Look-ups through all loaded scenes and the survivors. None is a normal answer.
Ref<SceneObject> Find(std::string_view name);                  // shown ones only, anywhere in the tree
Ref<SceneObject> FindByPath(std::string_view path);            // from a root down, hidden ones too
std::vector<Ref<SceneObject>> FindByTag(std::string_view tag); // shown ones only, in the tree's order

// Visits every object that is shown, parents first, until the visitor answers false.
void VisitShown(const std::function<bool(SceneObject&)>& visit);

// Visits the topmost objects, hidden ones too.
void VisitRoots(const std::function<void(SceneObject&)>& visit);

// The first running component of this class.
template <class T>
Ref<T> FindComponent() {
    Ref<T> found;
    VisitShown([&](SceneObject& object) {
        for (const auto& component : object.Components())
            if (component->IsEnabled())
                if (T* wanted = dynamic_cast<T*>(component.get())) {
                    found = wanted;
                    return false;
                }
        return true;
    });
    return found;
}

// For the frame loop and the end of the run.
void StepLoads();
void DestroyAll();

}
}
