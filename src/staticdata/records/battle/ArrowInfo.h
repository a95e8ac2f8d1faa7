#pragma once

#include "foundation/shared/Types.h"
#include "staticdata/tables/RecordPart.h"

#include <optional>
#include <string>
#include <vector>

namespace Common::StaticData {

// How aiming feels. Angles are in degrees, times in seconds.
struct ArrowInfo {
    struct ActorClickRadiusInfo {
        Types::SizeType Type = Types::SizeType::Small;
        float Radius = 0;
    };
    struct GuideLineInfo {
        // Rebounds that are shown. "Large" are the monsters that stop at their first hit.
        int SmallMonsterBoundCount = 0;
        int LargeMonsterBoundCount = 0;
        int WallBoundCount = 0;
        int MoveWidth = 0;
        // The colour that runs along the line
        int MovedCount = 0;
        float MoveDelayTime = 0;
        std::string CompleteColor;
        // Its going after the release
        float WaitDisableTime = 0;
        float CompleteTime = 0;
    };
    // A finger slips as it lifts, so the shot takes the aim of a moment before.
    struct CorrectionInfo {
        float VerifyTime = 0;
        float AllowableAngle = 0;
    };
    // An aim that is held still locks.
    struct LockInfo {
        float VerifyTime = 0;
        float MaxDiffAngle = 0;
    };
    struct UnlockInfo {
        float InvalidLockElapsedTime = 0;
        float MinDiffAngle = 0;
    };

    // These take how far a pull goes, from 0 to 1. Levels begin at 1.
    int GetShotRateLevel(float rate) const;
    // What is added to the scale of the pulled monster's shake; none while it does not shake.
    std::optional<float> GetAddedShakeScale(float rate) const;

    int MaxShotRateLevel = 0;
    // One for each level
    std::vector<std::string> ShotRateColors;
    std::vector<float> ShotRates;
    std::string PullingShakeId;
    float PullingShakeThreshold = 0;
    float PullingShakeScaleIncrement = 0;
    float MinDragDistance = 0;
    float MaxDragDistance = 0;
    bool ForceMaxShotRate = false;
    float DragCancelAreaMaxSizeRate = 0;
    float DragCancelArenaGrowingDistance = 0;
    float SyncIntervalTime = 0; // between the aims that the opponent is sent
    std::vector<RecordPart<ActorClickRadiusInfo>> ActorClickRadius;
    RecordPart<GuideLineInfo> GuideLine;
    float ArrowSensitivity = 0.1f;
    RecordPart<CorrectionInfo> Correction;
    RecordPart<LockInfo> Lock;
    RecordPart<UnlockInfo> Unlock;
};

}
