/*
 * Answers questions about missions by joining the static tables with what MyInfo knows of the
 * player, and starts a mission's battle. TierThatOpens reads a tier out of a mission's conditions;
 * Puzzles picks missions by it, and IsWaiting holds it against OpenTier. No state is kept here, so
 * the answers follow MyInfo at once.
 */
#include "online/player/Missions.h"

#include "engine/base/NumberText.h"
#include "online/player/MyInfo.h"
#include "online/player/StageSelector.h"
#include "services/IGameManager.h"
#include "staticdata/records/FindRow.h"
#include "staticdata/records/mission/MissionInfo.h"
#include "staticdata/records/mission/MissionRewardInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

namespace Lobby::Missions {

using namespace Common::StaticData::Mission;
using namespace Common::Types;
using Common::StaticInfo::StaticInfoManager;

bool IsCleared(int id) {
    // The entry alone counts; its value may still be false while the reward waits.
    return MyInfo::Instance()->CompletedMissions.contains(id);
}

std::shared_ptr<const ArenaMissionInfo> StageOf(int id) {
    const auto& missions = StaticInfoManager::Instance().MissionInfos();
    return id != 0 && missions.Exist(id) ? std::dynamic_pointer_cast<const ArenaMissionInfo>(missions[id])
                                         : nullptr;
}

int OpenTier() {
    // Without an achievement BestElo is 0; the floor keeps tier 1 open whatever the tables make of
    // that.
    return std::max(MyInfo::Instance()->BestTier(), 1);
}

std::optional<int> TierThatOpens(const MissionInfo& mission) try {
    // A Param of "3" gives 3. A text that does not parse throws, and the handler of the whole
    // function turns that into none.
    const auto* condition =
        Common::StaticData::FindRow(mission.ActivateConditions, &MissionInfo::ActivateCondition::Type,
                                    MissionActivateConditionType::BestMysticOrbLevel);
    if (condition == nullptr)
        return std::nullopt;
    return int(Engine::ParseInteger(condition->Param, INT32_MIN, INT32_MAX));
} catch (const Engine::Error&) {
    return std::nullopt;
}

bool IsWaiting(const MissionInfo& puzzle) {
    // No condition counts as tier 0, which is always open, since OpenTier is at least 1.
    return !IsCleared(puzzle.Id) && TierThatOpens(puzzle).value_or(0) <= OpenTier();
}

const MissionRewardInfo* RewardOf(int id) {
    const auto& rewards = StaticInfoManager::Instance().MissionRewardInfos();
    // The table keeps ownership; callers must not delete the row.
    return rewards.Exist(id) ? rewards[id].get() : nullptr;
}

std::vector<const ArenaMissionInfo*> Puzzles() {
    std::vector<const ArenaMissionInfo*> puzzles;
    // The cast drops missions of other kinds. A tier of 0 is left out just like a missing
    // condition.
    for (const auto& mission : StaticInfoManager::Instance().MissionInfos().GetList())
        if (const auto* stage = dynamic_cast<const ArenaMissionInfo*>(mission.get()))
            if (!stage->IsHide && stage->MissionType == ArenaMissionType::Mission &&
                TierThatOpens(*stage).value_or(0) != 0)
                puzzles.push_back(stage);
    return puzzles;
}

std::optional<int> PuzzleModeLesson() {
    for (const auto& mission : StaticInfoManager::Instance().MissionInfos().GetList())
        if (const auto* lesson = dynamic_cast<const LobbyMissionInfo*>(mission.get()))
            if (lesson->CompleteConditionInfo.Type == LobbyCompleteConditionType::OpenPuzzleMode)
                return lesson->Id;
    return std::nullopt;
}

std::string StarsKey(int id) {
    return "MissionStar" + std::to_string(id);
}

void Start(int id, ArenaMatchType type) {
    // This comes before the loading, because it ends a replay and stores the type and id of the
    // new battle.
    MyInfo::Instance()->PrepareBattle(type, id);
    const auto game = App::IGameManager::Instance();
    game->SetArenaContextMainScene(StageSelector::GetStageIdInMission(id));
    game->LoadGameContext(type == ArenaMatchType::AIMatch ? App::GameContextType::MatchGame
                                                          : App::GameContextType::SingleArenaGame);
}

}
