#pragma once

#include "engine/base/Ref.h"
#include "engine/routine/Routine.h"

#include <set>
#include <string>

namespace Battle {
class ArenaEntity;
}

namespace Practice {

// Plays the player from the title to the lobby: says yes to what is asked and takes a picture of each
// station. When a battle was asked for, it plays that on the way; else the stages with which a new player
// begins.
class Tour {
public:
    Tour(std::string pictureFolder, bool withBattle)
        : _pictureFolder(std::move(pictureFolder)), _isBattleAhead(withBattle) {}

    // Ends in the lobby, at a message from which no way leads on, or when its time is up.
    Engine::Routine Walk();
    bool HasArrived() const { return _hasArrived; }

private:
    // Ends on the way back to the lobby, or where the battle stops short.
    Engine::Routine Fight();
    // Ends on the way to the next one, or to the lobby.
    Engine::Routine PlayStage(Engine::Ref<Battle::ArenaEntity> arena);
    Engine::Routine PlayTurns(Engine::Ref<Battle::ArenaEntity> arena);
    void TakePicture(const std::string& station); // the first time only

    std::string _pictureFolder;
    std::set<std::string> _stations;
    bool _isBattleAhead;
    bool _hasArrived = false;
};

}
