#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Transform.h"

#include <concepts>
#include <limits>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

class Scene;

// A node of a scene: a name, a place, components and children. Scenes own their objects; everyone else holds
// a Ref.
class SceneObject final : public Object {
public:
    // Last child of its parent or, without one, a root of the active scene.
    static Ref<SceneObject> Create(std::string name, Ref<SceneObject> parent = nullptr);
    // The same, but nothing of it is created until the topmost held one is released: for whoever builds a
    // tree and fills its fields first.
    static Ref<SceneObject> CreateHeld(std::string name, Ref<SceneObject> parent = nullptr);
    void Release();
    // All are there before the first of them is created.
    static void Release(const std::vector<Ref<SceneObject>>& together);

    // Takes everything below it along. Destroyed steps run at once, then every Ref to it reads as none; the
    // memory goes at the end of the frame. Destroying none, or one twice, does nothing.
    static void Destroy(Ref<SceneObject> object);
    static void Destroy(Ref<Component> component);
    static void DestroyAfter(Ref<SceneObject> object, float seconds); // of scaled time

    ~SceneObject() override;

    const std::string& Name() const { return _name; }
    void SetName(std::string name) { _name = std::move(name); }
    std::string Path() const; // "Main Canvas/Layout/Text", for logs
    std::string Tag;
    int Layer() const { return _layer; }
    void SetLayer(int layer);

    Engine::Transform Transform;

    // Its own switch. Hidden objects take no steps, no touches and no room in layouts, and are not drawn.
    bool IsShown() const { return _shown; }
    void SetShown(bool shown);
    bool IsShownInScene() const; // it and all above

    // Components. Add runs the created step before it returns, if the object is shown.
    template <std::derived_from<Component> T, class... Args>
    Ref<T> Add(Args&&... args) {
        return static_cast<T*>(Attach(std::make_unique<T>(std::forward<Args>(args)...)));
    }
    Component* Attach(std::unique_ptr<Component> component);
    template <class T>
    Ref<T> Get() const {
        for (const auto& component : _components)
            if (T* found = dynamic_cast<T*>(component.get()))
                return found;
        return nullptr;
    }
    template <std::derived_from<Component> T>
    Ref<T> GetOrAdd() {
        const Ref<T> found = Get<T>();
        return found ? found : Add<T>();
    }
    const std::vector<std::unique_ptr<Component>>& Components() const { return _components; }
    // On it or on the nearest one above.
    template <class T>
    Ref<T> GetFromParents() const {
        for (const SceneObject* object = this; object != nullptr; object = object->_parent)
            if (const Ref<T> found = object->Get<T>())
                return found;
        return nullptr;
    }
    // The first on it or below, in order; hidden ones too unless told otherwise.
    template <class T>
    Ref<T> GetFromChildren(bool shownOnly = false) const {
        Ref<T> first;
        VisitComponents<T>([&](T& found) { return !(first = &found); }, shownOnly);
        return first;
    }
    template <class T>
    std::vector<Ref<T>> GetAllFromChildren(bool shownOnly = false) const {
        std::vector<Ref<T>> all;
        VisitComponents<T>([&](T& found) { return all.push_back(&found), true; }, shownOnly);
        return all;
    }

    // The tree. Later children are drawn above earlier ones and come later in layouts. An object that is
    // being destroyed stays where it is, and what is put below it goes with it.
    Ref<SceneObject> Parent() const { return _parent; }
    enum class Keep { Local, World };
    void SetParent(Ref<SceneObject> parent, Keep keep = Keep::World);
    int ChildCount() const { return static_cast<int>(_children.size()); }
    Ref<SceneObject> Child(int index) const; // IndexError when there is none
    Ref<SceneObject> Child(std::string_view name) const;
    Ref<SceneObject>
    Find(std::string_view path) const; // "Panel/Buttons/Close"; an empty path is the object itself
    std::vector<Ref<SceneObject>> Children() const;
    bool IsBelow(const SceneObject& other) const; // or the same
    int SiblingIndex() const;
    void SetSiblingIndex(int index); // past the end is last
    void MoveToFront() { SetSiblingIndex(std::numeric_limits<int>::max()); }
    void MoveToBack() { SetSiblingIndex(0); }

    Scene& InScene() const { return *_scene; }
    void SurviveSceneLoads();

    // Grows with every change of it or below that a player could see: places, sizes, order, looks.
    uint32_t Changes() const { return _changes; }
    void NoteChange();
    // Leaves out those that cannot alter any size: places, turns, scales, colours.
    uint32_t LayoutChanges() const { return _layoutChanges; }
    void NoteLookChange();

    // For the engine's own walks, which hold nothing.
    const std::vector<std::unique_ptr<SceneObject>>& ChildList() const { return _children; }
    SceneObject* ParentPointer() const { return _parent; }

private:
    friend class Engine::Transform;
    friend class Component;
    friend class Scene;
    friend class World;

    SceneObject(std::string name, Scene& scene, SceneObject* parent);

    template <class T, class Visit>
    bool VisitComponents(Visit&& visit, bool shownOnly) const {
        if (shownOnly && !_shown)
            return true;
        for (const auto& component : _components)
            if (T* found = dynamic_cast<T*>(component.get()))
                if (!visit(*found))
                    return false;
        for (const auto& child : _children)
            if (!child->VisitComponents<T>(visit, shownOnly))
                return false;
        return true;
    }

    std::vector<std::unique_ptr<SceneObject>>& Siblings() const;
    std::unique_ptr<SceneObject> TakeOut();
    void ClearHeld();
    void SetScene(Scene& scene);
    // Brings the steps of all components below in line with what is shown now.
    void UpdateRunning();
    void UpdateRunning(Component& component);
    bool RunDestroyed(); // false when none was left to run
    void DepartAll();

    std::string _name;
    int _layer = 0;
    bool _shown = true;
    bool _held = false;
    bool _leaving = false;
    uint32_t _changes = 0;
    uint32_t _layoutChanges = 0;
    Scene* _scene;
    SceneObject* _parent;
    std::vector<std::unique_ptr<SceneObject>> _children;
    std::vector<std::unique_ptr<Component>> _components;
};

template <class T>
Ref<T> Component::Get() const {
    return _owner->Get<T>();
}

}
