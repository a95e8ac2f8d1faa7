/*
 * Stands between the computer opponent and whoever listens to it. Turn changes go in to the AI,
 * and the AI's skills and drags come back through the handler methods, which pass them to each
 * registered handler in the order of registration. Create has to come before turn changes have any
 * effect, and Release cuts the links on both sides.
 */
#include "battle/ai/AIController.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorContainer.h"
#include "foundation/core/Debug.h"
#include "foundation/util/TypesHelper.h"
#include "online/player/MyInfo.h"

namespace Battle {

using namespace Engine;
using Common::Types::TeamType;
using Lobby::MyInfo;

Ref<AbstractAI> AIController::Create(const std::string& aiId) {
    // The AI gets this controller as its handler, so what it does comes back here.
    const Ref<AbstractAI> ai = AbstractAI::Create(aiId, this, MyInfo::Instance()->GetEnemyTeamType(),
                                                  _actorContainer, _statusController);
    if (!ai) {
        Debug::LogError("AI create failed, Id : " + aiId);
        return nullptr;
    }
    return _ai = ai;
}

void AIController::Release() {
    // The handlers go first, so that nothing the AI does while it is released can reach them.
    _handlers.clear();
    if (_ai)
        _ai->Release();
    _ai = nullptr;
    _useSkillId = 0;
    _skillTargetSerial = 0;
}

bool AIController::IsAITurn() const {
    return !MyInfo::Instance()->IsOurTeam(_actorContainer.CurrentTurnActor());
}

void AIController::OnChangeTurn(TeamType team, bool turnSkipped) {
    if (!_ai)
        return;
    // The AI must hear of the turn before it shoots, since this call brings its skills and its
    // shot host up to date.
    _ai->OnChangeTurn(team, turnSkipped);
    if (team == _ai->Team() && HasAShot(team))
        _ai->DoShot();
}

// Reads `_ai` unchecked, so call it only while there is one. A shot needs a monster that may shoot
// and an opposing summoner who is still alive.
bool AIController::HasAShot(TeamType team) const {
    const Ref<Actor> opponent = _actorContainer.GetSummoner(Common::Types::Helper::GetEnemyTeam(team));
    return !_ai->ShotableMonsters().empty() && opponent && !opponent->IsDead();
}

void AIController::OnUseSkill(int skillId, int targetSerial) {
    // Stored before the handlers are told, so one that asks for the last skill already sees this
    // one.
    _useSkillId = skillId;
    _skillTargetSerial = targetSerial;
    for (IAIHandler* handler : _handlers)
        handler->OnUseSkill(skillId, targetSerial);
}

bool AIController::OnShotReleased(const InputReleaseData& data, InputReleaseData& outData) {
    outData = data;
    for (IAIHandler* handler : _handlers) {
        // Each handler writes to a copy of its own, so none can change what the AI gets back or
        // what the next handler is given.
        InputReleaseData unheeded = data;
        handler->OnShotReleased(data, unheeded);
    }
    return true;
}

bool AIController::OnShotInputChanged(int monsterSerial, Common::Types::SyncArrowState state,
                                      glm::vec3 worldPosition) {
    for (IAIHandler* handler : _handlers)
        handler->OnShotInputChanged(monsterSerial, state, worldPosition);
    return true;
}

bool AIController::OnChangeShotActor(int monsterSerial) {
    for (IAIHandler* handler : _handlers)
        handler->OnChangeShotActor(monsterSerial);
    return true;
}

bool AIController::OnActiveToggledInstantSkill(int monsterSerial) {
    for (IAIHandler* handler : _handlers)
        handler->OnActiveToggledInstantSkill(monsterSerial);
    return true;
}

}
