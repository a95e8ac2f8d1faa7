/*
 * Builds movement steps from recorded frames, either one step for a laser or a row of dashes with
 * a way home. Durations in seconds are turned into fixed-step frames, so that they can be combined
 * with the frames of the records.
 */
#include "battle/core/movers/MoveDirectors.h"

#include "battle/core/actors/Actor.h"
#include "engine/scene/Time.h"
#include "staticdata/records/battle/BattleConstants.h"
#include "staticdata/records/battle/actions/ActionParts.h"

namespace Battle::Movers {

using Common::StaticData::Action::OffsetInfo;
using Common::StaticData::Action::ReturnInfo;

namespace {

// Cuts off the fraction: 2.5 steps become 2 frames.
int FramesIn(float seconds) {
    return int(seconds / Engine::Time::FixedStep());
}

}

std::vector<DirectingMoveState> LaserDirector::CreateMoveStates(std::span<const ActionExtendInfo> extendInfos,
                                                                const ReturnInfo& returnInfo) {
    const auto start = std::ranges::find(extendInfos, 0, &ActionExtendInfo::Index);
    if (start == extendInfos.end())
        return {};
    const auto end = std::ranges::find(start + 1, extendInfos.end(), 0, &ActionExtendInfo::Index);
    if (end == extendInfos.end())
        return {};
    return {{.StartFrame = start->Frame,
             .EndFrame = end->Frame,
             .Position = end->Position,
             .IsRotateTarget = returnInfo.IsRotateTarget}};
}

std::vector<DirectingMoveState> ChainSlashDirector::CreateMoveStates(
    const Actor& owner, float chainMoveTime, float startHitTime, const std::shared_ptr<OffsetInfo>& offset,
    std::span<const ActionDamageInfo> damageInfos, std::span<const ActionExtendInfo> extendInfos,
    const ReturnInfo& returnInfo) {
    std::vector<DirectingMoveState> steps;
    glm::vec3 home = owner.Position();
    for (const ActionExtendInfo& record : extendInfos) {
        // Home is the place of the last record with index 0, or where the owner stands now if
        // there is none.
        if (record.Index == 0)
            home = record.Position;
        else if (record.Index == Common::Constants::Action::LockOnIndex && record.Target)
            steps.push_back({.StartFrame = record.Frame - FramesIn(chainMoveTime + startHitTime),
                             .EndFrame = record.Frame - FramesIn(startHitTime),
                             .Target = &record.Target->Owner(),
                             .Position = record.Target->Position(), // in case it is removed before
                             .Offset = offset});
    }
    if (steps.empty())
        return steps;

    // Takes the last damage record as the latest hit, so the records must be in frame order.
    // Without any, the way back counts from the end of the last dash.
    const int lastHit = damageInfos.empty() ? steps.back().EndFrame : damageInfos.back().Frame;
    const int start = lastHit + FramesIn(returnInfo.StartTime);
    steps.push_back({.StartFrame = start,
                     .EndFrame = start + FramesIn(returnInfo.MovingTime),
                     .Position = home,
                     .IsRotateTarget = returnInfo.IsRotateTarget});
    return steps;
}

}
