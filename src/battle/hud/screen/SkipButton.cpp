/*
 * Shows a way out of a scripted stage once the match result arrives and takes it away when the
 * result screen comes. The selected mission's skip type, read as bits, decides whether the button
 * appears and whether it bears a text or the retry icon. A press is handed to InGameController,
 * which opens the exit popup.
 */
#include "battle/hud/screen/SkipButton.h"

#include "battle/hud/screen/InGameController.h"
#include "battle/hud/screen/Viewer.h"
#include "battle/hud/screen/Widgets.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "foundation/events/battle/MatchEvents.h"
#include "online/player/LobbyModel.h"
#include "staticdata/records/mission/MissionInfo.h"

DESCRIBE_COMPONENT(Hud::SkipButton, (), (_button, _text, _retryIcon), ())

namespace Hud {

using namespace Engine;
using namespace Events;

const EventHandlers& SkipButton::GetEventHandlers() const {
    static const EventHandlers handlers = {
        Handler<&SkipButton::OnArenaMatchResult>(EventAttributeType::OnArenaMatchResult),
        Handler<&SkipButton::OnArenaResultUI>(EventAttributeType::OnArenaResultUI),
    };
    return handlers;
}

int SkipButton::WaysOutOfStage() {
    const auto mission = Viewer::SelectedMission();
    // Without a mission the answer is 0, which hides the button in OnArenaMatchResult.
    return mission ? static_cast<int>(mission->SkipType) : 0;
}

void SkipButton::OnArenaMatchResult() {
    if (!_button)
        return;
    const int ways = WaysOutOfStage();
    Show(_button, ways != 0); // it would wait above the screen for ever
    Show(_text, (ways & Retry) == 0);
    Show(_retryIcon, (ways & Retry) != 0);
    // The label compares the whole value, not a bit: 2 gives the text for leaving, while 3 (Skip
    // and Exit) gives the one for skipping.
    SetLabel(_text,
             Translate(ways == Exit ? "UI.Mission.GiveUPopupWindow.Button.Out" : "UI.Story.Skip.Button"));
    const Action<> open{InGameController::Instance().Get(), &InGameController::OpenExitPopup};
    // The event may come more than once; without this test each arrival would add another popup to
    // a single press.
    if (!_button->Clicked.Has(open))
        _button->Clicked.Add(open);
}

void SkipButton::OnArenaResultUI(const OnArenaResultUIParam& result) {
    Show(_button, false);
    Lobby::LobbyModel::Instance().isLose = !result.IsWin;
}

}
