/*
 * Keeps a button's label and colour in step with two public fields. Each has a twin that remembers
 * what was last applied; FrameStep compares the pairs and applies a field again only when they
 * differ. The setters update the twins, so a direct call is not repeated in the next frame.
 */
#include "ui/buttons/ButtonUI.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "staticdata/locale/Localizing.h"

DESCRIBE_ENUM(UI2::ButtonUI::Colors, (Red, Blue, Green, Gray, Yellow))
DESCRIBE_COMPONENT(UI2::ButtonUI, (), (_background, _backgroundColor, _message, _messageString, onClick),
                   (OnSetText))

namespace UI2 {

using namespace Engine;

namespace {

Colour PaintOf(ButtonUI::Colors colors) {
    switch (colors) {
    case ButtonUI::Colors::Red:
        return Colour::FromBytes(229, 113, 141);
    case ButtonUI::Colors::Blue:
        return Colour::FromBytes(119, 209, 215);
    case ButtonUI::Colors::Green:
        return Colour::FromBytes(85, 207, 150);
    case ButtonUI::Colors::Gray:
        return Colour::FromBytes(166, 166, 166);
    case ButtonUI::Colors::Yellow:
        return Colour::FromBytes(255, 239, 74);
    }
    // Reached only by a number outside the enum.
    return Colour::White;
}

}

void ButtonUI::Created() {
    Get<Button>()->Clicked.Add({this, [this] { onClick(&Owner()); }});
    if (!_messageString.empty()) // a label that was set while the button was still hidden stays
        OnSetTextInit();
    // Painted here in any case: both colour fields start as Red, so FrameStep would see no
    // difference and leave a red button unpainted.
    OnSetBackgroundColor(_backgroundColor);
}

void ButtonUI::FrameStep() {
    if (_selectColor != _backgroundColor)
        OnSetBackgroundColor(_backgroundColor);
    if (_selectMessageString != _messageString)
        OnSetTextInit();
}

// Leaves the key and its twin alone, which is why FrameStep does not overwrite this text.
void ButtonUI::OnSetText(std::string text) {
    if (_message)
        _message->SetText(std::move(text));
}

void ButtonUI::OnSetTextInit() {
    OnSetText(Common::Localizing::Instance().GetValue(_messageString));
    _selectMessageString = _messageString;
}

void ButtonUI::OnSetBackgroundColor(Colors colors) {
    // Both are set together; with the old _backgroundColor left in place, the next frame would
    // paint it back.
    _selectColor = _backgroundColor = colors;
    _background->SetColour(PaintOf(colors));
}

}
