#pragma once

#include "engine/math/Rectangle.h"

#include <glm/gtc/quaternion.hpp>
#include <glm/mat4x4.hpp>
#include <glm/vec2.hpp>
#include <glm/vec3.hpp>

#include <memory>
#include <vector>

namespace Engine {

class SceneObject;

// Where an object is, relative to its parent. What depends on it (world place, measured size, the places of
// all below) is worked out when somebody asks, so a change counts at once and costs little.
//
// Objects of screens have a rectangle besides: anchored to a part of the parent's rectangle, with a pivot
// about which they turn and grow. Its size follows the parent's. y grows upward.
class Transform {
public:
    explicit Transform(SceneObject& owner) : _owner(owner) {}
    Transform(const Transform&) = delete;

    glm::vec3 LocalPosition() const;
    void SetLocalPosition(glm::vec3 position);
    const glm::quat& LocalRotation() const { return _rotation; }
    void SetLocalRotation(const glm::quat& rotation);
    glm::vec3 LocalEuler() const;
    void SetLocalEuler(glm::vec3 degrees);
    glm::vec3 LocalScale() const { return _scale; }
    void SetLocalScale(glm::vec3 scale);
    void SetLocalScale(float scale) { SetLocalScale(glm::vec3(scale)); }

    glm::vec3 WorldPosition() const;
    void SetWorldPosition(glm::vec3 position);
    glm::quat WorldRotation() const;
    void SetWorldRotation(const glm::quat& rotation);
    glm::vec3 WorldScale() const;
    glm::vec3 Forward() const { return WorldRotation() * glm::vec3(0, 0, 1); }
    glm::vec3 Up() const { return WorldRotation() * glm::vec3(0, 1, 0); }
    glm::vec3 Right() const { return WorldRotation() * glm::vec3(1, 0, 0); }
    // Turns forward into a direction of the world; one without length changes nothing.
    void LookAlong(glm::vec3 direction, glm::vec3 up = {0, 1, 0});
    // About an axis of its own.
    void Turn(glm::vec3 axis, float degrees);

    const glm::mat4& LocalToWorld() const;
    glm::vec3 ToWorld(glm::vec3 local) const;
    glm::vec3 ToLocal(glm::vec3 world) const;

    // The rectangle. Asking for one where there is none is an InvalidOperationError.
    bool HasRectangle() const { return _rectangle != nullptr; }
    void AddRectangle();

    glm::vec2 AnchorMinimum() const { return Box().AnchorMinimum; }
    glm::vec2 AnchorMaximum() const { return Box().AnchorMaximum; }
    void SetAnchors(glm::vec2 minimum, glm::vec2 maximum);
    glm::vec2 Pivot() const { return Box().Pivot; }
    void SetPivot(glm::vec2 pivot);
    // From the anchor to the pivot.
    glm::vec2 AnchoredPosition() const { return Box().AnchoredPosition; }
    void SetAnchoredPosition(glm::vec2 position);
    // By how much it is larger than the anchored part of its parent.
    glm::vec2 SizeDelta() const { return Box().SizeDelta; }
    void SetSizeDelta(glm::vec2 delta);

    glm::vec2 Size() const; // as measured; (0, 0) without a rectangle
    void SetSize(glm::vec2 size);
    void SetWidth(float width) { SetSize({width, Size().y}); }
    void SetHeight(float height) { SetSize({Size().x, height}); }
    // The lower left corner, relative to the pivot.
    glm::vec2 Corner() const;
    Rectangle Area() const { return Rectangle::FromCorners(Corner(), Corner() + Size()); }
    // Distances of its edges from the anchored part's: lower left and upper right.
    glm::vec2 LowerLeftEdges() const { return AnchoredPosition() - SizeDelta() * Pivot(); }
    glm::vec2 UpperRightEdges() const { return LowerLeftEdges() + SizeDelta(); }
    void SetEdges(glm::vec2 lowerLeft, glm::vec2 upperRight);

    // Takes over place and rectangle, relative to the own parent.
    void CopyFrom(const Transform& other);

private:
    friend class SceneObject;

    struct Anchored {
        glm::vec2 AnchorMinimum{0.5f}, AnchorMaximum{0.5f}, Pivot{0.5f};
        glm::vec2 AnchoredPosition{0}, SizeDelta{100};
    };
    const Anchored& Box() const;
    Anchored& Box();

    const Transform* Parent() const;
    // Something above it or of its own has changed.
    void MarkChanged();
    void MarkMoved(); // and no size with it
    void MarkStale();
    void Update() const;
    glm::vec2 AnchorPoint() const;

    SceneObject& _owner;
    mutable glm::vec3 _position{0};
    glm::quat _rotation{1, 0, 0, 0};
    glm::vec3 _scale{1};
    std::unique_ptr<Anchored> _rectangle;

    // Worked out by Update; while an object is stale, all below it are too.
    mutable bool _stale = true;
    mutable glm::vec2 _size{0};
    mutable glm::mat4 _localToWorld{1};
};

}
