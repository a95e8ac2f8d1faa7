/*
 * Works out the state and price of a cube slot at the moment of the call, and stores nothing. A
 * slot's two dates tell whether its timer waits, runs or is over; TimeLeft builds on that, and
 * PriceOf on TimeLeft.
 */
#include "online/player/CubeSlotRules.h"

#include "engine/base/Clock.h"
#include "foundation/util/TimeUtility.h"
#include "online/player/MyInfo.h"
#include "online/service/models/CubeModels.h"
#include "staticdata/records/FindRow.h"
#include "staticdata/records/GameLogicInfo.h"
#include "staticdata/records/lobby/MakeCubeInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

namespace Lobby::CubeSlotRules {

using Common::StaticInfo::StaticInfoManager;
using Engine::TimeSpan;
using Foundation::DateTimeHelper::IsSet;

int PiecesOfACube() {
    return StaticInfoManager::Instance().MakeCubeInfos()->CubeConsumeInfo.CubePiece;
}

bool HasCube(const CubeSlotModel& slot) {
    return slot.NumGrade != 0;
}

bool IsStarted(const CubeSlotModel& slot) {
    // Both dates are needed: a slot with just a beginning is still waiting.
    return IsSet(slot.Begin) && IsSet(slot.End); // some services date a cube when it comes
}

bool IsCountingDown(const CubeSlotModel& slot) {
    // The end itself no longer counts, so at that very moment IsOver turns true.
    return IsStarted(slot) && Engine::Clock::UtcNow() < slot.End;
}

bool IsOver(const CubeSlotModel& slot) {
    // A timer that has not started is neither counting down nor over.
    return IsStarted(slot) && !IsCountingDown(slot);
}

bool IsAnyCountingDown() {
    return std::ranges::any_of(MyInfo::Instance()->CubeSlots,
                               [](const auto& slot) { return IsCountingDown(*slot); });
}

TimeSpan OpeningTime(const CubeSlotModel& slot) {
    const auto* time = Common::StaticData::FindRow(
        StaticInfoManager::Instance().MakeCubeInfos()->OpenCubeTimeInfos,
        &Common::StaticData::OpenCubeTimeInfo::Grade, Common::Types::ConsumeGrade(slot.NumGrade));
    return TimeSpan::FromSeconds(time != nullptr ? time->TimeSeconds : 0);
}

TimeSpan TimeLeft(const CubeSlotModel& slot) {
    // Never below zero, even long after the end. A waiting timer has its whole time left, so
    // opening such a cube costs the full price.
    return IsStarted(slot) ? std::max(slot.End - Engine::Clock::UtcNow(), TimeSpan()) : OpeningTime(slot);
}

// Elixir pays alone if it suffices; otherwise jewels make up the rest. At a price of 10 with 4
// owned, Jewels covers the missing 6, while Elixir still says 10. With 10 owned, UseElixir is set
// and Jewels stays 0. For a timer that is over, both flags stay false.
Price PriceOf(const CubeSlotModel& slot, int ownedElixir) {
    if (IsOver(slot))
        return {};
    const auto rates = StaticInfoManager::Instance().GameLogicInfo()->Numerics;
    const int elixir = rates->GetTimeElixirForMinutes(TimeLeft(slot).TotalMinutes());
    if (elixir <= ownedElixir)
        return {.Elixir = elixir, .UseElixir = true};
    return {
        .Elixir = elixir, .Jewels = rates->GetJewelsForTimeElixir(elixir - ownedElixir), .UseJewel = true};
}

}
