#include "engine/device/Notifications.h"

#include "engine/base/Clock.h"

#include <algorithm>
#include <iterator>

namespace Engine {
namespace {

std::unique_ptr<INotifications>& InUse() {
    static std::unique_ptr<INotifications> notifications = std::make_unique<PracticeNotifications>();
    return notifications;
}

bool IsDue(const PracticeNotifications::Entry& entry) {
    return entry.Due <= Clock::UtcNow();
}

}

void PracticeNotifications::Schedule(const Notification& notification) {
    Cancel(notification.Id);
    _entries.push_back({notification, Clock::UtcNow() + notification.Delay});
}

void PracticeNotifications::Cancel(int id) {
    std::erase_if(_entries, [id](const Entry& entry) { return entry.Content.Id == id && !IsDue(entry); });
}

void PracticeNotifications::CancelAll() {
    std::erase_if(_entries, [](const Entry& entry) { return !IsDue(entry); });
}

void PracticeNotifications::RemoveShown() {
    std::erase_if(_entries, IsDue);
}

std::vector<PracticeNotifications::Entry> PracticeNotifications::Scheduled() const {
    std::vector<Entry> found;
    std::ranges::remove_copy_if(_entries, std::back_inserter(found), IsDue);
    return found;
}

std::vector<PracticeNotifications::Entry> PracticeNotifications::Shown() const {
    std::vector<Entry> found;
    std::ranges::copy_if(_entries, std::back_inserter(found), IsDue);
    return found;
}

void PracticeNotifications::Tap(int id) {
    const auto found = std::ranges::find_if(
        _entries, [id](const Entry& entry) { return entry.Content.Id == id && IsDue(entry); });
    if (found == _entries.end())
        return;
    _opening = found->Content.Data;
    _entries.erase(found);
}

INotifications& Notifications() {
    return *InUse();
}
void ReplaceNotifications(std::unique_ptr<INotifications> notifications) {
    InUse() = std::move(notifications);
}

}
