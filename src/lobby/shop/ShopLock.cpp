/*
 * Destroys the whole object it sits on when OnInitPlayerInfo finds an Elo above zero. At zero it
 * stays, and looks again the next time that event comes.
 */
#include "lobby/shop/ShopLock.h"

#include "engine/reflect/Describe.h"
#include "foundation/events/EventAttributeType.h"
#include "online/player/MyInfo.h"

DESCRIBE_COMPONENT(UI2::Lobby::Shop::ShopLock, (), (), ())

namespace UI2::Lobby::Shop {

const Events::EventHandlers& ShopLock::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&ShopLock::OnInitPlayerInfo>(Events::EventAttributeType::OnInitPlayerInfo),
    };
    return handlers;
}

void ShopLock::OnInitPlayerInfo() {
    if (::Lobby::MyInfo::Instance()->Elo() > 0)
        Engine::SceneObject::Destroy(&Owner());
}

}
