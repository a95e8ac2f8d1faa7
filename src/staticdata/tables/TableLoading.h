#pragma once

#include "staticdata/tables/RecordClass.h"
#include "staticdata/tables/RecordDictionary.h"
#include "staticdata/tables/TableFile.h"

// How every table of many records loads, whatever its keys.
namespace Common::StaticInfo::TableFile {

struct LoadOrder {
    bool IsBinary = false;
    bool Truncate = false; // clear the table first
    bool IsReload = false;
};

// Hands the files of a pattern to `read` one after another; only the first may clear the table. `detail` is
// that of `Load`.
void LoadAll(const std::string& pattern, const Engine::TypeDescription& record, LoadOrder order,
             std::string_view detail,
             const std::function<void(const std::string& path, LoadOrder order)>& read);

// Fails at the first record that finds a fault in itself.
template <class Key_T>
void VerifyAll(const RecordDictionary<Key_T>& infos, const RecordClass& data, KeyReader<Key_T> keyOf,
               const std::type_info& table, const std::string& resourcePath) {
    if (data.Verifiable == nullptr)
        return;
    for (const Utility::SomeRecord& info : infos.GetList())
        if (std::string log; !data.Verifiable(info)->Verify(log))
            FailVerification(table, StaticData::ToText(keyOf(info)), log, resourcePath);
}

}
