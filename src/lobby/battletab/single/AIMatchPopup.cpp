/*
 * Fills the popup with one row for each mission record that is an AI match, is not hidden and
 * carries the AIMatch mission type, in table order.
 */
#include "lobby/battletab/single/AIMatchPopup.h"

#include "engine/reflect/Describe.h"
#include "lobby/battletab/single/AIMatchElement.h"
#include "staticdata/records/mission/MissionInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

DESCRIBE_COMPONENT(UI2::Lobby::Battle::AIMatchPopup, (UI2::ClosablePopup), (_element), ())
DESCRIBE_COMPONENT(UI2::Lobby::Battle::AIButton, (), (), (Open))

namespace UI2::Lobby::Battle {

void AIMatchPopup::OnShow() {
    // Rows of an earlier call go first; without this a second call would list the opponents twice.
    _rows.Clear();
    for (const auto& mission : Common::StaticInfo::StaticInfoManager::Instance().MissionInfos().GetList())
        if (const auto* match =
                dynamic_cast<const Common::StaticData::Mission::AIMatchMissionInfo*>(mission.get()))
            if (!match->IsHide && match->MissionType == Common::Types::ArenaMissionType::AIMatch)
                _rows.Add(_element)->OnSetData(*match);
}

}
