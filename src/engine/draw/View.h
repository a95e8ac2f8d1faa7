#pragma once

#include <glm/mat3x3.hpp>
#include <glm/mat4x4.hpp>
#include <glm/vec2.hpp>
#include <glm/vec3.hpp>

namespace Engine {

// Where a picture is taken from and how the world falls onto the screen. x points right, y up and z forward.
// Screen points count pixels from the lower left; their z is the distance in front of the camera.
struct View {
    glm::mat4 FromWorld{1}; // into the camera's own coordinates
    glm::mat4 Projection{1};
    glm::vec2 ScreenSize{1, 1}; // in pixels

    static View Perspective(const glm::mat4& camera, float fieldOfView, float near, float far,
                            glm::vec2 screen);
    // `halfHeight`: half of what is seen from bottom to top, in world units.
    static View Orthographic(const glm::mat4& camera, float halfHeight, float near, float far,
                             glm::vec2 screen);
    // One unit is one pixel, (0, 0) the lower left: for screens that lie over everything.
    static View Pixels(glm::vec2 screen);

    glm::mat3 Axes() const; // the camera's right, up and forward

    glm::vec3 ToScreen(glm::vec3 worldPoint) const;
    glm::vec3 ToWorld(glm::vec3 screenPoint) const;
    struct Ray {
        glm::vec3 Origin;
        glm::vec3 Direction; // of length 1
    };
    Ray RayThrough(glm::vec2 screenPoint) const;
};

}
