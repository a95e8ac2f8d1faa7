#pragma once

#include "staticdata/tables/RecordTable.h"

#include <algorithm>
#include <set>

namespace Common::StaticInfo {

// Visual or audio effects: one file for each group of effects (`InfoType`), and a list file that names them
// all.
template <class Data_T>
class VAStaticInfoList : public RecordTable<std::string, Data_T> {
    using Table = RecordTable<std::string, Data_T>;
    using Table::AddAll;
    using Table::ClearIf;
    using Table::Infos;
    using Table::Record;

public:
    using typename Table::Pointer;

    // `subDir` is the folder of the group files and part of their names.
    VAStaticInfoList(std::string path, std::string subDir)
        : _path(std::move(path)), _subDir(std::move(subDir)) {}

    // The groups that have records.
    std::set<std::string> GetInfoTypes() const {
        std::set<std::string> types;
        for (const Pointer& info : Infos.GetList())
            types.insert(info->InfoType);
        types.erase("");
        return types;
    }

    // The text form never clears the table: `truncate` counts for nothing here.
    void Init(const std::string& resourcePath, bool isBinary, bool truncate, bool isReload) override {
        _resourcePath = resourcePath;
        const std::string listPath = resourcePath + _path;
        TableFile::LogInit(Record(), listPath, isBinary, truncate, isReload);
        TableFile::Load(listPath, ". Exception Message : ", [&] {
            if (isBinary)
                return InitFromBinary(listPath, true, false);
            LoadInfoListPath(listPath);
            for (const std::string& infoPath : InfoListPath)
                InitFromFile(resourcePath, infoPath, false, isReload);
        });
    }
    void LoadInfoListPath(const std::string& filePath) { InfoListPath = TableFile::ReadTextList(filePath); }
    void InitFromFile(const std::string& resourcePath, const std::string& infoPath, bool truncate,
                      bool isReload) {
        ClearIf(truncate);
        AddAll(TableFile::ReadXml(resourcePath + infoPath, Record()), isReload);
    }
    void InitFromJson(const std::string& filePath, bool truncate, bool isReload) {
        ClearIf(truncate);
        AddAll(TableFile::IfThere([&] { return TableFile::ReadJson(filePath, Record()); }), isReload);
    }
    void InitFromBinary(const std::string& filePath, bool truncate, bool isReload) {
        ClearIf(truncate);
        AddAll(TableFile::ReadBinary(filePath, Record()), isReload);
    }

    // For the data tools:

    void SaveBinary(const std::string& resourcePath) override {
        TableFile::SaveBinary(resourcePath + _path, [this] { return Infos.Records(); });
    }
    void InitFromUrl(const std::string& url, bool truncate) {
        ClearIf(truncate);
        AddAll(TableFile::ReadXmlFromUrl(url, Record()), false);
    }
    void Set(const std::string& key, const Pointer& info) {
        Infos.Set(key, info);
        _dirtyInfoTypes.insert(info->InfoType);
    }
    void RemoveInfo(const std::string& key) {
        if (const Pointer* info = Infos.Find(key))
            _dirtyInfoTypes.insert((*info)->InfoType);
        Infos.Remove(key);
    }
    // Writes the group files, all or only those of changed groups, and the list file, below the working
    // folder.
    void Write(bool isDirtyOnlyWrite) {
        std::string folder = "/_Bundles/" + _resourcePath;
        std::ranges::replace(folder, ':', '/');
        for (const std::string& infoType : isDirtyOnlyWrite ? _dirtyInfoTypes : GetInfoTypes())
            WriteByInfoType(folder, infoType);
        _dirtyInfoTypes.clear();
        InfoListPath.clear();
        for (const std::string& infoType : GetInfoTypes())
            InfoListPath.push_back(GroupFile(infoType));
        TableFile::WriteXml(folder + _path, InfoListPath);
    }
    void WriteByInfoType(const std::string& path, const std::string& infoType) const {
        TableFile::Records records = Infos.Records();
        std::erase_if(records,
                      [&](const auto& record) { return record.template As<Data_T>()->InfoType != infoType; });
        TableFile::WriteXml(path + GroupFile(infoType), Record(), records);
    }

private:
    // "Visual/Hit_Visual.xml"
    std::string GroupFile(const std::string& infoType) const {
        return _subDir + "/" + infoType + "_" + _subDir + ".xml";
    }

    std::vector<std::string> InfoListPath;
    std::string _path;
    std::string _subDir;
    std::string _resourcePath;
    std::set<std::string> _dirtyInfoTypes;
};

}
