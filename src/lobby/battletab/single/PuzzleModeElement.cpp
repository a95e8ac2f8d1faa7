/*
 * Shows one puzzle with its reward and its cleared state, and starts it on request. OnSetData
 * keeps the puzzle's id, which Enter later hands to Missions::Start, so the row has to be filled
 * before it can start anything.
 */
#include "lobby/battletab/single/PuzzleModeElement.h"

#include "collection/rewards/RewardList.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "online/player/Missions.h"
#include "staticdata/records/mission/MissionInfo.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::Lobby::Battle::PuzzleModeElement, (),
                   (_title, _desc, _rewardList, _canEnter, _clear, _clearBackground), (Enter))

namespace UI2::Lobby::Battle {

namespace Missions = ::Lobby::Missions;

void PuzzleModeElement::OnSetData(const Common::StaticData::Mission::ArenaMissionInfo& puzzle) {
    _missionId = puzzle.Id;
    SetLabel(_title, puzzle.Header.GetValue());
    SetLabel(_desc, puzzle.Title.GetValue());
    const bool isCleared = Missions::IsCleared(_missionId);
    Show(_clear, isCleared);
    Show(_clearBackground, isCleared);
    Show(_canEnter, !isCleared);
    // Entries of an earlier fill are taken back before the new ones are set. RewardOf gives null
    // for a puzzle that pays nothing.
    _rewardList->RecycleAll();
    _rewardList->OnSetData(Missions::RewardOf(_missionId), false, false);
    _rewardList->OnSetComplete(isCleared);
}

void PuzzleModeElement::Enter() {
    Missions::Start(_missionId, Common::Types::ArenaMatchType::Mission);
}

}
