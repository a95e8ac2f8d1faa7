#include "ui/popups/PlainMessage.h"

#include "staticdata/locale/Localizing.h"
#include "ui/popups/MessageBox.h"

Engine::Ref<UI2::MessageBox> UI2::OpenPlainMessage(const std::string& message, const std::string& title) {
    const auto box = MessageBox::Instance();
    box->AddButton(Common::Localizing::Instance().MessageBox_OK.GetValue(), nullptr,
                   UIButton::ColorType::Blue);
    box->Open(title, message);
    return box;
}
