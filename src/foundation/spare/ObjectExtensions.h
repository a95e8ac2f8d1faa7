#pragma once

#include "engine/reflect/DeepCopy.h"
#include "engine/reflect/Describe.h"

// Deep copies of described values (see engine/reflect/Describe.h): shared objects stay shared among the
// copies, and a cycle closes on the copies.
namespace Common::Utility::ObjectExtensions {

// Numbers, truth values and texts: what a copy takes over as it is.
bool IsPrimitive(const Engine::TypeDescription& type);

template <class T>
T Copy(const T& source) {
    T copy{};
    Engine::DeepCopy copier;
    copier.TakesUndescribedFields = true;
    copier.Value(Engine::TypeOf<T>(), &copy, &source);
    return copy;
}

// Writes a deep copy of `source` into `target`, so that everyone who holds `target` sees the new values.
// Lists and records taken out of `target` before keep the old ones. Nothing happens without a source; both
// are of the same class, else an ArgumentError leaves `target` as it was.
void Replace(const Engine::TypeDescription& pointer, const void* source, const void* target,
             const std::shared_ptr<void>& owner);

template <class T>
void Replace(const std::shared_ptr<T>& source, const std::shared_ptr<T>& target) {
    Replace(Engine::TypeOf<std::shared_ptr<T>>(), &source, &target, target);
}

}
