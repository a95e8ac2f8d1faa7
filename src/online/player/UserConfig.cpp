#include "online/player/UserConfig.h"

#include "engine/device/SettingsStore.h"
#include "engine/reflect/Describe.h"
#include "engine/sound/Sounds.h"

#include <algorithm>
#include <cmath>

DESCRIBE_COMPONENT(Lobby::UserConfig, (), (), ())

namespace Lobby {

using Engine::SettingsStore;

namespace {

// In the settings and in the mixer alike.
constexpr const char* bgmVolume = "BgmVolume";
constexpr const char* sfxVolume = "SfxVolume";

void SetVolume(const char* name, float volume) {
    volume = std::clamp(volume, 0.0f, 1.0f);
    SettingsStore::Shared().Set(name, volume);
    Engine::Sounds::SetVolume(name, UserConfig::LinearToDecibel(volume));
}

}

float UserConfig::BgmVolume() const {
    return SettingsStore::Shared().Get(bgmVolume, 0.7f);
}

void UserConfig::SetBgmVolume(float volume) {
    SetVolume(bgmVolume, volume);
}

float UserConfig::SfxVolume() const {
    return SettingsStore::Shared().Get(sfxVolume, 1.0f);
}

void UserConfig::SetSfxVolume(float volume) {
    SetVolume(sfxVolume, volume);
}

void UserConfig::ApplyAudio() {
    SetBgmVolume(BgmVolume());
    SetSfxVolume(SfxVolume());
}

float UserConfig::LinearToDecibel(float volume) {
    return volume == 0 ? -144 : 20 * std::log10(3 * volume);
}

}
