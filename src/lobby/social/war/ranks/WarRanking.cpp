/*
 * Gives the war screens a shared way to request the clan ranking, count the members who have
 * played, and tell what a place means for the next tier.
 */
#include "lobby/social/war/ranks/WarRanking.h"

#include "online/requests/clan/ClanHandler.h"
#include "online/requests/clan/ClanWarRequests.h"
#include "online/requests/clan/MyClan.h"
#include "staticdata/records/lobby/ClanWarInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

namespace Social {

using Common::StaticInfo::StaticInfoManager;

Engine::Routine WarRanking::AskForClans(bool isPrevSeason,
                                        ReplyCallback<Lobby::ClanWarGroupRankResponse> done) {
    // A false result means the request was not taken, so it is tried again every 0.2 seconds.
    // Without a clan the loop ends at once and nothing is asked.
    while (MyClan::Id() != 0 && !ClanHandler::Instance()->War().ClanWarPointRank(isPrevSeason, done))
        co_yield Engine::RealSeconds(0.2f);
}

int WarRanking::Fighters(const Members& members) {
    return int(std::ranges::count_if(members, [](const auto& member) { return member->PlayCount() > 0; }));
}

WarRanking::Fate WarRanking::FateOf(int place, int clanCount, int tier) {
    const bool isTop = tier == std::ssize(StaticInfoManager::Instance().GetClanWar()->TierGrades);
    // With 5 clans half is 2: places 0 and 1 rise, 2 stays, 3 and 4 fall. An even count has no
    // middle. The top tier cannot rise, and tier 1 cannot fall unless it is also the top.
    const int half = clanCount / 2;
    if (place < half)
        return isTop ? Fate::Stays : Fate::Promoted;
    return place < clanCount - half || (tier == 1 && !isTop) ? Fate::Stays : Fate::Demoted;
}

}
