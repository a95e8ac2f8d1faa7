/*
 * Keeps a cover on its object for as long as its _place is closed. Refresh runs at the changes
 * that Places reports, and either makes the cover from the template or destroys it.
 */
#include "collection/tabs/TabLock.h"

#include "engine/assets/Template.h"
#include "engine/reflect/Describe.h"

DESCRIBE_ENUM(Lobby::Place, (Home, RatedBattles, AllButtons, Shop, Expedition, Deck, Social))
DESCRIBE_COMPONENT(UI2::Lobby::TabLock, (), (_place, _cover), ())

namespace UI2::Lobby {

const Events::EventHandlers& TabLock::GetEventHandlers() const {
    static const auto handlers = ::Lobby::Places::AtEachChange<&TabLock::Refresh>();
    return handlers;
}

void TabLock::Refresh() {
    const bool isLocked = !::Lobby::Places::IsOpen(_place);
    if (!isLocked)
        Engine::SceneObject::Destroy(_lock);
    // Refresh can run again while the place is still closed; the cover that is there is then kept,
    // not doubled.
    if (!isLocked || _lock)
        return;
    _lock = Engine::Instantiate(_cover, &Owner());
    _lock->SetName("Lock");
}

}
