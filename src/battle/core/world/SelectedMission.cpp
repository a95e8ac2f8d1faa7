/*
 * Asks Missions for the stage of the mission id that MyInfo holds now. Nothing is kept here, so
 * each call follows the current selection.
 */
#include "battle/core/world/SelectedMission.h"

#include "online/player/Missions.h"
#include "online/player/MyInfo.h"
#include "staticdata/records/mission/MissionInfo.h"

namespace Battle {

std::shared_ptr<const Common::StaticData::Mission::ArenaMissionInfo> SelectedMission() {
    return Lobby::Missions::StageOf(Lobby::MyInfo::Instance()->SelectedMissionId());
}

}
