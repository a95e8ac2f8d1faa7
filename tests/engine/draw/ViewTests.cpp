/*
 * Sends a world point to the screen and back through a perspective and an orthographic view, and
 * checks that the ray through that screen point meets it again.
 */
#include "engine/draw/View.h"

#include <glm/ext/matrix_transform.hpp>
#include <glm/geometric.hpp>
#include <gtest/gtest.h>

namespace Engine {
namespace {

TEST(ViewTest, ScreenPointsLeadBackIntoTheWorld) {
    const glm::mat4 camera = glm::rotate(glm::translate(glm::mat4(1), {3, 50, -20}), 1.2f, {1, 0, 0});
    for (const View& view : {View::Perspective(camera, 30, 1, 200, {720, 1280}),
                             View::Orthographic(camera, 34, 1, 200, {720, 1280})}) {
        const glm::vec3 place{4, 1, 9};
        const glm::vec3 seen = view.ToScreen(place);
        EXPECT_LT(glm::distance(view.ToWorld(seen), place), 1e-3f);
        const View::Ray ray = view.RayThrough(glm::vec2(seen));
        const glm::vec3 to = place - ray.Origin;
        // Taking away the part along the ray leaves the point's distance from it, which works
        // because Direction has length one.
        EXPECT_LT(glm::length(to - ray.Direction * glm::dot(to, ray.Direction)), 1e-3f);
        // Right is right and up is up.
        EXPECT_GT(view.ToScreen(place + glm::vec3(1, 0, 0)).x, seen.x);
        // The camera is tilted downward, so world z climbs the screen.
        EXPECT_GT(view.ToScreen(place + glm::vec3(0, 0, 1)).y, seen.y);
    }
    EXPECT_LT(glm::distance(View::Pixels({720, 1280}).ToScreen({10, 20, 0}), {10, 20, 0}), 1e-3f);
}

}
}
