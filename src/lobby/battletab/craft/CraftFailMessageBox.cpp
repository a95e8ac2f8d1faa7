/*
 * Gives the message box its closing sound and its priced button, and describes its fields and
 * those of the craft button to the engine. The caller fills the public labels and icon itself.
 */
#include "lobby/battletab/craft/CraftFailMessageBox.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "staticdata/records/SoundInfo.h"

DESCRIBE_COMPONENT(UI2::Lobby::Battle::CraftFailMessageBox, (UI2::ClosablePopup),
                   (_descText, _amountText, _icon, _jewelButton), ())
DESCRIBE_COMPONENT(UI2::Lobby::Battle::CraftButton, (), (Title, CoinTextField), ())

namespace UI2::Lobby::Battle {

ClosablePopup::Manners CraftFailMessageBox::GetManners() const {
    return {.HideSound = &SoundInfo::CommonPopupHideSfxPath};
}

Engine::Ref<Engine::Button> CraftFailMessageBox::AddButton(std::string price) {
    // The label is found by name and used unchecked, so the template must keep a child "Price"
    // with a Text.
    _jewelButton->Owner().Child("Price")->Get<Engine::Text>()->SetText(std::move(price));
    return _jewelButton;
}

}
