#pragma once

#include "engine/base/DateTime.h"

#include <functional>
#include <string>
#include <vector>

namespace Social {

struct PlatformAchievement {
    std::string Id;
    double PercentCompleted = 0;
    bool Completed = false;
    Engine::DateTime LastReportedDate;
};

struct AchievementDescription {
    std::string Id;
    std::string Title;
    std::string AchievedDescription;
    std::string UnachievedDescription;
};

// The store's games service, which knows who the phone's owner is and keeps their achievements. It calls back
// on the main thread, at once or later, and always.
class IGamesService {
public:
    // The message of a sign-in that the player has called off.
    static constexpr const char* UserCanceledError = "Authentication canceled";
    enum class Status { Success, SignInRequired = 4 };

    virtual ~IGamesService() = default;

    virtual bool IsSignedIn() const = 0;
    virtual void SignIn(std::function<void(bool success, const std::string& message)> done) = 0;
    virtual void SignOut() = 0;
    // Both are empty when the service cannot tell.
    virtual std::string PlayerId() const = 0;
    virtual std::string IdToken() const = 0;
    // Finds out whether the player has signed out elsewhere.
    virtual void GetStats(std::function<void(Status)> done) = 0;

    virtual void LoadAchievements(std::function<void(const std::vector<PlatformAchievement>&)> done) = 0;
    virtual void LoadDescriptions(std::function<void(const std::vector<AchievementDescription>&)> done) = 0;
    virtual void ReportProgress(const std::string& id, double percent,
                                std::function<void(bool success)> done) = 0;
    virtual void ShowAchievementBoard() = 0;
};

}
