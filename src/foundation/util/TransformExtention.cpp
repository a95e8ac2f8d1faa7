/*
 * Searches the tree of scene objects downwards by name, and tests whether one object lies below
 * another.
 */
#include "foundation/util/TransformExtention.h"

#include "engine/scene/SceneObject.h"

namespace Foundation::TransformExtention {

using Engine::Ref;
using Engine::SceneObject;

Ref<SceneObject> FindRecursive(const SceneObject& transform, std::string_view name) {
    for (const auto& child : transform.ChildList()) {
        // The start object's own name is not compared; an empty result means that nothing below
        // matched.
        if (child->Name() == name)
            return child.get();
        if (const Ref<SceneObject> found = FindRecursive(*child, name))
            return found;
    }
    return nullptr;
}

bool IsChildOfRecursive(const SceneObject& child, const SceneObject& parent) {
    // Comparing addresses first settles the case of an object and itself, whatever IsBelow answers
    // there.
    return &child != &parent && child.IsBelow(parent);
}

}
