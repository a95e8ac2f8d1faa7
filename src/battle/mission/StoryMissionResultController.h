#pragma once

#include "engine/base/Ref.h"
#include "foundation/events/battle/StageEvents.h"
#include "foundation/shared/Types.h"

#include <map>
#include <memory>
#include <string>
#include <vector>

namespace Hud {
class MissionStarsContainer;
}

namespace Battle {

// Keeps the stars of a story stage: one goes whenever a step runs past one of its limits of shots. At the end
// it stores the best count, and tells the result screen.
class StoryMissionResultController {
public:
    using TeamType = Common::Types::TeamType;
    using EndMissionType = Common::Types::EndMissionType;

    // The table of stars has a row of this id.
    explicit StoryMissionResultController(int missionId);

    void ChangeStep(int stepIndex);
    void ChangeTurn(TeamType team);
    void OnShot(TeamType team);
    void End(EndMissionType endMissionType);

private:
    struct Limit {
        int Shots = 0;
        bool IsKept = true;
    };
    struct StepLimits {
        int StepIndex = 0;
        std::vector<Limit> Limits;
    };

    void Reset();
    void DecreaseStar();
    void UpdateUI();
    std::string GetConditionText();
    Limit* CurrentLimit(); // none when the step has no more
    int& TurnCount();      // the number of the player's current shot in this step
    void StoreBestStars() const;
    std::vector<std::shared_ptr<Events::StarConditionData>> GoalRows(bool isCleared) const;
    float TopRate() const;

    int _missionId;
    Events::MissionConditionType _missionConditionType = Events::MissionConditionType::StageClear;
    int _starCount = 0;
    std::map<int, int> _turnCounts; // by step
    size_t _infoIndex = 0;
    int _stepIndex = 0;
    std::vector<StepLimits> _infos;
    Engine::Ref<Hud::MissionStarsContainer> _missionStarsContainer;
};

}
