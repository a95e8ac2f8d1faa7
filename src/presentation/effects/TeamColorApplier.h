#pragma once

#include "engine/math/Colour.h"
#include "engine/scene/Component.h"

namespace Engine {
class ParticleSystem;
}

namespace Presentation {

// Beside a particle system whose colour tells whose effect it is.
class TeamColorApplier final : public Engine::Component {
public:
    // Changes nothing when the target lies below nobody who has a side.
    void Apply(const Engine::SceneObject& target, Engine::ParticleSystem& system, bool warn) const;

private:
    DESCRIBED_FIELDS(TeamColorApplier)

    bool _startColor = true;
    Engine::Colour _ourTeamColor{0, 0, 1, 1};
    Engine::Colour _enemyTeamColor{1, 0, 0, 1};
};

}
