#include "battle/arena/turn/PickShotController.h"

#include "battle/arena/turn/TurnController.h"
#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorContainer.h"
#include "battle/core/world/Tables.h"
#include "battle/input/touch/InputHandler.h"
#include "engine/base/Contains.h"
#include "foundation/core/CoroutineManager.h"
#include "foundation/core/Debug.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/battle/AimEvents.h"
#include "foundation/events/battle/TurnEvents.h"
#include "online/player/MyInfo.h"
#include "services/Replaying.h"
#include "staticdata/records/battle/DirectingInfo.h"

namespace Battle {

using namespace Engine;
using Events::EventAttributeType;
using Foundation::CoroutineManager;

PickShotController::PickShotController(ActorContainer& actorContainer, TurnController& turnController,
                                       Ref<InputHandler> inputHandler)
    : _actorContainer(actorContainer), _turnController(turnController), _inputHandler(inputHandler),
      _turnMessageDisplayTime(Tables().DirectingInfo()->TurnMessageDisplayTime) {
    Events::EventSystem::Instance()->Register(this);
}

PickShotController::~PickShotController() {
    Events::UnregisterFromEvents(this);
}

const Events::EventHandlers& PickShotController::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&PickShotController::OnChangeTurn>(EventAttributeType::OnChangeTurn),
        Events::Handler<&PickShotController::OnActivateInput>(EventAttributeType::OnActivateInput),
    };
    return handlers;
}

void PickShotController::SetShotableMonsters(const std::map<int, int>& blackRemainTurns,
                                             const std::map<int, int>& whiteRemainTurns) {
    _shotableMonsters.clear();
    _isChosenHere = false;
    AddShotable(blackRemainTurns);
    AddShotable(whiteRemainTurns);
    Events::Send(EventAttributeType::OnSetShotable,
                 Events::OnSetShotableParam(blackRemainTurns, whiteRemainTurns));
}

void PickShotController::AddShotable(const std::map<int, int>& remainTurns) {
    for (const auto [serial, turns] : remainTurns) {
        const Ref<Actor> monster = _actorContainer.GetMonster(serial);
        if (!monster) {
            Debug::LogWarningFormat("Actor not found, Serial : {}", serial);
        } else if (!monster->IsDead()) {
            monster->SetShotable(turns < 1);
            if (turns < 1)
                _shotableMonsters.push_back(monster);
        }
    }
}

bool PickShotController::CanShot(Ref<Actor> actor) const {
    return actor && Contains(_shotableMonsters, actor);
}

void PickShotController::BeginTurn(Ref<Actor> actor) {
    _inputHandler->ReadyToShot(actor, true);
}

bool PickShotController::ChangeShotActor(int serial, bool autoSetting) {
    const Ref<Actor> monster = serial != 0 ? _actorContainer.GetMonster(serial) : nullptr;
    if (!monster || (!_isUsable && Lobby::MyInfo::Instance()->IsMyTeam(monster)))
        return false;
    _actorContainer.SetCurrentTurnActor(monster->Team(), serial, false);
    _turnController.SetShotMonster(monster);
    _inputHandler->ReadyToShot(monster, false);
    Events::Send(EventAttributeType::OnSetCurrentActor,
                 Events::OnSetCurrentActorParam(monster->Team(), serial, autoSetting));
    return true;
}

void PickShotController::OnChangeTurn() {
    if (!App::IsReplaying())
        SetUsable(false);
}

void PickShotController::OnActivateInput(const Events::OnActivateInput& input) {
    SetUsable(input.active);
}

void PickShotController::SetUsable(bool usable) {
    CoroutineManager::StopCoroutine(std::exchange(_unblocking, nullptr));
    _isUsable = usable;
    if (!usable)
        _unblocking = CoroutineManager::StartCoroutine(this, UnblockLater());
}

Routine PickShotController::UnblockLater() {
    co_yield Seconds{_turnMessageDisplayTime};
    _unblocking = nullptr;
    _isUsable = true;
}

}
