#pragma once

#include "engine/base/Errors.h"
#include "foundation/shared/SomeRecord.h"

#include <functional>
#include <string>
#include <string_view>
#include <typeinfo>
#include <vector>

// What all tables do with their files.
namespace Common::StaticInfo::TableFile {

using Records = std::vector<Utility::SomeRecord>;

// ".json" anywhere in the path, in any letter case.
bool IsJson(std::string_view path);

// Each reads a whole file as records of the class or its kinds. A missing file is a NullReferenceError, bad
// content a FormatError, OverflowError or NotSupportedError; all name the path.
Records ReadXml(const std::string& path, const Engine::TypeDescription& record);
Records ReadJson(const std::string& path, const Engine::TypeDescription& record);
Records ReadBinary(const std::string& path, const Engine::TypeDescription& record);
// Files that hold one record.
Utility::SomeRecord ReadSingleXml(const std::string& path, const Engine::TypeDescription& record);
Utility::SomeRecord ReadSingleJson(const std::string& path, const Engine::TypeDescription& record);
Utility::SomeRecord ReadSingleBinary(const std::string& path, const Engine::TypeDescription& record);
std::vector<std::string> ReadTextList(const std::string& path);
// For data tools: a file of the disk, or one behind a web address.
Records ReadXmlFromUrl(const std::string& url, const Engine::TypeDescription& record);

// What `read` gives, or nothing when the file is missing.
template <class Read>
auto IfThere(const Read& read) -> decltype(read()) {
    try {
        return read();
    } catch (const Engine::NullReferenceError&) {
        return {};
    }
}

// Runs `read`. When it misses a file, that is logged and the load fails for `path`; `detail` is what the log
// puts between the path and the reason.
void Load(const std::string& path, std::string_view detail, const std::function<void()>& read);

// Writes the binary form beside where the text form lies. What goes wrong is logged.
void SaveBinary(const std::string& path, const Records& records);
// Writes records as XML; the path goes on from that of the working folder.
void WriteXml(const std::string& path, const Engine::TypeDescription& record, const Records& records);
void WriteXml(const std::string& path, const Utility::SomeRecord& record);
void WriteXml(const std::string& path, const std::vector<std::string>& texts);

// The messages that tables share.
void LogInit(const Engine::TypeDescription& record, const std::string& path, bool isBinary, bool truncate,
             bool isReload);
void LogInit(const Engine::TypeDescription& record, const std::string& path, bool isBinary, bool isReload);
void LogUnset(const Engine::TypeDescription& record, const std::string& path);
void LogMissing(const Engine::TypeDescription& record, const std::string& key);
void LogDuplicate(const std::string& key, const Engine::DuplicateKeyError& error);
[[noreturn]] void FailVerification(const std::type_info& table, const std::string& key,
                                   const std::string& log, const std::string& resourcePath);
[[noreturn]] void FailVerification(const std::type_info& table, const std::string& log,
                                   const std::string& resourcePath);

}
