/*
 * Shows a cube's gold as a tile and releases it on the first tap. OnSetData stores the amount, the
 * sync flag and the target position, then hides the face until the base class calls Reveal. Pay
 * reads the amount and flag later, so they must be set before the tile can be tapped.
 */
#include "collection/cubes/opening/CubeOpenPopupGoldElement.h"

#include "collection/cubes/opening/ICubeOpenPopupElement.h"
#include "collection/rewards/HeldGold.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "foundation/util/FormatText.h"
#include "services/LoadAllSprite.h"
#include "staticdata/records/battle/DirectingInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::CubeOpenPopupGoldElement, (UI2::ICubeOpenPopupElement), (_goldText, _goldImage), ())

namespace UI2 {

void CubeOpenPopupGoldElement::OnSetData(int gold, bool needGoldSync, glm::vec3 position) {
    _goldAmount = gold;
    _needGoldSync = needGoldSync;
    _pos = position;
    const std::string pile =
        Common::StaticInfo::StaticInfoManager::Instance().DirectingInfo()->UI().GetCubeGoldSpriteName(gold);
    // An empty name from the table falls back to a fixed icon.
    _goldImage->SetSprite(
        LoadAllSprite::Instance().GetLobbyUIAtlas(pile.empty() ? "LobbyAtlas_shop_icon_gold1" : pile));
    SetLabel(_goldText, Foundation::FormatText("×{0}", gold));
    ShowFace(false);
}

void CubeOpenPopupGoldElement::ShowFace(bool isShown) {
    Show(_goldImage, isShown);
    Show(_goldText, isShown);
}

void CubeOpenPopupGoldElement::Pay() {
    // Without the sync flag the call is still made, but with 0: a tile of 500 releases 500 or 0.
    HeldGold::Release(_needGoldSync ? _goldAmount : 0, &Owner());
}

}
