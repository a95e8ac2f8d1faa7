#pragma once

#include "engine/math/Colour.h"
#include "engine/routine/Routine.h"
#include "engine/scene/SceneObject.h"

namespace Engine {
class Animator;
class Picture;
}

namespace Battle {

// The pull, drawn on the arena's floor: a ring where it began, whose size shows the area that calls the shot
// off, a knob under the finger, and a band between them. There is one in a battle.
class DragRenderer final : public Engine::Component {
public:
    static Engine::Ref<DragRenderer> Create(); // hidden

    void Show(bool playAnimation); // changes nothing while it is shown
    void Hide() { _renderParent->SetShown(false); }
    bool IsShown() const { return _renderParent->IsShown(); }

    void SetLine(glm::vec3 start, glm::vec3 end); // only while it is shown
    void SetCancelAreaScale(float scale);
    void SetColor(const Engine::Colour& colour);
    // Shakes in red for a moment: the press should have begun here.
    void Alert();

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(DragRenderer)

    Engine::Routine Shake();

    Engine::Ref<Engine::Picture> _pressPoint;
    Engine::Ref<Engine::Picture> _inputPoint;
    Engine::Ref<Engine::SceneObject> _line;
    Engine::Ref<Engine::Animator> _anim;
    Engine::Ref<Engine::SceneObject> _renderParent;
    Engine::Ref<Engine::SceneObject> _x; // only while the line has a length

    glm::vec3 _originPressPointScale{1};
    glm::vec3 _originPos{0};
    Engine::RoutineHandle _shakeRoutine;
};

}
