#pragma once

#include "engine/base/DateTime.h"

#include <string>

// The reminders that the phone shows while the player is away.
namespace Notification {

enum class Types {
    EnticeUser,
    EnticeUser24,
    Attendance_1,
    Attendance_2,
    Attendance_temp1, // no longer scheduled, but still cancelled
    Attendance_temp2,
    NewElixirCollectIsFull,
    NewElixirCollectRefilled,
    ExpeditionReady,
    ExpeditionFinish,
    TimeElixirIsFull,
    WhyNotActiveCubeSlot,
    CanOpenCubeSlot,
};
enum class ExpeditionReady {
    ExpeditionReadySlot1,
    ExpeditionReadySlot2,
    ExpeditionReadySlot3,
    ExpeditionReadySlot4,
    ExpeditionReadySlot5,
    ExpeditionReadySlot6
};
enum class ExpeditionFinish {
    ExpeditionFinishSlot1,
    ExpeditionFinishSlot2,
    ExpeditionFinishSlot3,
    ExpeditionFinishSlot4,
    ExpeditionFinishSlot5,
    ExpeditionFinishSlot6
};

// Schedules and cancels single reminders. Under the name of each, the settings hold what it takes to cancel
// it in a later run. What to remind of, and whether at all, is the Manager's business.
class Notifier {
public:
    struct Name {
        Name(Types type);
        Name(ExpeditionReady slot);
        Name(ExpeditionFinish slot);

        std::string Text;
    };
    struct PrefsData {
        int Id = 0;
        Engine::DateTime DisplayTime;
    };

    // One that would come at night, or before the time zone is known, is dropped.
    static void Notify(const Name& name, Engine::DateTime now, Engine::TimeSpan delay,
                       const std::string& text);
    static bool CanNotify(Engine::DateTime due);
    static bool IsNight(int hour) { return hour >= 21 || hour < 8; }

    static void Cancel(const Name& name);
    static constexpr int All = 0;
    static void Cancel(int id);
    static void CancelAllDisplayedNotifications();

    // Whole hours ahead of UTC; told at each login.
    static void SetLocalTimezone(int hours);

    // The player's choice, which lives in the settings.
    static bool IsUseNightNotification();
    static void SetUseNightNotification(bool use);
};

}
