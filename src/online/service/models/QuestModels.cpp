#include "online/service/models/QuestModels.h"

#include "engine/reflect/Describe.h"

DESCRIBE_RECORD(Lobby::PeriodicMissionModel, (Lobby::DefaultResponseModel),
                (id, completeCount, remainCount, lastReceive))
DESCRIBE_RECORD(Lobby::Quest, (),
                (oidAccount, questIndex, infoId, slotIndex, startedTime, compensationTime, jsonData))
DESCRIBE_RECORD(Lobby::QuestSlot, (), (oidAccount, slotIndex, infoId))
DESCRIBE_RECORD(Lobby::QuestComposition, (), (Monsters, Skills))
