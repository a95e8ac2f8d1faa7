#include "online/service/models/ClanWarModels.h"
#include "practice/lobby/families/Families.h"
#include "staticdata/records/lobby/ClanWarInfo.h"

namespace Practice::Service {

using Engine::DateTime;
using Engine::TimeSpan;

namespace {

// The season that runs or, while clans apply for the next, the one that has ended. A world begins as the
// rewards of the first are out.
Lobby::ClanWarSeasonModel SeasonNow(const Ledger& books) {
    const auto rules = books.Data.GetClanWar();
    const auto applying = TimeSpan::FromHours(rules->NextSeason.PrepareTimeIntervalHours);
    const auto preparing = TimeSpan::FromHours(rules->NextSeason.CombatTimeIntervalHours);
    const auto fighting = TimeSpan::FromHours(rules->NextSeason.EndTimeIntervalHours);
    const auto counting = TimeSpan::FromSeconds(rules->CreateRewardIntervalSeconds);
    const TimeSpan round = applying + preparing + fighting;

    const DateTime first = books.World.Created - counting - fighting - preparing;
    const int64_t passed = (books.Now - first).Ticks() / round.Ticks();
    const DateTime begin = first + TimeSpan(passed * round.Ticks());
    const DateTime end = begin + preparing + fighting;
    return {.SeasonId = int(passed + 1),
            .PrepareTime = begin,
            .CombatTime = begin + preparing,
            .EndTime = end,
            .CreateGroupTime = begin,
            .CreateRewardTime = books.Now >= end + counting ? end + counting : NotSet,
            .NextSeasonPrepareTime = begin + round};
}

// No clan has applied.
Lobby::MyClanWarInfoModel Info(Call& call) {
    return {.SeasonInfo = Shared(SeasonNow(call))};
}

Lobby::DefaultResponseModel NoRanking(Call& call) {
    Clans::Own(call);
    return {.ErrorCode = Lobby::LobbyErrors::NoRecord, .ErrorText = "The clan has fought in no war"};
}

}

Routes ClanWar::Paths() {
    return {
        Serve<&Info>(RestfulAPI::ClanWar::ClanWarInfo),
        Serve<&NoRanking>(RestfulAPI::ClanWar::MemberRank),
        Serve<&NoRanking>(RestfulAPI::ClanWar::PointRank),
        Serve<&NoRanking>(RestfulAPI::ClanWar::PublicCDPRank),
    };
}

}
