#pragma once

#include "engine/draw/Bitmap.h"
#include "engine/draw/Sprite.h"

#include <glm/vec2.hpp>

#include <memory>
#include <string>

namespace Engine {

// How a sprite without an artist looks: a glyph of the emoji font, or letters, on a shape.
//
//     <Sprite name="MonsterAtlas_920" glyph="🐉" shape="disc" color="#2F7D4F"/>
struct SpriteRecipe {
    enum class Form {
        None,
        Disc, // a round token, as monsters wear it
        Ring,
        Square,
        Rounded,
        Pill,
        Card,
        Shield,
        Hexagon,
        Diamond,
        Star,
        Burst,
        Heart,
        Banner,
        Arrow,
        Tick,
        Cross,
        Plus,
        Triangle, // points to the right
        Panel,    // from here on stretchable. Flat, with a fine rim
        Button,   // raised, with a lower lip
        Field,    // sunken: text fields, the groove of a gauge
        Bar,      // the filling of a gauge
        Frame,    // a rim alone
        Glow,     // round soft light
        Fade,     // from its colour above to nothing below
        Shadow,   // what lies under panels
    };

    std::string Name;
    std::string Glyph;
    Form Shape = Form::None;
    Colour Fill = Colour::FromBytes(74, 144, 226);
    Colour Rim = Colour::Clear; // clear: fits the fill
    float RimWidth = -1;        // in layout units; below 0: fits the shape. Without one it outlines the glyph
    float Radius = -1;          // of the corners; below 0: fits the shape
    bool Gloss = true;
    bool Flat = false;        // a token in its colour and its rim alone, without light and shadow
    glm::vec2 Size{128, 128}; // natural size in layout units

    float GlyphScale = 1;
    float GlyphTurn = 0; // degrees, counter-clockwise
    glm::vec2 GlyphShift{0, 0};
    Colour GlyphTint = Colour::Clear; // clear: its own colours; letters are white
    bool Mirrored = false;            // the glyph looks the other way
    bool Grey = false;                // the whole picture without colour

    std::string Badge; // a small glyph or number in the lower right corner
    Colour BadgeFill = Colour::FromBytes(235, 64, 72);
};

// Paints recipes. Needs no graphics card.
class SpritePainter {
public:
    // Pixels for each layout unit; above 1 sprites stay crisp on screens larger than the reference size.
    explicit SpritePainter(float density = 1.5f) : _density(density) {}

    Bitmap Paint(const SpriteRecipe& recipe) const;
    // With a texture of its own, which is painted when it is first drawn: a sheet has hundreds of sprites,
    // and a screen shows few of them.
    std::shared_ptr<Sprite> MakeSprite(const SpriteRecipe& recipe, Texture::Options options = {}) const;
    // The rims that a stretchable shape keeps, else none.
    static Sprite::Rims BorderOf(const SpriteRecipe& recipe);

private:
    float _density;
};

}
