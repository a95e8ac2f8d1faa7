#pragma once

#include "battle/arena/IMission.h"
#include "engine/base/Ref.h"
#include "protocol/Messages.h"

#include <string>
#include <vector>

namespace Common::StaticData::Mission {
struct ArenaMissionInfo;
}

namespace Battle {

class ConditionController;
class StepController;
class StoryMissionResultController;

// Joins the script of the selected mission to its battle: seats the AI, starts the steps, keeps the gate at
// the end of each turn and the stars, and passes the script's requests on to the session. In any other battle
// it stays inactive.
class MissionController final : public Engine::Object, public IMission {
public:
    using TeamType = Common::Types::TeamType;
    using EndMissionType = Common::Types::EndMissionType;

    // The session's MissionMaker.
    static std::unique_ptr<IMission> Create(ArenaEntity& arena);
    explicit MissionController(ArenaEntity& arena);
    ~MissionController() override;

    bool Active() const override { return _missionInfo != nullptr; }
    bool TurnLimitOn() const override { return _missionInfo == nullptr; }
    bool TurnEndAvailable() const override { return _turnEndAvailable; }
    bool StepResetDone() const override;
    bool NeedShowAppearDirecting() const override;

    void AddHandler(IMissionHandler* handler) override { _handlers.push_back(handler); }

    void ChangeTurn(TeamType team) override;
    void OnShot(TeamType team) override;
    void StageEnd() override;

    void OnResetMission(int stepIndex) override;
    void OnRetryMission() override;
    void OnEndMission(EndMissionType type) override;

private:
    void SetUp();
    void StartScript();
    bool IsStory() const;

    void OnCountDownFinish();
    void OnGameStartReady();
    void OnArenaEnd(TeamType winner);

    void OnRequestResetMission(int stepIndex, const std::vector<std::string>& clientParam);
    void OnSetClientStepIndex(int stepIndex);
    void OnRetry();
    void OnRequestEndMission(EndMissionType type);
    void OnRequestSend(const Common::Protocol::Message& message);
    void OnStopTurnEnd(bool stop) { _turnEndAvailable = !stop; }

    ArenaEntity& _arenaEntity;
    std::shared_ptr<const Common::StaticData::Mission::ArenaMissionInfo> _missionInfo;
    std::vector<IMissionHandler*> _handlers;
    Engine::Ref<StepController> _stepController;
    std::unique_ptr<StoryMissionResultController> _storyMissionResultController; // of a stage with stars
    std::unique_ptr<ConditionController> _conditionController;                   // none in a replay
    bool _turnEndAvailable = false;
    EndMissionType _endMissionType = EndMissionType::Fail;
};

}
