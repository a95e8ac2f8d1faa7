#pragma once

#include "engine/base/DateTime.h"
#include "engine/math/Colour.h"

#include <memory>
#include <optional>
#include <string>
#include <utility>
#include <vector>

namespace Engine {

// A reminder that the phone itself shows later, whether the client runs then or not.
struct Notification {
    int Id = 0;
    TimeSpan Delay;
    std::string Title;
    std::string Text;
    std::string Ticker; // runs through the status bar
    std::string Data;   // comes back when the player taps it

    bool Sound = true;
    std::vector<int> VibrationPattern; // milliseconds on and off in turn; empty does not vibrate
    Colour LightColour;                // clear leaves the light off
    int LightOnMilliseconds = 0;
    int LightOffMilliseconds = 0;

    std::string SmallIcon;
    Colour SmallIconColour;
    std::string LargeIcon;
    bool Exact = false;     // an inexact one may come some minutes late and saves the battery
    bool Important = false; // shows itself over other apps
};

class INotifications {
public:
    virtual ~INotifications() = default;

    virtual int NewId() = 0; // never 0
    // Takes the place of a scheduled one with the same id.
    virtual void Schedule(const Notification& notification) = 0;
    virtual void Cancel(int id) = 0;
    virtual void CancelAll() = 0;
    // Takes those that have been shown off the phone's list.
    virtual void RemoveShown() = 0;

    // The data of the one whose tap started the app or brought it back; none when it was opened otherwise.
    // Asked once for each start and return.
    virtual std::optional<std::string> TakeOpening() = 0;
};

// Keeps what it is asked and shows nothing.
class PracticeNotifications : public INotifications {
public:
    struct Entry {
        Notification Content;
        DateTime Due;
    };

    int NewId() override { return ++_lastId; }
    void Schedule(const Notification& notification) override;
    void Cancel(int id) override;
    void CancelAll() override;
    void RemoveShown() override;
    std::optional<std::string> TakeOpening() override { return std::exchange(_opening, std::nullopt); }

    // Those still to come, and those that the player finds on the phone by now.
    std::vector<Entry> Scheduled() const;
    std::vector<Entry> Shown() const;
    // The player taps a shown one.
    void Tap(int id);

private:
    std::vector<Entry> _entries;
    std::optional<std::string> _opening;
    int _lastId = 0;
};

// Those of the phone: practice ones until the program or a test names others.
INotifications& Notifications();
void ReplaceNotifications(std::unique_ptr<INotifications> notifications);

}
