#pragma once

#include "engine/base/Ref.h"
#include "foundation/shared/Types.h"
#include "presentation/effects/StoppableEffect.h"

namespace Battle {

class Actor;

// The hit points and the shield of one actor. Every change is told on the event bus.
class HpController final : public Engine::Object {
public:
    explicit HpController(Engine::Ref<Actor> actor);
    void Init(int hp, int shield);

    int Hp() const { return _hp; }
    int Shield() const { return _shield; }
    int TotalDamageInThisTurn() const { return _totalDamageInThisTurn; }
    void CleanUp() { _totalDamageInThisTurn = 0; }

    // A loss goes to the shield first.
    void ChangeHp(int delta, Common::Types::ChangeHpReason reason);
    void Sync(int hp, int shield);
    void Revive(float rate, bool send);

    // Nobody dies in mid-shot: the turn's end asks who is due, and runs each death once.
    bool NeedProcessDead() const { return _hp <= 0 && !_processDead; }
    void ProcessDead();

    bool HasLost = false; // the battle: no sync raises it again

private:
    void OnRevive(Engine::Ref<Actor> actor, float rate) { Revive(rate, true); }
    void ShowShield();
    void Post(int deltaHp, int deltaShield, Common::Types::ChangeHpReason reason) const;
    void PostActorHp(int deltaHp, int deltaShield) const;

    Engine::Ref<Actor> _actor;
    int _hp = 0;
    int _shield = 0;
    int _totalDamageInThisTurn = 0;
    Presentation::StoppableEffect _shieldEffectSerial;
    bool _processDead = false;
};

// From 0 to 1; 0 without a maximum.
float HpRatio(int hp, int maxHp);

}
