#include "lobby/social/AbstractClanView.h"

#include "engine/reflect/Describe.h"

DESCRIBE_COMPONENT(Social::AbstractClanView, (), (), ())

namespace Social {

void AbstractClanView::Active() {
    if (IsLocked || _actived)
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
