#pragma once

#include "foundation/shared/Types.h"
#include "foundation/shared/Vector3.h"
#include "staticdata/locale/LocaleType.h"
#include "staticdata/records/battle/HitFreezeInfo.h"
#include "staticdata/tables/KeyData.h"
#include "staticdata/tables/RecordPart.h"
#include "staticdata/tables/VAHeader.h"

#include <memory>

// The cards that stand in the arena.
namespace Common::StaticData::Actor {

struct PusingInfo {
    Types::SizeType SizeType = Types::SizeType::Small;
    float PushingRateToLarge = 0;
    float PushingRateToMedium = 0;
    float PushingRateToSmall = 0;
    float PushingDamageRate = 0;
};

struct ModelInfo {
    std::string AttackModelPath;     // while its team is the active one
    std::string DefenceModelPath;    // while it is not
    std::string ActiveTurnModelPath; // during its own turn
    Logic::Vector3 Offset;
    Logic::Vector3 HeaderOffset;
};

struct EffectInfo {
    VAHeader AppearEffectPath; // when it revives
    VAHeader IdleEffectPath;
    VAHeader ShotEffectPath;
    VAHeader ShotReadyEffectPath; // while the player pulls it back
    VAHeader ShotTrailEffectPath;
    VAHeader ShotEndEffectPath;
    VAHeader HitEffectPath; // on what it hits
    VAHeader DeadEffectPath;
    VAHeader ChangeAttackModeEffectPath;
    VAHeader ChangeDefenseModeEffectPath;
    VAHeader ActiveTurnIdleEffectPath;
    VAHeader PressActiveMonsterEffectPath;
    VAHeader BarrierEffectPath;
};

// Older files have an element for it.
struct SoundInfo {};

// A monster or a summoner. Of the ids of other records 0 means none.
struct ActorInfo : IntegerKeyData {
    // FormatError when `MoveInfoId` is no number.
    int GetMoveInfoId() const;
    float GetShadowSize() const { return ShadowSize == 0 ? DefenseSize + 1 : ShadowSize; }

    Types::ActorType Type = Types::ActorType::Actor;
    std::string SpriteName;
    std::string MoveInfoId = "0"; // a number for all that; read it with GetMoveInfoId
    int ComboActionInfoId = 0;
    int SlingActionInfoId = 0;
    int AutoActionInfoId = 0;
    int SummonerActionInfoId = 0;
    float DefenseSize = 0; // radius of the body
    float ComboSize = 0;   // radius within which its combo action can be set off
    RecordPart<Actor::PusingInfo> PusingInfo;
    bool HasBarrier = false;
    float BarrierRadius = 0;
    int AliveGainMp = 0; // for its summoner, while it lives
    Types::MonsterGrade MonsterGrade = Types::MonsterGrade::Common;
    int MinimumArena = 0;
    bool IsUsable = true;
    LocaleType CharacterName;
    std::string RaceName;
    RecordPart<ModelInfo> Model;
    RecordPart<EffectInfo> Effect = std::make_shared<EffectInfo>();
    RecordPart<SoundInfo> Sound = std::make_shared<SoundInfo>();
    std::string HitShakeId; // of itself, when it is hit
    std::string HitCameraShakeId;
    std::string StrongHitCameraShakeId;
    std::string HitArriveCameraShakeId;
    std::string NoHitArriveCameraShakeId;
    std::string DeadCameraShakeId;
    float RotateMinValue = 0;
    float RotateMaxValue = 0;
    bool IsHide = false; // in lists of cards
    RecordPart<HitFreezeInfo> FreezeInfo;
    RecordPart<HitFreezeInfo> StrongFreezeInfo;
    int ReviveTurn = 0;
    int PickShotTurn = 0;
    LocaleType DescText;
    std::string ComboActionExplanationVideoPath;
    std::string SlingActionExplanationVideoPath;
    std::string RevivePellix_ModelPath;
    int SummonerSkillId = 0;
    float ShadowSize = 0; // 0 goes by the size of the body: read it with GetShadowSize
    int GuideLineInfoId = 1;
};

// An actor's numbers at one level.
struct ActorTable : IntegerKeyTable {
    int Hp = 0;
    int HitDamage = 0;
    int SummonerHitDamage = 0;
    int ReduceSummonerHpWhenDead = 0;
};

struct MinionTable : IntegerKeyTable {
    int Hp = 0;
};

}
