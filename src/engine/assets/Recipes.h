#pragma once

#include "engine/assets/AuthoredFile.h"

#include <vector>

namespace Engine {
struct Bitmap;
}

// Assets that are one element each: sprites, sounds, materials, curves, clips and controllers.
namespace Engine::Recipes {

// What an element of this name makes; None when it is no recipe.
AssetKind KindOf(std::string_view element);
std::vector<std::string_view> RootNames(); // of recipes and of their sheets
bool IsSheet(std::string_view element);
bool BelongsIn(std::string_view element, std::string_view sheet);

// A sprite's recipe gives a texture as well. Slips are reported; an Error says that nothing can be made of
// it.
std::shared_ptr<void> Read(AssetKind kind, const std::string& name, const XmlElement& recipe);

// For picture files, with the recipe that they replace or an empty one.
std::shared_ptr<Texture> TextureOf(Bitmap bitmap, const XmlElement& recipe);
std::shared_ptr<Sprite> SpriteOf(const std::string& name, std::shared_ptr<Texture> picture,
                                 const XmlElement& recipe);

}
