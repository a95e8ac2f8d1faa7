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
// station.
class Tour {
public:
    explicit Tour(std::string pictureFolder) : _pictureFolder(std::move(pictureFolder)) {}

    // Ends in the lobby, at a message from which no way leads on, or when its time is up.
    Engine::Routine Walk();
    // From the lobby through the battle that "--battle" has asked for, and back.
    Engine::Routine Fight();
    bool HasArrived() const { return _hasArrived; }

private:
    Engine::Routine PlayTurns(Engine::Ref<Battle::ArenaEntity> arena);
    void TakePicture(const std::string& station); // the first time only

    std::string _pictureFolder;
    std::set<std::string> _stations;
    bool _hasArrived = false;
};

}
