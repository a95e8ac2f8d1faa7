#pragma once

#include "online/service/models/ClanWarModels.h"

namespace Practice::Service {

// A clan's part in one season of the clan war.
struct WarEntry {
    int SeasonId = 0; // 0 for none
    Engine::DateTime Applied;
    int Tier = 0;
    std::vector<int> Rivals;
    // Who has left since, as they were then: what they have won stays the clan's.
    std::vector<Lobby::ClanWarMemberRankModel> Gone;

    // Once the season is over; the best first.
    std::vector<Lobby::ClanWarClanRankModel> FinalClans;
    std::vector<Lobby::ClanWarMemberRankModel> FinalMembers;
};

// A player's.
struct WarService {
    Lobby::ClanWarMemberModel Record;
    std::map<int, int> Deck;
    std::map<int, Lobby::MonsterPellixModel> Cards;
};

}
