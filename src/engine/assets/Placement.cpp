/*
 * Gathers an object's place from attributes read one at a time and writes it to a Transform in one
 * go. Read takes what suits an object of either kind and hands the rest to ReadRectangle, whose
 * success marks the object as needing a rectangle. Anchor and fill write to the same two anchor
 * corners. Size, margins and pivot are only combined in Apply, so they may come in either order.
 */
#include "engine/assets/Placement.h"

#include "engine/base/Errors.h"
#include "engine/base/NumberText.h"
#include "engine/base/Split.h"
#include "engine/scene/Transform.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

namespace Engine {
namespace {

// A list that passes has one of the lengths in `counts`, so callers index it without checks.
// Infinity and NaN are refused as well.
std::vector<float> Numbers(std::string_view text, std::initializer_list<size_t> counts) {
    std::vector<float> numbers;
    for (const std::string_view word : Words(text))
        if (!std::isfinite(numbers.emplace_back(ParseFloat(word))))
            throw FormatError(fmt::format("\"{}\" is not a number", word));
    if (std::ranges::find(counts, numbers.size()) == counts.end())
        throw FormatError(fmt::format("\"{}\" is not {} numbers", text, fmt::join(counts, " or ")));
    return numbers;
}

// One number counts for both axes, as front and back are then the same element: "50" gives (50,
// 50).
glm::vec2 Pair(std::string_view text) {
    const std::vector<float> numbers = Numbers(text, {1, 2});
    return {numbers.front(), numbers.back()};
}

// Moves a point to the edge of that name; false when the word names none.
bool MoveToEdge(glm::vec2& point, std::string_view word) {
    // The comparison becomes the coordinate, 1 for right or top and 0 for left or bottom. The
    // other axis keeps its value, so "top left" is put together word by word.
    if (word == "left" || word == "right")
        point.x = word == "right";
    else if (word == "bottom" || word == "top")
        point.y = word == "top";
    else
        return false;
    return true;
}

}

bool Placement::Read(std::string_view attribute, std::string_view value) {
    if (attribute == "position") {
        const std::vector<float> n = Numbers(value, {2, 3});
        _position = {n[0], n[1], n.size() == 3 ? n[2] : 0};
        // Two numbers ask for a rectangle, three do not. Once set, the flag stays, even if a later
        // position has three.
        _needsRectangle |= n.size() == 2;
    } else if (attribute == "rotation") {
        const std::vector<float> n = Numbers(value, {1, 3});
        _rotation = n.size() == 3 ? glm::vec3(n[0], n[1], n[2]) : glm::vec3(0, 0, n[0]);
    } else if (attribute == "scale") {
        const std::vector<float> n = Numbers(value, {1, 2, 3});
        // One number scales z too, while two leave it at 1: "2" gives (2, 2, 2), "2 3" gives (2,
        // 3, 1).
        _scale = n.size() == 1 ? glm::vec3(n[0]) : glm::vec3(n[0], n[1], n.size() == 3 ? n[2] : 1);
    } else if (ReadRectangle(attribute, value)) {
        _needsRectangle = true;
    } else {
        return false;
    }
    return true;
}

bool Placement::ReadRectangle(std::string_view attribute, std::string_view value) {
    if (attribute == "size") {
        _size = Pair(value);
    } else if (attribute == "width") {
        _size.x = Numbers(value, {1})[0];
    } else if (attribute == "height") {
        _size.y = Numbers(value, {1})[0];
    } else if (attribute == "pivot") {
        _pivot = Pair(value);
    } else if (attribute == "anchor") {
        ReadAnchor(value);
    } else if (attribute == "fill") {
        ReadFill(Trimmed(value));
    } else if (attribute == "margins") {
        const std::vector<float> n = Numbers(value, {1, 2, 4});
        // The numbers go round the sides: "10 20" puts 10 left and right, 20 at the bottom and
        // top.
        for (size_t side = 0; side < 4; ++side)
            _margins[int(side)] = n[side % n.size()];
    } else {
        return false;
    }
    return true;
}

void Placement::ReadAnchor(std::string_view value) {
    if (value.find_first_of("0123456789") != std::string_view::npos) {
        const std::vector<float> n = Numbers(value, {2, 4});
        _anchorMinimum = {n[0], n[1]};
        // With two numbers these are the same two again, so both corners meet in one point.
        _anchorMaximum = {n[n.size() - 2], n.back()};
        return;
    }
    // An axis that no word names stays in the middle: "top" gives (0.5, 1).
    glm::vec2 point{0.5f};
    for (const std::string_view word : Words(value))
        if (!MoveToEdge(point, word) && word != "centre" && word != "center")
            throw FormatError(fmt::format("\"{}\" is none of top, bottom, left, right and centre", word));
    _anchorMinimum = _anchorMaximum = point;
}

void Placement::ReadFill(std::string_view value) {
    if (glm::vec2 edge{0.5f}; MoveToEdge(edge, value)) {
        _anchorMinimum = _anchorMaximum = edge;
        // The axis that the edge leaves at 0.5 is the one to fill: "top" fills the width and keeps
        // the height, anchored at y = 1.
        _fills = {edge.x == 0.5f, edge.y == 0.5f};
    } else if (value == "parent" || value == "width" || value == "height" || value == "none") {
        _fills = {value == "parent" || value == "width", value == "parent" || value == "height"};
    } else {
        throw FormatError(
            fmt::format("\"{}\" is none of parent, width, height, top, bottom, left, right and none", value));
    }
}

void Placement::StopFillingParent() {
    // A fill of one axis, such as a bar along the top, stays.
    if (_fills.x && _fills.y)
        _fills = {false, false};
}

void Placement::Apply(Transform& transform) const {
    if (_rotation != glm::vec3(0))
        transform.SetLocalEuler(_rotation);
    if (_scale != glm::vec3(1))
        transform.SetLocalScale(_scale);
    // In a rectangle, x and y go into the anchored position at the end, so this is needed there
    // just for a z other than 0.
    if (_position.z != 0 || !transform.HasRectangle())
        transform.SetLocalPosition(_position);
    if (!transform.HasRectangle())
        return;

    glm::vec2 minimum, maximum, pivot, size, position;
    for (const int axis : {0, 1}) {
        minimum[axis] = _fills[axis] ? 0 : _anchorMinimum[axis];
        maximum[axis] = _fills[axis] ? 1 : _anchorMaximum[axis];
        const bool stretches = minimum[axis] != maximum[axis];
        // Without a pivot of its own, an axis that does not stretch turns about its anchor: one
        // anchored at 1 has its pivot at 1 and grows away from that edge.
        pivot[axis] = _pivot ? (*_pivot)[axis] : stretches ? 0.5f : minimum[axis];
        const float before = _margins[axis], after = _margins[axis + 2];
        // Where the anchors lie apart, the size is what is added to the distance between them.
        // Margins of 10 and 20 give -30, and with a pivot of 0.5 the position is 10 - 15 = -5.
        size[axis] = stretches ? -(before + after) : _size[axis];
        // At a single anchor a margin counts only on the edge that it touches: the first at 0, the
        // second, turned inwards, at 1, and neither in between.
        if (stretches)
            position[axis] = before + size[axis] * pivot[axis];
        else
            position[axis] = minimum[axis] == 0 ? before : minimum[axis] == 1 ? -after : 0;
    }
    transform.SetAnchors(minimum, maximum);
    transform.SetPivot(pivot);
    transform.SetSizeDelta(size);
    transform.SetAnchoredPosition(position + glm::vec2(_position));
}

}
