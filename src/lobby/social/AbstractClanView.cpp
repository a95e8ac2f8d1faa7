/*
 * Guards the pages' hooks with one flag, so that OnActive and OnDeactive strictly alternate; the
 * flag changes before the hook runs.
 */
#include "lobby/social/AbstractClanView.h"

#include "engine/reflect/Describe.h"
#include "online/player/Places.h"

DESCRIBE_COMPONENT(Social::AbstractClanView, (), (), ())

namespace Social {

void AbstractClanView::Active() {
    if (_actived || !Lobby::Places::IsOpen(Lobby::Place::Social))
        return;
    _actived = true;
    OnActive();
}

void AbstractClanView::Deactive() {
    if (!_actived)
        return;
    _actived = false;
    OnDeactive();
}

}
