/*
 * Declares the list of dead monsters for one side. It is driven by battle events alone, and its
 * two maps share the serial as key.
 */
#pragma once

#include "battle/hud/screen/SideComponent.h"

#include <map>
#include <memory>

namespace Battle {
struct ActorBaseInfo;
}

namespace Events {
struct OnDeadParam;
struct OnEnableDeadMonsterIconParam;
struct OnInitActorParam;
struct OnMonsterRemovedParam;
struct OnReviveParam;
struct OnReviveRemainTurnParam;
struct OnReviveSystemEnableParam;
}

namespace Hud {

// The heads of a side's fallen monsters, with the turns until each is back.
class DeadMonsterList final : public SideComponent {
public:
    const Events::EventHandlers& GetEventHandlers() const override;

private:
    DESCRIBED_FIELDS(DeadMonsterList)

    void OnInitActor(const Events::OnInitActorParam& actor);
    void OnDead(const Events::OnDeadParam& dead);
    void OnReviveRemainTurn(const Events::OnReviveRemainTurnParam& revival);
    void OnRevive(const Events::OnReviveParam& revived);
    void OnMonsterRemoved(const Events::OnMonsterRemovedParam& removed);
    void OnReviveSystemEnable(const Events::OnReviveSystemEnableParam& rule);
    void OnEnableDeadMonsterIcon(const Events::OnEnableDeadMonsterIconParam& display);

    // Does nothing for a serial without an icon.
    void RemoveIcon(int serial);

    // The pattern that is copied for each icon; _grid takes the copies.
    Engine::Ref<Engine::SceneObject> _element;
    Engine::Ref<Engine::SceneObject> _grid;

    // Holds living and dead monsters of both sides, summoners excepted, from their entry until
    // their removal.
    std::map<int, std::shared_ptr<Battle::ActorBaseInfo>> _monsterList; // by serial, as the next
    // The icons on display, a subset of the serials recorded at entry.
    std::map<int, Engine::Ref<Engine::SceneObject>> _deadMonsterList;
    // Both switches must be on for a death to get an icon; they start on, so without any event
    // icons appear.
    bool _reviveSystemEnable = true;
    bool _deadMonsterIconEnable = true;
};

}
