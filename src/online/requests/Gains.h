#pragma once

#include <functional>

// Shows the player what replies have brought them, and what greets them at an entry: one thing after the
// other, in the order of their coming, and nothing while they look for an opponent, where it would lie unseen
// behind the wait screen and be gone with the lobby.
namespace Lobby::Gains {

// `open` may run in another lobby, so it holds nothing of this one.
// What the player has asked for: over the screens that they asked from. If nothing else lies there it comes
// at once, before greetings that wait.
void Show(std::function<void()> open);
void Greet(std::function<void()> open);           // what comes by itself: when nothing lies over the lobby
void GreetWithScreen(std::function<void()> open); // the same, and the player may ask for more from there
// Each frame: the first of those that wait, if its time has come.
void ShowNext();
// For what comes last of all.
bool IsMoreToRead();

}
