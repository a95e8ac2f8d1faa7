/*
 * Tells whether the story has a stage left for the player, and whether something was already seen
 * today. NoteSeen writes the present time under a setting's name, and IsUnseenToday reads it back
 * through LastSeen, so both must be given the same name.
 */
#include "online/player/BadgeRules.h"

#include "engine/base/Clock.h"
#include "engine/device/SettingsStore.h"
#include "foundation/util/TimeUtility.h"
#include "online/player/Missions.h"
#include "online/player/MyInfo.h"
#include "staticdata/records/mission/StoryModeInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

namespace Lobby {

bool BadgeRules::CheckCanClearStoryMode() {
    const auto story = Common::StaticInfo::StaticInfoManager::Instance().GetStoryModeInfo();
    for (const auto& region : story->RegionInfos) {
        // Counts on the regions standing in rising order: with tier 3 open, the first region
        // numbered 4 ends the search.
        if (region.Number > Missions::OpenTier())
            break;
        for (const auto& page : region.Pages)
            for (const auto& stage : page.StageInfos)
                if (!Missions::IsCleared(stage.MissionId))
                    return true;
    }
    return false;
}

Engine::DateTime BadgeRules::LastSeen(const std::string& setting) {
    constexpr Engine::DateTime never = Engine::DateTime::UnixEpoch;
    // A setting that was never written gives the same date as one that lies ahead.
    const Engine::DateTime seen = Engine::SettingsStore::Shared().Get(setting, never);
    return seen <= Engine::Clock::UtcNow() ? seen : never;
}

bool BadgeRules::IsUnseenToday(const std::string& setting) {
    // The day turns by the time zone of the player's country, not by UTC, in which the date is
    // stored.
    return Foundation::LocalResetDaily::IsResetDaily(LastSeen(setting), MyInfo::Instance()->CountryTimeZone);
}

void BadgeRules::NoteSeen(const std::string& setting) {
    Engine::SettingsStore::Shared().Set(setting, Engine::Clock::UtcNow());
}

}
