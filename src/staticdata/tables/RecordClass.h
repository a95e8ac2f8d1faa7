#pragma once

#include "foundation/shared/SomeRecord.h"
#include "staticdata/tables/RecordContract.h"

#include <concepts>

namespace Common::StaticInfo {

// What a table must know of the class of its records. With it the tables themselves are ordinary classes,
// built once for each kind of key and not for each of a hundred record classes.
struct RecordClass {
    const Engine::TypeDescription& (*Type)();
    // The record as what else its class may be; null when it is not.
    const StaticData::IVerifiable* (*Verifiable)(const Utility::SomeRecord& record) = nullptr;
    StaticData::IPostProcess* (*PostProcessed)(const Utility::SomeRecord& record) = nullptr;

    template <class Data_T>
    static RecordClass Of() {
        RecordClass record{&Engine::Described<Data_T>::Type};
        if constexpr (std::derived_from<Data_T, StaticData::IVerifiable>)
            record.Verifiable = &As<Data_T, const StaticData::IVerifiable>;
        if constexpr (std::derived_from<Data_T, StaticData::IPostProcess>)
            record.PostProcessed = &As<Data_T, StaticData::IPostProcess>;
        return record;
    }

private:
    template <class Data_T, class Interface>
    static Interface* As(const Utility::SomeRecord& record) {
        return record.Get<Data_T>();
    }
};

// Reads the key of a record.
template <class Key_T>
using KeyReader = const Key_T& (*)(const Utility::SomeRecord& record);

// `Contract` is IStaticData<Key_T> or ITableData<Key_T>.
template <class Key_T, class Data_T, class Contract>
const Key_T& ReadKey(const Utility::SomeRecord& record) {
    const Contract& keyed = *record.Get<Data_T>();
    return keyed.Key();
}

}
