#pragma once

#include "engine/base/Action.h"
#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"
#include "foundation/shared/Types.h"

namespace Engine {
class FadeGroup;
}

namespace UI2 {

// The base of the tiles that fly out of a cube face down and are turned over by a tap on their Button.
class ICubeOpenPopupElement : public Engine::Component {
public:
    Engine::Action<> OnButtonClick; // a tap on it when it is turned already
    Engine::Action<> OnOpne;        // it begins to turn

    bool IsOn() const { return _isOn; }
    virtual Common::Types::MonsterGrade Grade() const { return Common::Types::MonsterGrade::Common; }

    // Flies to its place.
    void OnShow();
    void OnClick();
    // The flash that runs over all tiles at the end.
    virtual void OnCompleteEffect() = 0;

protected:
    void Created() override;

    // At the tap; and when the tile has popped up.
    virtual void Pay() = 0;
    virtual void Reveal() = 0;
    virtual void Revealed() {}
    void Flash(float rise, float hold);

    glm::vec3 _pos{0};

private:
    DESCRIBED_FIELDS(ICubeOpenPopupElement)

    Engine::Tween Pop();
    void OnShowCard();
    void Uncover();

    Engine::Ref<Engine::SceneObject> _hide; // the back
    Engine::Ref<Engine::FadeGroup> _completeEffect;
    Engine::Ref<Engine::SceneObject> _openEffectNormal;
    Engine::Ref<Engine::SceneObject> _openEffectEpic; // these two are for cards
    Engine::Ref<Engine::SceneObject> _openEffectLegendary;

    bool _isOn = false;
    Engine::Tween _flight;
};

}
