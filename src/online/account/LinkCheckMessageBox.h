#pragma once

#include "engine/base/Signal.h"
#include "ui/popups/ClosablePopup.h"

namespace Engine {
class Text;
class TextField;
}

namespace App {

// Before a change of the account that cannot be undone, the player has to type a word.
class LinkCheckMessageBox final : public UI2::ClosablePopup {
public:
    // Exactly one of them, and then the box is gone.
    Engine::Signal<> OnOk;
    Engine::Signal<> OnCancel;

    void OnShow(const std::string& title, const std::string& message, const std::string& key);
    void OnClose();
    void Close() override { OnClose(); }

private:
    DESCRIBED_FIELDS(LinkCheckMessageBox)

    void OnValueChangeText(const std::string& text);
    void OkButtonClick();

    Engine::Ref<Engine::Text> _titleField;
    Engine::Ref<Engine::Text> _messageField;
    Engine::Ref<Engine::TextField> _inputField;
    Engine::Ref<Engine::SceneObject> _okButton;
    Engine::Ref<Engine::SceneObject> _disableButton; // stands in for it until the word is right
    std::string _key;
    bool _isOk = false;
};

}
