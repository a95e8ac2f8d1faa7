#pragma once

#include "online/service/models/DefaultResponseModel.h"

#include <cstdint>
#include <memory>
#include <vector>

// Recorded battles.
namespace Lobby {

// One of the two players of a recorded battle.
struct UserModel {
    struct IdLevelPair {
        int Id = 0;
        int Level = 0;
    };

    std::vector<IdLevelPair> Deck; // the summoner first
    std::string Id;                // the name
    std::string Clan;
    int ClanMarkIndex = 0;
    std::string Country;
    int ArenaPoint = 0; // Elo
    int Arena = 0;
};

struct ReplayModel : DefaultResponseModel {
    const UserModel& BlackTeam() const { return user1; }
    const UserModel& WhiteTeam() const { return user2; }
    bool IsBlackWin() const { return is1Win == 1; }

    std::string uniqueKey; // names its file
    int arena = 0;
    std::string version; // of the client that played it
    int matchType = 0;   // an ArenaMatchType
    int is1Win = 0;
    int score = 0;
    int64_t oidAccount1 = 0;
    int64_t oidAccount2 = 0;
    std::string datetime;
    std::string datehour;
    int diffElo1 = 0;
    int diffElo2 = 0;
    UserModel user1;
    UserModel user2;
    bool IsSaw = false; // this and the rest are the client's own
    bool IsSawResult = false;
    bool CanView = false;
};

struct ReplayBestListModel : DefaultResponseModel {
    int Tier = 0;
    std::vector<std::shared_ptr<ReplayModel>> ReplayList;
};

struct ReplayMyListModel : DefaultResponseModel {
    std::vector<std::shared_ptr<ReplayModel>> ReplayList;
};

}
