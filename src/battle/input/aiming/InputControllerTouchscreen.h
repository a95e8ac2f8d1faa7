#pragma once

#include "battle/input/aiming/AbstractInputController.h"

namespace Battle {

class AbstractArrow;
class ArrowSharer;

// Aims by pulling back from wherever the finger came down. A monster that slides shows its guide line, one
// that is lobbed an arc. Lengths of pulls are squared, as in the settings.
class InputControllerTouchscreen final : public AbstractInputController {
public:
    InputControllerTouchscreen(Actor& actor, ActorContainer& actorContainer, Engine::Ref<ArrowSharer> sharer);

    void Disable() override;
    void Press(glm::vec3 worldPos) override;
    bool Drag(glm::vec3 worldPos) override;
    bool Release(glm::vec3 worldPos, glm::vec3& direction, float& speedRate, glm::vec3& position) override;
    bool HasGripAt(glm::vec3 point) const override { return false; }
    std::optional<glm::vec3> PullStart() const override { return _pressedWorldPos; }

private:
    glm::vec3 PullTo(glm::vec3 worldPos) const;
    void GrowCancelArea(float pull);
    void HideAim();
    void GiveArrowBack();

    Engine::Ref<ArrowSharer> _sharer;
    Engine::Ref<AbstractArrow> _currentArrow; // from the press to the shot
    glm::vec3 _pressedWorldPos{0};
};

}
