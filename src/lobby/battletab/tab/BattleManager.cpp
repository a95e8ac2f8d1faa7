#include "lobby/battletab/tab/BattleManager.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "foundation/events/EventAttributeType.h"
#include "lobby/battletab/tab/BattleView.h"

DESCRIBE_COMPONENT(UI2::Lobby::Battle::BattleManager, (), (), ())

namespace UI2::Lobby::Battle {

const Events::EventHandlers& BattleManager::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&BattleManager::OnChangeDeckOk>(Events::EventAttributeType::OnChangeDeckOk),
    };
    return handlers;
}

void BattleManager::OnInit() {
    Get<BattleView>()->Init();
}

void BattleManager::OnChangeDeckOk() {
    Get<BattleView>()->OnSetDeck();
}

}
