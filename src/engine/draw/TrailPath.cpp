#include "engine/draw/TrailPath.h"

#include "engine/draw/PictureChanges.h"
#include "engine/draw/Shapes.h"

#include <glm/geometric.hpp>

#include <algorithm>
#include <cmath>

namespace Engine {

void TrailPath::Clear() {
    _points.clear();
    PictureChanges::Report();
}

void TrailPath::Step(float seconds, glm::vec3 place) {
    if (_points.size() > 1 && seconds > 0)
        PictureChanges::Report();
    _points.reserve(64); // a second of frames, so that it does not grow in mid-flight
    for (Point& point : _points)
        point.Age += seconds;
    std::erase_if(_points, [this](const Point& point) { return point.Age >= Life; });
    // The end follows the object; once far enough from the point before, it stays and a new end follows.
    if (_points.size() > 1 && glm::distance(_points[_points.size() - 2].Place, place) < LeastDistance)
        _points.back() = {place, 0};
    else if (_points.empty() || _points.back().Place != place)
        _points.push_back({place, 0});
}

void TrailPath::Build(Geometry& shape, glm::vec3 facing) const {
    if (_points.size() < 2)
        return;
    std::vector<glm::vec3> places;
    for (auto point = _points.rbegin(); point != _points.rend(); ++point)
        places.push_back(point->Place);
    // The tail has faded as far as its oldest point has aged.
    const float tail = std::clamp(_points.front().Age / Life, 0.0f, 1.0f);
    Shapes::AddLine(shape, places, StartWidth, std::lerp(StartWidth, EndWidth, tail), StartColour,
                    Mix(StartColour, EndColour, tail), facing);
}

}
