/*
 * Plays advertisements without a network. Load waits three seconds and reports Loaded; Show opens
 * a card and hands it a copy of the reactions. The card reports Opening, then RewardEarned if it
 * is watched to the end, and Closed when it is destroyed, so it needs nothing from the PracticeAd
 * that opened it.
 */
#include "lobby/shop/ads/PracticeAds.h"

#include "engine/reflect/Describe.h"
#include "engine/routine/Routines.h"
#include "engine/scene/Time.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "ui/CreateFromAsset.h"
#include "ui/Widgets.h"

#include <cmath>

DESCRIBE_COMPONENT(Ads::PracticeAdCard, (UI2::ClosablePopup), (_secondsField, _gauge), ())

namespace Ads {
namespace {

constexpr Engine::RealSeconds loadSeconds{3};
constexpr float adSeconds = 5;

class PracticeAd final : public Engine::Object, public IRewardedAd {
public:
    explicit PracticeAd(AdReactions reactions) : _reactions(std::move(reactions)) {}

    void Load() override { Engine::Routines::Start(Arrive(), this); }

    bool IsLoaded() const override { return _isLoaded; }

    void Show() override {
        if (const auto card = UI2::CreateFromAsset<PracticeAdCard>("ui2/shop:PracticeAdCard"))
            card->Play(_reactions);
        else
            _reactions.FailedToShow("The card is missing");
    }

private:
    Engine::Routine Arrive() {
        co_yield loadSeconds;
        _isLoaded = true;
        _reactions.Loaded();
    }

    AdReactions _reactions;
    bool _isLoaded = false;
};

}

std::unique_ptr<IRewardedAd> PracticeAds::CreateRewardedAd(const std::string&, AdReactions reactions) {
    return std::make_unique<PracticeAd>(std::move(reactions));
}

void PracticeAdCard::Play(AdReactions reactions) {
    _reactions = std::move(reactions);
    FloatOnTop();
    _reactions.Opening();
}

void PracticeAdCard::FrameStep() {
    _watched += Engine::Time::FrameSeconds();
    _gauge->SetFillAmount(_watched / adSeconds);
    UI2::SetLabel(_secondsField,
                  UI2::Translate("Practice.Ad.SecondsLeft", int(std::ceil(adSeconds - _watched))));
    // RewardEarned is empty until Play has handed over the reactions, so a card not yet started
    // earns nothing.
    if (_watched < adSeconds || !_reactions.RewardEarned)
        return;
    // Must come before Close, as the reward is promised ahead of Closed.
    _reactions.RewardEarned("Reward", 1);
    Close();
}

void PracticeAdCard::Destroyed() {
    ClosablePopup::Destroyed();
    // Reached by an early close as well as a full viewing, and skipped if Play was never called.
    if (_reactions.Closed)
        _reactions.Closed();
}

}
