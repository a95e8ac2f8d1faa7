/*
 * Registers the aim preview enums and records with the reflection layer. ActionData lists the
 * concrete kinds that an entry of a bundle's data may be, and each kind names its direct base and
 * adds just its own fields. IntervalActionSingleHitPushModel therefore gets its fields through
 * SingleHitPushModel and SingleHitModel, not through AutoActionModel. Element pairs a list with
 * the name of its items, which is "Bundle" for action and "Action" for data.
 */
#include "staticdata/records/battle/actions/ActionAreaInfo.h"

#include "engine/reflect/Describe.h"

namespace Preview = Common::StaticData::PreviewActionAreaInfo;

// The lists repeat the header's enumerators by hand, so a new one has to be added in both places.
// In HitType, Begin and SingleHit are both 0, so the number alone cannot tell which of the two
// names was meant; End comes out as 4.
DESCRIBE_ENUM(Preview::TriggerType, (Sling, Combo, Auto))
DESCRIBE_ENUM(Preview::HitType, (Begin, SingleHit, MultiHit, AllHit, AutoHit, End))
DESCRIBE_ENUM(Preview::SingleHitType,
              (Hit, Self, Push, NearSlash, NearPush, NearPushArea, DirectionHit, MoveObject, NearOther))
DESCRIBE_ENUM(Preview::AllHitType, (Self, HomingMissile))
DESCRIBE_ENUM(Preview::MultiHitType, (None, Missiles))
DESCRIBE_ENUM(Preview::HitTarget, (None, Wall, Our, Enemy, All))
DESCRIBE_ENUM(Preview::AutoActionType,
              (IntervalActionBomb, IntervalActionHomingMissile, IntervalActionAutoTargetHeal,
               IntervalActionLaser, IntervalActionNearSlash))
DESCRIBE_ENUM(Preview::CoordinateType, (World, Local))
DESCRIBE_RECORD(Preview::FixedOffset, (), (type, position))
DESCRIBE_RECORD(Preview::Rotation, (), (type, angle))
DESCRIBE_RECORD(Preview::AppointColor, (), (ourColor, enemyColor))
DESCRIBE_RECORD(Preview::ActionData, (), (id, effectPath, triggerType, fixedOffset, rotation, scale, color),
                SubKinds<Preview::SingleHitModel, Preview::SingleHitPushModel,
                         Preview::SingleHitMoveObjectModel, Preview::MultiHitModel, Preview::AllHitModel,
                         Preview::AutoActionModel, Preview::IntervalActionBomb,
                         Preview::IntervalActionHomingMissile, Preview::IntervalActionSingleHitPushModel>())
DESCRIBE_RECORD(Preview::SingleHitModel, (Preview::ActionData), (actionType, index, renderDuration))
DESCRIBE_RECORD(Preview::SingleHitPushModel, (Preview::SingleHitModel), (hitTarget, distance, searchDistance))
DESCRIBE_RECORD(Preview::SingleHitMoveObjectModel, (Preview::SingleHitModel),
                (hitTarget, distance, searchDistance, speed))
DESCRIBE_RECORD(Preview::MultiHitModel, (Preview::ActionData), (actionType, index, speed, renderDuration))
DESCRIBE_RECORD(Preview::AllHitModel, (Preview::ActionData), (actionType, hitTarget))
DESCRIBE_RECORD(Preview::AutoActionModel, (Preview::ActionData), (AutoActionType))
DESCRIBE_RECORD(Preview::IntervalActionBomb, (Preview::AutoActionModel), (radius))
DESCRIBE_RECORD(Preview::IntervalActionHomingMissile, (Preview::AutoActionModel), (hitTarget))
DESCRIBE_RECORD(Preview::IntervalActionSingleHitPushModel, (Preview::SingleHitPushModel), (AutoActionType))
DESCRIBE_RECORD(Preview::Action, (), (hitType, data), Element("data", "Action"))
DESCRIBE_RECORD(Preview::ActionAreaInfo, (Common::StaticData::IntegerKeyData), (action),
                Element("action", "Bundle"))
