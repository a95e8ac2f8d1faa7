/*
 * Builds the rows of the road and works out which ratings each one's piece of the bar covers.
 * AllRows collects them unsorted from the tables, sorts them with the highest rating first and
 * then gives each its index and range. The ranges are taken from the neighbouring rows, so they
 * can be computed only after the sort. Rewards cover a stretch around their rating, while tiers
 * and leagues cover a single point.
 */
#include "lobby/eloroad/road/EloInfoPopupData.h"

#include "engine/base/StableSort.h"
#include "lobby/eloroad/RewardRoad.h"
#include "staticdata/records/lobby/TierLeagueInfo.h"
#include "staticdata/records/lobby/TierTable.h"
#include "staticdata/tables/StaticInfoManager.h"

#include <algorithm>
#include <ranges>

namespace Lobby {

namespace {

using Row = EloInfoPopupData;
using enum Row::Kind;

// The two ends of the rewards' stretch are not halfway to a neighbour.
constexpr Row::Range firstSteps{2, 2, 85};
// The order is centre, lower, upper. It starts at 85, where firstSteps ends, so the two pieces
// meet.
constexpr Row::Range firstReward{100, 85, 115};
constexpr int lastReward = 2300;
constexpr int endOfLastReward = 2400; // where the leagues begin

std::vector<Row> UnsortedRows() {
    const auto& tables = Common::StaticInfo::StaticInfoManager::Instance();
    const std::vector<RewardRoad::Rung> rungs = RewardRoad::Rungs();
    // HasReward is false here to tell this bottom row from the empty ones between leagues; RangeOf
    // tests it.
    std::vector<Row> rows{{.Type = Empty, .Elo = firstSteps.Centre, .HasReward = false}};
    for (const RewardRoad::Rung& rung : rungs)
        rows.push_back({.Type = Reward, .Elo = rung.MinEloPoint, .RewardId = rung.MissionRewardId});
    const auto& tiers = tables.EloInfos()->items;
    for (size_t level = 1; level < tiers.size(); ++level)
        rows.push_back(
            {.Type = Tier,
             .Elo = tiers[level].Elo,
             .HasReward = std::ranges::count(rungs, tiers[level].Elo, &RewardRoad::Rung::MinEloPoint) > 0});
    const auto& leagues = tables.GetTierLeagueInfo()->Grades;
    for (const auto& league : leagues) {
        rows.push_back({.Type = League, .Elo = league.Elo});
        // The empty row has its league's rating and sorts just above it. With leagues at 2400 and
        // 2700 it covers 2400 to 2700. The last league has no such stretch after it.
        if (&league != &leagues.back())
            rows.push_back({.Type = Empty, .Elo = league.Elo});
    }
    return rows;
}

// From halfway to the row below to halfway to the row above; of rows at one rating, that of the lowest.
Row::Range GaugeRangeOf(const std::vector<Row>& rows, size_t index) {
    const int elo = rows[index].Elo;
    while (index + 1 < rows.size() && rows[index + 1].Elo == elo)
        ++index;
    // Both neighbours get the same rounded-down value from the same two ratings, so their pieces
    // meet: 200 between 100 and 300 covers 150 to 250.
    const auto halfway = [](int low, int high) { return low + (high - low) / 2; };
    return {elo, index + 1 < rows.size() ? halfway(rows[index + 1].Elo, elo) : 0,
            index > 0 ? halfway(elo, rows[index - 1].Elo) : elo};
}

Row::Range RangeOfReward(const std::vector<Row>& rows, size_t index) {
    Row::Range range = GaugeRangeOf(rows, index);
    const auto isBareTier = [](const Row& row) { return row.Type == Tier && !row.HasReward; };
    // A tier without a reward covers a point only, so the reward's piece must reach all the way to
    // it: a reward at 500 below such a tier at 600 ends at 600, not 550.
    if (index > 0 && isBareTier(rows[index - 1]))
        range.Upper = rows[index - 1].Elo;
    if (index + 1 < rows.size() && isBareTier(rows[index + 1]))
        range.Lower = rows[index + 1].Elo;
    if (range.Centre == lastReward)
        range.Upper = endOfLastReward;
    return range.Centre == firstReward.Centre ? firstReward : range;
}

Row::Range RangeOf(const std::vector<Row>& rows, size_t index) {
    const Row& row = rows[index];
    if (row.Type == Reward)
        return RangeOfReward(rows, index);
    if (row.Type == Empty && !row.HasReward)
        return firstSteps;
    // Equal bounds make the piece either empty or full, with nothing between.
    return {row.Elo, row.Elo, row.Type == Empty && index > 0 ? rows[index - 1].Elo : row.Elo};
}

}

std::vector<EloInfoPopupData> EloInfoPopupData::AllRows() {
    std::vector<Row> rows = UnsortedRows();
    // Descending by rating, then by kind, so the order of the enumerators in Kind matters: at one
    // rating a reward comes before a tier.
    Engine::StableSort(rows, std::greater(), [](const Row& row) { return std::pair(row.Elo, row.Type); });
    for (size_t index = 0; index < rows.size(); ++index) {
        rows[index].Index = int(index);
        rows[index].EloRange = RangeOf(rows, index);
    }
    return rows;
}

float EloInfoPopupData::Range::CalculateGaugeRatio(int elo) const {
    // This test comes first so that equal bounds never lead to a division by zero. For 150 to 250,
    // a rating of 200 gives 0.5.
    if (elo > Upper)
        return 1;
    return elo > Lower ? float(elo - Lower) / float(Upper - Lower) : 0;
}

float EloInfoPopupData::FillAt(int elo) const {
    // A tier counts as reached at exactly its rating, where the plain ratio of a single point
    // would still be 0.
    return Type == Kind::Tier && elo == EloRange.Centre ? 1 : EloRange.CalculateGaugeRatio(elo);
}

}
