#pragma once

#include "foundation/shared/Vector3.h"
#include "staticdata/tables/VAHeader.h"

#include <string>
#include <vector>

namespace Common::StaticData::Skill::Projectile {

// How what a summoner throws gets to its target.
struct IProjectileMove {
    virtual ~IProjectileMove() = default;

    VAHeader EffectPath;
    float StartTime = 0;
    int Count = 0;
    float Interval = 0; // between two launches

protected:
    IProjectileMove() = default;
};

struct Homing : IProjectileMove {
    float Speed = 0;
    float RotateSpeed = 0.1f;
    std::vector<Logic::Vector3> DeployDirs; // in which they are launched
    bool IsStraight = false;
};

struct Parabolic : IProjectileMove {
    VAHeader HitEffectPath;
    float AirTime = 0;
    std::string HeightGraphPrefabPath;
};

}
