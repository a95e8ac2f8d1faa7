#pragma once

#include "engine/base/Signal.h"
#include "engine/scene/SceneObject.h"

#include <vector>

namespace Engine {
class FadeGroup;
class Picture;
}

namespace Hud {

// Spare: no screen has it now. Reveals a result's rewards one after another; the elixir of the damage bonus
// flies into its gauge.
class ResultMotion final : public Engine::Component {
public:
    Engine::Signal<int> OnChangeElixirIndex; // that icon has landed
    std::vector<Engine::Ref<Engine::Picture>> ElixirMotionIcon;
    std::vector<Engine::Ref<Engine::SceneObject>> ElixirIconsPos; // where each flies

    void OnShowRewards();

private:
    DESCRIBED_FIELDS(ResultMotion)

    int IconCount() const;
    void OnShowGaugeElixirMotion();
    void OnSetElixir(int index);
    void OnShowWinRewards();
    void OnShowQuestReward();

    Engine::Ref<Engine::FadeGroup> _reward1;
    Engine::Ref<Engine::FadeGroup> _winReward;
    Engine::Ref<Engine::FadeGroup> _questReward;
    Engine::Ref<Engine::FadeGroup> _okButton;
    Engine::Ref<Engine::SceneObject> _elixirGauge;
};

}
