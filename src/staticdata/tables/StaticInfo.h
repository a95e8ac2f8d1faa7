#pragma once

#include "foundation/shared/FileUtil.h"
#include "staticdata/tables/RecordTable.h"

#include <concepts>

namespace Common::StaticInfo {

// All records of one kind, each under its own key. They come from one file or, with a "*" in the path, from a
// family of files.
template <class Key_T, class Data_T>
class StaticInfo : public RecordTable<Key_T, Data_T> {
    using Table = RecordTable<Key_T, Data_T>;
    using Table::AddAll;
    using Table::ClearIf;
    using Table::Infos;
    using Table::KeyOf;
    using Table::Record;

public:
    using typename Table::Pointer;

    explicit StaticInfo(std::string path) : _path(std::move(path)) {}

    const RecordDictionary<Key_T, Data_T>& GetInfos() const { return Infos; }
    // DuplicateKeyError when the key is taken.
    void Add(const Key_T& key, Pointer info) { Infos.Add(key, std::move(info)); }

    void Init(const std::string& resourcePath, bool isBinary, bool truncate, bool isReload) final {
        for (const std::string& path : Utility::FileUtil::GetFilePathsFromPattern(resourcePath + _path)) {
            TableFile::LogInit(Record(), path, isBinary, truncate, isReload);
            TableFile::Load(path, ". Exception Message : ", [&] {
                if (isBinary)
                    InitFromBinary(path, truncate, isReload);
                else if (TableFile::IsJson(path))
                    InitFromJson(path, truncate, isReload);
                else
                    InitFromFile(path, truncate, isReload);
            });
            truncate = false; // only the first file may clear the table
        }
        if constexpr (std::derived_from<Data_T, StaticData::IVerifiable>)
            for (const Pointer& info : Infos.GetList())
                if (std::string log; !info->Verify(log))
                    TableFile::FailVerification(typeid(*this), StaticData::ToText(KeyOf(*info)), log,
                                                resourcePath);
        if constexpr (std::derived_from<Data_T, StaticData::IPostProcess>)
            for (const Pointer& info : Infos.GetList())
                info->PostProcess();
        PostProcess();
    }

    void InitFromFile(const std::string& filePath, bool truncate, bool isReload) {
        ClearIf(truncate);
        AddAll(TableFile::ReadXml(filePath, Record()), isReload);
    }
    // A missing JSON file holds no records.
    void InitFromJson(const std::string& filePath, bool truncate, bool isReload) {
        ClearIf(truncate);
        AddAll(TableFile::IfThere([&] { return TableFile::ReadJson(filePath, Record()); }), isReload);
    }
    void InitFromBinary(const std::string& filePath, bool truncate, bool isReload) {
        ClearIf(truncate);
        AddAll(TableFile::ReadBinary(filePath, Record()), isReload);
    }

    // For the data tools:

    void SaveBinary(const std::string& resourcePath) final {
        TableFile::SaveBinary(resourcePath + _path, [this] { return Infos.Records(); });
    }
    void Write(const std::string& filePath) const {
        TableFile::WriteXml(filePath, Record(), Infos.Records());
    }
    void InitFromUrl(const std::string& url, bool truncate) {
        ClearIf(truncate);
        AddAll(TableFile::ReadXmlFromUrl(url, Record()), false);
    }
    // A file that holds a single record; a missing one adds nothing.
    void SimpleInit(const std::string& filePath, bool truncate) {
        ClearIf(truncate);
        const auto info = TableFile::IfThere([&] { return TableFile::ReadSingleXml(filePath, Record()); });
        if (info.Object != nullptr)
            Add(KeyOf(*info.template As<Data_T>()), info.template As<Data_T>());
    }
    // A file that lists files for `SimpleInit`.
    void InitList(const std::string& listFilePath) {
        for (const std::string& path :
             TableFile::IfThere([&] { return TableFile::ReadTextList(listFilePath); }))
            SimpleInit(path, false);
    }

protected:
    // Runs when the table is whole.
    virtual void PostProcess() {}

private:
    std::string _path;
};

}
