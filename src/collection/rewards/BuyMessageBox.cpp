#include "collection/rewards/BuyMessageBox.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Button.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Text.h"
#include "staticdata/records/SoundInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/CreateFromAsset.h"
#include "ui/Widgets.h"
#include "ui/buttons/ButtonUI.h"
#include "ui/buttons/ButtonUIIcon.h"

#include <utility>

DESCRIBE_COMPONENT(UI2::BuyMessageBox, (UI2::ClosablePopup), (_titleField, _messageField, _button), ())

namespace UI2 {

using namespace Engine;
using Common::StaticInfo::StaticInfoManager;

namespace {

ButtonUIIcon::IconType GetButtonUIIconType(Common::Types::PaymentType type) {
    using enum Common::Types::PaymentType;
    return type >= Gold && type <= Cash ? ButtonUIIcon::IconType(type) : ButtonUIIcon::IconType::Unknown;
}

}

Ref<BuyMessageBox> BuyMessageBox::OnShow() {
    return CreateFromAsset<BuyMessageBox>("ui2/common:BuyMessageBox");
}

ClosablePopup::Manners BuyMessageBox::GetManners() const {
    return {.HideSound = StaticInfoManager::Instance().SoundInfo()->CommonPopupHideSfxPath};
}

void BuyMessageBox::OnSetMessage(std::string title, std::string message) {
    SetLabel(_titleField, std::move(title));
    Show(_messageField, !message.empty());
    SetLabel(_messageField, std::move(message));
    Layout::Now(&Owner());
}

Ref<Button> BuyMessageBox::AddButton(std::string price, Common::Types::PaymentType type) {
    const Ref<Button> button = _buttons.Add(_button);
    button->Get<ButtonUI>()->OnSetText(std::move(price));
    button->Get<ButtonUIIcon>()->OnSetIcon(GetButtonUIIconType(type));
    return button;
}

void BuyMessageBox::Close() {
    std::exchange(OnCloseButtonClick, nullptr)();
    ClosablePopup::Close();
}

void BuyMessageBox::OnReqestDestroy() {
    SceneObject::Destroy(&Owner());
}

}
