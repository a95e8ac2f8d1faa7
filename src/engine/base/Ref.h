#pragma once

#include "engine/base/Errors.h"
#include "engine/base/TypeName.h"

#include <concepts>
#include <cstddef>
#include <cstdint>
#include <type_traits>

namespace Engine {

// The base of everything that others may point at with a Ref or bind an Action to. Main thread only.
class Object {
public:
    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;
    virtual ~Object();

    // Unique in the run; never given to another object.
    int InstanceId() const { return _instanceId; }

protected:
    Object();

    // From now on every Ref to this object reads as none; only Ref::Remains still finds it.
    void Depart();
    bool HasDeparted() const;

private:
    template <class T>
    friend class Ref;

    uint32_t _slot;
    int _instanceId;
};

namespace Detail {

// A slot's generation is odd while its object lives and even once it has departed, so one comparison tells
// whether a Ref still has its target. The table never moves: reading it costs two loads.
struct ObjectSlot {
    Object* Target;
    uint32_t Generation;
    uint32_t NextFree;
};
inline constexpr uint32_t MaximumObjects = 1u << 20;
extern ObjectSlot ObjectSlots[MaximumObjects];

}

// Points at an object without owning it: 8 bytes, free to copy. It reads as none from the moment its target
// is destroyed, so no holder needs to be told.
template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* target) {
        if (target == nullptr)
            return;
        const Object* object = target;
        _slot = object->_slot;
        _generation = Detail::ObjectSlots[_slot].Generation;
        _generation -= _generation % 2 == 0; // of one that has departed: what it was while it lived
    }
    template <class U>
        requires(!std::same_as<U, T> && std::convertible_to<U*, T*>)
    Ref(const Ref<U>& other) : _slot(other._slot), _generation(other._generation) {}

    T* Get() const {
        const Detail::ObjectSlot& slot = Detail::ObjectSlots[_slot];
        return slot.Generation == _generation ? static_cast<T*>(slot.Target) : nullptr;
    }

    // Also finds an object that was destroyed in this frame, for callbacks that speak of the departed.
    T* Remains() const {
        const Detail::ObjectSlot& slot = Detail::ObjectSlots[_slot];
        const bool there = slot.Generation - _generation <= 1;
        return there ? static_cast<T*>(slot.Target) : nullptr;
    }

    T* operator->() const { return &**this; }
    T& operator*() const {
        if (T* target = Get()) [[likely]]
            return *target;
        ThrowMissing();
    }

    explicit operator bool() const { return Get() != nullptr; }
    // Two that read as none are equal, whatever they pointed at.
    friend bool operator==(const Ref& a, const Ref& b) { return a.Get() == b.Get(); }
    friend bool operator==(const Ref& a, std::nullptr_t) { return a.Get() == nullptr; }

    // The same for every Ref to one object, also after its end: for identity, never for look-ups.
    uint64_t Identity() const { return uint64_t{_generation} << 32 | _slot; }

private:
    template <class U>
    friend class Ref;

    [[noreturn]] static void ThrowMissing() { throw MissingObject(TypeName<T>() + " is missing"); }

    uint32_t _slot = 0;
    uint32_t _generation = 0; // slot 0 is never given out and stays at generation 0 with no target
};

}
