#include "battle/core/world/SelectedMission.h"

#include "battle/core/world/Tables.h"
#include "online/player/MyInfo.h"
#include "staticdata/records/mission/MissionInfo.h"

namespace Battle {

using Common::StaticData::Mission::ArenaMissionInfo;

std::shared_ptr<const ArenaMissionInfo> SelectedMission() {
    const int id = Lobby::MyInfo::Instance()->SelectedMissionId;
    if (id == 0 || !Tables().MissionInfos().Exist(id))
        return nullptr;
    return std::dynamic_pointer_cast<ArenaMissionInfo>(Tables().MissionInfos()[id]);
}

}
