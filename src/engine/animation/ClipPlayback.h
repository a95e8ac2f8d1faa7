#pragma once

#include "engine/animation/AnimatedValue.h"
#include "engine/animation/AnimationClip.h"

#include <memory>

namespace Engine {

// Plays one clip at a time on one object. What it moves it remembers as it was before: what one clip moved
// and the next one does not goes back to that.
class ClipPlayback {
public:
    // `player` lies on the object where the clips' paths begin.
    explicit ClipPlayback(Component& player) : _player(player) {}

    // From its beginning; over so many seconds it takes over from what is there.
    void Start(std::shared_ptr<const AnimationClip> clip, float fadeSeconds = 0);
    // Moves on and calls what the clip calls. False when a call has started another clip, or ended the
    // player.
    bool Advance(float seconds);
    void Show(); // the pose of this moment, without moving on
    // The next pose takes back what others have moved meanwhile, also where the clip holds still.
    void Insist();
    // Everything as it was before the first clip.
    void Reset();
    // The same, but the clip keeps its time and takes over again with its next pose.
    void ShowOriginal();

    const AnimationClip* Clip() const { return _clip.get(); }
    float Time() const { return _time; }
    // It has run through at least once.
    bool HasEnded() const { return _hasEnded; }

private:
    struct Moved {
        AnimatedValue Value;
        float Original;
        const Curve* Values = nullptr; // of the present clip; none: back to the original
        float From = 0;                // where the fade begins
        float Last = 0;                // written by the last pose
        bool IsSettled = false;        // the pose no longer touches it unless it changes
    };
    void Bind(const AnimationClip::Track& track);
    bool Call(const AnimationClip::Call& call);

    Component& _player;
    std::shared_ptr<const AnimationClip> _clip;
    std::vector<Moved> _moved;
    float _time = 0;
    size_t _nextCall = 0;
    bool _hasEnded = false;
    float _fade = 0, _fadeTime = 0;
    int _era = 0; // grows with every start
};

// Calls the operation on every component of the object that has one of this name; false when none has.
bool CallByName(SceneObject& object, std::string_view operation, const std::string& text);

}
