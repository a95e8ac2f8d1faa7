#pragma once

#include "foundation/core/SceneSingleton.h"

#include <glm/vec2.hpp>

namespace Battle {

class UIRaycastTarget;

// Whether a touch lies on the battle's buttons and panels, and so must not start an aim.
class UIRaycaster final : public Foundation::SceneSingleton<UIRaycaster> {
public:
    // While it is set every point counts as covered, and the arena takes no touches but long presses.
    bool ForceBlock = false;

    void Register(Engine::Ref<UIRaycastTarget> target);
    void Unregister(Engine::Ref<UIRaycastTarget> target);

    bool IsEntered(glm::vec2 screenPosition) const { return ForceBlock || CheckEntered(screenPosition); }
    bool CheckEntered(glm::vec2 screenPosition) const;

protected:
    void Created() override;

private:
    std::vector<Engine::Ref<UIRaycastTarget>> _raycastTargets;
};

// Beside a Canvas: what takes touches on that canvas keeps them from the arena.
class UIRaycastTarget final : public Engine::Component {
protected:
    void Started() override;
    void Destroyed() override;
};

}
