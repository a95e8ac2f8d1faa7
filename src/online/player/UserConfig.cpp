/*
 * Keeps the player's choices in the settings store and passes volume and graphics on to the mixer
 * and the screen. The getters read the store at each call and bring their own default, so no copy
 * here can grow stale. The setters for volume and graphics write first and then apply, and the
 * Apply methods without arguments send the stored choice through the same path again.
 */
#include "online/player/UserConfig.h"

#include "engine/base/Contains.h"
#include "engine/device/Device.h"
#include "engine/device/SettingsStore.h"
#include "engine/reflect/Describe.h"
#include "engine/sound/Sounds.h"
#include "engine/ui/Screen.h"
#include "foundation/core/Debug.h"

#include <algorithm>
#include <array>
#include <cmath>

DESCRIBE_COMPONENT(Lobby::UserConfig, (), (), ())

namespace Lobby {

using Engine::SettingsStore;

namespace {

// In the settings and in the mixer alike.
constexpr const char* bgmVolume = "BgmVolume";
constexpr const char* sfxVolume = "SfxVolume";

// These texts are the keys of what is already stored. Under another spelling the player's choice
// would not be found, and the default would come back.
constexpr const char* graphic = "Graphic";
constexpr const char* inputType = "InputType";
constexpr const char* guideLineLockEnable = "GuideLineLockEnable";
constexpr const char* cameraPositionMultiflier = "CameraPositionMultiflier";
constexpr const char* matchSuccessVibrateOn = "MatchSuccessVibrateOn";
constexpr const char* enableLobbyStartVoice = "EnableLobbyStartVoice";

// Graphic() is the index: 0 gives half the resolution, 1 three quarters and 2 all of it. Another
// level needs another entry here and wider clamps in Graphic and ApplyGraphic.
constexpr std::array resolutionRatios = {0.5f, 0.75f, 1.0f};
constexpr std::array<std::string_view, 6> edgeCurvedDevices = {
    "SM-G925", "Galaxy S6 edge", "SM-G928", "Galaxy S6 Edge+", "SM-G935", "Galaxy S7 Edge"};

// The store keeps the linear volume and the mixer gets decibels. Both come from the same clamped
// number, so 1.4 is stored and heard as 1.
void SetVolume(const char* name, float volume) {
    volume = std::clamp(volume, 0.0f, 1.0f);
    SettingsStore::Shared().Set(name, volume);
    Engine::Sounds::SetVolume(name, UserConfig::LinearToDecibel(volume));
}

}

float UserConfig::BgmVolume() {
    return SettingsStore::Shared().Get(bgmVolume, 0.7f);
}

void UserConfig::SetBgmVolume(float volume) {
    SetVolume(bgmVolume, volume);
}

float UserConfig::SfxVolume() {
    return SettingsStore::Shared().Get(sfxVolume, 1.0f);
}

void UserConfig::SetSfxVolume(float volume) {
    SetVolume(sfxVolume, volume);
}

void UserConfig::SetBgmMuted(bool muted) {
    // Goes round SetVolume, which would store the 0 and leave nothing to return to when the music
    // comes back.
    Engine::Sounds::SetVolume(bgmVolume, LinearToDecibel(muted ? 0 : BgmVolume()));
}

// Writing back what was just read also brings a stored volume outside 0 to 1 into range.
void UserConfig::ApplyAudio() {
    SetBgmVolume(BgmVolume());
    SetSfxVolume(SfxVolume());
}

float UserConfig::LinearToDecibel(float volume) {
    // Zero is kept apart because its logarithm is minus infinity. The factor 3 puts 0 dB at a
    // third of the slider: 1 gives about 9.5 dB and 0.7 about 6.4. A negative volume would give
    // NaN.
    return volume == 0 ? -144 : 20 * std::log10(3 * volume);
}

int UserConfig::Graphic() {
    // Clamped on reading too, so that ResolutionRatio stays inside its array whatever number the
    // store holds.
    return std::clamp(SettingsStore::Shared().Get(graphic, 1), 0, 2);
}

float UserConfig::ResolutionRatio() {
    return resolutionRatios[Graphic()];
}

void UserConfig::ApplyGraphic(int level) {
    Debug::LogFormat("Setting Graphic Option value : {}", level);
    // Has to come before the two calls below, since Graphic and ResolutionRatio read the level
    // from the store. A level of 5 is logged as 5 but stored and applied as 2.
    SettingsStore::Shared().Set(graphic, std::clamp(level, 0, 2));
    Engine::Screen::SetQualityLevel(Graphic());
    Engine::Screen::SetResolutionRatio(ResolutionRatio());
}

bool UserConfig::IsEdgeCurvedDevice() {
    return Engine::Contains(edgeCurvedDevices, Engine::Device().Facts().Model);
}

Lobby::InputType UserConfig::InputType() {
    return SettingsStore::Shared().Get(inputType, Lobby::InputType::TypeB);
}

void UserConfig::SetInputType(Lobby::InputType type) {
    SettingsStore::Shared().Set(inputType, type);
}

bool UserConfig::GuideLineLockEnable() {
    return SettingsStore::Shared().Get(guideLineLockEnable, true);
}

void UserConfig::SetGuideLineLockEnable(bool enable) {
    SettingsStore::Shared().Set(guideLineLockEnable, enable);
}

float UserConfig::CameraPositionMultiflier() {
    // The device decides only the default; a stored factor goes before it.
    return SettingsStore::Shared().Get(cameraPositionMultiflier, IsEdgeCurvedDevice() ? 1.1f : 1.0f);
}

void UserConfig::SetCameraPositionMultiflier(float factor) {
    SettingsStore::Shared().Set(cameraPositionMultiflier, factor);
}

bool UserConfig::MatchSuccessVibrateOn() {
    return SettingsStore::Shared().Get(matchSuccessVibrateOn, true);
}

void UserConfig::SetMatchSuccessVibrateOn(bool on) {
    SettingsStore::Shared().Set(matchSuccessVibrateOn, on);
}

bool UserConfig::EnableLobbyStartVoice() {
    return SettingsStore::Shared().Get(enableLobbyStartVoice, true);
}

void UserConfig::SetEnableLobbyStartVoice(bool enable) {
    SettingsStore::Shared().Set(enableLobbyStartVoice, enable);
}

}
