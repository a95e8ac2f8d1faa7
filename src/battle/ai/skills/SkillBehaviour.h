#pragma once

#include "engine/base/Ref.h"
#include "foundation/shared/Types.h"

#include <span>

namespace Common::StaticData::Skill {
struct SkillInfo;
}

namespace Battle {

class AIController;
class ActorContainer;
class SkillManager;

// Uses skills for the AI: it pays for each, and finds an instant one its target.
class SkillBehaviour {
public:
    SkillBehaviour(SkillManager& skillManager, Engine::Ref<AIController> aiHandler,
                   Engine::Ref<ActorContainer> actorContainer, Common::Types::TeamType team)
        : _skillManager(skillManager), _aiHandler(aiHandler), _actorContainer(actorContainer), _team(team) {}

    // In that order, and at once. An unknown one is skipped.
    void Do(std::span<const int> skillIds);

private:
    // 0 for a skill that goes with the shot, and when there is nobody to pick.
    int ChooseTarget(const Common::StaticData::Skill::SkillInfo& skill) const;

    SkillManager& _skillManager;
    Engine::Ref<AIController> _aiHandler;
    Engine::Ref<ActorContainer> _actorContainer;
    Common::Types::TeamType _team;
};

}
