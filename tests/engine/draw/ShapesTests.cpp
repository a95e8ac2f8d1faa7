#include "engine/draw/Shapes.h"

#include <glm/geometric.hpp>
#include <gtest/gtest.h>

#include <cmath>

namespace Engine {
namespace {

TEST(ShapesTest, SolidsFaceOutward) {
    const auto check = [](const Geometry& shape, const char* name) {
        ASSERT_FALSE(shape.IsEmpty());
        for (size_t i = 0; i < shape.Triangles.size(); i += 3) {
            const Vertex& a = shape.Vertices[shape.Triangles[i]];
            const Vertex& b = shape.Vertices[shape.Triangles[i + 1]];
            const Vertex& c = shape.Vertices[shape.Triangles[i + 2]];
            const glm::vec3 side = glm::cross(b.Position - a.Position, c.Position - a.Position);
            if (glm::length(side) > 1e-6f)
                ASSERT_GT(glm::dot(side, a.Normal + b.Normal + c.Normal), 0)
                    << name << ", triangle " << i / 3;
        }
    };
    check(Mesh::Cube()->Get(), "cube");
    check(Mesh::Plane()->Get(), "plane");
    check(Mesh::Sphere()->Get(), "sphere");
    check(Mesh::Cylinder()->Get(), "cylinder");
    check(Mesh::Disc()->Get(), "disc");
    check(Mesh::Quad()->Get(), "quad");
}

TEST(ShapesTest, GaugesShowTheirShare) {
    using Shapes::Fill;
    const auto areaOf = [](Fill fill, float amount) {
        Geometry shape;
        Shapes::AddFilledSprite(shape, nullptr, {0, 0, 10, 10}, Colour::White, fill, amount);
        float area = 0;
        for (size_t i = 0; i < shape.Triangles.size(); i += 3) {
            const glm::vec3 a = shape.Vertices[shape.Triangles[i]].Position;
            area += glm::length(glm::cross(shape.Vertices[shape.Triangles[i + 1]].Position - a,
                                           shape.Vertices[shape.Triangles[i + 2]].Position - a)) /
                    2;
        }
        return area;
    };
    for (const Fill fill : {Fill::FromLeft, Fill::FromRight, Fill::FromBottom, Fill::FromTop, Fill::Clockwise,
                            Fill::CounterClockwise}) {
        EXPECT_NEAR(areaOf(fill, 0.25f), 25, 0.01f);
        EXPECT_NEAR(areaOf(fill, 0.5f), 50, 0.01f);
        EXPECT_NEAR(areaOf(fill, 1.1f), 100, 0.01f);
        EXPECT_EQ(areaOf(fill, 0), 0);
        EXPECT_EQ(areaOf(fill, -1), 0);
        EXPECT_EQ(areaOf(fill, std::nanf("")), 0);
    }
}

}
}
