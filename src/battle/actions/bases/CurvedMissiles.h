#pragma once

#include "battle/core/controllers/Actions.h"
#include "battle/core/movers/MoveTargetWithCurvedMissileInfo.h"

#include <span>

namespace Actions {

// Homing missiles that an action makes once and steps together. Each carries a value to its target.
class CurvedMissiles {
public:
    using Missile = Battle::Movers::MoveTargetWithCurvedMissileInfo;
    using Info = Common::StaticData::RecordPart<Common::StaticData::Action::CurvedMissileInfo>;
    using ObjectRef = Engine::Ref<Engine::SceneObject>;
    using Arrival = std::function<void(ObjectRef target, float value)>; // the target may be none

    // One for each record; that of a record which is missing arrives without a flight. Without a parent they
    // hang on the node that the curved missiles of all actions share.
    void Add(std::span<const Info> infos, const Arrival& onArrived, ObjectRef parent = {});

    // A salvo of all: missile i carries hit i, and those beyond the hits fly off at nobody. Hits beyond the
    // missiles are logged and lost.
    void Launch(const Battle::Actor& owner, std::span<const Battle::ActionDamageInfo> hits, bool isStrong,
                float randomRate);
    void Update();   // one frame
    void ForceEnd(); // nobody is told of an arrival
    bool IsActive() const;

    Missile& operator[](size_t index) { return _missiles[index]; }
    size_t Count() const { return _missiles.size(); }

private:
    std::vector<Missile> _missiles;
};

}
