#pragma once

#include "engine/draw/Geometry.h"

#include <vector>

namespace Engine {

// The path of something that moves, fading from its tail.
class TrailPath {
public:
    float Life = 0.4f;          // seconds until a point is gone
    float LeastDistance = 0.1f; // between two points
    float StartWidth = 0.5f;    // at the moving end
    float EndWidth = 0;
    Colour StartColour = Colour::White;
    Colour EndColour = Colour::White.WithAlpha(0);

    void Clear(); // after a jump that is to leave no streak
    bool IsEmpty() const { return _points.empty(); }
    // Moves the end to this place.
    void Step(float seconds, glm::vec3 place);
    void Build(Geometry& shape, glm::vec3 facing) const;

private:
    struct Point {
        glm::vec3 Place;
        float Age;
    };
    std::vector<Point> _points; // the oldest first; the last one moves along
};

}
