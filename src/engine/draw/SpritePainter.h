#pragma once

#include "engine/draw/Bitmap.h"
#include "engine/draw/Sprite.h"

#include <glm/vec2.hpp>

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// How a sprite without an artist looks: a glyph of the emoji font (or letters) on a shape.
//
//     <Sprite name="MonsterAtlas_920" glyph="🐉" shape="disc" color="#2F7D4F"/>
struct SpriteRecipe {
    enum class Shape {
        None,
        Disc,
        Square,
        Rounded,
        Shield,
        Hexagon,
        Star,
        Diamond,
        Ring,
        Pill,
        Card,
        Banner,
        Burst,
        Heart,
        Arrow,
        Panel,  // stretchable, flat: rounded, with a fine rim
        Button, // stretchable, raised: rim, gloss and a lower lip
        Field,  // stretchable, sunken: text fields, gauges
        Glow,   // soft round light
        Shadow  // soft round darkness
    };

    std::string Name;
    std::string Glyph;
    Shape Form = Shape::None;
    Colour Fill = Colour::FromBytes(90, 140, 200);
    std::optional<Colour> Rim; // none: fits the fill
    float RimWidth = -1;       // in layout units; below 0: fits the shape
    glm::vec2 Size{128, 128};  // natural size in layout units
    float Radius = -1;         // of the corners; below 0: fits the shape
    bool Gloss = true;

    float GlyphScale = 1;
    float GlyphTurn = 0; // degrees, counter-clockwise
    glm::vec2 GlyphShift{0, 0};
    std::optional<Colour> GlyphTint; // none: its own colours; letters are white
    bool Mirrored = false;
    bool Grey = false; // the whole picture without colour

    std::string Badge; // a small glyph or number in the lower right corner
    Colour BadgeFill = Colour::FromBytes(232, 64, 64);

    static std::optional<Shape> ParseShape(std::string_view name); // "disc"
};

// Paints recipes. Needs no graphics card.
class SpritePainter {
public:
    // Pixels for each layout unit: 2 keeps sprites crisp on screens of twice the reference size.
    explicit SpritePainter(float density = 1.5f) : _density(density) {}

    Bitmap Paint(const SpriteRecipe& recipe) const;
    // The rims that a stretchable shape keeps, else none.
    static Sprite::Rims BorderOf(const SpriteRecipe& recipe);

private:
    float _density;
};

// Packs many small pictures into few textures, so that screens that mix them stay cheap to draw.
class SpriteAtlas {
public:
    explicit SpriteAtlas(int side = 2048) : _side(side) {}

    void Add(std::string name, Bitmap picture, glm::vec2 size, const Sprite::Rims& border = {});
    void Add(const SpriteRecipe& recipe, const SpritePainter& painter);
    // All sprites in the order of adding. Ask once, after the last Add.
    std::vector<std::shared_ptr<const Sprite>> Build();

private:
    struct Entry {
        std::string Name;
        Bitmap Picture;
        glm::vec2 Size;
        Sprite::Rims Border;
    };
    int _side;
    std::vector<Entry> _entries;
};

}
