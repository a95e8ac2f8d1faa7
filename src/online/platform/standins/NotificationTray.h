#pragma once

#include "engine/device/Notifications.h"

namespace Notification {

// Practice notifications that outlast the run in a file, for a NotificationBanner to show.
class NotificationTray final : public Engine::PracticeNotifications {
public:
    struct Reminder {
        int Id = 0;
        std::string Text;
        std::string Data;
        Engine::DateTime Due;
    };
    struct Memory {
        int LastId = 0; // the settings of an earlier run still hold ids
        std::vector<Reminder> Reminders;
    };

    NotificationTray();

    int NewId() override { return ++_lastId; }
    void Schedule(const Engine::Notification& notification) override;
    void Cancel(int id) override;
    void CancelAll() override;
    void RemoveShown() override;
    std::optional<std::string> TakeOpening() override { return std::exchange(_opening, std::nullopt); }

    // Takes out all whose time has come.
    std::vector<Entry> TakeDue();
    // The player has pressed it.
    void Open(const Engine::Notification& notification) { _opening = notification.Data; }

private:
    void Save() const;

    int _lastId = 0;
    std::optional<std::string> _opening;
};

}
