#pragma once

#include <functional>
#include <memory>
#include <string>

namespace Ads {

// What becomes of an advertisement. These may be called on any thread.
struct AdReactions {
    std::function<void()> Loaded;
    std::function<void()> Opening;
    std::function<void()> Closed;
    std::function<void(std::string message)> FailedToLoad;
    std::function<void(std::string message)> FailedToShow;
    std::function<void(std::string type, double amount)> RewardEarned; // before it closes
};

// A video that pays for being watched. It can be shown once.
class IRewardedAd {
public:
    virtual ~IRewardedAd() = default;

    virtual void Load() = 0;
    virtual bool IsLoaded() const = 0;
    virtual void Show() = 0;
};

// The phone's network of advertisers.
class IAdsService {
public:
    virtual ~IAdsService() = default;

    virtual void Start(const std::string& appId) = 0;
    virtual std::unique_ptr<IRewardedAd> CreateRewardedAd(const std::string& unitId,
                                                          AdReactions reactions) = 0;
};

}
