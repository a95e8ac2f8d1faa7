/*
 * Turns the mission last selected into the place where the lobby opens. Take reads the mission's
 * type and clears the selection; Tab and ReopenList then answer from the type kept here.
 */
#include "lobby/shell/tabs/StageReturn.h"

#include "lobby/battletab/single/SingleModePopup.h"
#include "online/player/Missions.h"
#include "online/player/MyInfo.h"
#include "staticdata/records/mission/MissionInfo.h"

namespace UI2::Lobby {

using ::Common::Types::ArenaMissionType;
using ::Lobby::MyInfo;

StageReturn StageReturn::Take() {
    // Has to be read before ForgetMission. A selection without a stage becomes Undefined, which
    // leads to the Battle tab and opens no list.
    const auto stage = ::Lobby::Missions::StageOf(MyInfo::Instance()->SelectedMissionId());
    MyInfo::Instance()->ForgetMission();
    return StageReturn(stage != nullptr ? stage->MissionType : ArenaMissionType::Undefined);
}

SceneName StageReturn::Tab() const {
    switch (_stage) {
    case ArenaMissionType::AIMatch:
    case ArenaMissionType::Training:
        return SceneName::Deck;
    case ArenaMissionType::AIClanWarMatch:
        return SceneName::Social;
    default:
        return SceneName::Battle;
    }
}

void StageReturn::ReopenList() const {
    using Battle::SingleModeTab;
    if (_stage == ArenaMissionType::Mission)
        Battle::SingleModePopup::Instance()->OnShow(SingleModeTab::Puzzle, true);
    else if (_stage == ArenaMissionType::Story && !MyInfo::Instance()->IsAllCompleteStoryModeTutorial)
        Battle::SingleModePopup::Instance()->OnShow(SingleModeTab::Story, true);
}

}
