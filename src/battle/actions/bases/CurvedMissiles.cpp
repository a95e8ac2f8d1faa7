/*
 * Flies a set of missiles that is made once and launched again and again. Add creates them, Launch
 * gives each the hit of the same index, and Update moves them until they arrive and report through
 * the callback.
 */
#include "battle/actions/bases/CurvedMissiles.h"

#include "battle/actions/bases/BaseAction.h"
#include "battle/core/controllers/ActionControllers.h"
#include "engine/scene/Time.h"
#include "foundation/core/Debug.h"

#include <algorithm>

namespace Actions {

void CurvedMissiles::Add(std::span<const Info> infos, const Arrival& onArrived, ObjectRef parent) {
    for (const Info& info : infos) {
        _missiles.emplace_back(info,
                               parent ? parent : Battle::ComboActionController::ComboActionCurvedParent());
        // Each missile keeps its own copy of the callback.
        _missiles.back().OnArrived = [onArrived](Missile&, ObjectRef target, float value) {
            onArrived(target, value);
        };
    }
}

void CurvedMissiles::Launch(const Actor& owner, std::span<const ActionDamageInfo> hits, bool isStrong,
                            float randomRate) {
    for (size_t i = 0; i < _missiles.size(); ++i) {
        if (_missiles[i].Active()) // what it still carries must not be lost
            _missiles[i].Arrive();
        // With 5 missiles and 3 hits, the last two fly with a default hit. With 3 missiles and 5
        // hits, the last two hits are only logged.
        const ActionDamageInfo hit = i < hits.size() ? hits[i] : ActionDamageInfo{};
        _missiles[i].Go(&owner.Owner(), ObjectOf(hit.Target), static_cast<float>(hit.Damage), isStrong,
                        randomRate, owner.Team());
    }
    for (size_t i = _missiles.size(); i < hits.size(); ++i)
        Debug::Log("missile count unmatched");
}

void CurvedMissiles::Update() {
    // Each call counts as one fixed step, however much time has passed.
    for (Missile& missile : _missiles)
        missile.Update(Engine::Time::FixedStep());
}

void CurvedMissiles::ForceEnd() {
    for (Missile& missile : _missiles)
        missile.ForceEnd();
}

bool CurvedMissiles::IsActive() const {
    return std::ranges::any_of(_missiles, &Missile::Active);
}

}
