/*
 * Stores where an object is relative to its parent and works out the rest on demand. Setters
 * change the local values and mark the object and everything below it stale; getters go through
 * Update, which refreshes the parents first, then the measured size, the position of a rectangle
 * and the matrix. With a rectangle, the anchors decide x and y, and _position only holds the
 * result.
 */
#include "engine/scene/Transform.h"

#include "engine/base/Errors.h"
#include "engine/math/Rotation.h"
#include "engine/math/Vectors.h"
#include "engine/scene/SceneObject.h"

#include <glm/gtc/matrix_transform.hpp>

#include <fmt/format.h>

#include <utility>

namespace Engine {

const Transform* Transform::Parent() const {
    return _owner._parent != nullptr ? &_owner._parent->Transform : nullptr;
}

const Transform::Anchored& Transform::Box() const {
    if (_rectangle == nullptr)
        throw InvalidOperationError(fmt::format("{} has no rectangle", _owner.Path()));
    return *_rectangle;
}

Transform::Anchored& Transform::Box() {
    return const_cast<Anchored&>(std::as_const(*this).Box());
}

void Transform::AddRectangle() {
    if (_rectangle != nullptr)
        return;
    _rectangle = std::make_unique<Anchored>();
    // From the next Update on, x and y come from the anchors and a place set earlier is replaced;
    // z stays.
    MarkChanged();
}

// The point of the parent that the anchored position counts from, relative to the parent's pivot.
glm::vec2 Transform::AnchorPoint() const {
    const Transform* parent = Parent();
    if (parent == nullptr || parent->_rectangle == nullptr)
        return glm::vec2(0);
    const Anchored& own = *_rectangle;
    // The pivot picks the point between the two anchors. Anchors 0 and 1 with pivot 0.5 give 0.5;
    // in a parent 200 wide whose own pivot is 0, that is 100 to the right of the parent's pivot.
    const glm::vec2 anchor = own.AnchorMinimum + (own.AnchorMaximum - own.AnchorMinimum) * own.Pivot;
    return (anchor - parent->_rectangle->Pivot) * parent->Size();
}

void Transform::Update() const {
    if (!_stale)
        return;
    const Transform* parent = Parent();
    if (parent != nullptr)
        parent->Update();
    if (_rectangle != nullptr) {
        const glm::vec2 parentSize = parent != nullptr ? parent->_size : glm::vec2(0);
        // Anchors 0 and 1 in a parent 200 wide with a delta of -20 measure 180. Where both anchors
        // are equal, the delta alone is the size.
        _size = (_rectangle->AnchorMaximum - _rectangle->AnchorMinimum) * parentSize + _rectangle->SizeDelta;
        _position = glm::vec3(AnchorPoint() + _rectangle->AnchoredPosition, _position.z);
    }
    // Read from the right: scale, then turn, then move, so the scale does not touch the object's
    // own position.
    const glm::mat4 local = glm::translate(glm::mat4(1), _position) * glm::mat4_cast(_rotation) *
                            glm::scale(glm::mat4(1), _scale);
    _localToWorld = parent != nullptr ? parent->_localToWorld * local : local;
    _stale = false;
}

void Transform::MarkChanged() {
    _owner.NoteChange();
    MarkStale();
}

void Transform::MarkMoved() {
    _owner.NoteLookChange();
    MarkStale();
}

void Transform::MarkStale() {
    // Update refreshes parents before children, so nothing fresh can lie below a stale object and
    // the walk may end here. That keeps repeated changes cheap.
    if (_stale)
        return;
    _stale = true;
    for (const auto& child : _owner._children)
        child->Transform.MarkStale();
}

glm::vec3 Transform::LocalPosition() const {
    // The anchored x and y follow the parent's size, so they may be out of date.
    if (_rectangle != nullptr)
        Update();
    return _position;
}

void Transform::SetLocalPosition(glm::vec3 position) {
    if (_rectangle != nullptr) {
        if (const Transform* parent = Parent())
            parent->Update();
        // The reverse of the sum in Update, so that the next Update arrives at this position
        // again.
        _rectangle->AnchoredPosition = glm::vec2(position) - AnchorPoint();
    }
    _position = position;
    MarkMoved();
}

void Transform::SetLocalRotation(const glm::quat& rotation) {
    _rotation = rotation;
    MarkMoved();
}

glm::vec3 Transform::LocalEuler() const {
    return ToEuler(_rotation);
}
void Transform::SetLocalEuler(glm::vec3 degrees) {
    SetLocalRotation(FromEuler(degrees));
}

void Transform::SetLocalScale(glm::vec3 scale) {
    _scale = scale;
    MarkMoved();
}

const glm::mat4& Transform::LocalToWorld() const {
    Update();
    return _localToWorld;
}

glm::vec3 Transform::ToWorld(glm::vec3 local) const {
    return glm::vec3(LocalToWorld() * glm::vec4(local, 1));
}

glm::vec3 Transform::ToLocal(glm::vec3 world) const {
    // Goes up to the root first, then undoes move, turn and scale on the way down, the reverse of
    // Update. With position 10 and scale 2, 14 in the parent becomes (14 - 10) / 2 = 2.
    const Transform* parent = Parent();
    const glm::vec3 inParent = parent != nullptr ? parent->ToLocal(world) : world;
    glm::vec3 local = glm::inverse(_rotation) * (inParent - LocalPosition());
    // Popups grow out of nothing; what is placed in one meanwhile must not be lost for good.
    for (const int axis : {0, 1, 2})
        local[axis] = _scale[axis] != 0 ? local[axis] / _scale[axis] : 0;
    return local;
}

glm::vec3 Transform::WorldPosition() const {
    return glm::vec3(LocalToWorld()[3]);
}

void Transform::SetWorldPosition(glm::vec3 position) {
    const Transform* parent = Parent();
    SetLocalPosition(parent != nullptr ? parent->ToLocal(position) : position);
}

glm::quat Transform::WorldRotation() const {
    // Multiplied up from the rotations themselves, since the matrix has the scales mixed in.
    glm::quat rotation = _rotation;
    for (const Transform* parent = Parent(); parent != nullptr; parent = parent->Parent())
        rotation = parent->_rotation * rotation;
    return rotation;
}

void Transform::SetWorldRotation(const glm::quat& rotation) {
    const Transform* parent = Parent();
    SetLocalRotation(parent != nullptr ? glm::inverse(parent->WorldRotation()) * rotation : rotation);
}

void Transform::LookAlong(glm::vec3 direction, glm::vec3 up) {
    if (Normalise(direction) != glm::vec3(0))
        SetWorldRotation(LookRotation(direction, up));
}

void Transform::Turn(glm::vec3 axis, float degrees) {
    // Multiplying on the right turns about the object's own axis. Normalising keeps rounding
    // errors from piling up over many small turns.
    SetLocalRotation(glm::normalize(_rotation * About(axis, degrees)));
}

glm::vec3 Transform::WorldScale() const {
    const glm::mat4& world = LocalToWorld();
    // Lengths of the matrix columns carry no sign; the loop below puts it back.
    glm::vec3 scale(glm::length(world[0]), glm::length(world[1]), glm::length(world[2]));
    for (const Transform* above = this; above != nullptr; above = above->Parent())
        scale *= glm::sign(above->_scale); // a mirrored one stays mirrored
    return scale;
}

void Transform::SetAnchors(glm::vec2 minimum, glm::vec2 maximum) {
    // Anchored position and size delta keep their numbers, so the rectangle moves and resizes with
    // its new anchors.
    Box().AnchorMinimum = minimum;
    Box().AnchorMaximum = maximum;
    MarkChanged();
}

void Transform::SetPivot(glm::vec2 pivot) {
    Box().Pivot = pivot;
    MarkChanged();
}

void Transform::SetAnchoredPosition(glm::vec2 position) {
    Box().AnchoredPosition = position;
    MarkMoved();
}

void Transform::SetSizeDelta(glm::vec2 delta) {
    Box().SizeDelta = delta;
    MarkChanged();
}

glm::vec2 Transform::Size() const {
    Update();
    return _size;
}

void Transform::SetSize(glm::vec2 size) {
    // Only the delta can give way, as the anchored part belongs to the parent: a size of 180 with
    // delta -20, set to 150, ends with delta -50.
    SetSizeDelta(Box().SizeDelta + size - Size());
}

glm::vec2 Transform::Corner() const {
    return -Box().Pivot * Size();
}

void Transform::SetEdges(glm::vec2 lowerLeft, glm::vec2 upperRight) {
    Anchored& own = Box();
    // With anchors 0 and 1, edges of 10 and -10 give a delta of -20 and, at pivot 0.5, an anchored
    // position of 10 - 10 = 0: a margin of 10 on both sides.
    own.SizeDelta = upperRight - lowerLeft;
    own.AnchoredPosition = lowerLeft + own.SizeDelta * own.Pivot;
    MarkChanged();
}

void Transform::CopyFrom(const Transform& other) {
    _position = other._position;
    _rotation = other._rotation;
    _scale = other._scale;
    // A copy of its own, so later changes to one do not reach the other; where the other has none,
    // this one loses its rectangle.
    _rectangle = other._rectangle != nullptr ? std::make_unique<Anchored>(*other._rectangle) : nullptr;
    MarkChanged();
}

}
