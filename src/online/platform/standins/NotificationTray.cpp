/*
 * Keeps scheduled notifications in a file so that they outlast the run. The constructor feeds the
 * stored ones back into the base class; afterwards each override lets the base class do the work
 * and then writes the whole state anew with Save. NewId writes nothing itself: its number reaches
 * the file with the next Save.
 */
#include "online/platform/standins/NotificationTray.h"

#include "engine/base/Clock.h"
#include "engine/reflect/Describe.h"
#include "online/platform/standins/StandInFile.h"

DESCRIBE_RECORD(::Notification::NotificationTray::Reminder, (), (Id, Text, Data, Due))
DESCRIBE_RECORD(::Notification::NotificationTray::Memory, (), (LastId, Reminders))

namespace Notification {
namespace {

constexpr const char* fileName = "PracticeNotifications";

}

NotificationTray::NotificationTray() {
    const auto memory = StandInFile::Load<Memory>(fileName);
    _lastId = memory.LastId;
    // Calls the base class, since the override would save after the first reminder and overwrite
    // the file while the rest are not yet restored. One that was due ten minutes ago gets a delay
    // of minus ten minutes.
    for (const Reminder& reminder : memory.Reminders)
        PracticeNotifications::Schedule({.Id = reminder.Id,
                                         .Delay = reminder.Due - Engine::Clock::UtcNow(),
                                         .Text = reminder.Text,
                                         .Data = reminder.Data});
}

void NotificationTray::Schedule(const Engine::Notification& notification) {
    PracticeNotifications::Schedule(notification);
    Save();
}

void NotificationTray::Cancel(int id) {
    // The count tells whether the id was found; cancelling an unknown one leaves the file alone.
    const size_t before = Scheduled().size();
    PracticeNotifications::Cancel(id);
    if (Scheduled().size() != before)
        Save();
}

void NotificationTray::CancelAll() {
    PracticeNotifications::CancelAll();
    Save();
}

void NotificationTray::RemoveShown() {
    PracticeNotifications::RemoveShown();
    Save();
}

std::vector<NotificationTray::Entry> NotificationTray::TakeDue() {
    // A copy, taken before RemoveShown empties the list. The banner asks about twice a second, so
    // the file is written only when something was due.
    std::vector<Entry> due = Shown();
    if (!due.empty())
        RemoveShown();
    return due;
}

void NotificationTray::Save() const {
    Memory memory{.LastId = _lastId};
    // Shown entries are stored too, so one that came due but was not yet taken returns in the next
    // run.
    for (const std::vector<Entry>& entries : {Scheduled(), Shown()})
        for (const auto& [content, due] : entries)
            memory.Reminders.push_back({content.Id, content.Text, content.Data, due});
    StandInFile::Save(fileName, memory);
}

}
