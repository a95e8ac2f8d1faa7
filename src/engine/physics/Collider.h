#pragma once

#include "engine/physics/Bounds.h"
#include "engine/scene/Component.h"

#include <glm/mat3x3.hpp>

#include <limits>
#include <optional>

namespace Engine {

// What physics queries find: a body on its object's layer. It is part of them from the moment it is shown
// until it is hidden, disabled or destroyed, and always where its object stands at that moment.
class Collider : public Component {
public:
    // The point itself, when it lies inside.
    virtual glm::vec3 ClosestPoint(glm::vec3 point) const = 0;
    virtual Bounds WorldBounds() const = 0;

    // A ball on a straight way; one without radius is a ray. The direction has length 1.
    struct Way {
        glm::vec3 Start{0}, Direction{0};
        float Radius = 0;
        float Length = std::numeric_limits<float>::infinity();
    };
    struct Touch {
        float Distance;
        glm::vec3 Point, Normal; // the normal points out of the body
    };
    // How far the ball comes, if it does not pass. Where it already touches at its start the distance is 0
    // and the point (0, 0, 0). A ray that starts inside passes.
    virtual std::optional<Touch> Stops(const Way& way) const = 0;

protected:
    void Shown() override;
    void Hidden() override;

    // For balls that touch at their start.
    static std::optional<Touch> TouchAtStart(const Way& way);
};

class SphereCollider : public Collider {
public:
    float Radius() const { return _radius; }
    void SetRadius(float radius) { _radius = radius; }
    glm::vec3 Centre() const { return _centre; }

    glm::vec3 ClosestPoint(glm::vec3 point) const override;
    Bounds WorldBounds() const override;
    std::optional<Touch> Stops(const Way& way) const override;

private:
    DESCRIBED_FIELDS(SphereCollider)

    struct Body {
        glm::vec3 Centre;
        float Radius; // grows with the object's largest scale
    };
    Body InWorld() const;

    float _radius = 0.5f;
    glm::vec3 _centre{0};
};

class BoxCollider : public Collider {
public:
    glm::vec3 Size() const { return _size; }
    void SetSize(glm::vec3 size) { _size = size; }
    glm::vec3 Centre() const { return _centre; }

    glm::vec3 ClosestPoint(glm::vec3 point) const override;
    Bounds WorldBounds() const override;
    std::optional<Touch> Stops(const Way& way) const override;

private:
    DESCRIBED_FIELDS(BoxCollider)

    struct Body {
        glm::vec3 Centre;
        glm::mat3 Axes; // of length 1
        glm::vec3 Half;

        glm::vec3 ToOwn(glm::vec3 direction) const { return direction * Axes; }
    };
    Body InWorld() const;

    glm::vec3 _size{1};
    glm::vec3 _centre{0};
};

}
