/*
 * Scales the damage number up and back at a hit, further as the summed losses take a larger share
 * of the maximum. Init has to supply that maximum first, since without it the share counts as 0.
 */
#include "battle/hud/actors/DamageHitMotion.h"

#include "engine/reflect/Describe.h"
#include "engine/reflect/ValueForms.h"

#include <algorithm>

DESCRIBE_RECORD(Hud::ScaleMotionInfo, (), (toScale, startDuration, endDuration))
DESCRIBE_RECORD(Hud::IncreaseScaleByHpRate, (), (Rate, addToScale, addStartDuration, addEndDuration))
DESCRIBE_COMPONENT(Hud::DamageHitMotion, (), (_damageNumContainer, _scaleMotionInfo, _increaseScaleByHpRates),
                   ())

namespace Hud {

using namespace Engine;

void DamageHitMotion::Init(int maxHp) {
    _maxHp = static_cast<float>(maxHp);
    OnReset();
}

void DamageHitMotion::HitMotion(int hpChange) {
    _deltaHp += static_cast<float>(hpChange);
    const float rate = _maxHp > 0 ? std::abs(_deltaHp) / _maxHp : 0;
    // A band includes its lower bound but not its upper: 250 lost of 1000 is 0.25, which fits 0.25
    // to 0.5 and not 0 to 0.25. Outside the bands, the extras are zero.
    const auto found = std::ranges::find_if(
        _increaseScaleByHpRates, [&](const auto& band) { return band.Rate.x <= rate && rate < band.Rate.y; });
    const IncreaseScaleByHpRate more =
        found != _increaseScaleByHpRates.end() ? *found : IncreaseScaleByHpRate();
    // The peak grows from hit to hit until OnReset: from 1.5, two hits that add 0.25 each reach
    // 1.75, then 2.
    _toScale += more.addToScale;

    // Two bounces running at once would both set the scale of the same container.
    _bounce.Stop();
    _bounce =
        Tween::Sequence()
            .Append(Tween::Scale(_damageNumContainer, _toScale,
                                 _scaleMotionInfo.startDuration + more.addStartDuration)
                        .SetEase(Ease::InCubic))
            .Wait(0.5f)
            .Append(Tween::Scale(_damageNumContainer, 1, _scaleMotionInfo.endDuration + more.addEndDuration)
                        .SetEase(Ease::OutCubic));
}

}
