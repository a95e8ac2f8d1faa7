#pragma once

#include "engine/base/Signal.h"
#include "lobby/social/AbstractPopup.h"

namespace Social {

// A popup in which one of several things is picked.
class AbsSelectedPopup : public AbstractPopup {
public:
    Engine::Signal<int> onSelect;

protected:
    // Tells of the choice, and closes.
    void Select(int selected) {
        onSelect(selected);
        Close();
    }
};

}
