#pragma once

#include "engine/reflect/TypeDescription.h"

#include <memory>

namespace Common::Utility {

// A record whose class is known only while the program runs.
struct SomeRecord {
    std::shared_ptr<void> Object;
    const Engine::TypeDescription* Kind = nullptr;

    // The part of it that is a `T`; the kind must derive from it.
    template <class T>
    std::shared_ptr<T> As() const {
        void* part = static_cast<std::byte*>(Object.get()) + Kind->OffsetOf(Engine::Described<T>::Type());
        return {Object, static_cast<T*>(part)};
    }
};

}
