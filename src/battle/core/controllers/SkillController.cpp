/*
 * Keeps the skills that are running on one actor and passes battle events on to them. ActiveSkill
 * lists a skill, listens for its end and starts it; OnSkillEnd undoes the first two. The events go
 * through TellEach, which allows for skills that end, and so leave the list, while they are told.
 */
#include "battle/core/controllers/SkillController.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/skills/SkillImpl.h"
#include "foundation/core/Debug.h"

namespace Battle {

using Common::Types::TeamType;
using ::Skill::SkillImpl;

void SkillController::ActiveSkill(SkillRef skill) {
    if (!skill)
        return;
    // Listed and listened to before it starts, so that a skill which ends within its own
    // ActiveSkill call still leaves the list.
    _activatedSkillList.push_back(skill);
    skill->OnSkillEnd.Add({this, &SkillController::OnSkillEnd});
    skill->ActiveSkill(_owner);
}

void SkillController::OnSkillEnd(SkillRef skill) {
    skill->OnSkillEnd.Remove({this, &SkillController::OnSkillEnd});
    std::erase(_activatedSkillList, skill);
}

SkillController::SkillRef SkillController::GetActiveSkill(int skillId) const {
    for (const SkillRef& skill : _activatedSkillList)
        if (skill && skill->Id() == skillId)
            return skill;
    return nullptr;
}

// It is 1 however many skills with this id are listed.
int SkillController::GetStackCount(int skillId) const {
    return GetActiveSkill(skillId) ? 1 : 0;
}

bool SkillController::IsDoing() const {
    return std::ranges::any_of(_activatedSkillList,
                               [](const SkillRef& skill) { return skill && skill->IsDoing; });
}

// A skill may end while it is told, and leave the list: the one that moves up in its place is not passed
// over.
template <class Tell>
void SkillController::TellEach(Tell tell) {
    for (size_t i = 0; i < _activatedSkillList.size();) {
        // A copy, since the telling may change the list and move its elements.
        const SkillRef skill = _activatedSkillList[i];
        try {
            if (skill)
                tell(*skill);
        } catch (const std::exception& error) {
            Debug::LogException(error);
            if (skill) // else the turn would wait for it for ever
                skill->IsDoing = false;
        }
        // With A, B and C listed, if B ends at i = 1 then C stands there: the identities differ, i
        // stays 1 and C is told next. If the last one ends, i equals the size, hence the bound.
        if (i < _activatedSkillList.size() && _activatedSkillList[i].Identity() == skill.Identity())
            ++i;
    }
}

void SkillController::FixedUpdate(int frameCount) {
    TellEach([&](SkillImpl& skill) { skill.UpdateAction(frameCount); });
}
void SkillController::Hit(Engine::Ref<ActorBase> defender) {
    TellEach([&](SkillImpl& skill) { skill.Hit(defender); });
}
void SkillController::Arrived() {
    TellEach([](SkillImpl& skill) { skill.Arrived(); });
}
void SkillController::TurnStart(TeamType team) {
    TellEach([&](SkillImpl& skill) { skill.TurnStart(team); });
}
void SkillController::CleanUp(TeamType team) {
    TellEach([&](SkillImpl& skill) { skill.CleanUp(team); });
}
void SkillController::TurnEnd(TeamType team) {
    TellEach([&](SkillImpl& skill) { skill.TurnEnd(team); });
}

}
