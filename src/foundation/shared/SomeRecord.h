#pragma once

#include "engine/reflect/TypeDescription.h"

#include <memory>

namespace Common::Utility {

// A record whose class is known only while the program runs. `Object` is where the whole of it begins.
struct SomeRecord {
    std::shared_ptr<void> Object;
    const Engine::TypeDescription* Kind = nullptr;

    // The record's class is described.
    template <class T>
    static SomeRecord Of(const std::shared_ptr<T>& record) {
        if constexpr (std::is_polymorphic_v<T>) {
            const T& known = *record;
            return {{record, dynamic_cast<void*>(record.get())},
                    &Engine::DescriptionOfObject(typeid(known), Engine::Described<T>::Type())};
        } else {
            return {record, &Engine::Described<T>::Type()};
        }
    }

    // The part of it that is a `T`; InvalidCastError when it is none.
    template <class T>
    T* Get() const {
        return reinterpret_cast<T*>(static_cast<std::byte*>(Object.get()) +
                                    Kind->OffsetOf(Engine::Described<T>::Type()));
    }
    template <class T>
    std::shared_ptr<T> As() const {
        return {Object, Get<T>()};
    }
};

// Writes a deep copy of `source` into `target`. Both are of the same class, else an ArgumentError leaves
// `target` as it was.
void Replace(const SomeRecord& source, const SomeRecord& target);

}
