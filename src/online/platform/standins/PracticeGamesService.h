#pragma once

#include "engine/base/Ref.h"
#include "online/platform/GamesService.h"
#include "online/platform/standins/PracticeQuestion.h"

#include <map>

namespace Social {

// For devices without a store. It asks once whether the game may sign in, and remembers a yes and the
// achievements in a file. Unless that file names another, every device has the same owner, so an account can
// be moved from one to another.
class PracticeGamesService : public Engine::Object, public IGamesService {
public:
    struct Memory {
        std::string Owner = "practice-player";
        bool Allowed = false;
        std::map<std::string, double> Percents;
    };

    PracticeGamesService();

    bool IsSignedIn() const override { return _signedIn; }
    void SignIn(std::function<void(bool, const std::string&)> done) override;
    void SignOut() override;
    std::string PlayerId() const override { return _signedIn ? _memory.Owner : ""; }
    std::string IdToken() const override { return _signedIn ? "practice-token" : ""; }
    void GetStats(std::function<void(Status)> done) override {
        done(_signedIn ? Status::Success : Status::SignInRequired);
    }

    void LoadAchievements(std::function<void(const std::vector<PlatformAchievement>&)> done) override;
    void LoadDescriptions(std::function<void(const std::vector<AchievementDescription>&)> done) override;
    void ReportProgress(const std::string& id, double percent, std::function<void(bool)> done) override;
    void ShowAchievementBoard() override;

    double PercentOf(const std::string& id) const;

    PracticeQuestion::Answer Answer = PracticeQuestion::Answer::Ask;

private:
    bool _signedIn = false;
    Memory _memory;
};

}
