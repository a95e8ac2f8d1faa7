#pragma once

#include <string>
#include <typeinfo>

// How the registry sees its tables. `resourcePath` is the data set that a table's own path is appended to, as
// in "static_data/common:"; `isReload` keeps held records and writes the new values into them.
namespace Common::StaticInfo {

// Keyed tables, which drop what the files of a reload lack, and effect lists, which keep it
struct IStaticInfo {
    virtual ~IStaticInfo() = default;
    virtual void SaveBinary(const std::string& resourcePath) = 0;
    virtual void Init(const std::string& resourcePath, bool isBinary, bool truncate, bool isReload) = 0;
    virtual const std::type_info& GetKeyType() const = 0;
    virtual const std::type_info& GetValueType() const = 0;
};

// Files that hold one record
struct ISpecificInfo {
    virtual ~ISpecificInfo() = default;
    virtual void Init(const std::string& resourcePath, bool isBinary, bool isReload) = 0;
    virtual void SaveBinary(const std::string& resourcePath) = 0;
};

// Parameter tables, which keep it too
struct IStaticTableInfo {
    virtual ~IStaticTableInfo() = default;
    virtual void Init(const std::string& resourcePath, bool isBinary, bool truncate, bool isReload) = 0;
    virtual void SaveBinary(const std::string& resourcePath) = 0;
};

}
