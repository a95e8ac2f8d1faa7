#pragma once

#include "battle/actions/bases/BaseAction.h"
#include "presentation/effects/StoppableEffect.h"

namespace Actions {

// Shows how a slash knocks one victim away: a trail on it, a flash where it strikes something, a shake of the
// camera. The three push markers give the frames; the victim itself moves by its own waypoints.
class ScriptedPush {
public:
    // Where the camera shakes, which differs by kind.
    enum class Look {
        ShakeAtCollision,
        ShakeAtEnd,
        ShakeAtEndWithoutFlash,
    };

    // `info` outlives it.
    ScriptedPush(const Data::Action::PushInfo& info, Look look) : _info(info), _look(look) {}

    // Forgets the push before.
    void Read(const std::vector<ActionExtendInfo>& records);
    // True in the frame in which the push ends.
    bool Update(const Actor& owner, int frameCount);
    void DetachTrail();

    // One that the script gives no end is never waited for.
    bool IsPending() const { return _start && _end; }
    bool HasStartedBefore(int frameCount) const { return _start && _start->Frame < frameCount; }

private:
    const Data::Action::PushInfo& _info;
    Look _look;
    std::optional<ActionExtendInfo> _start, _collision, _end;
    Presentation::StoppableEffect _pushTrailEffectSerial;
};

}
