#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <utility>

namespace Engine {
template <class T>
struct TextForm;
}

namespace Common::StaticData {

// The assets of one effect; either may be absent.
struct VAPathInfo {
    std::string Visual;
    std::string Audio;

    bool IsEmpty() const { return Visual.empty() && Audio.empty(); }
};

// The key of an effect, as records hold it. Which picture and which sound belong to it is looked up at each
// use, in the two effect lists.
class VAHeader {
public:
    VAHeader() = default;
    VAHeader(std::string key) : Key(std::move(key)) {}
    VAHeader(const char* key) : Key(key) {}
    VAHeader(const VAHeader& other) : Key(other.Key) {}
    VAHeader(VAHeader&&) = default;
    VAHeader& operator=(const VAHeader& other) {
        Key = other.Key;
        return *this;
    }
    VAHeader& operator=(VAHeader&&) = default;
    ~VAHeader() = default;

    // One object for each header, written anew by each call.
    const VAPathInfo& GetValue() const;

    std::string Key;

private:
    mutable std::unique_ptr<VAPathInfo> _value;
};

}

// Files write the key alone.
template <>
struct Engine::TextForm<Common::StaticData::VAHeader> {
    static void Read(Common::StaticData::VAHeader& value, std::string_view text) { value.Key = text; }
    static std::string Write(const Common::StaticData::VAHeader& value) { return value.Key; }
};
