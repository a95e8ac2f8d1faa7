#pragma once

#include "staticdata/tables/IStaticInfo.h"
#include "staticdata/tables/RecordClass.h"
#include "staticdata/tables/RecordDictionary.h"
#include "staticdata/tables/TableErrors.h"
#include "staticdata/tables/TableFile.h"

namespace Common::StaticInfo {

// The loading side of a parameter table. The text form is JSON whatever the file is called.
template <class Key_T>
class StaticTableInfoFile : public IStaticTableInfo {
public:
    bool IsExist(const Key_T& key) const { return Infos.Find(key) != nullptr; }
    const RecordDictionary<Key_T>& GetInfos() const { return Infos; }

    void Init(const std::string& resourcePath, bool isBinary, bool truncate, bool isReload) final;
    void InitFromJson(const std::string& filePath, bool truncate, bool isReload);
    void InitFromBinary(const std::string& filePath, bool truncate, bool isReload);

    // For the data tools.
    void SaveBinary(const std::string& resourcePath) final;

protected:
    StaticTableInfoFile(std::string path, const RecordClass& data, KeyReader<Key_T> key)
        : Class(data), KeyOf(key), _path(std::move(path)) {}

    const RecordClass Class;
    const KeyReader<Key_T> KeyOf;
    RecordDictionary<Key_T> Infos;

private:
    void AddAll(const TableFile::Records& records, bool isReload);

    std::string _path;
};

// The numbers of one thing at each level. Strict where keyed tables are not: a missing row is an error.
template <class Key_T, class Data_T>
class StaticTableInfo : public StaticTableInfoFile<Key_T> {
public:
    using Pointer = RecordPointer<Data_T>;

    explicit StaticTableInfo(std::string path)
        : StaticTableInfoFile<Key_T>(std::move(path), RecordClass::Of<Data_T>(),
                                     &ReadKey<Key_T, Data_T, StaticData::ITableData<Key_T>>) {}

    Pointer Get(const Key_T& key) const {
        if (const Utility::SomeRecord* row = this->Infos.Find(key))
            return row->As<Data_T>();
        throw StaticInfoNotFoundException<Data_T>("Key : " + StaticData::ToText(key));
    }
    Pointer operator[](const Key_T& key) const { return Get(key); }
    // None when there is no such row.
    Pointer TryGet(const Key_T& key) const {
        const Utility::SomeRecord* row = this->Infos.Find(key);
        return row != nullptr ? Pointer(row->As<Data_T>()) : nullptr;
    }
};

}
