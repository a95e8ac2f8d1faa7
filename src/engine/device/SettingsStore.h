#pragma once

#include "engine/base/DateTime.h"
#include "engine/base/TypeName.h"

#include <cstdint>
#include <map>
#include <string>
#include <string_view>
#include <type_traits>
#include <variant>

namespace Engine {

// Lists, maps and records go into the store as JSON text.
struct JsonText {
    std::string Text;
    friend bool operator==(const JsonText&, const JsonText&) = default;
};

// The client's small local state: one typed value per key, kept in one file. Changes reach the file by Save
// alone, so that several of them land together or not at all.
//
//     store.Set("BgmVolume", 0.7f);
//     float volume = store.Get("BgmVolume", 1.0f);
class SettingsStore {
public:
    using Value = std::variant<std::string, bool, int, int64_t, float, DateTime, JsonText>;

    // Reads the file and renews its spare copy. A damaged file is logged and put aside, and the copy counts.
    // Throws a FileError when all that is left is a whole file that cannot be read now, and leaves it alone.
    explicit SettingsStore(std::string path);
    SettingsStore(const SettingsStore&) = delete;
    SettingsStore& operator=(const SettingsStore&) = delete;
    // Saves, since the end of the run is the last chance.
    ~SettingsStore();

    // The client's own: "settings.json" in the persistent data folder, read on first use.
    static SettingsStore& Shared();
    // Saves and forgets it; the next use reads the file again.
    static void CloseShared();

    bool Contains(std::string_view key) const { return _values.contains(key); }

    // The fallback when the key is missing or its text is empty. A value of another type is logged and
    // dropped: it would stand in the way at every start.
    template <class T>
    T Get(std::string_view key, T fallback = {}) const {
        if constexpr (std::is_enum_v<T>) {
            return T(Get(key, int(fallback)));
        } else {
            const Value* value = Find(key);
            if (value == nullptr)
                return fallback;
            if (const T* found = std::get_if<T>(value))
                return *found;
            DropOtherType(key, TypeName<T>());
            return fallback;
        }
    }
    std::string Get(std::string_view key, const char* fallback) const {
        return Get(key, std::string(fallback));
    }

    template <class T>
    void Set(std::string_view key, T value) {
        if constexpr (std::is_enum_v<T>)
            Put(key, Value(std::in_place_type<int>, int(value)));
        else
            Put(key, Value(std::in_place_type<T>, std::move(value)));
    }
    void Set(std::string_view key, const char* text) { Set(key, std::string(text)); }

    void Remove(std::string_view key);
    void Clear();

    // Writes the file if anything has changed, and waits until it is safely on the device. False, with a log
    // line, when that fails: the values stay, and so does the old file.
    bool Save();
    // The same for a change after which no damage may bring back what was before, such as another account:
    // the spare copy is renewed at once. Other saves leave it as the start has read it, so that a fault of
    // the device never meets both.
    bool SaveWithSpare();
    bool IsDeviceFull() const { return _isDeviceFull; } // why the last save failed

private:
    const Value* Find(std::string_view key) const;
    void DropOtherType(std::string_view key, std::string_view wanted) const;
    void Put(std::string_view key, Value value);
    void Load();
    void CopyToSpare() const;
    void LoadEntry(const std::string& key, std::string_view text);
    void PutFileAside(std::string_view reason);

    std::string _path;
    mutable std::map<std::string, Value, std::less<>> _values;
    mutable bool _changed = false;
    bool _isSpareOutdated = false;
    bool _isDeviceFull = false;
};

}
