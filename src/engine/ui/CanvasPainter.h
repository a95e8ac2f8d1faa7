#pragma once

#include "engine/math/Colour.h"
#include "engine/math/Rectangle.h"

#include <glm/mat4x4.hpp>

#include <vector>

namespace Engine {

class Canvas;
class DrawList;
class FadeGroup;
class Graphic;
class Mask;
class SceneObject;

// Draws a canvas and what lies on it into a list, in the order of the tree. Layers of their own are left out.
class CanvasPainter {
public:
    // What groups and controls above do to everything below them.
    struct Look {
        Colour Tint = Colour::White;
        bool Interactive = true;

        void Apply(const FadeGroup& group);
    };

    CanvasPainter(const Canvas& canvas, DrawList& list);

    void Paint(const SceneObject& object, Look look);

private:
    void Draw(Graphic& graphic, const glm::mat4& placement, const Colour& tint);
    // A long list has most of its rows below the fold. Their lines are set when they come near, since that
    // and letters that nobody has seen yet are what the first look at a screen costs.
    bool IsTextOutOfSight(const Graphic& graphic, const glm::mat4& placement) const;
    // True when it is cut along a sprite.
    bool Cut(const SceneObject& object, const Mask& mask, const glm::mat4& placement);

    const Canvas& _canvas;
    DrawList& _list;
    const glm::mat4 _toCanvas;
    std::vector<Rectangle> _windows; // of the masks above, in the canvas's units
};

}
