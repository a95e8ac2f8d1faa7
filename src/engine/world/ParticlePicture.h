#pragma once

#include "engine/ui/Graphic.h"

namespace Engine {

// Shows the ParticleSystem of its object on a screen, between the widgets before and after it.
//
//     <Object name="Sparkle">
//         <ParticleSystem from="Circle" speed="100 300" size="12 24"/>
//         <ParticlePicture/>
//     </Object>
class ParticlePicture final : public Graphic {
public:
    ParticlePicture() { _takesTouches = false; }

    void Draw(DrawList& list, const glm::mat4& placement, const Colour& tint) override;
};

}
