#pragma once

#include "engine/base/DateTime.h"
#include "staticdata/locale/LocaleType.h"

#include <vector>

namespace Common::StaticData::Event {

struct ClientInfo {
    int AddNotificationHours = 0; // until the reminder
    LocaleType NotificationMessage;
};

struct AttendanceEventTimeInfo {
    bool IsEnableEvent(Engine::DateTime utcNow) const { return BeginTime <= utcNow && utcNow <= EndTime; }

    Engine::DateTime BeginTime;
    Engine::DateTime EndTime;
};

struct AttendanceRewardInfo {
    int Day = 0;      // from 1
    int RewardId = 0; // in AttendanceRewardInfos
};

// A gift for each day on which the player comes.
struct TotalAttendanceEventInfo {
    Event::ClientInfo ClientInfo;
    AttendanceEventTimeInfo EventTime;
    std::vector<AttendanceRewardInfo> RewardInfos;
};

}
