#pragma once

#include <glm/vec2.hpp>
#include <glm/vec3.hpp>
#include <glm/vec4.hpp>

#include <optional>
#include <string_view>

namespace Engine {

class Transform;

// Where an object lies, in the words of its attributes. A later one replaces what an earlier one said.
class Placement {
public:
    // False when the attribute says nothing about places. FormatError when its value is none.
    bool Read(std::string_view attribute, std::string_view value);
    // For whoever gives a size to what filled its parent so far.
    void StopFillingParent();

    bool NeedsRectangle() const { return _needsRectangle; }
    void Apply(Transform& transform) const;

private:
    bool ReadRectangle(std::string_view attribute, std::string_view value);
    void ReadAnchor(std::string_view value);
    void ReadFill(std::string_view value);

    glm::vec3 _position{0};
    glm::vec3 _rotation{0};
    glm::vec3 _scale{1};

    bool _needsRectangle = false;
    glm::vec2 _size{100};
    glm::bvec2 _fills{false};
    glm::vec2 _anchorMinimum{0.5f}, _anchorMaximum{0.5f};
    std::optional<glm::vec2> _pivot;
    glm::vec4 _margins{0}; // left, bottom, right, top
};

}
