/*
 * Switches the icon of a price between gem, gold and hidden.
 */
#include "ui/buttons/ButtonUIIcon.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Picture.h"
#include "services/LoadAllSprite.h"

DESCRIBE_COMPONENT(UI2::ButtonUIIcon, (), (_icon), ())

namespace UI2 {

void ButtonUIIcon::OnSetIcon(IconType iconType) {
    const bool hasIcon = iconType == IconType::Jewel || iconType == IconType::Gold;
    _icon->Owner().SetShown(hasIcon);
    // Cash and Unknown stop here, with the old sprite still set on the hidden picture.
    if (!hasIcon)
        return;
    _icon->SetSprite(LoadAllSprite::Instance().GetLobbyUIAtlas(
        iconType == IconType::Jewel ? "LobbyAtlas_IconGem" : "LobbyAtlas_IconGold"));
    // After the sprite, because the size is taken from it.
    _icon->SetNativeSize();
}

}
