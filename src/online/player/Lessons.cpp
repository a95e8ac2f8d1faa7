#include "online/player/Lessons.h"

#include "foundation/events/EventSystem.h"
#include "foundation/events/LobbyEvents.h"
#include "online/player/MyInfo.h"
#include "online/service/models/AccountModels.h"
#include "staticdata/records/FindRow.h"
#include "staticdata/records/mission/MissionInfo.h"
#include "staticdata/records/mission/TutorialStepInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

namespace Lobby::Lessons {

using Common::StaticData::TutorialStepInfo;
using Common::StaticInfo::StaticInfoManager;
using Common::Types::TutorialType;
using Events::EventAttributeType;

namespace {

std::vector<int> IdsOf(TutorialType type) {
    const auto list = StaticInfoManager::Instance().TutorialStepInfo();
    std::vector<int> ids;
    for (const auto& entry : list->TutorialIds)
        if (entry.Type == type)
            ids.push_back(entry.Id);
    return ids;
}

}

Lesson Find(int missionId) {
    const auto& missions = StaticInfoManager::Instance().MissionInfos();
    return missions.Exist(missionId) ? std::dynamic_pointer_cast<Lesson::element_type>(missions[missionId])
                                     : nullptr;
}

bool Is(const Lesson& lesson, Common::Types::LobbyCompleteConditionType type) {
    return lesson != nullptr && lesson->CompleteConditionInfo.Type == type;
}

bool IsLocked(const Lesson& lesson) {
    const MyInfo& me = *MyInfo::Instance();
    return lesson->IsLocked(me.NumericPlayerInfo()->Level, me.BestTier(), me.BestElo());
}

bool IsListed(int missionId) {
    const auto list = StaticInfoManager::Instance().TutorialStepInfo();
    return Common::StaticData::FindRow(list->TutorialIds, &TutorialStepInfo::IdWithType::Id, missionId) !=
           nullptr;
}

std::vector<int> StoryStages() {
    return IdsOf(TutorialType::Story);
}

std::vector<Lesson> InLobby() {
    std::vector<Lesson> lessons;
    for (const int id : IdsOf(TutorialType::Lobby))
        if (Lesson lesson = Find(id))
            lessons.push_back(std::move(lesson));
    return lessons;
}

void TellState(const Lesson& lesson) {
    Events::OnSetTutorialParam state;
    state.MissionInfo = lesson;
    state.IsComplete = MyInfo::Instance()->CompletedMissions.contains(lesson->Id);
    Events::Send(EventAttributeType::OnSetTutorial, &state);
}

void TellActive(const Lesson& lesson) {
    Events::OnActiveTutorialParam start;
    start.MissionInfo = lesson;
    Events::Send(EventAttributeType::OnActiveTutorial, &start);
}

void TellCompleted(const Lesson& lesson) {
    Events::OnCompleteTutorialParam end;
    end.MissionInfo = lesson;
    Events::Send(EventAttributeType::OnCompleteTutorial, &end);
}

}
