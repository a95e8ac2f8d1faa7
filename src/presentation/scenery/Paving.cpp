/*
 * Makes one tile of each cell: takes a colour in turn, varies its brightness by chance, shades and
 * fades its edges, shrinks it by the gap, and adds it as a rounded panel or a plain quad.
 */
#include "presentation/scenery/Paving.h"

#include "engine/draw/Shapes.h"
#include "engine/reflect/ValueForms.h"

DESCRIBE_COMPONENT(Presentation::Paving, (Presentation::GroundPattern),
                   (_colors, _gap, _radius, _softness, _variation, _shade, _fade), (), PlainNames())

namespace Presentation {

using namespace Engine;

namespace {

constexpr float aboutOnePixel = 0.06f;

}

void Paving::AddCell(Geometry& shape, const Cell& cell) {
    // Neighbours differ both ways: with two colours, cells (0, 0) and (1, 1) take the first and
    // (1, 0) the second, as on a chessboard.
    const Colour own = _colors.empty() ? Colour::White : _colors[(cell.Column + cell.Row) % _colors.size()];
    const Colour lit = own * (1 + Chance() * _variation);
    // Alpha comes from own, so neither chance nor shade alters it. A _fade of 0.3 leaves the upper
    // edge whole and the lower at 0.7 of it; -0.3 does the reverse.
    const Colour upper = lit.WithAlpha(own.A * (1 + std::min(_fade, 0.f)));
    const Colour lower = (lit * (1 - _shade)).WithAlpha(own.A * (1 - std::max(_fade, 0.f)));
    const glm::vec2 from = cell.Area.Low() + _gap / 2;
    const glm::vec2 to = cell.Area.High() - _gap / 2;
    if (_radius > 0)
        return Shapes::AddPanel(shape, Rectangle::FromCorners(from, to), _radius, lower, upper,
                                std::max(_softness, aboutOnePixel));
    shape.AddQuad({{from.x, from.y, 0}, {}, lower}, {{from.x, to.y, 0}, {}, upper},
                  {{to.x, to.y, 0}, {}, upper}, {{to.x, from.y, 0}, {}, lower});
}

}
