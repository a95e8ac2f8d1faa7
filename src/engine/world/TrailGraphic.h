#pragma once

#include "engine/draw/TrailPath.h"
#include "engine/world/WorldGraphic.h"

namespace Engine {

// The fading path of its object; it begins anew whenever it is shown. Its attributes are those of TrailPath:
//
//     <TrailGraphic material="material:Light" life="0.4" startWidth="5" startColor="#80D0FF" faces="Ground"/>
class TrailGraphic : public WorldGraphic, public TrailPath {
public:
    void Draw(Renderer& renderer) override;

protected:
    void LateStep() override;
    void Hidden() override;
    const Material& UsualLook() const override; // with soft sides, unless it has a sprite

private:
    DESCRIBED_FIELDS(TrailGraphic)

    Facing _faces = Facing::Camera;

    Geometry _shape; // keeps its memory from picture to picture
};

}
