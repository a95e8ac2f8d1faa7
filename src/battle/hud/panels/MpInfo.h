#pragma once

#include "battle/hud/screen/SideComponent.h"

namespace Engine {
class Animator;
class Text;
}

namespace Events {
struct OnChangeNextTurnMpParam;
struct OnChangeTurnParam;
struct OnRageModeParam;
}

namespace Hud {

// How much mana a side gets with its next turn; it also announces the rage that adds to it.
class MpInfo final : public SideComponent {
public:
    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void LateStep() override;

private:
    DESCRIBED_FIELDS(MpInfo)

    void OnInitRoom();
    void OnChangeTurn(const Events::OnChangeTurnParam& turn);
    void OnChangeNextTurnMp(const Events::OnChangeNextTurnMpParam& next);
    void OnRageMode(const Events::OnRageModeParam& rage);

    void ShowGain(int gain);

    Engine::Ref<Engine::SceneObject> _rageModeAdditionalMpIcon;
    Engine::Ref<Engine::Text> _rageModeAdditionalMpText;
    Engine::Ref<Engine::SceneObject> _rageModeAdditionalMpIconDestination;
    Engine::Ref<Engine::Animator> _rageTitle;
    Engine::Ref<Engine::SceneObject> _nextMpPositionFollow; // `_nextMpBase` goes where it goes
    Engine::Ref<Engine::SceneObject> _nextMpBase;
    Engine::Ref<Engine::Text> _nextMpText;

    int _turnChangeMp = 0;
    bool _enableRageMode = true;
    bool _onRageMode = false;
};

}
