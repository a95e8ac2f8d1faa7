#pragma once

#include "battle/core/actors/SummonerEffects.h"
#include "engine/base/Action.h"
#include "foundation/shared/Types.h"

#include <array>

// The moments of a battle that the summoners comment on. Each watches for its moment and arms itself; the
// SituationController decides which is played.
namespace Battle {

class ActorBase;
class ActorContainer;

class AbstractSituation : public Engine::Object {
public:
    using TeamType = Common::Types::TeamType;

    explicit AbstractSituation(ActorContainer& actorContainer) : _actorContainer(actorContainer) {}

    bool CanActivate() const { return _canActivate; }
    void Activate() {
        _canActivate = false;
        Play();
    }
    void SkipByPriority() { _canActivate = false; }

protected:
    virtual void Play() = 0;
    Engine::Ref<Actor> SummonerOf(TeamType team) const;
    Engine::Ref<Actor> OpponentOf(TeamType team) const;
    // Those that are there, and those that come later.
    void ForEveryMonster(const Engine::Action<Engine::Ref<Actor>>& watch);

    ActorContainer& _actorContainer;
    bool _canActivate = false;
};

// The side on turn has felled monsters.
class MonsterKillSituation final : public AbstractSituation {
public:
    explicit MonsterKillSituation(ActorContainer& actorContainer);
    void OnChangeTurn(TeamType team);
    void OnTurnEnd();

private:
    void Play() override;
    void Watch(Engine::Ref<Actor> monster);
    void OnDead(Engine::Ref<ActorBase> monster);

    int _killCount = 0;
    TeamType _currentTurnTeam{};
};

// One shot has cost a summoner much.
class SummonerDamageSituation final : public AbstractSituation {
public:
    using AbstractSituation::AbstractSituation;
    void OnChangeTurn(TeamType team);
    void CleanUp(TeamType team);

private:
    void Play() override;

    std::array<int, 2> _originHp{}; // by side, when the turn began
    std::shared_ptr<SituationEffects::HpRatio> _selectedInfo;
    TeamType _currentTurnTeam{};
};

// The other side had to pass.
class TurnSkipSituation final : public AbstractSituation {
public:
    using AbstractSituation::AbstractSituation;
    void OnChangeTurn(TeamType team, bool skipped);

private:
    void Play() override;

    TeamType _skippedTeam{};
    bool _turnSkipped = false;
};

// The loser's last words depend on how the end came.
class StageEndSituation final : public AbstractSituation {
public:
    explicit StageEndSituation(ActorContainer& actorContainer);
    void OnChangeTurn();
    void OnStageEnd(TeamType wonTeam);

private:
    void Play() override;
    void Watch(Engine::Ref<Actor> actor);
    void OnHpChanged(Engine::Ref<ActorBase> summoner, int previousHp, int delta,
                     Common::Types::ChangeHpReason reason);

    std::array<bool, 2> _wasRageMode{}; // by side
    std::array<bool, 2> _deadByMonsterDeadDamage{};
    TeamType _wonTeam{};
};

// A grand shot against a summoner who still stands well.
class WinAvailableSituation final : public AbstractSituation {
public:
    using AbstractSituation::AbstractSituation;
    void OnSkillCasting(Engine::Ref<Actor> summoner, int deadlySkillCost);

private:
    void Play() override;

    Engine::Ref<Actor> _summoner;
};

// A combo action before any enemy was hit in the turn: the camera goes close. It plays by itself.
class FirstComboActionActivateSituation final : public AbstractSituation {
public:
    explicit FirstComboActionActivateSituation(ActorContainer& actorContainer);
    void OnChangeTurn();

private:
    void Play() override;
    void Watch(Engine::Ref<Actor> monster);
    void OnComboActionActivate(Engine::Ref<Actor> monster);
    void OnEnemyDamaged() { _enemyHit = true; }

    bool _comboActivated = false;
    bool _enemyHit = false;
    Engine::Ref<Actor> _target;
};

// A skill marks its first victim. The server says when.
class FirstSkillMarkingSituation final : public AbstractSituation {
public:
    using AbstractSituation::AbstractSituation;

private:
    void Play() override;
};

}
