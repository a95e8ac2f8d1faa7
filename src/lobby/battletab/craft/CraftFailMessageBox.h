#pragma once

#include "ui/popups/ClosablePopup.h"

#include <string>

namespace Engine {
class Picture;
class Text;
}

namespace UI2::Lobby::Battle {

// Tells what is missing for a craft, and offers it for jewels. Its template is
// "ui2/battle:CraftFailMessageBox".
class CraftFailMessageBox final : public ClosablePopup {
public:
    Engine::Ref<Engine::Text> _descText, _amountText;
    Engine::Ref<Engine::Picture> _icon;

    // Gives the button, for the caller to wire.
    Engine::Ref<Engine::Button> AddButton(std::string price);
    // Without a sound.
    void OnReqestDestroy() { Engine::SceneObject::Destroy(&Owner()); }

protected:
    Manners GetManners() const override;

private:
    DESCRIBED_FIELDS(CraftFailMessageBox)

    Engine::Ref<Engine::Button> _jewelButton; // with a label "Price"
};

// The two labels of a button that crafts.
class CraftButton final : public Engine::Component {
public:
    Engine::Ref<Engine::Text> Title, CoinTextField;
};

}
