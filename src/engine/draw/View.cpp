/*
 * Builds the matrices for perspective, orthographic and pixel pictures, and carries points between
 * world and screen. ToScreen goes through both matrices; ToWorld undoes the same steps, and
 * RayThrough is built on it. The z of a screen point is the depth in camera space, not the
 * projected one, and ToWorld relies on that.
 */
#include "engine/draw/View.h"

#include <glm/ext/matrix_clip_space.hpp>
#include <glm/geometric.hpp>
#include <glm/matrix.hpp>
#include <glm/trigonometric.hpp>
#include <glm/vec4.hpp>

namespace Engine {
namespace {

// A camera only turns and moves: a scale on it or on its parents would tear the picture.
glm::mat4 Inverted(const glm::mat4& camera) {
    // Each axis is divided by its own length; one of length 0 stays as it is, as dividing would
    // give NaN.
    glm::mat4 unscaled = camera;
    for (int i = 0; i < 3; ++i)
        if (const float length = glm::length(glm::vec3(camera[i])); length > 0)
            unscaled[i] /= length;
    return glm::inverse(unscaled);
}

float Ratio(glm::vec2 screen) {
    return screen.x > 0 && screen.y > 0 ? screen.x / screen.y : 1;
}

}

View View::Perspective(const glm::mat4& camera, float fieldOfView, float near, float far, glm::vec2 screen) {
    return {Inverted(camera), glm::perspectiveLH_NO(glm::radians(fieldOfView), Ratio(screen), near, far),
            screen};
}

View View::Orthographic(const glm::mat4& camera, float halfHeight, float near, float far, glm::vec2 screen) {
    const float halfWidth = halfHeight * Ratio(screen);
    return {Inverted(camera), glm::orthoLH_NO(-halfWidth, halfWidth, -halfHeight, halfHeight, near, far),
            screen};
}

View View::Pixels(glm::vec2 screen) {
    constexpr float depth = 10000; // things that turn about x or y leave the plane
    return {glm::mat4(1), glm::orthoLH_NO(0.0f, screen.x, 0.0f, screen.y, -depth, depth), screen};
}

glm::mat3 View::Axes() const {
    // The columns of the inverse are the camera's axes as seen in the world.
    const glm::mat3 axes = glm::inverse(glm::mat3(FromWorld));
    return {glm::normalize(axes[0]), glm::normalize(axes[1]), glm::normalize(axes[2])};
}

glm::vec3 View::ToScreen(glm::vec3 worldPoint) const {
    const glm::vec4 seen = FromWorld * glm::vec4(worldPoint, 1);
    const glm::vec4 clip = Projection * seen;
    // In perspective, w is 0 for a point level with the camera; 1 keeps the division finite.
    const float w = clip.w == 0 ? 1 : clip.w;
    return {(clip.x / w + 1) / 2 * ScreenSize.x, (clip.y / w + 1) / 2 * ScreenSize.y, seen.z};
}

glm::vec3 View::ToWorld(glm::vec3 screenPoint) const {
    const glm::vec2 place = glm::vec2(screenPoint) / ScreenSize * 2.0f - 1.0f;
    const float z = screenPoint.z;
    // The w that projecting gave: z itself in perspective, 1 in an orthographic view.
    const float w = Projection[2][3] * z + Projection[3][3];
    const glm::vec4 seen{(place.x * w - Projection[2][0] * z - Projection[3][0]) / Projection[0][0],
                         (place.y * w - Projection[2][1] * z - Projection[3][1]) / Projection[1][1], z, 1};
    return glm::vec3(glm::inverse(FromWorld) * seen);
}

View::Ray View::RayThrough(glm::vec2 screenPoint) const {
    // In perspective, depth 0 is the camera's place for every screen point; in an orthographic
    // view the origin moves with the point.
    const glm::vec3 origin = ToWorld({screenPoint, 0});
    return {origin, glm::normalize(ToWorld({screenPoint, 1}) - origin)};
}

}
