/*
 * Draws a small card tile and makes copies of it from a template. Its look also holds its state:
 * OnSet shows or hides the mark for a card not bought, and IsNotBought reads that back.
 */
#include "lobby/social/war/cards/ClanWarCardTile.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/Clone.h"
#include "engine/ui/Picture.h"
#include "ui/GradeInfo.h"
#include "ui/UIStaticInfo.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(Social::ClanWarCardTile, (UI2::Icon), (_grade, _dontBuy), (Click))

namespace Social {

using namespace Engine;

Ref<ClanWarCardTile> ClanWarCardTile::CopyInto(Ref<SceneObject> list, int id, bool isNotBought) {
    const auto tile = Clone(&Owner(), list)->Get<ClanWarCardTile>();
    tile->Owner().SetName("Tile" + std::to_string(id));
    tile->Owner().SetShown(true);
    // Sets the clone and not the template, after which the caller can attach its own OnClick to
    // the returned tile.
    tile->OnSet(id, isNotBought);
    return tile;
}

void ClanWarCardTile::OnSet(int id, bool isNotBought) {
    Icon::OnSet(id, isNotBought);
    UI2::Tint(_grade, isNotBought ? Colour::FromBytes(163, 163, 163)
                                  : UI2::GradeInfo::GetInfo(UI2::UIStaticInfo::GetCardGrade(id)).Color);
    UI2::Show(_dontBuy, isNotBought);
}

// There is no separate flag, so the answer is meaningful only after OnSet, and the mark must not
// be toggled from elsewhere.
bool ClanWarCardTile::IsNotBought() const {
    return _dontBuy->IsShown();
}

}
