#pragma once

#include "staticdata/records/battle/HitFreezeInfo.h"
#include "staticdata/tables/KeyData.h"
#include "staticdata/tables/RecordPart.h"
#include "staticdata/tables/VAHeader.h"

#include <string>
#include <vector>

namespace Common::StaticData {

// Changes some of an actor's numbers for a few turns. By how much stands in the buff table.
struct BuffInfo : StringKeyData {
    // The level of the rows that count.
    int GetLevel(int adderLevel) const { return FixedLevel != 0 ? FixedLevel : adderLevel; }

    bool IsEndToDie = false; // the holder dies when it ends
    int FixedLevel = 0;
    int MaxStackCount = 0;
    int AliveTurn = 0;
    bool IsDebuff = false;
    std::vector<VAHeader> EffectPathList; // for a stack of 1, of 2, ...
    VAHeader FirstNormalHitEffectPath;
    RecordPart<HitFreezeInfo> FirstNormalHitFreezeInfo;
    std::string FirstNormalHitCameraShakeId;
    std::vector<Types::StatusType> TypeList;
};

}
