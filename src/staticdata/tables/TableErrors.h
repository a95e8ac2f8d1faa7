#pragma once

#include "engine/base/Errors.h"
#include "engine/base/TypeName.h"

namespace Common::StaticInfo {

// A table's file is not there. The load of the game data stops.
class ResourceLoadFailedException : public Engine::Error {
public:
    explicit ResourceLoadFailedException(const std::string& path) : Error("Resource load failed : " + path) {}
};

// A record that must be there is not. Logs itself when made.
class RecordNotFoundException : public Engine::KeyNotFoundError {
public:
    RecordNotFoundException(const std::string& type, const std::string& key);
};

template <class T>
class StaticInfoNotFoundException : public RecordNotFoundException {
public:
    explicit StaticInfoNotFoundException(const std::string& key)
        : RecordNotFoundException(Engine::TypeName<T>(), key) {}
};

}
