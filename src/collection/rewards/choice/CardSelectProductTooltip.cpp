/*
 * Fills the popup for one card choice: the id is looked up in the static tables, its SelectCount
 * picks the icon and the texts, and its Reward list becomes one tappable face per card.
 */
#include "collection/rewards/choice/CardSelectProductTooltip.h"

#include "collection/rewards/choice/ProductCardFace.h"
#include "collection/tooltips/CardTooltip.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "foundation/util/FormatText.h"
#include "services/LoadAllSprite.h"
#include "staticdata/records/lobby/RewardInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::CardSelectProductTooltip, (UI2::ClosablePopup),
                   (_element, _title, _desc, _productIcon), ())

namespace UI2 {

void CardSelectProductTooltip::OnShow(int selectCardInfoId) {
    // An id without a record closes the popup before any widget is touched.
    const auto choice = Common::StaticInfo::StaticInfoManager::Instance().SelectCardInfo()[selectCardInfoId];
    if (!choice)
        return Close();
    const int count = choice->SelectCount;
    // The number is part of the sprite's name: a count of 3 asks for
    // "LobbyAtlas_shop_icon_Cardselect3".
    _productIcon->SetSprite(LoadAllSprite::Instance().GetLobbyUIAtlas(
        Foundation::FormatText("LobbyAtlas_shop_icon_Cardselect{0}", count)));
    // Must follow SetSprite, because the size is taken from the sprite.
    _productIcon->SetNativeSize();
    SetLabel(_title, Translate("UI.Shop.ProductType.SelectCard.Tooltip.Title", count));
    SetLabel(_desc, Translate("UI.Shop.ProductType.SelectCard.Tooltip.Desc", count));
    _cards.Fill(_element, choice->Reward, [](ProductCardFace& face, const auto& card) {
        face.OnSetData(card);
        // Only the id is captured, so a tap doesn't depend on the record.
        face.OnTap = [id = card.CardId] { CardTooltip::ShowAtLowestLevel(id); };
    });
}

}
