/*
 * Holds the loaded scenes and takes each load from request to activation. LoadAsync, Load and
 * Unload only queue; StepLoads does the work, unloads first. A load is filled in a list that no
 * search looks at, then joins the loaded scenes and has its roots released together. Objects made
 * while no scene is active go to an unnamed scene, and survivors live in one that unloading does
 * not touch. Walks and searches take the loaded scenes first, then the unnamed one, then the
 * survivors.
 */
#include "engine/scene/Scenes.h"

#include "engine/base/Log.h"

#include <algorithm>

namespace Engine {

namespace Scenes {

Signal<Ref<Scene>> Loaded;
Signal<Ref<Scene>, Ref<Scene>> ActiveChanged;

namespace {

// Called with false it tells whether the scene exists, with true it fills the active one.
Source source;
std::vector<std::unique_ptr<Scene>> scenes;
std::vector<std::unique_ptr<Scene>> arriving; // filled, but nobody can find them yet
std::unique_ptr<Scene> survivors;
std::unique_ptr<Scene> unnamed; // objects made while nothing is loaded live here
Ref<Scene> active;
std::vector<std::shared_ptr<SceneLoad>> loads;

struct SceneUnload final : RunningRoutine {
    explicit SceneUnload(Ref<Scene> scene) : Target(scene) {}
    void End() { _ended = true; }
    Ref<Scene> Target;
};
std::vector<std::shared_ptr<SceneUnload>> unloads;

// A listener's error must not leave a load half done.
template <class... Args>
void Tell(const Signal<Args...>& signal, Args... args) {
    try {
        signal(args...);
    } catch (...) {
        Log::CurrentException("A listener to the scenes");
    }
}

void Remove(Ref<Scene> scene) {
    const auto found = std::ranges::find(scenes, scene.Get(), &std::unique_ptr<Scene>::get);
    if (found == scenes.end())
        return;
    // Out of the list first: what its objects do at their end must not find it any more.
    const std::unique_ptr<Scene> leaving = std::move(*found);
    scenes.erase(found);
    // The scene itself ends when this function returns, so by then the active one has changed and
    // what its last steps make goes elsewhere.
    if (active == scene)
        SetActive(scenes.empty() ? nullptr : Ref<Scene>(scenes.back().get()));
}

bool VisitBelow(SceneObject& object, const std::function<bool(SceneObject&)>& visit) {
    // True, not false: a hidden object cuts off what is below it, while its siblings are still
    // visited.
    if (!object.IsShownInScene())
        return true;
    if (!visit(object))
        return false;
    for (const auto& child : object.ChildList())
        if (!VisitBelow(*child, visit))
            return false;
    return true;
}

template <class Visit>
void VisitScenes(Visit visit) {
    for (const auto& scene : scenes)
        if (!visit(*scene))
            return;
    if (unnamed != nullptr && !visit(*unnamed))
        return;
    visit(Survivors());
}

}
}

// Before filling, _scene matches nothing in the list. After activation the scene has left the
// list, so it stays loaded.
void SceneLoad::Cancel() {
    _ended = true;
    std::erase_if(Scenes::arriving, [this](const auto& scene) { return scene.get() == _scene.Get(); });
}

class SceneLoads {
public:
    // Progress 0 means not filled yet. A load from LoadAsync is filled in one call and activated
    // in a later one; an urgent one does both in the same call if activation is allowed.
    static void Step(SceneLoad& load) {
        if (load.IsEnded())
            return;
        if (load._progress == 0) {
            Fill(load);
            if (!load._isUrgent)
                return; // whoever asked for it gets a frame to hold it back
        }
        if (load.AllowActivation)
            Activate(load);
    }

    static void Hurry(SceneLoad& load) { load._isUrgent = true; }

private:
    // All objects are made, none is created yet.
    static void Fill(SceneLoad& load) {
        using namespace Scenes;
        load._progress = 0.9f;
        load._scene = arriving.emplace_back(std::make_unique<Scene>(load.Name)).get();
        const Ref<Scene> before = active;
        // Set directly rather than through SetActive, so that objects are made in the new scene
        // without telling the listeners of a change.
        active = load._scene;
        try {
            source(load.Name, true);
        } catch (...) {
            // The load goes on with whatever was made before the error.
            Log::CurrentException("Loading the scene " + load.Name);
        }
        active = before;
    }

