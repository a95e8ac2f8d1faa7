#pragma once

#include "foundation/shared/Types.h"

#include <string>

// What a card tells of the buff that its skill or action gives. Without such a buff both are 0.
namespace Common::BuffNumbers {

int AliveTurn(const std::string& buffId);
// Also 0 for a status that the buff leaves alone.
float Value(const std::string& buffId, int level, Types::StatusType status, bool isMono);

}
