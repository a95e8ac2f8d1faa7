#pragma once

#include "staticdata/locale/LocaleType.h"

#include <string>
#include <vector>

namespace Common::StaticData {

struct StoryModeInfo {
    struct StoryStageInfo {
        int Number = 0;
        int MissionId = 0;
        LocaleType Title;
        std::string ImagePath;
    };
    struct PageInfo {
        LocaleType PageName;
        int Number = 0;
        std::string Background;
        std::vector<StoryStageInfo> StageInfos;
    };
    struct RegionInfo {
        int Number = 0;
        std::vector<PageInfo> Pages;
    };

    // The mission of the next stage on the same page; 0 after the page's last, and for a mission of no page.
    int GetNextMissionId(int missionId) const;

    std::vector<RegionInfo> RegionInfos;
};

}
