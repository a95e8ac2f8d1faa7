/*
 * Moves content behind a viewport along two axes. Dragged shifts it at once and gathers the
 * distance; LateStep turns that into a velocity or, with no drag going on, lets the velocity fade
 * and brings the content back from beyond its ends. The offset is worked out from the transforms
 * each time and stored nowhere, so it holds whoever moved the content. After the move LateStep
 * calls ContentPlaced, then tells Moved if the position is a new one.
 */
#include "engine/ui/ScrollArea.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Layout.h"

#include <algorithm>
#include <cmath>
#include <utility>

DESCRIBE_ENUM(Engine::ScrollArea::Ends, (Elastic, Hard, None))
DESCRIBE_COMPONENT(Engine::ScrollArea, (),
                   (_content, _viewport, _horizontal, _vertical, _ends, _glides, _dragThreshold, Moved), (),
                   PlainNames(), Element("Moved", "move"))

namespace Engine {
namespace {

// Offsets grow as the content moves left, and up.
constexpr glm::vec2 offsetDirection{-1, 1};

// Rates of fading, in 1/s.
constexpr float glideRate = 2.2f;
constexpr float brakeRate = 28; // beyond an end
constexpr float springRate = 13;
constexpr float velocityRate = 25; // how soon the velocity follows the finger

constexpr float slowestGlide = 6; // layout units a second
constexpr float slowestRush = 200;
constexpr float wheelNotch = 90;
constexpr float give = 0.55f; // how far the content follows a finger just beyond an end
constexpr float closeEnough = 0.01f;

// How far beyond an end the content comes when the finger has gone so far beyond it: never a whole view.
float Resisted(float pull, float view) {
    // Close to pull * give at first, and nearing the view's length as the pull grows. In a view of
    // 400 a pull of 100 gives 55 * 400 / 455, about 48.
    return pull * give * view / (std::abs(pull) * give + view);
}
// The inverse of Resisted: about 48 beyond in a view of 400 leads back to a pull of 100. The 1
// keeps the divisor above 0 when the content is a whole view or more beyond.
float PullFor(float beyond, float view) {
    return beyond * view / (give * std::max(view - std::abs(beyond), 1.f));
}

}

void ScrollArea::SetContent(Ref<SceneObject> content) {
    _content = content;
    _velocity = {0, 0};
    // With no position told, the next LateStep reports the new content through Moved even if it
    // lies where the old one did.
    _toldPosition.reset();
    _laidOut = 0;
}

Ref<SceneObject> ScrollArea::Viewport() const {
    return _viewport ? _viewport : Ref<SceneObject>(&Owner());
}

void ScrollArea::SetDirections(bool horizontal, bool vertical) {
    _horizontal = horizontal;
    _vertical = vertical;
}

// Counted in the viewport's own coordinates, so that it holds while a popup is scaled in from nothing.
glm::vec2 ScrollArea::Offset() const {
    if (!_content)
        return {0, 0};
    const Ref<SceneObject> viewport = Viewport();
    const Transform& content = _content->Transform;
    // The content's upper left corner, to which the loop adds the local positions up to the
    // viewport.
    glm::vec2 corner = (content.Corner() + glm::vec2(0, content.Size().y)) * glm::vec2(content.LocalScale());
    for (const SceneObject* object = _content.Get(); object != nullptr && object != viewport.Get();
         object = object->ParentPointer())
        corner += glm::vec2(object->Transform.LocalPosition());
    const Transform& view = viewport->Transform;
    return (corner - view.Corner() - glm::vec2(0, view.Size().y)) * offsetDirection;
}

void ScrollArea::SetOffset(glm::vec2 offset) {
    if (!_content)
        return;
    LayOutContent();
    _velocity = {0, 0};
    glm::vec2 way = offset - Offset();
    // Taking off what the goal has beyond the ends limits the way to them. An axis that does not
    // scroll stays put.
    for (const int axis : {0, 1})
        way[axis] = Scrolls(axis) ? way[axis] - BeyondEnds(axis, offset[axis]) : 0;
    Shift(way);
}

glm::vec2 ScrollArea::LargestOffset() const {
    if (!_content)
        return {0, 0};
    LayOutContent();
    return {RangeAlong(0).Last, RangeAlong(1).Last};
}

void ScrollArea::Shift(glm::vec2 offset) {
    if (offset == glm::vec2(0))
        return;
    Transform& content = _content->Transform;
    content.SetAnchoredPosition(content.AnchoredPosition() + offset * offsetDirection);
}

ScrollArea::Range ScrollArea::RangeAlong(int axis) const {
    const Transform& content = _content->Transform;
    const float surplus =
        content.Size()[axis] * content.LocalScale()[axis] - Viewport()->Transform.Size()[axis];
    if (surplus >= 0)
        return {0, surplus};
    // Content of 300 in a view of 500 has a surplus of -200. With its pivot at the left it rests
    // at 0, with its pivot at the right at -200, where the right edges meet. For the height, a
    // pivot at the top gives 0.
    const float rest = surplus * (axis == 0 ? content.Pivot().x : 1 - content.Pivot().y);
    return {rest, rest};
}

float ScrollArea::BeyondEnds(int axis, float offset) const {
    if (_ends == Ends::None)
        return 0;
    const Range range = RangeAlong(axis);
    return offset - std::clamp(offset, range.First, range.Last);
}

// Reckons with the finger's distance, not the content's: it undoes the resistance in the present
// offset, adds the move and applies the resistance anew. Otherwise each small move would be damped
// on top of the last. Without elastic ends the result is just cut off at them.
float ScrollArea::Pulled(int axis, float offset, float by) const {
    const float view = Viewport()->Transform.Size()[axis];
    if (_ends != Ends::Elastic || view <= 0)
        return offset + by - BeyondEnds(axis, offset + by);
    const float beyond = BeyondEnds(axis, offset);
    const float finger = offset - beyond + PullFor(beyond, view) + by;
    const float pull = BeyondEnds(axis, finger);
    return finger - pull + Resisted(pull, view);
}

// The velocity fades as exp(-rate * t) and the way is its integral, so a glide hardly depends on
// the frame rate. From 1000 units a second at a rate of 2.2 it runs about 450 units.
float ScrollArea::Glide(int axis, float offset, float seconds) {
    float& velocity = _velocity[axis];
    const float rate = std::abs(BeyondEnds(axis, offset)) > closeEnough ? brakeRate : glideRate;
    const float left = std::exp(-rate * seconds);
    offset += offsetDirection[axis] * velocity * (1 - left) / rate;
    velocity = std::abs(velocity * left) < slowestGlide ? 0 : velocity * left;

    const float beyond = BeyondEnds(axis, offset);
    if (std::abs(beyond) <= closeEnough)
        return offset;
    if (_ends == Ends::Hard) {
        velocity = 0;
        return offset - beyond;
    }
    // What is left beyond an end shrinks by a share in each frame and would never quite reach 0,
    // so less than half a unit is dropped.
    const float staying = beyond * std::exp(-springRate * seconds);
    return offset - beyond + (std::abs(staying) < 0.5f ? 0 : staying);
}

// The ends depend on the content's size, and screens are laid out only after the late steps.
void ScrollArea::LayOutContent() const {
    if (_laidOut == _content->LayoutChanges())
        return;
    Layout::CatchUp(*_content);
    _laidOut = _content->LayoutChanges();
}

void ScrollArea::LateStep() {
    if (!_content)
        return;
    LayOutContent();
    const float seconds = Time::RealFrameSeconds();
    if (!IsDragged()) {
        const glm::vec2 offset = Offset();
        glm::vec2 way{0, 0};
        for (const int axis : {0, 1})
            if (Scrolls(axis))
                way[axis] = Glide(axis, offset[axis], seconds) - offset[axis];
        Shift(way);
    } else if (seconds > 0) {
        // The way gathered since the last frame becomes a speed and is blended in by time: at 60
        // frames a second about 0.66 of the old velocity stays. While the finger rests the
        // velocity fades, so letting go then hardly glides.
        const glm::vec2 finger = std::exchange(_draggedBy, {0, 0}) * offsetDirection / seconds;
        _velocity = glm::mix(finger, _velocity, std::exp(-velocityRate * seconds));
    }
    ContentPlaced();
    if (!_content)
        return;
    const glm::vec2 position = _content->Transform.AnchoredPosition();
    if (std::exchange(_toldPosition, position) != position)
        Moved(Offset());
}

void ScrollArea::Hidden() {
    _pointer.reset();
    _velocity = {0, 0};
}

void ScrollArea::DragReady(const PointerEvent&) {
    if (!IsDragged())
        _velocity = {0, 0};
}

void ScrollArea::DragBegan(const PointerEvent& pointer) {
    if (IsDragged())
        return;
    _pointer = pointer.PointerId;
    _velocity = _draggedBy = {0, 0};
}

void ScrollArea::Dragged(const PointerEvent& pointer) {
    const Ref<Canvas> canvas = Canvas::Of(Owner());
    if (_pointer != pointer.PointerId || !_content || !canvas)
        return;
    const std::optional<glm::vec2> from = canvas->PointOn(*Viewport(), pointer.Point - pointer.Moved);
    const std::optional<glm::vec2> to = canvas->PointOn(*Viewport(), pointer.Point);
    if (!from || !to)
        return;
    const glm::vec2 offset = Offset(), by = (*to - *from) * offsetDirection;
    glm::vec2 way{0, 0};
    for (const int axis : {0, 1})
        if (Scrolls(axis))
            way[axis] = Pulled(axis, offset[axis], by[axis]) - offset[axis];
    // Gathers the way the content went, not the finger's, over all moves of a frame.
    Shift(way);
    _draggedBy += way;
}

void ScrollArea::DragEnded(const PointerEvent& pointer) {
    if (_pointer != pointer.PointerId)
        return;
    _pointer.reset();
    if (!_glides)
        _velocity = {0, 0};
}

bool ScrollArea::DragsAlong(glm::vec2 direction) const {
    return Scrolls(std::abs(direction.x) > std::abs(direction.y) ? 0 : 1);
}

bool ScrollArea::IsRushing() const {
    return glm::length(_velocity) >= slowestRush;
}

void ScrollArea::WheelTurned(glm::vec2 notches) {
    // A vertical area takes the wheel even at its end; any other passes it to the next area above.
    if (_vertical)
        SetOffset(Offset() - glm::vec2(0, notches.y * wheelNotch));
    else if (const Ref<SceneObject> parent = Owner().Parent())
        if (const Ref<ScrollArea> outer = parent->GetFromParents<ScrollArea>())
            outer->WheelTurned(notches);
}

}
