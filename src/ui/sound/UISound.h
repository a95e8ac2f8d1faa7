#pragma once

#include <functional>
#include <string>

// What lies behind UI2::PlaySound, which screens call: sounds that belong to no place in the world.
namespace UI2::UISound {

// Gives the serial of `Player`, and 0 before there is one.
int Play(const std::string& path);

// Takes over the playing, when it is set: for the manager of the battle's effects, which also knows at what
// speed sounds run.
inline std::function<int(const std::string& path)> Player;

}
