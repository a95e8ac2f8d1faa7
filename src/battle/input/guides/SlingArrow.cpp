/*
 * Turns a pull into a shot level, and lets that level set both the speed rate and the look of the
 * arrow. SetDistance finds the level and passes it to SetShotLevel, which replaces the exact rate
 * by the one that the table holds for that level.
 */
#include "battle/input/guides/SlingArrow.h"

#include "battle/input/AimingContext.h"
#include "engine/reflect/Describe.h"
#include "engine/world/WorldGraphic.h"
#include "staticdata/records/battle/ArrowInfo.h"

DESCRIBE_COMPONENT(Battle::SlingArrow, (),
                   (XScale, ZOffsetRate, StartZscale, OffsetZScale, MaskStartZPosition, MaskOffsetZPosition,
                    GroundParent, Foreground, MaskParent),
                   ())

namespace Battle {

using namespace Engine;
using Aiming::Settings;

void SlingArrow::SetDistance(float dist, float min, float max) {
    const float rate = Settings().ForceMaxShotRate ? 1 : RateOf(dist, min, max);
    _speedRate = rate;
    SetShotLevel(Settings().GetShotRateLevel(rate));
}

float SlingArrow::GetSpeedRate() const {
    // The setting is asked again here, since SetShotLevel may have put a rate from the table in
    // place of the 1.
    return Settings().ForceMaxShotRate ? 1 : _speedRate;
}

void SlingArrow::SetShotLevel(int level) {
    level = std::max(level, 1);
    // Level 3 takes ShotRates[2]; a level beyond the table leaves the rate as it was.
    if (level <= std::ssize(Settings().ShotRates))
        _speedRate = Settings().ShotRates[size_t(level - 1)];

    Foreground->SetColour(GetArrowColor(level));
    GroundParent->Transform.SetLocalScale({XScale, 1, StartZscale + OffsetZScale * float(level - 1)});
    GroundParent->Transform.SetLocalPosition({0, 0, ZOffsetRate * float(level)});
    for (int i = 0; i < MaskParent->ChildCount(); ++i) {
        const Ref<SceneObject> mark = MaskParent->Child(i);
        mark->SetShown(i < level);
        mark->Transform.SetLocalPosition({0, 0, MaskStartZPosition + MaskOffsetZPosition * float(i)});
    }
}

Colour SlingArrow::GetArrowColor(int level) {
    constexpr Colour green{0, 1, 0, 1};
    const auto& colours = Settings().ShotRateColors;
    if (colours.empty())
        return green;
    // Levels past the last colour reuse it, so level 5 with three colours takes the third.
    const std::string& text = colours[size_t(std::clamp(level, 1, int(colours.size())) - 1)];
    return Colour::Parse(text.starts_with('#') ? text : "#" + text).value_or(green);
}

}
