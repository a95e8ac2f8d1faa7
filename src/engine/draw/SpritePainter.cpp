/*
 * Paints a recipe into a bitmap, pixel by pixel and without the graphics card. A shape is a
 * distance to its edge, negative inside; each layer turns that distance into opacity and goes over
 * what is there already. The shape comes first, then the glyph, the badge and, last, the greying.
 * Lengths are layout units from the middle of the picture, y up, and only the density turns them
 * into pixels. The canvas holds colours multiplied by their opacity, while the layers' own colours
 * are not. A sprite can be made with its painting put off, so its pixel size and rims are worked
 * out from the recipe alone.
 */
#include "engine/draw/SpritePainter.h"

#include "engine/draw/Fonts.h"
#include "engine/draw/PictureMath.h"
#include "engine/draw/SpriteShapes.h"
#include "engine/reflect/Describe.h"
#include "engine/reflect/ValueForms.h"

#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <glm/trigonometric.hpp>
#include <glm/vec3.hpp>

#include <algorithm>
#include <cmath>

DESCRIBE_ENUM(Engine::SpriteRecipe::Form, (None, Disc, Ring, Square, Rounded, Pill, Card, Shield, Hexagon,
                                           Diamond, Star, Burst, Heart, Banner, Arrow, Tick, Cross, Plus,
                                           Triangle, Panel, Button, Field, Bar, Frame, Glow, Fade, Shadow))
DESCRIBE_RECORD(Engine::SpriteRecipe, (),
                (Name, Glyph, Shape, Fill, Rim, RimWidth, Radius, Gloss, Flat, Size, GlyphScale, GlyphTurn,
                 GlyphShift, GlyphTint, Mirrored, Grey, Badge, BadgeFill),
                Element("Fill", "color"))

namespace Engine {

using Detail::DistanceToBox;
using Detail::FloatPicture;
using Detail::ShapeDistance;
using Form = SpriteRecipe::Form;

namespace {

glm::vec3 Rgb(const Colour& colour) {
    return {colour.R, colour.G, colour.B};
}

// Shade and light have colours of their own: dark turns to plum, light to cream. Plain grey looks dirty.
glm::vec3 Darker(glm::vec3 colour, float amount) {
    // Amount 0 leaves the colour as it is. At 1, white becomes (0.34, 0.23, 0.47), so even the
    // darkest shade keeps some of its hue.
    return glm::mix(colour, colour * glm::vec3(0.32f, 0.22f, 0.42f) + glm::vec3(0.02f, 0.01f, 0.05f), amount);
}
glm::vec3 Lighter(glm::vec3 colour, float amount) {
    return glm::mix(colour, glm::vec3(1, 0.99f, 0.94f), amount);
}

float Brightness(const glm::vec4& pixel) {
    // The weights add up to 1. For a pixel multiplied by its opacity the result is multiplied by
    // it too, so whoever needs the true brightness has to divide.
    return pixel.r * 0.299f + pixel.g * 0.587f + pixel.b * 0.114f;
}

float Fade(float from, float to, float value) {
    return glm::smoothstep(from, to, value);
}

int PixelsFor(float length, float density) {
    // At least one pixel, however thin the picture. The canvas and the deferred texture both get
    // their size here, so the two agree.
    return std::max(1, int(std::lround(length * density)));
}

// A picture in layout units, y up, that is painted layer by layer.
class Painting {
public:
    Painting(glm::vec2 size, float density)
        : Size(size), Density(density), Picture(PixelsFor(size.x, density), PixelsFor(size.y, density)) {}

    // Of a pixel, in layout units from the middle of the picture.
    glm::vec2 MiddleOf(int x, int y) const {
        // The half pixel aims at the pixel's middle, and y is turned round because rows count
        // downward. With a size of 10 by 10 and density 2, pixel (0, 0) lies at (-4.75, 4.75).
        return {(float(x) + 0.5f) / Density - Size.x / 2, Size.y / 2 - (float(y) + 0.5f) / Density};
    }

