#include "engine/base/Ref.h"

namespace Engine {

namespace Detail {
constinit ObjectSlot ObjectSlots[MaximumObjects] = {};
}

namespace {
constinit uint32_t firstFree = 0;
constinit uint32_t unused = 1;
constinit int nextInstanceId = 1;
}

using Detail::ObjectSlot;
using Detail::ObjectSlots;

Object::Object() : _instanceId(nextInstanceId++) {
    if (firstFree != 0) {
        _slot = firstFree;
        firstFree = ObjectSlots[_slot].NextFree;
    } else {
        if (unused == Detail::MaximumObjects)
            throw InvalidOperationError("Too many live objects: something is created and never destroyed");
        _slot = unused++;
    }
    ObjectSlot& slot = ObjectSlots[_slot];
    slot.Target = this;
    slot.Generation += 1;
}

Object::~Object() {
    Depart();
    ObjectSlot& slot = ObjectSlots[_slot];
    slot.Target = nullptr;
    slot.NextFree = firstFree;
    firstFree = _slot;
}

void Object::Depart() {
    if (!HasDeparted())
        ObjectSlots[_slot].Generation += 1;
}

bool Object::HasDeparted() const {
    return ObjectSlots[_slot].Generation % 2 == 0;
}

}
