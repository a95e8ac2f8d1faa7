#pragma once

#include "staticdata/tables/IStaticInfo.h"
#include "staticdata/tables/RecordContract.h"
#include "staticdata/tables/TableFile.h"

#include <memory>

namespace Common::StaticInfo {

// A file that holds one record. A reload puts a new record in its place, so fetch it anew each time.
template <class T>
class SpecificInfo : public ISpecificInfo {
public:
    explicit SpecificInfo(std::string path) : _path(std::move(path)) {}

    // None until the file was read.
    const std::shared_ptr<T>& Get() const { return _data; }

    void Init(const std::string& resourcePath, bool isBinary, bool isReload) override {
        const std::string path = resourcePath + _path;
        TableFile::LogInit(Record(), path, isBinary, isReload);
        TableFile::Load(path, ", Exception Message : ", [&] {
            if (isBinary)
                InitFromBinary(path);
            else if (TableFile::IsJson(path))
                InitFromJson(path);
            else
                InitFromFile(path);
        });
        if (const auto* verifiable = As<StaticData::IVerifiable>())
            if (std::string log; !verifiable->Verify(log))
                TableFile::FailVerification(typeid(*this), log, resourcePath);
        if (auto* prepared = As<StaticData::IPostProcess>())
            prepared->PostProcess();
    }

    // A missing text file leaves the record as it was.
    void InitFromFile(const std::string& path) {
        TakeText(path, TableFile::IfThere([&] { return TableFile::ReadSingleXml(path, Record()); }));
    }
    void InitFromJson(const std::string& path) {
        TakeText(path, TableFile::IfThere([&] { return TableFile::ReadSingleJson(path, Record()); }));
    }
    void InitFromBinary(const std::string& path) {
        _data = TableFile::ReadSingleBinary(path, Record()).template As<T>();
    }

    // For the data tools.
    void SaveBinary(const std::string& resourcePath) override {
        TableFile::SaveBinary(resourcePath + _path,
                              [this] { return TableFile::Records{Utility::SomeRecord::Of(_data)}; });
    }
    static void Write(const std::shared_ptr<T>& data, const std::string& filePath) {
        TableFile::WriteXml(filePath, Utility::SomeRecord::Of(data));
    }

private:
    static const Engine::TypeDescription& Record() { return Engine::Described<T>::Type(); }

    void TakeText(const std::string& path, const Utility::SomeRecord& record) {
        if (record.Object != nullptr)
            _data = record.As<T>();
        else if (_data == nullptr)
            TableFile::LogUnset(Record(), path);
    }

    // The record as what it may be beside its class.
    template <class Interface>
    Interface* As() const {
        if constexpr (std::is_polymorphic_v<T>)
            return dynamic_cast<Interface*>(_data.get());
        else
            return nullptr;
    }

    std::shared_ptr<T> _data;
    std::string _path;
};

}
