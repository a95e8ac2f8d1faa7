#pragma once

#include "battle/core/controllers/Actions.h"
#include "engine/base/Signal.h"

#include <string>

namespace Common::Protocol::Battle {
struct AutoAction;
}
namespace Engine {
class SceneObject;
}

namespace Battle {

// Plays one action of a monster: takes its part of the script when the shot begins, starts it on its frame
// and steps it until it is done. Without an action it stays idle.
class ActionController : public Engine::Object {
public:
    enum class State { Wait, Reserve, Activate };

    void FixedUpdate(int frameCount);
    void TurnStart(bool isActiveTeam, bool isActiveTurn);
    // Before its monster is taken away, which a stage may do in the middle of a shot.
    void CutOff();

    bool IsDoing() const { return _currentState != State::Wait; }
    bool ActiveThisTurn() const { return _activeThisTurn; }
    const std::vector<ActionDamageInfo>& DamageInfos() const { return _damageInfos; }

protected:
    explicit ActionController(Engine::Ref<Actor> owner) : _owner(owner) {}

    template <class Kind>
    Engine::Ref<Kind> Create(const std::function<std::unique_ptr<Kind>(Actor&)>& make);
    // Keeps the owner's records out of those of all monsters.
    template <class Damages, class Extends>
    void ReserveRecords(int startFrame, const Damages& damages, const Extends& extends);
    virtual void Activate() = 0;
    virtual bool StartsLate() const { return false; } // also when its frame has passed

    Engine::Ref<Actor> _owner;

private:
    void Step(int frameCount);

    std::vector<ActionDamageInfo> _damageInfos;
    std::vector<ActionExtendInfo> _extendInfos;
    std::unique_ptr<IMonsterAction> _action;
    int _startFrameCount = 0;
    State _currentState = State::Wait;
    bool _activeThisTurn = false;
};

class ComboActionController final : public ActionController {
public:
    explicit ComboActionController(Engine::Ref<Actor> owner) : ActionController(owner) {}

    // Where the curved missiles of all actions and skills hang; made when it is missing.
    static Engine::Ref<Engine::SceneObject> ComboActionCurvedParent();
    static void DestroyCurvedMissileAll();

    Engine::Signal<Engine::Ref<Actor>> OnComboActionActivate; // with the owner

    void Init();
    void Reserve(Engine::Ref<Actor> activator, int startFrame,
                 const Common::Protocol::Battle::ShotResult& shot);
    bool CanLockOn() const { return _combo && _combo->CanLockOn(); }
    void LockOnTarget(Engine::Ref<ActorBase> target);
    std::string GetComboActionType() const;

private:
    void Activate() override;

    Engine::Ref<IComboAction> _combo;
    Engine::Ref<Actor> _activator;
};

class SlingActionController final : public ActionController {
public:
    explicit SlingActionController(Engine::Ref<Actor> owner) : ActionController(owner) {}

    void Init();
    void Reserve(Engine::Ref<ActorBase> target, int startFrame,
                 const Common::Protocol::Battle::ShotResult& shot);
    void Arrived();

private:
    void Activate() override;
    bool StartsLate() const override { return true; }

    Engine::Ref<ISlingAction> _sling;
    Engine::Ref<ActorBase> _target;
};

class AutoActionController final : public ActionController {
public:
    explicit AutoActionController(Engine::Ref<Actor> owner) : ActionController(owner) {}

    Engine::Signal<Engine::Ref<Actor>> OnAutoActionActivate; // with the owner

    void Init();
    void Reserve(const Common::Protocol::Battle::AutoAction& script);
    std::string GetAutoActionType() const;

private:
    void Activate() override;

    Engine::Ref<IAutoAction> _auto;
};

}
