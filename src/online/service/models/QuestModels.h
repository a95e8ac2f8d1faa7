#pragma once

#include "engine/base/DateTime.h"
#include "online/service/models/DefaultResponseModel.h"

#include <vector>

// Missions, quests and expeditions.
namespace Lobby {

struct PeriodicMissionModel : DefaultResponseModel {
    int id = 0;
    int completeCount = 0;
    int remainCount = 0;
    Engine::DateTime lastReceive;
};

struct Quest {
    int64_t oidAccount = 0;
    int questIndex = 0;
    int infoId = 0;
    int slotIndex = 0;
    Engine::DateTime startedTime;
    Engine::DateTime compensationTime;
    std::string jsonData; // a QuestComposition
};

struct QuestSlot {
    int64_t oidAccount = 0;
    int slotIndex = 0;
    int infoId = 0;
};

// The cards that are sent on an expedition.
struct QuestComposition {
    std::vector<int> Monsters;
    std::vector<int> Skills;
};

}
