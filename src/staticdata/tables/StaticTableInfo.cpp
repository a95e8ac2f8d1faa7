#include "staticdata/tables/StaticTableInfo.h"

#include "foundation/shared/FileUtil.h"

namespace Common::StaticInfo {

using Utility::SomeRecord;

template <class Key_T>
void StaticTableInfoFile<Key_T>::Init(const std::string& resourcePath, bool isBinary, bool truncate,
                                      bool isReload) {
    for (const std::string& path : Utility::FileUtil::GetFilePathsFromPattern(resourcePath + _path)) {
        TableFile::LogInit(Class.Type(), path, isBinary, truncate, isReload);
        TableFile::Load(path, ". Message : ", [&] {
            if (isBinary)
                InitFromBinary(path, truncate, isReload);
            else
                InitFromJson(path, truncate, isReload);
        });
        truncate = false; // only the first file may clear the table
    }
    if (Class.Verifiable != nullptr)
        for (const SomeRecord& row : Infos.GetList())
            if (std::string log; !Class.Verifiable(row)->Verify(log))
                TableFile::FailVerification(typeid(*this), StaticData::ToText(KeyOf(row)), log, resourcePath);
}

template <class Key_T>
void StaticTableInfoFile<Key_T>::InitFromJson(const std::string& filePath, bool truncate, bool isReload) {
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

template class StaticTableInfoFile<StaticData::IntegerKeyType>;
template class StaticTableInfoFile<StaticData::StringKeyType>;
template class StaticTableInfoFile<StaticData::SkillKeyType>;
template class StaticTableInfoFile<StaticData::BuffKeyType>;
template class StaticTableInfoFile<StaticData::ActionKeyType>;

}
