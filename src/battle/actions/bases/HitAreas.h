#pragma once

#include "battle/core/movers/OwnerFollowerWithBaseHitInfo.h"
#include "battle/core/queries/UtilityTool.h"

#include <vector>

namespace Common::StaticData::Action {
struct LaserInfo;
}

namespace Actions {

using Battle::UtilityTool::ForwardOf;

// As the record has it, mirrored for White; of length 1.
glm::vec3 BeamDirection(const Common::StaticData::Action::LaserInfo& beam, Common::Types::TeamType team);

// The blasts, beams or waves that an action shows together, and which it ends with.
class HitAreas {
public:
    using Follower = Battle::Movers::OwnerFollowerWithBaseHitInfo;

    // One for each record, which goes with the owner.
    template <class Infos>
    void Add(Engine::Ref<Battle::Actor> owner, const Infos& infos, float rotateTime,
             const std::function<void()>& onEffectAttach) {
        for (const auto& info : infos)
            AddBeside(owner, info, rotateTime, onEffectAttach);
    }
    void Add(Follower follower, const std::function<void()>& onEffectAttach);

    void FollowAll(glm::vec3 direction, bool isStrong);
    void Update(); // one frame
    void ForceEnd();
    bool IsActive() const;

    Follower& operator[](size_t index) { return _followers[index]; }
    size_t Count() const { return _followers.size(); }

private:
    void AddBeside(Engine::Ref<Battle::Actor> owner,
                   std::shared_ptr<const Common::StaticData::Action::BaseHitInfo> info, float rotateTime,
                   const std::function<void()>& onEffectAttach);

    std::vector<Follower> _followers;
};

}
