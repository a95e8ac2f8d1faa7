#pragma once

#include "foundation/events/EventComponent.h"

namespace Engine {
class Picture;
class Text;
}

namespace Social {

// The clan's deck level, its way to the next, and the player's share of the points. It follows their changes.
class ClanWarPreparePointView final : public Events::EventComponent {
public:
    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(ClanWarPreparePointView)

    void OnSetData();
    void OnSetTotalGauge(int clanPoints);
    void OnSetMyPreparePoint(int clanPoints);

    Engine::Ref<Engine::Text> _level;
    Engine::Ref<Engine::Picture> _totalGauge;
    Engine::Ref<Engine::SceneObject> _totalGaugeMax;
    Engine::Ref<Engine::Text> _totlaGuageCountField;
    Engine::Ref<Engine::Text> _levelUpNeedCountField;
    Engine::Ref<Engine::Text> _prepareCubePointField;
    // What the player has gathered for the clan, and for themselves.
    Engine::Ref<Engine::Picture> _myPrepareCubePointGauge;
    Engine::Ref<Engine::Text> _tipPrepareCubePointField;
    Engine::Ref<Engine::SceneObject> _noMyPrepareCubePoint;
    Engine::Ref<Engine::Text> _tipPrepareDeckPointField;
    Engine::Ref<Engine::SceneObject> _noMyPrepareDeckPoint;

    bool _isMax = false;
};

}
