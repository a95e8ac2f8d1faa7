#pragma once

#include "battle/input/aiming/AbstractInputController.h"

namespace Battle {

// Aims by pulling away from a fixed anchor on the floor, which shows all through the player's turn. Every
// shot has full power.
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

private:
    bool IsOurs() const;
    void ShowCancel();

    glm::vec3 _pressedWorldPos{0}; // the anchor
    bool _pressed = false;         // the press began near the anchor
    bool _disabled = false;
    glm::vec3 _notCorrectPressedWorldPosition{0};
    int _shotCancelEffectSerial = 0;
};

}
