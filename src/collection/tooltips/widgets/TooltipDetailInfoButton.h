#pragma once

#include "engine/base/Signal.h"
#include "engine/routine/Routine.h"
#include "engine/scene/Component.h"

namespace Engine {
class Button;
class ScrollArea;
class Text;
}

namespace UI2 {

// Folds a card's detailed numbers out and in. While they are folded in, it stretches to the bottom of the
// scroll view.
class TooltipDetailInfoButton final : public Engine::Component {
public:
    Engine::Signal<bool> onChangeToggle;

    void Init();
    void OnToggle(bool isOn);
    // Its new height; nothing above 0 leaves it.
    void OnAddSpace(float height);
    void OnClose() { StopRoutines(); }

private:
    DESCRIBED_FIELDS(TooltipDetailInfoButton)

    Engine::Routine WaitSetting();
    void ShowState();
    float DepthInContent() const;

    Engine::Ref<Engine::Text> _title;
    Engine::Ref<Engine::SceneObject> _arrow;
    Engine::Ref<Engine::Button> _button;         // absent: the one on its own object
    Engine::Ref<Engine::ScrollArea> _scrollRect; // may be absent

    bool _isOn = false;
    float _orgHeight = 0;
    float _deltaHeight = 0; // while folded in
};

}
