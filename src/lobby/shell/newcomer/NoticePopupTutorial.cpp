/*
 * Hides the object it sits on from the start and reveals it when the battle tab is first opened,
 * then removes itself.
 */
#include "lobby/shell/newcomer/NoticePopupTutorial.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/FadeGroup.h"
#include "foundation/events/LobbyEvents.h"

namespace UI2::Lobby {

const Events::EventHandlers& NoticePopupTutorial::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&NoticePopupTutorial::OnChangeMenu>(Events::EventAttributeType::OnChangeMenu),
    };
    return handlers;
}

void NoticePopupTutorial::Created() {
    Events::EventComponent::Created();
    Reveal(false);
}

void NoticePopupTutorial::OnChangeMenu(const Events::OnChangeMenuParam& change) {
    if (change.SceneName != SceneName::Battle)
        return;
    // Has to come before the component goes, as nothing else here would make the object visible
    // again.
    Reveal(true);
    Engine::SceneObject::Destroy(Engine::Ref<Engine::Component>(this));
}

void NoticePopupTutorial::Reveal(bool isSeen) {
    const auto group = Owner().GetOrAdd<Engine::FadeGroup>();
    group->SetAlpha(isSeen ? 1 : 0);
    // Alpha alone would leave an invisible object that still catches touches meant for what lies
    // behind it.
    group->SetBlocksTouches(isSeen);
}

}
