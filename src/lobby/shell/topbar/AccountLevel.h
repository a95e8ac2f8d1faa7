#pragma once

#include <optional>

// What the tables say of the levels of an account.
namespace UI2::Lobby::AccountLevel {

// From which experience on an account has that level; none above the top one.
std::optional<int> ExpOf(int level);
// Of the summoner, which grows with the account.
int HpAt(int level);
float DamageAt(int level);

}
