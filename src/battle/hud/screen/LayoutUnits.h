#pragma once

namespace Hud {

// Of the canvases that lie in the arena.
inline constexpr float LayoutUnitsInWorldUnit = 25;

}
