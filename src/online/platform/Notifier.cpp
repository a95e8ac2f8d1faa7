/*
 * Turns a name, a delay and a text into a notification on the phone, and leaves its id and due
 * time in the settings, so that the name alone is enough to cancel it. Notify asks CanNotify
 * first, then schedules, then stores the record. Cancel takes the record out again and hands its
 * id to the phone. While the night switch is off, the local time zone must be set before Notify,
 * or the reminder is dropped.
 */
#include "online/platform/Notifier.h"

#include "engine/OfThisRun.h"
#include "engine/base/Clock.h"
#include "engine/device/Notifications.h"
#include "engine/device/SettingsStore.h"
#include "engine/reflect/Describe.h"
#include "foundation/core/Debug.h"
#include "foundation/util/StoredJson.h"

// These names become the keys in the settings, so renaming an enumerator puts a record stored
// under the old name out of reach.
DESCRIBE_ENUM(::Notification::Types,
              (EnticeUser, EnticeUser24, Attendance_1, Attendance_2, Attendance_temp1, Attendance_temp2,
               NewElixirCollectIsFull, NewElixirCollectRefilled, ExpeditionReady, ExpeditionFinish,
               TimeElixirIsFull, WhyNotActiveCubeSlot, CanOpenCubeSlot))
DESCRIBE_ENUM(::Notification::ExpeditionReady,
              (ExpeditionReadySlot1, ExpeditionReadySlot2, ExpeditionReadySlot3, ExpeditionReadySlot4,
               ExpeditionReadySlot5, ExpeditionReadySlot6))
DESCRIBE_ENUM(::Notification::ExpeditionFinish,
              (ExpeditionFinishSlot1, ExpeditionFinishSlot2, ExpeditionFinishSlot3, ExpeditionFinishSlot4,
               ExpeditionFinishSlot5, ExpeditionFinishSlot6))
DESCRIBE_RECORD(::Notification::Notifier::PrefsData, (), (Id, DisplayTime))

namespace Notification {

using Engine::DateTime;
using Engine::Notifications;
using Engine::SettingsStore;

namespace {

constexpr const char* nightKey = "IsUseNightNotification";
// Lies outside the range of real offsets, whereas 0 would mean UTC itself.
constexpr int noTimezone = -99;

struct Timezone {
    int Hours = noTimezone;
};

int& LocalTimezone() {
    return Engine::OfThisRun<Timezone>().Hours;
}

// Reads before it removes, so that a record is used at most once.
std::optional<Notifier::PrefsData> TakeRecord(const std::string& name) {
    auto record = Foundation::StoredJson::Get<Notifier::PrefsData>(name);
    SettingsStore::Shared().Remove(name);
    return record;
}

}

Notifier::Name::Name(Types type) : Text(Engine::EnumName(type)) {}

Notifier::Name::Name(ExpeditionReady slot) : Text(Engine::EnumName(slot)) {}

Notifier::Name::Name(ExpeditionFinish slot) : Text(Engine::EnumName(slot)) {}

void Notifier::Notify(const Name& name, DateTime now, Engine::TimeSpan delay, const std::string& text) {
    if (!CanNotify(now + delay)) {
        Debug::LogFormat("Notification disabled. {} {} {} {}", name.Text, now.ToIsoText(),
                         delay.Format(R"(d\.hh\:mm\:ss)"), LocalTimezone());
        return;
    }
    const PrefsData record{Notifications().NewId(), now + delay};
    Notifications().Schedule({
        .Id = record.Id,
        .Delay = delay,
        .Text = text,
        .Ticker = text,
        .Data = "notification created at " + name.Text,
        .VibrationPattern = {500, 500, 500, 500, 500, 500},
        .LightColour = {0, 0, 1, 1},
        .LightOnMilliseconds = 1000,
        .LightOffMilliseconds = 1000,
        .SmallIcon = "event",
        .SmallIconColour = {0, 0.5f, 0, 1},
        .LargeIcon = "app_icon",
        .Important = true,
    });
    // Each name has room for one record. A second Notify under the same name overwrites the first
    // id, so cancel the name before scheduling it anew.
    Foundation::StoredJson::Set(name.Text, record);
}

// With the night switch on, any hour will do and the time zone is not needed. Otherwise the hour
// of the due time decides, not that of now: at an offset of 9, 11:59 UTC is hour 20 and passes,
// while 12:00 UTC is hour 21 and counts as night.
bool Notifier::CanNotify(DateTime due) {
    const int timezone = LocalTimezone();
    return IsUseNightNotification() ||
           (timezone != noTimezone && !IsNight((due + Engine::TimeSpan::FromHours(timezone)).Hour()));
}

// A record whose time has passed is removed too, but its id is not handed to the phone.
void Notifier::Cancel(const Name& name) {
    if (const auto record = TakeRecord(name.Text); record && record->DisplayTime > Engine::Clock::UtcNow())
        Cancel(record->Id);
}

// The id 0 is All, so it cannot stand for a single reminder.
void Notifier::Cancel(int id) {
    if (id == All)
        Notifications().CancelAll();
    else
        Notifications().Cancel(id);
}

void Notifier::CancelAllDisplayedNotifications() {
    Notifications().RemoveShown();
}

void Notifier::SetLocalTimezone(int hours) {
    LocalTimezone() = hours;
}

bool Notifier::IsUseNightNotification() {
    return SettingsStore::Shared().Get(nightKey, false);
}

void Notifier::SetUseNightNotification(bool use) {
    SettingsStore::Shared().Set(nightKey, use);
}

}
