/*
 * Copies a scene object with its children and components in two passes. The first builds the whole
 * tree with default components and notes which copy belongs to which original; the second fills in
 * the values and listeners. Only then does every twin exist, so a reference to something further
 * on in the tree can be turned to its copy.
 */
#include "engine/scene/Clone.h"

#include "engine/assets/ComponentClasses.h"
#include "engine/base/Log.h"
#include "engine/reflect/DeepCopy.h"
#include "engine/reflect/Describe.h"

namespace Engine {
namespace {

// The copied object, and for each original what it became.
struct TreeCopy {
    SceneObject* Root = nullptr;
    std::unordered_map<Object*, Object*> Twins;
    std::vector<std::pair<Component*, Component*>> Components;

    // Anything outside the copied tree comes back unchanged, null included, so copies go on
    // referring to the same outside objects.
    Object* TwinOf(Object* original) const {
        const auto found = Twins.find(original);
        return found != Twins.end() ? found->second : original;
    }
};

// The address of the most derived object, from which the described field offsets count; the
// Component part may lie elsewhere in it.
void* WholeOf(Component& component) {
    return dynamic_cast<void*>(&component);
}

void CopyComponents(const SceneObject& from, SceneObject& to, TreeCopy& copy) {
    for (const auto& component : from.Components()) {
        const TypeDescription* type = ComponentClasses::Of(*component);
        // A skipped component gets no twin, so references to it from the copies still lead to the
        // original.
        if (type == nullptr || type->New == nullptr) {
            Log::Error("{} on {} is not copied: its class is not described", TypeNameOf(*component),
                       from.Path());
            continue;
        }
        std::unique_ptr<Component> twin(static_cast<Component*>(type->New()));
        copy.Twins.emplace(component.get(), twin.get());
        copy.Components.emplace_back(component.get(), twin.get());
        to.Attach(std::move(twin));
    }
}

Ref<SceneObject> CopyTree(const SceneObject& from, Ref<SceneObject> parent, TreeCopy& copy) {
    const Ref<SceneObject> to = SceneObject::CreateHeld(from.Name(), parent);
    copy.Twins.emplace(const_cast<SceneObject*>(&from), to.Get());
    if (copy.Root == nullptr)
        copy.Root = to.Get();
    to->Tag = from.Tag;
    to->SetLayer(from.Layer());
    to->SetShown(from.IsShown());
    to->Transform.CopyFrom(from.Transform);
    CopyComponents(from, *to, copy);
    for (const auto& child : from.ChildList())
        if (child.get() != copy.Root) // it may lie below its original
            CopyTree(*child, to, copy);
    return to;
}

}

Ref<SceneObject> Clone(Ref<SceneObject> original, Ref<SceneObject> parent) {
    TreeCopy copy;
    const Ref<SceneObject> root = CopyTree(*original, parent, copy);
    DeepCopy values([&](Object* referred) { return copy.TwinOf(referred); });
    for (const auto& [from, to] : copy.Components) {
        // Never null here: CopyComponents records only components whose class has a description.
        const TypeDescription& type = *ComponentClasses::Of(*from);
        values.Value(type, WholeOf(*to), WholeOf(*from));
        to->SetEnabled(from->IsEnabled());
        for (const AuthoredListener& listener : from->AuthoredListeners())
            if (auto* target = static_cast<Component*>(copy.TwinOf(listener.Target.Get())))
                to->ListenAsAuthored(*listener.Signal, *target, *listener.Operation, listener.Argument);
    }
    // Comes last, when values, enabled states and listeners are all in place.
    root->Release();
    return root;
}

}
