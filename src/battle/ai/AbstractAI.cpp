/*
 * Builds a computer opponent from its id and gives all kinds their common means: the choice of
 * monsters, scripted shots and the running of shot routines. Create looks up the kind, sets its
 * fields and only then calls Init, which builds the helpers from them. Shots run as coroutines
 * tied to `_shotHost`, so replacing or dropping that object is what ends them. Scripted shots wait
 * in a queue and are played oldest first.
 */
#include "battle/ai/AbstractAI.h"

#include "battle/ai/AIController.h"
#include "battle/ai/kinds/DummyAI.h"
#include "battle/ai/kinds/ShotToLowHpAI.h"
#include "battle/ai/kinds/ShotToTeamAI.h"
#include "battle/ai/kinds/TrainingStageAI.h"
#include "battle/ai/kinds/TutorialAI.h"
#include "battle/ai/shots/ShotBehaviour.h"
#include "battle/ai/skills/SkillBehaviour.h"
#include "battle/ai/skills/SkillManager.h"
#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorContainer.h"
#include "battle/core/world/IStatusController.h"
#include "engine/base/Errors.h"
#include "foundation/core/CoroutineManager.h"
#include "foundation/core/Debug.h"

#include <map>

namespace Battle {

using namespace Engine;

namespace {

// Gives every kind a function of the same type, so that one table can hold them all.
template <class Kind>
Ref<AbstractAI> AddKind(SceneObject& object) {
    return object.Add<Kind>();
}

// By the `AIId` of a mission.
const std::map<std::string, Ref<AbstractAI> (*)(SceneObject&)> Kinds = {
    {"DummyAI", &AddKind<DummyAI>},
    {"TutorialAI", &AddKind<TutorialAI>},
    {"ShotToLowHpAI", &AddKind<ShotToLowHpAI>},
    {"Tutorial6BossAI", &AddKind<Tutorial6BossAI>},
    {"ShotToTeamAI", &AddKind<ShotToTeamAI>},
    {"Tutorial2AI", &AddKind<Tutorial2AI>},
    {"TrainingStageAI", &AddKind<TrainingStageAI>},
};

// Has no content, because only its lifetime matters: a shot routine runs as long as its host
// exists.
struct ShotHost final : Object {};

// Takes an empty reference as a no, so the result of a lookup can be passed in unchecked.
bool MayShoot(Ref<Actor> monster) {
    return monster && !monster->IsDead() && monster->IsShotable();
}

}

Ref<AbstractAI> AbstractAI::Create(const std::string& aiId, Ref<AIController> aiHandler, TeamType team,
                                   ActorContainer& actorContainer, IStatusController& statusController) {
    const auto kind = Kinds.find(aiId);
    if (kind == Kinds.end())
        return nullptr;
    const Ref<AbstractAI> ai = kind->second(*SceneObject::Create(aiId));
    ai->_aiHandler = aiHandler;
    ai->_team = team;
    ai->_actorContainer = &actorContainer;
    ai->_statusController = &statusController;
    // Init reads the team, the handler and both references, so it must come after these
    // assignments.
    ai->Init();
    return ai;
}

// Both are defined here, where the helpers' types are complete, since the header only declares
// them and `unique_ptr` needs the full type to delete.
AbstractAI::AbstractAI() : _shotHost(std::make_unique<ShotHost>()) {}
AbstractAI::~AbstractAI() = default;

void AbstractAI::Init() {
    // The skill behaviour keeps to this manager, so the manager has to exist first.
    _skillManager = std::make_unique<Battle::SkillManager>(_team, _statusController);
    _skillBehaviour =
        std::make_unique<Battle::SkillBehaviour>(*_skillManager, _aiHandler, _actorContainer, _team);
    _shotBehaviour = std::make_unique<ShotBehaviour>(_aiHandler, _actorContainer);
}

std::vector<Ref<Actor>> AbstractAI::ShotableMonsters() const {
    std::vector<Ref<Actor>> monsters = _actorContainer->GetMonsters(_team);
    std::erase_if(monsters, std::not_fn(MayShoot));
    return monsters;
}

// The monster that has the turn only needs to be alive and on this side. Whether it may be chosen
// is asked only of the substitutes.
Ref<Actor> AbstractAI::TurnMonster() const {
    const Ref<Actor> current = _actorContainer->CurrentTurnActor();
    if (current && current->Team() == _team && !current->IsDead())
        return current;
    if (const auto monsters = ShotableMonsters(); !monsters.empty())
        return monsters.front();
    Debug::LogWarning("The AI has no monster to shoot with");
    return nullptr;
}

bool AbstractAI::CanShotByShotInfo() const {
    return !_reservedShotInfos.empty() &&
           MayShoot(_actorContainer->GetMonster(_reservedShotInfos.front().ShotMonsterSerial));
}

Routine AbstractAI::ShotByShotInfo() {
    if (!CanShotByShotInfo())
        throw InvalidOperationError("Can not shot by ShotInfo!");
    // The shot is moved out and removed before anything is played. It then lives in the routine
    // itself through the whole drag, and cannot be played twice.
    const AIShotInfo shot = std::move(_reservedShotInfos.front());
    _reservedShotInfos.pop_front();
    Debug::Log("ShotByShotInfo");

    for (const auto& [skillId, targetSerial] : shot.InstantSkillIds)
        _aiHandler->OnUseSkill(skillId, targetSerial);
    // These carry the target 0, which ties them to the next shot, so they must be sent before the
    // drag below.
    for (const int skillId : shot.ReserveSkillIds) {
        _skillManager->OnUse(skillId);
        _aiHandler->OnUseSkill(skillId, 0);
    }
    // With a single candidate there is nothing to weigh, so its points are left unset.
    const ScoredShot only{.Shooter = _actorContainer->GetMonster(shot.ShotMonsterSerial),
                          .Direction = shot.Direction};
    co_yield _shotBehaviour->Do({only}, shot.DragTime);
}

void AbstractAI::OnChangeTurn(TeamType currentTeam, bool turnSkipped) {
    _skillManager->OnTurnStart(currentTeam);
    // The new host ends any shot still running once the turn passes to the other side. After
    // Release the host is null and must stay so, or shots could start again.
    if (currentTeam != _team && _shotHost != nullptr)
        _shotHost = std::make_unique<ShotHost>();
}

void AbstractAI::StartShot(Routine shot) {
    Foundation::CoroutineManager::StartCoroutine(_shotHost.get(), std::move(shot));
}

}
