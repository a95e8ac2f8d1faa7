#pragma once

#include "engine/math/Colour.h"
#include "engine/scene/Component.h"

#include <glm/vec3.hpp>

// On the root of an effect's template, they let the game turn and recolour it while it plays.
namespace Presentation::Render::Controller {

class IController : public Engine::Component {
public:
    virtual void Rotate(float angle) = 0;
    virtual void Rotate(glm::vec3 angles) = 0;
    virtual void SetColor(const Engine::Colour& colour) = 0;
};

// For a particle system and those that it lists, which keep their authored turn against it. In radians.
class Particle final : public IController {
public:
    void Init(float parentRotation, glm::vec3 parentRotation3D, bool isRoot);
    void Rotate(float angle) override;
    void Rotate(glm::vec3 angles) override;
    void SetColor(const Engine::Colour& colour) override;

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(Particle)

    // Starts the system anew with what `apply` sets, unless it has that value already.
    template <class Value, class Apply>
    void Change(Value& current, const Value& wanted, Apply apply);

    std::vector<Engine::Ref<Particle>> _children;

    float _originRotate = 0, _intervalRot = 0, _curRot = 0;
    glm::vec3 _originRotate3D{0}, _intervalRot3D{0}, _curRot3D{0};
    Engine::Colour _curColor;
};

// For any other graphic, and those that it lists. In degrees.
class Mesh final : public IController {
public:
    void Rotate(float angle) override { Rotate({0, angle, 0}); }
    void Rotate(glm::vec3 angles) override;
    void SetColor(const Engine::Colour& colour) override;

private:
    DESCRIBED_FIELDS(Mesh)

    std::vector<Engine::Ref<Mesh>> _children;
};

}
