#pragma once

#include "battle/core/skills/CoolTimeController.h"
#include "engine/base/Ref.h"
#include "foundation/shared/Types.h"

#include <memory>
#include <vector>

namespace Common::StaticData::Skill {
struct SkillInfo;
}

namespace Battle {

class IStatusController;

// The AI's own account of its mana and cool times, for the skills that the selected mission gives the enemy.
// It is an estimate: the server keeps the real one, and may refuse what is offered here.
class SkillManager {
public:
    SkillManager(Common::Types::TeamType team, Engine::Ref<IStatusController> statusController);

    // Both in the mission's order.
    std::vector<int> GetSkillIds() const;
    std::vector<int> GetUsableSkills() const;

    void OnTurnStart(Common::Types::TeamType team);
    // Also for a skill that it cannot afford: it is then in debt.
    void OnUse(int skillId);

private:
    Common::Types::TeamType _team;
    Engine::Ref<IStatusController> _statusController;
    std::vector<std::shared_ptr<const Common::StaticData::Skill::SkillInfo>> _skillInfos;
    Controllers::CoolTimeController _coolTimeController;
    int _mp = 0;
    int _turnChangeMp = 0;
};

}
