#pragma once

#include "engine/ui/Graphic.h"

// What lies behind a screen and is too large to be a sprite. Plain shapes cost a third of a picture to draw.
namespace UI2 {

// Colours that run into each other, from its lower edge to its upper.
class Sky final : public Engine::Graphic {
protected:
    void BuildShape(Engine::Geometry& shape, const Engine::Rectangle& area) const override;

private:
    DESCRIBED_FIELDS(Sky)

    std::vector<Engine::Colour> _shades;
};

// Soft beams from its middle that fade toward its edge.
class SunRays final : public Engine::Graphic {
protected:
    void BuildShape(Engine::Geometry& shape, const Engine::Rectangle& area) const override;

private:
    DESCRIBED_FIELDS(SunRays)

    int _count = 12;
};

// A range of hills: their crests reach its upper edge, and all below them is filled.
class Hills final : public Engine::Graphic {
protected:
    void BuildShape(Engine::Geometry& shape, const Engine::Rectangle& area) const override;

private:
    DESCRIBED_FIELDS(Hills)

    float _valleyDepth = 80;
    float _crestDistance = 400;
    float _shift = 0;     // sideways, so that no two ranges look alike
    float _footLight = 1; // how much of its colour is left at its lower edge
};

}
