#pragma once

#include "engine/scene/SceneObject.h"

#include <span>

namespace Engine {
class Mesh;
}

namespace Battle {

// Draws a flat ribbon along a smooth curve through points of the world. The first and the last point only
// bend its ends. It is built anew at most once a frame, and goes when this component is hidden.
class SplineController final : public Engine::Component {
public:
    int SegmentCount = 50; // samples between two control points
    float Width = 50;      // to each side

    void SetControlPoint(std::span<const glm::vec3> points);
    void RemoveSpline();

    const std::vector<glm::vec3>& SplinePoints() const { return _splinePoints; }
    // What shows the ribbon; none while there is no ribbon.
    Engine::Ref<Engine::SceneObject> SplineObj() const { return _splineObj; }

    // Between p1 and p2.
    static glm::vec3 CatmullRomSpline(float t, glm::vec3 p0, glm::vec3 p1, glm::vec3 p2, glm::vec3 p3);

protected:
    void LateStep() override;
    void Hidden() override { RemoveSpline(); }
    void Destroyed() override { RemoveSpline(); }

private:
    void GenerateSpline();
    void GenerateMesh();

    std::vector<glm::vec3> _controlPoints;
    std::vector<glm::vec3> _splinePoints;
    std::shared_ptr<Engine::Mesh> _generatedMesh;
    Engine::Ref<Engine::SceneObject> _splineObj;
    bool _isDirty = false;
};

}
