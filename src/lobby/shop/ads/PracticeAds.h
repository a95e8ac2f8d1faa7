#pragma once

#include "lobby/shop/ads/AdsService.h"
#include "ui/popups/ClosablePopup.h"

namespace Engine {
class Picture;
class Text;
}

namespace Ads {

// For devices without advertisers: every advertisement is a PracticeAdCard, which takes some seconds to load.
class PracticeAds final : public IAdsService {
public:
    void Start(const std::string& appId) override {}
    std::unique_ptr<IRewardedAd> CreateRewardedAd(const std::string& unitId, AdReactions reactions) override;
};

// Covers the screen, earns the reward after five seconds and closes. Closing it sooner earns nothing.
class PracticeAdCard final : public UI2::ClosablePopup {
public:
    void Play(AdReactions reactions);

protected:
    void FrameStep() override;
    void Destroyed() override;

private:
    DESCRIBED_FIELDS(PracticeAdCard)

    Engine::Ref<Engine::Text> _secondsField;
    Engine::Ref<Engine::Picture> _gauge;

    AdReactions _reactions;
    float _watched = 0;
};

}
