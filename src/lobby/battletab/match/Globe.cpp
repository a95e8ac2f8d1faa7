#include "lobby/battletab/match/Globe.h"

#include "engine/assets/AssetKind.h"
#include "engine/assets/TextAsset.h"
#include "engine/draw/Sprite.h"
#include "engine/reflect/Describe.h"
#include "engine/reflect/ValueForms.h"

#include <glm/geometric.hpp>
#include <glm/trigonometric.hpp>

#include <cmath>
#include <numbers>
#include <sstream>

DESCRIBE_COMPONENT(UI2::Lobby::Battle::Globe, (Engine::Graphic),
                   (_countries, _dot, _landColour, _highlightColour), ())

namespace UI2::Lobby::Battle {
namespace {

constexpr int rows = 120;
constexpr float pi = std::numbers::pi_v<float>;
constexpr float dotRadius = 0.62f * pi / rows; // neighbours overlap a little
constexpr float highlightedGrowth = 1.3f;

// Longitude and latitude in radians. Where both are 0, east is x and north is y.
glm::vec3 Up(glm::vec2 place) {
    return {std::cos(place.y) * std::sin(place.x), std::sin(place.y), std::cos(place.y) * std::cos(place.x)};
}
glm::vec3 East(glm::vec2 place) {
    return {std::cos(place.x), 0, -std::sin(place.x)};
}
glm::vec3 North(glm::vec2 place) {
    return glm::cross(Up(place), East(place));
}

}

void Globe::Created() {
    Graphic::Created();
    std::istringstream runs(_countries->Text);
    std::string country;
    for (int row = 0, first = 0, length = 0; runs >> country >> row >> first >> length;) {
        const float latitude = pi / 2 - (float(row) + 0.5f) * pi / rows;
        const float columns = std::round(2 * rows * std::cos(latitude));
        for (int dot = 0; dot < std::min(length, 2 * rows); ++dot) {
            const glm::vec2 place((float(first) + float(dot) + 0.5f) * 2 * pi / columns - pi, latitude);
            _dots.push_back({Up(place), East(place) * dotRadius, North(place) * dotRadius, country});
        }
    }
}

void Globe::SetView(glm::vec2 place) {
    if (std::exchange(_view, place) != place)
        ShapeChanged();
}

void Globe::Highlight(std::string country) {
    _highlighted = std::move(country);
    ShapeChanged();
}

glm::vec2 Globe::HighlightedPlace() const {
    glm::vec3 sum(0);
    for (const Dot& dot : _dots)
        if (dot.Country == _highlighted)
            sum += dot.Place;
    if (sum == glm::vec3(0))
        return _view;
    return glm::degrees(glm::vec2(std::atan2(sum.x, sum.z), std::asin(glm::normalize(sum).y)));
}

void Globe::BuildShape(Engine::Geometry& shape, const Engine::Rectangle& area) const {
    const glm::vec2 view = glm::radians(_view), middle = area.Centre();
    const glm::vec3 toward = Up(view), right = East(view) * area.Width / 2.f,
                    up = North(view) * area.Height / 2.f;
    const auto seen = [&](glm::vec3 way) { return glm::vec3(glm::dot(way, right), glm::dot(way, up), 0); };
    const Engine::Rectangle& part = _dot->Part;

    for (const bool highlighted : {false, true})
        for (const Dot& dot : _dots) {
            const float facing = glm::dot(dot.Place, toward);
            if (facing <= 0 || (dot.Country == _highlighted) != highlighted)
                continue;
            const float size = highlighted ? highlightedGrowth : 1, light = 0.62f + 0.38f * facing;
            const glm::vec3 centre = glm::vec3(middle, 0) + seen(dot.Place);
            const glm::vec3 east = seen(dot.East) * size, north = seen(dot.North) * size;
            const Engine::Colour tint = highlighted ? _highlightColour : (_landColour * light).WithAlpha(1);
            shape.AddQuad({centre - east - north, part.Low(), tint},
                          {centre - east + north, {part.X, part.Top()}, tint},
                          {centre + east + north, part.High(), tint},
                          {centre + east - north, {part.Right(), part.Y}, tint});
        }
}

std::shared_ptr<Engine::Texture> Globe::ShapeTexture() const {
    return _dot->Picture;
}

}
