#include "engine/sound/SoundSource.h"

#include "engine/platform/SoundDevice.h"
#include "engine/sound/SoundClip.h"

#include <algorithm>
#include <cmath>
#include <vector>

namespace Engine {
namespace {

constexpr double BlockSeconds = 0.1;
// So much sound lies ready, lest a slow frame (a scene that loads) be heard as a gap.
constexpr int BlocksAhead = 20;
// And so much of it is made in one frame, lest making it slow that frame down.
constexpr int BlocksInOneStep = 3;

}

SoundSource::SoundSource() {
    Sounds::Join(*this);
}
SoundSource::~SoundSource() {
    Sounds::Leave(*this);
}

void SoundSource::SetClip(std::shared_ptr<SoundClip> clip) {
    if (clip == _clip)
        return;
    Stop();
    _clip = std::move(clip);
}

void SoundSource::Play(double delay) {
    if (_clip == nullptr)
        return;
    if (_state != State::Stopped)
        Stop();
    if (!Loop && Sounds::IsPaused())
        return;
    _state = State::Playing;
    _delay = std::max(delay, 0.0);
    if (_delay == 0)
        Feed(); // heard in this frame, not in the next
}

void SoundSource::Stop() {
    _state = State::Stopped;
    _position = 0;
    _voice = nullptr;
}

void SoundSource::Pause() {
    if (_state != State::Playing)
        return;
    _state = State::Paused;
    if (_voice != nullptr)
        _voice->Pause();
}

void SoundSource::Unpause() {
    if (_state == State::Paused)
        _state = State::Playing; // the next step lets it sound
}

void SoundSource::SetPosition(double seconds) {
    _position = _clip != nullptr ? std::clamp(seconds, 0.0, _clip->Length()) : 0;
    _voice = nullptr;
}

void SoundSource::Advance(double seconds) {
    if (_state != State::Playing)
        return;
    const double waited = std::min(_delay, seconds);
    _delay -= waited;
    if (_delay > 0)
        return;
    _position += (seconds - waited) * Speed();
    if (_position >= _clip->Length()) {
        if (!Loop) {
            // The device is a little behind, so it plays out what it has, unless that belongs to a next
            // round.
            if (_voice != nullptr && _nextFrame == _clip->FrameCount())
                Sounds::LetFinish(std::move(_voice));
            Stop();
            return;
        }
        _position = std::fmod(_position, _clip->Length());
    }
    Feed();
}

void SoundSource::DropVoice() {
    _voice = nullptr;
}

float SoundSource::Speed() const {
    return Pitch > 0 ? std::min(Pitch, 100.0f) : 0;
}

void SoundSource::Feed() {
    if (_voice == nullptr) {
        _voice = Sounds::MakeVoice();
        if (_voice == nullptr)
            return;
        _nextFrame = -1;
    }
    _voice->SetGain(std::clamp(Volume, 0.0f, 1.0f) * Sounds::GainOf(Group));
    _voice->SetPitch(Speed());

    int waiting = _voice->WaitingBlocks();
    // New, or run dry in a very long frame: what is heard follows the time.
    if (waiting == 0 && _nextFrame != _clip->FrameCount())
        _nextFrame = std::min(int64_t(_position * _clip->Rate()), _clip->FrameCount());
    for (int made = 0; made < BlocksInOneStep && waiting < BlocksAhead; ++made, ++waiting) {
        const std::vector<int16_t>& samples = MakeBlock();
        if (samples.empty())
            break;
        _voice->Add(samples, _clip->Rate());
    }
    _voice->Play();
}

const std::vector<int16_t>& SoundSource::MakeBlock() {
    static std::vector<int16_t> samples;
    samples.resize(2 * size_t(BlockSeconds * _clip->Rate()));
    size_t filled = 0;
    while (filled < samples.size()) {
        if (Loop && _nextFrame == _clip->FrameCount())
            _nextFrame = 0;
        const size_t count = std::min(samples.size() - filled, 2 * size_t(_clip->FrameCount() - _nextFrame));
        if (count == 0)
            break;
        _clip->Read(_nextFrame, std::span(samples).subspan(filled, count));
        _nextFrame += int64_t(count / 2);
        filled += count;
    }
    samples.resize(filled);
    return samples;
}

}
