/*
 * Redirects a camera into temporary targets, then copies the result through a material to where
 * the camera drew before. BeforeDrawing stores the old target and the new ones in members, and
 * AfterDrawing uses and empties them, so the two have to be called as a pair.
 */
#include "engine/world/PostEffect.h"

#include "engine/draw/Material.h"
#include "engine/draw/PictureChanges.h"
#include "engine/draw/Renderer.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Screen.h"

#include <algorithm>
#include <utility>

DESCRIBE_COMPONENT(Engine::PostEffect, (), (_material, _glows, _resolution), (), PlainNames())

namespace Engine {
namespace {

constexpr float GlowShare = 1.f / 6;

std::shared_ptr<Texture> TakeTarget(Renderer& renderer, glm::vec2 size, bool depth) {
    // A target has at least one pixel each way: 0.5 x 300 becomes 1 x 300.
    const glm::ivec2 pixels = glm::max(glm::ivec2(size), 1);
    return renderer.TemporaryTarget(pixels.x, pixels.y, depth);
}

}

void PostEffect::SetMaterial(std::shared_ptr<Material> material) {
    _material = std::move(material);
    PictureChanges::Report();
}

void PostEffect::SetGlows(bool glows) {
    _glows = glows;
    PictureChanges::Report();
}

void PostEffect::BeforeDrawing(Camera& camera, Renderer& renderer) {
    const glm::vec2 whole =
        camera.Target() ? camera.GetView().ScreenSize : glm::vec2(Screen::WorldResolution());
    // Shares of 1 or more keep the full size; 0.5 turns 1920 x 1080 into 960 x 540.
    const glm::vec2 size = whole * (_resolution < 1 ? std::max(_resolution, 0.f) : 1);
    _destination = camera.Target();
    _picture = TakeTarget(renderer, size, true);
    // Needs a material, since the glow steps in AfterDrawing use it without a test.
    _glow = _glows && _material != nullptr ? TakeTarget(renderer, size, false) : nullptr;
    camera.SetTarget(_picture, _glow);
}

void PostEffect::AfterDrawing(Camera& camera, Renderer& renderer) {
    static const Property glowTexture("_BloomTex");
    camera.SetTarget(_destination);
    if (_glow != nullptr) {
        const auto smeared = TakeTarget(renderer, _glow->Size() * GlowShare, false);
        renderer.Copy(_glow, smeared, _material.get(), 1);
        // Set before the last copy, which reads it in pass 0.
        _material->SetTexture(glowTexture, smeared);
    }
    renderer.Copy(_picture, _destination, _material.get());
    if (_glow != nullptr)
        _material->SetTexture(glowTexture, nullptr); // back into the store with the others
    _picture = _glow = _destination = nullptr;
}

}
