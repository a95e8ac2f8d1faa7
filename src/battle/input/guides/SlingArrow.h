#pragma once

#include "battle/input/guides/AbstractArrow.h"
#include "engine/math/Colour.h"

namespace Engine {
class WorldGraphic;
}

namespace Battle {

// The arrow of a monster that slides: it sorts the pull into levels of power. It keeps its look up to date,
// but never shows, since the guide line has taken its place.
class SlingArrow final : public AbstractArrow {
public:
    void SetActive(bool) override { AbstractArrow::SetActive(false); }
    void SetDistance(float dist, float min, float max) override;
    float GetSpeedRate() const override;

    void SetShotLevel(int level); // from 1
    static Engine::Colour GetArrowColor(int level);

    // The strip on the ground grows with each level, and shows one more mark.
    float XScale = 1, ZOffsetRate = 0;
    float StartZscale = 1, OffsetZScale = 0;
    float MaskStartZPosition = 0, MaskOffsetZPosition = 0;
    Engine::Ref<Engine::SceneObject> GroundParent;
    Engine::Ref<Engine::WorldGraphic> Foreground;
    Engine::Ref<Engine::SceneObject> MaskParent;

private:
    float _speedRate = 0;
};

}
