#pragma once

#include "engine/device/SettingsStore.h"
#include "engine/reflect/Describe.h"
#include "foundation/core/Debug.h"
#include "foundation/shared/JsonText.h"

// Lists, maps and described records in the settings.
namespace Foundation::StoredJson {

// None when there is none, or one that cannot be read.
template <class T>
std::optional<T> Get(const std::string& key) try {
    const std::string text = Engine::SettingsStore::Shared().Get<Engine::JsonText>(key).Text;
    if (text.empty())
        return std::nullopt;
    T value;
    Common::Utility::ReadJson(text, Engine::TypeOf<T>(), &value);
    return value;
} catch (const Engine::Error& error) {
    Debug::LogWarningFormat("The setting {} cannot be read: {}", key, error.what());
    return std::nullopt;
}

template <class T>
void Set(const std::string& key, const T& value) {
    Engine::SettingsStore::Shared().Set(
        key, Engine::JsonText{Common::Utility::WriteJson(Engine::TypeOf<T>(), &value)});
}

}
