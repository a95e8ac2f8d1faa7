/*
 * Shares the height of the chat page among the rows, the input box and the menu. Update runs each
 * frame, follows the field's focus and sizes the input box by its text, while the menu moves by a
 * tween that calls SetMenuHeight. Both work by differences: the last menu height and input growth
 * are kept, and only the change since then is applied. Resizing these objects elsewhere would
 * therefore stay as a lasting offset.
 */
#include "lobby/social/chat/ContentRectUpdater.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextField.h"
#include "foundation/events/EventAttributeType.h"
#include "ui/popups/BackButtonController.h"
#include "ui/widgets/IndexedComponent.h"
#include "ui/widgets/ScreenKeyboardExtension.h"

DESCRIBE_COMPONENT(Social::ContentRectUpdater, (),
                   (_content, _scrollArea, _inputBox, _menu, _inputField, _menuIcon), (OnClickMenuButton))

namespace Social {
namespace {

constexpr float usualKeyboardRatio = 0.3f;
constexpr float secondsOfAMove = 0.1f;

void Grow(Engine::SceneObject& object, float by) {
    object.Transform.SetSizeDelta(object.Transform.SizeDelta() + glm::vec2(0, by));
}

}

// A change of menu or clan tab closes the menu, so it is not found open on return.
const Events::EventHandlers& ContentRectUpdater::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&ContentRectUpdater::CloseMenu>(Events::EventAttributeType::OnChangeMenu),
        Events::Handler<&ContentRectUpdater::CloseMenu>(Events::EventAttributeType::OnChangeClanTab),
    };
    return handlers;
}

void ContentRectUpdater::Created() {
    Events::EventComponent::Created();
    _keyboardRatio = UI2::ScreenKeyboardExtension::Ratio();
    _menuIcon->SetIndex(0);
    SetMenuHeight(0);
}

void ContentRectUpdater::Update() {
    // The exchange yields the focus of the last frame, so the keyboard is handed over only in the
    // frame where focus is gained or lost.
    if (std::exchange(_inputFieldIsFocused, _inputField->HasFocus()) != _inputField->HasFocus())
        UI2::ScreenKeyboardExtension::Current = _inputField->Keyboard();
    if (_inputFieldIsFocused)
        _keyboardRatio = usualKeyboardRatio;
    LayOutInput();
}

void ContentRectUpdater::OnClickMenuButton() {
    // While the player types, the button does nothing.
    if (!_inputField->HasFocus())
        SetMenuVisible(!_menuVisible);
}

// A desktop's keyboard covers nothing.
void ContentRectUpdater::SetMenuVisible(bool visible) {
    // Closing a closed menu ends here, so CloseMenu can come from several events and the back
    // handler is added and removed once for each opening.
    if (std::exchange(_menuVisible, visible) == visible)
        return;
    _menuIcon->SetIndex(visible);
    if (const auto backKey = UI2::BackButtonController::Current(); backKey && visible)
        backKey->OnAddBack({this, &ContentRectUpdater::CloseMenu});
    else if (backKey)
        backKey->OnRemoveBack({this, &ContentRectUpdater::CloseMenu});
    // At least 0.3 of the page's height, even when the known ratio is smaller: a page 2000 high
    // gives a menu of 600.
    const float keyboardHeight = Owner().Transform.Size().y * std::max(_keyboardRatio, usualKeyboardRatio);
    // Starts from the height of the moment, so a menu closed halfway up turns round without a
    // jump.
    Engine::Tween::Value(_menuHeight, visible ? keyboardHeight : 0, secondsOfAMove,
                         {this, &ContentRectUpdater::SetMenuHeight});
}

void ContentRectUpdater::SetMenuHeight(float height) {
    // The content loses what the menu gains: from 150 to 400, it shrinks by 250. The exchange
    // stores the new height and yields the old one for this.
    Grow(*_content, std::exchange(_menuHeight, height) - height);
    _menu->Transform.SetHeight(height);
    _menu->SetShown(height > 0);
}

void ContentRectUpdater::LayOutInput() {
    const Engine::Text& label = *_inputField->Label();
    // The unwrapped width in label widths gives the extra lines: 950 in a label of 400 is 2.375,
    // so 2 lines or 90 units. Three lines, 135 units, are the most. Without focus the box goes
    // back to one line.
    const float widths = _inputFieldIsFocused ? label.PreferredWidth() / label.Owner().Transform.Size().x : 0;
    const float growth = std::min(std::floor(widths), float(MAX_EXTRA_LINE_COUNT)) * LINE_HEIGHT;
    const float change = growth - std::exchange(_inputGrowth, growth);
    if (change == 0)
        return;
    Grow(*_inputBox, change);
    Grow(*_scrollArea, -change);
    // The box keeps its upper edge when it grows, so it is moved up by the same amount; its lower
    // edge stays and it takes the room the scroll area has given up.
    _inputBox->Transform.SetAnchoredPosition(_inputBox->Transform.AnchoredPosition() + glm::vec2(0, change));
}

}
