/*
 * Loads, checks and saves a file that holds a single record. Init picks the reader, binary by the
 * flag and otherwise by the kind of path, and the result lands in Data. Verification and
 * post-processing follow, in that order, if the record's class has them.
 */
#include "staticdata/tables/SpecificInfo.h"

#include "staticdata/tables/TableFile.h"

namespace Common::StaticInfo {

void SpecificInfoFile::Init(const std::string& resourcePath, bool isBinary, bool isReload) {
    const std::string path = resourcePath + _path;
    TableFile::LogInit(_class.Type(), path, isBinary, isReload);
    TableFile::Load(path, ", Exception Message : ", [&] {
        if (isBinary)
            InitFromBinary(path);
        else if (TableFile::IsJson(path))
            InitFromJson(path);
        else
            InitFromFile(path);
    });
    // Nothing was read now or earlier, so there is nothing to check. If a text file is missing in
    // a reload, the record held from before is checked and post-processed again.
    if (Data.Object == nullptr)
        return;
    if (_class.Verifiable != nullptr)
        if (std::string log; !_class.Verifiable(Data)->Verify(log))
            TableFile::FailVerification(typeid(*this), log, resourcePath);
    if (_class.PostProcessed != nullptr)
        _class.PostProcessed(Data)->PostProcess();
}

void SpecificInfoFile::InitFromFile(const std::string& path) {
    Take(path, TableFile::IfThere([&] { return TableFile::ReadSingleXml(path, _class.Type()); }));
}

void SpecificInfoFile::InitFromJson(const std::string& path) {
    Take(path, TableFile::IfThere([&] { return TableFile::ReadSingleJson(path, _class.Type()); }));
}

// Assigns what the reader returns directly, without the fallback to the held record that Take
// gives the text formats.
void SpecificInfoFile::InitFromBinary(const std::string& path) {
    Data = TableFile::ReadSingleBinary(path, _class.Type());
}

void SpecificInfoFile::Take(const std::string& path, const Utility::SomeRecord& record) {
    // A missing file is logged only when no earlier record can stand in for it.
    if (record.Object != nullptr)
        Data = record;
    else if (Data.Object == nullptr)
        TableFile::LogUnset(_class.Type(), path);
}

void SpecificInfoFile::SaveBinary(const std::string& resourcePath) {
    if (Data.Object != nullptr)
        TableFile::SaveBinary(resourcePath + _path, {Data});
    else
        TableFile::LogUnset(_class.Type(), resourcePath + _path);
}

}
