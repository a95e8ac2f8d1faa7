#pragma once

#include "battle/ai/shots/ShotAction.h"

#include <glm/vec3.hpp>

#include <optional>
#include <span>
#include <string>
#include <vector>

namespace Battle {
class Actor;
}

// The ways of playing that a mission's script can give a TutorialAI, by name.
namespace Battle::ShotCommand {

// "ShotToLowHp", "UseSlingAction", "StoryMode12", "StoryMode15" or "StoryMode16". Another id is logged, and
// the AI keeps what it had.
void Set(const std::string& id, Engine::Ref<AbstractAI> ai);

// Uses the skills, drags for so many seconds and shoots; without a drag time all in one frame.
Engine::Routine GeneralShot(ShotActionContext context, Engine::Ref<Actor> shotMonster, glm::vec3 direction,
                            std::vector<int> skillIds, float dragTime);

// The one after `used`, going round; the first when that is not among them.
std::optional<int> SelectNotUsed(std::span<const int> candidates, int used);

}
