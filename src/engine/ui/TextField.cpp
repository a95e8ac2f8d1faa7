/*
 * Edits one string and shows it through a label. What is typed, pasted or composed passes through
 * Cleaned and then Replace, which changes the string, moves the caret and reports the change last.
 * Each caret move redraws label, placeholder and caret. A syllable still being composed stays in
 * _composed, is shown at the caret and enters the string only through Write. Having the focus
 * means owning a ScreenKeyboard, so creating and dropping that object starts and ends the writing.
 */
#include "engine/ui/TextField.h"

#include "engine/base/Utf8.h"
#include "engine/base/WrittenText.h"
#include "engine/device/Device.h"
#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Input.h"
#include "engine/ui/Pointers.h"
#include "engine/ui/Text.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <utility>

DESCRIBE_COMPONENT(Engine::TextField, (Engine::Control),
                   (_text, _limit, _readOnly, _multiLine, _hidesMobileInput, _label, _placeholder, _caret,
                    _whileFocused, Changed, Submitted),
                   (SetText, Focus), PlainNames(), Element("Changed", "change"),
                   Element("Submitted", "submit"))

namespace Engine {
namespace {

using Input::Key;
using Kind = Platform::InputEvent::Kind;

constexpr double blinkSeconds = 1.1;
constexpr float caretRoom = 3; // that stays free behind the last letter

int UnitsOf(char32_t character) {
    return character > 0xFFFF ? 2 : 1;
}

int UnitsOf(std::string_view text) {
    int units = 0;
    for (size_t place = 0; place < text.size();)
        units += UnitsOf(Utf8::Read(text, place));
    return units;
}

}

void TextField::Created() {
    _text = Cleaned(_text, "");
    _label->SetMarks(false);
    ShowText();
}

// As many whole letters of `text` as may stand beside `kept`.
std::string TextField::Cleaned(std::string_view text, std::string_view kept) const {
    // With a limit of 5 and "abcd" kept, the room is 1. An emoji of two units takes it to -1 and
    // ends the loop, so no half letter gets in, nor anything after it.
    int room = _limit > 0 ? _limit - UnitsOf(kept) : std::numeric_limits<int>::max();
    std::string cleaned;
    for (size_t place = 0; place < text.size();) {
        std::string letter;
        for (const size_t next = WrittenText::Next(text, place); place < next;) {
            const char32_t character = Utf8::Read(text, place);
            if ((character >= ' ' && character != 0x7F) || (character == '\n' && _multiLine))
                Utf8::Append(letter, character);
        }
        if ((room -= UnitsOf(letter)) < 0)
            break;
        cleaned += letter;
    }
    return cleaned;
}

void TextField::SetText(const std::string& text) {
    if (const std::string cleaned = Cleaned(text, ""); cleaned != _text)
        Replace(0, _text.size(), cleaned);
}

void TextField::SetPlaceholder(std::string text) {
    if (_placeholder)
        _placeholder->SetText(std::move(text));
}

void TextField::SetCharacterLimit(int limit) {
    _limit = limit;
    SetText(_text);
}

void TextField::SetReadOnly(bool readOnly) {
    _readOnly = readOnly;
    if (readOnly)
        LeaveFocus();
}

void TextField::SetMultiLine(bool multiLine) {
    _multiLine = multiLine;
    // SetText does nothing when the text stays the same, so the new wrapping has to be shown here.
    ShowText();
    SetText(_text);
}

void TextField::Focus() {
    if (HasFocus() || _readOnly || !CanBeUsed())
        return;
    Pointers::Select(&Owner());
    _keyboard = std::make_unique<ScreenKeyboard>();
    MoveCaret(_text.size());
}

void TextField::LeaveFocus() {
    if (!HasFocus())
        return;
    // Goes first, so that HasFocus is already false when Write redraws the field and reports, and
    // a second call from a listener returns at once.
    _keyboard = nullptr;
    // Write clears _composed before it reads its argument, which is only a view, hence the copy.
    Write(std::string(_composed)); // the last syllable counts, also when "Send" is pressed in its middle
}

void TextField::Hidden() {
    Control::Hidden();
    // Cleared before LeaveFocus, which would otherwise write the unfinished syllable into the
    // text.
    _composed.clear();
    LeaveFocus();
}

void TextField::PointerClicked(const PointerEvent& pointer) {
    const Ref<Canvas> canvas = Canvas::Of(Owner());
    // Worked out before Focus, which moves the caret to the end and may shift the label away from
    // under the click.
    const std::optional<glm::vec2> point = canvas->PointOn(_label->Owner(), pointer.Point);
    Focus();
    if (HasFocus() && point && _composed.empty())
        MoveCaret(_label->Lines().PlaceAt(*point));
}

void TextField::KeyPressed(const Platform::InputEvent& event) {
    if (!HasFocus())
        return;
    if (event.What == Kind::Text) {
        Write(event.Written);
    } else if (event.What == Kind::Composition) {
        _composed = Cleaned(event.Written, _text);
        MoveCaret(_caretPlace);
    } else if (event.KeyCode == Key::Escape) {
        Input::TakeBack();
        LeaveFocus();
    } else if (_composed.empty()) { // else the keys are the input method's
        Operate(event);
    }
}

void TextField::Operate(const Platform::InputEvent& key) {
    const size_t before = WrittenText::Previous(_text, _caretPlace);
    const size_t after = WrittenText::Next(_text, _caretPlace);
    switch (key.KeyCode) {
    case Key::Backspace:
        return Replace(before, _caretPlace, "");
    case Key::Delete:
        return Replace(_caretPlace, after, "");
    case Key::Left:
        return MoveCaret(before);
    case Key::Right:
        return MoveCaret(after);
    case Key::Up:
        return MoveCaretByLine(1);
    case Key::Down:
        return MoveCaretByLine(-1);
    case Key::Home:
        return MoveCaret(0);
    case Key::End:
        return MoveCaret(_text.size());
    case Key::V:
        if (key.Control)
            Write(Device().Clipboard());
        return;
    case Key::Enter:
        if (_multiLine)
            return Write("\n");
        LeaveFocus();
        return Submitted(std::string(_text));
    default:
        return;
    }
}

void TextField::Write(std::string_view text) {
    _composed.clear();
    Replace(_caretPlace, _caretPlace, Cleaned(text, _text));
}

void TextField::Replace(size_t begin, size_t end, const std::string& text) {
    _text.replace(begin, end - begin, text);
    // Also runs when nothing is inserted or removed: that redraws the field without a composition
    // that Write has just cleared, and Changed stays silent.
    MoveCaret(begin + text.size());
    if (begin != end || !text.empty())
        Changed(std::string(_text)); // a copy: a listener may change the field
}

void TextField::MoveCaret(size_t place) {
    // Keeps the place inside the text, since ShowText inserts there and std::string::insert throws
    // beyond the end.
    _caretPlace = std::min(place, _text.size());
    _blinkingSince = Time::RealNow();
    ShowText();
}

void TextField::MoveCaretByLine(float lines) {
    const TextLayout& set = _label->Lines();
    // CaretAt gives the foot of a line, so the added half aims at the middle of one. With a line
    // height of 30, up goes 45 higher into the line above, and down 15 lower into the line below.
    MoveCaret(set.PlaceAt(set.CaretAt(_caretPlace) + glm::vec2(0, set.LineHeight() * (lines + 0.5f))));
}

void TextField::ShowText() {
    _label->SetWrap(_multiLine);
    _label->SetText(std::string(_text).insert(_caretPlace, _composed));
    if (_placeholder)
        _placeholder->Owner().SetShown(_label->GetText().empty());
    if (_whileFocused)
        _whileFocused->SetShown(HasFocus());
    ShowCaret();
}

void TextField::ShowCaret() {
    const TextLayout& lines = _label->Lines();
    const glm::vec2 caret = lines.CaretAt(_caretPlace + _composed.size());
    const Rectangle view = _label->Area();
    glm::vec2 shift{0, 0};
    if (HasFocus()) {
        // As little further than before as brings the caret into view, and no room left behind the text.
        shift = _label->Owner().Transform.AnchoredPosition();
        if (_multiLine) {
            // Brings the whole line of the caret into view. The next step bounds the shift by the
            // text: 200 high in a view of 120, it may move by 0 to 80; one that fits stays at 0.
            shift.y =
                std::max(std::min(shift.y, view.Top() - caret.y - lines.LineHeight()), view.Y - caret.y);
            shift.y = std::max(0.f, std::min(shift.y, lines.Size().y - view.Height));
        } else {
            const float right = view.Right() - caretRoom;
            // With a view from 0 to 200, right is 197. A caret at the end of a text 300 long gives
            // a shift of -103. Once the text has shrunk to 150, the next line raises the shift to
            // 47 and cuts it to 0, so the text starts at the edge again.
            shift.x = std::min(std::max(shift.x, view.X - caret.x), right - caret.x);
            shift.x = std::min(0.f, std::max(shift.x, right - lines.CaretAt(_label->GetText().size()).x));
        }
    }
    if (Transform& place = _label->Owner().Transform; place.AnchoredPosition() != shift)
        place.SetAnchoredPosition(shift);

    if (!_caret)
        return;
    // Visible for the first 0.55 of every 1.1 seconds since the caret last moved, so it shows
    // right after a key.
    _caret->SetShown(HasFocus() &&
                     std::fmod(Time::RealNow() - _blinkingSince, blinkSeconds) < blinkSeconds / 2);
    Transform& place = _caret->Transform;
    if (place.Size().y != lines.LineHeight())
        place.SetHeight(lines.LineHeight());
    if (const glm::vec3 wanted(caret - place.Corner(), 0);
        glm::distance(place.LocalPosition(), wanted) > 0.01f)
        place.SetLocalPosition(wanted);
}

void TextField::LateStep() {
    if (!HasFocus())
        return;
    if (_keyboard->IsActive() && CanBeUsed())
        ShowCaret();
    else
        LeaveFocus();
}

}
