/*
 * Answers what daily gifts the player can collect, from MyInfo, the static tables and the clock.
 * Nothing is cached, so answers may change from one call to the next. The free reward rests on one
 * moment, NextFreeReward, and the attendance on the days left and the daily reset.
 */
#include "lobby/quests/daily/DailyGifts.h"

#include "engine/base/Clock.h"
#include "foundation/util/TimeUtility.h"
#include "online/player/MyInfo.h"
#include "online/requests/families/DailyRequests.h"
#include "staticdata/records/lobby/DailyFreeRewardSystemInfo.h"
#include "staticdata/records/lobby/TotalAttendanceEventInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

namespace UI2::Lobby::Quests {

using ::Common::StaticInfo::StaticInfoManager;
using ::Lobby::MyInfo;

std::shared_ptr<::Lobby::DailyFreeRewardModel> DailyGifts::Row() {
    const auto state = MyInfo::Instance()->RefreshDailyFreeRewardInfo;
    return state != nullptr ? state->DailyFreeReward : nullptr;
}

bool DailyGifts::IsRowUsedUp() {
    const int length =
        StaticInfoManager::Instance().GetDailyFreeRewardSystemInfo()->SystemData.MaxCompleteCount;
    // With a length of 5, counts 0 to 4 leave something to collect and 5 uses the row up. No row
    // is not a used-up one.
    return Row() != nullptr && Row()->CompleteCount >= length;
}

Engine::DateTime DailyGifts::NextFreeReward() {
    // A moment that never comes, so IsFreeRewardDue is false without a check of its own.
    if (Row() == nullptr)
        return Engine::DateTime::Maximum;
    if (IsRowUsedUp())
        return Foundation::LocalResetDaily::NextResetDaily(Row()->LastReceive,
                                                           MyInfo::Instance()->CountryTimeZone);
    const int wait = StaticInfoManager::Instance().GetDailyFreeRewardSystemInfo()->SystemData.IntervalSeconds;
    // Counted from the last gift: received at 10:00 with an interval of 3600 seconds, the next is
    // due at 11:00.
    return Row()->LastReceive + Engine::TimeSpan::FromSeconds(wait);
}

bool DailyGifts::IsFreeRewardDue() {
    return NextFreeReward() <= Engine::Clock::UtcNow();
}

bool DailyGifts::HasAttendanceDaysLeft() {
    const auto attendance = MyInfo::Instance()->AttendanceModel;
    // The null check comes first, as the count is read from the model further on. std::ssize keeps
    // the comparison signed.
    return attendance != nullptr && ::Lobby::DailyRequests::IsAttendanceEventOn() &&
           attendance->ReceiveRewardDays <
               std::ssize(StaticInfoManager::Instance().GetTotalAttendanceEventInfo()->RewardInfos);
}

bool DailyGifts::IsAttendanceDue() {
    const MyInfo& me = *MyInfo::Instance();
    // HasAttendanceDaysLeft has to come first: it is what rules out a null AttendanceModel before
    // ResetTime is read.
    return HasAttendanceDaysLeft() &&
           Foundation::LocalResetDaily::IsResetDaily(me.AttendanceModel->ResetTime, me.CountryTimeZone);
}

}
