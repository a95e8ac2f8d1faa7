#include "foundation/util/TimeUtility.h"
#include "practice/lobby/families/Families.h"
#include "staticdata/records/lobby/AdsRewardInfo.h"
#include "staticdata/records/lobby/DailyFreeRewardSystemInfo.h"
#include "staticdata/records/lobby/TotalAttendanceEventInfo.h"
#include "staticdata/records/lobby/VipInfo.h"
#include "staticdata/records/mission/MissionRewardInfo.h"

namespace Practice::Service {

using namespace Lobby;
using enum LobbyErrors;
using Engine::DateTime;
using Engine::TimeSpan;

namespace {

RefreshDailyFreeRewardModel FreeGifts(Call& call) {
    const DateTime midnight = Foundation::LocalResetDaily::NextResetDaily(call.Now, call.Me.Timezone);
    return {.DailyFreeReward = Shared(call.Me.FreeGifts),
            .NextResetDailySeconds = int64_t((midnight - call.Now).TotalSeconds())};
}

ReceiveDailyFreeRewardModel TakeFreeGift(Call& call) {
    DailyFreeRewardModel& row = call.Me.FreeGifts;
    const auto rules = call.Data.GetDailyFreeRewardSystemInfo()->SystemData;
    Require(row.CompleteCount < rules.MaxCompleteCount, ReachedMaxCount);
    Require(row.LastReceive + TimeSpan::FromSeconds(rules.IntervalSeconds) <= call.Now, NotDone);
    RewardModel reward;
    call.Grant(*call.Data.GetNextDailyFreeRewardInfo(row.BeginId, row.CompleteCount++), reward);
    row.LastReceive = call.Now;
    return {.DailyFreeReward = Shared(row), .Reward = Shared(reward)};
}

AttendanceModel Attendance(Call& call) {
    return {.ReceiveRewardDays = call.Me.AttendedDays,
            .IsChangeDays = call.IsNewDaySince(call.Me.LastAttendance),
            .ResetTime = call.Me.LastAttendance};
}

AttendanceRewardModel Attend(Call& call) {
    const auto event = call.Data.GetTotalAttendanceEventInfo();
    Require(event->EventTime.IsEnableEvent(call.Now), NoSeason);
    Require(call.Me.AttendedDays < std::ssize(event->RewardInfos), ReachedMaxCount);
    Require(call.IsNewDaySince(call.Me.LastAttendance), ProcessedAlready);
    RewardModel reward;
    call.Grant(*call.Data.AttendanceRewardInfos()[event->RewardInfos[call.Me.AttendedDays++].RewardId],
               reward);
    call.Me.LastAttendance = call.Now;
    return {.ReceiveRewardDays = call.Me.AttendedDays, .ResetTime = call.Now, .Reward = Shared(reward)};
}

StatusAdsModel Ads(Call& call) {
    return {.LastReceive = call.Me.LastAd};
}

// The date moves by one interval, so that the rewards that have piled up beside this one stay.
RewardAdsModel PayAd(Call& call) {
    const auto ad = call.Data.AdsRewardInfos()[Common::StaticData::AdsRewardInfo::OnlyId];
    DateTime& last = call.Me.LastAd;
    const int piled = last == DateTime::Minimum ? 1 : ad->AccumulateCount;
    last = std::max(last, call.Now - TimeSpan::FromSeconds(ad->RefillInterval * piled)) +
           TimeSpan::FromSeconds(ad->RefillInterval);
    Require(last <= call.Now, NotDone);
    call.Grant({.Gold = call.World.Random.NextRange(ad->MinGold, ad->MaxGold), .Jewels = ad->Jewel});
    return {.NumericPlayerInfo = call.Wallet(), .ProgressChanges = call.Counted, .LastReceive = last};
}

VipGiftModel TakeVipGift(Call& call) {
    Require(call.Me.VipEnd.Date() >= call.Now.Date(), NeedPermission);
    Require(!std::exchange(call.Me.Today.paidVip, true), ProcessedAlready);
    const auto gift = call.Data.GetVipInfo()->Vip;
    call.Grant({gift.GiftGold, gift.GiftJewel, gift.GiftCubePiece, gift.GiftTimeElixir});
    return {.DailyReward = Shared(call.Me.Today),
            .NumericPlayerInfo = call.Wallet(),
            .ProgressChanges = call.Counted};
}

}

void Gifts::Settle(Ledger& books) {
    Player& me = books.Me;
    if (books.IsNewDaySince(me.Today.dtmUpdatedDaily)) {
        me.Today = {.oidAccount = me.Pid, .dtmUpdatedDaily = books.Now};
        me.BonusGoldToday = 0;
    }

    DailyFreeRewardModel& row = me.FreeGifts;
    const int rowLength = books.Data.GetDailyFreeRewardSystemInfo()->SystemData.MaxCompleteCount;
    if (row.BeginId == 0)
        row = {me.Pid, (*books.Data.DailyFreeRewardInfo().GetList().begin())->Id, 0, NotSet};
    else if (row.CompleteCount == rowLength && books.IsNewDaySince(row.LastReceive))
        row = {me.Pid, books.Data.GetNextDailyFreeRewardInfo(row.BeginId, rowLength)->Id, 0, NotSet};
}

Routes Gifts::Paths() {
    return {
        Serve<&FreeGifts>(Path::RefreshDailyFreeReward),
        Serve<&TakeFreeGift>(Path::ReceiveDailyFreeReward),
        Serve<&Attendance>(Path::RefreshAttendanceEvent),
        Serve<&Attend>(Path::ReceiveAttendanceEvent),
        Serve<&Ads>(Path::StatusAds),
        Serve<&PayAd>(Path::RewardAds),
        Serve<&TakeVipGift>(Path::ReceiveVipGift),
    };
}

}
