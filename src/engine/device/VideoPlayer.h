#pragma once

#include "engine/base/Signal.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// A video told in stills: each is shown for an equal part of the length.
//
//     <Video length="12" rate="30" stills="video/intro_1 video/intro_2 video/intro_3"/>
struct VideoClip {
    double Length = 0; // seconds
    double Rate = 30;  // pictures a second
    std::vector<std::string> Stills;

    // Throws FormatError.
    static VideoClip FromText(std::string_view xml);
};

// Plays one video at a time for whoever shows it. All signals come from Step, never from inside another call.
class IVideoPlayer {
public:
    virtual ~IVideoPlayer() = default;

    Signal<std::string> Failed; // with the reason; nothing more happens until the next call
    Signal<> Prepared;
    Signal<> Started;
    Signal<> Ended; // of every round when it loops

    bool StartsByItself = true; // as soon as it gets a video
    bool Loop = false;
    bool Muted = false;
    // Off while the object that shows it is hidden: Play then does nothing.
    bool Active = true;

    // A new source ends the old one. The address is a file's path.
    virtual void SetClip(std::shared_ptr<const VideoClip> clip) = 0;
    virtual void SetAddress(const std::string& address) = 0;

    virtual void Prepare() = 0;
    virtual void Play() = 0; // prepares first where needed; goes on after a pause
    virtual void Pause() = 0;
    virtual void Stop() = 0; // the next Play begins anew
    virtual bool IsPrepared() const = 0;
    virtual bool IsPlaying() const = 0;

    virtual int FrameCount() const = 0;
    virtual int Frame() const = 0;
    virtual void SetFrame(int frame) = 0; // once it is prepared

    // The asset with the picture to show now; empty while there is none.
    virtual std::string Still() const = 0;

    // Once a frame while it is shown.
    virtual void Step(double seconds) = 0;
};

// Shows stills and keeps the time of a real video.
class StillVideoPlayer : public IVideoPlayer {
public:
    void SetClip(std::shared_ptr<const VideoClip> clip) override;
    void SetAddress(const std::string& address) override;

    void Prepare() override;
    void Play() override;
    void Pause() override;
    void Stop() override;
    bool IsPrepared() const override { return _state == State::Ready; }
    bool IsPlaying() const override { return _state == State::Ready && _playing; }

    int FrameCount() const override;
    int Frame() const override;
    void SetFrame(int frame) override;
    std::string Still() const override;

    void Step(double seconds) override;

private:
    enum class State { Idle, Preparing, Ready };

    void Open();
    std::shared_ptr<const VideoClip> Find() const;

    std::shared_ptr<const VideoClip> _clip;
    std::string _address;
    State _state = State::Idle;
    bool _playing = false; // or will, once it is prepared
    bool _startTold = false;
    double _position = 0;
};

// The platform's own player.
std::unique_ptr<IVideoPlayer> MakeVideoPlayer();

}
