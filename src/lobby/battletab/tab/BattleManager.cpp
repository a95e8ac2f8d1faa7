/*
 * Passes what happens on the battle tab to the components that do the work. OnInit sets up the
 * BattleView beside it, a confirmed change of deck makes that view rebuild its picture, and an
 * activated lesson on crafting is attached to the view of the slots. It keeps no state of its own.
 */
#include "lobby/battletab/tab/BattleManager.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "foundation/events/lobby/TutorialEvents.h"
#include "lobby/battletab/lessons/CraftTutorial.h"
#include "lobby/battletab/slots/CubeSlotsView.h"
#include "lobby/battletab/tab/BattleView.h"

DESCRIBE_COMPONENT(UI2::Lobby::Battle::BattleManager, (), (), ())

namespace UI2::Lobby::Battle {

const Events::EventHandlers& BattleManager::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&BattleManager::OnChangeDeckOk>(Events::EventAttributeType::OnChangeDeckOk),
        Events::Handler<&BattleManager::OnActiveTutorial>(Events::EventAttributeType::OnActiveTutorial),
    };
    return handlers;
}

void BattleManager::OnInit() {
    Get<BattleView>()->Init();
}

void BattleManager::OnChangeDeckOk() {
    Get<BattleView>()->OnSetDeck();
}

// The event may come more than once for the same lesson, so a CraftTutorial that is already on the
// slots keeps a second one from being added.
void BattleManager::OnActiveTutorial(const Events::OnActiveTutorialParam& lesson) {
    const auto slots = Owner().GetFromChildren<CubeSlotsView>();
    if (::Lobby::Lessons::Is(lesson.MissionInfo, Common::Types::LobbyCompleteConditionType::Craft) &&
        !slots->Get<CraftTutorial>())
        slots->Owner().Add<CraftTutorial>(lesson.MissionInfo);
}

}
