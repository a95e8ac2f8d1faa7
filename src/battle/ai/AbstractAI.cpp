#include "battle/ai/AbstractAI.h"

#include "battle/ai/AIController.h"
#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorContainer.h"

#include <map>

namespace Battle {

using namespace Engine;

namespace {

template <class Kind>
Ref<AbstractAI> AddKind(SceneObject& object) {
    return object.Add<Kind>();
}

// By the `AIId` of a mission.
const std::map<std::string, Ref<AbstractAI> (*)(SceneObject&)> Kinds = {
    {"DummyAI", &AddKind<DummyAI>},
};

}

Ref<AbstractAI> AbstractAI::Create(const std::string& aiId, Ref<AIController> aiHandler,
                                   Common::Types::TeamType team, ActorContainer& actorContainer,
                                   IStatusController& statusController) {
    const auto kind = Kinds.find(aiId);
    if (kind == Kinds.end())
        return nullptr;
    const Ref<AbstractAI> ai = kind->second(*SceneObject::Create(aiId));
    ai->_aiHandler = aiHandler;
    ai->_team = team;
    ai->_actorContainer = &actorContainer;
    ai->_statusController = &statusController;
    ai->Init();
    return ai;
}

bool AbstractAI::CanShotByShotInfo() const {
    if (_reservedShotInfos.empty())
        return false;
    const Ref<Actor> monster = _actorContainer->GetMonster(_reservedShotInfos.front().ShotMonsterSerial);
    return monster && !monster->IsDead() && monster->IsShotable();
}

}
