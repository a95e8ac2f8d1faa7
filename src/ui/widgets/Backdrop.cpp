/*
 * Builds backdrops from quads with tinted corners, so that shading and soft edges come from
 * blending between corners and need no texture. Each BuildShape fits its figure to the given area:
 * Sky stacks bands, SunRays turns beams about the middle, and Hills cuts a wave into strips.
 */
#include "ui/widgets/Backdrop.h"

#include "engine/reflect/Describe.h"
#include "engine/reflect/ValueForms.h"

#include <cmath>
#include <numbers>

DESCRIBE_COMPONENT(UI2::Sky, (Engine::Graphic), (_shades), ())
DESCRIBE_COMPONENT(UI2::SunRays, (Engine::Graphic), (_count), ())
DESCRIBE_COMPONENT(UI2::Hills, (Engine::Graphic), (_valleyDepth, _crestDistance, _shift, _footLight), ())

namespace UI2 {

using namespace Engine;

namespace {

constexpr float fullTurn = 2 * std::numbers::pi_v<float>;
const Colour unseen = Colour::White.WithAlpha(0);

Vertex Corner(float x, float y, const Colour& tint) {
    return {.Position = {x, y, 0}, .Tint = tint};
}

}

void Sky::BuildShape(Geometry& shape, const Rectangle& area) const {
    const float left = area.X, right = area.X + area.Width;
    // A band lies between two neighbouring shades, hence the start at 1: three shades over a
    // height of 300 give two bands of 150. Fewer than two shades draw nothing.
    for (size_t i = 1; i < _shades.size(); ++i) {
        const float band = area.Height / float(_shades.size() - 1), top = area.Y + band * float(i);
        shape.AddQuad(Corner(left, top - band, _shades[i - 1]), Corner(left, top, _shades[i]),
                      Corner(right, top, _shades[i]), Corner(right, top - band, _shades[i - 1]));
    }
}

void SunRays::BuildShape(Geometry& shape, const Rectangle& area) const {
    const auto at = [&](float beam, float reach, const Colour& tint) {
        // Beams are counted in shares of a full turn: of 12, beam 3 points at 90 degrees. A reach
        // of 1 lies on the ellipse that touches the area's edges.
        const float angle = fullTurn * beam / float(_count);
        return Corner(area.X + area.Width / 2 * (1 + reach * std::cos(angle)),
                      area.Y + area.Height / 2 * (1 + reach * std::sin(angle)), tint);
    };
    // The half width is a share of the distance between beams: with 12 beams, 9 of 30 degrees on
    // each side.
    constexpr float halfWidth = 0.3f, brightest = 0.3f;
    for (int i = 0; i < _count; ++i) {
        const float beam = float(i);
        for (const float edge : {beam - halfWidth, beam + halfWidth}) {
            shape.AddQuad(at(beam, 0, unseen), at(edge, brightest, unseen), at(edge, 1, unseen),
                          at(beam, brightest, Colour::White));
            // A triangle passed as a quad, with its last corner repeated.
            shape.AddQuad(at(beam, brightest, Colour::White), at(edge, 1, unseen), at(beam, 1, unseen),
                          at(beam, 1, unseen));
        }
    }
}

void Hills::BuildShape(Geometry& shape, const Rectangle& area) const {
    constexpr float step = 8, softEdge = 2;
    const Colour foot{_footLight, _footLight, _footLight, 1};
    const auto crest = [&](float x) {
        const float phase = fullTurn * (x + _shift) / _crestDistance;
        // The weights add up to 1, so the wave stays between -1 and 1 and the crest between the
        // upper edge and _valleyDepth below it. A wave of 0 with a depth of 80 lies 40 below.
        const float wave = 0.7f * std::sin(phase) + 0.3f * std::sin(2.3f * phase + 1);
        return area.Y + area.Height - _valleyDepth * (1 - wave) / 2;
    };
    for (int strip = 0; float(strip) * step < area.Width; ++strip) {
        const float x = area.X + float(strip) * step;
        const Vertex left = Corner(x, crest(x), Colour::White),
                     right = Corner(x + step, crest(x + step), Colour::White);
        shape.AddQuad(Corner(x, area.Y, foot), left, right, Corner(x + step, area.Y, foot));
        // A thin rim above the crest that fades to nothing and so smooths the outline.
        shape.AddQuad(left, Corner(x, crest(x) + softEdge, unseen),
                      Corner(x + step, crest(x + step) + softEdge, unseen), right);
    }
}

}
