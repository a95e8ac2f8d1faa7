#pragma once

namespace Hud {

// What the stars of a story stage ask for.
enum class MissionConditionType : int { StageClear, TurnCountCheck };

// One limit of shots, as the result lists it.
class StarConditionData {
public:
    int StepNumber = 0; // from 1, among the steps that have limits
    int TurnCount = 0;
    bool IsCleared = false; // kept, in a stage that was cleared
};

}
