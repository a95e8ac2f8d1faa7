#pragma once

#include "battle/core/world/StatusController.h"
#include "protocol/battle/Forward.h"

#include <memory>
#include <string>

// Turns the rules of a battle into the procedures of its status controller.
namespace Battle::RuleMaker {

std::unique_ptr<StatusController> CreateStatusController();
// The selected mission's rule, and the summoners' hit points as the server gave them. Before any actor is
// made.
void ApplyGeneralRule(StatusController& controller, const Common::Protocol::Battle::ArenaInfo& arenaInfo);
// One that is applied twice acts twice.
void ApplyRule(StatusController& controller, const std::string& ruleId);

}
