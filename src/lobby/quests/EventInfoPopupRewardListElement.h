#pragma once

#include "engine/base/Signal.h"
#include "engine/scene/SceneObject.h"
#include "lobby/quests/QuestGoals.h"

namespace UI2 {
class MonsterSlot;
}

namespace UI2::Lobby::Quests {

// One step of a strip of rewards, the quest chain's or an event's, with the bar that leads to the next.
class EventInfoPopupRewardListElement final : public Engine::Component {
public:
    Engine::Signal<> Tapped;

    Engine::Ref<Engine::SceneObject> SelectBackground;
    Engine::Ref<Engine::SceneObject> Recived;
    Engine::Ref<Engine::SceneObject> Bar;
    Engine::Ref<Engine::Picture> Face;

    // Without slots, a card is shown by the sign of its kind.
    void ShowReward(const Goal& goal);

private:
    DESCRIBED_FIELDS(EventInfoPopupRewardListElement)

    void Tap() { Tapped(); }

    Engine::Ref<Engine::Picture> Icon;
    Engine::Ref<MonsterSlot> Monster;
    Engine::Ref<MonsterSlot> Skill;
};

}
