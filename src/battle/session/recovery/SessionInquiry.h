#pragma once

#include "engine/routine/Routine.h"

// Whether the lobby service still knows this device's session. It ends when the same account signs in on
// another one, of which the game server says nothing.
namespace Net::SessionInquiry {

// Ends when it does, or when nobody can tell. If the session is over, the player hears of it in a box that
// restarts the game, the battle is left, and this ends with it.
Engine::Routine Ask();

}
