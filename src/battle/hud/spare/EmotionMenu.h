#pragma once

#include "battle/hud/panels/EmotionEntries.h"
#include "engine/base/Action.h"
#include "engine/scene/SceneObject.h"

namespace Engine {
class Button;
}

namespace Hud {

// Spare: no screen has it now. A menu of emotions alone, for a layout that opens it and sends the choice by
// itself.
class EmotionMenu final : public Engine::Component {
public:
    Engine::Action<int> ClickAction; // the chosen place; -1 at closing

    void OnInit(int summonerId);
    void OnSetState(bool on) { _entries.SetBlocked(!on); }
    void OnClick(int index);
    void OnCloseButton();

protected:
    void Started() override;

private:
    DESCRIBED_FIELDS(EmotionMenu)

    Engine::Ref<Engine::Button> _closeButton;
    EmotionEntries _entries;
};

}
