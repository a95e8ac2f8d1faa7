#pragma once

#include "foundation/shared/Vector3.h"
#include "staticdata/records/battle/actions/ActionParts.h"
#include "staticdata/tables/RecordPart.h"

#include <string>
#include <vector>

namespace Common::StaticData {

// How a battle is staged, apart from what the server decides. Times are in seconds.
struct DirectingInfo {
    struct CameraShakePresets {
        std::string HitWallId;
        std::string TurnEndWarningId;
        std::string FirstSkillMarkingId;
    };

    struct SkillInfo {
        struct SkillPhaseInfo {
            float MonsterSpeedRate = 0;
            float LastComboActiveTime = 0;
        };

        float SpeechBubbleDelay = 0;
        RecordPart<SkillPhaseInfo> PhaseInfo;
        std::string PickSkillMaskPath; // dims the arena while a skill's target is picked
        RecordPart<HitFreezeInfo> HitTheFirstTargetFreezeInfo;
    };

    // As the black side sees it.
    struct CameraInfo {
        struct CameraMoveInfo {
            Logic::Vector3 StartPosition;
            Logic::Vector3 EndPosition;
            float StartTime = 0;
            float Time = 0;
        };

        RecordPart<CameraMoveInfo> ZoomIn;
        RecordPart<CameraMoveInfo> ZoomOut;
    };

    // The steps by which the camera follows a pull toward the edge of the screen.
    struct InputCameraMoveInfo {
        bool Enable = false;
        std::vector<float> ScreenInnerRatios;
        std::vector<float> InputOuterZoomPosYs;
        std::vector<float> ActorInnerRatios;
        std::vector<float> ActorOuterMoveLengths;
        float TopYMultilpier = 0;
        float BottomYMultiplier = 0;
        float DirectionLockDistance = 0;
    };

    struct UIInfo {
        // Both ends count.
        struct CubeGoldSpriteInfo {
            int BeginGold = 0;
            int EndGold = 0;
            std::string SpriteName;
        };

        // The more hit points a monster has, the wider its gauge.
        float GetHpGaugeSize(int hp) const;
        // The pile that a cube shows for so much gold; empty when there is none.
        std::string GetCubeGoldSpriteName(int gold) const;

        float UsingHpRateSkillCostShowTime = 0;
        float UsingHpRateSkillActiveTime = 0;
        float ArenaResultDelayTime = 0;
        float HpGaugeMinSize = 0;
        float HpGaugeMaxSize = 0;
        int HpGaugeMinValue = 0;
        int HpGaugeMaxValue = 0;
        std::vector<RecordPart<CubeGoldSpriteInfo>> CubeGoldSpriteInfos;
    };

    struct ReviveInfo {
        float MonsterReviveInterval = 0;
        float PellixAnimationTime = 0;
    };

    struct PhaseTimeInfo {
        float SummonerFaintDelayTime = 0;
        float SummonerFaintProcessTime = 0;
    };

    // Ids of the shared curves
    struct MotionAnimationInfo {
        std::string SummonerDead;
        std::string FirstComboActionActivate;
    };
    struct CameraZoomInfo {
        std::string SummonerFaint;
        std::string SummonerProtection;
        std::string SummonerLose;
        std::string SummonerRevive;
        std::string FirstComboActionActivate;
    };

    // What flies from a dead monster to its summoner and hurts it.
    struct SummonerAttackWhenMonsterDeadInfo {
        RecordPart<Action::CurvedMissileInfo> Projectile;
        std::string CameraShakeId;
        RecordPart<HitFreezeInfo> Freeze;
        VAHeader HitEffectPath;
        VAHeader OverrideMyTeamProjectileEffect;
        VAHeader OverrideEnemyTeamProjectileEffect;
    };

    // What carries mana from a monster to its summoner.
    struct MonsterAliveGainMpInfo {
        RecordPart<Action::CurvedMissileInfo> Projectile;
        VAHeader MyTeamEffect;
        VAHeader EnemyTeamEffect;
        VAHeader HitEffect;
    };

    struct DamageFontInfo {
        struct IncreaseScaleByHpRate {
            float Min = 0;
            float Max = 0;
            float Scale = 0;
        };
        struct ActionMessageInfo {
            LocaleType Shot;
            LocaleType Kill;
            LocaleType PickShot;
            LocaleType Summon;
        };

        float IncreaseScaleWhenHit = 0;
        float ScaleTimeWhenHit = 0;
        float IncreaseTotalDamageScale = 0;
        float TotalDamageScaleTime = 0;
        std::vector<RecordPart<IncreaseScaleByHpRate>> IncreaseScaleByHpRates;
        RecordPart<ActionMessageInfo> ActionMessage;
    };

    float HittedSummonerScale = 0;
    float HittedSummonerAnimationTime = 0;
    float HittedMonsterScale = 0;
    float HittedMonsterAnimationTime = 0;
    float IgnoreHitShakeSpeed = 0; // a slower hit leaves the camera alone
    bool NormalReviveSummonerRotateToTarget = false;
    float NormalReviveSummonerRotateTime = 0;
    int TurnEndWarningCameraShakeTime = 0; // the last seconds of a turn
    float SanpingMoveSpeed = 0.2f;         // at which actors go where the server has them
    float SmallSizePressBoundMultiflier = 0;
    float MediumSizePressBoundMultiflier = 0;
    float LargeSizePressBoundMultiflier = 0;
    // A hit model fades to the hit colour, holds it and fades back.
    float HitColorChangeTime = 0;
    float HitColorTime = 0;
    float HitColorReturnTime = 0;
    float ActorToolTipPressTime = 0;
    float SkipTurnTime = 0;
    float SecondTurnTeamAppearDelayTime = 0;
    float WinDirectingDelayTime = 0;
    float FightUIDelayTime = 0;
    float GameStartDelayTime = 0;
    float TurnMessageDisplayTime = 0;
    std::vector<float> MonsterDeadIntervalTimes; // between the deaths of one turn
    int DontPressMonsterAlarmTurn = 0;
    int PauseWhenNoInputCheckSeconds = 180;
    bool ActivePauseWhenNoInput = true;
    RecordPart<CameraShakePresets> CameraShakePreset;
    RecordPart<SkillInfo> Skill;
    RecordPart<CameraInfo> Camera;
    RecordPart<InputCameraMoveInfo> InputCameraMove;
    RecordPart<UIInfo> UI;
    RecordPart<ReviveInfo> Revive;
    RecordPart<PhaseTimeInfo> PhaseTime;
    RecordPart<MotionAnimationInfo> MotionAnimation;
    RecordPart<CameraZoomInfo> CameraZoom;
    RecordPart<SummonerAttackWhenMonsterDeadInfo> SummonerAttackWhenMonsterDead;
    RecordPart<MonsterAliveGainMpInfo> MonsterAliveGainMp;
    RecordPart<DamageFontInfo> DamageFont;
};

}
