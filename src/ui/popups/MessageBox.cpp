#include "ui/popups/MessageBox.h"

#include "engine/assets/Packaged.h"
#include "engine/assets/Template.h"
#include "engine/reflect/Describe.h"
#include "engine/scene/Clone.h"
#include "engine/ui/GridLayout.h"
#include "engine/ui/Text.h"
#include "staticdata/records/SoundInfo.h"
#include "ui/CreateFromAsset.h"
#include "ui/Widgets.h"

#include <algorithm>

DESCRIBE_COMPONENT(UI2::MessageBox, (UI2::PopupController),
                   (_textField, _titleField, _textWindow, _untitledSign, _grid, _buttonElement, _closeButton,
                    _blackButton),
                   (Close))

namespace UI2 {

using namespace Engine;

namespace {

// Leaves room on the smallest screen for the title and three rows of buttons.
constexpr float highestText = 760;

}

Ref<MessageBox> MessageBox::Instance() {
    Ref<MessageBox> box = CreateFromAsset<MessageBox>("ui2/common:MessageBox");
    if (!box) // not downloaded yet, or damaged: just when there is most to tell
        box = Instantiate(Packaged::Load<Template>("StartupMessageBox"))->Get<MessageBox>();
    return box;
}

void MessageBox::Open(const std::string& title, const std::string& message) {
    PlaySound(&Common::StaticData::SoundInfo::CommonPopupShowSfxPath);
    Owner().SetShown(true);
    _textField->SetText("\n" + WithLineBreaks(message) + "\n");
    _titleField->SetText(WithLineBreaks(title));
    _textWindow->Transform.SetHeight(std::min(_textField->PreferredHeight(), highestText));
    _untitledSign->SetShown(title.empty());
    const Action<> close{this, &MessageBox::Close};
    for (const Ref<Button>& button : {_closeButton, _blackButton})
        if (!button->Clicked.Has(close))
            button->Clicked.Add(close);
    _buttonElement->Owner().SetShown(false);
}

Ref<Button> MessageBox::AddButton(const std::string& text, Action<> action, UIButton::ColorType colorType) {
    _grid->Owner().SetShown(true);
    const Ref<SceneObject> copy = Clone(&_buttonElement->Owner(), &_grid->Owner());
    copy->SetShown(true);
    copy->Transform.SetLocalScale(1);
    const Ref<ButtonUI> button = copy->Get<ButtonUI>();
    button->OnSetText(text);
    button->onClick.Add(
        {this, [this, button, action = std::move(action)](Ref<SceneObject>) { Answer(button, action); }});
    button->OnSetBackgroundColor(GetColorType(colorType));
    _buttons.push_back(copy->Get<Button>());
    _grid->SetColumnCount(_buttons.size() == 3 ? 1 : 2); // in pairs, but no third one alone in a corner
    return _buttons.back();
}

ButtonUI::Colors MessageBox::GetColorType(UIButton::ColorType type) {
    switch (type) {
    case UIButton::ColorType::Red:
        return ButtonUI::Colors::Red;
    case UIButton::ColorType::Green:
        return ButtonUI::Colors::Green;
    case UIButton::ColorType::Gray:
        return ButtonUI::Colors::Gray;
    default:
        return ButtonUI::Colors::Blue;
    }
}

void MessageBox::Answer(Ref<ButtonUI> button, const Action<>& action) {
    action();
    if (button) // the action may have taken the whole scene away
        button->onClick.Clear();
    Dismiss();
}

void MessageBox::Close() {
    OnCloseButtonClick();
    Dismiss();
}

void MessageBox::Dismiss() {
    PlaySound(&Common::StaticData::SoundInfo::CommonPopupHideSfxPath);
    SceneObject::Destroy(&Owner());
}

}
