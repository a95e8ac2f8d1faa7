/*
 * Uses a list of skills one after another: each is looked up, given a target, booked with the
 * SkillManager and then announced to the AI handler.
 */
#include "battle/ai/skills/SkillBehaviour.h"

#include "battle/ai/AIController.h"
#include "battle/ai/skills/SkillManager.h"
#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorContainer.h"
#include "battle/core/skills/SkillHelper.h"
#include "battle/core/skills/SkillImpl.h"
#include "engine/math/Random.h"

namespace Battle {

using namespace Engine;

void SkillBehaviour::Do(std::span<const int> skillIds) {
    for (const int skillId : skillIds) {
        const auto skill = ::Skill::Helper::FindRecord(skillId);
        // Skipped before anything is booked, so an unknown id costs nothing.
        if (skill == nullptr)
            continue;
        const int target = ChooseTarget(*skill);
        _skillManager.OnUse(skillId);
        _aiHandler->OnUseSkill(skillId, target);
    }
}

int SkillBehaviour::ChooseTarget(const Common::StaticData::Skill::SkillInfo& skill) const {
    if (!::Skill::Helper::IsInstant(skill))
        return 0;
    auto targets = ::Skill::SkillImpl::GetPickableActorsDefault(skill, *_actorContainer, _team);
    // The pickable actors may include dead ones. They are taken out before the emptiness check,
    // because the random pick needs at least one candidate.
    std::erase_if(targets, [](Ref<Actor> target) { return target->IsDead(); });
    if (targets.empty())
        return 0;
    return Random::Pick(targets)->Serial();
}

}
