/*
 * Describes the monster card's enums and records for reflection. The enums come first, then the
 * nested parts, and last the keyed record that gathers them. The types live in the nested Tooltip
 * namespace, reached here through an alias, which is why the key base is written with its full
 * name.
 */
#include "staticdata/records/battle/MonsterTooltipInfo.h"

#include "engine/reflect/Describe.h"

namespace Tooltips = Common::StaticData::Tooltip;

// Enumerators are described by name. NONE is -1 in MonsterTooltipType, so TargetCount is 0, and it
// is also what a default-built TooltipInfo holds.
DESCRIBE_ENUM(Tooltips::MonsterCategory, (Attack, Hp, Balance, Special))
DESCRIBE_ENUM(Tooltips::ActionType, (Sling, Combo, Auto))
DESCRIBE_ENUM(Tooltips::MonsterTooltipType,
              (NONE, TargetCount, Distance, HitCount, Radius, Count, LaserRadius, LaserDistance,
               DamageForActor, DamageForSummoner, AreaDamageForActor, AreaDamageForSummoner, MinionCount,
               MinionHp, SealComboActionTurn, MaxChainCount, ReturnDistance, MissileCount, MaxShootCount,
               AliveTurn, GainMp, Shield, PercentDamageForActor, PercentDamageForSummoner, Width, Height,
               NormalDamageRate, AliveGainMp, EachMpCount, AddNormalDamageToMonster,
               AddNormalDamageToSummoner, IncreaseHitDamping, PushDamageRate, IncreaseDamageRate,
               TotalDamageForActor, TotalDamageForSummoner, TargetHeal))
DESCRIBE_RECORD(Tooltips::MonsterTooltipInfo::TooltipInfo, (), (SpriteName, TooltipType, Title, ValueType))
DESCRIBE_RECORD(Tooltips::MonsterTooltipInfo::AbilityInfo, (),
                (MaxScore, Hp, SlingActionDamage, ComboActionDamage, Range, Utility))
DESCRIBE_RECORD(Tooltips::MonsterTooltipInfo::MajorInfo, (), (SlingActionParams, ComboActionParams))
DESCRIBE_RECORD(Tooltips::MonsterTooltipInfo::DescriptionInfo, (), (Name, Description))
DESCRIBE_RECORD(Tooltips::MonsterTooltipInfo, (Common::StaticData::IntegerKeyData),
                (CategoryType, Ability, MajorInfoParam, SlingActionParams, ComboActionParams,
                 IntroduceDescription, ComboActionDescription, SlingActionDescription, AutoActionDescription))
