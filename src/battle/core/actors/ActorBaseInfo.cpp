/*
 * Gathers the static records behind one actor and answers questions about its live state. Id,
 * Level and IsMono have to be set before LookUpRecords, which fetches the records that hold for
 * every level and ends in ApplyLevelData for the rows that depend on it. ChangeLevel repeats only
 * that last part. The live numbers are not stored here but asked of Owner and StatusController on
 * each call.
 */
#include "battle/core/actors/ActorBaseInfo.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/world/IStatusController.h"
#include "battle/core/world/Tables.h"
#include "foundation/shared/WholeNumber.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/MoveInfo.h"
#include "staticdata/records/battle/SummonerDirectingInfo.h"
#include "staticdata/records/battle/actions/AutoActionInfo.h"
#include "staticdata/records/battle/actions/ComboActionInfo.h"
#include "staticdata/records/battle/actions/SlingActionInfo.h"
#include "staticdata/records/battle/actions/SummonerActionInfo.h"

#include <fmt/format.h>

namespace Battle {
namespace {

// An id of 0 in a record means that the actor has no such action or movement, so the table is not
// asked at all.
template <class Table>
typename Table::Pointer UnlessZero(const Table& table, int id) {
    return id != 0 ? table[id] : nullptr;
}

float ValueAgainst(const Actor& target, const Common::StaticData::Action::MonsterActionParam& row) {
    return target.IsSummoner() ? row.SummonerValue : row.MonsterValue;
}

}

void ActorBaseInfo::LookUpRecords() {
    // Checked before any field is written, so that the error can name the Id and the size of the
    // table.
    if (!Tables().ActorInfos().Exist(Id))
        throw Engine::KeyNotFoundError(fmt::format("StaticInfo is null Id : {}, Count : {}, Path : {}", Id,
                                                   Tables().ActorInfos().Count(), "static_data/common:"));
    ActorInfo = Tables().ActorInfos()[Id];
    // The ids of the other records come out of ActorInfo, so it has to be read first.
    ComboActionInfo = UnlessZero(Tables().ComboActionInfos(), ActorInfo->ComboActionInfoId);
    SlingActionInfo = UnlessZero(Tables().SlingActionInfos(), ActorInfo->SlingActionInfoId);
    AutoActionInfo = UnlessZero(Tables().AutoActionInfos(), ActorInfo->AutoActionInfoId);
    SummonerActionInfo = UnlessZero(Tables().SummonerActionInfos(), ActorInfo->SummonerActionInfoId);
    MoveInfo = UnlessZero(Tables().MoveInfos(), ActorInfo->GetMoveInfoId());
    // Keyed by the actor's own Id, not by an id inside ActorInfo.
    if (ActorInfo->Type == Common::Types::ActorType::Summoner)
        SummonerDirectingInfo = Tables().SummonerDirectingInfos()[Id];
    ApplyLevelData();
}

void ActorBaseInfo::ChangeLevel(int level) {
    Level = level;
    ApplyLevelData();
}

void ActorBaseInfo::ApplyLevelData() {
    // IsMono picks the set of parameter tables, for the actor and for its summoner action alike.
    TableInfo = Parameters(IsMono).ActorTable()[{Id, Level}];
    if (SummonerActionInfo == nullptr)
        return;
    SummonerActionTableInfo =
        Parameters(IsMono).SummonerActionParamTable()[{ActorInfo->SummonerActionInfoId, Level}];
}

int ActorBaseInfo::Hp() const {
    return Owner ? Owner->Hp() : 0;
}

// Needs both references, since the maximum is worked out by the status controller and not kept by
// the actor.
int ActorBaseInfo::MaxHp() const {
    return Owner && StatusController ? Common::WholeNumber(StatusController->GetMaxHp(*Owner)) : 0;
}

int ActorBaseInfo::Shield() const {
    return Owner ? Owner->Shield() : 0;
}

int ActorBaseInfo::ReviveTurn() const {
    return Owner && StatusController ? StatusController->GetReviveTurn(*Owner) : 0;
}

glm::vec3 ActorBaseInfo::Position() const {
    return Owner ? Owner->Position() : glm::vec3(0);
}

// The row is found by action, level and type, and the target's kind picks the column: with a
// SummonerValue of 30 and a MonsterValue of 20, a summoner gives 30 and a monster 20. ActorInfo is
// read unchecked, so LookUpRecords must have run.
float ActorBaseInfo::GetComboActionTableValue(const Actor& target,
                                              Common::Types::ActionTableType type) const {
    const auto& table = Parameters(IsMono).ComboActionParamTable();
    return ValueAgainst(target, *table[{ActorInfo->ComboActionInfoId, Level, type}]);
}

float ActorBaseInfo::GetSlingActionTableValue(const Actor& target,
                                              Common::Types::ActionTableType type) const {
    const auto& table = Parameters(IsMono).SlingActionParamTable();
    return ValueAgainst(target, *table[{ActorInfo->SlingActionInfoId, Level, type}]);
}

}
