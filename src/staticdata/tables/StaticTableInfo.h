#pragma once

#include "foundation/shared/FileUtil.h"
#include "staticdata/tables/IStaticInfo.h"
#include "staticdata/tables/RecordContract.h"
#include "staticdata/tables/RecordDictionary.h"
#include "staticdata/tables/TableErrors.h"
#include "staticdata/tables/TableFile.h"

#include <concepts>

namespace Common::StaticInfo {

// The numbers of one thing at each level. Strict where keyed tables are not: a missing row is an error. The
// text form is JSON whatever the file is called.
template <class Key_T, class Data_T>
class StaticTableInfo : public IStaticTableInfo {
public:
    using Pointer = std::shared_ptr<Data_T>;

    explicit StaticTableInfo(std::string path) : _path(std::move(path)) {}

    Pointer Get(const Key_T& key) const {
        if (const Pointer* row = Infos.Find(key))
            return *row;
        throw StaticInfoNotFoundException<Data_T>("Key : " + StaticData::ToText(key));
    }
    Pointer operator[](const Key_T& key) const { return Get(key); }
    // None when there is no such row.
    Pointer TryGet(const Key_T& key) const {
        const Pointer* row = Infos.Find(key);
        return row != nullptr ? *row : nullptr;
    }
    bool IsExist(const Key_T& key) const { return Infos.Find(key) != nullptr; }

    void Init(const std::string& resourcePath, bool isBinary, bool truncate, bool isReload) override {
        for (const std::string& path : Utility::FileUtil::GetFilePathsFromPattern(resourcePath + _path)) {
            TableFile::LogInit(Record(), path, isBinary, truncate, isReload);
            TableFile::Load(path, ". Message : ", [&] {
                if (isBinary)
                    InitFromBinary(path, truncate, isReload);
                else
                    InitFromJson(path, truncate, isReload);
            });
            truncate = false; // only the first file may clear the table
        }
        if constexpr (std::derived_from<Data_T, StaticData::IVerifiable>)
            for (const Pointer& row : Infos.GetList())
                if (std::string log; !row->Verify(log))
                    TableFile::FailVerification(typeid(*this), StaticData::ToText(KeyOf(*row)), log,
                                                resourcePath);
    }
    void InitFromJson(const std::string& filePath, bool truncate, bool isReload) {
        ClearIf(truncate);
        AddAll(TableFile::ReadJson(filePath, Record()), isReload);
    }
    void InitFromBinary(const std::string& filePath, bool truncate, bool isReload) {
        ClearIf(truncate);
        AddAll(TableFile::ReadBinary(filePath, Record()), isReload);
    }

    // For the data tools.
    void SaveBinary(const std::string& resourcePath) override {
        TableFile::SaveBinary(resourcePath + _path, [this] { return Infos.Records(); });
    }

private:
    static const Engine::TypeDescription& Record() { return Engine::Described<Data_T>::Type(); }
    static const Key_T& KeyOf(const StaticData::ITableData<Key_T>& row) { return row.Key(); }

    void ClearIf(bool truncate) {
        if (truncate)
            Infos.Clear();
    }
    void AddAll(const TableFile::Records& records, bool isReload) {
        for (const Utility::SomeRecord& record : records) {
            const Pointer row = record.As<Data_T>();
            const Key_T& key = KeyOf(*row);
            const Pointer* held = Infos.Find(key);
            if (held == nullptr)
                Infos.Add(key, row);
            else if (isReload)
                Utility::Replace(record, Utility::SomeRecord::Of(*held));
            else
                throw Engine::Error("Already key " + StaticData::ToText(key) +
                                    " is exist, Type : " + Record().ShortName);
        }
    }

    RecordDictionary<Key_T, Data_T> Infos;
    std::string _path;
};

}
