#pragma once

#include "battle/skills/projectiles/TargetProjectile.h"

namespace Common::StaticData::Skill::Projectile {
struct Homing;
}

namespace Projectile {

// Leaves in the direction that it is given, mirrored for White, and bends toward its target: the more
// sharply the longer it flies.
class HomingMissile final : public TargetProjectile {
public:
    using Homing = Common::StaticData::Skill::Projectile::Homing;

    // The n-th of a record's directions, round and round; backward when it has none.
    static glm::vec3 DeployDir(const Move& info, size_t n);

    const Homing& Info() const { return *_info; }
    void Init(std::shared_ptr<const Move> info) override;
    void Active(ActorRef owner, ActorRef target, float damage, glm::vec3 dir) override;

private:
    bool Fly(float seconds) override;

    std::shared_ptr<const Homing> _info;
};

}
