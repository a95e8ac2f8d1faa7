#pragma once

#include "battle/skills/projectiles/TargetProjectile.h"
#include "engine/math/Curve.h"

namespace Projectile {

// A lob: goes toward its target at an even pace, as high as its curve says. No card has it now, but a table
// may name one.
class Parabolic final : public TargetProjectile {
public:
    void Init(std::shared_ptr<const Move> info) override;

private:
    void TakeOff() override;
    bool Fly(float seconds) override;
    glm::vec3 ArrivalPosition() const override;

    Engine::Curve _height; // over the flight, from 0 to 1
    float _airTime = 0;
    float _speed = 0;
};

}