    // `paint` gives the colour of a point (not multiplied by its opacity).
    template <class Paint>
    void Layer(Paint paint) {
        for (int y = 0; y < Picture.Height; ++y) {
            for (int x = 0; x < Picture.Width; ++x) {
                const glm::vec4 colour = paint(MiddleOf(x, y));
                const float alpha = std::clamp(colour.a, 0.0f, 1.0f);
                if (alpha <= 0)
                    continue;
                glm::vec4& pixel = Picture.At(x, y);
                // The new colour is multiplied by its opacity here, then covers the old pixel in
                // proportion. White at 0.5 over opaque black gives 0.5 grey with opacity 0.5 + 1 *
                // 0.5 = 1.
                pixel = glm::vec4(glm::vec3(colour) * alpha, alpha) + pixel * (1 - alpha);
            }
        }
    }
    // How much of a pixel lies inside, given its distance to the edge.
    float Inside(float distance) const { return std::clamp(0.5f - distance * Density, 0.0f, 1.0f); }

    // Draws a picture around a point, `height` high.
    void Stamp(const FloatPicture& stamp, glm::vec2 centre, float height, float turn, bool mirrored,
               float alpha = 1) {
        if (stamp.IsEmpty())
            return;
        // Stamp pixels per layout unit. The width follows from the same scale, so the stamp keeps
        // its proportions.
        const float scale = float(stamp.Height) / height;
        const float c = std::cos(glm::radians(turn));
        const float s = std::sin(glm::radians(turn));
        const glm::vec2 middle = glm::vec2(stamp.Width, stamp.Height) / 2.0f;
        for (int y = 0; y < Picture.Height; ++y) {
            for (int x = 0; x < Picture.Width; ++x) {
                const glm::vec2 point = MiddleOf(x, y) - centre;
                // Goes backward, from the canvas pixel to its place in the stamp, so that turning
                // leaves no holes. The point is turned back and y is flipped to the stamp's
                // downward rows. At a turn of 90 the point (0, 1) finds (1, 0): the stamp's right
                // side is on top, so positive turns go counterclockwise.
                glm::vec2 place{point.x * c + point.y * s, point.x * s - point.y * c};
                // Comes after turning back, so the glyph is mirrored along its own axis and the
                // turn keeps its direction.
                if (mirrored)
                    place.x = -place.x;
                place = place * scale + middle;
                // One stamp pixel of margin is still sampled, so the border can blend out;
                // anything further away is skipped.
                if (place.x < -1 || place.y < -1 || place.x > float(stamp.Width) + 1 ||
                    place.y > float(stamp.Height) + 1)
                    continue;
                // All four channels are scaled, since the stamp's colours are already multiplied
                // by their opacity.
                const glm::vec4 colour = stamp.Sample(place) * alpha;
                Picture.At(x, y) = colour + Picture.At(x, y) * (1 - colour.a);
            }
        }
    }

