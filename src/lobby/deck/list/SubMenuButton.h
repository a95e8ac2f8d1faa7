#pragma once

#include "engine/base/Signal.h"
#include "engine/math/Colour.h"
#include "engine/scene/Component.h"

#include <vector>

namespace Engine {
class Toggle;
}

namespace UI2::Lobby::Deck::View {

// A row of tabs, one for each section of a list ("ui2/deck:SubMenu"). Each toggle has a label "Text".
class SubMenuButton final : public Engine::Component {
public:
    Engine::Signal<int> OnChangeMenu;

    // Only marks an entry, for a list that has scrolled there.
    void OnSelectMenu(int index);
    // As if the player had chosen it. An index without an entry does nothing.
    void GoSelectMenuList(int index);

    const std::vector<Engine::Ref<Engine::Toggle>>& Buttons() const { return _buttons; }

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(SubMenuButton)

    std::vector<Engine::Ref<Engine::Toggle>> _buttons;
    Engine::Colour offColor = Engine::Colour::FromBytes(111, 111, 111);
    Engine::Colour onColor = Engine::Colour::FromBytes(80, 202, 239);

    int _marked = -1;
    bool _isMarking = false;
};

}
