#pragma once

#include "staticdata/tables/KeyData.h"
#include "staticdata/tables/RecordPart.h"

#include <vector>

namespace Common::StaticData {

// How a flung monster moves: it slides (SlingInfo) or flies in an arc (ParabolicInfo).
struct MoveInfo : IntegerKeyData {
    // The speed against the top speed; 0 for a monster that has none.
    float GetSpeedRate(float speed) const { return MaxMovingSpeed == 0 ? 0 : speed / MaxMovingSpeed; }
    // What slows it down at that speed.
    float GetDampingSpeed(float speed) const {
        return MinDampingSpeed + GetSpeedRate(speed) * (MaxDampingSpeed - MinDampingSpeed);
    }

    float AttackSize = 0; // radius within which it hits
    bool StopWhenHit = false;
    float MaxMovingSpeed = 0;
    float MaxDampingSpeed = 0; // at top speed
    float MinDampingSpeed = 0; // near rest
    float HitDampingSpeed = 0;

protected:
    MoveInfo() = default;
};

struct SlingInfo : MoveInfo {
    float MinMovingSpeed = 0;
    bool IsPenetrateEnemy = false;
};

struct ParabolicInfo : MoveInfo {
    // Of a landing on top of a target.
    struct OverlapRateInfo {
        float OverlapRate = 0;
        float DamageRate = 0;
        float PushingRate = 0;
    };

    float FlightDuration = 0;
    float OverlapAttackSize = 0;
    std::vector<RecordPart<OverlapRateInfo>> OverlapRates;
    float PushingSpeed = 0;
    std::string HeightGraphPrefabPath;
};

// How fast monsters of one side push each other.
struct TeamPushingSpeedInfo : SizeTypeKeyData {
    float ActivatorMoveSpeedRate = 0;
    float MinSpeed = 0;
    float MaxSpeed = 0;
};

}
