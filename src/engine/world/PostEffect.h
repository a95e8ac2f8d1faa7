#pragma once

#include "engine/world/Camera.h"

namespace Engine {

class Material;

// Beside a camera that clears: sends its picture through pass 0 of a material. Several work one after the
// other.
//
//     <Camera/>
//     <PostEffect material="material:Bloom" glows="true"/>
class PostEffect : public Component, public ICameraEffect {
public:
    const std::shared_ptr<Material>& GetMaterial() const { return _material; }
    void SetMaterial(std::shared_ptr<Material> material); // none copies
    // What lights up is gathered in a second picture, smeared at a sixth of the size by pass 1 and handed to
    // pass 0 as "_BloomTex". Only the first effect of a camera can.
    void SetGlows(bool glows);

    void BeforeDrawing(Camera& camera, Renderer& renderer) override;
    void AfterDrawing(Camera& camera, Renderer& renderer) override;

private:
    DESCRIBED_FIELDS(PostEffect)

    std::shared_ptr<Material> _material;
    bool _glows = false;
    float _resolution = 1; // the camera draws at this share of its own

    // While the camera draws.
    std::shared_ptr<Texture> _picture, _glow, _destination;
};

}
