#pragma once

#include "staticdata/tables/KeyedTable.h"

namespace Common::StaticInfo {

// The loading side of a keyed table.
template <class Key_T>
class StaticInfoFile : public KeyedTable<Key_T> {
    using Table = KeyedTable<Key_T>;
    using Table::AddAll;
    using Table::Class;
    using Table::ClearIf;
    using Table::KeyOf;

public:
    void Init(const std::string& resourcePath, bool isBinary, bool truncate, bool isReload) final;
    void InitFromFile(const std::string& filePath, bool truncate, bool isReload);

    // For the data tools:
    void SaveBinary(const std::string& resourcePath) final;
    void Write(const std::string& filePath) const;
    // A file that holds a single record; a missing one adds nothing.
    void SimpleInit(const std::string& filePath, bool truncate);
    // A file that lists files for `SimpleInit`.
    void InitList(const std::string& listFilePath);

protected:
    using Table::Infos;

    StaticInfoFile(std::string path, const RecordClass& data, KeyReader<Key_T> key)
        : Table(data, key), _path(std::move(path)) {}

    // Runs when the table is whole.
    virtual void PostProcess() {}

private:
    std::string _path;
};

// All records of one kind, each under its own key. They come from one file or, with a "*" in the path, from a
// family of files.
template <class Key_T, class Data_T>
class StaticInfo : public StaticInfoFile<Key_T> {
public:
    using Pointer = RecordPointer<Data_T>;

    explicit StaticInfo(std::string path)
        : StaticInfoFile<Key_T>(std::move(path), RecordClass::Of<Data_T>(),
                                &ReadKey<Key_T, Data_T, StaticData::IStaticData<Key_T>>) {}

    // None when no record has the key, and a line in the log: ask `Exist` where that may be.
    Pointer operator[](const Key_T& key) const {
        const Utility::SomeRecord* info = this->Get(key);
        return info != nullptr ? Pointer(info->As<Data_T>()) : nullptr;
    }
    // In the order in which the keys first came.
    RecordList<Data_T> GetList() const { return RecordList<Data_T>(this->Infos.GetList()); }
    // DuplicateKeyError when the key is taken.
    void Add(const Key_T& key, const std::shared_ptr<Data_T>& info) {
        this->Infos.Add(key, Utility::SomeRecord::Of(info));
    }

    const std::type_info& GetValueType() const final { return typeid(Data_T); }
};

}
