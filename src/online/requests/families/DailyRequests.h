#pragma once

#include "engine/base/DateTime.h"
#include "online/requests/RepeatedQuestion.h"
#include "online/requests/RequestFamily.h"
#include "online/service/models/MissionModels.h"

namespace Lobby {

// What time brings: the free gifts of a day, the gift for each day of attendance, and the periodic missions.
// Its watcher fetches them anew, and the events too, when a day begins while the lobby is open.
class DailyRequests final : public RequestFamily {
public:
    using RequestFamily::RequestFamily;

    void RefreshDailyFreeReward();
    // After so many seconds of real time.
    Engine::Routine RefreshDailyFreeReward(float seconds);
    void ReceiveDailyFreeReward();

    static bool IsAttendanceEventOn();
    void RefreshAttendanceEvent();
    void ReceiveAttendanceEvent();
    // Of the gift that follows so many days.
    static void ScheduleAttendanceReminder(int receiveDays);

    void RefreshPeriodicMission(int id);
    void RewardPeriodicMission(int id);
    void ResetPeriodicMission(int id);

    void RestartWatcher();
    void StopWatcher();

    void Release() override;
    const HttpMessageHandlers& GetHttpMessageHandlers() const override;

private:
    Engine::Routine CheckRefreshResetDaily();
    void RefreshWhatANewDayChanges();

    void OnRefreshDailyFreeReward(const std::shared_ptr<RefreshDailyFreeRewardModel>& reply);
    void OnReceiveDailyFreeReward(const ReceiveDailyFreeRewardModel& reply);
    void OnRefreshAttendanceEvent(const std::shared_ptr<AttendanceModel>& reply);
    void OnReceiveAttendanceEvent(const std::shared_ptr<AttendanceRewardModel>& reply);
    void CheckAttendaceNotification(int receiveDays);
    void TakeGift(const RewardModel& gift);
    void OpenCubesOf(const RewardModel& reward);

    void OnRefreshPeriodicMission(const std::shared_ptr<PeriodicMissionModel>& reply);
    void OnRewardPeriodicMission(const RewardMissionModel& reply);
    void OnResetPeriodicMission(const ResetPeriodicMissionModel& reply);

    Engine::RoutineHandle _checkRefreshResetDaily;
    RepeatedQuestion _forNewGifts{10};
    RepeatedQuestion _forTheCalendar{10};
    Engine::DateTime _calendarSeenAt; // once a day is enough, as its gift may lie there until midnight
    bool _isCalendarMissing = false;  // its answer got lost, and the quests' button waits for it
    bool _areGiftsMissing = false;    // the same
};

}
