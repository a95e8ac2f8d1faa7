/*
 * Describes the automatic actions to the reflection layer. AutoActionInfo names the kinds it can
 * turn out to be, and each kind names it as base. The templates behind the bomb, the chain slash
 * and the homing missile are not mentioned, so their fields are listed on the kinds themselves.
 */
#include "staticdata/records/battle/actions/AutoActionInfo.h"

#include "engine/reflect/Describe.h"

namespace Auto = Common::StaticData::AutoAction;

// A new kind needs a place in SubKinds as well as its own record below.
DESCRIBE_RECORD(
    Auto::AutoActionInfo, (Common::StaticData::Action::MonsterActionInfo),
    (ActiveType, TableType, IsMovingAction, DelayActionTime),
    SubKinds<Auto::IntervalActionAutoTargetHeal, Auto::IntervalActionBomb, Auto::IntervalActionChainSlash,
             Auto::IntervalActionHomingMissile, Auto::IntervalActionLaser>())
DESCRIBE_RECORD(Auto::IntervalActionAutoTargetHeal, (Auto::AutoActionInfo), (Projectile))
DESCRIBE_RECORD(Auto::IntervalActionBomb, (Auto::AutoActionInfo), (SplashInfos),
                Element("SplashInfos", "SplashInfo"))
DESCRIBE_RECORD(Auto::IntervalActionChainSlash, (Auto::AutoActionInfo),
                (HitInfo, ReturnDistance, MaxChainCount, Offset, DelayActiveTime, ModelHeight,
                 PercentDamageForActor, PercentDamageForSummoner))
DESCRIBE_RECORD(Auto::IntervalActionHomingMissile, (Auto::AutoActionInfo),
                (CurvedMissileInfos, OffsetRandomtRate), Element("CurvedMissileInfos", "CurvedMissileInfo"))
DESCRIBE_RECORD(Auto::IntervalActionLaser, (Auto::AutoActionInfo), (LaserInfos),
                Element("LaserInfos", "LaserInfo"))
