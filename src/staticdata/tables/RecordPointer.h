#pragma once

#include "engine/base/Errors.h"
#include "engine/base/TypeName.h"

#include <memory>

namespace Common::StaticInfo {

// A record as tables hand it out, perhaps none. Following none is an error like any other and no crash:
// tables come from outside, and a key may be missing.
template <class T>
class RecordPointer : public std::shared_ptr<T> {
public:
    using std::shared_ptr<T>::shared_ptr;
    RecordPointer(std::shared_ptr<T> record) : std::shared_ptr<T>(std::move(record)) {}

    T& operator*() const {
        if (this->get() == nullptr)
            throw Engine::NullReferenceError("There is no such " + Engine::TypeName<T>());
        return *this->get();
    }
    T* operator->() const { return &**this; }
};

}
