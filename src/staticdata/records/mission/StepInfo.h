#pragma once

#include "foundation/shared/Types.h"
#include "foundation/shared/Vector2.h"
#include "staticdata/locale/LocaleType.h"
#include "staticdata/records/battle/WallInfo.h"
#include "staticdata/records/mission/ConditionInfo.h"
#include "staticdata/tables/RecordPart.h"

#include <vector>

namespace Common::StaticData::Mission {

// An actor that comes, goes or is put back when a step starts.
struct SummonInfo {
    Types::MissionSummonType Type = Types::MissionSummonType::Undefined;
    Types::TeamType Team = Types::TeamType::Black;
    int Id = 0; // of its card
    int Level = 1;
    int Hp = 0;
    int PickShotTurn = 0;
    int FaintTurn = 0;
    Logic::Vector2 Position;
    Logic::Vector2 Direction;
};

struct StepInfo {
    LocaleType Description;
    int StartMp = -1; // -1 keeps the mana
    bool SkillCoolTimeReset = true;
    bool ResetMpIncreasement = true;
    bool Snapping = false;
    int ResetStepIndex = -1; // where a retry goes back to; -1 is this step
    std::vector<SummonInfo> SummonInfos;
    std::vector<RecordPart<WallInfo>> WallInfos;
    std::vector<RecordPart<ConditionInfo>> Conditions;
};

}
