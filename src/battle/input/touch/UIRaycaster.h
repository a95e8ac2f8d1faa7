#pragma once

#include "foundation/core/SceneSingleton.h"

#include <glm/vec2.hpp>

#include <set>

namespace Battle {

class UIRaycastTarget;

// Whether a touch lies on a button, a panel or a popup, and so must not start an aim. What takes touches on
// the screen keeps them from the arena; what lies in the arena itself, as the headers of monsters do, lets
// them through unless its canvas is marked.
class UIRaycaster final : public Foundation::SceneSingleton<UIRaycaster> {
public:
    // Until each who has blocked it lets it go, every point counts as covered, and the arena takes no touches
    // but long presses.
    void Block(const void* who, bool blocked);
    bool IsBlocked() const { return !_blockers.empty(); }

    void Register(Engine::Ref<UIRaycastTarget> target);
    void Unregister(Engine::Ref<UIRaycastTarget> target);

    bool IsEntered(glm::vec2 screenPosition) const { return IsBlocked() || CheckEntered(screenPosition); }
    bool CheckEntered(glm::vec2 screenPosition) const;

protected:
    void Created() override;

private:
    std::set<const void*> _blockers;
    std::vector<Engine::Ref<UIRaycastTarget>> _raycastTargets;
};

// Beside a Canvas in the world: what takes touches on it keeps them from the arena too.
class UIRaycastTarget final : public Engine::Component {
protected:
    void Started() override;
    void Destroyed() override;
};

}
