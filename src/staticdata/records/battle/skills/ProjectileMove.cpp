/*
 * Describes to the reflection layer how projectiles travel: the launch settings shared by both
 * kinds belong to the base, and each kind adds those of its flight.
 */
#include "staticdata/records/battle/skills/ProjectileMove.h"

#include "engine/reflect/Describe.h"

namespace Moves = Common::StaticData::Skill::Projectile;

DESCRIBE_RECORD(Moves::IProjectileMove, (), (EffectPath, StartTime, Count, Interval),
                SubKinds<Moves::Homing, Moves::Parabolic>())
DESCRIBE_RECORD(Moves::Homing, (Moves::IProjectileMove), (Speed, RotateSpeed, DeployDirs, IsStraight),
                Element("DeployDirs", "DeployDir"))
DESCRIBE_RECORD(Moves::Parabolic, (Moves::IProjectileMove), (HitEffectPath, AirTime, HeightGraphPrefabPath))
