#pragma once

namespace Battle {

// Nobody but the player waits for this battle's server: a stage, or a match against the computer. So it
// stands still while they are away, and can begin anew.
bool IsPlayedAlone();

}
