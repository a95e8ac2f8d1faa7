/*
 * Splits a loss between shield and hit points, reckoning in 64 bits so that extreme values do not
 * overflow.
 */
#include "protocol/battle/HitPoints.h"

#include <algorithm>
#include <cstdint>

namespace Common::Protocol::Battle {

HitPoints AfterLoss(HitPoints before, int loss, int maximum) {
    const int absorbed = std::clamp(loss, 0, std::max(before.Shield, 0));
    // With 100 hit points, a shield of 30 and a loss of 50, this is 100 - (50 - 30) = 80.
    const int64_t left = int64_t{before.Hp} - (loss - absorbed);
    return {.Hp = static_cast<int>(std::clamp<int64_t>(left, 0, std::max(maximum, 0))),
            .Shield = before.Shield - absorbed};
}

}