    static void Activate(SceneLoad& load) {
        using namespace Scenes;
        // Taken before the new scene joins, so that a Single load removes the others and not
        // itself.
        const std::vector<Ref<Scene>> others = All();
        const auto found = std::ranges::find(arriving, load._scene.Get(), &std::unique_ptr<Scene>::get);
        scenes.push_back(std::move(*found));
        arriving.erase(found);
        // Before the others go, so that Remove does not make each remaining one active in turn.
        if (load.Mode == SceneMode::Single || active == nullptr)
            SetActive(load._scene);
        if (load.Mode == SceneMode::Single) {
            for (const Ref<Scene>& other : others)
                Remove(other);
            unnamed.reset();
        }

        // A copy, because the steps that Release runs may add or destroy roots.
        std::vector<Ref<SceneObject>> roots;
        for (const auto& root : load._scene->Roots())
            roots.emplace_back(root.get());
        SceneObject::Release(roots);
        load._progress = 1;
        load._ended = true;
        // Told last, when the Created and Shown steps of the scene's objects have run.
        Tell(Loaded, load._scene);
    }
};

namespace Scenes {

void SetSource(Source newSource) {
    source = std::move(newSource);
}

std::shared_ptr<SceneLoad> LoadAsync(const std::string& name, SceneMode mode) {
    if (!source || !source(name, false)) {
        Log::Error("There is no scene named \"{}\"", name);
        return nullptr;
    }
    return loads.emplace_back(std::make_shared<SceneLoad>(name, mode));
}

// Nothing is loaded inside this call; the next StepLoads fills and activates.
void Load(const std::string& name, SceneMode mode) {
    if (const std::shared_ptr<SceneLoad> load = LoadAsync(name, mode))
        SceneLoads::Hurry(*load);
}

RoutineHandle Unload(Ref<Scene> scene) {
    return unloads.emplace_back(std::make_shared<SceneUnload>(scene));
}

// Both lists are walked apart from the originals, because the steps and listeners may ask for
// more. Such requests wait for the next call.
void StepLoads() {
    for (const auto& unload : std::exchange(unloads, {})) {
        Remove(unload->Target);
        unload->End();
    }
    // In the order in which they were asked for; one that is held back holds up no other.
    for (const auto& load : std::vector(loads))
        SceneLoads::Step(*load);
    // Loads that are held back stay in the list.
    std::erase_if(loads, [](const auto& load) { return load->IsEnded(); });
}

Scene& Active() {
    if (active)
        return *active;
    if (unnamed == nullptr)
        unnamed = std::make_unique<Scene>("");
    return *unnamed;
}

void SetActive(Ref<Scene> scene) {
    if (active == scene)
        return;
    const Ref<Scene> before = active;
    // Changed before listeners are told, so Active already gives them the new scene.
    active = scene;
    Tell(ActiveChanged, before, scene);
}

std::vector<Ref<Scene>> All() {
    std::vector<Ref<Scene>> all;
    all.reserve(scenes.size());
    for (const auto& scene : scenes)
        all.emplace_back(scene.get());
    return all;
}

Scene& Survivors() {
    if (survivors == nullptr)
        survivors = std::make_unique<Scene>("Survivors");
    return *survivors;
}

// Walks the live lists, so a visit must not add, move or destroy objects. Returning false ends the
// whole walk, not just one scene.
void VisitShown(const std::function<bool(SceneObject&)>& visit) {
    VisitScenes([&](const Scene& scene) {
        return std::ranges::all_of(scene.Roots(), [&](const auto& root) { return VisitBelow(*root, visit); });
    });
}

void VisitRoots(const std::function<void(SceneObject&)>& visit) {
    VisitScenes([&](const Scene& scene) {
        for (const auto& root : scene.Roots())
            visit(*root);
        return true;
    });
}

Ref<SceneObject> Find(std::string_view name) {
    Ref<SceneObject> found;
    VisitShown([&](SceneObject& object) {
        if (object.Name() == name)
            found = &object;
        return !found;
    });
    return found;
}

// Unlike Find, this goes by the full path from a root and finds hidden objects too.
Ref<SceneObject> FindByPath(std::string_view path) {
    Ref<SceneObject> found;
    VisitScenes([&](const Scene& scene) { return !(found = scene.Find(path)); });
    return found;
}

std::vector<Ref<SceneObject>> FindByTag(std::string_view tag) {
    std::vector<Ref<SceneObject>> found;
    VisitShown([&](SceneObject& object) {
        if (object.Tag == tag)
            found.emplace_back(&object);
        return true;
    });
    return found;
}

void DestroyAll() {
    // Requests go first, so that nothing queued outlives the scenes.
    loads.clear();
    unloads.clear();
    while (!scenes.empty())
        Remove(scenes.back().get());
    arriving.clear();
    // What their destroyed steps make goes too, unless they never stop making more.
    for (int round = 0; round < 8 && (unnamed != nullptr || survivors != nullptr); ++round) {
        // The pointer is emptied before the scene is destroyed, so a last step that calls Active
        // gets a fresh unnamed scene, which the next round takes.
        unnamed.reset();
        survivors.reset();
    }
    // Cleared last, so listeners still hear of active scenes changing as they go.
    Loaded.Clear();
    ActiveChanged.Clear();
}

}
}
