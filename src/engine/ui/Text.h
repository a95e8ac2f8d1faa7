#pragma once

#include "engine/draw/TextLayout.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Layout.h"

#include <string>

namespace Engine {

// Letters in the rectangle of its object. Marks change their look in the middle of a text: <b>, <size=n>,
// <color=#RRGGBB>. Touches pass through it, so that a label on a button needs no care.
class Text : public Graphic, public ILayoutContent {
public:
    using Across = TextStyle::Across;
    using Down = TextStyle::Down;

    Text() { _takesTouches = false; }

    // As authored or set last; an authored one may be the key of a translation.
    const std::string& GetText() const { return _text; }
    void SetText(std::string text);

    float Size() const { return _size; }
    void SetSize(float size);
    void SetAlignment(Across across, Down down);
    void SetMarks(bool marks); // off: shows < and > as they are
    void SetWrap(bool wrap);

    // What the present text would like to have, at once after a change: its longest line without wrapping,
    // and the height that it takes at its present width.
    float PreferredWidth() const override;
    float PreferredHeight() const override;

    // The letters as they stand in the rectangle.
    const TextLayout& Lines() const;

    void Draw(DrawList& list, const glm::mat4& placement, const Colour& tint) override;

protected:
    void FieldAnimated() override { TextChanged(); }

private:
    DESCRIBED_FIELDS(Text)

    TextStyle Style() const;
    void TextChanged();

    std::string _text;
    float _size = 28;
    bool _bold = false;
    Across _align = Across::Centre;
    Down _alignDown = Down::Middle;
    bool _wrap = true;
    bool _marks = true;
    float _lineSpacing = 1;
    float _smallestSize = 0; // above 0: shrinks down to this rather than stick out
    float _outline = 0;
    Colour _outlineColour = Colour::Black;
    glm::vec2 _shadow{0, 0};
    Colour _shadowColour{0, 0, 0, 0.5f};

    // Worked out when somebody asks.
    mutable TextLayout _lines;
    mutable std::optional<Rectangle> _linesArea;
    mutable Colour _linesColour;
    mutable float _preferredWidth = -1;
    mutable float _preferredHeight = -1;
    mutable float _measuredWidth = -1; // for which the preferred height holds
};

}
