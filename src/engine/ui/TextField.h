#pragma once

#include "engine/base/Signal.h"
#include "engine/ui/Control.h"
#include "engine/ui/ScreenKeyboard.h"

#include <memory>
#include <string>

namespace Engine {

class Text;

// Where players write. A click gives it the focus and brings up the keyboard; Enter, the back key or a press
// elsewhere ends the writing.
//
// The label fills a masked parent and is shifted so that the caret, a child of the label, stays in view.
class TextField : public Control, public IClickHandler, public ISelectHandler, public IKeyHandler {
public:
    // At every real change, also one made by code. A listener may write a cleaned text back.
    Signal<const std::string&> Changed;
    // Enter, in a field of one line.
    Signal<const std::string&> Submitted;

    const std::string& GetText() const { return _text; }
    // Cut off at the limit; without control characters, and without line breaks where there is one line.
    void SetText(const std::string& text);
    Ref<Text> Label() const { return _label; }
    void SetPlaceholder(std::string text);

    // In UTF-16 units, as the services count; 0 is none.
    int CharacterLimit() const { return _limit; }
    void SetCharacterLimit(int limit);
    void SetReadOnly(bool readOnly);
    void SetMultiLine(bool multiLine);

    // Whether a phone leaves out the line of its own above the keyboard.
    bool HidesMobileInput() const { return _hidesMobileInput; }

    bool HasFocus() const { return _keyboard != nullptr; }
    void Focus(); // with the caret at the end
    void LeaveFocus();
    // None while it has no focus.
    Ref<ScreenKeyboard> Keyboard() const { return _keyboard.get(); }

    void PointerClicked(const PointerEvent& pointer) override;
    void Selected() override {}
    void Deselected() override { LeaveFocus(); }
    void KeyPressed(const Platform::InputEvent& event) override;

protected:
    void Created() override;
    void LateStep() override;
    void Hidden() override;

private:
    DESCRIBED_FIELDS(TextField)

    std::string Cleaned(std::string_view text, std::string_view kept) const;
    void Write(std::string_view text);
    void Replace(size_t begin, size_t end, const std::string& text);
    void Operate(const Platform::InputEvent& key);
    void MoveCaret(size_t place);
    void MoveCaretByLine(float lines);
    void ShowText();
    void ShowCaret();

    std::string _text;
    int _limit = 0;
    bool _readOnly = false;
    bool _multiLine = false;
    bool _hidesMobileInput = false;
    Ref<Text> _label;
    Ref<Text> _placeholder;
    Ref<SceneObject> _caret;
    Ref<SceneObject> _whileFocused;

    std::unique_ptr<ScreenKeyboard> _keyboard;
    size_t _caretPlace = 0; // in bytes
    std::string _composed;  // what an input method is still working on; shown at the caret
    double _blinkingSince = 0;
};

}
