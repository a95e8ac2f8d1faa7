/*
 * Appends the vertices and triangles of flat and solid shapes to a Geometry. Nothing already in it
 * is touched: shapes that index their own vertices first note how many there are and count from
 * there, so several shapes can share one Geometry. The sprite functions work out matching
 * rectangles on the area and on the texture and hand them to AddPicture, except for the round
 * fills, which AddPie builds as a fan. Plane, sphere and disc lay out rows of vertices and let
 * JoinRows connect them. The order of corners decides which way a triangle faces, so it has to be
 * kept when a shape is changed.
 */
#include "engine/draw/Shapes.h"

#include "engine/draw/Sprite.h"

#include <glm/geometric.hpp>
#include <glm/trigonometric.hpp>

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>

namespace Engine::Shapes {
namespace {

constexpr float pi = std::numbers::pi_v<float>;

// Without a sprite the part is a single point in the middle of the texture, so every corner of a
// shape reads the same spot.
Rectangle PartOf(const Sprite* sprite) {
    return sprite != nullptr ? sprite->Part : Rectangle{0.5f, 0.5f, 0, 0};
}

// A point of the area and of the texture part, both given as fractions.
Vertex At(const Rectangle& area, const Rectangle& part, glm::vec2 fraction, const Colour& tint) {
    return {glm::vec3(area.Low() + area.Size() * fraction, 0), part.Low() + part.Size() * fraction, tint};
}

// Used with the same fraction on area and texture part, so that a picture is cropped and not
// squeezed. A whole with X 10 and Width 20, cut by X 0.25 and Width 0.5, gives X 15 and Width 10.
Rectangle PartOfRectangle(const Rectangle& whole, const Rectangle& fraction) {
    return {whole.X + whole.Width * fraction.X, whole.Y + whole.Height * fraction.Y,
            whole.Width * fraction.Width, whole.Height * fraction.Height};
}

// Where a hand that stands at `angle` (from the top, clockwise) leaves the unit square around (0.5, 0.5).
glm::vec2 OnSquare(float angle) {
    const glm::vec2 direction{std::sin(angle), std::cos(angle)};
    // Dividing by the larger component stretches the direction until it touches a side: at 45
    // degrees both are about 0.71, which gives the corner (1, 1). The larger one is never below
    // 0.7, so there is no division by zero.
    return glm::vec2(0.5f) + direction * 0.5f / std::max(std::abs(direction.x), std::abs(direction.y));
}

// Builds a fan around the middle of the area, with rim points at the start, at each corner of the
// square that the hand has passed, and at the end. Going counter-clockwise mirrors the angles,
// which would turn the triangles over, so their last two indices are swapped as well.
void AddPie(Geometry& geometry, const Rectangle& area, const Rectangle& part, const Colour& tint,
            float amount, bool clockwise) {
    const auto centre = uint32_t(geometry.Vertices.size());
    geometry.Vertices.push_back(At(area, part, glm::vec2(0.5f), tint));
    const auto addPoint = [&](float angle) {
        geometry.Vertices.push_back(At(area, part, OnSquare(clockwise ? angle : -angle), tint));
        const auto last = uint32_t(geometry.Vertices.size() - 1);
        // The first rim point has no neighbour yet; from the second on, each one closes a triangle
        // with the point before it.
        if (last >= centre + 2)
            clockwise ? geometry.AddTriangle(centre, last - 1, last)
                      : geometry.AddTriangle(centre, last, last - 1);
    };
    const float end = amount * 2 * pi;
    addPoint(0);
    // Without the corners the fan would cut them off. For an amount of 0.5 the end is at 180
    // degrees, so the rim points lie at 0, 45, 135 and 180 degrees and make three triangles.
    for (float corner = pi / 4; corner < end; corner += pi / 2)
        addPoint(corner);
    addPoint(end);
}

// Points of a ring around the y axis.
glm::vec3 OnRing(float angle, float radius, float y) {
    // Angle 0 lies on +z and growing angles turn towards +x.
    return {std::sin(angle) * radius, y, std::cos(angle) * radius};
}

// Joins rows of equally many vertices, the first row being the upper one seen from outside.
void JoinRows(Geometry& geometry, uint32_t first, uint32_t rows, uint32_t columns) {
    // Expects rows * columns vertices from `first` on, row after row. The last column is not
    // joined to the first, so a closed shape must repeat its first column at the end. Two rows of
    // two columns give one quad, and a single row gives nothing.
    for (uint32_t row = 0; row + 1 < rows; ++row) {
        for (uint32_t column = 0; column + 1 < columns; ++column) {
            const uint32_t upper = first + row * columns + column;
            const uint32_t lower = upper + columns;
            geometry.AddTriangle(lower, upper, upper + 1);
            geometry.AddTriangle(lower, upper + 1, lower + 1);
        }
    }
}

}

void AddPicture(Geometry& geometry, const Rectangle& area, const Rectangle& texturePart, const Colour& tint) {
    geometry.AddQuad(At(area, texturePart, {0, 0}, tint), At(area, texturePart, {0, 1}, tint),
                     At(area, texturePart, {1, 1}, tint), At(area, texturePart, {1, 0}, tint));
}

void AddSprite(Geometry& geometry, const Sprite* sprite, const Rectangle& area, const Colour& tint) {
    AddPicture(geometry, area, PartOf(sprite), tint);
}

void AddFilledSprite(Geometry& geometry, const Sprite* sprite, const Rectangle& area, const Colour& tint,
                     Fill fill, float amount) {
    amount = std::clamp(amount, 0.0f, 1.0f);
    // The negated test is also true for NaN, which `amount <= 0` would let through.
    if (!(amount > 0))
        return;
    const Rectangle part = PartOf(sprite);
    Rectangle shown{0, 0, 1, 1};
    switch (fill) {
    case Fill::FromLeft:
        shown.Width = amount;
        break;
    case Fill::FromRight:
        // An amount of 0.25 shows the right quarter of the texture on the right quarter of the
        // area.
        shown = {1 - amount, 0, amount, 1};
        break;
    case Fill::FromBottom:
        shown.Height = amount;
        break;
    case Fill::FromTop:
        shown = {0, 1 - amount, 1, amount};
        break;
    case Fill::Clockwise:
    case Fill::CounterClockwise:
        AddPie(geometry, area, part, tint, amount, fill == Fill::Clockwise);
        return;
    }
    AddPicture(geometry, PartOfRectangle(area, shown), PartOfRectangle(part, shown), tint);
}

void AddSlicedSprite(Geometry& geometry, const Sprite* sprite, const Rectangle& area, const Colour& tint,
                     bool fillCentre) {
    if (sprite == nullptr || !sprite->Border.Any() || sprite->Size.x <= 0 || sprite->Size.y <= 0) {
        AddSprite(geometry, sprite, area, tint);
        return;
    }
    const Sprite::Rims& rims = sprite->Border;
    // Rims keep their size until both together no longer fit. With rims of 10 all round, an area
    // 100 wide and 10 high gives 0.5 for both factors, so corners become 5 by 5. An area 4 wide
    // and 20 high gives 1 for the height and 0.2 for the width. The 0.001 keeps a sprite without
    // rims in one direction from dividing by zero.
    const float shrinkY = std::min(1.0f, area.Height / std::max(rims.Bottom + rims.Top, 0.001f));
    // The ends of a low pill stay round; a gauge that is nearly empty keeps its height.
    const float shrinkX = std::min(shrinkY, area.Width / std::max(rims.Left + rims.Right, 0.001f));
    const std::array x{area.X, area.X + rims.Left * shrinkX, area.Right() - rims.Right * shrinkX,
                       area.Right()};
    const std::array y{area.Y, area.Y + rims.Bottom * shrinkY, area.Top() - rims.Top * shrinkY, area.Top()};
    const Rectangle& part = sprite->Part;
    // Texture units for one unit of sprite size. The cuts on the texture leave out the shrink
    // factors, so a shrunken rim still shows its whole picture.
    const glm::vec2 unit = part.Size() / sprite->Size;
    const std::array u{part.X, part.X + rims.Left * unit.x, part.Right() - rims.Right * unit.x, part.Right()};
    const std::array v{part.Y, part.Y + rims.Bottom * unit.y, part.Top() - rims.Top * unit.y, part.Top()};
    for (size_t row = 0; row < 3; ++row) {
        for (size_t column = 0; column < 3; ++column) {
            const Rectangle cell = Rectangle::FromCorners({x[column], y[row]}, {x[column + 1], y[row + 1]});
            // Rims of zero width, or rims that meet in the middle, leave cells without extent,
            // which are not worth a quad.
            if (cell.IsEmpty() || (!fillCentre && row == 1 && column == 1))
                continue;
            AddPicture(geometry, cell,
                       Rectangle::FromCorners({u[column], v[row]}, {u[column + 1], v[row + 1]}), tint);
        }
    }
}

void AddTiledSprite(Geometry& geometry, const Sprite* sprite, const Rectangle& area, const Colour& tint) {
    constexpr float mostTiles = 20'000; // beyond that a size is a slip, and would take all memory
    const glm::vec2 tiles = sprite != nullptr ? glm::ceil(area.Size() / sprite->Size) : glm::vec2(0);
    // One stretched picture takes the place of the tiles when their number makes no sense. A
    // sprite size of zero gives infinitely many or NaN and ends up here too; in the loops below it
    // would never move on.
    if (sprite == nullptr || !(tiles.x >= 1 && tiles.y >= 1 && tiles.x * tiles.y <= mostTiles)) {
        AddSprite(geometry, sprite, area, tint);
        return;
    }
    for (float y = 0; y < area.Height; y += sprite->Size.y) {
        for (float x = 0; x < area.Width; x += sprite->Size.x) {
            // The last tile of a row or column is cut to what is left. An area 25 wide with tiles
            // of 10 gets widths 10, 10 and 5, and the third shows only the left half of the part.
            const glm::vec2 size = glm::min(sprite->Size, area.Size() - glm::vec2(x, y));
            const glm::vec2 fraction = size / sprite->Size;
            AddPicture(geometry, {area.X + x, area.Y + y, size.x, size.y},
                       PartOfRectangle(sprite->Part, {0, 0, fraction.x, fraction.y}), tint);
        }
    }
}

void AddPanel(Geometry& geometry, const Rectangle& area, float radius, const Colour& lower,
              const Colour& upper, float softness) {
    if (area.IsEmpty())
        return;
    // Beyond half of the shorter side the corners would overlap.
    radius = std::clamp(radius, 0.0f, std::min(area.Width, area.Height) / 2);
    // Larger corners get more steps, but not in proportion: a radius of 16 takes 8 steps, one of
    // 64 takes 16. At least one step is needed, as the angle is divided by it.
    const int steps = std::max(1, int(std::ceil(std::sqrt(radius) * 2)));
    const auto first = uint32_t(geometry.Vertices.size());
    const auto add = [&](glm::vec2 point, float alpha) {
        // The soft edge reaches past the area, so the height is clamped to keep the tint between
        // the two colours.
        const float height = std::clamp((point.y - area.Y) / area.Height, 0.0f, 1.0f);
        const Colour tint = Mix(lower, upper, height);
        geometry.Vertices.push_back({glm::vec3(point, 0), glm::vec2(0.5f), tint.WithAlpha(tint.A * alpha)});
    };
    add(area.Centre(), 1);
    const std::array<glm::vec2, 4> corners{glm::vec2{1, 1}, {1, -1}, {-1, -1}, {-1, 1}};
    for (size_t corner = 0; corner < 4; ++corner) {
        // The middle of the corner's circle, one radius inside both edges. Corners run clockwise
        // from the upper right, in step with the angle below, which starts at the top.
        const glm::vec2 middle = area.Centre() + corners[corner] * (area.Size() / 2.0f - radius);
        for (int step = 0; step <= steps; ++step) {
            const float angle = (float(corner) + float(step) / float(steps)) * pi / 2;
            const glm::vec2 direction{std::sin(angle), std::cos(angle)};
            // Points come in pairs, the inner one opaque and the outer one transparent, half the
            // softness to either side of the true edge. The triangles below count on this order.
            add(middle + direction * (radius - softness / 2), 1);
            add(middle + direction * (radius + softness / 2), 0);
        }
    }
    // Without the middle vertex, half of the new ones are inner points: with 8 steps 4 * 9 = 36
    // pairs. The modulo joins the last pair to the first.
    const uint32_t count = (uint32_t(geometry.Vertices.size()) - first - 1) / 2;
    for (uint32_t i = 0; i < count; ++i) {
        const uint32_t inner = first + 1 + 2 * i;
        const uint32_t next = first + 1 + 2 * ((i + 1) % count);
        geometry.AddTriangle(first, inner, next);
        geometry.AddTriangle(inner, inner + 1, next + 1);
        geometry.AddTriangle(inner, next + 1, next);
    }
}

void AddLine(Geometry& geometry, std::span<const glm::vec3> points, float startWidth, float endWidth,
             const Colour& start, const Colour& end, glm::vec3 facing, bool closed) {
    // Points on top of each other have no direction.
    std::vector<glm::vec3> path;
    // Each point is measured against the last one kept, so a run of tiny steps is not lost once it
    // adds up.
    for (const glm::vec3& point : points)
        if (path.empty() || glm::distance(path.back(), point) > 1e-5f)
            path.push_back(point);
    if (closed && path.size() > 2)
        path.push_back(path.front());
    // Two points that lie apart are left from here on, so the total length is not zero when it
    // divides below.
    if (path.size() < 2)
        return;

    float total = 0;
    for (size_t i = 1; i < path.size(); ++i)
        total += glm::distance(path[i - 1], path[i]);

    // Unit vector across the segment that starts at `from`, at right angles to `facing`. A segment
    // that runs along `facing` has none and gives zero, which would be NaN after dividing by the
    // length.
    const auto sideOf = [&](size_t from) {
        const glm::vec3 side = glm::cross(facing, path[from + 1] - path[from]);
        const float length = glm::length(side);
        return length > 0 ? side / length : glm::vec3(0);
    };
    const auto first = uint32_t(geometry.Vertices.size());
    float passed = 0;
    for (size_t i = 0; i < path.size(); ++i) {
        const bool isLast = i + 1 == path.size();
        // An open line uses its only neighbouring segment twice at each end. A closed one takes
        // the segment across the seam, so that its first and last points get the same side.
        const glm::vec3 before = i > 0 ? sideOf(i - 1) : closed ? sideOf(path.size() - 2) : sideOf(0);
        const glm::vec3 after = !isLast ? sideOf(i) : closed ? sideOf(0) : sideOf(i - 1);
        glm::vec3 side = before + after;
        // The corner reaches out as far as both edges do, but a hairpin must not shoot off.
        const float reach = glm::dot(side, side) / 2;
        // For unit sides that enclose an angle a, reach is 1 + cos a, and dividing by it gives the
        // length 1 / cos(a / 2). A straight run gives 2 / 2 = 1, a right angle about 1.41. The
        // limit of 0.25 stops the corner at about 2.83 times the width; sharper turns just take
        // the next segment's side.
        side = reach > 0.25f ? side / reach : after;
        if (i > 0)
            passed += glm::distance(path[i - 1], path[i]);
        const float t = passed / total;
        const Colour tint = Mix(start, end, t);
        const glm::vec3 half = side * std::lerp(startWidth, endWidth, t) / 2.0f;
        geometry.Vertices.push_back({path[i] - half, {t, 0}, tint, facing});
        geometry.Vertices.push_back({path[i] + half, {t, 1}, tint, facing});
        if (i > 0) {
            // Each path point adds two vertices, so `here - 2` and `here - 1` are the pair of the
            // point before.
            const uint32_t here = first + uint32_t(2 * i);
            geometry.AddTriangle(here - 2, here - 1, here + 1);
            geometry.AddTriangle(here - 2, here + 1, here);
        }
    }
}

void AddCube(Geometry& geometry, glm::vec3 centre, glm::vec3 size, const Colour& tint) {
    struct Side {
        glm::vec3 Out, Right, Up;
    };
    // Each side has four vertices of its own, since the normals differ at shared corners. In each
    // entry Right cross Up is minus Out; breaking that in one of them would turn that side's
    // triangles over.
    const std::array<Side, 6> sides{{{{0, 0, -1}, {1, 0, 0}, {0, 1, 0}},
                                     {{0, 0, 1}, {-1, 0, 0}, {0, 1, 0}},
                                     {{1, 0, 0}, {0, 0, 1}, {0, 1, 0}},
                                     {{-1, 0, 0}, {0, 0, -1}, {0, 1, 0}},
                                     {{0, 1, 0}, {1, 0, 0}, {0, 0, 1}},
                                     {{0, -1, 0}, {1, 0, 0}, {0, 0, -1}}}};
    for (const Side& side : sides) {
        const auto corner = [&](float x, float y) {
            const glm::vec3 place = side.Out + side.Right * x + side.Up * y;
            return Vertex{centre + place * size / 2.0f, {(x + 1) / 2, (y + 1) / 2}, tint, side.Out};
        };
        geometry.AddQuad(corner(-1, -1), corner(-1, 1), corner(1, 1), corner(1, -1));
    }
}

void AddPlane(Geometry& geometry, float size, int steps, const Colour& tint) {
    const auto first = uint32_t(geometry.Vertices.size());
    // Starts with the largest z, because JoinRows wants the upper row first as seen from above.
    // `steps` must be at least 1, as it divides the place. With size 10 and 2 steps the rows lie
    // at z 5, 0 and -5.
    for (int row = steps; row >= 0; --row) {
        for (int column = 0; column <= steps; ++column) {
            const glm::vec2 place = glm::vec2(column, row) / float(steps);
            geometry.Vertices.push_back(
                {{(place.x - 0.5f) * size, 0, (place.y - 0.5f) * size}, place, tint, {0, 1, 0}});
        }
    }
    JoinRows(geometry, first, uint32_t(steps) + 1, uint32_t(steps) + 1);
}

// Needs at least 2 segments, or there would be no rows to divide by. With 16 segments there are 9
// rows of 17 vertices. The last column lies on the first but has texture x 1 instead of 0, so the
// picture does not run backwards across the seam. At the poles a whole row falls on one point.
void AddSphere(Geometry& geometry, glm::vec3 centre, float radius, int segments, const Colour& tint) {
    const auto first = uint32_t(geometry.Vertices.size());
    const int rows = segments / 2;
    for (int row = 0; row <= rows; ++row) {
        const float down = float(row) / float(rows);
        for (int column = 0; column <= segments; ++column) {
            const float around = float(column) / float(segments);
            // The minus sign sets the direction of the columns; without it JoinRows would make
            // triangles that face inwards.
            const glm::vec3 out = OnRing(-around * 2 * pi, std::sin(down * pi), std::cos(down * pi));
            geometry.Vertices.push_back({centre + out * radius, {around, 1 - down}, tint, out});
        }
    }
    JoinRows(geometry, first, uint32_t(rows) + 1, uint32_t(segments) + 1);
}

void AddDisc(Geometry& geometry, glm::vec3 centre, float radius, float height, float bevel, int segments,
             const Colour& tint) {
    // A bevel cannot take more than half the height, as there is one above and one below, nor more
    // than the radius.
    bevel = std::min({bevel, height / 2, radius});
    // The outline from the middle of the top over the rim to the middle of the bottom: out, up, and its
    // normal.
    struct Point {
        float Out, Up;
        glm::vec2 Normal;
    };
    std::vector<Point> outline{{0, height / 2, {0, 1}}};
    const int steps = bevel > 0 ? 5 : 0;
    for (const float side : {1.0f, -1.0f}) {
        for (int step = 0; step <= steps; ++step) {
            const float angle = steps == 0 ? 0 : float(step) / float(steps) * pi / 2;
            // The upper bevel turns its normal from up to outwards, the lower one from outwards to
            // down, so the outline runs on from top to bottom as JoinRows needs it. With radius
            // 10, height 4 and bevel 1 the points go from (9, 2) to (10, 1) and then from (10, -1)
            // to (9, -2).
            const float turn = side > 0 ? angle : pi / 2 - angle;
            const glm::vec2 normal{std::sin(turn), side * std::cos(turn)};
            outline.push_back(
                {radius - bevel + bevel * normal.x, side * (height / 2 - bevel) + bevel * normal.y, normal});
        }
        if (steps == 0) { // a sharp edge has both normals
            outline.push_back({radius, side * height / 2, {1, 0}});
            if (side < 0)
                std::swap(outline.back().Normal, outline[outline.size() - 2].Normal);
        }
    }
    outline.push_back({0, -height / 2, {0, -1}});

    const auto first = uint32_t(geometry.Vertices.size());
    for (const Point& point : outline) {
        // Each outline point becomes a full ring, even the two in the middle, so that all rows are
        // equally long.
        for (int column = 0; column <= segments; ++column) {
            const float angle = -float(column) / float(segments) * 2 * pi;
            // The sides go on with what the texture shows at its rim. Painted discs leave some room around
            // them.
            const glm::vec3 onTexture = OnRing(angle, std::min(point.Out / radius, 1.0f) * 0.44f, 0);
            geometry.Vertices.push_back({centre + OnRing(angle, point.Out, point.Up),
                                         glm::vec2(onTexture.x, onTexture.z) + 0.5f, tint,
                                         OnRing(angle, point.Normal.x, point.Normal.y)});
        }
    }
    JoinRows(geometry, first, uint32_t(outline.size()), uint32_t(segments) + 1);
}

}
