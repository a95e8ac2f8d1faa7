/*
 * Ignores menu changes until the battle tab opens, then has the notice opened if it is due and
 * removes itself.
 */
#include "lobby/shell/lessons/NoticePopupTutorial.h"

#include "foundation/events/lobby/MenuEvents.h"
#include "lobby/shell/NoticePopup.h"

namespace UI2::Lobby {

const Events::EventHandlers& NoticePopupTutorial::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&NoticePopupTutorial::OnChangeMenu>(Events::EventAttributeType::OnChangeMenu),
    };
    return handlers;
}

void NoticePopupTutorial::OnChangeMenu(const Events::OnChangeMenuParam& change) {
    if (change.SceneName != SceneName::Battle)
        return;
    NoticePopup::OpenIfDue();
    // Once is enough: without this, each later visit to the battle tab would ask again.
    Engine::SceneObject::Destroy(Engine::Ref<Engine::Component>(this));
}

}
