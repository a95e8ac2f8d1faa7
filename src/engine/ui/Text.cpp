/*
 * Measures and draws styled text, and keeps the results until something they depend on changes.
 * The setters go through TextChanged, which drops the kept lines and sizes and notes a change on
 * the owner. Lines are also laid out again for another area or colour, and the preferred height is
 * measured again for another width.
 */
#include "engine/ui/Text.h"

#include "engine/draw/DrawList.h"
#include "engine/reflect/ValueForms.h"
#include "engine/scene/SceneObject.h"

DESCRIBE_ENUM(Engine::TextStyle::Across, (Left, Centre, Right))
DESCRIBE_ENUM(Engine::TextStyle::Down, (Top, Middle, Bottom))
DESCRIBE_COMPONENT(Engine::Text, (Engine::Graphic),
                   (_text, _size, _bold, _align, _alignDown, _wrap, _marks, _lineSpacing, _smallestSize,
                    _outline, _outlineColour, _shadow, _shadowColour),
                   (SetText), PlainNames(), Element("_outlineColour", "outlineColor"),
                   Element("_shadowColour", "shadowColor"))

namespace Engine {

void Text::TextChanged() {
    // An empty area differs from every rectangle, so the next call of Lines lays the text out
    // anew. Below 0 a preferred size counts as not measured.
    _linesArea.reset();
    _preferredWidth = _preferredHeight = -1;
    Owner().NoteChange();
}

void Text::SetText(std::string text) {
    if (_text == text)
        return;
    _text = std::move(text);
    TextChanged();
}

void Text::SetSize(float size) {
    _size = size;
    TextChanged();
}
void Text::SetAlignment(Across across, Down down) {
    _align = across;
    _alignDown = down;
    TextChanged();
}
void Text::SetMarks(bool marks) {
    _marks = marks;
    TextChanged();
}
void Text::SetWrap(bool wrap) {
    _wrap = wrap;
    TextChanged();
}

TextStyle Text::Style() const {
    TextStyle style;
    style.Size = _size;
    style.Tint = GetColour().WithAlpha(1); // fading happens when it is drawn
    style.Bold = _bold;
    style.Horizontal = _align;
    style.Vertical = _alignDown;
    style.Wrap = _wrap;
    style.Marks = _marks;
    style.LineSpacing = _lineSpacing;
    style.SmallestSize = _smallestSize;
    style.OutlineWidth = _outline;
    style.OutlineColour = _outlineColour;
    style.ShadowOffset = _shadow;
    style.ShadowColour = _shadowColour;
    return style;
}

float Text::PreferredWidth() const {
    if (_preferredWidth < 0)
        _preferredWidth = TextLayout::Measure(_text, Style()).x;
    return _preferredWidth;
}

float Text::PreferredHeight() const {
    const float width = Owner().Transform.Size().x;
    // The height of wrapped text depends on the width it is given, so the width it was measured
    // for is kept beside it.
    if (_preferredHeight < 0 || _measuredWidth != width) {
        _measuredWidth = width;
        _preferredHeight = TextLayout::Measure(_text, Style(), width).y;
    }
    return _preferredHeight;
}

const TextLayout& Text::Lines() const {
    const Rectangle area = Area();
    // Without the alpha, so that a fading text is not laid out again in each frame; Draw brings
    // the alpha in through the tint.
    const Colour colour = GetColour().WithAlpha(1);
    if (_linesArea != area || _linesColour != colour) {
        _linesArea = area;
        _linesColour = colour;
        _lines = TextLayout(_text, Style(), area);
    }
    return _lines;
}

void Text::Draw(DrawList& list, const glm::mat4& placement, const Colour& tint) {
    if (!_text.empty())
        list.Add(Lines(), placement, tint.WithAlpha(tint.A * Alpha()));
}

}
