#pragma once

#include "protocol/battle/ShotResult.pb.h"

#include <optional>
#include <vector>

namespace Common::Protocol::Battle {

// An automatic action of a shot. It arrives as three lists of loose values; put together they are the same
// hits and events that combo and sling actions have.
struct AutoAction {
    int OwnerSerial = 0;
    int StartFrame = 0;
    std::vector<ShotResult::ComboActionDamageInfo> Hits;
    std::vector<ShotResult::ComboActionExtendInfo> Events; // in the order of their frames
};

// None, and an error in the log, when the values name no start or when hits and targets do not match.
std::optional<AutoAction> ReadAutoAction(const ShotResult::AutoActionResultInfo& values);

}
