/*
 * Works out two details of the battle display from tuning data, the size of a health gauge and the
 * sprite for a pile of gold, and describes the whole directing record for reflection. Both methods
 * only read their UIInfo and depend on no earlier call. The descriptions list nested types by
 * their full path, each inner part ahead of the one that holds it.
 */
#include "staticdata/records/battle/DirectingInfo.h"

#include "engine/reflect/Describe.h"

#include <algorithm>
#include <cmath>

namespace Common::StaticData {

// Maps health linearly onto the gauge's sizes. With values 1000 to 3000 and sizes 50 to 100, 1500
// health is a share of 0.25 and gives 62.5.
float DirectingInfo::UIInfo::GetHpGaugeSize(int hp) const {
    // Both ends become floats before the subtraction, so it can't overflow int and the division
    // below keeps its fraction.
    const float range = float(HpGaugeMaxValue) - float(HpGaugeMinValue);
    // The clamp holds health outside the range at the nearest end: in the example above, 5000
    // gives size 100. A range that is empty or reversed takes share 0, and so the minimum size,
    // which also avoids dividing by zero.
    const float share = range > 0 ? std::clamp((float(hp) - float(HpGaugeMinValue)) / range, 0.f, 1.f) : 0;
    return std::lerp(HpGaugeMinSize, HpGaugeMaxSize, share);
}

// Both ends of a pile's range belong to it. With piles 0 to 99 and 100 to 499, 99 takes the first
// and 100 the second. Where ranges overlap, the earlier pile in the list wins, so their order
// matters.
std::string DirectingInfo::UIInfo::GetCubeGoldSpriteName(int gold) const {
    for (const auto& pile : CubeGoldSpriteInfos)
        if (pile->BeginGold <= gold && gold <= pile->EndGold)
            return pile->SpriteName;
    // Reached when the amount falls in a gap, lies outside all ranges, or the list is empty.
    return "";
}

}

using namespace Common::StaticData;

// Names are repeated exactly as the structs spell them, including TopYMultilpier and
// SanpingMoveSpeed, so a rename must cover both.
DESCRIBE_RECORD(DirectingInfo::CameraShakePresets, (), (HitWallId, TurnEndWarningId, FirstSkillMarkingId))
DESCRIBE_RECORD(DirectingInfo::SkillInfo::SkillPhaseInfo, (), (MonsterSpeedRate, LastComboActiveTime))
DESCRIBE_RECORD(DirectingInfo::SkillInfo, (),
                (SpeechBubbleDelay, PhaseInfo, PickSkillMaskPath, HitTheFirstTargetFreezeInfo))
DESCRIBE_RECORD(DirectingInfo::CameraInfo::CameraMoveInfo, (), (StartPosition, EndPosition, StartTime, Time))
DESCRIBE_RECORD(DirectingInfo::CameraInfo, (), (ZoomIn, ZoomOut))
DESCRIBE_RECORD(DirectingInfo::InputCameraMoveInfo, (),
                (Enable, ScreenInnerRatios, InputOuterZoomPosYs, ActorInnerRatios, ActorOuterMoveLengths,
                 TopYMultilpier, BottomYMultiplier, DirectionLockDistance),
                Element("ScreenInnerRatios", "ScreenInnerRatio"),
                Element("InputOuterZoomPosYs", "InputOuterZoomPosY"),
                Element("ActorInnerRatios", "ActorInnerRatio"),
                Element("ActorOuterMoveLengths", "ActorOuterMoveLength"))
DESCRIBE_RECORD(DirectingInfo::UIInfo::CubeGoldSpriteInfo, (), (BeginGold, EndGold, SpriteName))
DESCRIBE_RECORD(DirectingInfo::UIInfo, (),
                (UsingHpRateSkillCostShowTime, UsingHpRateSkillActiveTime, ArenaResultDelayTime,
                 HpGaugeMinSize, HpGaugeMaxSize, HpGaugeMinValue, HpGaugeMaxValue, CubeGoldSpriteInfos),
                Element("CubeGoldSpriteInfos", "CubeGoldSpriteInfo"))
DESCRIBE_RECORD(DirectingInfo::ReviveInfo, (), (MonsterReviveInterval, PellixAnimationTime))
DESCRIBE_RECORD(DirectingInfo::PhaseTimeInfo, (), (SummonerFaintDelayTime, SummonerFaintProcessTime))
DESCRIBE_RECORD(DirectingInfo::MotionAnimationInfo, (), (SummonerDead, FirstComboActionActivate))
DESCRIBE_RECORD(DirectingInfo::CameraZoomInfo, (),
                (SummonerFaint, SummonerProtection, SummonerLose, SummonerRevive, FirstComboActionActivate))
DESCRIBE_RECORD(DirectingInfo::SummonerAttackWhenMonsterDeadInfo, (),
                (Projectile, CameraShakeId, Freeze, HitEffectPath, OverrideMyTeamProjectileEffect,
                 OverrideEnemyTeamProjectileEffect))
DESCRIBE_RECORD(DirectingInfo::MonsterAliveGainMpInfo, (),
                (Projectile, MyTeamEffect, EnemyTeamEffect, HitEffect))
DESCRIBE_RECORD(DirectingInfo::DamageFontInfo::IncreaseScaleByHpRate, (), (Min, Max, Scale))
DESCRIBE_RECORD(DirectingInfo::DamageFontInfo::ActionMessageInfo, (), (Shot, Kill, PickShot, Summon))
DESCRIBE_RECORD(DirectingInfo::DamageFontInfo, (),
                (IncreaseScaleWhenHit, ScaleTimeWhenHit, IncreaseTotalDamageScale, TotalDamageScaleTime,
                 IncreaseScaleByHpRates, ActionMessage),
                Element("IncreaseScaleByHpRates", "IncreaseScaleByHpRate"))
DESCRIBE_RECORD(DirectingInfo, (),
                (HittedSummonerScale, HittedSummonerAnimationTime, HittedMonsterScale,
                 HittedMonsterAnimationTime, IgnoreHitShakeSpeed, NormalReviveSummonerRotateToTarget,
                 NormalReviveSummonerRotateTime, TurnEndWarningCameraShakeTime, SanpingMoveSpeed,
                 SmallSizePressBoundMultiflier, MediumSizePressBoundMultiflier, LargeSizePressBoundMultiflier,
                 HitColorChangeTime, HitColorTime, HitColorReturnTime, ActorToolTipPressTime, SkipTurnTime,
                 SecondTurnTeamAppearDelayTime, WinDirectingDelayTime, FightUIDelayTime, GameStartDelayTime,
                 TurnMessageDisplayTime, MonsterDeadIntervalTimes, DontPressMonsterAlarmTurn,
                 PauseWhenNoInputCheckSeconds, ActivePauseWhenNoInput, CameraShakePreset, Skill, Camera,
                 InputCameraMove, UI, Revive, PhaseTime, MotionAnimation, CameraZoom,
                 SummonerAttackWhenMonsterDead, MonsterAliveGainMp, DamageFont))
