#pragma once

#include "engine/base/DateTime.h"
#include "engine/base/Signal.h"
#include "engine/routine/Routine.h"
#include "foundation/shared/Types.h"

namespace Engine {
class ParticleSystem;
class SceneObject;
}

namespace Battle {

class Actor;
class ActorContainer;

// Counts the turns, runs the visible countdown of each, and marks the chosen shooter. The server alone
// decides when time is over.
class TurnController final : public Engine::Object {
public:
    bool Active = true;       // turns have a time limit
    int TotalTurnSeconds = 0; // 0: the tables name no length, so nothing is counted down
    Engine::Signal<> OnTurnChanged;

    void Init(ActorContainer& actorContainer, int turnCount);
    void Release();

    int TurnCount() const { return _turnCount; }
    int TurnElapsedSeconds() const { return _turnElapsedSeconds; }
    int TurnRemainTime() const { return TotalTurnSeconds - _turnElapsedSeconds; }

    // A turn that is heard of late starts with less time.
    void OnChangeTurn(Common::Types::TeamType team, Engine::DateTime utcStartTime);
    // A shot is on its way to the server or has come from it, and the shooter's time is no longer shown; or
    // it has come to nothing, and the time has run on.
    void OnShotSent();
    void OnShotReturned();
    void OnArrowRelease(); // the shot begins
    // While the opponent is away, the server's clock stands still.
    void Hold(bool held) { _isHeld = held; }
    bool IsHeld() const { return _isHeld; }
    // The server has punished the side on turn, which gets a little more time.
    void TimeOver();
    void OnStageEnd();

    // None hides the marker.
    void SetShotMonster(Engine::Ref<Actor> monster);

private:
    void Reset();
    Engine::Routine TimeElapseProcess();
    float PassedSeconds(); // since it was asked for last
    void PostRemainTime() const;
    void HideRemainTime() const;
    void InitPickedSign();

    ActorContainer* _actorContainer = nullptr;
    int _turnCount = 0;
    Common::Types::TeamType _currentTeam{};
    float _turnElapsedTime = 0;  // without what penalties have added; it runs on at zero
    int _turnElapsedSeconds = 0; // those that were announced
    double _countedUntil = 0;
    bool _isArrowReleased = false;
    bool _isShotSent = false;
    bool _isHeld = false;
    Engine::RoutineHandle _countdown;
    Engine::Ref<Engine::SceneObject> _pickedSignBase;
    Engine::Ref<Engine::ParticleSystem> _pickedSignParticle;
};

}
