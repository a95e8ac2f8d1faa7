/*
 * Keeps a list of mission ids in the settings and merges it into the player's completed missions.
 * Each call reads the stored list anew, so nothing is held in memory between calls.
 */
#include "online/requests/families/PreCompleteMissionManager.h"

#include "engine/base/Contains.h"
#include "foundation/util/StoredJson.h"
#include "online/player/MyInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

#include <fmt/ranges.h>

namespace Lobby {

namespace StoredJson = Foundation::StoredJson;

namespace {

constexpr const char* settingsKey = "PreCompleteMissions";

std::vector<int> Pending() {
    return StoredJson::Get<std::vector<int>>(settingsKey).value_or(std::vector<int>());
}

void Store(const std::vector<int>& pending) {
    StoredJson::Set(settingsKey, pending);
    Engine::SettingsStore::Shared().Save();
}

}

void PreCompleteMissionManager::AddRange(const std::vector<int>& missionIds) {
    std::vector<int> pending = Pending();
    // Each id is tested against the list as it grows, so repeats within the input drop out too: 5,
    // 5, 3 added to a stored 3 gives 3, 5.
    std::ranges::copy_if(missionIds, std::back_inserter(pending),
                         [&](int id) { return !Engine::Contains(pending, id); });
    Debug::LogFormat("Add PreCompleteMission : {}", fmt::join(pending, ","));
    Store(pending);
}

void PreCompleteMissionManager::Remove(const std::vector<int>& missionIds) {
    std::vector<int> pending = Pending();
    Debug::LogFormat("Remove PreCompleteMission : {}", fmt::join(missionIds, ","));
    // Without a match the settings are not written.
    if (std::erase_if(pending, [&](int id) { return Engine::Contains(missionIds, id); }) > 0)
        Store(pending);
}

std::vector<int> PreCompleteMissionManager::Init() {
    std::vector<int> unconfirmed;
    // Ids unknown to the table are not marked. For the others emplace marks and tests in one step:
    // it yields false for a mission that the player's state already holds.
    for (const int id : Pending())
        if (Common::StaticInfo::StaticInfoManager::Instance().MissionInfos().Exist(id) &&
            MyInfo::Instance()->CompletedMissions.emplace(id, true).second)
            unconfirmed.push_back(id);
    if (!unconfirmed.empty()) {
        MyInfo::Instance()->UpdateCompletedMission();
        Store(unconfirmed);
    }
    return unconfirmed;
}

}
