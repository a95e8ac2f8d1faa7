#pragma once

#include "battle/core/actors/ActorBase.h"
#include "battle/core/actors/ActorMakers.h"
#include "engine/routine/Routine.h"
#include "protocol/battle/Forward.h"

#include <array>

namespace Engine {
class Template;
}

namespace Battle {

class Minion;

// All actors of one battle: it makes, finds and removes them, knows whose turn it is, and hands the steps of
// a turn on. Whatever lists both sides has Black first. The lists that it hands out are its own: copy one
// before doing what may add or remove an actor.
class ActorContainer final : public Engine::Object {
public:
    using TeamType = Common::Types::TeamType;
    using TeamContext = Common::Protocol::Battle::ArenaInfo_TeamContext;
    using MonsterEntry = Common::Protocol::Battle::ArenaInfo_Monster;
    using ActorList = std::vector<Engine::Ref<Actor>>;
    using ActorBaseList = std::vector<Engine::Ref<ActorBase>>;

    ActorContainer(Engine::Ref<Engine::SceneObject> actorParent, IStatusController& statusController,
                   ActorMakers makers);

    Engine::Signal<Engine::Ref<Actor>, Engine::Ref<Actor>> OnCurrentTurnActorChange; // previous, new
    Engine::Signal<Engine::Ref<Actor>> OnActorAdded;                                 // not for minions
    Engine::Signal<Engine::Ref<Actor>> OnActorRemoved;

    // Making. ArenaHelper must know the walls by now. One that cannot be made (no record, a serial in use, a
    // second summoner) is logged and left out, and none is given.
    void Init(const TeamContext& teamBlack, const TeamContext& teamWhite);
    void ResetAllActor(const TeamContext& teamBlack, const TeamContext& teamWhite);
    void AddMonsters(const TeamContext& team);
    Engine::Ref<Actor> AddMonster(const MonsterEntry& monster); // or summoner
    Engine::Ref<Minion> AddMinion(int serial, int id, int level, TeamType team, int hp, glm::vec3 position,
                                  glm::vec3 direction);
    // For trying one out: it is not announced, and no look-up over all actors finds it.
    Engine::Ref<Actor> AddTestMonster(const ActorEntry& entry, glm::vec3 position);
    static int CalculatePositionIndex(const MonsterEntry& monster);
    const ActorMakers& Makers() const { return _makers; }

    // Removing
    void RemoveSummoner(Engine::Ref<Actor> summoner);
    void RemoveSummoner(int serial);
    void RemoveMonster(Engine::Ref<Actor> monster);
    void RemoveMonster(int serial);
    void RemoveAlive(TeamType team, int serial); // of any kind
    void RemoveSummonerAll();
    void RemoveMonsterAll(ActorList monsters);
    void RemoveAliveAll(ActorBaseList actors);
    void RemoveAllActors();

    // Finding. The dead are among them; Gray has nobody.
    Engine::Ref<ActorBase> GetActor(int serial) const;
    Engine::Ref<Actor> GetMonster(int serial) const; // no summoner, no minion
    Engine::Ref<Actor> GetSummoner(TeamType team) const { return SideOf(team).Summoner; }
    const ActorList& GetMonsters(TeamType team) const { return SideOf(team).Monsters; }
    const ActorBaseList& GetActors(TeamType team) const { return SideOf(team).All; }
    ActorBaseList FindAll(const std::function<bool(ActorBase&)>& predicate) const;
    ActorList AllMonsters() const;
    ActorList AllSummoners() const;
    Engine::Ref<Actor> GetDeadSummoner() const;
    int DeadActorCount(TeamType team) const;
    bool IsAllEnd() const; // nobody moves or acts
    ActorList GetActionDoingActors() const;
    bool IsSyncPositionEnd() const;

    // The monster that is to shoot
    Engine::Ref<Actor> CurrentTurnActor() const { return _currentTurnActor; }
    void SetCurrentTurnActor(Engine::Ref<Actor> actor);                 // and nothing else
    void SetCurrentTurnActor(TeamType team, int serial, bool selected); // and every monster's mode
    bool IsMonsterSelected = false; // the turn began with this shooter, and nobody has changed it

    // The outlines of those that may shoot. A new request takes the place of one that still waits.
    void SetEnableShotableEffectCurrentTeam(bool enable, float delay);
    void HideShotableEffectAll();
    // With the battle: the outlines, those that are still to come, and the marks of the shooter.
    void HideTurnMarks();

    // The steps of a battle
    float ShowAppearEffects(); // gives the seconds until the second side appears
    void BeginNextTurn(TeamType team);
    void ChangeComboSize(TeamType team);
    void CleanUp(TeamType team);
    void TurnEnd(TeamType team);
    void ActorRenderQueue();
    void Snapping(const Common::Protocol::Battle::SnappingResult& result); // both sides

private:
    struct Side {
        Engine::Ref<Actor> Summoner;
        ActorList Monsters;
        ActorBaseList All; // with the minions
    };

    Side& SideOf(TeamType team);
    const Side& SideOf(TeamType team) const;
    ActorList MonstersThenSummoners() const;
    void AddTeam(const TeamContext& context, TeamType team);
    template <class Kind>
    Engine::Ref<Kind> Make(const std::shared_ptr<const Engine::Template>& original, std::string name,
                           const ActorEntry& entry, glm::vec3 position);
    Engine::Ref<Actor> MakeActor(const ActorEntry& entry, glm::vec3 position);
    Engine::Routine OnShowShotableEffectCurrentTeam(bool enable, float delay);

    std::shared_ptr<const Engine::Template> _actorRes;
    std::shared_ptr<const Engine::Template> _minionRes;
    Engine::Ref<Engine::SceneObject> _actorParent;
    Engine::Ref<IStatusController> _statusController;
    ActorMakers _makers;
    std::array<Side, 2> _sides;
    Engine::Ref<Actor> _currentTurnActor;
    Engine::RoutineHandle _onShowShotableEffect;
};

}
