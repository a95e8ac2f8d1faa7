/*
 * Feeds the settings of the screen effect to its shader. Created decides from the graphics facts
 * whether the effect runs at all, then Apply sends the values. They go partly to a material shared
 * by every instance and partly to global shader state, so with several instances the last Apply
 * wins.
 */
#include "presentation/camera/ImageEffectBehaviour.h"

#include "engine/OfThisRun.h"
#include "engine/device/Device.h"
#include "engine/draw/Material.h"
#include "engine/reflect/ValueForms.h"
#include "foundation/core/Debug.h"

DESCRIBE_COMPONENT(Presentation::ImageEffectBehaviour, (),
                   (BloomScale, BloomLuminance, BloomGlobal, Brightness, Contrast, Vignette, LUT), (Apply))

namespace Presentation {

using namespace Engine;

namespace {

struct Uniforms {
    std::shared_ptr<Material> Shared = std::make_shared<Material>("Torvane/ImageEffect");
};

// Else the processor paints every pixel.
bool HasGraphicsCard(const GraphicsFacts& graphics) {
    return !graphics.Device.empty() && !graphics.Device.contains("llvmpipe");
}

}

bool ImageEffectBehaviour::CheckOpenGLES2(const GraphicsFacts& graphics) {
    // Compares the text before the first space or dot, so "OpenGL ES 3.0" passes as "OpenGL".
    // Shader level 30 still counts, 31 does not.
    return graphics.Version.substr(0, graphics.Version.find_first_of(" .")) == "OpenGL" &&
           graphics.ShaderLevel < 31;
}

void ImageEffectBehaviour::Created() {
    const GraphicsFacts& graphics = Device().Facts().Graphics;
    if (CheckOpenGLES2(graphics) || !HasGraphicsCard(graphics))
        SetEnabled(false);
    Debug::Log(graphics.Version + "enable : " + (IsEnabled() ? "True" : "False"));
    Debug::Log(std::to_string(graphics.ShaderLevel));
    SetGlows(true);
    // Runs even when the effect was just switched off, so the material and the globals hold valid
    // values either way.
    Apply();
}

void ImageEffectBehaviour::Apply() {
    const auto& material = OfThisRun<Uniforms>().Shared;
    SetMaterial(material);
    Shader::SetKeyword("TRV_LUT_ON", LUT != nullptr);
    material->SetFloat("_BloomScale", BloomScale);
    material->SetFloat("_BloomLuminance", BloomLuminance);
    material->SetFloat("_Brightness", Brightness);
    material->SetFloat("_Contrast", Contrast);
    material->SetColour("_Vignette", Vignette);
    Shader::SetGlobal("_BloomGlobal", BloomGlobal);
    Shader::SetGlobal("_LutTex", LUT);
}

}
