#pragma once

#include "foundation/shared/Types.h"

namespace Common::Types::Helper {

// Whom a player of that team fights. Unlike EnumExtensions::GetOppositeType it always names a player's side:
// to Gray, the neutral one, Black is the enemy.
constexpr TeamType GetEnemyTeam(TeamType myTeam) {
    return myTeam == TeamType::Black ? TeamType::White : TeamType::Black;
}

}
