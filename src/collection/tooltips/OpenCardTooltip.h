#pragma once

namespace UI2 {

// Describes a monster or a skill, whichever it is, at that level.
void OpenCardTooltip(int cardId, int level);

}
