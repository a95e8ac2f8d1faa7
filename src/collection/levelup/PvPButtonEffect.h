#pragma once

#include "engine/routine/Routine.h"
#include "engine/scene/Component.h"

#include <vector>

namespace Engine {
class Picture;
class Text;
}

namespace UI2 {

// Celebrates, once, that the button for matches is unlocked; then it destroys itself.
//
//     CreateFromAsset<PvPButtonEffect>("ui2/battle:PvPButtonEffect")->OnShowAni(&button->Owner());
class PvPButtonEffect final : public Engine::Component {
public:
    void OnShowAni(Engine::Ref<Engine::SceneObject> button);

protected:
    void Created() override;
    void LateStep() override;
    void Destroyed() override;

private:
    DESCRIBED_FIELDS(PvPButtonEffect)

    Engine::Routine Play();

    Engine::Ref<Engine::SceneObject> _pvpButtonOff; // covers the real button at first
    Engine::Ref<Engine::SceneObject> _pvpButtonOn;
    Engine::Ref<Engine::SceneObject> _pvpButtonMotion; // with a FadeGroup
    Engine::Ref<Engine::SceneObject> _effect;
    Engine::Ref<Engine::Picture> _background;
    std::vector<Engine::Ref<Engine::Text>> _levelTexts;
};

}
