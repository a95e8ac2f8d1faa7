#pragma once

#include "battle/input/aiming/AbstractInputController.h"
#include "presentation/effects/StoppableEffect.h"

namespace Battle {

// Aims by pulling away from a fixed anchor on the floor, which shows all through the player's turn. The pull
// is measured from there, wherever near it the finger came down, but only once that finger moves. Every shot
// has full power.
class InputControllerJoystick final : public AbstractInputController {
public:
    InputControllerJoystick(Actor& actor, ActorContainer& actorContainer)
        : AbstractInputController(actor, actorContainer) {}

    void Enable() override;
    void Disable() override;
    void SetShotDraggablePosition(glm::vec3 position) override;
    void Press(glm::vec3 worldPos) override;
    bool Drag(glm::vec3 worldPos) override;
    bool Release(glm::vec3 worldPos, glm::vec3& direction, float& speedRate, glm::vec3& position) override;
    bool HasGripAt(glm::vec3 point) const override;
    std::optional<glm::vec3> PullStart() const override;

private:
    glm::vec3 PullTo(glm::vec3 worldPos);
    bool IsOurs() const;
    void ShowCancel();

    glm::vec3 _pressedWorldPos{0}; // the anchor
    glm::vec3 _fingerDownAt{0};
    bool _pressed = false; // the press began near the anchor
    bool _pulled = false;  // and the finger has left the place where it came down
    bool _disabled = false;
    Presentation::StoppableEffect _shotCancelEffectSerial;
};

}
