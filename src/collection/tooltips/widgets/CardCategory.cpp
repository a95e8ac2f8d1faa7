/*
 * Builds a text key and a sprite name from a category's name. "Attack" gives
 * "UI.Tooltip.Type.Attack.Title" and "LobbyAtlas_type_icon_attack": the key keeps the capitals,
 * while the sprite name needs lower case.
 */
#include "collection/tooltips/widgets/CardCategory.h"

#include "engine/base/Letters.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "foundation/util/FormatText.h"
#include "services/LoadAllSprite.h"
#include "ui/Widgets.h"

namespace UI2 {

using namespace Engine;
using Foundation::FormatText;

void ShowCardCategory(Ref<Text> label, Ref<Picture> icon, const std::string& category) {
    SetLabel(label, Translate(FormatText("UI.Tooltip.Type.{0}.Title", category)));
    icon->SetSprite(LoadAllSprite::Instance().GetLobbyUIAtlas("LobbyAtlas_type_icon_" + ToLower(category)));
}

}
