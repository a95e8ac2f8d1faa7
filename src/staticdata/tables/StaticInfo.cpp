/*
 * Loads a keyed table from its files, and on a reload carries the old record objects over into the
 * new table. Init sets the old records aside, loads and verifies into an empty table, then merges
 * the two by key and runs the post-processing. SimpleInit and InitList add single-record files
 * without those later steps.
 */
#include "staticdata/tables/StaticInfo.h"

#include "staticdata/tables/TableLoading.h"

namespace Common::StaticInfo {

using Utility::SomeRecord;

namespace {

// Puts the new values into the old objects: whoever holds one sees them.
template <class Key_T>
void KeepObjects(RecordDictionary<Key_T>& infos, RecordDictionary<Key_T>& held, KeyReader<Key_T> keyOf) {
    // Walks a copy of the list, because Set below writes into the list itself.
    for (const SomeRecord& info : TableFile::Records(infos.GetList())) {
        const Key_T key = keyOf(info);
        if (held.Find(key) == nullptr)
            continue;
        // Replace either fills the old object or, for a record of another kind, puts the new one
        // in its place. Either way held then has the record to keep, and Set puts it at the key's
        // position in the new order.
        held.Replace(key, info);
        infos.Set(key, *held.Find(key));
    }
}

}

// A reload gives the records and the order of the new files, as a first load does. One that fails changes
// nothing.
template <class Key_T>
void StaticInfoFile<Key_T>::Init(const std::string& resourcePath, bool isBinary, bool truncate,
                                 bool isReload) {
    const bool keepsObjects = isReload && !truncate;
    RecordDictionary<Key_T> held;
    // Leaves Infos empty, so a record that the new files no longer have does not survive the
    // reload.
    if (keepsObjects)
        std::swap(held, Infos);
    try {
        TableFile::LoadAll(
            resourcePath + _path, Class.Type(), {isBinary, truncate, isReload},
            ". Exception Message : ", [&](const std::string& path, TableFile::LoadOrder order) {
                if (order.IsBinary)
                    this->InitFromBinary(path, order.Truncate, order.IsReload);
                else if (TableFile::IsJson(path))
                    this->InitFromJson(path, order.Truncate, order.IsReload);
                else
                    InitFromFile(path, order.Truncate, order.IsReload);
            });
        // Has to come before KeepObjects: values written into the old objects could not be undone
        // by swapping the tables back.
        TableFile::VerifyAll(Infos, Class, KeyOf, typeid(*this), resourcePath);
    } catch (...) {
        if (keepsObjects)
            std::swap(held, Infos);
        throw;
    }
    // Does nothing when held is empty, as in a first load.
    KeepObjects(Infos, held, KeyOf);
    // Runs on the objects that stay in the table, hence after the merge. The hook of the whole
    // table comes last and sees every record processed.
    if (Class.PostProcessed != nullptr)
        for (const SomeRecord& info : Infos.GetList())
            Class.PostProcessed(info)->PostProcess();
    PostProcess();
}

template <class Key_T>
void StaticInfoFile<Key_T>::InitFromFile(const std::string& filePath, bool truncate, bool isReload) {
    ClearIf(truncate);
    AddAll(TableFile::ReadXml(filePath, Class.Type()), isReload);
}

template <class Key_T>
void StaticInfoFile<Key_T>::SaveBinary(const std::string& resourcePath) {
    TableFile::SaveBinary(resourcePath + _path, Infos.GetList());
}

template <class Key_T>
void StaticInfoFile<Key_T>::Write(const std::string& filePath) const {
    TableFile::WriteXml(filePath, Class.Type(), Infos.GetList());
}

template <class Key_T>
void StaticInfoFile<Key_T>::SimpleInit(const std::string& filePath, bool truncate) {
    ClearIf(truncate);
    // A missing file adds nothing. A key that is already taken throws, as Add does not overwrite.
    const SomeRecord info =
        TableFile::IfThere([&] { return TableFile::ReadSingleXml(filePath, Class.Type()); });
    if (info.Object != nullptr)
        Infos.Add(KeyOf(info), info);
}

template <class Key_T>
void StaticInfoFile<Key_T>::InitList(const std::string& listFilePath) {
    // The paths are used as the list gives them, without the resource path, and their records add
    // to those already there.
    for (const std::string& path : TableFile::IfThere([&] { return TableFile::ReadTextList(listFilePath); }))
        SimpleInit(path, false);
}

// The member bodies are visible only here, so a table with another type of key needs a line here
// and in KeyedTable.cpp.
template class StaticInfoFile<int>;
template class StaticInfoFile<std::string>;
template class StaticInfoFile<Types::SizeType>;
template class StaticInfoFile<Types::ArenaMatchType>;
template class StaticInfoFile<Types::ConsumeGrade>;

}
