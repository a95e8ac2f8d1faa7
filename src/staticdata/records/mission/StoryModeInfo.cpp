/*
 * Describes the tree of regions, pages and stages, and finds the mission that follows a given one.
 * The search goes through the tree in stored order and ends at the first page that holds the
 * mission.
 */
#include "staticdata/records/mission/StoryModeInfo.h"

#include "engine/reflect/Describe.h"

#include <algorithm>

using namespace Common::StaticData;

DESCRIBE_RECORD(StoryModeInfo::StoryStageInfo, (), (Number, MissionId, Title, ImagePath))
DESCRIBE_RECORD(StoryModeInfo::PageInfo, (), (PageName, Number, Background, StageInfos),
                Element("StageInfos", "StageInfo"))
DESCRIBE_RECORD(StoryModeInfo::RegionInfo, (), (Number, Pages), Element("Pages", "Page"))
DESCRIBE_RECORD(StoryModeInfo, (), (RegionInfos), Element("RegionInfos", "RegionInfo"))

namespace Common::StaticData {

int StoryModeInfo::GetNextMissionId(int missionId) const {
    for (const RegionInfo& region : RegionInfos)
        for (const PageInfo& page : region.Pages) {
            auto stage = std::ranges::find(page.StageInfos, missionId, &StoryStageInfo::MissionId);
            // With missions 11, 12 and 13 on a page, 11 gives 12 and 13 gives 0, even when another
            // page follows.
            if (stage != page.StageInfos.end())
                return ++stage != page.StageInfos.end() ? stage->MissionId : 0;
        }
    return 0;
}

}
