/*
 * Describes the combo actions to the reflection layer, each as a record based directly on
 * ComboActionInfo. Kinds that are built on a shared template do not name it; they list the fields
 * they inherit beside their own. RushInfo thus appears for LockOnRush, NearPenetrateRush, NearRush
 * and Rush alike, and MissileInfos for four missile kinds. A field added to a template has to be
 * added to each of these records, and to the matching ones for automatic actions where the
 * template serves both.
 */
#include "staticdata/records/battle/actions/ComboActionInfo.h"

#include "engine/reflect/Describe.h"

namespace Combo = Common::StaticData::ComboAction;

// The field list is empty because ComboActionInfo adds a virtual method and no data. Its SubKinds
// list is what links the base to the concrete kinds, so a new kind has to be entered there and
// described below. Element is given for fields that are lists, such as MissileInfos with items
// named MissileInfo; a single part like the LaserInfo of LockOnLaser needs none.
// AdditionalMoveInfo has a record of its own because Acceleration holds three parts of that type.
DESCRIBE_RECORD(
    Combo::ComboActionInfo, (Common::StaticData::Action::MonsterActionInfo), (),
    SubKinds<Combo::Acceleration, Combo::AddBuff, Combo::Bomb, Combo::ChainSlash, Combo::Grab,
             Combo::HomingMissile, Combo::Laser, Combo::LockOnLaser, Combo::LockOnMissile, Combo::LockOnRush,
             Combo::LockOnSummonMinion, Combo::Missile, Combo::MpGain, Combo::MultiLockOnMissile,
             Combo::NearLaser, Combo::NearMissile, Combo::NearPenetrateRush, Combo::NearRush, Combo::PushArea,
             Combo::Rush, Combo::Slash, Combo::SlingMissile, Combo::TargetHeal>())
DESCRIBE_RECORD(Combo::Acceleration::AdditionalMoveInfo, (), (AddSpeed, DecreaseHitDampingRate))
DESCRIBE_RECORD(Combo::Acceleration, (Combo::ComboActionInfo),
                (SmallMoveInfo, MediumMoveInfo, LargeMoveInfo, TargetBodyEffect))
DESCRIBE_RECORD(Combo::AddBuff, (Combo::ComboActionInfo), (BuffId))
DESCRIBE_RECORD(Combo::Bomb, (Combo::ComboActionInfo), (SplashInfos, TargetSelect),
                Element("SplashInfos", "SplashInfo"))
DESCRIBE_RECORD(Combo::ChainSlash, (Combo::ComboActionInfo),
                (HitInfo, ReturnDistance, MaxChainCount, Offset, DelayActiveTime, ModelHeight,
                 PercentDamageForActor, PercentDamageForSummoner))
DESCRIBE_RECORD(Combo::Grab, (Combo::ComboActionInfo),
                (StartTime, ThrowSpeed, DelayTime, PullingSpeed, ShieldAliveTurn, Offset))
DESCRIBE_RECORD(Combo::HomingMissile, (Combo::ComboActionInfo), (CurvedMissileInfos, OffsetRandomtRate),
                Element("CurvedMissileInfos", "CurvedMissileInfo"))
DESCRIBE_RECORD(Combo::Laser, (Combo::ComboActionInfo), (LaserInfos, CanDuplicateHit),
                Element("LaserInfos", "LaserInfo"))
DESCRIBE_RECORD(Combo::LockOnLaser, (Combo::ComboActionInfo), (LaserInfo))
DESCRIBE_RECORD(Combo::LockOnMissile, (Combo::ComboActionInfo), (MissileInfos),
                Element("MissileInfos", "MissileInfo"))
DESCRIBE_RECORD(Combo::LockOnRush, (Combo::ComboActionInfo), (RushInfo))
DESCRIBE_RECORD(Combo::LockOnSummonMinion, (Combo::ComboActionInfo),
                (AliveTurn, ThrowMinionCurveId, ThrowTime, SummonInfos), Element("SummonInfos", "SummonInfo"))
DESCRIBE_RECORD(Combo::Missile, (Combo::ComboActionInfo), (MissileInfos, MaxMissileHitCountPerActor),
                Element("MissileInfos", "MissileInfo"))
DESCRIBE_RECORD(Combo::MpGain, (Combo::ComboActionInfo), (MpAmount, MpEffect))
DESCRIBE_RECORD(Combo::MultiLockOnMissile, (Combo::ComboActionInfo), (MissileInfos, LockOnEffectPath),
                Element("MissileInfos", "MissileInfo"))
DESCRIBE_RECORD(Combo::NearLaser, (Combo::ComboActionInfo), (LaserInfo, TargetMaxDistance))
DESCRIBE_RECORD(Combo::NearMissile, (Combo::ComboActionInfo), (MissileInfos, IsHoming),
                Element("MissileInfos", "MissileInfo"))
DESCRIBE_RECORD(Combo::NearPenetrateRush, (Combo::ComboActionInfo), (RushInfo, Distance))
DESCRIBE_RECORD(Combo::NearRush, (Combo::ComboActionInfo), (RushInfo, Distance))
DESCRIBE_RECORD(Combo::PushArea, (Combo::ComboActionInfo), (TooltipHitcount, PushAreaInfos, Distance),
                Element("PushAreaInfos", "PushAreaInfo"))
DESCRIBE_RECORD(Combo::Rush, (Combo::ComboActionInfo), (RushInfo))
DESCRIBE_RECORD(Combo::Slash, (Combo::ComboActionInfo), (HitInfo))
DESCRIBE_RECORD(Combo::SlingMissile, (Combo::ComboActionInfo),
                (StartTime, Radius, Interval, Speed, ShootCountWhenStop, DestroyWhenHit, Offset, EffectPath,
                 StrongEffectPath))
DESCRIBE_RECORD(Combo::TargetHeal, (Combo::ComboActionInfo), (SelfHealing, Projectile))
