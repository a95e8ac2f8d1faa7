/*
 * Describes the attendance event to the reflection layer: its reminder, its running time and the
 * reward of each day, joined in one record.
 */
#include "staticdata/records/lobby/TotalAttendanceEventInfo.h"

#include "engine/reflect/Describe.h"

using namespace Common::StaticData::Event;

DESCRIBE_RECORD(ClientInfo, (), (AddNotificationHours, NotificationMessage))
DESCRIBE_RECORD(AttendanceEventTimeInfo, (), (BeginTime, EndTime))
DESCRIBE_RECORD(AttendanceRewardInfo, (), (Day, RewardId))
DESCRIBE_RECORD(TotalAttendanceEventInfo, (), (ClientInfo, EventTime, RewardInfos))
