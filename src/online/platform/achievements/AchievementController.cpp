/*
 * Loads achievements from the games service into maps of percentages, and answers questions about
 * progress from those maps without asking the service again. LoadAchievements starts the request,
 * OnLoaded fills the maps when the answer comes, and FinishLoading then tells the rest of the
 * game. The Android controller also keeps the achievements themselves and reports each accepted
 * change to the service. The iOS one changes only its own map, under keys in another form.
 */
#include "online/platform/achievements/AchievementController.h"

#include "foundation/events/EventAttributeType.h"
#include "foundation/events/EventSystem.h"

#include <cmath>

namespace Social {

// Turns a percentage back into a count: 30 percent of 10 gives 3. It rounds rather than truncates,
// because a percentage made by a division may lie a hair below the exact value and would lose one.
// An unknown key counts as 0.
int IAchievementController::GetProgressNumber(const std::string& key, int maxValue) const {
    const auto found = _progressValues.find(StoredKey(key));
    return found == _progressValues.end() ? 0 : static_cast<int>(std::lrint(found->second / 100 * maxValue));
}

void IAchievementController::FinishLoading() {
    // Set before the event goes out, so that a handler which names a missing achievement already
    // gets an error in the log.
    _initialized = true;
    Events::Send(Events::EventAttributeType::OnPlatformAchievementLoaded);
}

void IAchievementController::Complain(const std::string& text) const {
    if (_initialized)
        Debug::LogError(LogPrefix + text);
    else
        Debug::Log(LogPrefix + text);
}

void AndroidAchievementController::LoadAchievements() {
    Debug::LogFormat("{}Try Load Achievements, user authenticated : {}", LogPrefix, _service->IsSignedIn());
    _service->LoadAchievements(
        [self = Engine::Ref<AndroidAchievementController>(this)](const auto& achievements) {
            // The answer may come after the controller has gone, so the reference is tested first.
            if (self)
                self->OnLoaded(achievements);
        });
}

void AndroidAchievementController::OnLoaded(const std::vector<PlatformAchievement>& achievements) {
    // Both maps get the same keys, which GetNumericAchieveStep relies on when it calls at(). As
    // emplace keeps the entry that is there, a duplicate id is logged, and loading again does not
    // overwrite progress that was set since.
    for (const PlatformAchievement& achievement : achievements) {
        if (!_achievements.emplace(achievement.Id, achievement).second)
            Complain("Already contains Achievement " + achievement.Id + "!");
        if (!_progressValues.emplace(achievement.Id, achievement.PercentCompleted).second)
            Complain("Already contains ProgressValue " + achievement.Id);
    }
    FinishLoading();
    LogAll();
}

void AndroidAchievementController::ShowAchievementBoard() {
    _service->ShowAchievementBoard();
    LogAll();
}

// Counts the complete rungs from the lowest up and stops at the first open one: with 100, 100 and
// 40 percent the answer is 2. A missing rung met on the way gives 0, even after complete ones. A
// percentage may exceed 100, hence the test for less than 100.
int AndroidAchievementController::GetNumericAchieveStep(NumericSteps steps) const {
    int index = 0;
    for (const NumericStep& step : steps) {
        if (!_achievements.contains(step.Key)) {
            Complain(fmt::format("{} not found, number : {}", step.Key, step.Number));
            return 0;
        }
        if (_progressValues.at(step.Key) < 100)
            break;
        ++index;
    }
    return index;
}

void AndroidAchievementController::Achieve(const std::string& key) {
    const auto found = _achievements.find(key);
    if (found == _achievements.end())
        Complain("Achievement not found, key : " + key);
    else
        Report("Achieve", found->second, 100);
}

void AndroidAchievementController::SetProgress(const std::string& key, int number,
                                               double progressPercentage) {
    Debug::LogFormat("{}Try set progress, key : {}, number : {}, progress : {}", LogPrefix, key, number,
                     progressPercentage);
    const auto found = _achievements.find(key);
    // Completed is what the service said at loading. Such an achievement is left alone here, while
    // Achieve reports it again.
    if (found == _achievements.end())
        Complain(fmt::format("Achievement not found, key : {}, progress ; {}", key, progressPercentage));
    else if (!found->second.Completed)
        Report("SetProgress", found->second, progressPercentage);
}

void AndroidAchievementController::Report(const char* what, PlatformAchievement& achievement,
                                          double percent) {
    // Both copies change before the service has answered, so the next read sees the new value. A
    // failed report is logged and does not take it back.
    _progressValues[achievement.Id] = achievement.PercentCompleted = percent;
    // The id is captured by value because the callback may run later; it does not touch the
    // controller and so needs no reference to it.
    _service->ReportProgress(achievement.Id, percent, [what, id = achievement.Id](bool success) {
        Debug::LogFormat("{}{} {} callback : {}", LogPrefix, what, id, success);
    });
}

void AndroidAchievementController::LogAll() const {
    for (const auto& [id, achievement] : _achievements)
        Debug::LogFormat("{}{} completed : {}, percentCompleted : {}, lastReportedDate :{}", LogPrefix, id,
                         achievement.Completed, achievement.PercentCompleted,
                         achievement.LastReportedDate.ToIsoText());
}

// For example, "kill-5" becomes "grp.kill5".
std::string IosAchievementController::GetPlatformDependentKey(std::string key) {
    std::erase(key, '-');
    return "grp." + key;
}

void IosAchievementController::LoadAchievements() {
    _service->LoadDescriptions([](const std::vector<AchievementDescription>& descriptions) {
        int index = 0;
        for (const AchievementDescription& one : descriptions)
            Debug::LogFormat("{} AchievementDescription : {}, Id : {}, Title : {}, Desc1 : {}, Desc2 : {}",
                             LogPrefix, index++, one.Id, one.Title, one.AchievedDescription,
                             one.UnachievedDescription);
    });
    _service->LoadAchievements(
        [self = Engine::Ref<IosAchievementController>(this)](const auto& achievements) {
            if (self)
                self->OnLoaded(achievements);
        });
}

void IosAchievementController::OnLoaded(const std::vector<PlatformAchievement>& achievements) {
    // An empty answer does not count as loaded: FinishLoading is not reached and no event is sent.
    if (achievements.empty()) {
        Debug::LogFormat("{}No Achievements.", LogPrefix);
        return;
    }
    // The service's ids go in unchanged, so a lookup through StoredKey finds them only if they
    // already have that form.
    for (const PlatformAchievement& achievement : achievements)
        if (_progressValues.emplace(achievement.Id, achievement.PercentCompleted).second)
            Debug::LogFormat("{}Achievement loaded, {}", LogPrefix, achievement.Id);
    FinishLoading();
    for (const auto& [id, percent] : _progressValues)
        Debug::LogFormat("{}{} progress : {}", LogPrefix, id, percent);
}

int IosAchievementController::GetNumericAchieveStep(NumericSteps steps) const {
    int index = 0;
    for (const NumericStep& step : steps) {
        const auto found = _progressValues.find(StoredKey(step.Key));
        if (found == _progressValues.end())
            Debug::LogFormat("{}No {} progressValue.", LogPrefix, StoredKey(step.Key));
        // Unlike on Android, a missing rung ends the count but keeps what was counted before it.
        if (found == _progressValues.end() || found->second < 100)
            break;
        ++index;
    }
    return index;
}

void IosAchievementController::SetProgress(const std::string& key, int, double progressPercentage) {
    // A missing key is created at 0 and then set, so progress can be kept before loading;
    // OnLoaded's emplace will not replace it. Once at 100 or more, the value no longer changes.
    if (double& percent = _progressValues[StoredKey(key)]; percent < 100)
        percent = progressPercentage;
}

}
