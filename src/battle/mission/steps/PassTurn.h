#pragma once

namespace Battle {

class AbstractCondition;
class ArenaEntity;

// Has the condition ask the server to end the current turn, in which nobody has shot.
void PassTurn(const AbstractCondition& sender, const ArenaEntity& arena);

}
