#pragma once

#include "staticdata/tables/IStaticInfo.h"
#include "staticdata/tables/RecordClass.h"
#include "staticdata/tables/RecordPointer.h"
#include "staticdata/tables/TableFile.h"

#include <string>

namespace Common::StaticInfo {

// The loading side of a file that holds one record.
class SpecificInfoFile : public ISpecificInfo {
public:
    void Init(const std::string& resourcePath, bool isBinary, bool isReload) final;
    // A missing text file leaves the record as it was.
    void InitFromFile(const std::string& path);
    void InitFromJson(const std::string& path);
    void InitFromBinary(const std::string& path);

    // For the data tools.
    void SaveBinary(const std::string& resourcePath) final;

protected:
    SpecificInfoFile(std::string path, const RecordClass& data) : _class(data), _path(std::move(path)) {}

    Utility::SomeRecord Data;

private:
    void Take(const std::string& path, const Utility::SomeRecord& record);

    const RecordClass _class;
    std::string _path;
};

// A file that holds one record. A reload puts a new record in its place, so fetch it anew each time.
template <class T>
class SpecificInfo : public SpecificInfoFile {
public:
    explicit SpecificInfo(std::string path) : SpecificInfoFile(std::move(path), RecordClass::Of<T>()) {}

    // None until the file was read.
    RecordPointer<T> Get() const { return Data.Object != nullptr ? RecordPointer<T>(Data.As<T>()) : nullptr; }

    // For the data tools; the path goes on from that of the working folder.
    static void Write(const std::shared_ptr<T>& data, const std::string& filePath) {
        TableFile::WriteXml(filePath, Utility::SomeRecord::Of(data));
    }
};

}
