/*
 * Takes a fixed set of battle events from the bus and passes each record to the callbacks held for
 * its id, in their order of registration. _sendStackCount is the depth of nested dispatches: while
 * it is above zero, AddHandler and Unregister only queue their work, so the vector that Handle is
 * walking keeps its size.
 */
#include "battle/mission/steps/MissionEventHandler.h"

#include "foundation/core/Debug.h"
#include "foundation/events/EventAttributeType.h"

namespace Battle {

using namespace Engine;
using Events::EventAttributeType;

template <EventAttributeType... Ids>
Events::EventHandlers MissionEventHandler::Relays() {
    // Each id is a template argument, so its lambda knows the event without a capture.
    return {{Ids, [](Object& self, Events::EventParamType* record) {
                 static_cast<MissionEventHandler&>(self).Handle(Ids, record);
             }}...};
}

const Events::EventHandlers& MissionEventHandler::GetEventHandlers() const {
    using enum EventAttributeType;
    // A callback for an id that is not listed here is accepted by AddHandler, but no relay brings
    // it the event.
    static const Events::EventHandlers handlers =
        Relays<OnFinishTurn, OnActiveMonsterPress, OnDead, OnComboActionActivate, OnSlingActionActivate,
               OnSummonerActionActivate, OnTurnEndAvailable, OnChangeTurn, OnSetCurrentActor,
               OnSummonerFaintChanged, OnToggleSkillResult, OnShot, OnGotMonsterDeadDamage, OnInputPress,
               OnRageMode, OnInputRelease, OnArenaResult, OnChangeMp, OnSummonerShieldEmerge,
               OnSkillCoolTimeChange, OnTutorial2MonsterDeadEnd, OnChangeEnemySummonerHp, OnSkillExplain,
               OnSummonerSkillExplain, OnMonsterDeadExplain, OnPickShotExplain, OnRequestResetMission,
               OnResetMissionDone, OnFinishChangeTurnAnim, OnEndSelectSummonMonster, OnMonsterNotSelected,
               OnInstantSkillActive>();
    return handlers;
}

void MissionEventHandler::AddHandler(Ref<Object> owner, EventAttributeType id, Callback callback) {
    Listener listener{owner, std::move(callback)};
    if (_sendStackCount > 0)
        _registerWaiter.emplace_back(id, std::move(listener));
    else
        _callbacks[id].push_back(std::move(listener));
}

void MissionEventHandler::Unregister(Ref<Object> owner) {
    // Until the queue is served, the listeners of this owner stay in place and can still be
    // called.
    if (_sendStackCount > 0)
        return _unregisterWaiter.push_back(owner);
    for (auto& [id, listeners] : _callbacks)
        std::erase_if(listeners, [&](const Listener& listener) { return listener.Owner == owner; });
}

void MissionEventHandler::Handle(EventAttributeType id, Events::EventParamType* record) {
    const auto listeners = _callbacks.find(id);
    if (listeners == _callbacks.end())
        return;
    ++_sendStackCount;
    for (const Listener& listener : listeners->second) {
        try {
            if (listener.Owner && listener.Call)
                listener.Call(record);
        } catch (const std::exception& error) {
            Debug::LogException(error);
        }
    }
    // An event sent from within a callback takes the count from 1 to 2 and back to 1, which serves
    // nothing; only the return to 0 does.
    if (--_sendStackCount == 0)
        ServeWaiters();
}

void MissionEventHandler::ServeWaiters() {
    // Additions go before removals, so an owner that came and went within one dispatch leaves no
    // listener behind.
    for (auto& [id, listener] : std::exchange(_registerWaiter, {}))
        _callbacks[id].push_back(std::move(listener));
    for (const Ref<Object>& owner : std::exchange(_unregisterWaiter, {}))
        Unregister(owner);
}

}
