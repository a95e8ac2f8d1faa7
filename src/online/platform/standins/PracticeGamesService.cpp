/*
 * Acts as a games account whose permission and achievement progress live in a file. The
 * constructor loads that memory, and signing in, signing out and new progress write it back.
 * _signedIn is not stored, so each run starts signed out and has to call SignIn, which a
 * remembered permission answers without a question. The callbacks for achievements, descriptions
 * and progress run before their methods return.
 */
#include "online/platform/standins/PracticeGamesService.h"

#include "engine/reflect/Describe.h"
#include "foundation/util/FormatText.h"
#include "online/platform/achievements/AchievementIds.h"
#include "online/platform/standins/StandInFile.h"
#include "staticdata/locale/LocaleType.h"
#include "ui/popups/PlainMessage.h"

#include <algorithm>

DESCRIBE_RECORD(Social::PracticeGamesService::Memory, (), (Owner, Allowed, Percents))

namespace Social {

using Common::LocaleType;

namespace {

constexpr const char* fileName = "PracticeGamesService";

std::string TitleOf(const std::string& id) {
    return LocaleType("Practice.Games." + id).GetValue();
}

}

PracticeGamesService::PracticeGamesService() : _memory(StandInFile::Load<Memory>(fileName)) {}

void PracticeGamesService::SignIn(std::function<void(bool, const std::string&)> done) {
    const PracticeQuestion question{.Title = LocaleType("Practice.Games.Title").GetValue(),
                                    .Message = LocaleType("Practice.Games.SignIn").GetValue(),
                                    .YesText = LocaleType("Practice.Games.Allow").GetValue()};
    // With a remembered yes Put calls back at once, before SignIn returns. Otherwise Answer
    // decides, and its default of Ask opens the box.
    question.Put(_memory.Allowed ? PracticeQuestion::Answer::Yes : Answer,
                 [self = Engine::Ref<PracticeGamesService>(this), done](PracticeQuestion::Answer answer) {
                     const bool yes = answer == PracticeQuestion::Answer::Yes;
                     // The box can outlive this object, so self is tested before its members are
                     // touched.
                     if (self && yes) {
                         self->_signedIn = self->_memory.Allowed = true;
                         StandInFile::Save(fileName, self->_memory);
                     }
                     done(yes, yes ? "" : UserCanceledError);
                 });
}

void PracticeGamesService::SignOut() {
    // Forgets the permission as well, so the next SignIn asks again. The progress stays.
    _signedIn = _memory.Allowed = false;
    StandInFile::Save(fileName, _memory);
}

double PracticeGamesService::PercentOf(const std::string& id) const {
    // An achievement that was never reported has no entry and counts as 0.
    const auto found = _memory.Percents.find(id);
    return found == _memory.Percents.end() ? 0 : found->second;
}

void PracticeGamesService::LoadAchievements(
    std::function<void(const std::vector<PlatformAchievement>&)> done) {
    std::vector<PlatformAchievement> achievements;
    // Goes by the fixed list of ids and not by the stored entries, so untouched achievements are
    // listed too, with 0 percent. 99.9 is not yet completed.
    for (const char* id : AchievementIds::All)
        achievements.push_back(
            {.Id = id, .PercentCompleted = PercentOf(id), .Completed = PercentOf(id) >= 100});
    done(achievements);
}

void PracticeGamesService::LoadDescriptions(
    std::function<void(const std::vector<AchievementDescription>&)> done) {
    std::vector<AchievementDescription> descriptions;
    for (const char* id : AchievementIds::All)
        descriptions.push_back({.Id = id, .Title = TitleOf(id)});
    done(descriptions);
}

// Like the real ones it never takes progress back.
void PracticeGamesService::ReportProgress(const std::string& id, double percent,
                                          std::function<void(bool)> done) {
    // After 40 a report of 30 changes nothing, and once 100 is reached no later report counts.
    // Such a report also saves the file a write, yet done still gets true, as it only tells
    // whether the player is signed in.
    if (_signedIn && percent > PercentOf(id) && PercentOf(id) < 100) {
        _memory.Percents[id] = percent;
        StandInFile::Save(fileName, _memory);
    }
    done(_signedIn);
}

void PracticeGamesService::ShowAchievementBoard() {
    std::string lines;
    // Progress may be stored above 100, as when 120 follows 80, so the board caps it.
    for (const char* id : AchievementIds::All)
        lines += Foundation::FormatText("{0}  <b>{1:0}%</b>\n", TitleOf(id), std::min(PercentOf(id), 100.0));
    // Takes off the last line break. This needs at least one id in the list, since pop_back must
    // not be called on an empty string.
    lines.pop_back();
    UI2::OpenPlainMessage(lines, LocaleType("Practice.Games.Title").GetValue());
}

}
