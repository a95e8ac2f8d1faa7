#include "lobby/social/ClanMessages.h"

#include "ui/popups/MessageBox.h"
#include "ui/tips/SystemMessage.h"

namespace Social {

void SystemMessagePopup::Add(const Common::LocaleType& text) {
    UI2::SystemMessage::Show(text.GetValue());
}

void ShowErrorBox(const Common::LocaleType& text) {
    const auto box = UI2::MessageBox::Instance();
    box->Open("", text.GetValue());
    box->FloatOnTop();
}

}
