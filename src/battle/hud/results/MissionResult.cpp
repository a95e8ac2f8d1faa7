/*
 * Shows the stage's outcome, then decides which ways out to offer, and starts the motion last,
 * once everything is in place.
 */
#include "battle/hud/results/MissionResult.h"

#include "battle/hud/screen/Viewer.h"
#include "engine/reflect/Describe.h"
#include "foundation/events/battle/MatchEvents.h"
#include "staticdata/records/mission/MissionInfo.h"

DESCRIBE_COMPONENT(Hud::MissionResult, (Hud::StageResultPopup), (), ())

namespace Hud {

void MissionResult::OnSetData(const Events::OnArenaResultUIParam& result) {
    using enum Common::Types::ArenaMissionProgressType;
    _clear->SetShown(false);
    _fail->SetShown(false);
    _motionObject.push_back(result.IsWin ? _clear : _fail);
    Init(result);

    const auto stage = Viewer::SelectedMission();
    const auto progress = stage && result.IsWin ? stage->ProgressType : Exit; // a loss opens no further stage
    const bool leadsOn = progress == Next || progress == ExitOrNext;
    // A win with ExitOrNext passes true for both, Next turns the first off, and a loss counts as
    // Exit and turns the second off.
    ShowButtons(progress != Next, leadsOn);
    if (leadsOn && SetNextLabel())
        AddNavigator(120);
    StartMotion();
}

}
