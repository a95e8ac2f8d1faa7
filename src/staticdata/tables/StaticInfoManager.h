#pragma once

#include "foundation/shared/Types.h"
#include "staticdata/tables/SpecificInfo.h"
#include "staticdata/tables/StaticInfo.h"
#include "staticdata/tables/StaticTableInfo.h"
#include "staticdata/tables/VAStaticInfoList.h"

#include <map>
#include <optional>

// Every record class is named here and none included: who reads a table includes the header of its record.
#define NAME_RECORD(space, record)                                                                           \
    namespace Common::space {                                                                                \
    struct record;                                                                                           \
    }
#define KEYED(accessor, file, key, space, record) NAME_RECORD(space, record)
#define EFFECTS(accessor, file, folder, space, record) NAME_RECORD(space, record)
#define SINGLE(accessor, file, space, record) NAME_RECORD(space, record)
#define PARAMETERS(accessor, file, key, space, record) NAME_RECORD(space, record)
#include "staticdata/tables/TableCatalogue.inc"

namespace Common::StaticData {
struct FixedCubeClanWarRewardInfo;
struct LevelUpInfo;
}

namespace Common::StaticInfo {

// All game data of the common set. It is loaded whole before anything reads it and only read from then on; a
// restart of the game loads it again in place. Keyed records stay the same objects through that as long as
// they stay of one kind, single records do not: fetch them anew.
//
//     const auto info = StaticInfoManager::Instance().ActorInfos()[id];
//     const auto rules = StaticInfoManager::Instance().DamageInfo();
class StaticInfoManager {
public:
    StaticInfoManager();
    ~StaticInfoManager();
    static StaticInfoManager& Instance();

    void Init(const std::string& resourcePath, bool isBinary, bool truncate, bool isReload);
    void Reload(bool isBinary);
    // Init has run, so the next load must be a reload.
    bool IsInit() const { return !_resourcePath.empty(); }
    // For the data tools.
    void SaveBinary(const std::string& path);

    // An accessor for each table; its name, and the record class, stand in the catalogue.
#define KEYED(accessor, file, key, space, record)                                                            \
    const StaticInfo<key, Common::space::record>& accessor() const;
#define EFFECTS(accessor, file, folder, space, record)                                                       \
    const VAStaticInfoList<Common::space::record>& accessor() const;
#define SINGLE(accessor, file, space, record) RecordPointer<Common::space::record> accessor() const;
#define PARAMETERS(accessor, file, key, space, record)                                                       \
    const StaticTableInfo<key, Common::space::record>& accessor() const;
#include "staticdata/tables/TableCatalogue.inc"

    // Cards. Summoners are Common; a card without a record is Unknown and has the levels 0 to 0.
    Types::PellixType GetPellixType(int id) const;
    Types::MonsterGrade GetCardGrade(int id) const;
    StaticData::LevelUpInfo LevelUpInfo(Types::MonsterGrade grade, int level) const;
    int LevelUpInfoGetMinLevel(Types::MonsterGrade grade) const;
    int LevelUpInfoGetMinLevel(int id) const { return LevelUpInfoGetMinLevel(GetCardGrade(id)); }
    int LevelUpInfoGetMaxLevel(Types::MonsterGrade grade) const;
    int LevelUpInfoGetMaxLevel(int id) const { return LevelUpInfoGetMaxLevel(GetCardGrade(id)); }
    int LevelUpInfoGetMaxCount(Types::MonsterGrade grade) const;
    int LevelUpInfoGetNeedCountByLevel(Types::MonsterGrade grade, int level) const;

    // Tiers and levels
    int GetTier(int elo) const;
    // Above the highest tier each league counts as one more.
    int GetTierWithLeague(int elo) const;
    // Unknown below the lowest league.
    Types::ConsumeGrade GetTierLeagueGrade(int elo) const;
    int GetAdditionalSummonerHp(int elo) const;
    // What the death of this monster costs its summoner on top of its own number.
    int GetAdditionalReduceSummonerHp(int arenaPoint, const StaticData::Actor::ActorInfo& actorInfo) const;
    int GetAccountLevel(int exp) const;

    // Cubes. GetFixedCubeInfo throws for an unknown id, the two after it answer none.
    bool ExistFixedCubeInfo(int id) const;
    RecordPointer<StaticData::FixedCubeInfo> GetFixedCubeInfo(int id) const;
    RecordPointer<StaticData::OrbInfo> GetOrbInfoFromFixedCube(int fixedCubeId) const;
    RecordPointer<StaticData::FixedCubeClanWarRewardInfo>
    GetFixedCubeClanWarRewardInfo(int fixedCubeId) const;
    bool HasFreeTicketId(int ticketId) const;

    // Rewards and missions; none or 0 when there is no such thing.
    // The gift `step` places after this one; after the last comes the first.
    RecordPointer<StaticData::Mission::MissionRewardInfo> GetNextDailyFreeRewardInfo(int id, int step) const;
    int GetLicenseIdToMissionRewardId(int licenseId) const;
    int GetPeriodicMissionId(Types::PeriodMissionType type) const;

private:
    struct Tables;

    void MakeFixedCubeToClanWarRewardInfo();

    std::unique_ptr<Tables> _tables;
    std::vector<IStaticInfo*> _staticInfos;
    std::vector<ISpecificInfo*> _specificInfos;
    std::vector<IStaticTableInfo*> _staticTableInfos;
    std::string _resourcePath;

    std::map<int, std::shared_ptr<StaticData::FixedCubeClanWarRewardInfo>> _fixedCubeIdToClanWarRewardInfo;
    // Made at their first use after each load.
    mutable std::optional<std::vector<std::shared_ptr<StaticData::Mission::MissionRewardInfo>>>
        _dailyFreeRewardInfoToList;
    mutable std::map<int, int> _dailyFreeRewardReverseIndex;
    mutable std::optional<std::map<int, int>> _licenseIdToMissionIds;
};

}
