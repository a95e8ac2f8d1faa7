#include "online/player/BadgeRules.h"

#include "online/player/MyInfo.h"
#include "staticdata/records/mission/StoryModeInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

namespace Lobby {

bool BadgeRules::CheckCanClearStoryMode() {
    const MyInfo& me = *MyInfo::Instance();
    const auto story = Common::StaticInfo::StaticInfoManager::Instance().GetStoryModeInfo();
    for (const auto& region : story->RegionInfos) {
        if (region.Number > me.BestTier())
            break;
        for (const auto& page : region.Pages)
            for (const auto& stage : page.StageInfos)
                if (!me.CompletedMissions.contains(stage.MissionId))
                    return true;
    }
    return false;
}

}
