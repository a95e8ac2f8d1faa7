/*
 * Shows what a shop cube may hold and passes the buyer's consent back to whoever opened the popup.
 * OnShow looks up the contents by grade and orb level, fills the labels, picture and tooltip from
 * them, and plays the preview for a random cube only. The opener sets OnPurchase, which
 * OnClickPurchase runs once the popup has been told to close.
 */
#include "lobby/shop/products/CubeBuyPopup.h"

#include "collection/cubes/CubeLooks.h"
#include "collection/cubes/CubeTooltipGrade.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "foundation/core/Debug.h"
#include "services/LoadAllSprite.h"
#include "staticdata/records/lobby/OrbInfo.h"
#include "staticdata/records/lobby/ProductInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/ShowSprite.h"
#include "ui/Widgets.h"
#include "ui/buttons/ButtonUI.h"
#include "ui/buttons/ButtonUIIcon.h"
#include "ui/widgets/IndexedComponent.h"

DESCRIBE_COMPONENT(UI2::Lobby::Shop::CubeBuyPopup, (UI2::PagePopup),
                   (_purchase, _nameField, _goldAmount, _mysticOrbLevel, _totalTextField, _cubeImage,
                    _cubeTooltipGrade, _indexedGrades, _cubePreviewAnim),
                   (OnClickPurchase))

namespace UI2::Lobby::Shop {

using ::Common::StaticInfo::StaticInfoManager;
using ::Common::Types::ConsumeGrade;

// The preview is held by value and is let go here, before the base class takes the popup down.
void CubeBuyPopup::Destroyed() {
    _cubePreviewAnim.Release();
    SinglePopup::Destroyed();
}

void CubeBuyPopup::OnShow(ConsumeGrade cubeGrade, int orbLevel, std::string price, int productId) {
    const auto* orb = CubeLooks::ContentsOf(cubeGrade, orbLevel, ::Common::Types::OrbObtain::Shop);
    // With no contents to show, the popup closes before any label is touched.
    if (orb == nullptr) {
        Debug::Log("OrbInfo Doesn't Exist !");
        return Close();
    }
    const auto product = StaticInfoManager::Instance().ShopProductInfos()[productId];
    // A FixedCubeId of 0 means that the contents are drawn by chance; any other id hides the grade
    // name and leaves the preview still.
    const bool isRandom = product->FixedCubeId == 0;
    // The enumerator's name becomes part of a translation key and of a sprite name, so renaming a
    // grade breaks both lookups.
    const std::string gradeName = Engine::EnumName(cubeGrade);

    SetLabel(_nameField, Translate("UI.CubeUIInfo.Grade." + gradeName));
    Show(_nameField, isRandom);
    SetLabel(_mysticOrbLevel, CubeLooks::LevelText(orbLevel));
    SetLabel(_goldAmount, CubeLooks::GoldRange(*orb));
    SetLabel(_totalTextField, "×" + std::to_string(orb->TotalNumCard));
    ShowPrice(std::move(price), product->PaymentType());

    ShowSprite(_cubeImage, LoadAllSprite::Instance().GetCubeAtlas("CubeAtlas_shop_icon_" + gradeName));
    _cubeImage->SetNativeSize();
    _cubeTooltipGrade->OnSetData(*orb);
    // The grade's numeric value is the index, so the authored looks must follow the order of the
    // enum.
    SetIndexOfAll(_indexedGrades, int(cubeGrade));
    _cubePreviewAnim.Init(*orb);
    if (isRandom)
        _cubePreviewAnim.Play();
}

void CubeBuyPopup::ShowPrice(std::string price, PaymentType payment) {
    _purchase->Get<ButtonUI>()->OnSetText(std::move(price));
    _purchase->Get<ButtonUIIcon>()->OnSetIcon(ButtonUIIcon::IconType(payment));
}

void CubeBuyPopup::OnClickPurchase() {
    // Copied out first, so that the call needs no member of this popup after Close.
    const Engine::Action<> purchase = OnPurchase;
    Close();
    purchase();
}

}
