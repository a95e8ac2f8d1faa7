#pragma once

#include <memory>
#include <string_view>

// What bundles hold and fields may name. Describe.h includes this page, so it must stay without weight.
namespace Engine {

class AnimationClip;
class AnimationController;
class Curve;
class Material;
class SoundClip;
class SpriteSet;
class Template;
class TextAsset;
class Texture;
struct Sprite;

enum class AssetKind {
    None,
    AnimationClip,
    AnimationController,
    Curve,
    Material,
    Scene, // held as a Template
    Sound,
    Sprite,
    SpriteSet,
    Template,
    Text,
    Texture,
};

template <class T>
inline constexpr AssetKind AssetKindOf = AssetKind::None;
template <>
inline constexpr AssetKind AssetKindOf<AnimationClip> = AssetKind::AnimationClip;
template <>
inline constexpr AssetKind AssetKindOf<AnimationController> = AssetKind::AnimationController;
template <>
inline constexpr AssetKind AssetKindOf<Curve> = AssetKind::Curve;
template <>
inline constexpr AssetKind AssetKindOf<Material> = AssetKind::Material;
template <>
inline constexpr AssetKind AssetKindOf<SoundClip> = AssetKind::Sound;
template <>
inline constexpr AssetKind AssetKindOf<Sprite> = AssetKind::Sprite;
template <>
inline constexpr AssetKind AssetKindOf<SpriteSet> = AssetKind::SpriteSet;
template <>
inline constexpr AssetKind AssetKindOf<Template> = AssetKind::Template;
template <>
inline constexpr AssetKind AssetKindOf<TextAsset> = AssetKind::Text;
template <>
inline constexpr AssetKind AssetKindOf<Texture> = AssetKind::Texture;

namespace Detail {

// For fields that hold an asset. An empty path is none; KeyNotFoundError when there is no such asset.
std::shared_ptr<void> AssetForField(AssetKind kind, std::string_view path);

}
}
