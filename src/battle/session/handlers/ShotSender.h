#pragma once

#include "battle/session/handlers/MessageController.h"

#include <glm/vec3.hpp>

#include <functional>

namespace Net {

// Tells the server what a side does in its turn, be it the player's or the computer opponent's.
class ShotSender final : public MessageController {
public:
    using MessageController::MessageController;

    // False when nobody hears of it; later it would be of no use.
    bool SendAim(int monsterSerial, Common::Types::SyncArrowState state, glm::vec3 worldPosition);
    static Wire::ChangeShotActor MakeShooterChange(int monsterSerial);
    // The one that waits for its target.
    void SendInstantSkill(int targetSerial);
    // Keeps it, and has it made `again` after a recovery. When nothing comes of it, the aim is given back.
    bool SendShot(Wire::ShotInfo shot, std::function<bool()> again);
};

}
