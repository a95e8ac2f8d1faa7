#pragma once

#include "staticdata/tables/CompositeKeys.h"
#include "staticdata/tables/IStaticInfo.h"
#include "staticdata/tables/RecordClass.h"
#include "staticdata/tables/RecordDictionary.h"
#include "staticdata/tables/TableFile.h"

namespace Common::StaticInfo {

// What keyed tables and effect lists share: how records are read, filed and found. A record stays the same
// object through every reload that leaves it its kind.
template <class Key_T>
class KeyedTable : public IStaticInfo {
public:
    int Count() const { return static_cast<int>(Infos.GetList().size()); }
    bool Exist(const Key_T& key) const { return Infos.Find(key) != nullptr; }
    const RecordDictionary<Key_T>& GetInfos() const { return Infos; }

    const std::type_info& GetKeyType() const final { return typeid(Key_T); }

    // A missing JSON file holds no records.
    void InitFromJson(const std::string& filePath, bool truncate, bool isReload);
    void InitFromBinary(const std::string& filePath, bool truncate, bool isReload);
    // For the data tools.
    void InitFromUrl(const std::string& url, bool truncate);

protected:
    KeyedTable(const RecordClass& data, KeyReader<Key_T> key) : Class(data), KeyOf(key) {}

    // Sees each record before it is filed.
    virtual void PreAddInfo(const Utility::SomeRecord& info) {}

    // Null and a line in the log when no record has the key.
    const Utility::SomeRecord* Get(const Key_T& key) const;
    void ClearIf(bool truncate);
    void AddAll(const TableFile::Records& records, bool isReload);

    const RecordClass Class;
    const KeyReader<Key_T> KeyOf;
    RecordDictionary<Key_T> Infos;

private:
    void AddInfo(const Utility::SomeRecord& record, bool isReload);
};

}
