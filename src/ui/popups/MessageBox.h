#pragma once

#include "ui/buttons/ButtonUI.h"
#include "ui/buttons/UIButton.h"
#include "ui/popups/PopupController.h"

#include <string>
#include <vector>

namespace Engine {
class GridLayout;
class Text;
}

namespace UI2 {

// A question or a piece of news with any number of answers. Every caller builds a box of its own:
//
//     const auto box = MessageBox::Instance();
//     box->AddButton(okText, {this, &Shop::Buy}, UIButton::ColorType::Blue);
//     box->Open(title, message);
//
// It needs no bundle, no game data and no game manager, so the title can use it too.
class MessageBox : public PopupController {
public:
    // A new box with every call.
    static Engine::Ref<MessageBox> Instance();

    // The box was closed without an answer: by its close button, its background or the back key.
    Engine::Signal<> OnCloseButtonClick;

    // A backslash and an n in either text break the line.
    void Open(const std::string& title, const std::string& message);
    // Before or after Open. The button runs its action, if it has one, and the box goes.
    Engine::Ref<Engine::Button> AddButton(const std::string& text, Engine::Action<> action,
                                          UIButton::ColorType colorType);
    void Close();
    void Back() override { Close(); }

    Engine::Ref<Engine::Button> CloseButton() const { return _closeButton; }
    static ButtonUI::Colors GetColorType(UIButton::ColorType type);

private:
    DESCRIBED_FIELDS(MessageBox)

    void Answer(Engine::Ref<ButtonUI> button, const Engine::Action<>& action);
    void Dismiss();

    Engine::Ref<Engine::Text> _textField;
    Engine::Ref<Engine::Text> _titleField;
    Engine::Ref<Engine::SceneObject> _textWindow;   // as high as the message, or that scrolls in it
    Engine::Ref<Engine::SceneObject> _untitledSign; // stands in for an empty title
    Engine::Ref<Engine::GridLayout> _grid;
    Engine::Ref<Engine::Button> _buttonElement;
    Engine::Ref<Engine::Button> _closeButton;
    Engine::Ref<Engine::Button> _blackButton;
    std::vector<Engine::Ref<Engine::Button>> _buttons;
};

}
