/*
 * Loads parameter tables from JSON or binary files into a dictionary by key, and writes them back
 * as binary. Init lets `TableFile::LoadAll` call back for the reading, and both readers end in
 * `AddAll`, which decides what a repeated key means. Verification follows once the loading is
 * through.
 */
#include "staticdata/tables/StaticTableInfo.h"

#include "staticdata/tables/TableLoading.h"

namespace Common::StaticInfo {

using Utility::SomeRecord;

template <class Key_T>
void StaticTableInfoFile<Key_T>::Init(const std::string& resourcePath, bool isBinary, bool truncate,
                                      bool isReload) {
    // The callback obeys the order it is handed, not the flags of Init.
    TableFile::LoadAll(resourcePath + _path, Class.Type(), {isBinary, truncate, isReload},
                       ". Message : ", [&](const std::string& path, TableFile::LoadOrder order) {
                           if (order.IsBinary)
                               InitFromBinary(path, order.Truncate, order.IsReload);
                           else
                               InitFromJson(path, order.Truncate, order.IsReload);
                       });
    TableFile::VerifyAll(Infos, Class, KeyOf, typeid(*this), resourcePath);
}

template <class Key_T>
void StaticTableInfoFile<Key_T>::InitFromJson(const std::string& filePath, bool truncate, bool isReload) {
    // Clearing comes before reading, so a read that throws leaves the table empty.
    if (truncate)
        Infos.Clear();
    AddAll(TableFile::ReadJson(filePath, Class.Type()), isReload);
}

template <class Key_T>
void StaticTableInfoFile<Key_T>::InitFromBinary(const std::string& filePath, bool truncate, bool isReload) {
    if (truncate)
        Infos.Clear();
    AddAll(TableFile::ReadBinary(filePath, Class.Type()), isReload);
}

template <class Key_T>
void StaticTableInfoFile<Key_T>::AddAll(const TableFile::Records& records, bool isReload) {
    // Outside a reload a key that comes twice is an error, even within one file. In a reload the
    // later record replaces the earlier, and keys that the file no longer has stay unless the
    // table was truncated.
    for (const SomeRecord& record : records) {
        const Key_T& key = KeyOf(record);
        if (Infos.Find(key) == nullptr)
            Infos.Add(key, record);
        else if (isReload)
            Infos.Replace(key, record);
        else
            throw Engine::Error("Already key " + StaticData::ToText(key) +
                                " is exist, Type : " + Class.Type().ShortName);
    }
}

template <class Key_T>
void StaticTableInfoFile<Key_T>::SaveBinary(const std::string& resourcePath) {
    TableFile::SaveBinary(resourcePath + _path, Infos.GetList());
}

// The bodies are visible in this file alone, so a new key type needs a line here or its tables
// will not link.
template class StaticTableInfoFile<StaticData::IntegerKeyType>;
template class StaticTableInfoFile<StaticData::StringKeyType>;
template class StaticTableInfoFile<StaticData::SkillKeyType>;
template class StaticTableInfoFile<StaticData::BuffKeyType>;
template class StaticTableInfoFile<StaticData::ActionKeyType>;

}
