/*
 * Fires a group of missiles and deals their damage on arrival. SetInfo builds them from the
 * record, UpdateAction launches them at the script's Attack frame and moves them, and OnArrived
 * turns an arrival into a Strike by the summoner. After the launch, IsDoing stays set until no
 * missile is active.
 */
#include "battle/skills/strikes/HomingMissile.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/controllers/ActionControllers.h"
#include "engine/scene/Time.h"
#include "staticdata/records/battle/skills/SkillKinds.h"

namespace Skill {

using namespace Engine;
using Battle::Actor;
using Battle::ActorBase;
namespace Records = Common::StaticData::Skill;

void HomingMissile::SetInfo(int id, int level, int serial) {
    SkillImpl::SetInfo(id, level, serial);
    for (const auto& info : InfoAs<Records::HomingMissile>().CurvedMissileInfos)
        _missiles.emplace_back(info, Battle::ComboActionController::ComboActionCurvedParent()).OnArrived =
            [this](Missile&, Ref<SceneObject> target, float damage) { OnArrived(target, damage); };
}

void HomingMissile::ActiveSkill(Ref<Actor> owner) {
    SkillImpl::ActiveSkill(owner);
    _isLaunched = false;
}

void HomingMissile::UpdateAction(int frameCount) {
    if (!_isLaunched) {
        if (frameCount < _script.FrameOf(ResultType::Attack))
            return;
        _isLaunched = true;
        DoAttackSkillAction();
        Launch();
    }
    for (Missile& missile : _missiles)
        missile.Update(Time::FixedStep());
    // If the record lists no missiles, this already holds in the launching call, and the use does
    // not hold the turn any longer.
    if (std::ranges::none_of(_missiles, &Missile::Active))
        IsDoing = false;
}

// One without a target sets out like the others, in its own direction.
void HomingMissile::Launch() {
    const Ref<Actor> summoner = Summoner();
    const std::vector<Result> hits = _script.All(ResultType::Damage);
    for (size_t i = 0; i < _missiles.size(); ++i) {
        // With five missiles and three hits, 0 to 2 carry their hits, while 3 and 4 go without a
        // target and with damage 0. A hit without an actor or a number is treated the same way.
        const std::optional<float> damage =
            i < hits.size() && hits[i].HitActor ? hits[i].Number() : std::nullopt;
        _missiles[i].Go(summoner ? &summoner->Owner() : nullptr,
                        damage ? &hits[i].HitActor->Owner() : nullptr, damage.value_or(0), false, 0,
                        GetTeam());
    }
}

void HomingMissile::OnArrived(Ref<SceneObject> target, float damage) {
    // A missile that arrives without a target deals nothing.
    if (target)
        Strike(target->Get<ActorBase>(), damage, {.By = Striker::Summoner});
}

void HomingMissile::ReleaseUse() {
    for (Missile& missile : _missiles)
        missile.ForceEnd();
}

}
