/*
 * Holds the OK button back until the typed text matches the key. OnShow fills the box and listens
 * to the input, and each change swaps the two buttons. Both ways out end in OnClose, where `_isOk`
 * decides whether the cancel is announced.
 */
#include "online/account/LinkCheckMessageBox.h"

#include "engine/base/Letters.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextField.h"

DESCRIBE_COMPONENT(App::LinkCheckMessageBox, (UI2::ClosablePopup),
                   (_titleField, _messageField, _inputField, _okButton, _disableButton),
                   (OkButtonClick, OnClose))

namespace App {

void LinkCheckMessageBox::OnShow(const std::string& title, const std::string& message,
                                 const std::string& key) {
    _titleField->SetText(title);
    _messageField->SetText(message);
    // Set before the check below, which compares with it.
    _key = key;
    _inputField->SetPlaceholder(key);
    _inputField->Changed.Add({this, &LinkCheckMessageBox::OnValueChangeText});
    // Called once by hand, so that the buttons are right before the first change.
    OnValueChangeText(_inputField->GetText());
}

void LinkCheckMessageBox::OnValueChangeText(const std::string& text) {
    // Capitals do not matter: "delete" matches "DELETE". Spaces around the word do.
    const bool isRight = Engine::ToLower(text) == Engine::ToLower(_key);
    _okButton->SetShown(isRight);
    _disableButton->SetShown(!isRight);
}

void LinkCheckMessageBox::OkButtonClick() {
    // Set before OnClose, which would otherwise announce a cancel after the OK.
    _isOk = true;
    OnOk();
    OnClose();
}

// Gone first, so that whatever the cancel opens takes its place among the popups.
void LinkCheckMessageBox::OnClose() {
    ClosablePopup::Close();
    if (!_isOk)
        OnCancel();
}

}
