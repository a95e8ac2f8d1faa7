#pragma once

#include "engine/routine/Routine.h"
#include "engine/tween/Tween.h"
#include "foundation/events/EventComponent.h"

namespace Engine {
class Picture;
class Text;
}

namespace Events {
struct OnChangeEloParam;
}

namespace UI2 {

// The player's tier or league, their Elo, and how far it is to the next tier. A rise fills the gauge tier by
// tier. Its template is "ui2/common:TierPanel".
class MysticOrbInfoUpMotion final : public Events::EventComponent {
public:
    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Started() override;

private:
    DESCRIBED_FIELDS(MysticOrbInfoUpMotion)

    void OnChangeElo(const Events::OnChangeEloParam& change);
    void ShowElo(int elo);
    void OnSetTierInfo(int elo);
    Engine::Routine OnShowMotion(int previous, int current);
    void CountElo(int elo);
    void PulseTier(int elo);

    Engine::Ref<Engine::Text> _tier;
    Engine::Ref<Engine::SceneObject> _tierParent;
    Engine::Ref<Engine::Text> _elo;
    Engine::Ref<Engine::Picture> _progressBar;
    Engine::Ref<Engine::Picture> _tierMark;
    Engine::Ref<Engine::Picture> _LeaguMark;

    Engine::Tween _filling;
    Engine::Tween _pulse;
    bool _isSet = false;
};

}
