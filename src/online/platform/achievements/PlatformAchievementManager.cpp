/*
 * Passes each call on to a controller that exists only after Initialize, and answers for it until
 * then. Initialize creates the Android controller and at once asks it to load, so callers need not
 * do so themselves.
 */
#include "online/platform/achievements/PlatformAchievementManager.h"

#include "engine/OfThisRun.h"
#include "foundation/core/Debug.h"

namespace Social {

PlatformAchievementManager& PlatformAchievementManager::Instance() {
    return Engine::OfThisStart<PlatformAchievementManager>();
}

void PlatformAchievementManager::Initialize(std::shared_ptr<IGamesService> service) {
    // A second call keeps the first controller and its progress, and drops the new service.
    if (IsInitialized()) {
        Debug::LogError("Already initialzed!");
        return;
    }
    // Must come before LoadAchievements, which does nothing without a controller.
    _controller = std::make_unique<AndroidAchievementController>(std::move(service));
    LoadAchievements();
}

void PlatformAchievementManager::LoadAchievements() {
    if (IsInitialized())
        _controller->LoadAchievements();
}

void PlatformAchievementManager::ShowAchievementBoard() {
    if (IsInitialized())
        _controller->ShowAchievementBoard();
}

void PlatformAchievementManager::Achieve(const std::string& key) {
    if (IsInitialized())
        _controller->Achieve(key);
}

void PlatformAchievementManager::SetProgress(const std::string& key, int number, double progressPercentage) {
    if (IsInitialized())
        _controller->SetProgress(key, number, progressPercentage);
}

int PlatformAchievementManager::GetNumericAchieveStep(NumericSteps steps) const {
    // 0 stands for the first rung, so a caller may use the answer as an index into any ladder that
    // is not empty.
    return IsInitialized() ? _controller->GetNumericAchieveStep(steps) : 0;
}

int PlatformAchievementManager::GetProgressNumber(const std::string& key, int maxValue) const {
    return IsInitialized() ? _controller->GetProgressNumber(key, maxValue) : 0;
}

}
