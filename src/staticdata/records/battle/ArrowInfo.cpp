/*
 * Converts how far a pull goes into a level and into an extra shake scale, both in whole steps,
 * and describes the aiming record with its nested parts.
 */
#include "staticdata/records/battle/ArrowInfo.h"

#include "engine/reflect/Describe.h"

#include <algorithm>
#include <cmath>

namespace Common::StaticData {

// The product is cut down, not rounded: with 5 levels, 0.5 gives 2 and 0.1 gives 0, raised to 1.
// The top level needs a full pull of 1, and a rate above 1 is not capped.
int ArrowInfo::GetShotRateLevel(float rate) const {
    return std::max(1, int(rate * float(MaxShotRateLevel)));
}

// With threshold 0.5 and increment 0.2, a rate of 0.75 is two whole tenths above, so 0.4.
std::optional<float> ArrowInfo::GetAddedShakeScale(float rate) const {
    if (rate <= PullingShakeThreshold)
        return std::nullopt;
    // Less than a tenth above gives 0, which differs from no value.
    return PullingShakeScaleIncrement * std::trunc((rate - PullingShakeThreshold) * 10);
}

}

using namespace Common::StaticData;

DESCRIBE_RECORD(ArrowInfo::ActorClickRadiusInfo, (), (Type, Radius))
DESCRIBE_RECORD(ArrowInfo::GuideLineInfo, (),
                (SmallMonsterBoundCount, LargeMonsterBoundCount, WallBoundCount, MoveWidth, MovedCount,
                 MoveDelayTime, CompleteColor, WaitDisableTime, CompleteTime))
DESCRIBE_RECORD(ArrowInfo::CorrectionInfo, (), (VerifyTime, AllowableAngle))
DESCRIBE_RECORD(ArrowInfo::LockInfo, (), (VerifyTime, MaxDiffAngle))
DESCRIBE_RECORD(ArrowInfo::UnlockInfo, (), (InvalidLockElapsedTime, MinDiffAngle))
DESCRIBE_RECORD(ArrowInfo, (),
                (MaxShotRateLevel, ShotRateColors, ShotRates, PullingShakeId, PullingShakeThreshold,
                 PullingShakeScaleIncrement, MinDragDistance, MaxDragDistance, ForceMaxShotRate,
                 DragCancelAreaMaxSizeRate, DragCancelArenaGrowingDistance, SyncIntervalTime,
                 ActorClickRadius, GuideLine, ArrowSensitivity, Correction, Lock, Unlock),
                Element("ShotRateColors", "ShotRateColor"), Element("ShotRates", "ShotRate"))
