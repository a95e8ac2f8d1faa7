#pragma once

#include "engine/routine/Routine.h"
#include "foundation/events/EventHandler.h"

#include <map>
#include <vector>

namespace Events {
struct OnActivateInput;
}

namespace Battle {

class Actor;
class ActorContainer;
class InputHandler;
class TurnController;

// Knows who may shoot in this turn, and changes the shooter. While the banner of a new turn shows, the
// player's own monsters cannot be picked.
class PickShotController final : public Engine::Object, public Events::IEventReceiver {
public:
    PickShotController(ActorContainer& actorContainer, TurnController& turnController,
                       Engine::Ref<InputHandler> inputHandler);
    ~PickShotController() override;

    // By serial, the turns that each must still wait.
    void SetShotableMonsters(const std::map<int, int>& blackRemainTurns,
                             const std::map<int, int>& whiteRemainTurns);
    bool CanShot(Engine::Ref<Actor> actor) const;

    void BeginTurn(Engine::Ref<Actor> actor);
    // False when there is no such monster, or when the player has to wait.
    bool ChangeShotActor(int serial, bool autoSetting);

    // Whether the shooter of this turn has been chosen here, and not by what the server says.
    bool IsChosenHere() const { return _isChosenHere; }
    void NoteChoice() { _isChosenHere = true; }

    // The wait until the player may pick; none when there is none.
    Engine::RoutineHandle Coroutine() const { return _unblocking; }

    const Events::EventHandlers& GetEventHandlers() const override;

private:
    void AddShotable(const std::map<int, int>& remainTurns);
    void OnChangeTurn();
    void OnActivateInput(const Events::OnActivateInput& input);
    void SetUsable(bool usable);
    Engine::Routine UnblockLater();

    ActorContainer& _actorContainer;
    TurnController& _turnController;
    Engine::Ref<InputHandler> _inputHandler;
    std::vector<Engine::Ref<Actor>> _shotableMonsters;
    bool _isChosenHere = false;
    bool _isUsable = true;
    float _turnMessageDisplayTime;
    Engine::RoutineHandle _unblocking;
};

}
