#pragma once

#include "engine/base/Action.h"
#include "engine/routine/Routine.h"

namespace Engine {
class ScrollArea;
}

namespace UI2::Lobby::Expedition {

// Glides the map until a place is in the middle of the screen, or the map ends.
namespace ExpeditionScrollPosition {
Engine::Routine FocusAt(Engine::Ref<Engine::ScrollArea> map, float x, Engine::Action<> onArrival);
}

}
