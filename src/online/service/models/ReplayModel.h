#pragma once

#include <string>
#include <vector>

namespace Lobby {

// One of the two players of a recorded battle.
struct UserModel {
    struct IdLevelPair {
        int Id = 0;
        int Level = 0;
    };

    std::vector<IdLevelPair> Deck;
    std::string Id; // the name
    std::string Clan;
    std::string Country;
};

struct ReplayModel {
    UserModel user1; // black
    UserModel user2; // white
};

}
