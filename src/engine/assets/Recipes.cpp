/*
 * Turns one XML element into a finished asset. Read picks the reader by kind; those for pictures,
 * sounds, materials and curves go through ReadLayers, which applies the sheet, then the elements
 * reached by `like`, then the element itself, so that the later value wins. Clips and controllers
 * go to the animation readers instead. The table of kinds decides which names are recipes and
 * which sheet holds them. Picture files borrow the sprite reader for their options, size and
 * border.
 */
#include "engine/assets/Recipes.h"

#include "engine/animation/AnimationReader.h"
#include "engine/assets/FieldNames.h"
#include "engine/base/NumberText.h"
#include "engine/draw/Material.h"
#include "engine/draw/ShaderLibrary.h"
#include "engine/draw/SpritePainter.h"
#include "engine/math/Curve.h"
#include "engine/reflect/ValueForms.h"
#include "engine/sound/SoundClip.h"
#include "engine/sound/SoundRecipe.h"

#include <fmt/format.h>

#include <algorithm>

namespace Engine::Recipes {
namespace {

struct RecipeKind {
    std::string_view Element, Sheet;
    AssetKind Kind;
};
// Element names are unique here, so the first match settles a search by element. Sheets may
// repeat: clips and controllers share one.
constexpr RecipeKind Kinds[] = {
    {"Sprite", "Sprites", AssetKind::Sprite},
    {"Sound", "Sounds", AssetKind::Sound},
    {"Material", "Materials", AssetKind::Material},
    {"Curve", "Curves", AssetKind::Curve},
    {"AnimationClip", "Animations", AssetKind::AnimationClip},
    {"AnimationController", "Animations", AssetKind::AnimationController},
};

constexpr float LargestSide = 2048;
constexpr float LargestGlyphScale = 4;

// The elements that make up a recipe, in the order in which they count: its sheet, those that it is like,
// itself.
std::vector<XmlElement> LayersOf(XmlElement recipe) {
    std::vector<XmlElement> layers = {recipe};
    // Each step leads to an earlier sibling, so a chain of likes ends even when names repeat. The
    // nearest one before it with that name is taken, which lets an element be like an earlier one
    // of its own name.
    while (recipe.Has("like")) {
        pugi::xml_node earlier = recipe.Node.previous_sibling();
        while (earlier && earlier.attribute("name").value() != recipe["like"])
            earlier = earlier.previous_sibling();
        if (!earlier) {
            recipe.Complain(fmt::format("like: nothing before it is named {}", recipe["like"]));
            // The layers found so far still count; only the rest of the chain is lost.
            break;
        }
        // `recipe` is a copy, so moving it along the chain leaves the caller's element alone.
        recipe.Node = earlier;
        layers.push_back(recipe);
    }
    // A sheet's own attributes are defaults for what lies in it. The layers are siblings, so
    // whichever was reached last has the right parent.
    if (IsSheet(recipe.Node.parent().name()))
        layers.push_back({recipe.File, recipe.Node.parent()});
    // Collected from the element outwards, applied the other way round: for B like A in a sheet,
    // the order becomes sheet, A, B.
    std::ranges::reverse(layers);
    return layers;
}

using ReadAttribute = std::function<void(std::string_view name, std::string_view value)>;
using ReadChild = std::function<void(const XmlElement& child)>;

// Layers are not merged beforehand: an attribute given in two of them reaches `readAttribute`
// twice, and children of all of them add up.
void ReadLayers(const XmlElement& recipe, const ReadAttribute& readAttribute,
                const ReadChild& readChild = {}) {
    for (const XmlElement& layer : LayersOf(recipe)) {
        layer.ReadAttributes(readAttribute, {"name", "like", "field"});
        // The children of a sheet are recipes themselves, not parts of this one.
        if (IsSheet(layer.Name()))
            continue;
        for (const XmlElement& child : layer.Children())
            child.Try([&] {
                // Kinds without parts, such as curves, pass no reader, which makes any child an
                // error.
                if (!readChild)
                    throw FormatError(fmt::format("A {} holds no elements", recipe.Name()));
                readChild(child);
            });
    }
}

// Finds the field by name in the description of Record, then lets the field's type parse the text
// straight into the record.
template <class Record>
void SetField(Record& record, std::string_view name, std::string_view value) {
    const FieldDescription& field = FindAuthoredField(TypeOf<Record>(), name);
    field.Type().FromText(field.In(&record), value);
}

template <class Value>
Value Parse(std::string_view text) {
    Value value;
    TypeOf<Value>().FromText(&value, text);
    return value;
}

struct PictureRecipe {
    SpriteRecipe Look;
    // Empty until a layer gives one, which tells "not given" from a border of zeros.
    std::optional<Sprite::Rims> Border;
    Texture::Options Options;
};

PictureRecipe ReadPictureRecipe(const XmlElement& element) {
    PictureRecipe recipe;
    // A picture file without a recipe comes with an empty node and gets the defaults.
    if (!element.Node)
        return recipe;
    ReadLayers(element, [&](std::string_view name, std::string_view value) {
        if (name == "size") {
            const auto size = Parse<glm::vec2>(value);
            // Put as a negation so that NaN, for which every comparison is false, is refused too.
            if (!(size.x >= 1 && size.x <= LargestSide && size.y >= 1 && size.y <= LargestSide))
                throw OverflowError(fmt::format("a side is 1 to {} long", LargestSide));
            recipe.Look.Size = size;
        } else if (name == "border") {
            const auto rims = Parse<glm::vec4>(value);
            recipe.Border = {rims[0], rims[1], rims[2], rims[3]};
        } else if (name == "repeat") {
            recipe.Options.Repeat = ParseBoolean(value);
        } else {
            // Tried on a copy, because the limit can only be checked once the field is set. A
            // refused value leaves the recipe as the earlier attributes made it.
            SpriteRecipe look = recipe.Look;
            SetField(look, name, value);
            if (!(look.GlyphScale > 0 && look.GlyphScale <= LargestGlyphScale))
                throw OverflowError(fmt::format("it is above 0 and at most {}", LargestGlyphScale));
            recipe.Look = std::move(look);
        }
    });
    return recipe;
}

std::shared_ptr<Sprite> MakeSprite(const std::string& name, const XmlElement& element,
                                   const SpritePainter& painter = SpritePainter()) {
    const PictureRecipe recipe = ReadPictureRecipe(element);
    const std::shared_ptr<Sprite> sprite = painter.MakeSprite(recipe.Look, recipe.Options);
    sprite->Name = name;
    // Without a border in the recipe, the one that the painter gave stays.
    sprite->Border = recipe.Border.value_or(sprite->Border);
    return sprite;
}

std::shared_ptr<SoundClip> ReadSound(const XmlElement& element) {
    SoundRecipe recipe;
    // The recipe is passed as a layer too, so a Sound takes the same attributes as a Layer. The
    // result refers to the layer and must not outlive it.
    const auto into = [](SoundLayer& layer) {
        return [&layer](std::string_view name, std::string_view value) { SetAttribute(layer, name, value); };
    };
    ReadLayers(element, into(recipe), [&](const XmlElement& child) {
        if (child.Name() != "Layer")
            throw FormatError(fmt::format("A Sound holds no {}, only Layer", child.Name()));
        // Layers are added, never replaced: those of an element that this one is like come first.
        // The reference to the new one is done with before the next is added.
        child.ReadAttributes(into(recipe.Layers.emplace_back()));
    });
    return SoundClip::FromRecipe(recipe);
}

void ReadProperty(Material& material, const XmlElement& element) {
    const Property name(element.Required("name"));
    if (element.Name() == "Texture") {
        // Value, scale and offset are set one by one, so what is left out keeps what an earlier
        // layer set.
        element.AllowOnly({"name", "value", "scale", "offset"});
        if (element.Has("value")) // shaders that paint a pattern need only its scale
            material.SetTexture(name, std::static_pointer_cast<Texture>(
                                          element.File->FindAsset(AssetKind::Texture, element["value"])));
        if (element.Has("scale"))
            material.SetTextureScale(name, Parse<glm::vec2>(element["scale"]));
        if (element.Has("offset"))
            material.SetTextureOffset(name, Parse<glm::vec2>(element["offset"]));
        return;
    }
    element.AllowOnly({"name", "value"});
    const std::string_view value = element.Required("value");
    if (element.Name() == "Float")
        material.SetFloat(name, ParseFloat(value));
    else if (element.Name() == "Colour")
        material.SetColour(name, Parse<Colour>(value));
    else
        throw FormatError(
            fmt::format("A Material holds no {}, only Float, Colour and Texture", element.Name()));
}

std::shared_ptr<Material> ReadMaterial(const XmlElement& element) {
    auto material = std::make_shared<Material>();
    const auto readAttribute = [&](std::string_view name, std::string_view value) {
        if (name == "queue") {
            material->SetRenderQueue(Parse<int>(value));
        } else if (name == "shader") {
            const Shader* shader = ShaderLibrary::Get().Find(value);
            if (shader == nullptr)
                throw KeyNotFoundError(fmt::format("there is no shader \"{}\"", value));
            material->SetShader(shader);
        } else {
            throw FormatError("Material has no such attribute");
        }
    };
    // All layers write to this one material, so a shader named by a later layer is set after the
    // properties of earlier ones.
    ReadLayers(element, readAttribute, [&](const XmlElement& child) { ReadProperty(*material, child); });
    return material;
}

std::shared_ptr<Curve> ReadCurve(const XmlElement& element) {
    auto curve = std::make_shared<Curve>();
    ReadLayers(element, [&](std::string_view name, std::string_view value) {
        // Keys replace the whole curve; those of an earlier layer are not mixed in.
        if (name != "keys")
            throw FormatError("Curve has no such attribute");
        *curve = Curve::Parse(value);
    });
    return curve;
}

}

AssetKind KindOf(std::string_view element) {
    const auto* found = std::ranges::find(Kinds, element, &RecipeKind::Element);
    return found != std::end(Kinds) ? found->Kind : AssetKind::None;
}

// A sheet that two kinds share comes twice.
std::vector<std::string_view> RootNames() {
    std::vector<std::string_view> names;
    for (const RecipeKind& kind : Kinds)
        names.insert(names.end(), {kind.Element, kind.Sheet});
    return names;
}

bool IsSheet(std::string_view element) {
    return std::ranges::find(Kinds, element, &RecipeKind::Sheet) != std::end(Kinds);
}

bool BelongsIn(std::string_view element, std::string_view sheet) {
    const auto* found = std::ranges::find(Kinds, element, &RecipeKind::Element);
    return found != std::end(Kinds) && found->Sheet == sheet;
}

std::shared_ptr<void> Read(AssetKind kind, const std::string& name, const XmlElement& element) {
    // The animation readers work on bare nodes; this adds the file again, so that a complaint can
    // say where it belongs.
    const ComplainAboutXml complain = [&](pugi::xml_node where, std::string text) {
        XmlElement{element.File, where}.Complain(std::move(text));
    };
    switch (kind) {
    case AssetKind::Sprite:
        return MakeSprite(name, element);
    case AssetKind::Texture: // its pixels are its size
        // Only the picture is kept of the sprite made here.
        return MakeSprite(name, element, SpritePainter(1))->Picture;
    case AssetKind::Sound:
        return ReadSound(element);
    case AssetKind::Material:
        return ReadMaterial(element);
    case AssetKind::Curve:
        return ReadCurve(element);
    case AssetKind::AnimationClip:
        return ReadAnimationClip(element.Node, complain);
    case AssetKind::AnimationController:
        return ReadAnimationController(element.Node, complain);
    default:
        throw NotSupportedError(fmt::format("There are no recipes for a {}", NameOf(kind)));
    }
}

// Of the recipe, only the texture options count here; the pixels come from the bitmap.
std::shared_ptr<Texture> TextureOf(Bitmap bitmap, const XmlElement& recipe) {
    return std::make_shared<Texture>(std::move(bitmap), ReadPictureRecipe(recipe).Options);
}

// The recipe is painted as usual to get the name, size and border, and the painted picture is then
// exchanged for the given one.
std::shared_ptr<Sprite> SpriteOf(const std::string& name, std::shared_ptr<Texture> picture,
                                 const XmlElement& element) {
    const std::shared_ptr<Sprite> sprite = MakeSprite(name, element);
    // With a recipe the sprite keeps the size from there, whatever the picture measures.
    if (!element.Node)
        sprite->Size = picture->Size();
    // Last, since `picture` is empty once moved and its size is needed above.
    sprite->Picture = std::move(picture);
    return sprite;
}

}
