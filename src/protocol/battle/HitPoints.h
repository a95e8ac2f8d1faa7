#pragma once

namespace Common::Protocol::Battle {

struct HitPoints {
    int Hp = 0;
    int Shield = 0;

    friend bool operator==(const HitPoints&, const HitPoints&) = default;
};

// What is left after a loss as the server tells it: the shield takes it first, a negative loss is a gain and
// leaves the shield alone, and the hit points stay between 0 and the maximum.
HitPoints AfterLoss(HitPoints before, int loss, int maximum);

}
