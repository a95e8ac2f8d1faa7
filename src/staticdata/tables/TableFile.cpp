/*
 * Moves records between files and memory for all kinds of tables, led by a `TypeDescription` in
 * place of a static type. The readers of XML, JSON and MessagePack go through `ReadFile`, which
 * puts the path into their errors; downloads bypass it. `Load` wraps such a read and turns a
 * missing file into the one exception that stops the load. The rest writes files and words the log
 * lines and verification errors.
 */
#include "staticdata/tables/TableFile.h"

#include "engine/base/Errors.h"
#include "engine/base/Letters.h"
#include "engine/device/Files.h"
#include "engine/device/WebRequest.h"
#include "engine/reflect/Describe.h"
#include "foundation/shared/FileUtil.h"
#include "foundation/shared/JsonText.h"
#include "foundation/shared/Logger.h"
#include "staticdata/tables/TableErrors.h"
#include "staticdata/tables/XmlDeserializer.h"
#include "staticdata/tables/XmlSerializer.h"

#include <fmt/format.h>

#include <filesystem>
#include <thread>

namespace Common::StaticInfo::TableFile {
namespace {

using Engine::TypeDescription;
using Utility::SomeRecord;
using Utility::XmlDeserializer;

const Logger Log = LogManager::GetCurrentClassLogger();

// Hands the file's content to `read`, and lets its errors name the file.
template <class Read>
auto ReadFile(const std::string& path, const Read& read) {
    const std::optional<std::string> content = Utility::FileUtil::LoadResource(path);
    // `Load` catches this type and reports the resource as missing.
    if (!content)
        throw Engine::NullReferenceError("There is no asset " + path);
    // Each error is thrown again as its own type, so handlers that tell them apart still can.
    // Other exceptions pass unchanged.
    try {
        return read(*content);
    } catch (const Engine::FormatError& error) {
        throw Engine::FormatError(path + ": " + error.what());
    } catch (const Engine::OverflowError& error) {
        throw Engine::OverflowError(path + ": " + error.what());
    } catch (const Engine::NotSupportedError& error) {
        throw Engine::NotSupportedError(path + ": " + error.what());
    }
}

// Also takes the path of a local file. Waits for the answer: tools have no frames.
std::string Download(const std::string& url) {
    // Anything without a scheme counts as a local path.
    if (!url.contains("://"))
        return Engine::Files::ReadText(url);
    const auto request = Engine::WebRequest::Get(url);
    // This loop blocks the thread, so it steps the requests itself, once before the first test and
    // again after each sleep of a millisecond.
    for (Engine::StepWebRequests(); !request.IsDone(); Engine::StepWebRequests())
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    // A failed request gets the same error type as a missing file.
    if (request.HasFailed())
        throw Engine::FileNotFoundError(url + ": " + request.Error());
    return request.Text();
}

// Works on its own copy: "a/Orb.xml" and "a/Orb.json" both become "a/Orb.bytes". A path with
// neither ending stays as it is.
std::string BinaryPath(std::string path) {
    Engine::ReplaceAll(path, ".xml", ".bytes");
    Engine::ReplaceAll(path, ".json", ".bytes");
    return path;
}

void WriteBelowWorkingFolder(const std::string& path, std::string_view content) {
    // Plain joining of text, so `path` must begin with a separator: below "/work", "/out/a.xml"
    // gives "/work/out/a.xml", but "out/a.xml" would give "/workout/a.xml".
    Engine::Files::Write(std::filesystem::current_path().string() + path, content);
}

const char* Flag(bool flag) {
    return flag ? "True" : "False";
}

}

// Ignores case and looks anywhere in the path, so "A.JSON" and "a.json.txt" both count.
bool IsJson(std::string_view path) {
    return Engine::ToLower(path).contains(".json");
}

Records ReadXml(const std::string& path, const TypeDescription& record) {
    return ReadFile(
        path, [&](const std::string& text) { return XmlDeserializer(record).DeserializeRecords(text); });
}
Records ReadJson(const std::string& path, const TypeDescription& record) {
    return ReadFile(path, [&](const std::string& text) { return Utility::ReadJsonItems(text, record); });
}
// Takes the name of the text file and reads the ".bytes" file beside it.
Records ReadBinary(const std::string& path, const TypeDescription& record) {
    return ReadFile(BinaryPath(path),
                    [&](const std::string& bytes) { return Utility::ReadMessagePack(bytes, record); });
}

SomeRecord ReadSingleXml(const std::string& path, const TypeDescription& record) {
    return ReadFile(path, [&](const std::string& text) { return XmlDeserializer(record).Deserialize(text); });
}
SomeRecord ReadSingleJson(const std::string& path, const TypeDescription& record) {
    return ReadFile(path, [&](const std::string& text) {
        // The record is made empty first and then filled in place. If the text is faulty, the
        // exception leaves and the record goes with it.
        const SomeRecord single{record.Make(), &record};
        Utility::ReadJson(text, record, single.Object.get());
        return single;
    });
}

// The binary form is a list even for a single record, so any count but one, zero included, is a
// FormatError.
SomeRecord ReadSingleBinary(const std::string& path, const TypeDescription& record) {
    const Records records = ReadBinary(path, record);
    if (records.size() != 1)
        throw Engine::FormatError(fmt::format("{} holds {} records in place of one", path, records.size()));
    return records.front();
}

std::vector<std::string> ReadTextList(const std::string& path) {
    using Texts = std::vector<std::string>;
    return ReadFile(path, [](const std::string& text) {
        const SomeRecord list = XmlDeserializer(Engine::TypeOf<Texts>()).Deserialize(text);
        // The cast holds because the deserializer was given this very type. The texts are moved
        // out, as `list` ends here.
        return std::move(*static_cast<Texts*>(list.Object.get()));
    });
}

// Goes past `ReadFile`, so errors in the text do not name the url.
Records ReadXmlFromUrl(const std::string& url, const TypeDescription& record) {
    return XmlDeserializer(record).DeserializeRecords(Download(url));
}

// Turns the two errors that mean a missing resource into ResourceLoadFailedException. The new
// exception carries only the path, so the cause is logged first. Errors of other kinds, such as
// bad content, go through to the caller.
void Load(const std::string& path, std::string_view detail, const std::function<void()>& read) {
    try {
        read();
    } catch (const Engine::FileNotFoundError& error) {
        Log.Fatal(fmt::format("Resource not found : {}{}{}", path, detail, error.what()));
        throw ResourceLoadFailedException(path);
    } catch (const Engine::NullReferenceError& error) {
        Log.Fatal(error.what());
        throw ResourceLoadFailedException(path);
    }
}

// Any standard exception ends in the log and not with the caller, so one failed file does not stop
// a run over many tables. Only the last extension is replaced.
void SaveBinary(const std::string& path, const Records& records) {
    try {
        Engine::Files::Write(std::filesystem::path(path).replace_extension(".bytes"),
                             Utility::WriteMessagePack(records));
    } catch (const std::exception& error) {
        Log.Fatal(std::string("SaveBinary Error : ") + error.what());
    }
}

// Unlike `SaveBinary`, the three XML writers let a failed write reach the caller. Their paths
// count from the working folder and begin with a separator.
void WriteXml(const std::string& path, const TypeDescription& record, const Records& records) {
    WriteBelowWorkingFolder(path, Utility::XmlSerializer::WriteList(record, records));
}

void WriteXml(const std::string& path, const SomeRecord& record) {
    WriteBelowWorkingFolder(path, Utility::XmlSerializer::Write(record));
}

void WriteXml(const std::string& path, const std::vector<std::string>& texts) {
    WriteBelowWorkingFolder(path, Utility::XmlSerializer::WriteList(texts));
}

void LogInit(const TypeDescription& record, const std::string& path, bool isBinary, bool truncate,
             bool isReload) {
    Log.Debug(fmt::format("Init: {} path : {}, isBinary : {}, truncate : {}, isReload : {}", record.ShortName,
                          path, Flag(isBinary), Flag(truncate), Flag(isReload)));
}

// For single records, whose Init knows no truncation.
void LogInit(const TypeDescription& record, const std::string& path, bool isBinary, bool isReload) {
    Log.Debug(fmt::format("Init: {} path : {}, isBinary : {}, isReload : {}", record.ShortName, path,
                          Flag(isBinary), Flag(isReload)));
}

void LogUnset(const TypeDescription& record, const std::string& path) {
    Log.Error(fmt::format("SpecificInfo {} Init failed, path : {}", record.ShortName, path));
}

void LogMissing(const TypeDescription& record, const std::string& key) {
    Log.Fatal(fmt::format("StaticInfo {} not found. Name : {}", record.Name, key));
}

void LogDuplicate(const std::string& key, const Engine::DuplicateKeyError& error) {
    Log.Fatal(fmt::format("Duplicated key : {}, {}", key, error.what()));
}

// Always throws. The `type_info` of the table object lets the message name the concrete table
// class.
void FailVerification(const std::type_info& table, const std::string& key, const std::string& log,
                      const std::string& resourcePath) {
    throw Engine::Error(fmt::format("Verify failed, {}, Key : {}, Log : {}, Path : {}",
                                    Engine::TypeNameOf(table), key, log, resourcePath));
}

// For a failure that belongs to no single key.
void FailVerification(const std::type_info& table, const std::string& log, const std::string& resourcePath) {
    throw Engine::Error(
        fmt::format("Verify failed, {}, Log : {}, Path : {}", Engine::TypeNameOf(table), log, resourcePath));
}

}
