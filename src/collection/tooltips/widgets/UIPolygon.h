#pragma once

#include "engine/ui/Graphic.h"

#include <memory>
#include <vector>

namespace Engine {
class Texture;
}

namespace UI2 {

// A polygon about its pivot, filled or as an outline. Each corner lies at its own share of the radius, which
// is half the rectangle's shorter side. Corner 0 points away from `rotation`: 270 puts it at the top.
class UIPolygon final : public Engine::Graphic {
public:
    void DrawPolygon(int sides); // a regular one
    // Corners without a distance lie in the centre.
    void DrawPolygon(int sides, std::vector<float> distances, float rotation = 0);

    const std::shared_ptr<Engine::Texture>& GetTexture() const { return _texture; }
    void SetTexture(std::shared_ptr<Engine::Texture> texture);

    void BuildShape(Engine::Geometry& shape, const Engine::Rectangle& area) const override;

protected:
    std::shared_ptr<Engine::Texture> ShapeTexture() const override { return _texture; }

private:
    DESCRIBED_FIELDS(UIPolygon)

    std::shared_ptr<Engine::Texture> _texture;
    bool _fill = true;
    float _thickness = 5; // of the outline
    int _sides = 3;
    float _rotation = 0;                   // degrees
    std::vector<float> _verticesDistances; // all 1, unless there is one for each corner
};

}
