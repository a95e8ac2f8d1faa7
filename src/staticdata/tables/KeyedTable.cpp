/*
 * Fills a table from JSON, binary or a URL and looks records up by key. Each loader clears the
 * table if told to, reads the whole source, then files the records one by one through AddInfo. The
 * key type is the only template parameter; what depends on the record class comes in through Class
 * and KeyOf.
 */
#include "staticdata/tables/KeyedTable.h"

namespace Common::StaticInfo {

using Utility::SomeRecord;

template <class Key_T>
void KeyedTable<Key_T>::InitFromJson(const std::string& filePath, bool truncate, bool isReload) {
    ClearIf(truncate);
    AddAll(TableFile::IfThere([&] { return TableFile::ReadJson(filePath, Class.Type()); }), isReload);
}

template <class Key_T>
void KeyedTable<Key_T>::InitFromBinary(const std::string& filePath, bool truncate, bool isReload) {
    ClearIf(truncate);
    AddAll(TableFile::ReadBinary(filePath, Class.Type()), isReload);
}

template <class Key_T>
void KeyedTable<Key_T>::InitFromUrl(const std::string& url, bool truncate) {
    ClearIf(truncate);
    AddAll(TableFile::ReadXmlFromUrl(url, Class.Type()), false);
}

template <class Key_T>
const SomeRecord* KeyedTable<Key_T>::Get(const Key_T& key) const {
    const SomeRecord* info = Infos.Find(key);
    if (info == nullptr)
        TableFile::LogMissing(Class.Type(), StaticData::ToText(key));
    return info;
}

template <class Key_T>
void KeyedTable<Key_T>::ClearIf(bool truncate) {
    if (truncate)
        Infos.Clear();
}

template <class Key_T>
void KeyedTable<Key_T>::AddAll(const TableFile::Records& records, bool isReload) {
    for (const SomeRecord& record : records)
        AddInfo(record, isReload);
}

template <class Key_T>
void KeyedTable<Key_T>::AddInfo(const SomeRecord& record, bool isReload) {
    // Comes before the key is read, so a key that the hook changes is the one used.
    PreAddInfo(record);
    const Key_T& key = KeyOf(record);
    // In a reload a repeated key overwrites, so the last record with it wins; in a first load it
    // ends the loading.
    if (isReload && Exist(key))
        return Infos.Replace(key, record);
    try {
        Infos.Add(key, record);
    } catch (const Engine::DuplicateKeyError& error) {
        TableFile::LogDuplicate(StaticData::ToText(key), error);
        throw;
    }
}

template class KeyedTable<int>;
template class KeyedTable<std::string>;
template class KeyedTable<Types::SizeType>;
template class KeyedTable<Types::ArenaMatchType>;
template class KeyedTable<Types::ConsumeGrade>;

}
