#pragma once

#include "online/service/models/DeckModels.h"

#include <string_view>

namespace Common::StaticData::Quest {
struct QuestInfo;
}

// Expeditions, the quest chain and events.
namespace Lobby {

// An expedition, the current link of the quest chain, or a quest of an event.
struct Quest {
    Engine::DateTime EndTime() const;
    // An expedition that is not under way.
    bool IsOnOffer() const { return slotIndex == -1; }
    // Those of its event.
    Engine::DateTime DisplayStartTime() const;
    Engine::DateTime DisplayEndTime() const;
    Engine::DateTime WorkingStartTime() const;
    Engine::DateTime WorkingEndTime() const;
    Engine::DateTime ResetTime() const { return DisplayEndTime(); }
    // All quests of its event.
    std::vector<std::shared_ptr<Common::StaticData::Quest::QuestInfo>> GetEventQuestInfos() const;
    // An event's quest must be achieved, and not paid in this round. Every other one can be received.
    bool CanReceive(const Progresses& progresses) const;

    int64_t oidAccount = 0;
    int questIndex = 0;
    int infoId = 0; // its QuestInfo
    int slotIndex = 0;
    Engine::DateTime startedTime;
    Engine::DateTime compensationTime; // when it last paid
    std::string jsonData;              // a QuestComposition
};

struct QuestSlot {
    int64_t oidAccount = 0;
    int slotIndex = 0;
    int infoId = 0;
};

// The cards that are sent on an expedition.
struct QuestComposition {
    static QuestComposition ParseFrom(std::string_view json);

    std::vector<int> Monsters;
    std::vector<int> Skills;
};

struct QuestReward {
    std::vector<std::shared_ptr<MonsterPellixModel>> Pellixes;
    int Gold = 0;
    int Jewel = 0;
    int CubePiece = 0;
    int TimeElixir = 0;
};

struct QuestResult {
    Common::Types::QuestResultType ResultType{};
    std::vector<QuestReward> Rewards;
    std::shared_ptr<NumericPlayerInfoModel> NumericPlayerInfo;
    std::vector<std::shared_ptr<MonsterPellixModel>> Pellixes;
    int TotalCardOverflowGold = 0;
    int PrivateCDP = 0;
};

struct ExpeditionContext {
    std::vector<std::shared_ptr<Quest>> Expeditions;
    std::vector<QuestSlot> Slots;
};

struct QuestEventInfoModel {
    int id = 0;
    int repeatDay = 0; // 0 for none
    Engine::DateTime workingStartTime;
    Engine::DateTime workingEndTime;
    Engine::DateTime displayStartTime;
    Engine::DateTime displayEndTime;
};

struct EventContext {
    std::vector<std::shared_ptr<Quest>> EventQuests;
    std::vector<QuestEventInfoModel> QuestEventInfos;
};

struct RefreshQuestResponse : DefaultResponseModel {
    std::shared_ptr<Lobby::ExpeditionContext> ExpeditionContext =
        std::make_shared<Lobby::ExpeditionContext>();
    std::shared_ptr<Quest> LinearQuest;
    std::shared_ptr<Lobby::EventContext> EventContext = std::make_shared<Lobby::EventContext>();
    int64_t RefreshSecond = 0;                // until the next refresh; below 1 none is due
    std::vector<std::string> RemovedProgress; // keys to forget
};

struct StartExpeditionResponse : DefaultResponseModel {
    Lobby::ProgressChanges ProgressChanges;
    std::shared_ptr<ExpeditionContext> Context;
};

struct CheckExpeditionResultResponse : DefaultResponseModel {
    Lobby::ProgressChanges ProgressChanges;
    std::shared_ptr<ExpeditionContext> Context;
    std::shared_ptr<Quest> NewExpedition;
    std::shared_ptr<QuestResult> Result;
};

struct CheckLinearQuestResultResponse : DefaultResponseModel {
    Lobby::ProgressChanges ProgressChanges;
    std::shared_ptr<Quest> NewLinearQuest;
    std::shared_ptr<QuestResult> Result;
};

struct CheckEventQuestResultResponse : DefaultResponseModel {
    Lobby::ProgressChanges ProgressChanges;
    std::shared_ptr<Quest> NewEventQuest;
    std::shared_ptr<QuestResult> Result;
};

}
