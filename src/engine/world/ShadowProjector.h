#pragma once

#include "engine/world/WorldGraphic.h"

namespace Engine {

// A soft round shadow on the ground below its object, fainter the higher that flies. "_Alpha" of its material
// is its strength.
class ShadowProjector : public WorldGraphic {
public:
    // The shadow's radius, in world units.
    float OrthographicSize() const { return _orthographicSize; }
    void SetOrthographicSize(float size);

    void Draw(Renderer& renderer) override;

protected:
    const Material& UsualLook() const override;

private:
    DESCRIBED_FIELDS(ShadowProjector)

    float _orthographicSize = 1;
    float _ground = 0.05f; // its height: a little above the floor
    float _reach = 60;     // from this high up nothing is left of it
};

}