    glm::vec2 Size;
    float Density;
    FloatPicture Picture;
};

// A glyph as large as it will be drawn, so that no detail is lost twice.
FloatPicture LoadGlyph(const std::string& glyph, float pixels, const Colour& tint) {
    FloatPicture picture(Detail::Fonts::Get().Paint(glyph, int(std::lround(pixels))));
    // A tint without opacity means no tint: the glyph keeps its own colours.
    if (tint.A <= 0)
        return picture;
    for (glm::vec4& pixel : picture.Pixels) {
        // Divides the opacity out again to get the true brightness; the small lower limit keeps
        // clear pixels from dividing by zero.
        const float light = Brightness(pixel) / std::max(pixel.a, 1e-4f);
        // The glyph's light and dark survive the tint: its black parts get 45 percent of the tint,
        // its white parts all of it.
        pixel = glm::vec4(Rgb(tint) * (0.45f + 0.55f * light) * pixel.a, pixel.a) * tint.A;
    }
    return picture;
}

FloatPicture Silhouette(const FloatPicture& picture, glm::vec3 colour) {
    FloatPicture result = picture;
    for (glm::vec4& pixel : result.Pixels)
        pixel = glm::vec4(colour * pixel.a, pixel.a);
    return result;
}

bool IsStretchable(Form shape) {
    // Rests on the order of the enum: Panel and what follows it count as stretchable, save for the
    // two exceptions. A new form has to be put on the right side of Panel, and Paint makes a
    // similar comparison.
    return shape >= Form::Panel && shape != Form::Glow && shape != Form::Fade;
}

// Solid tokens: a dark rim, a body that catches light from above, and a shine.
void PaintToken(Painting& canvas, const SpriteRecipe& recipe, const ShapeDistance& distance, glm::vec2 half) {
    const glm::vec3 fill = Rgb(recipe.Fill);
    const glm::vec3 rim = recipe.Rim.A > 0 ? Rgb(recipe.Rim) : Darker(fill, 0.75f);
    const float side = std::min(half.x, half.y);
    // A negative width asks for the usual one, while 0 means no rim. As `side` is half the shorter
    // side, a token with half sizes of 50 gets a rim of 4.5.
    const float rimWidth = recipe.RimWidth >= 0 ? recipe.RimWidth : side * 0.09f;
    const float alpha = recipe.Fill.A;
    // Flat tokens are the whole shape in the rim's colour with a smaller one on top. Adding the
    // rim's width to the distance moves the edge inward by that much. Shadow, band and gloss are
    // left out.
    if (recipe.Flat) {
        if (rimWidth > 0)
            canvas.Layer([&](glm::vec2 p) { return glm::vec4(rim, alpha * canvas.Inside(distance(p))); });
        canvas.Layer(
            [&](glm::vec2 p) { return glm::vec4(fill, alpha * canvas.Inside(distance(p) + rimWidth)); });
        return;
    }
    const bool hasBand =
        recipe.Shape != Form::Tick && recipe.Shape != Form::Cross && recipe.Shape != Form::Plus;

    canvas.Layer([&](glm::vec2 p) { // the shadow that it throws on what lies behind
        // Looking up the distance a little higher moves the shadow down by the same length.
        const float away = distance(p + glm::vec2(0, side * 0.07f));
        return glm::vec4(0.06f, 0.03f, 0.12f, 0.38f * alpha * (1 - Fade(-side * 0.04f, side * 0.07f, away)));
    });
    canvas.Layer([&](glm::vec2 p) { // rim, lighter above
        // Runs from 1 at the top to -1 at the bottom, so the amount for the lower half needs its
        // minus sign to be positive.
        const float light = p.y / half.y;
        return glm::vec4(light > 0 ? Lighter(rim, 0.12f * light) : Darker(rim, -0.25f * light),
                         alpha * canvas.Inside(distance(p)));
    });
    if (hasBand) {
        canvas.Layer([&](glm::vec2 p) { // a bright band just inside the rim gives it thickness
            const float light = p.y / half.y * 0.5f + 0.5f;
            return glm::vec4(Lighter(fill, 0.25f + 0.4f * light),
                             alpha * canvas.Inside(distance(p) + rimWidth));
        });
    }
    // The body starts inside both rim and band; without this it would cover them.
    const float inset = rimWidth + (hasBand ? side * 0.045f : 0);
    canvas.Layer([&](glm::vec2 p) {
        const float away = distance(p) + inset;
        const float light = std::clamp(p.y / half.y * 0.5f + 0.5f, 0.0f, 1.0f);
        glm::vec3 colour =
            light > 0.5f ? Lighter(fill, (light - 0.5f) * 0.5f) : Darker(fill, (0.5f - light) * 0.55f);
        colour = Darker(colour, 0.3f * Fade(-side * 0.3f, 0, away) * (1 - light)); // rounds off below
        return glm::vec4(colour, alpha * canvas.Inside(away));
    });
    if (recipe.Gloss) {
        canvas.Layer([&](glm::vec2 p) { // window light on the upper part
            const float inside = canvas.Inside(distance(p) + inset + side * 0.05f);
            // An ellipse centred just above the shape, with 1 on its edge. Its lower end is at
            // 1.05 - 0.95 = 0.1 of the half height above the middle, and it curves up to about
            // 0.48 at the sides.
            const float bow =
                glm::length((p - glm::vec2(0, half.y * 1.05f)) / glm::vec2(half.x * 1.25f, half.y * 0.95f));
            const float height = std::clamp(p.y / half.y, 0.0f, 1.0f);
            return glm::vec4(
                1, 1, 1, alpha * inside * canvas.Inside((bow - 1) * side * 0.5f) * (0.1f + 0.22f * height));
        });
    }
}

void PaintRing(Painting& canvas, const SpriteRecipe& recipe, const ShapeDistance& distance, glm::vec2 half) {
    const glm::vec3 fill = Rgb(recipe.Fill);
    const float width = recipe.RimWidth >= 0 ? recipe.RimWidth : std::min(half.x, half.y) * 0.16f;
    canvas.Layer([&](glm::vec2 p) {
        // Folds the distance around the middle of the band, so that only points between 0 and
        // `width` inside the edge are negative. With a width of 6, a distance of -3 gives -3,
        // while 0 and -6 both give 0, and -10 gives 4, which is outside.
        const float away = std::abs(distance(p) + width / 2) - width / 2;
        const float light = p.y / half.y;
        return glm::vec4(light > 0 ? Lighter(fill, light * 0.35f) : Darker(fill, -light * 0.35f),
                         recipe.Fill.A * canvas.Inside(away));
    });
}

void PaintPanel(Painting& canvas, const SpriteRecipe& recipe, glm::vec2 half, float radius) {
    const glm::vec3 fill = Rgb(recipe.Fill);
    const glm::vec3 rim = recipe.Rim.A > 0 ? Rgb(recipe.Rim) : Darker(fill, 0.55f);
    const float rimWidth = recipe.RimWidth >= 0 ? recipe.RimWidth : 2.5f;
    const float alpha = recipe.Fill.A;
    const auto away = [&](glm::vec2 p, float inset) {
        // Box and corner radius shrink by the same inset, which keeps the inner corner parallel to
        // the outer one: a radius of 12 with a rim of 2.5 leaves 9.5.
        return DistanceToBox(p, half - inset, radius - inset);
    };
    if (rimWidth > 0) {
        canvas.Layer([&](glm::vec2 p) {
            return glm::vec4(rim, (recipe.Rim.A > 0 ? recipe.Rim.A : alpha) * canvas.Inside(away(p, 0)));
        });
    }
    const float edge = rimWidth;
    canvas.Layer([&](glm::vec2 p) {
        const float inside = canvas.Inside(away(p, edge));
        if (inside <= 0)
            return glm::vec4(0);
        glm::vec3 colour = fill;
        if (recipe.Gloss) { // a line of light along the upper edge, a line of shade along the lower one
            const float upper = half.y - edge - p.y;
            const float lower = p.y + half.y - edge;
            // Depth below the nearest edge, sides included. The lines of light and shade follow it
            // around the corners, and the distances `upper` and `lower` make them run out there:
            // with a radius of 10 the light is full down to 6 units and gone at 10.
            const float rounding = std::max(0.0f, -away(p, edge));
            colour = Lighter(colour, 0.75f * (1 - Fade(1.0f, 3.0f, rounding)) *
                                         (1 - Fade(radius * 0.6f, radius, upper)));
            colour = Darker(colour, 0.22f * (1 - Fade(1.5f, 4.0f, rounding)) *
                                        (1 - Fade(radius * 0.6f, radius, lower)));
        }
        return glm::vec4(colour, inside * std::max(alpha, 0.0f));
    });
}

void PaintButton(Painting& canvas, const SpriteRecipe& recipe, glm::vec2 half, float radius) {
    const glm::vec3 fill = Rgb(recipe.Fill);
    const glm::vec3 rim = recipe.Rim.A > 0 ? Rgb(recipe.Rim) : Darker(fill, 0.85f);
    const float rimWidth = recipe.RimWidth >= 0 ? recipe.RimWidth : 2.5f;
    // A fifth or so of the half height, up to 6 units: 4.4 for a half height of 20. BorderOf works
    // out the same lip from the full height, so change both together or the lip will be stretched.
    const float lip = std::min(6.0f, half.y * 0.22f);
    const float alpha = recipe.Fill.A;
    const auto box = [](glm::vec2 p, glm::vec2 low, glm::vec2 high, float r) {
        return DistanceToBox(p - (low + high) / 2.0f, (high - low) / 2.0f, r);
    };
    canvas.Layer(
        [&](glm::vec2 p) { return glm::vec4(rim, alpha * canvas.Inside(DistanceToBox(p, half, radius))); });
    canvas.Layer([&](glm::vec2 p) { // the lip, seen below the face
        return glm::vec4(Darker(fill, 0.42f),
                         alpha * canvas.Inside(DistanceToBox(p, half - rimWidth, radius - rimWidth)));
    });
    // Only the lower edge is raised by the lip, so a strip of the darker layer beneath stays
    // visible under the face.
    const glm::vec2 low = -half + glm::vec2(rimWidth, rimWidth + lip);
    const glm::vec2 high = half - rimWidth;
    const float faceRadius = radius - rimWidth;
    canvas.Layer([&](glm::vec2 p) {
        const float away = box(p, low, high, faceRadius);
        // Measured over the face alone, 0 at its lower edge and 1 at its upper one. Gloss
        // therefore starts at the middle of the face, not of the button.
        const float light = std::clamp((p.y - low.y) / (high.y - low.y), 0.0f, 1.0f);
        glm::vec3 colour = Lighter(Darker(fill, 0.1f * (1 - light)), 0.18f * light);
        if (recipe.Gloss && light > 0.5f)
            colour = Lighter(colour, 0.13f);
        // A bright upper edge that runs out along the sides.
        colour = Lighter(colour, 0.6f * (1 - Fade(0.8f, 2.6f, -away)) * Fade(0.55f, 0.95f, light));
        return glm::vec4(colour, alpha * canvas.Inside(away));
    });
}

void PaintField(Painting& canvas, const SpriteRecipe& recipe, glm::vec2 half, float radius) {
    const glm::vec3 fill = Rgb(recipe.Fill);
    const float alpha = recipe.Fill.A;
    canvas.Layer([&](glm::vec2 p) { // the lower edge catches light
        return glm::vec4(1, 1, 1, 0.35f * alpha * canvas.Inside(DistanceToBox(p, half, radius)));
    });
    // Half the height lost, and the same shift up, leave the upper edge where it was and raise the
    // lower one by 1.5. With a half height of 20 the inner box reaches from -18.5 to 20, and the
    // light layer shows below it.
    const glm::vec2 raised = half - glm::vec2(0, 0.75f);
    canvas.Layer([&](glm::vec2 p) {
        const glm::vec2 q = p - glm::vec2(0, 0.75f);
        const float away = DistanceToBox(q, raised, radius);
        const float upper = std::clamp(q.y / raised.y, -1.0f, 1.0f) * 0.5f + 0.5f;
        // The shade ends 7 units inside the edge. It is four times as strong at the top as at the
        // bottom, which makes the field look sunk in.
        const float shade = (1 - Fade(0, 7, -away)) * (0.25f + 0.75f * upper);
        return glm::vec4(Darker(fill, 0.5f * shade), alpha * canvas.Inside(away));
    });
}

void PaintBar(Painting& canvas, const SpriteRecipe& recipe, glm::vec2 half, float radius) {
    const glm::vec3 fill = Rgb(recipe.Fill);
    canvas.Layer([&](glm::vec2 p) {
        const float away = DistanceToBox(p, half, radius);
        const float light = std::clamp(p.y / half.y * 0.5f + 0.5f, 0.0f, 1.0f);
        glm::vec3 colour = light > 0.5f ? Lighter(fill, 0.28f * (light - 0.5f) * 2)
                                        : Darker(fill, 0.32f * (0.5f - light) * 2);
        // The shine is a strip in the upper half: on a bar 20 high it begins 2.4 above the middle
        // and is gone at 8. The last factor keeps it clear of the rounded ends.
        if (recipe.Gloss)
            colour = Lighter(colour, 0.45f * Fade(0.62f, 0.7f, light) * (1 - Fade(0.82f, 0.9f, light)) *
                                         Fade(radius * 0.2f, radius * 0.5f, -away));
        return glm::vec4(colour, recipe.Fill.A * canvas.Inside(away));
    });
}

void PaintFrame(Painting& canvas, const SpriteRecipe& recipe, glm::vec2 half, float radius) {
    const float width = recipe.RimWidth >= 0 ? recipe.RimWidth : 4;
    canvas.Layer([&](glm::vec2 p) {
        // The same folding as for a ring, but around a box: the middle stays clear.
        const float away = std::abs(DistanceToBox(p, half, radius) + width / 2) - width / 2;
        return glm::vec4(Rgb(recipe.Fill), recipe.Fill.A * canvas.Inside(away));
    });
}

void PaintSoft(Painting& canvas, const SpriteRecipe& recipe, glm::vec2 half, float radius) {
    canvas.Layer([&](glm::vec2 p) {
        if (recipe.Shape == Form::Glow) {
            // Dividing by the half sizes makes the glow an ellipse that touches the picture's
            // sides. The limit of 1 keeps the corners at zero, as squaring a negative rest would
            // light them up again.
            const float away = std::min(1.0f, glm::length(p / half));
            return glm::vec4(Rgb(recipe.Fill), recipe.Fill.A * std::pow(1 - away, 2.0f));
        }
        if (recipe.Shape == Form::Fade)
            return glm::vec4(Rgb(recipe.Fill), recipe.Fill.A * Fade(-half.y, half.y, p.y));
        // Dark under the panel that lies on it, soft beyond.
        const float away = DistanceToBox(p, half - radius / 2, radius / 2);
        // The box was drawn in by half the radius and the softness reaches just as far out, so the
        // shadow arrives at zero exactly on the picture's edge and is not cut off.
        return glm::vec4(Rgb(recipe.Fill),
                         recipe.Fill.A * std::pow(1 - Fade(-radius / 2, radius / 2, away), 1.5f));
    });
}

void PaintShape(Painting& canvas, const SpriteRecipe& recipe, glm::vec2 half, float radius) {
    switch (recipe.Shape) {
    case Form::None:
        break;
    case Form::Panel:
        PaintPanel(canvas, recipe, half, radius);
        break;
    case Form::Button:
        PaintButton(canvas, recipe, half, radius);
        break;
    case Form::Field:
        PaintField(canvas, recipe, half, radius);
        break;
    case Form::Bar:
        PaintBar(canvas, recipe, half, radius);
        break;
    case Form::Frame:
        PaintFrame(canvas, recipe, half, radius);
        break;
    case Form::Glow:
    case Form::Fade:
    case Form::Shadow:
        PaintSoft(canvas, recipe, half, radius);
        break;
    case Form::Ring:
        PaintRing(canvas, recipe, Detail::DistanceTo(recipe.Shape, half, radius), half);
        break;
    // Any form without a case of its own ends up here as a solid token, so a new stretchable one
    // needs its own case.
    default:
        PaintToken(canvas, recipe, Detail::DistanceTo(recipe.Shape, half, radius), half);
        break;
    }
}

// How much of a shape's height its glyph takes.
float GlyphShare(Form shape) {
    switch (shape) {
    case Form::None:
        return 0.94f;
    case Form::Square:
    case Form::Rounded:
    case Form::Panel:
        return 0.7f;
    case Form::Star:
    case Form::Diamond:
    case Form::Heart:
        return 0.48f;
    default:
        return 0.62f;
    }
}

// A glyph without a shape wears the rim itself.
void PaintGlyphOutline(Painting& canvas, const SpriteRecipe& recipe, const FloatPicture& glyph,
                       float height) {
    // One copy for each 15 degrees. With a rim of 3 neighbouring copies are about 0.8 units apart,
    // close enough to look like one outline; much wider rims would need more.
    constexpr int directions = 24;
    const FloatPicture silhouette = Silhouette(glyph, {recipe.Rim.R, recipe.Rim.G, recipe.Rim.B});
    for (int direction = 0; direction < directions; ++direction) {
        const float angle = glm::radians(360.f * float(direction) / directions);
        canvas.Stamp(silhouette,
                     recipe.GlyphShift + recipe.RimWidth * glm::vec2(std::cos(angle), std::sin(angle)),
                     height, recipe.GlyphTurn, recipe.Mirrored);
    }
}

void PaintGlyph(Painting& canvas, const SpriteRecipe& recipe) {
    // The whole shorter side of the picture here, where the token painters use half of the
    // shape's.
    const float side = std::min(canvas.Size.x, canvas.Size.y);
    float height = side * GlyphShare(recipe.Shape) * recipe.GlyphScale;
    FloatPicture glyph = LoadGlyph(recipe.Glyph, height * canvas.Density, recipe.GlyphTint);
    // Words are wider than high.
    const float widest = canvas.Size.x * std::min(1.0f, GlyphShare(recipe.Shape) * 1.12f * recipe.GlyphScale);
    // The height shrinks in proportion and the glyph is loaded again at the new size. If 69 units
    // are allowed and a word takes 138, its height is halved. Stamping needs this same height, or
    // the word would be drawn wide again.
    if (const float width = float(glyph.Width) / canvas.Density; width > widest) {
        height *= widest / width;
        glyph = LoadGlyph(recipe.Glyph, height * canvas.Density, recipe.GlyphTint);
    }
    // What goes beneath the glyph depends on the shape: a soft dark copy slightly lower on a
    // shape, an outline if there is none and the rim's width is above 0. The glyph itself has to
    // come last.
    const glm::vec2 centre = recipe.GlyphShift;
    if (recipe.Shape != Form::None) // lifts the glyph off its ground
        canvas.Stamp(Silhouette(glyph, {0.08f, 0.04f, 0.14f}), centre - glm::vec2(0, side * 0.022f), height,
                     recipe.GlyphTurn, recipe.Mirrored, 0.42f);
    else if (recipe.RimWidth > 0)
        PaintGlyphOutline(canvas, recipe, glyph, height);
    canvas.Stamp(glyph, centre, height, recipe.GlyphTurn, recipe.Mirrored);
}

void PaintBadge(Painting& canvas, const SpriteRecipe& recipe) {
    const float radius = std::min(canvas.Size.x, canvas.Size.y) * 0.19f;
    // The lower right corner, with 0.08 of the radius left free. In a picture of 100 by 100 the
    // radius is 19 and the centre (29.48, -29.48).
    const glm::vec2 centre{canvas.Size.x / 2 - radius * 1.08f, -canvas.Size.y / 2 + radius * 1.08f};
    canvas.Layer([&](glm::vec2 p) {
        const float away = glm::length(p - centre) - radius;
        return glm::vec4(1, 1, 1, canvas.Inside(away));
    });
    // Covers 0.84 of the white disc's radius, so the rest remains as a white ring.
    canvas.Layer([&](glm::vec2 p) {
        const float light = (p.y - centre.y) / radius;
        return glm::vec4(Lighter(Rgb(recipe.BadgeFill), 0.12f * (1 + light)),
                         canvas.Inside(glm::length(p - centre) - radius * 0.84f));
    });
    const float height = radius * 1.25f;
    canvas.Stamp(LoadGlyph(recipe.Badge, height * canvas.Density, Colour::Clear), centre, height, 0, false);
}

}

Bitmap SpritePainter::Paint(const SpriteRecipe& recipe) const {
    // Each side is held between 1 and 2048 units before the canvas is made. MakeSprite has to use
    // the same limits, because it announces the pixel size in advance.
    Painting canvas(glm::clamp(recipe.Size, 1.0f, 2048.0f), _density);
    const bool fillsArea = recipe.Shape >= Form::Panel || recipe.Shape == Form::None;
    const float side = std::min(canvas.Size.x, canvas.Size.y);
    // Tokens leave room for their shadow.
    const glm::vec2 half = canvas.Size / 2.0f - (fillsArea ? 0.0f : side * 0.045f);
    // Negative asks for the form's usual radius; 0 is a real value and gives sharp corners.
    const float radius = recipe.Radius >= 0 ? recipe.Radius : Detail::UsualRadius(recipe.Shape, canvas.Size);
    PaintShape(canvas, recipe, half, radius);
    if (!recipe.Glyph.empty())
        PaintGlyph(canvas, recipe);
    if (!recipe.Badge.empty())
        PaintBadge(canvas, recipe);
    // Done last, so that glyph and badge turn grey too. The brightness already contains the
    // opacity, so the pixels stay valid without another multiplication.
    if (recipe.Grey)
        for (glm::vec4& pixel : canvas.Picture.Pixels)
            pixel = glm::vec4(glm::vec3(Brightness(pixel)), pixel.a);
    return canvas.Picture.ToBitmap();
}

std::shared_ptr<Sprite> SpritePainter::MakeSprite(const SpriteRecipe& recipe,
                                                  Texture::Options options) const {
    const glm::vec2 size = glm::clamp(recipe.Size, 1.0f, 2048.0f);
    auto sprite = std::make_shared<Sprite>();
    sprite->Name = recipe.Name;
    sprite->Size = recipe.Size;
    sprite->Border = BorderOf(recipe);
    // The painter and the recipe are copied into the function, so it can run after the caller's
    // own are gone. The texture gets its pixel size now, by the same rounding as the canvas.
    sprite->Picture = Texture::Deferred(
        PixelsFor(size.x, _density), PixelsFor(size.y, _density),
        [painter = *this, recipe] { return painter.Paint(recipe); }, options);
    return sprite;
}

Sprite::Rims SpritePainter::BorderOf(const SpriteRecipe& recipe) {
    if (!IsStretchable(recipe.Shape))
        return {};
    const glm::vec2 size = recipe.Size;
    const float radius = recipe.Radius >= 0 ? recipe.Radius : Detail::UsualRadius(recipe.Shape, size);
    // Four units more than the radius keep the whole curve in the rim, but opposite rims may not
    // overlap, hence at most half the shorter side.
    const float corner = std::min(radius + 4, std::min(size.x, size.y) / 2);
    const float lip = recipe.Shape == Form::Button ? std::min(6.0f, size.y * 0.11f) : 0;
    const float low = std::min(corner + lip, size.y / 2);
    // The upper rim takes at most what the lower one leaves. A button of 200 by 60 with radius 12
    // has corners of 16 and a lip of 6, which gives 16, 22, 16, 16. At a height of 20 lower and
    // upper are 10 each and fill it exactly.
    return {corner, low, corner, std::min(corner, size.y - low)};
}

}
