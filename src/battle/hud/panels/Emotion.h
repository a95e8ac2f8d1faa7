#pragma once

#include "battle/hud/panels/EmotionEntries.h"
#include "engine/base/Action.h"
#include "foundation/events/EventComponent.h"

namespace Engine {
class Button;
}

namespace Events {
struct OnArenaMatchResultParam;
}

namespace Hud {

// The button that opens the menu of emotions; with the menu open, its twin mutes or unmutes all of them.
class Emotion final : public Events::EventComponent {
public:
    static bool IsUsable();          // not against the computer
    Engine::Action<int> clickAction; // the chosen place; -1 at closing

    void OnInit(int summonerId);
    void OnClick(int index);
    void CloseEmotionList();
    void OnSetEmotionState(bool on);

    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Created() override;
    void FrameStep() override;

private:
    DESCRIBED_FIELDS(Emotion)

    void OnArenaMatchResult(const Events::OnArenaMatchResultParam& match);
    void OnArenaResultUI();

    void PressToggle(bool on);

    Engine::Ref<Engine::Button> _on;
    Engine::Ref<Engine::Button> _off;
    Engine::Ref<Engine::Button> _closeButton;
    Engine::Ref<Engine::SceneObject> _emotionMenu;
    EmotionEntries _entries;

    bool _isEmotionOn = true;
};

}
