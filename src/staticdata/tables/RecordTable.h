#pragma once

#include "staticdata/tables/IStaticInfo.h"
#include "staticdata/tables/RecordContract.h"
#include "staticdata/tables/RecordDictionary.h"
#include "staticdata/tables/TableFile.h"

namespace Common::StaticInfo {

// What readers see of a keyed table and of an effect list, and how both file their records. A record stays
// the same object through every reload.
template <class Key_T, class Data_T>
class RecordTable : public IStaticInfo {
public:
    using Pointer = std::shared_ptr<Data_T>;

    int Count() const { return Infos.Count(); }
    bool Exist(const Key_T& key) const { return Infos.Find(key) != nullptr; }
    // None when no record has the key, and a line in the log: ask `Exist` where that may be.
    Pointer operator[](const Key_T& key) const {
        if (const Pointer* info = Infos.Find(key))
            return *info;
        TableFile::LogMissing(Record(), StaticData::ToText(key));
        return nullptr;
    }
    // In the order in which the keys first came.
    const std::vector<Pointer>& GetList() const { return Infos.GetList(); }

    const std::type_info& GetKeyType() const final { return typeid(Key_T); }
    const std::type_info& GetValueType() const final { return typeid(Data_T); }

protected:
    // Sees each record before it is filed.
    virtual void PreAddInfo(Data_T& info) {}

    static const Engine::TypeDescription& Record() { return Engine::Described<Data_T>::Type(); }
    static const Key_T& KeyOf(const StaticData::IStaticData<Key_T>& info) { return info.Key(); }

    void ClearIf(bool truncate) {
        if (truncate)
            Infos.Clear();
    }
    void AddAll(const TableFile::Records& records, bool isReload) {
        for (const Utility::SomeRecord& record : records)
            AddInfo(record, isReload);
    }

    RecordDictionary<Key_T, Data_T> Infos;

private:
    void AddInfo(const Utility::SomeRecord& record, bool isReload) {
        const Pointer info = record.As<Data_T>();
        PreAddInfo(*info);
        const Key_T& key = KeyOf(*info);
        if (const Pointer* held = isReload ? Infos.Find(key) : nullptr)
            return Utility::Replace(record, Utility::SomeRecord::Of(*held));
        try {
            Infos.Add(key, info);
        } catch (const Engine::DuplicateKeyError& error) {
            TableFile::LogDuplicate(StaticData::ToText(key), error);
            throw;
        }
    }
};

}
