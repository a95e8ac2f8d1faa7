/*
 * Passes mission steps on to the active mission, and books what a completed mission brings into
 * the local player's data. Completion and reward are handled separately: first the mission is
 * recorded, then a cube, if one was sent, is opened into the card list and gold, and announced by
 * an event.
 */
#include "battle/arena/ArenaEntity.h"
#include "battle/core/world/Tables.h"
#include "foundation/events/EventAttributeType.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/lobby/CubeEvents.h"
#include "online/player/DeckModel.h"
#include "online/player/MyInfo.h"
#include "online/service/models/DeckModels.h"
#include "online/service/models/PlayerModels.h"
#include "protocol/battle/MissionReward.pb.h"
#include "services/analytics/AnalyticsMgr.h"
#include "staticdata/records/mission/MissionRewardInfo.h"

namespace Battle {

using Lobby::MonsterPellixModel;
using Lobby::MyInfo;

namespace {

void RecordCompleted(MyInfo& me, int missionId) {
    // True only the first time an id is entered, so a mission reported twice is logged once. The
    // league points below are set both times, replacing the old value rather than adding to it.
    if (me.CompletedMissions.emplace(missionId, true).second) {
        Analytics::AnalyticsMgr::LogCompleteMission(missionId);
        me.RefreshLastClearedTutorial();
    }
    const auto& rewards = Tables().MissionRewardInfos();
    if (rewards.Exist(missionId))
        me.DeltaGroupLeaguePoint = rewards[missionId]->GroupLeaguePoint;
}

// Gives the card as the reward shows it.
std::shared_ptr<MonsterPellixModel> TakeCard(MyInfo& me, const Wire::CardPellix& card) {
    // Holds what was gained, not what is now owned: with 5 cards owned and 3 gained, the list says
    // 8 and the result says 3.
    MonsterPellixModel gained{.Id = card.id(), .Count = card.count()};
    const auto owned = std::ranges::find(me.MonsterList, card.id(), &MonsterPellixModel::Id);
    if (owned != me.MonsterList.end()) {
        (*owned)->Count += card.count();
    } else {
        gained.Level = 1;
        // The list gets its own copy, so later changes to the owned card do not alter the reward
        // on show.
        me.MonsterList.push_back(std::make_shared<MonsterPellixModel>(gained));
    }
    return std::make_shared<MonsterPellixModel>(gained);
}

void OpenCube(MyInfo& me, const Wire::OpenCubeResult& cube) {
    Events::OnOpenCubeParam opened;
    opened.CubeType = static_cast<Common::Types::CubeType>(cube.type());
    opened.Grade = static_cast<Common::Types::ConsumeGrade>(cube.grade());
    opened.MissionRewardId = cube.mission_reward_id();
    opened.CubeGold = cube.cube_gold();
    for (const auto& card : cube.reward_list())
        opened.RewardList.push_back(TakeCard(me, card));
    if (me.NumericPlayerInfo() != nullptr)
        me.NumericPlayerInfo()->Gold += cube.cube_gold();
    // After all cards are in, so the deck is refreshed once, and not at all for a cube of gold
    // alone.
    if (!opened.RewardList.empty())
        UI2::Lobby::Deck::DeckModel::Instance().SetElements(me.MonsterList);
    // Sent last, when cards and gold are already booked. The argument is a local, so its address
    // must not be kept beyond this call.
    Events::Send(Events::EventAttributeType::OnOpenCube, &opened);
}

}

void ArenaEntity::OnRetryMission() {
    _mission->OnRetryMission();
}

void ArenaEntity::OnResetMission(int stepIndex) {
    _mission->OnResetMission(stepIndex);
}

void ArenaEntity::OnEndMission(Common::Types::EndMissionType type) {
    _mission->OnEndMission(type);
}

void ArenaEntity::OnCompleteMission(const Wire::CompleteMission& completed) {
    MyInfo& me = *MyInfo::Instance();
    // An id of 0 records nothing, yet a cube in the same message is still opened.
    if (completed.mission_id() != 0)
        RecordCompleted(me, completed.mission_id());
    if (completed.reward().has_cube())
        OpenCube(me, completed.reward().cube());
}

}
