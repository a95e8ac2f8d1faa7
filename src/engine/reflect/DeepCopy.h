#pragma once

#include "engine/reflect/TypeDescription.h"

namespace Engine {

// Copies described values whole: what a pointer points at is copied too, an object that two pointers share is
// shared by their copies, and a cycle closes on the copies. Signals are left alone: listeners stay with the
// object that they were added to.
class DeepCopy {
public:
    // Says what a Ref to a scene object becomes in the copy; without it, it points at the same one.
    using Redirect = std::function<Object*(Object*)>;
    explicit DeepCopy(Redirect redirect = {}) : _redirect(std::move(redirect)) {}

    void Value(const TypeDescription& type, void* to, const void* from);
    // From now on, pointers to `original` become pointers to `copy`.
    void Remember(const void* original, std::shared_ptr<void> copy, const TypeDescription& kind);

    // Records that can be assigned bring along what no description names: the numbers worked out after
    // loading. Off for scene objects, whose undescribed fields are the state of the one that runs.
    bool TakesUndescribedFields = false;

private:
    struct Copied {
        std::shared_ptr<void> Object;
        const TypeDescription* Kind;
    };

    void Pointer(const TypeDescription& type, void* to, const void* from);

    Redirect _redirect;
    std::unordered_map<const void*, Copied> _copies;
};

}
