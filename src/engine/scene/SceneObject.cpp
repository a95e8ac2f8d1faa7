/*
 * Keeps the tree of objects with their components, and decides when a component's steps run. Each
 * object is owned by its parent's list or, without a parent, by its scene's roots. Adding,
 * showing, releasing and moving all lead to UpdateRunning, which compares what should run with
 * what does and calls Created, Shown or Hidden on a difference. Destroying goes in order: the last
 * steps, then the end of the Refs, then burial until the frame is over. Changes climb to the root
 * as counters, so a reader can compare a number instead of walking the tree.
 */
#include "engine/scene/SceneObject.h"

#include "engine/base/Errors.h"
#include "engine/draw/PictureChanges.h"
#include "engine/routine/Routines.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"

#include <fmt/format.h>

#include <algorithm>
#include <utility>

namespace Engine {

// Coming and going

SceneObject::SceneObject(std::string name, Scene& scene, SceneObject* parent)
    : Transform(*this), _name(std::move(name)), _scene(&scene), _parent(parent) {}

SceneObject::~SceneObject() = default;

Ref<SceneObject> SceneObject::CreateHeld(std::string name, Ref<SceneObject> parent) {
    Scene& scene = parent ? *parent->_scene : Scenes::Active();
    std::unique_ptr<SceneObject> object(new SceneObject(std::move(name), scene, parent.Get()));
    // Set before the object joins the tree, so IsShownInScene is false for it and for whatever is
    // put below.
    object->_held = true;
    // A child of a rectangle has one too: screens are made of nothing else.
    if (parent && parent->Transform.HasRectangle())
        object->Transform.AddRectangle();
    SceneObject* made = object.get();
    made->Siblings().push_back(std::move(object));
    return made;
}

Ref<SceneObject> SceneObject::Create(std::string name, Ref<SceneObject> parent) {
    const Ref<SceneObject> object = CreateHeld(std::move(name), parent);
    object->Release();
    return object;
}

void SceneObject::Release() {
    Release({this});
}

void SceneObject::Release(const std::vector<Ref<SceneObject>>& together) {
    // All flags go before any step runs; otherwise a Created step on the first object would find
    // the second still held.
    for (const Ref<SceneObject>& object : together)
        object->ClearHeld();
    for (const Ref<SceneObject>& object : together) {
        if (!object)
            continue; // one before it has destroyed it
        object->NoteChange();
        object->UpdateRunning();
    }
}

// Descends, because children made with CreateHeld carry a flag of their own.
void SceneObject::ClearHeld() {
    _held = false;
    for (const auto& child : _children)
        child->ClearHeld();
}

void SceneObject::Destroy(Ref<SceneObject> object) {
    if (!object || object->_leaving)
        return;
    SceneObject& leaving = *object;
    // Counted while the object still hangs in the tree, so that its parents notice the loss.
    leaving.NoteChange();
    while (leaving.RunDestroyed()) {
        // Its steps may have moved objects in and about, so once more, until none is left.
    }
    // Only after the last step, so that Destroyed steps can still reach one another through their
    // Refs.
    leaving.DepartAll();
    World::Bury(leaving.TakeOut());
}

void SceneObject::Destroy(Ref<Component> component) {
    // A leaving owner runs the Destroyed steps of its components itself. The exchange stands last,
    // so the mark is set only when this call goes ahead.
    if (!component || component->_owner->_leaving || std::exchange(component->_leaving, true))
        return;
    SceneObject& owner = *component->_owner;
    const auto found =
        std::ranges::find(owner._components, component.Get(), &std::unique_ptr<Component>::get);
    // Out of the list before its last steps, so that Get no longer finds it and the steps may
    // change the list.
    std::unique_ptr<Component> leaving = std::move(*found);
    owner._components.erase(found);
    owner.NoteChange();
    // With the leaving mark set this can only stop it, so Hidden comes before Destroyed.
    owner.UpdateRunning(*leaving);
    if (leaving->_created)
        World::Guard(*leaving, &Component::Destroyed, "Destroyed");
    leaving->Depart();
    World::Bury(std::move(leaving));
}

namespace {

// The Ref is taken by value, as a coroutine outlives the call that made it. If the object goes
// earlier, the Ref reads as none and Destroy returns at once.
Routine DestroyWhenDue(Ref<SceneObject> object, float seconds) {
    co_yield Seconds{seconds};
    SceneObject::Destroy(object);
}

}

void SceneObject::DestroyAfter(Ref<SceneObject> object, float seconds) {
    if (object)
        Routines::Start(DestroyWhenDue(object, seconds), object);
}

// Runs an object's own last steps once, then asks the children, and tells whether anything was
// new. An object met before skips its components but still descends, so a newcomer below it is
// found in the next round.
bool SceneObject::RunDestroyed() {
    const bool isFirstTime = !std::exchange(_leaving, true);
    // By index, with the size read anew each turn, because a step may add components and so move
    // the list's storage. The same holds for the children below.
    for (size_t i = 0; isFirstTime && i < _components.size(); ++i) {
        Component& component = *_components[i];
        UpdateRunning(component);
        if (component._created)
            World::Guard(component, &Component::Destroyed, "Destroyed");
    }
    bool hasRun = isFirstTime;
    for (size_t i = 0; i < _children.size(); ++i)
        hasRun |= _children[i]->RunDestroyed();
    return hasRun;
}

void SceneObject::DepartAll() {
    for (const auto& component : _components)
        component->Depart();
    for (const auto& child : _children)
        child->DepartAll();
    Depart();
}

// Components

Component* SceneObject::Attach(std::unique_ptr<Component> component) {
    Component* added = component.get();
    added->_owner = this;
    _components.push_back(std::move(component));
    NoteChange();
    UpdateRunning(*added);
    return added;
}

void SceneObject::SetShown(bool shown) {
    if (_shown == shown)
        return;
    _shown = shown;
    NoteChange();
    UpdateRunning();
}

void SceneObject::SetLayer(int layer) {
    _layer = layer;
    // A layer alters no size, so the layout counter stays as it is.
    NoteLookChange();
}

bool SceneObject::IsShownInScene() const {
    for (const SceneObject* object = this; object != nullptr; object = object->_parent)
        if (!object->_shown || object->_held || object->_leaving)
            return false;
    return true;
}

// Created depends on being shown, running on being shown and enabled: a disabled component on a
// shown object is created, but gets no Shown until it is switched on.
void SceneObject::UpdateRunning(Component& component) {
    // Asked anew each time: any step may hide, show, move or destroy anything.
    const auto isShown = [&] { return !component._leaving && IsShownInScene(); };
    if (!component._created && isShown()) {
        // Set before the step, so that a nested call from within it does not create the component
        // twice.
        component._created = true;
        World::Guard(component, &Component::Created, "Created");
    }
    // Worked out after Created, which may itself have disabled, hidden or destroyed the component;
    // Shown then stays out.
    const bool runs = component._enabled && isShown();
    if (component._running == runs)
        return;
    // Also set before the step: if Shown disables its own component, the nested call sees it
    // running and calls Hidden.
    component._running = runs;
    if (runs) {
        World::Add(component);
        World::Guard(component, &Component::Shown, "Shown");
    } else {
        World::Remove(component);
        World::Guard(component, &Component::Hidden, "Hidden");
    }
}

void SceneObject::UpdateRunning() {
    // The steps may change both lists. What they take out stays in memory until the end of the frame.
    std::vector<Component*> components;
    components.reserve(_components.size());
    for (const auto& component : _components)
        components.push_back(component.get());
    // Own components come before the children, so the steps below find those above already
    // created.
    for (Component* component : components)
        UpdateRunning(*component);

    std::vector<SceneObject*> children;
    children.reserve(_children.size());
    for (const auto& child : _children)
        children.push_back(child.get());
    // A child that has moved away meanwhile is harmless here, since it is judged by its new place.
    for (SceneObject* child : children)
        child->UpdateRunning();
}

// The tree

std::vector<std::unique_ptr<SceneObject>>& SceneObject::Siblings() const {
    return _parent != nullptr ? _parent->_children : _scene->_roots;
}

// Leaves _parent and _scene alone, so Siblings still names the list it came from. The caller must
// put the result somewhere, or the object ends with it.
std::unique_ptr<SceneObject> SceneObject::TakeOut() {
    auto& siblings = Siblings();
    const auto found = std::ranges::find(siblings, this, &std::unique_ptr<SceneObject>::get);
    std::unique_ptr<SceneObject> taken = std::move(*found);
    siblings.erase(found);
    return taken;
}

void SceneObject::SetScene(Scene& scene) {
    _scene = &scene;
    for (const auto& child : _children)
        child->SetScene(scene);
}

void SceneObject::SetParent(Ref<SceneObject> parent, Keep keep) {
    if (_leaving)
        return;
    // IsBelow counts the object itself, so it cannot be its own parent either. Thrown before
    // anything has moved, which leaves the tree as it was.
    if (parent && parent->IsBelow(*this))
        throw InvalidOperationError(fmt::format("{} cannot lie below itself", Path()));
    // Read before the move, while the old parents still determine them.
    const glm::vec3 position = Transform.WorldPosition();
    const glm::quat rotation = Transform.WorldRotation();
    const glm::vec3 scale = Transform.WorldScale();

    // Once for the old parents here, and once more for the new ones after the move.
    NoteChange();
    // Must come before _parent and _scene change, because Siblings finds the old list through
    // them.
    std::unique_ptr<SceneObject> moved = TakeOut();
    _parent = parent.Get();
    SetScene(parent ? *parent->_scene : Scenes::Active());
    Siblings().push_back(std::move(moved));
    Transform.MarkChanged();
    if (keep == Keep::World) {
        // World scale 6 below a parent of 2 becomes local 3. A zero above cannot be divided out,
        // so the world value is then used as it is.
        const glm::vec3 above = _parent != nullptr ? _parent->Transform.WorldScale() : glm::vec3(1);
        Transform.SetLocalScale({above.x != 0 ? scale.x / above.x : scale.x,
                                 above.y != 0 ? scale.y / above.y : scale.y,
                                 above.z != 0 ? scale.z / above.z : scale.z});
        Transform.SetWorldRotation(rotation);
        Transform.SetWorldPosition(position);
    }
    NoteChange();
    // Last, when the tree is whole again, because the steps may look at it or change it.
    UpdateRunning();
}

// The survivors' scene takes roots, so a child first leaves its parent, keeping its place in the
// world.
void SceneObject::SurviveSceneLoads() {
    if (_parent != nullptr)
        SetParent(nullptr);
    if (_leaving || _parent != nullptr) // also by a step that the move has set off
        return;
    std::unique_ptr<SceneObject> moved = TakeOut();
    SetScene(Scenes::Survivors());
    Siblings().push_back(std::move(moved));
}

Ref<SceneObject> SceneObject::Child(int index) const {
    if (index < 0 || index >= ChildCount())
        throw IndexError(fmt::format("{} has no child {}", Path(), index));
    return _children[static_cast<size_t>(index)].get();
}

Ref<SceneObject> SceneObject::Child(std::string_view name) const {
    const auto found = std::ranges::find(_children, name, &SceneObject::_name);
    return found == _children.end() ? nullptr : found->get();
}

Ref<SceneObject> SceneObject::Find(std::string_view path) const {
    const SceneObject* object = this;
    while (!path.empty()) {
        const size_t end = std::min(path.find('/'), path.size());
        object = object->Child(path.substr(0, end)).Get();
        if (object == nullptr)
            return nullptr;
        // The last name has no slash after it: for "Close" end is 5, and the limit keeps 6 from
        // reaching past the text.
        path.remove_prefix(std::min(end + 1, path.size()));
    }
    return const_cast<SceneObject*>(object);
}

std::vector<Ref<SceneObject>> SceneObject::Children() const {
    std::vector<Ref<SceneObject>> children;
    children.reserve(_children.size());
    for (const auto& child : _children)
        children.emplace_back(child.get());
    return children;
}

bool SceneObject::IsBelow(const SceneObject& other) const {
    for (const SceneObject* object = this; object != nullptr; object = object->_parent)
        if (object == &other)
            return true;
    return false;
}

int SceneObject::SiblingIndex() const {
    const auto& siblings = Siblings();
    const auto found = std::ranges::find(siblings, this, &std::unique_ptr<SceneObject>::get);
    return static_cast<int>(found - siblings.begin());
}

void SceneObject::SetSiblingIndex(int index) {
    if (_leaving)
        return;
    // Taken out first, so the index counts among the others: in A B C, moving A to 1 gives B A C.
    std::unique_ptr<SceneObject> moved = TakeOut();
    auto& siblings = Siblings();
    siblings.insert(siblings.begin() + std::clamp<std::ptrdiff_t>(index, 0, std::ssize(siblings)),
                    std::move(moved));
    NoteChange();
}

std::string SceneObject::Path() const {
    return _parent != nullptr ? _parent->Path() + "/" + _name : _name;
}

// Raises both counters on the object and on all above it, so a change in "Canvas/Layout/Text"
// shows on all three but not on a sibling of Text. The counters wrap around, so compare them for
// difference, not for greater.
void SceneObject::NoteChange() {
    for (SceneObject* object = this; object != nullptr; object = object->_parent)
        ++object->_layoutChanges;
    NoteLookChange();
}

void SceneObject::NoteLookChange() {
    for (SceneObject* object = this; object != nullptr; object = object->_parent)
        ++object->_changes;
    PictureChanges::Report();
}

}
