#pragma once

// The reminders that the phone shows while the player is away.
namespace Notification {

class Notifier {
public:
    static constexpr int All = 0;
    static void Cancel(int id);

    // Whole hours ahead of UTC; -99 until the lobby is entered.
    static inline int LocalTimezone = -99;
};

// Follows the life of the app: a player who is here needs no reminder.
class Manager {
public:
    static void Init();
    static void OnApplicationPause(bool paused);
};

}
