#pragma once

#include "engine/scene/SceneObject.h"

namespace Battle {

// Draws the eye to the skill bar while a lesson points at a skill.
class TutorialMessageSelectSkill final : public Engine::Component {
public:
    void OnShow(bool force);
    void OnHide() { Owner().SetShown(false); }

private:
    DESCRIBED_FIELDS(TutorialMessageSelectSkill)

    std::vector<Engine::Ref<Engine::SceneObject>> _forceObjects; // shown when there is no other way on
};

}
