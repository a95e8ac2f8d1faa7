/*
 * Tells the reflection layer which fields the sling actions have and which kinds there are. Each
 * concrete kind names `SlingActionInfo` as its base, even where the class really derives from a
 * template such as `BombKind`. The templates have no description of their own here, so their
 * fields are listed again with each kind that uses them. The fields common to all monster actions
 * come in through the description of `MonsterActionInfo`.
 */
#include "staticdata/records/battle/actions/SlingActionInfo.h"

#include "engine/reflect/Describe.h"

namespace Sling = Common::StaticData::SlingAction;

// A new kind needs an entry in this `SubKinds` list as well as a description of its own below. A
// field added to one of the shared templates has to be added to the description of each kind built
// on it, for instance to both `LockOnMissile` and `Missile` for `MissilesKind`. `Element` pairs a
// list with the name of one entry; both are strings, so renaming the member means changing them by
// hand.
DESCRIBE_RECORD(
    Sling::SlingActionInfo, (Common::StaticData::Action::MonsterActionInfo),
    (TableType, IsMovingAction, ActivateWhenNotHit),
    SubKinds<Sling::Bomb, Sling::ChainSlash, Sling::GiveShield, Sling::GrabMove, Sling::HomingMissile,
             Sling::Laser, Sling::LockOnLaser, Sling::LockOnMissile, Sling::Missile, Sling::MpGain,
             Sling::PenetrateRush, Sling::PushArea, Sling::Rush, Sling::ShotMonster, Sling::Slash,
             Sling::SummonMinion, Sling::TargetHeal, Sling::TouchAddBuff>())
DESCRIBE_RECORD(Sling::Bomb, (Sling::SlingActionInfo), (SplashInfos, TargetSelect, MaxActivateCount),
                Element("SplashInfos", "SplashInfo"))
DESCRIBE_RECORD(Sling::ChainSlash, (Sling::SlingActionInfo),
                (HitInfo, ReturnDistance, MaxChainCount, Offset, DelayActiveTime, ModelHeight,
                 PercentDamageForActor, PercentDamageForSummoner, ChainWithTeam, ComboActiveRadius))
DESCRIBE_RECORD(Sling::GiveShield, (Sling::SlingActionInfo), (MaxCount, ShieldAliveTurn))
DESCRIBE_RECORD(Sling::GrabMove, (Sling::SlingActionInfo),
                (StartTime, ThrowSpeed, DelayTime, PullingSpeed, Offset))
DESCRIBE_RECORD(Sling::HomingMissile, (Sling::SlingActionInfo),
                (CurvedMissileInfos, OffsetRandomtRate, MaxActivateCountAtATime, MaxActivateCount,
                 HomingTargetType, HomingTargetEffectPath),
                Element("CurvedMissileInfos", "CurvedMissileInfo"))
DESCRIBE_RECORD(Sling::Laser, (Sling::SlingActionInfo), (LaserInfos, CanDuplicateHit),
                Element("LaserInfos", "LaserInfo"))
DESCRIBE_RECORD(Sling::LockOnLaser, (Sling::SlingActionInfo), (LaserInfo))
DESCRIBE_RECORD(Sling::LockOnMissile, (Sling::SlingActionInfo), (MissileInfos),
                Element("MissileInfos", "MissileInfo"))
DESCRIBE_RECORD(Sling::Missile, (Sling::SlingActionInfo),
                (MissileInfos, IsChangeDirByTeam, MaxActivateCount, MaxMissileHitCountPerActor),
                Element("MissileInfos", "MissileInfo"))
DESCRIBE_RECORD(Sling::MpGain, (Sling::SlingActionInfo), (MaxActivateCount, MpAmount, MpEffect))
DESCRIBE_RECORD(Sling::PenetrateRush, (Sling::SlingActionInfo),
                (RushInfo, StraightPenetration, FixedDirection))
DESCRIBE_RECORD(Sling::PushArea, (Sling::SlingActionInfo), (TooltipHitcount, PushAreaInfos),
                Element("PushAreaInfos", "PushAreaInfo"))
DESCRIBE_RECORD(Sling::Rush, (Sling::SlingActionInfo), (RushInfo))
DESCRIBE_RECORD(Sling::ShotMonster, (Sling::SlingActionInfo),
                (MaxActivateCount, DiffDirectionAngleRange, BuffId, AttackerFreezeInfo))
DESCRIBE_RECORD(Sling::Slash, (Sling::SlingActionInfo), (HitInfo))
DESCRIBE_RECORD(Sling::SummonMinion, (Sling::SlingActionInfo), (AliveTurn, SummonInfos),
                Element("SummonInfos", "SummonInfo"))
DESCRIBE_RECORD(Sling::TargetHeal, (Sling::SlingActionInfo), (SelfHealing, Projectile))
DESCRIBE_RECORD(Sling::TouchAddBuff, (Sling::SlingActionInfo),
                (MaxActivateCount, BuffId, ToEnemy, ToTeam, ToMonster, ToSummoner))
