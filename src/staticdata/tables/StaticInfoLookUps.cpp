// The questions that StaticInfoManager answers from its tables.
#include "staticdata/tables/StaticInfoManager.h"

#include "staticdata/records/FindRow.h"
#include "staticdata/records/GameLogicInfo.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/skills/SkillInfo.h"
#include "staticdata/records/lobby/FixedCubeInfo.h"
#include "staticdata/records/lobby/LevelUpInfoList.h"
#include "staticdata/records/lobby/MailTemplateInfo.h"
#include "staticdata/records/lobby/MakeCubeInfo.h"
#include "staticdata/records/lobby/OrbInfo.h"
#include "staticdata/records/lobby/RewardMailListInfo.h"
#include "staticdata/records/lobby/TierLeagueInfo.h"
#include "staticdata/records/lobby/TierTable.h"
#include "staticdata/records/mission/MissionRewardInfo.h"
#include "staticdata/records/mission/PeriodicMissionInfo.h"

#include <fmt/format.h>

namespace Common::StaticInfo {
namespace {

using StaticData::FindRow;
using StaticData::Ranking::TierLeagueGradeInfo;
using StaticData::TierTable::EloInfoData;
using StaticData::TierTable::TierInfoData;
using Types::MonsterGrade;

// How many rows `value` reaches before the first whose threshold is above it.
template <class Row>
size_t CountReached(const std::vector<Row>& rows, int Row::* threshold, int value) {
    // Stops at the first row above `value`, so the rows must stand in rising order of threshold.
    // An equal threshold counts as reached: with 0, 100, 200 a value of 100 gives 2. No rows give
    // 0.
    size_t count = 0;
    while (count < rows.size() && rows[count].*threshold <= value)
        ++count;
    return count;
}

// Throws IndexError on an empty table, since `back()` of an empty vector is undefined.
template <class Row>
const Row& Last(const std::vector<Row>& rows) {
    if (rows.empty())
        throw Engine::IndexError("The game data has no " + Engine::TypeName<Row>());
    return rows.back();
}

// Adds in 64 bits, so the addition itself cannot overflow. A sum outside the range of int wraps in
// the cast.
int Sum(int64_t a, int64_t b) {
    return static_cast<int>(a + b);
}

// A grade outside these four costs nothing extra.
int PartOfGrade(const TierInfoData& tier, MonsterGrade grade) {
    switch (grade) {
    case MonsterGrade::Common:
        return tier.ReduceSummonerHpByCommon;
    case MonsterGrade::Rare:
        return tier.ReduceSummonerHpByRare;
    case MonsterGrade::Epic:
        return tier.ReduceSummonerHpByEpic;
    case MonsterGrade::Legendary:
        return tier.ReduceSummonerHpByLegendary;
    default:
        return 0;
    }
}

// The size `None`, which stands for an actor without `PusingInfo`, falls to the default and costs
// nothing extra.
int PartOfSize(const TierInfoData& tier, Types::SizeType size) {
    switch (size) {
    case Types::SizeType::Small:
        return tier.ReduceSummonerHpBySmall;
    case Types::SizeType::Medium:
        return tier.ReduceSummonerHpByMedium;
    case Types::SizeType::Large:
        return tier.ReduceSummonerHpByLarge;
    default:
        return 0;
    }
}

}

// Cards

Types::PellixType StaticInfoManager::GetPellixType(int id) const {
    using enum Types::PellixType;
    // The kind follows from the range of the id alone, without a look at any table: 99 is a
    // Summoner, 100 and 9999 are Monsters, 10000 is a Skill.
    return id < 100 ? Summoner : id < 10000 ? Monster : Skill;
}

MonsterGrade StaticInfoManager::GetCardGrade(int id) const {
    if (id < 100)
        return MonsterGrade::Common;
    // `Exist` is asked first because `operator[]` logs a missing key and answers none, which the
    // arrow would then dereference.
    if (id <= 10000)
        return ActorInfos().Exist(id) ? ActorInfos()[id]->MonsterGrade : MonsterGrade::Unknown;
    return SkillInfos().Exist(id) ? SkillInfos()[id]->SkillGrade : MonsterGrade::Unknown;
}

// This and the four below fetch the list anew at each call, so they follow a reload. The list must
// be loaded.
StaticData::LevelUpInfo StaticInfoManager::LevelUpInfo(MonsterGrade grade, int level) const {
    return GetLevelUpInfoList()->Retrieve(grade, level);
}
int StaticInfoManager::LevelUpInfoGetMinLevel(MonsterGrade grade) const {
    return GetLevelUpInfoList()->GetMinLevel(grade);
}
int StaticInfoManager::LevelUpInfoGetMaxLevel(MonsterGrade grade) const {
    return GetLevelUpInfoList()->GetMaxLevel(grade);
}
int StaticInfoManager::LevelUpInfoGetMaxCount(MonsterGrade grade) const {
    return GetLevelUpInfoList()->GetMaxCount(grade);
}
int StaticInfoManager::LevelUpInfoGetNeedCountByLevel(MonsterGrade grade, int level) const {
    return GetLevelUpInfoList()->GetNeedCountByLevel(grade, level);
}

// Tiers and levels

int StaticInfoManager::GetTier(int elo) const {
    const auto& tiers = EloInfos()->items;
    const size_t reached = CountReached(tiers, &EloInfoData::Elo, elo);
    // The first row not reached lies one above the tier. With the levels 1, 2, 3 at 0, 100, 200,
    // an elo of 150 reaches two rows, and the third gives 3 - 1 = 2. From 200 on the last row
    // gives its own level, 3. An empty table also ends in `Last`, which throws.
    return reached < tiers.size() ? Sum(tiers[reached].Level, -1) : Last(tiers).Level;
}

int StaticInfoManager::GetTierWithLeague(int elo) const {
    const auto& tiers = EloInfos()->items;
    // While a tier is still out of reach the leagues play no part.
    if (CountReached(tiers, &EloInfoData::Elo, elo) < tiers.size())
        return GetTier(elo);
    const size_t leagues = CountReached(GetTierLeagueInfo()->Grades, &TierLeagueGradeInfo::Elo, elo);
    // With 3 as the last level and two leagues reached the answer is 5; with no league reached it
    // stays 3, as in `GetTier`. Without tiers the count starts from 0, where `GetTier` would
    // throw.
    return Sum(tiers.empty() ? 0 : tiers.back().Level, static_cast<int64_t>(leagues));
}

Types::ConsumeGrade StaticInfoManager::GetTierLeagueGrade(int elo) const {
    const auto& leagues = GetTierLeagueInfo()->Grades;
    const size_t reached = CountReached(leagues, &TierLeagueGradeInfo::Elo, elo);
    // The last league reached is the one that counts. The test for 0 keeps the unsigned `reached -
    // 1` from wrapping.
    return reached > 0 ? leagues[reached - 1].Grade : Types::ConsumeGrade::Unknown;
}

int StaticInfoManager::GetAdditionalSummonerHp(int elo) const {
    const auto& tiers = GetTierAdditionalInfo()->items;
    const TierInfoData* tier = FindRow(tiers, &TierInfoData::Level, GetTierWithLeague(elo));
    // A level without a row of its own, such as one raised by many leagues, takes the bonus of the
    // last row. An empty table throws.
    return (tier != nullptr ? *tier : Last(tiers)).AdditionalSummonerHp;
}

int StaticInfoManager::GetAdditionalReduceSummonerHp(int arenaPoint,
                                                     const StaticData::Actor::ActorInfo& actorInfo) const {
    const TierInfoData* tier =
        FindRow(GetTierAdditionalInfo()->items, &TierInfoData::Level, GetTierWithLeague(arenaPoint));
    // Unlike the bonus above, a level without a row gives 0 here and does not fall back to the
    // last row.
    if (tier == nullptr)
        return 0;
    const auto size =
        actorInfo.PusingInfo != nullptr ? actorInfo.PusingInfo->SizeType : Types::SizeType::None;
    // The two parts add up: a Rare, Small monster with 2 for its grade and 1 for its size costs 3.
    return Sum(PartOfGrade(*tier, actorInfo.MonsterGrade), PartOfSize(*tier, size));
}

int StaticInfoManager::GetAccountLevel(int exp) const {
    const auto& levels = GameLogicInfo()->AccountLevelTable;
    // The first row that asks for more than `exp` lies one above the level held, so the rows must
    // rise in Exp. With the levels 1, 2, 3 at 0, 100, 300, an exp of 150 stops at level 3 and
    // gives 2. The 2 inside `max` keeps the answer at 1 or more, even when the first row is
    // already too high.
    for (const auto& row : levels)
        if (row->Exp > exp)
            return std::max(row->Level, 2) - 1;
    // Every row is reached, so the account has the top level. An empty table throws here.
    return Last(levels)->Level;
}

// Cubes

bool StaticInfoManager::ExistFixedCubeInfo(int id) const {
    return FixedCubeInfo().Exist(id);
}

// Tests the key itself, so an unknown id ends in an exception and not in the none that
// `operator[]` gives.
RecordPointer<StaticData::FixedCubeInfo> StaticInfoManager::GetFixedCubeInfo(int id) const {
    if (!ExistFixedCubeInfo(id))
        throw Engine::KeyNotFoundError(fmt::format("There is no fixed cube {}", id));
    return FixedCubeInfo()[id];
}

RecordPointer<StaticData::OrbInfo> StaticInfoManager::GetOrbInfoFromFixedCube(int fixedCubeId) const {
    if (!ExistFixedCubeInfo(fixedCubeId))
        return nullptr;
    const int orbId = GetFixedCubeInfo(fixedCubeId)->OrbInfoId;
    // The cube may name an orb that has no record. Asking `Exist` keeps that case out of the log.
    return OrbInfos().Exist(orbId) ? OrbInfos()[orbId] : nullptr;
}

// Answers from the map that `MakeFixedCubeToClanWarRewardInfo` fills at the end of each Init.
RecordPointer<StaticData::FixedCubeClanWarRewardInfo>
StaticInfoManager::GetFixedCubeClanWarRewardInfo(int fixedCubeId) const {
    const auto found = _fixedCubeIdToClanWarRewardInfo.find(fixedCubeId);
    return found != _fixedCubeIdToClanWarRewardInfo.end() ? found->second : nullptr;
}

// Turns the list of reward mails around: from mail to template to the cubes in its reward, and
// from each cube back to the arena level and tier of the mail.
void StaticInfoManager::MakeFixedCubeToClanWarRewardInfo() {
    using Reward = StaticData::FixedCubeClanWarRewardInfo;
    // Comes before the early return, so that a reload without mails leaves no rewards of the
    // previous load.
    _fixedCubeIdToClanWarRewardInfo.clear();
    // The tables have logged what they miss.
    const auto mails = GetClanWarRewardMailInfo();
    if (mails == nullptr)
        return;
    for (const auto& mail : mails->items) {
        const auto mailTemplate = MailTemplateInfo()[mail.MailTemplateId];
        if (mailTemplate == nullptr || mailTemplate->Reward == nullptr)
            continue;
        // `try_emplace` keeps the first entry: a cube that two mails give keeps the level and tier
        // of the earlier mail. Cubes with the id 0 are left out.
        for (const auto& cube : mailTemplate->Reward->CubeList)
            if (cube.FixedCubeId != 0)
                _fixedCubeIdToClanWarRewardInfo.try_emplace(
                    cube.FixedCubeId, std::make_shared<Reward>(mail.ArenaLevel, mail.Tier));
    }
}

bool StaticInfoManager::HasFreeTicketId(int ticketId) const {
    return ticketId == MakeCubeInfos()->CubeConsumeInfo.FreeTicketId;
}

// Rewards and missions

RecordPointer<StaticData::Mission::MissionRewardInfo>
StaticInfoManager::GetNextDailyFreeRewardInfo(int id, int step) const {
    // Init resets the list, so the first call after a load builds it and the index together, in
    // the order of the table.
    if (!_dailyFreeRewardInfoToList) {
        auto& rewards = _dailyFreeRewardInfoToList.emplace();
        // Init resets the list alone, so positions from the load before may still stand here.
        _dailyFreeRewardReverseIndex.clear();
        for (const auto& reward : DailyFreeRewardInfo().GetList()) {
            _dailyFreeRewardReverseIndex[reward->Id] = static_cast<int>(rewards.size());
            rewards.push_back(reward);
        }
    }
    const auto position = _dailyFreeRewardReverseIndex.find(id);
    if (position == _dailyFreeRewardReverseIndex.end())
        return nullptr;
    // An id found in the index means the list is not empty, so the remainder is defined. The sum
    // is taken in 64 bits and cannot overflow. Of 5 gifts, position 4 and step 1 give 5 % 5 = 0,
    // the first.
    const int64_t next = (int64_t{position->second} + step) % std::ssize(*_dailyFreeRewardInfoToList);
    // The remainder keeps the sign of the sum: position 0 and step -1 give -1, which throws. Steps
    // back work as long as they stay within the list.
    if (next < 0)
        throw Engine::IndexError(fmt::format("No daily free reward lies {} steps from {}", step, id));
    return (*_dailyFreeRewardInfoToList)[static_cast<size_t>(next)];
}

int StaticInfoManager::GetLicenseIdToMissionRewardId(int licenseId) const {
    if (!_licenseIdToMissionIds) {
        // Aside, so that a fault leaves no half behind for the next call to trust.
        std::map<int, int> ids;
        // Rewards with the licence 0 grant none and are skipped. `emplace` reports false for a
        // licence already taken, and the throw leaves the optional empty, so the next call builds
        // again.
        for (const auto& reward : MissionRewardInfos().GetList())
            if (reward->LicenseId != 0 && !ids.emplace(reward->LicenseId, reward->Id).second)
                throw Engine::DuplicateKeyError(
                    fmt::format("Two rewards grant licence {}", reward->LicenseId));
        _licenseIdToMissionIds = std::move(ids);
    }
    const auto found = _licenseIdToMissionIds->find(licenseId);
    return found != _licenseIdToMissionIds->end() ? found->second : 0;
}

int StaticInfoManager::GetPeriodicMissionId(Types::PeriodMissionType type) const {
    // With several active missions of one type, the first in table order wins.
    for (const auto& mission : PeriodicMissionInfos().GetList())
        if (mission->Type == type && mission->IsActive)
            return mission->Id;
    return 0;
}

}
