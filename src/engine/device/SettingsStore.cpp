#include "engine/device/SettingsStore.h"

#include "engine/Frame.h"
#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "engine/device/Files.h"
#include "engine/device/Folders.h"

#include <fmt/format.h>
#include <nlohmann/json.hpp>

#include <array>
#include <cerrno>
#include <charconv>
#include <cstdio>
#include <memory>
#include <optional>

namespace Engine {
namespace {

using Value = SettingsStore::Value;

// In the file each value is one text, its type and its content: {"BgmVolume": "float 0.7"}. In the order of
// Value's kinds.
constexpr std::array<std::string_view, std::variant_size_v<Value>> KindNames = {
    "text", "bool", "int", "long", "float", "date", "json"};

std::string WriteContent(const std::string& text) {
    return text;
}
std::string WriteContent(DateTime date) {
    return date.ToIsoText();
}
std::string WriteContent(const JsonText& json) {
    return json.Text;
}
template <class Number>
std::string WriteContent(Number number) {
    return fmt::format("{}", number);
}

std::string WriteValue(const Value& value) {
    return fmt::format("{} {}", KindNames[value.index()],
                       std::visit([](const auto& content) { return WriteContent(content); }, value));
}

template <class T>
T ReadContent(std::string_view text) {
    if constexpr (std::is_same_v<T, bool>) {
        if (text != "true" && text != "false")
            throw FormatError("Neither true nor false");
        return text == "true";
    } else if constexpr (std::is_arithmetic_v<T>) {
        T number{};
        const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
        if (error != std::errc() || end != text.data() + text.size())
            throw FormatError("No such number");
        return number;
    } else if constexpr (std::is_same_v<T, DateTime>) {
        return DateTime::Parse(text);
    } else {
        return T{std::string(text)};
    }
}

template <size_t Kind = 0>
Value ReadValue(std::string_view kind, std::string_view content) {
    if constexpr (Kind < KindNames.size()) {
        if (kind == KindNames[Kind])
            return Value(std::in_place_index<Kind>,
                         ReadContent<std::variant_alternative_t<Kind, Value>>(content));
        return ReadValue<Kind + 1>(kind, content);
    } else {
        throw FormatError("Unknown type");
    }
}

using Entries = std::map<std::string, std::string>;

std::optional<Entries> ReadEntries(const std::string& path) {
    if (!Files::Exists(path))
        return std::nullopt;
    return nlohmann::json::parse(Files::ReadText(path)).get<Entries>();
}

std::string SpareOf(const std::string& path) {
    return path + ".spare";
}

// Unlike what is damaged, a file that belongs to another user, say, is whole. Whoever went on without it
// would put a new account in the place of the old one.
bool MayComeBack(const std::exception& error) {
    const auto* cause = dynamic_cast<const FileError*>(&error);
    return cause != nullptr && cause->Cause() != EIO;
}

bool IsWhole(const std::string& path) {
    try {
        return ReadEntries(path).has_value();
    } catch (const std::exception&) {
        return false;
    }
}

std::unique_ptr<SettingsStore> shared;

}

SettingsStore& SettingsStore::Shared() {
    if (shared == nullptr) {
        shared = std::make_unique<SettingsStore>(Files::Join(Folders::PersistentData(), "settings.json"));
        AtEndOfRun(&SettingsStore::CloseShared);
    }
    return *shared;
}

void SettingsStore::CloseShared() {
    shared = nullptr;
}

SettingsStore::SettingsStore(std::string path) : _path(std::move(path)) {
    Load();
}

SettingsStore::~SettingsStore() {
    Save();
}

void SettingsStore::Load() {
    std::optional<Entries> entries;
    try {
        entries = ReadEntries(_path);
    } catch (const nlohmann::json::exception& error) {
        // The library's own message quotes the file, and the log is no place for what players keep in it.
        PutFileAside(fmt::format("it is no list of settings (error {})", error.id));
    } catch (const FileError& error) {
        if (MayComeBack(error) && !IsWhole(SpareOf(_path)))
            throw;
        PutFileAside(error.what());
    }
    if (entries) {
        CopyToSpare();
    } else {
        try {
            _changed = bool(entries = ReadEntries(SpareOf(_path)));
        } catch (const std::exception& error) {
            if (MayComeBack(error))
                throw;
            Log::Warning("{} cannot be read either", SpareOf(_path));
        }
    }
    if (entries)
        for (const auto& [key, text] : *entries)
            LoadEntry(key, text);
}

void SettingsStore::LoadEntry(const std::string& key, std::string_view text) {
    const size_t space = text.find(' ');
    try {
        if (text.empty())
            _values.emplace(key, std::string());
        else
            _values.emplace(key, ReadValue(text.substr(0, space), text.substr(space + 1)));
    } catch (const FormatError&) {
        Log::Error("The setting \"{}\" is lost: {} holds no readable value for it", key, _path);
    }
}

void SettingsStore::PutFileAside(std::string_view reason) {
    const std::string aside = _path + ".broken";
    Log::Error("The settings file is damaged: {}. Its spare copy counts; it is kept as {}", reason, aside);
    if (std::rename(_path.c_str(), aside.c_str()) != 0)
        Log::Error("{} cannot be renamed and will be replaced", _path);
}

const Value* SettingsStore::Find(std::string_view key) const {
    const auto found = _values.find(key);
    if (found == _values.end())
        return nullptr;
    const std::string* text = std::get_if<std::string>(&found->second);
    return text != nullptr && text->empty() ? nullptr : &found->second;
}

void SettingsStore::DropOtherType(std::string_view key, std::string_view wanted) const {
    const auto found = _values.find(key);
    Log::Error("The setting \"{}\" is dropped: it holds a {} and was read as {}", key,
               KindNames[found->second.index()], wanted);
    _values.erase(found);
    _changed = true;
}

void SettingsStore::Put(std::string_view key, Value value) {
    const auto found = _values.find(key);
    if (found == _values.end())
        _values.emplace(key, std::move(value));
    else if (found->second != value)
        found->second = std::move(value);
    else
        return;
    _changed = true;
}

void SettingsStore::Remove(std::string_view key) {
    const auto found = _values.find(key);
    if (found == _values.end())
        return;
    _values.erase(found);
    _changed = true;
}

void SettingsStore::Clear() {
    _changed = _changed || !_values.empty();
    _values.clear();
}

bool SettingsStore::Save() {
    if (!_changed)
        return true;
    nlohmann::json file = nlohmann::json::object();
    for (const auto& [key, value] : _values)
        file[key] = WriteValue(value);
    // Players type some of these texts; a half character among them must not cost all the rest.
    const std::string text = file.dump(1, ' ', false, nlohmann::json::error_handler_t::replace);
    try {
        Files::Write(_path, text);
        Files::FlushFolderOf(_path);
    } catch (const FileError& error) {
        Log::Error("The settings are not saved: {}", error.what());
        _isDeviceFull = error.IsDiskFull();
        return false;
    }
    _changed = false;
    if (std::exchange(_isSpareOutdated, false)) {
        std::remove(SpareOf(_path).c_str()); // first, as a full device may have no room but this
        CopyToSpare();
    }
    return true;
}

bool SettingsStore::SaveWithSpare() {
    _isSpareOutdated = _changed = true;
    return Save();
}

void SettingsStore::CopyToSpare() const {
    try {
        const std::string text = Files::ReadText(_path), spare = SpareOf(_path);
        if (!Files::Exists(spare) || Files::ReadText(spare) != text)
            Files::Write(spare, text);
    } catch (const FileError& error) {
        Log::Warning("The settings have no new spare copy: {}", error.what());
    }
}

}
