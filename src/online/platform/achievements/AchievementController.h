#pragma once

#include "engine/base/Ref.h"
#include "online/platform/GamesService.h"

#include <map>
#include <memory>
#include <span>

namespace Social {

// One rung of a ladder of achievements, such as 5, 10 and 100 monsters.
struct NumericStep {
    int Number = 0;
    std::string Key;
};
using NumericSteps = std::span<const NumericStep>; // lowest first

// Keeps a copy of the progress of every achievement, and tells the platform of changes.
class IAchievementController : public Engine::Object {
public:
    // Sends OnPlatformAchievementLoaded when they have come.
    virtual void LoadAchievements() = 0;
    virtual void ShowAchievementBoard() = 0;
    // The first rung that is not complete; their count when all are.
    virtual int GetNumericAchieveStep(NumericSteps steps) const = 0;
    // How many of `maxValue` the stored percentage stands for.
    int GetProgressNumber(const std::string& key, int maxValue) const;
    virtual void Achieve(const std::string& key) = 0;
    virtual void SetProgress(const std::string& key, int number, double progressPercentage) = 0;

protected:
    static constexpr const char* LogPrefix = "[PlatformAchievement]";

    explicit IAchievementController(std::shared_ptr<IGamesService> service) : _service(std::move(service)) {}
    virtual std::string StoredKey(const std::string& key) const { return key; }
    void FinishLoading();
    // Until the achievements have come, a missing one is no error.
    void Complain(const std::string& text) const;

    const std::shared_ptr<IGamesService> _service;
    std::map<std::string, double> _progressValues; // percent

private:
    bool _initialized = false;
};

class AndroidAchievementController final : public IAchievementController {
public:
    explicit AndroidAchievementController(std::shared_ptr<IGamesService> service)
        : IAchievementController(std::move(service)) {}

    void LoadAchievements() override;
    void ShowAchievementBoard() override;
    int GetNumericAchieveStep(NumericSteps steps) const override;
    void Achieve(const std::string& key) override;
    void SetProgress(const std::string& key, int number, double progressPercentage) override;

private:
    void OnLoaded(const std::vector<PlatformAchievement>& achievements);
    void Report(const char* what, PlatformAchievement& achievement, double percent);
    void LogAll() const;

    std::map<std::string, PlatformAchievement> _achievements;
};

// It keeps progress on the device alone, and no build chooses it yet.
class IosAchievementController final : public IAchievementController {
public:
    explicit IosAchievementController(std::shared_ptr<IGamesService> service)
        : IAchievementController(std::move(service)) {}

    static std::string GetPlatformDependentKey(std::string key);

    void LoadAchievements() override;
    void ShowAchievementBoard() override { _service->ShowAchievementBoard(); }
    int GetNumericAchieveStep(NumericSteps steps) const override;
    void Achieve(const std::string& key) override { SetProgress(key, 1, 100); }
    void SetProgress(const std::string& key, int number, double progressPercentage) override;

private:
    std::string StoredKey(const std::string& key) const override { return GetPlatformDependentKey(key); }
    void OnLoaded(const std::vector<PlatformAchievement>& achievements);
};

}
