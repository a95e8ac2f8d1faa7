#pragma once

#include <string>
#include <string_view>
#include <utility>

namespace Engine {
template <class T>
struct TextForm;
}

namespace Common {

// A text that records and fixed labels refer to by its key. The look-up is always late, so a change of
// language shows at once.
class LocaleType {
public:
    LocaleType() = default;
    LocaleType(std::string key) : Key(std::move(key)) {}
    LocaleType(const char* key) : Key(key) {}

    // The text in the current language; the key itself when there is none.
    std::string GetValue() const;

    friend bool operator==(const LocaleType&, const LocaleType&) = default;

    std::string Key;
};

}

// Files write the key alone.
template <>
struct Engine::TextForm<Common::LocaleType> {
    static void Read(Common::LocaleType& value, std::string_view text) { value.Key = text; }
    static std::string Write(const Common::LocaleType& value) { return value.Key; }
};
