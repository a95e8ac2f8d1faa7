#pragma once

namespace App {

// The modes of the running app, each with scenes of its own. Loading and TestGame have no context.
enum class GameContextType {
    Lobby,
    Loading,
    MatchGame,
    SingleMatchGame,
    SingleArenaGame,
    Replay,
    TestGame,
    ReplayOnEditor,
};

}
