/*
 * Collects shapes into batches that can each be drawn in one go, moved to their place and cut to
 * the clips in force. The public Add picks the mask, and the private one places the vertices,
 * drops what is invisible, lets BatchFor choose a batch and has CutTriangles trim what crosses a
 * clip edge. Clips and masks are stacks, so each push needs its pop in reverse order. Clear starts
 * the next picture but keeps the buffers of the old batches for reuse.
 */
#include "engine/draw/DrawList.h"

#include "engine/draw/PictureChanges.h"
#include "engine/draw/TextLayout.h"
#include "engine/draw/Texture.h"

#include <glm/common.hpp>
#include <glm/ext/matrix_transform.hpp>
#include <glm/geometric.hpp>
#include <glm/matrix.hpp>

#include <algorithm>
#include <array>
#include <cmath>

namespace Engine {
namespace {

const std::shared_ptr<Material>& TextLook() {
    // One shared object, because BatchFor compares materials by pointer and text would otherwise
    // not end up in common batches.
    static const auto look = std::make_shared<Material>("Text");
    return look;
}

Vertex Between(const Vertex& a, const Vertex& b, float t) {
    return {glm::mix(a.Position, b.Position, t), glm::mix(a.Texture, b.Texture, t), Mix(a.Tint, b.Tint, t),
            glm::mix(a.Normal, b.Normal, t)};
}

// The sharpest scale along any triangle side: 64 texels over 32 units give 2. Squares are compared
// so that a single root at the end is enough.
float TexelsPerUnit(const std::vector<Vertex>& vertices, const std::vector<uint32_t>& triangles,
                    glm::vec2 size) {
    float most = 0; // squared
    for (size_t i = 0; i < triangles.size(); ++i) {
        const Vertex& from = vertices[triangles[i]];
        // The third corner of a triangle leads back to its first.
        const Vertex& to = vertices[triangles[i % 3 == 2 ? i - 2 : i + 1]];
        const glm::vec2 texels = (to.Texture - from.Texture) * size;
        const glm::vec3 units = to.Position - from.Position;
        if (const float length = glm::dot(units, units); length > 0)
            most = std::max(most, glm::dot(texels, texels) / length);
    }
    return std::sqrt(most);
}

// Four opaque corners, clockwise from the lower left, along the axes.
bool IsSolidBox(const std::vector<Vertex>& corners) {
    // Written as a negation so that an opacity that is not a number fails too.
    if (corners.size() != 4 || std::ranges::any_of(corners, [](const Vertex& v) { return !(v.Tint.A >= 1); }))
        return false;
    return corners[0].Position.x == corners[1].Position.x && corners[1].Position.y == corners[2].Position.y &&
           corners[2].Position.x == corners[3].Position.x && corners[3].Position.y == corners[0].Position.y;
}

}

DrawList::DrawList() = default;
DrawList::~DrawList() = default;

void DrawList::Clear() {
    _cleared.clear();
    // Taking batches from the back puts the first one last in `_cleared`, which is the end that
    // BatchFor takes from. Only the emptied buffers move over, so textures, materials and masks
    // are let go.
    for (; !_batches.empty(); _batches.pop_back()) { // each will get what served in its place
        Batch& batch = _batches.back();
        batch.Shape.Clear();
        batch.Covered.clear();
        _cleared.push_back({.Shape = std::move(batch.Shape), .Covered = std::move(batch.Covered)});
    }
    _solid = {};
    _edges.clear();
    _clips.clear();
    _masks.clear();
    _pictureMask.reset();
    _isNew = true;
    PictureChanges::Report();
}

bool DrawList::Hides(const Rectangle& area) const {
    // The slack forgives rounding in placed corners, so an area that matches the box still counts
    // as hidden.
    constexpr float rounding = 0.01f;
    return _solid.X <= area.X + rounding && _solid.Y <= area.Y + rounding &&
           _solid.Right() >= area.Right() - rounding && _solid.Top() >= area.Top() - rounding;
}

void DrawList::PushClip(const Rectangle& area, const glm::mat4& placement) {
    // Remembers how many edges there were, so that PopClip can cut back to them. New edges join
    // the old ones, so nested clips only narrow what is visible.
    _clips.push_back(_edges.size());
    const auto corner = [&](float x, float y) { return glm::vec2(placement * glm::vec4(x, y, 0, 1)); };
    const std::array corners{corner(area.X, area.Y), corner(area.Right(), area.Y),
                             corner(area.Right(), area.Top()), corner(area.X, area.Top())};
    const glm::vec2 across = corners[1] - corners[0];
    const glm::vec2 up = corners[3] - corners[0];
    const float side = across.x * up.y - across.y * up.x; // below 0 when the placement mirrors
    if (area.IsEmpty() || side == 0) {
        // With a normal of zero each point measures 0, which is below 1, so Add drops every shape.
        _edges.push_back({{0, 0}, 1}); // nothing is inside
        return;
    }
    // A point is inside when its dot product with the inward normal is at least the distance. For
    // an area at (0, 0), 10 wide and 5 high, the right edge has normal (-5, 0) and distance -50: x
    // = 4 gives -20 and is inside, x = 12 gives -60 and is not. The normals need no unit length,
    // as only signs and ratios are used.
    for (size_t i = 0; i < 4; ++i) {
        const glm::vec2 along = corners[(i + 1) % 4] - corners[i];
        const glm::vec2 inward = glm::vec2(-along.y, along.x) * (side > 0 ? 1.0f : -1.0f);
        _edges.push_back({inward, glm::dot(inward, corners[i])});
    }
}

void DrawList::PopClip() {
    if (_clips.empty())
        return;
    _edges.resize(_clips.back());
    _clips.pop_back();
}

std::shared_ptr<const DrawList::Mask> DrawList::MakeMask(const std::shared_ptr<Texture>& texture,
                                                         const Rectangle& texturePart, const Rectangle& area,
                                                         const glm::mat4& placement) {
    // Works from right to left: a placed point goes back into the area and from there into the
    // texture part. With an area from 10 to 30 and a part from 0.5 to 1, 20 becomes 0.75.
    glm::mat4 toTexture = glm::translate(glm::mat4(1), {texturePart.X, texturePart.Y, 0});
    toTexture = glm::scale(toTexture, {texturePart.Width / area.Width, texturePart.Height / area.Height, 1});
    toTexture = glm::translate(toTexture, {-area.X, -area.Y, 0});
    return std::make_shared<Mask>(texture ? texture : Texture::White(), toTexture * glm::inverse(placement),
                                  texturePart);
}

void DrawList::PushMask(const std::shared_ptr<Texture>& texture, const Rectangle& texturePart,
                        const Rectangle& area, const glm::mat4& placement) {
    // The mask brings a clip along for what lies outside its area, and PopMask takes both away. A
    // clip pushed after the mask must be popped before it.
    PushClip(area, placement);
    _masks.push_back(MakeMask(texture, texturePart, area, placement));
}

void DrawList::PopMask() {
    if (_masks.empty())
        return;
    _masks.pop_back();
    PopClip();
}

void DrawList::Add(const TextLayout& text, const glm::mat4& placement, const Colour& tint) {
    for (const TextLayout::Piece& piece : text.Pieces())
        Add(piece.Shape, piece.Letters, piece.IsColourful ? nullptr : TextLook(), placement, tint);
}

void DrawList::Add(const Geometry& shape, const std::shared_ptr<Texture>& texture,
                   const std::shared_ptr<Material>& material, const glm::mat4& placement,
                   const Colour& tint) {
    static const Shader* const writesMask = Shader::Find("SkeletalSpriteMask");
    static const Shader* const readsMask = Shader::Find("SkeletalGraphicMask");
    // Only the innermost pushed mask is used; outer ones still act through their clips.
    std::shared_ptr<const Mask> mask = _masks.empty() ? nullptr : _masks.back();
    if (material && material->GetShader() == writesMask && shape.Vertices.size() >= 4) {
        const std::vector<Vertex>& corners = shape.Vertices; // from the lower left, clockwise
        // Maps the unit square onto the shape, with x running from corner 0 to 3 and y from corner
        // 0 to 1. The mask then follows any turn or slant of the picture. The shape itself is
        // still added below.
        glm::mat4 frame(1);
        frame[0] = glm::vec4(corners[3].Position - corners[0].Position, 0);
        frame[1] = glm::vec4(corners[1].Position - corners[0].Position, 0);
        frame[3] = glm::vec4(corners[0].Position, 1);
        _pictureMask = MakeMask(texture, Rectangle::FromCorners(corners[0].Texture, corners[2].Texture),
                                {0, 0, 1, 1}, placement * frame);
    } else if (material && material->GetShader() == readsMask && _pictureMask) {
        // Takes the place of a pushed mask. The picture that writes the mask has to be added
        // earlier, and its mask holds until another one or Clear.
        mask = _pictureMask;
    }
    Add(shape, texture ? texture : Texture::White(), material, std::move(mask), placement, tint);
}

void DrawList::Add(const Geometry& shape, const std::shared_ptr<Texture>& texture,
                   const std::shared_ptr<Material>& material, std::shared_ptr<const Mask> mask,
                   const glm::mat4& placement, const Colour& tint) {
    if (shape.IsEmpty() || !(tint.A > 0))
        return;
    // A member rather than a local, so that its memory serves the next shape too.
    _moved = shape.Vertices;
    glm::vec2 low(std::numeric_limits<float>::max());
    glm::vec2 high(std::numeric_limits<float>::lowest());
    for (Vertex& vertex : _moved) {
        vertex.Position = glm::vec3(placement * glm::vec4(vertex.Position, 1));
        vertex.Tint = vertex.Tint * tint;
        low = glm::min(low, glm::vec2(vertex.Position));
        high = glm::max(high, glm::vec2(vertex.Position));
    }
    if (!(low.x <= high.x && low.y <= high.y)) // places that are no numbers
        return;

    bool isCut = false;
    // Tests only the two corners of the bounds that lie least and most far inwards. If even the
    // farthest is outside, nothing is visible; if just the nearest is, the triangles need cutting.
    // With normal (-5, 0) and distance -50, bounds from x = 8 to 12 measure -40 and -60, so they
    // are cut.
    for (const Edge& edge : _edges) {
        const glm::vec2 nearest{edge.Normal.x > 0 ? low.x : high.x, edge.Normal.y > 0 ? low.y : high.y};
        const glm::vec2 farthest{edge.Normal.x > 0 ? high.x : low.x, edge.Normal.y > 0 ? high.y : low.y};
        if (glm::dot(edge.Normal, farthest) < edge.Distance)
            return;
        isCut |= glm::dot(edge.Normal, nearest) < edge.Distance;
    }

    _isNew = true;
    const Rectangle bounds = Rectangle::FromCorners(low, high);
    Batch& batch = BatchFor(bounds, texture, material, mask);
    if (texture != Texture::White()) {
        if (!material)
            batch.TexelsPerUnit =
                std::max(batch.TexelsPerUnit, TexelsPerUnit(_moved, shape.Triangles, texture->Size()));
    } else if (!material && !mask && !isCut && shape.Triangles.size() == 6 && IsSolidBox(_moved) &&
               bounds.Width * bounds.Height > _solid.Width * _solid.Height) {
        // Only the largest plain box is kept for Hides. One with a material, a mask or a cut may
        // not fill its bounds.
        _solid = bounds;
    }
    Geometry& target = batch.Shape;
    const auto first = uint32_t(target.Vertices.size());
    target.Vertices.insert(target.Vertices.end(), _moved.begin(), _moved.end());
    const size_t firstIndex = target.Triangles.size();
    target.Triangles.resize(firstIndex + shape.Triangles.size());
    // Indices count from the shape's own first vertex, so they shift by the vertices already in
    // the batch.
    std::ranges::transform(shape.Triangles, target.Triangles.begin() + long(firstIndex),
                           [=](uint32_t index) { return first + index; });
    if (isCut)
        CutTriangles(target, firstIndex);
}

// Cuts the triangles from `firstIndex` on along all edges in force.
void DrawList::CutTriangles(Geometry& shape, size_t firstIndex) {
    // A copy is needed, because the cut triangles are written back into the same list.
    _uncut.assign(shape.Triangles.begin() + long(firstIndex), shape.Triangles.end());
    shape.Triangles.resize(firstIndex);
    for (size_t i = 0; i + 2 < _uncut.size(); i += 3) {
        _corners.assign(_uncut.begin() + long(i), _uncut.begin() + long(i) + 3);
        // Trims the polygon by one edge after another, each working on what the last one left. It
        // starts as a triangle and stays convex, gaining at most one corner per edge.
        for (const Edge& edge : _edges) {
            _kept.clear();
            const auto inside = [&](uint32_t corner) {
                return glm::dot(edge.Normal, glm::vec2(shape.Vertices[corner].Position)) - edge.Distance;
            };
            for (size_t j = 0; j < _corners.size(); ++j) {
                const uint32_t from = _corners[j];
                const uint32_t to = _corners[(j + 1) % _corners.size()];
                const float a = inside(from);
                const float b = inside(to);
                if (a >= 0)
                    _kept.push_back(from);
                // The side crosses the edge, so a vertex is added where it does. With a = 3 and b
                // = -1 it lies 0.75 of the way. Its index is noted just before it is appended.
                if ((a < 0) != (b < 0)) {
                    _kept.push_back(uint32_t(shape.Vertices.size()));
                    const Vertex cut = Between(shape.Vertices[from], shape.Vertices[to], a / (a - b));
                    shape.Vertices.push_back(cut);
                }
            }
            std::swap(_corners, _kept);
        }
        // Fans out from the first corner: 5 corners make 3 triangles, and fewer than 3 make none.
        for (size_t j = 2; j < _corners.size(); ++j)
            shape.AddTriangle(_corners[0], _corners[j - 1], _corners[j]);
    }
}

DrawList::Batch& DrawList::BatchFor(const Rectangle& bounds, const std::shared_ptr<Texture>& texture,
                                    const std::shared_ptr<Material>& material,
                                    const std::shared_ptr<const Mask>& mask) {
    Batch* found = nullptr;
    // Searches from the topmost batch down. A shape may join an older batch only if no later one
    // has drawn where it lies, or it would slip beneath that drawing. The joint bounds are tested
    // first, as a quick way past the single areas.
    for (size_t i = _batches.size(); i-- > 0;) {
        Batch& batch = _batches[i];
        if (batch.Picture == texture && batch.Look == material && batch.Cut == mask) {
            found = &batch;
            break;
        }
        // What lies below must stay below.
        const auto covers = [&](const Rectangle& area) { return area.Overlaps(bounds); };
        if (covers(batch.Bounds) && std::ranges::any_of(batch.Covered, covers))
            break;
    }
    if (found == nullptr) {
        found = &_batches.emplace_back();
        // Reused buffers come back empty but with their memory. The remaining fields are at their
        // defaults until set below.
        if (!_cleared.empty()) {
            *found = std::move(_cleared.back());
            _cleared.pop_back();
        }
        found->Picture = texture;
        found->Look = material;
        found->Cut = mask;
        found->Bounds = bounds;
    }
    // The single areas are kept beside the joint bounds, since two far corners of the screen would
    // otherwise seem to cover all between them.
    found->Covered.push_back(bounds);
    found->Bounds = Rectangle::FromCorners(glm::min(found->Bounds.Low(), bounds.Low()),
                                           glm::max(found->Bounds.High(), bounds.High()));
    return *found;
}

}
