#pragma once

#include "engine/base/Ref.h"
#include "engine/routine/Routine.h"
#include "protocol/battle/Forward.h"

#include <glm/vec3.hpp>

#include <vector>

// What an actor asks of its actions, and what it hands them of the server's script.
namespace Battle {

class Actor;
class ActorBase;

// One scripted hit. Here and below the target is none when the script names nobody.
struct ActionDamageInfo {
    int Frame = 0;
    int Index = 0;
    Engine::Ref<ActorBase> Target;
    int Damage = 0;
};

// One other scripted event. An index below 0 is a marker of Common::Constants::Action.
struct ActionExtendInfo {
    int Frame = 0;
    int Index = 0;
    Engine::Ref<ActorBase> Target;
    glm::vec3 Position{0};
};

// What the three actions of a monster share. One object plays all activations of a battle.
class IMonsterAction : public Engine::Object {
public:
    // The lists outlive the action and are filled anew before each activation. It may take records out.
    virtual void Init(Engine::Ref<Actor> owner, std::vector<ActionDamageInfo>& damageInfos,
                      std::vector<ActionExtendInfo>& extendInfos) = 0;
    // On every frame after that of its activation, until it is no longer doing.
    virtual void UpdateAction(int frameCount) = 0;
    virtual void TurnStart(bool isActiveTeam, bool isActiveTurn) = 0;
    virtual bool IsDoing() const = 0;
    // Ends it wherever it stands, with all that it has put into the arena and on others.
    virtual void CutOff() = 0;
};

// Set off by the touch of a flung team-mate.
class IComboAction : public IMonsterAction {
public:
    virtual void Activate(Engine::Ref<Actor> activator) = 0;
    // Whether a skill can tell it whom to aim at; none takes that back.
    virtual bool CanLockOn() const { return false; }
    virtual void SetForceLockOnTarget(Engine::Ref<ActorBase> target) {}
};

// The flung monster's own.
class ISlingAction : public IMonsterAction {
public:
    virtual void Activate(Engine::Ref<ActorBase> target) = 0;
    virtual void Arrived() = 0;
};

// Set off by the server's rules.
class IAutoAction : public IMonsterAction {
public:
    virtual void Activate() = 0;
};

// The strike of the summoner whose side was shot at.
class ISummonerAction : public Engine::Object {
public:
    using Results = std::vector<Common::Protocol::Battle::ShotResult_SummonerActionResultInfo>;

    virtual void Init(Engine::Ref<Actor> owner) = 0;
    virtual Engine::Routine DoSummonerAction(Results results) = 0;
};

}
