#pragma once

#include "engine/scene/Component.h"

namespace Engine {
class RawPicture;
class Text;
}
namespace UI2 {
class ScrollSnapRect;
}

namespace App {

// One page of the tips.
class IntroTipSliderElement final : public Engine::Component {
public:
    Engine::Ref<Engine::RawPicture> Box1Monster;
    Engine::Ref<Engine::Text> TitleName;
    Engine::Ref<Engine::Text> Text;
};

// Pages through short tips about monsters while the player waits, round and round, or as they swipe.
class IntroTipSlider final : public Engine::Component {
public:
    void OnShow() { _isShow = true; }

protected:
    void Started() override;
    void FrameStep() override;

private:
    DESCRIBED_FIELDS(IntroTipSlider)

    void RegenChilds();
    void OnMoving();
    void OnSelect(int index, Engine::Ref<Engine::SceneObject> page);

    Engine::Ref<IntroTipSliderElement> _introTipSliderElement; // all pages are copies of it
    Engine::Ref<Engine::SceneObject> _animation;               // the hint that one can swipe
    Engine::Ref<UI2::ScrollSnapRect> _scrollSnapRect;
    Engine::Ref<Engine::SceneObject> _contentParent;
    float _sliderTime = 3; // seconds a page

    bool _isShow = true;
    float _time = 0; // until the next page
    int _nextIndex = 0;
};

}
