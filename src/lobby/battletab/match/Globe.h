#pragma once

#include "engine/ui/Graphic.h"

#include <memory>
#include <string>
#include <vector>

namespace Engine {
struct Sprite;
class TextAsset;
}

namespace UI2::Lobby::Battle {

// The land of the earth as dots on a ball that fills its rectangle; the sea is whatever lies behind.
//
// Each line of its text names a run of dots: country code, row, first column, length. There are 120 rows from
// north to south, each with as many dots from west to east as fit around it. tools/globe writes that text.
class Globe final : public Engine::Graphic {
public:
    // The place in its middle, in degrees: longitude, latitude.
    glm::vec2 View() const { return _view; }
    void SetView(glm::vec2 place);

    // By its two letters; an empty code for none.
    void Highlight(std::string country);
    // The middle of the highlighted country; the view when there is none.
    glm::vec2 HighlightedPlace() const;

protected:
    void Created() override;
    void BuildShape(Engine::Geometry& shape, const Engine::Rectangle& area) const override;
    std::shared_ptr<Engine::Texture> ShapeTexture() const override;

private:
    DESCRIBED_FIELDS(Globe)

    struct Dot {
        glm::vec3 Place, East, North; // on a ball of radius 1, and from there to the dot's edges
        std::string Country;
    };

    std::shared_ptr<const Engine::TextAsset> _countries;
    std::shared_ptr<const Engine::Sprite> _dot;
    Engine::Colour _landColour, _highlightColour;

    std::vector<Dot> _dots;
    glm::vec2 _view{0};
    std::string _highlighted;
};

}
