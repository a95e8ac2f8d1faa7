#pragma once

#include <functional>

// Shows the player what a reply has brought them. While they look for an opponent it would lie unseen behind
// the wait screen, and be gone with the lobby if one is found. So it waits until nothing else is open: after
// a cancel, or after the battle.
namespace Lobby::Gains {

// At once, unless it has to wait. `open` may run in another lobby, so it holds nothing of this one.
void Show(std::function<void()> open);
// Each frame: the first of those that wait, if its time has come.
void ShowNext();

}
