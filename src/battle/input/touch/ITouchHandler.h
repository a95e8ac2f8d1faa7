#pragma once

#include "foundation/shared/Types.h"

#include <glm/vec3.hpp>

namespace Battle {

// A shot as the player let it go.
struct InputReleaseData {
    glm::vec3 Direction{0}; // of length 1, on the ground
    glm::vec3 Position{0};  // where a lobbed monster is to land; zero for others
    float SpeedRate = 0;
};

// Hears what the player does in the arena. The handlers are asked in the order in which they were added, and
// the first that answers false stops the chain.
class ITouchHandler {
public:
    virtual ~ITouchHandler() = default;

    // `outData` comes as a copy of `data`; what it holds afterwards goes to the next handler. False gives the
    // aim back to the player.
    virtual bool OnShotReleased(const InputReleaseData& data, InputReleaseData& outData) = 0;
    // `worldPosition` is the ground under the finger.
    virtual bool OnShotInputChanged(int monsterSerial, Common::Types::SyncArrowState state,
                                    glm::vec3 worldPosition) = 0;
    virtual bool OnChangeShotActor(int monsterSerial) = 0;
    virtual bool OnSelectActor(int serial) = 0;
    // The player picked the target of the instant skill that waits for one.
    virtual bool OnActiveToggledInstantSkill(int monsterSerial) = 0;
};

}
