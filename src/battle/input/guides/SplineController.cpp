/*
 * Samples a curve through the control points and spreads the samples into a ribbon mesh on a scene
 * object. SetControlPoint only stores the points and marks them dirty; LateStep then samples and
 * builds the mesh, in that order. Changing Width or SegmentCount marks nothing, so it shows only
 * at the next build.
 */
#include "battle/input/guides/SplineController.h"

#include "engine/draw/Geometry.h"
#include "engine/math/Vectors.h"
#include "engine/reflect/Describe.h"
#include "engine/world/MeshGraphic.h"
#include "ui/CreateFromAsset.h"

DESCRIBE_COMPONENT(Battle::SplineController, (), (SegmentCount, Width), ())

namespace Battle {

using namespace Engine;

void SplineController::SetControlPoint(std::span<const glm::vec3> points) {
    _controlPoints.assign(points.begin(), points.end());
    _isDirty = true;
}

void SplineController::RemoveSpline() {
    _splinePoints.clear();
    SceneObject::Destroy(_splineObj);
}

void SplineController::LateStep() {
    if (!std::exchange(_isDirty, false))
        return;
    GenerateSpline();
    if (_splinePoints.empty())
        RemoveSpline();
    else
        GenerateMesh();
}

void SplineController::GenerateSpline() {
    _splinePoints.clear();
    if (SegmentCount <= 0)
        return;
    const std::vector<glm::vec3>& points = _controlPoints;
    const float step = 1 / float(SegmentCount);
    // Each stretch needs a neighbour on both sides, so five points give two stretches. With a
    // SegmentCount of 4, t takes 0.25, 0.5 and 0.75, which makes six samples in all.
    for (size_t i = 1; i + 2 < points.size(); ++i)
        for (float t = step; t < 1; t += step)
            _splinePoints.push_back(
                CatmullRomSpline(t, points[i - 1], points[i], points[i + 1], points[i + 2]));
}

glm::vec3 SplineController::CatmullRomSpline(float t, glm::vec3 p0, glm::vec3 p1, glm::vec3 p2,
                                             glm::vec3 p3) {
    const glm::vec3 square = 2.f * p0 - 5.f * p1 + 4.f * p2 - p3;
    const glm::vec3 cube = -p0 + 3.f * p1 - 3.f * p2 + p3;
    return 0.5f * (2.f * p1 + (p2 - p0) * t + square * t * t + cube * t * t * t);
}

// The texture's u runs across the ribbon, and its v along it up to a quarter.
void SplineController::GenerateMesh() {
    if (_generatedMesh == nullptr)
        _generatedMesh = std::make_shared<Mesh>(Geometry(), "curve");
    Geometry& ribbon = _generatedMesh->Edit();
    ribbon.Clear();

    // The last sample only gives the direction of the one before it, so six samples make ten
    // corners. LateStep has ruled out an empty list, for which the subtraction would wrap around.
    const auto count = uint32_t(2 * (_splinePoints.size() - 1));
    for (uint32_t corner = 0; corner < count; ++corner) {
        const bool isRight = corner % 2 == 0;
        const glm::vec3 point = _splinePoints[corner / 2];
        const glm::vec3 ahead = _splinePoints[corner / 2 + 1] - point;
        const glm::vec3 side = Normalise(glm::vec3(ahead.z, 0, -ahead.x)) * (isRight ? Width : -Width);
        ribbon.Vertices.push_back({point + side, {isRight ? 1 : 0, float(corner) / float(4 * count)}});
        // Corner 2 closes 0, 1, 2 and corner 3 closes 2, 1, 3; the swap keeps both triangles
        // facing the same way.
        if (corner >= 2)
            ribbon.AddTriangle(corner - (isRight ? 2 : 1), corner - (isRight ? 1 : 2), corner);
    }

    if (!_splineObj)
        _splineObj = UI2::CreateFromAsset("prefab:Arrows/CurvedArrow");
    if (_splineObj)
        _splineObj->Get<MeshGraphic>()->SetMesh(_generatedMesh);
}

}
