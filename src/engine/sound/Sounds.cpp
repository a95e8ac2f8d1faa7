/*
 * Keeps the one state that all sources share: their list, the loudness of each group, the device
 * and the voices that still play out. A device is opened when MakeVoice is asked for a voice and
 * none has been sought yet. Step replaces a lost device, moves each source on by the time gone and
 * drops voices that have run dry.
 */
#include "engine/sound/Sounds.h"

#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "engine/platform/SoundDevice.h"
#include "engine/reflect/Describe.h"
#include "engine/sound/SoundSource.h"

#include <array>
#include <cmath>
#include <cstdlib>
#include <utility>
#include <vector>

DESCRIBE_ENUM(Engine::SoundGroup, (Music, Effects))

namespace Engine::Sounds {
namespace {

constexpr double secondsBetweenLooks = 3;

struct GroupState {
    std::string_view Parameter;
    float Decibels = 0;
    bool Muted = false;
};

struct State {
    std::array<GroupState, 2> Groups{GroupState{"BgmVolume"}, GroupState{"SfxVolume"}}; // by SoundGroup
    bool Listening = true;
    bool Paused = false;

    bool DeviceSought = false;
    bool Silent = false;          // none was found
    double SecondsToNextLook = 0; // for one; headphones come back
    std::unique_ptr<Platform::ISoundDevice> Device;
    std::vector<SoundSource*> Sources;
    std::vector<std::unique_ptr<Platform::ISoundVoice>> Finishing;
};

State& All() {
    static auto* state = new State; // never destroyed: late sources still leave it
    return *state;
}

GroupState& GroupWith(std::string_view parameter) {
    for (GroupState& group : All().Groups)
        if (group.Parameter == parameter)
            return group;
    throw KeyNotFoundError(fmt::format("The mixer has no parameter \"{}\"", parameter));
}

// The sources keep their positions, so each goes on from there with the next voice it gets. Voices
// are let go before the device.
void LeaveDevice() {
    for (SoundSource* source : All().Sources)
        source->DropVoice();
    All().Finishing.clear();
    All().Device = nullptr;
}

void TakeDevice(std::unique_ptr<Platform::ISoundDevice> device) {
    State& all = All();
    all.Device = std::move(device);
    all.DeviceSought = true;
    // A loop may start while all is paused and so open a device, which must then stand still too.
    if (all.Device != nullptr && all.Paused)
        all.Device->SetPaused(true);
}

void SeekDevice() {
    State& all = All();
    TakeDevice(Platform::OpenSoundDevice());
    all.SecondsToNextLook = secondsBetweenLooks;
    // The exchange gives the old value and the right side reads the new one, so the warning comes
    // on falling silent, not with every failed look.
    if (!std::exchange(all.Silent, all.Device == nullptr) && all.Silent)
        Log::Warning("There is no sound device: playing in silence");
    static const int closesAtExit = std::atexit(Close); // the library complains about a device left open
    (void)closesAtExit;
}

}

void Step(double realSeconds) {
    State& all = All();
    if (all.Paused)
        return;
    if (all.Device != nullptr && all.Device->IsLost()) {
        Log::Info("The sound device is gone; looking for another");
        LeaveDevice();
        SeekDevice();
    }
    // Until the time is up MakeVoice returns none without looking, though playing sources ask
    // again in each step.
    if (all.Silent && (all.SecondsToNextLook -= realSeconds) <= 0)
        all.DeviceSought = false; // whoever plays next looks for it
    // Join and Leave change this vector, so Advance must not make or destroy a source.
    for (SoundSource* source : all.Sources)
        source->Advance(realSeconds);
    std::erase_if(all.Finishing, [](const auto& voice) { return voice->WaitingBlocks() == 0; });
}

void SetVolume(std::string_view parameter, float decibels) {
    GroupWith(parameter).Decibels = decibels;
}
float Volume(std::string_view parameter) {
    return GroupWith(parameter).Decibels;
}
void SetMuted(SoundGroup group, bool muted) {
    All().Groups.at(size_t(group)).Muted = muted;
}
void SetListening(bool listening) {
    All().Listening = listening;
}

void SetPaused(bool paused) {
    All().Paused = paused;
    if (All().Device != nullptr)
        All().Device->SetPaused(paused);
}
bool IsPaused() {
    return All().Paused;
}

void UseDevice(std::unique_ptr<Platform::ISoundDevice> device) {
    LeaveDevice();
    TakeDevice(std::move(device));
    // If no device was handed over, DeviceSought is true and Silent false, so Step starts no new
    // look.
    All().Silent = false;
}

void Close() {
    LeaveDevice();
    All().DeviceSought = false;
}

void Join(SoundSource& source) {
    All().Sources.push_back(&source);
}
void Leave(SoundSource& source) {
    std::erase(All().Sources, &source);
}

float GainOf(SoundGroup group) {
    const GroupState& state = All().Groups.at(size_t(group));
    // Twenty decibels are a factor of ten: 0 gives 1, -20 gives 0.1. Muting leaves the decibels as
    // they were.
    return state.Muted || !All().Listening ? 0 : std::pow(10.0f, state.Decibels / 20);
}

std::unique_ptr<Platform::ISoundVoice> MakeVoice() {
    if (!All().DeviceSought)
        SeekDevice();
    return All().Device != nullptr ? All().Device->MakeVoice() : nullptr;
}

void LetFinish(std::unique_ptr<Platform::ISoundVoice> voice) {
    All().Finishing.push_back(std::move(voice));
}

}
