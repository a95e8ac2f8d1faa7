#pragma once

#include "battle/ai/AbstractAI.h"
#include "battle/ai/IAIHandler.h"

#include <string>
#include <vector>

namespace Battle {

class ActorContainer;
class IStatusController;

// The seat of the computer opponent, which every battle has and most leave empty. It tells the AI when to
// play, and passes on what that does to the handlers, who send it to the server as they would a player's.
class AIController final : public Engine::Object, public IAIHandler {
public:
    AIController(ActorContainer& actorContainer, IStatusController& statusController)
        : _actorContainer(actorContainer), _statusController(statusController) {}

    // It plays against the player. None, and a line in the log, for an unknown id.
    Engine::Ref<AbstractAI> Create(const std::string& aiId);
    void AddHandler(IAIHandler* handler) { _handlers.push_back(handler); } // it must stay until Release
    // The battle is over: whatever the AI still does reaches nobody.
    void Release();

    bool Active() const { return static_cast<bool>(_ai); }
    Engine::Ref<AbstractAI> AI() const { return _ai; }
    bool IsAITurn() const;
    // Of the AI's last use of a skill.
    int UseSkillId() const { return _useSkillId; }
    int SkillTargetSerial() const { return _skillTargetSerial; }

    void OnChangeTurn(Common::Types::TeamType team, bool turnSkipped);

    // What the AI does. Nothing of it is refused.
    void OnUseSkill(int skillId, int targetSerial) override;
    bool OnShotReleased(const InputReleaseData& data, InputReleaseData& outData) override;
    bool OnShotInputChanged(int monsterSerial, Common::Types::SyncArrowState state,
                            glm::vec3 worldPosition) override;
    bool OnChangeShotActor(int monsterSerial) override;
    bool OnSelectActor(int serial) override { return true; }
    bool OnActiveToggledInstantSkill(int monsterSerial) override;

private:
    bool HasAShot(Common::Types::TeamType team) const;

    ActorContainer& _actorContainer;
    IStatusController& _statusController;
    std::vector<IAIHandler*> _handlers;
    Engine::Ref<AbstractAI> _ai;
    int _useSkillId = 0;
    int _skillTargetSerial = 0;
};

}
