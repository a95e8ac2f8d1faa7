#pragma once

#include "engine/base/DateTime.h"
#include "foundation/events/EventComponent.h"

namespace Engine {
class Text;
}

namespace Events {
struct OnRewardAdsParam;
struct OnStatusAdsParam;
}

namespace UI2::Lobby {

// Offers jewels for watching an advertisement, whenever such a reward is ready.
class AdButton final : public Events::EventComponent {
public:
    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(AdButton)

    void Watch();
    void OnInitPlayerInfo();
    void OnStatusAds(const Events::OnStatusAdsParam& status);
    void OnRewardAds(const Events::OnRewardAdsParam& reward);
    void OnCloseAds();
    void TakeRefillState(Engine::DateTime lastReceive);
    void OnCheckShow();

    Engine::Ref<Engine::Text> _jewelField;
    Engine::Ref<Engine::SceneObject> _adWait;
    Engine::Ref<Engine::SceneObject> _stack; // says that two are stored

    Engine::DateTime _resetTime = Engine::DateTime::Maximum; // of the next refill
    int _count = 0;                                          // of the rewards that are ready
};

}
