/*
 * Finds objects by path from the roots, and destroys the roots when the scene ends.
 */
#include "engine/scene/Scene.h"

#include <algorithm>

namespace Engine {

Scene::~Scene() {
    while (!_roots.empty())
        SceneObject::Destroy(_roots.back().get());
}

Ref<SceneObject> Scene::Find(std::string_view path) const {
    const size_t end = std::min(path.find('/'), path.size());
    // Roots may share a name, so a miss below one goes on.
    for (const auto& root : _roots)
        if (root->Name() == path.substr(0, end))
            if (const Ref<SceneObject> found = root->Find(path.substr(std::min(end + 1, path.size()))))
                return found;
    return nullptr;
}

}
