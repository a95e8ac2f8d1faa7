/*
 * Turns an actor's textual move id into a number and describes the actor records and their level
 * tables for reflection. The id is kept as text in the record and is parsed anew on each call, so
 * a bad one shows up when it is first read through the getter.
 */
#include "staticdata/records/battle/ActorInfo.h"

#include "engine/base/NumberText.h"
#include "engine/reflect/Describe.h"

#include <fmt/format.h>

namespace Common::StaticData::Actor {

// The text "12" gives 12, and the default "0" gives 0, which means no move record.
int ActorInfo::GetMoveInfoId() const {
    try {
        // The bounds are those of int, so the cast can't cut off a parsed value.
        return int(Engine::ParseInteger(MoveInfoId, std::numeric_limits<int>::min(),
                                        std::numeric_limits<int>::max()));
    } catch (const Engine::Error& error) {
        // The parser's message doesn't know which record it came from, so the actor's Id is put in
        // front before the error goes on to the caller.
        throw Engine::FormatError(fmt::format("MoveInfoId of actor {}: {}", Id, error.what()));
    }
}

}

namespace Actors = Common::StaticData::Actor;

// The Actors prefix keeps these types apart from others of the same name, such as the SoundInfo
// directly in Common::StaticData.
DESCRIBE_RECORD(Actors::PusingInfo, (),
                (SizeType, PushingRateToLarge, PushingRateToMedium, PushingRateToSmall, PushingDamageRate))
DESCRIBE_RECORD(Actors::ModelInfo, (),
                (AttackModelPath, DefenceModelPath, ActiveTurnModelPath, Offset, HeaderOffset))
DESCRIBE_RECORD(Actors::EffectInfo, (),
                (AppearEffectPath, IdleEffectPath, ShotEffectPath, ShotReadyEffectPath, ShotTrailEffectPath,
                 ShotEndEffectPath, HitEffectPath, DeadEffectPath, ChangeAttackModeEffectPath,
                 ChangeDefenseModeEffectPath, ActiveTurnIdleEffectPath, PressActiveMonsterEffectPath,
                 BarrierEffectPath))
DESCRIBE_RECORD(Actors::SoundInfo, (), ())
DESCRIBE_RECORD(Actors::ActorInfo, (Common::StaticData::IntegerKeyData),
                (Type, SpriteName, MoveInfoId, ComboActionInfoId, SlingActionInfoId, AutoActionInfoId,
                 SummonerActionInfoId, DefenseSize, ComboSize, PusingInfo, HasBarrier, BarrierRadius,
                 AliveGainMp, MonsterGrade, MinimumArena, IsUsable, CharacterName, RaceName, Model, Effect,
                 Sound, HitShakeId, HitCameraShakeId, StrongHitCameraShakeId, HitArriveCameraShakeId,
                 NoHitArriveCameraShakeId, DeadCameraShakeId, RotateMinValue, RotateMaxValue, IsHide,
                 FreezeInfo, StrongFreezeInfo, ReviveTurn, PickShotTurn, DescText,
                 ComboActionExplanationVideoPath, SlingActionExplanationVideoPath, RevivePellix_ModelPath,
                 SummonerSkillId, ShadowSize, GuideLineInfoId),
                Element("DescText", "DescTextList"))

DESCRIBE_RECORD(Actors::ActorTable, (Common::StaticData::IntegerKeyTable),
                (Hp, HitDamage, SummonerHitDamage, ReduceSummonerHpWhenDead))
DESCRIBE_RECORD(Actors::MinionTable, (Common::StaticData::IntegerKeyTable), (Hp))
