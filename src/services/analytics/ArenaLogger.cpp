/*
 * Gathers the turns and deaths of one battle in a tally kept for the run, and writes the totals to
 * the log. The calls belong in order: OnArenaStart, the turns and deaths, OnArenaEnd, then Log.
 * Log changes nothing, so it can be repeated until the next start.
 */
#include "services/analytics/ArenaLogger.h"

#include "engine/OfThisRun.h"
#include "engine/base/DateTime.h"
#include "engine/reflect/Describe.h"
#include "engine/scene/Time.h"
#include "foundation/core/Debug.h"

#include <algorithm>

namespace Analytics::ArenaLogger {

using Common::Types::SizeType;
using Common::Types::TeamType;

namespace {

struct Tally {
    double StartTime = 0;
    double EndTime = 0;
    std::vector<TeamType> Turns;
    std::vector<std::pair<TeamType, SizeType>> DeadMonsters;
};

Tally& Current() {
    return Engine::OfThisRun<Tally>();
}

}

void OnArenaStart() {
    // A whole new Tally is assigned, which also empties the lists and the end time of the battle
    // before.
    Current() = {.StartTime = Engine::Time::Now()};
}

void OnTurnChanged(TeamType team) {
    Current().Turns.push_back(team);
}

void OnMonsterDead(TeamType team, SizeType size) {
    Current().DeadMonsters.emplace_back(team, size);
}

void OnArenaEnd() {
    Current().EndTime = Engine::Time::Now();
}

void Log(TeamType myTeam) {
    const Tally& tally = Current();
    // Needs OnArenaEnd first, as EndTime is 0 until then. A difference of 3725 seconds reads
    // 01:02:05.
    Debug::Log("Played Time : " +
               Engine::TimeSpan::FromSeconds(tally.EndTime - tally.StartTime).Format(R"(hh\:mm\:ss)"));
    Debug::Log("My team : " + Engine::EnumName(myTeam));
    Debug::LogFormat("My turn count : {}, Total turn count : {}", std::ranges::count(tally.Turns, myTeam),
                     tally.Turns.size());
    for (const TeamType team : {TeamType::Black, TeamType::White}) {
        // Counts the entries that match in both team and size, so a size without losses gives 0.
        const auto dead = [&](SizeType size) {
            return std::ranges::count(tally.DeadMonsters, std::pair(team, size));
        };
        Debug::LogFormat("[{} dead list] Small size dead count : {}, Medium size dead count : {}, Large size "
                         "dead count : {}",
                         Engine::EnumName(team), dead(SizeType::Small), dead(SizeType::Medium),
                         dead(SizeType::Large));
    }
}

}
