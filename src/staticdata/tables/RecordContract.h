#pragma once

#include <string>

// What the tables ask of their records.
namespace Common::StaticData {

// A record of a keyed table.
template <class T>
struct IStaticData {
    virtual ~IStaticData() = default;
    virtual const T& Key() const = 0;
};

// A record of a parameter table; its key is made of several parts (see CompositeKeys.h).
template <class T>
struct ITableData {
    virtual ~ITableData() = default;
    virtual const T& Key() const = 0;
};

struct IVerifiable {
    virtual ~IVerifiable() = default;
    // False when the record cannot be used; `log` then says why.
    virtual bool Verify(std::string& log) const = 0;
};

// Runs once the record's table is whole, and again after every reload. The tables loaded before are there.
struct IPostProcess {
    virtual ~IPostProcess() = default;
    virtual void PostProcess() = 0;
};

}
