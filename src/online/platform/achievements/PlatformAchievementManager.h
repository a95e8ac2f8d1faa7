#pragma once

#include "online/platform/achievements/AchievementController.h"

namespace Social {

// The way to the platform's achievements. Until the player has signed in it does nothing and answers 0. Each
// start has its own, as the next player has other achievements.
class PlatformAchievementManager {
public:
    static PlatformAchievementManager& Instance();

    // Once.
    void Initialize(std::shared_ptr<IGamesService> service);
    bool IsInitialized() const { return _controller != nullptr; }

    void LoadAchievements();
    void ShowAchievementBoard();
    void Achieve(const std::string& key);
    void SetProgress(const std::string& key, int number, double progressPercentage);
    int GetNumericAchieveStep(NumericSteps steps) const;
    int GetProgressNumber(const std::string& key, int maxValue) const;

private:
    std::unique_ptr<IAchievementController> _controller;
};

}
