/*
 * Estimates which skills the AI can use by tracking mana and cool times. The constructor takes
 * skills, income and starting mana from the selected mission; after that OnTurnStart adds and
 * OnUse subtracts, and GetUsableSkills reads the result. It stays right only if each turn start
 * and each use is reported once.
 */
#include "battle/ai/skills/SkillManager.h"

#include "battle/core/skills/SkillHelper.h"
#include "battle/core/skills/SkillLevelInfo.h"
#include "battle/core/world/IStatusController.h"
#include "battle/core/world/SelectedMission.h"
#include "battle/core/world/Tables.h"
#include "foundation/core/Debug.h"
#include "staticdata/records/battle/MpInfo.h"
#include "staticdata/records/battle/skills/SkillInfo.h"
#include "staticdata/records/mission/MissionInfo.h"

namespace Battle {

using Common::Types::TeamType;
using ::Skill::Helper::FindRecord;

SkillManager::SkillManager(TeamType team, Engine::Ref<IStatusController> statusController)
    : _team(team), _statusController(statusController) {
    const auto mission = SelectedMission();
    // Without a mission there are no skills, so nothing is ever usable.
    if (mission == nullptr)
        return;
    for (const auto& granted : mission->EnemySkills) {
        if (const auto skill = FindRecord(granted.Id))
            _skillInfos.push_back(skill);
        else
            Debug::LogWarningFormat("Mission {} gives the enemy the unknown skill {}", mission->Id,
                                    granted.Id);
    }
    _turnChangeMp = mission->TurnChangeMp;
    // -1 marks a start value that is not set, and the table's value takes over. A 0 is kept as a
    // real start without mana.
    const int startMp = mission->StepInfos.empty() ? -1 : mission->StepInfos.front()->StartMp;
    _mp = startMp != -1 ? startMp : Tables().MpInfo()->TurnChange;
}

std::vector<int> SkillManager::GetSkillIds() const {
    std::vector<int> ids;
    for (const auto& skill : _skillInfos)
        ids.push_back(skill->Id);
    return ids;
}

// Each skill is checked by itself: with 5 mana, skills costing 3 and 4 are both listed, though
// using one leaves too little for the other.
std::vector<int> SkillManager::GetUsableSkills() const {
    std::vector<int> ids;
    for (const auto& skill : _skillInfos)
        if (skill->UsingCost <= _mp && _coolTimeController.CanUse(skill->Id))
            ids.push_back(skill->Id);
    return ids;
}

void SkillManager::OnTurnStart(TeamType team) {
    // Cool times count the turns of this side only.
    if (team != _team)
        return;
    _coolTimeController.DecreaseAll(1);
    _mp += _turnChangeMp;
}

void SkillManager::OnUse(int skillId) {
    const auto skill = FindRecord(skillId);
    if (skill == nullptr) {
        Debug::LogWarningFormat("The AI uses the unknown skill {}", skillId);
        return;
    }
    _coolTimeController.Set(skillId, _statusController->GetCoolTime(SkillLevelInfo{_team, skillId, 1}));
    // May go below zero: 2 mana less a cost of 5 leaves -3, which later turn starts must fill up
    // first.
    _mp -= skill->UsingCost;
}

}
