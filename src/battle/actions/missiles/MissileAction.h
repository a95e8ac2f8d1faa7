#pragma once

#include "battle/actions/bases/BaseComboAction.h"
#include "battle/actions/bases/BaseSlingAction.h"
#include "battle/core/movers/MoveTargetPositionWithMissileInfo.h"

namespace Actions {

using StraightMissile = Battle::Movers::MoveTargetPositionWithMissileInfo;
using MissileInfos = std::vector<Data::RecordPart<Data::Action::MissileInfo>>;

// An action that fires straight missiles. They are only a picture: the hits land on their own
// frames, and those that are left when the last missile has finished.
template <class Base>
class MissileAction : public Base {
protected:
    using Base::Base;

    void MakeMissiles(const MissileInfos& infos);
    // Each leaves out, with a line in the log, a missile that the record or the script does not have.
    void FireAt(size_t missile, glm::vec3 place);
    void FireAtItsEndPosition(size_t missile);
    // It arrives on its end frame. Without a target it stays where it is.
    void FireAt(size_t missile, Ref<ActorBase> target);
    // The places of the ordinary extend records; the list's first record never counts.
    std::vector<glm::vec3> PointTargets() const;
    // One frame of the flight. Ends the action when none flies.
    void UpdateMissiles(int frameCount);
    void StopMovers() override;

    std::vector<StraightMissile> _missiles;

private:
    bool HasMissile(size_t missile) const;
    std::optional<ActionExtendInfo> EndOf(size_t missile) const;
};

extern template class MissileAction<ForceLockOnComboAction>;
extern template class MissileAction<BaseSlingAction>;

}
