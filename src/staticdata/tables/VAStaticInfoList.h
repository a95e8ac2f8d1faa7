#pragma once

#include "staticdata/tables/KeyedTable.h"

#include <set>

namespace Common::StaticInfo {

// The loading side of an effect list: one file for each group of effects (`InfoType`), and a list file that
// names them all.
class VAStaticInfoListFile : public KeyedTable<std::string> {
public:
    // The groups that have records.
    std::set<std::string> GetInfoTypes() const;

    // The text form never clears the table: `truncate` counts for nothing there.
    void Init(const std::string& resourcePath, bool isBinary, bool truncate, bool isReload) final;
    void LoadInfoListPath(const std::string& filePath);
    void InitFromFile(const std::string& resourcePath, const std::string& infoPath, bool truncate,
                      bool isReload);

    // For the data tools:
    void SaveBinary(const std::string& resourcePath) final;
    void RemoveInfo(const std::string& key);
    // Writes the group files, all or only those of changed groups, and the list file, below the working
    // folder.
    void Write(bool isDirtyOnlyWrite);
    void WriteByInfoType(const std::string& path, const std::string& infoType) const;

protected:
    // `subDir` is the folder of the group files and part of their names.
    VAStaticInfoListFile(std::string path, std::string subDir, const RecordClass& data,
                         KeyReader<std::string> key)
        : KeyedTable(data, key), _path(std::move(path)), _subDir(std::move(subDir)) {}

    void Set(const std::string& key, const Utility::SomeRecord& info);

private:
    std::string GroupFile(const std::string& infoType) const;

    std::vector<std::string> InfoListPath;
    std::string _path;
    std::string _subDir;
    std::string _resourcePath;
    std::set<std::string> _dirtyInfoTypes;
};

// Visual or audio effects.
template <class Data_T>
class VAStaticInfoList : public VAStaticInfoListFile {
public:
    using Pointer = RecordPointer<Data_T>;

    VAStaticInfoList(std::string path, std::string subDir)
        : VAStaticInfoListFile(std::move(path), std::move(subDir), RecordClass::Of<Data_T>(),
                               &ReadKey<std::string, Data_T, StaticData::IStaticData<std::string>>) {}

    // None when no record has the key, and a line in the log: ask `Exist` where that may be.
    Pointer operator[](const std::string& key) const {
        const Utility::SomeRecord* info = Get(key);
        return info != nullptr ? Pointer(info->As<Data_T>()) : nullptr;
    }
    RecordList<Data_T> GetList() const { return RecordList<Data_T>(Infos.GetList()); }
    void Set(const std::string& key, const std::shared_ptr<Data_T>& info) {
        VAStaticInfoListFile::Set(key, Utility::SomeRecord::Of(info));
    }

    const std::type_info& GetValueType() const final { return typeid(Data_T); }
};

}
