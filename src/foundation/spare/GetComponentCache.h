#pragma once

#include "engine/scene/SceneObject.h"
#include "foundation/core/Debug.h"

#include <unordered_map>

namespace Foundation {

// Remembers which component of type T each scene object has, none included. The battle asks it for the actor
// behind every collider that a cast has hit.
template <class T>
class GetComponentCache {
public:
    // `retry`: ask the object again when none, or one that is gone, is remembered.
    static Engine::Ref<T> Get(Engine::Ref<Engine::SceneObject> target, bool retry = false) {
        if (!target)
            return nullptr;
        if (++_invokeCount == TrashCleanInterval)
            Sweep();
        const auto [known, isNew] = _dictionary.try_emplace(target->InstanceId());
        if (isNew || (retry && !known->second.Component))
            known->second = {target, target->template Get<T>()};
        return known->second.Component;
    }

private:
    static constexpr int TrashCleanInterval = 10000;

    struct Entry {
        Engine::Ref<Engine::SceneObject> Object;
        Engine::Ref<T> Component;
    };

    static void Sweep() {
        _invokeCount = 0;
        const size_t removed =
            std::erase_if(_dictionary, [](const auto& entry) { return !entry.second.Object; });
        Debug::Log(
            fmt::format("GetComponentCache<{0}> removed trashes : {1}", Engine::TypeName<T>(), removed));
    }

    static inline std::unordered_map<int, Entry> _dictionary;
    static inline int _invokeCount = 0;
};

}
