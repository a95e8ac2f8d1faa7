#pragma once

#include "battle/core/controllers/Actions.h"
#include "battle/core/controllers/DirectingMoveController.h"

#include <span>

namespace Common::StaticData::Action {
struct ReturnInfo;
}

// Turn the server's records of an action into the steps that its owner's DirectingMoveController plays.
namespace Battle::Movers {

namespace LaserDirector {
// One step, from the frame of the first record with index 0 to the frame and place of the second. None when
// either is missing.
std::vector<DirectingMoveState> CreateMoveStates(std::span<const ActionExtendInfo> extendInfos,
                                                 const Common::StaticData::Action::ReturnInfo& returnInfo);
}

namespace ChainSlashDirector {
// A dash to each target that is locked on, timed so that its hit lands on the record's frame, and the way
// back after the last hit. Without a lock-on there are no steps.
std::vector<DirectingMoveState>
CreateMoveStates(const Actor& owner, float chainMoveTime, float startHitTime,
                 const std::shared_ptr<Common::StaticData::Action::OffsetInfo>& offset,
                 std::span<const ActionDamageInfo> damageInfos, std::span<const ActionExtendInfo> extendInfos,
                 const Common::StaticData::Action::ReturnInfo& returnInfo);
}

}
