/*
 * Describes the eight modes to reflection, in the enum's order.
 */
#include "services/GameContextType.h"

#include "engine/reflect/Describe.h"

DESCRIBE_ENUM(App::GameContextType,
              (Lobby, Loading, MatchGame, SingleMatchGame, SingleArenaGame, Replay, TestGame, ReplayOnEditor))
