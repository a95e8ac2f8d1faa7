#include "engine/device/VideoPlayer.h"

#include "engine/base/Errors.h"
#include "engine/base/Split.h"
#include "engine/device/Files.h"

#include <fmt/format.h>
#include <pugixml.hpp>

#include <algorithm>
#include <cmath>

namespace Engine {

VideoClip VideoClip::FromText(std::string_view xml) {
    pugi::xml_document document;
    const pugi::xml_parse_result result = document.load_buffer(xml.data(), xml.size());
    const pugi::xml_node video = document.child("Video");
    if (!result || !video)
        throw FormatError(fmt::format("This is no video: {}", result ? "no <Video>" : result.description()));
    VideoClip clip{video.attribute("length").as_double(), video.attribute("rate").as_double(30), {}};
    for (const std::string_view still : Words(video.attribute("stills").as_string()))
        clip.Stills.emplace_back(still);
    return clip;
}

void StillVideoPlayer::SetClip(std::shared_ptr<const VideoClip> clip) {
    Stop();
    _clip = std::move(clip);
    _address.clear();
    if (StartsByItself && _clip != nullptr)
        Play();
}

void StillVideoPlayer::SetAddress(const std::string& address) {
    Stop();
    _clip = nullptr;
    _address = address;
    if (StartsByItself && !_address.empty())
        Play();
}

void StillVideoPlayer::Prepare() {
    if (_state == State::Idle)
        _state = State::Preparing;
}

void StillVideoPlayer::Play() {
    if (!Active || _playing)
        return;
    Prepare();
    _playing = true;
    _startTold = false;
    if (Frame() >= FrameCount() - 1)
        _position = 0; // it had ended
}

void StillVideoPlayer::Pause() {
    _playing = false;
}

void StillVideoPlayer::Stop() {
    _state = State::Idle;
    _playing = false;
    _position = 0;
}

int StillVideoPlayer::FrameCount() const {
    return IsPrepared() ? std::max(int(std::lround(_clip->Length * _clip->Rate)), 1) : 0;
}

int StillVideoPlayer::Frame() const {
    return IsPrepared() ? std::min(int(_position * _clip->Rate), FrameCount() - 1) : 0;
}

void StillVideoPlayer::SetFrame(int frame) {
    if (IsPrepared())
        _position = (std::clamp(frame, 0, FrameCount() - 1) + 0.5) / _clip->Rate; // safely inside that frame
}

std::string StillVideoPlayer::Still() const {
    const int frames = FrameCount();
    if (frames == 0 || _clip->Stills.empty())
        return {};
    return _clip->Stills[size_t(Frame()) * _clip->Stills.size() / size_t(frames)];
}

// At most one signal a step, and that last: a listener may well stop, replace or destroy the player.
void StillVideoPlayer::Step(double seconds) {
    if (_state == State::Preparing) {
        Open();
    } else if (IsPlaying() && !_startTold) {
        _startTold = true;
        Started();
    } else if (IsPlaying()) {
        _position += seconds;
        if (_position < _clip->Length)
            return;
        _playing = Loop;
        _position = Loop ? std::fmod(_position, _clip->Length) : _clip->Length;
        Ended();
    }
}

void StillVideoPlayer::Open() {
    try {
        _clip = Find();
    } catch (const Error& error) {
        Stop();
        Failed(error.what());
        return;
    }
    _state = State::Ready;
    Prepared();
}

std::shared_ptr<const VideoClip> StillVideoPlayer::Find() const {
    const auto clip = _address.empty()
                          ? _clip
                          : std::make_shared<VideoClip>(VideoClip::FromText(Files::ReadText(_address)));
    if (clip == nullptr)
        throw InvalidOperationError("There is no video to show");
    if (!(clip->Length > 0 && clip->Length < 3600 && clip->Rate > 0 && clip->Rate <= 240))
        throw FormatError(
            fmt::format("A video cannot last {} s at {} pictures a second", clip->Length, clip->Rate));
    return clip;
}

}
