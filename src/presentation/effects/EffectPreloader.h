#pragma once

#include "engine/routine/Routine.h"
#include "staticdata/tables/VAHeader.h"

#include <vector>

namespace Common::Protocol::Battle {
class ArenaInfo;
}

// Loads the effects of a battle behind the loading window, so that none stalls at its first play.
namespace Presentation::EffectPreloader {

inline constexpr int LoadCountPerFrame = 10;

// All that both teams and the battle itself can show. The message is read before this returns.
Engine::Routine PreloadRoutine(const Common::Protocol::Battle::ArenaInfo& info);
// Lets a frame pass after every tenth new template.
Engine::Routine Preload(std::vector<Common::StaticData::VAHeader> effects);

}
