/*
 * Loads an effect table from a list file and the group files it names, and writes it back for the
 * data tools. `Init` keeps the resource path, which `Write` later turns into the output folder, so
 * a table has to be loaded before it is written. `Set` and `RemoveInfo` collect the groups they
 * touch, and `Write` uses that set for a partial save and then empties it.
 */
#include "staticdata/tables/VAStaticInfoList.h"

#include "staticdata/tables/KeyData.h"

#include <algorithm>

namespace Common::StaticInfo {
namespace {

using Utility::SomeRecord;

const std::string& InfoTypeOf(const SomeRecord& info) {
    return info.Get<StaticData::StringKeyWithInfoTypeData>()->InfoType;
}

}

std::set<std::string> VAStaticInfoListFile::GetInfoTypes() const {
    std::set<std::string> types;
    for (const SomeRecord& info : Infos.GetList())
        types.insert(InfoTypeOf(info));
    types.erase("");
    return types;
}

void VAStaticInfoListFile::Init(const std::string& resourcePath, bool isBinary, bool truncate,
                                bool isReload) {
    _resourcePath = resourcePath;
    const std::string listPath = resourcePath + _path;
    TableFile::LogInit(Class.Type(), listPath, isBinary, truncate, isReload);
    TableFile::Load(listPath, ". Exception Message : ", [&] {
        if (isBinary)
            return InitFromBinary(listPath, true, false);
        LoadInfoListPath(listPath);
        // Each file adds its records as it is read, so when a later one is missing those of the
        // earlier ones are already in the table.
        for (const std::string& infoPath : InfoListPath)
            InitFromFile(resourcePath, infoPath, false, isReload);
    });
}

void VAStaticInfoListFile::LoadInfoListPath(const std::string& filePath) {
    InfoListPath = TableFile::ReadTextList(filePath);
}

void VAStaticInfoListFile::InitFromFile(const std::string& resourcePath, const std::string& infoPath,
                                        bool truncate, bool isReload) {
    ClearIf(truncate);
    AddAll(TableFile::ReadXml(resourcePath + infoPath, Class.Type()), isReload);
}

void VAStaticInfoListFile::SaveBinary(const std::string& resourcePath) {
    TableFile::SaveBinary(resourcePath + _path, Infos.GetList());
}

void VAStaticInfoListFile::Set(const std::string& key, const SomeRecord& info) {
    Infos.Set(key, info);
    _dirtyInfoTypes.insert(InfoTypeOf(info));
}

void VAStaticInfoListFile::RemoveInfo(const std::string& key) {
    // The group is read before `Remove`, while the record can still be found; an unknown key marks
    // nothing.
    if (const SomeRecord* info = Infos.Find(key))
        _dirtyInfoTypes.insert(InfoTypeOf(*info));
    Infos.Remove(key);
}

void VAStaticInfoListFile::Write(bool isDirtyOnlyWrite) {
    std::string folder = "/_Bundles/" + _resourcePath;
    // A resource path such as "a:b" becomes the folder "/_Bundles/a/b".
    std::ranges::replace(folder, ':', '/');
    // A group that lost its last record is still marked, so its file is written without records
    // while the list rebuilt below no longer names it.
    for (const std::string& infoType : isDirtyOnlyWrite ? _dirtyInfoTypes : GetInfoTypes())
        WriteByInfoType(folder, infoType);
    _dirtyInfoTypes.clear();
    InfoListPath.clear();
    for (const std::string& infoType : GetInfoTypes())
        InfoListPath.push_back(GroupFile(infoType));
    TableFile::WriteXml(folder + _path, InfoListPath);
}

void VAStaticInfoListFile::WriteByInfoType(const std::string& path, const std::string& infoType) const {
    TableFile::Records records = Infos.GetList();
    // Works on a local copy, so the table keeps the other groups.
    std::erase_if(records, [&](const SomeRecord& info) { return InfoTypeOf(info) != infoType; });
    TableFile::WriteXml(path + GroupFile(infoType), Class.Type(), records);
}

// "Visual/Hit_Visual.xml"
std::string VAStaticInfoListFile::GroupFile(const std::string& infoType) const {
    return _subDir + "/" + infoType + "_" + _subDir + ".xml";
}

}
