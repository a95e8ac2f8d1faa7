#pragma once

#include "engine/world/PostEffect.h"

namespace Engine {
struct GraphicsFacts;
}

namespace Presentation {

// Beside a camera: bloom, brightness, contrast, darkened corners and a colour table. It draws the whole
// screen a second time, so it is off where there is no graphics card.
class ImageEffectBehaviour final : public Engine::PostEffect {
public:
    float BloomScale = 1;
    float BloomLuminance = 0.5f;
    float BloomGlobal = 0.1f;
    float Brightness = 0;
    float Contrast = 1;
    Engine::Colour Vignette{0, 0, 0, 0.4f};
    std::shared_ptr<Engine::Texture> LUT; // none leaves the colours as they are

    // After a change of those.
    void Apply();

    // Such a device cannot draw two pictures at once, and goes without the effect.
    static bool CheckOpenGLES2(const Engine::GraphicsFacts& graphics);

protected:
    void Created() override;
};

}
