/*
 * Describes the summoner's actions for reflection, with `NearAttack` as the one concrete kind and
 * the damage in a record apart.
 */
#include "staticdata/records/battle/actions/SummonerActionInfo.h"

#include "engine/reflect/Describe.h"

namespace Summoners = Common::StaticData::SummonerAction;

// The empty second argument stands for no base; the records below name theirs and list only their
// own fields.
DESCRIBE_RECORD(Summoners::SummonerActionClientInfo, (),
                (Name, DescText, SpeechText, ThumbnailSpriteName, HitActorShakeId, HitCameraShakeId,
                 HitEffectPath, RangeEffectPath, RotateInfo, FreezeInfo, AnimationStartTime))
DESCRIBE_RECORD(Summoners::SummonerActionInfo, (Common::StaticData::IntegerKeyData), (DamageType, ClientInfo),
                SubKinds<Summoners::NearAttack>())
DESCRIBE_RECORD(Summoners::NearAttack, (Summoners::SummonerActionInfo), (StartTime, Radius, WaitTime))
DESCRIBE_RECORD(Summoners::SummonerActionParam, (Common::StaticData::IntegerKeyTable), (Damage))
