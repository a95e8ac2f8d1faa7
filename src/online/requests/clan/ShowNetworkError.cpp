#include "online/requests/clan/ShowNetworkError.h"

#include "staticdata/locale/Localizing.h"
#include "ui/popups/MessageBox.h"

namespace Social {

void ShowErrorBox(const Common::LocaleType& text) {
    const auto box = UI2::MessageBox::Instance();
    box->AddButton(Common::Localizing::Instance().MessageBox_OK.GetValue(), nullptr,
                   UI2::UIButton::ColorType::Blue);
    box->Open("", text.GetValue());
    box->FloatOnTop();
}

}
