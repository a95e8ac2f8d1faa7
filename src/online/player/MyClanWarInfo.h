#pragma once

namespace Lobby {

// The player's part in the clan war.
class MyClanWarInfo {
public:
    static MyClanWarInfo& Instance();

    // The player has left the clan, or taken over another account.
    void CleanUp();

    int PrevCombatGainPoint = 0;
    int LastRewardSeasonId = 0;
};

}
