#pragma once

#include "engine/scene/Component.h"

namespace Battle {
class Actor;
}

namespace Dev {

// Tilts an actor by where it stands between the objects "Bottom" and "Top", to try out the angles.
class ActorRotator final : public Engine::Component {
public:
    void RotateActor(Engine::Ref<Battle::Actor> actor) { _actor = actor; }

    // Degrees, at the bottom and at the top.
    float Min = 0;
    float Max = 0;

protected:
    void Started() override;
    void FrameStep() override;

private:
    DESCRIBED_FIELDS(ActorRotator)

    Engine::Ref<Battle::Actor> _actor;
    float _bottom = 0;
    float _top = 0;
};

}
