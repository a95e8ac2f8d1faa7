#pragma once

#include <vector>

namespace Lobby {

// The missions that count as completed here before the service has confirmed them. The settings hold them, so
// that neither a lost reply nor the end of the app loses one.
class PreCompleteMissionManager {
public:
    static void AddRange(const std::vector<int>& missionIds);
    static void Remove(const std::vector<int>& missionIds);
    // The player's state has come: marks those that it lacks as completed, and gives them to be sent again.
    static std::vector<int> Init();
};

}
