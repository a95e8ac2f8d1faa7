/*
 * Works out where the clan war stands, and what the player may do and spend in it, from the
 * season's times, the records of clan and member, and the clock. GetCurrentStep first asks whether
 * the player takes part and then tries the time windows one after another. The records are shared
 * pointers that may be null, so the methods test them before use and fall back to a plain answer.
 * Deck points build on each other: the total, then what remains of it, then the event for a gain.
 */
#include "online/player/MyClanWarInfo.h"

#include "engine/OfThisRun.h"
#include "engine/base/Clock.h"
#include "engine/device/SettingsStore.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/lobby/ClanWarEvents.h"
#include "foundation/shared/WholeNumber.h"
#include "foundation/util/TimeUtility.h"
#include "online/player/MyInfo.h"
#include "online/service/models/ClanModels.h"
#include "online/service/models/ClanWarModels.h"
#include "staticdata/records/lobby/ClanWarInfo.h"
#include "staticdata/records/lobby/ClanWarUnlockPresetListInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

#include <algorithm>

namespace Lobby {

using Common::WholeNumber;
using Common::StaticInfo::StaticInfoManager;
using Engine::DateTime;
using Foundation::DateTimeHelper::IsSet;

namespace {

// The begin belongs to the window and the end does not. If combat starts at 12:00, then at 12:00
// sharp the preparation is over and the combat runs, never both.
bool IsNowIn(DateTime begin, DateTime end) {
    const DateTime now = Engine::Clock::UtcNow();
    return begin <= now && now < end;
}

}

MyClanWarInfo& MyClanWarInfo::Instance() {
    return Engine::OfThisStart<MyClanWarInfo>();
}

MyClanWarInfo::ClanWarStep MyClanWarInfo::GetCurrentStep() const {
    // This has to come first: a clan that has not joined stays at Apply even while others prepare
    // or fight.
    if (!IsJoinCurrentSeason())
        return ClanWarStep::Apply;
    if (IsInPrepareTime())
        return ClanWarStep::Preparation;
    if (IsInCombatTime())
        return PointInfo != nullptr ? ClanWarStep::Combat : ClanWarStep::Incomplete;
    // ApplyComplete is what remains, for example before PrepareTime, or within the preparation
    // window while CreateGroupTime is not set.
    return IsInCalcRewardTime() ? ClanWarStep::Counting : ClanWarStep::ApplyComplete;
}

bool MyClanWarInfo::IsCreateRewardTime() const {
    return SeasonInfo != nullptr && IsSet(SeasonInfo->CreateRewardTime);
}

bool MyClanWarInfo::IsInPrepareTime() const {
    return SeasonInfo != nullptr && IsNowIn(SeasonInfo->PrepareTime, SeasonInfo->CombatTime) &&
           IsSet(SeasonInfo->CreateGroupTime);
}

bool MyClanWarInfo::IsInCombatTime() const {
    return SeasonInfo != nullptr && IsNowIn(SeasonInfo->CombatTime, SeasonInfo->EndTime);
}

bool MyClanWarInfo::IsInCalcRewardTime() const {
    // All three times must have passed, so one that lies later than EndTime still holds the
    // counting back. It ends once CreateRewardTime is set.
    return SeasonInfo != nullptr && !IsCreateRewardTime() &&
           std::max({SeasonInfo->PrepareTime, SeasonInfo->CombatTime, SeasonInfo->EndTime}) <
               Engine::Clock::UtcNow();
}

DateTime MyClanWarInfo::SeasonEndTime() const {
    if (SeasonInfo == nullptr)
        return DateTime::UnixEpoch;
    const int counting = StaticInfoManager::Instance().GetClanWar()->CreateRewardIntervalSeconds;
    // With an interval of 600 seconds, a season that ends at 12:00 gives 12:11.
    return SeasonInfo->EndTime + Engine::TimeSpan::FromSeconds(counting) + Engine::TimeSpan::FromMinutes(1);
}

bool MyClanWarInfo::IsApply() const {
    if (SeasonInfo == nullptr || ClanInfo == nullptr)
        return false;
    // Once the rewards exist, the old SeasonId no longer proves anything; only a JoinTime from
    // then on is an application for the next season.
    return IsCreateRewardTime() ? ClanInfo->JoinTime >= SeasonInfo->CreateRewardTime
                                : ClanInfo->SeasonId == SeasonInfo->SeasonId;
}

bool MyClanWarInfo::IsJoinCurrentSeason() const {
    // Inside this class the bare name MyInfo is the member record, so the player's singleton needs
    // its namespace. IsApply must be asked before JoinTime is read, since it rules out a null
    // ClanInfo.
    const auto& member = Lobby::MyInfo::Instance()->MyMemberInfo;
    return IsApply() && member != nullptr && ClanInfo->JoinTime >= member->Joined;
}

bool MyClanWarInfo::IsCurrentSeasonMember() const {
    return SeasonInfo != nullptr && MyInfo != nullptr && SeasonInfo->SeasonId == MyInfo->SeasonId;
}

bool MyClanWarInfo::HavePermissionToJoinClanWar() const {
    const auto& member = Lobby::MyInfo::Instance()->MyMemberInfo;
    return member != nullptr && member->Grade != static_cast<int>(Clan::Grade::Member);
}

bool MyClanWarInfo::IsCanClanWar() const {
    const Lobby::MyInfo& me = *Lobby::MyInfo::Instance();
    // BestElo is 0 until the achievement is known. The counting after the combat does not qualify.
    return me.Playerinfo != nullptr && me.Playerinfo->OidClan != 0 &&
           me.BestElo() >= StaticInfoManager::Instance().GetClanWar()->RequireMemberEloPoint &&
           IsJoinCurrentSeason() && (IsInPrepareTime() || IsInCombatTime());
}

int MyClanWarInfo::GetDeckLevel() const {
    if (PointInfo == nullptr || ClanInfo == nullptr)
        return 1;
    const auto presets = StaticInfoManager::Instance().GetClanWarUnlockPresetListInfo();
    return presets->GetLevel(ClanInfo->UnlockPresetId, PointInfo->PublicCDP);
}

int MyClanWarInfo::GetDeckPoint() const {
    if (PointInfo == nullptr || MyInfo == nullptr)
        return 0;
    const auto war = StaticInfoManager::Instance().GetClanWar();
    // Widening to 64 bits comes before the multiplication, so that large points do not overflow an
    // int. With 100 public points at 2 and 30 private ones at 5, the total is 350.
    return WholeNumber(int64_t{PointInfo->PublicCDP} * war->PublicCDPExchange +
                       int64_t{MyInfo->PrivateCDP} * war->PrivateCDPExchange);
}

int MyClanWarInfo::GetCurrentRemainDeckPoint() const {
    return PointInfo == nullptr || MyInfo == nullptr
               ? 0
               : WholeNumber(int64_t{GetDeckPoint()} - MyInfo->ConsumeCDP);
}

void MyClanWarInfo::ChangePrivateCDP(int privateCDP) {
    // This copy keeps the record alive while handlers of the event run, even if one of them
    // replaces MyInfo.
    const auto member = MyInfo;
    if (member == nullptr)
        return;
    // From 10 to 12 points at an exchange of 5, 10 are added. A loss or no change sends nothing
    // but is still stored.
    const int added = WholeNumber(StaticInfoManager::Instance().GetClanWar()->PrivateCDPExchange *
                                  (int64_t{privateCDP} - member->PrivateCDP));
    if (added >= 1)
        Events::Send(Events::EventAttributeType::OnChangeCDP,
                     Events::OnChangeCDPParam(GetCurrentRemainDeckPoint(), added));
    // Stored only after the event, so the remaining points sent with it are those before the gain.
    member->PrivateCDP = privateCDP;
}

bool MyClanWarInfo::IsShowClanWarResult() const {
    // Without a stored season the setting reads 0, so a first result is shown.
    return LastRewardSeasonId != 0 &&
           LastRewardSeasonId != Engine::SettingsStore::Shared().Get(LastRewardSeasonIdKey, 0);
}

// The assignment resets every field that is not named in it; a new field that must outlast the
// clan has to be added there, in the order of declaration.
void MyClanWarInfo::CleanUp() {
    *this = {.SeasonInfo = SeasonInfo, .LastUpdateTime = LastUpdateTime};
    // Otherwise the mark could hide a result of the next clan or account that has the same season
    // id.
    Engine::SettingsStore::Shared().Remove(LastRewardSeasonIdKey);
}

}
