/*
 * Fills a panel for each of the two players, marks the winner and turns the return button into a
 * request for the lobby. One flag decides both marks, since red gets the opposite of blue.
 */
#include "battle/hud/results/ReplayResult.h"

#include "battle/hud/entry/VSTeamUI.h"
#include "battle/hud/screen/Widgets.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Button.h"
#include "foundation/core/Debug.h"
#include "foundation/events/EventAttributeType.h"
#include "foundation/events/EventSystem.h"
#include "online/service/models/ReplayModels.h"

DESCRIBE_COMPONENT(Hud::ReplayResult, (), (_blue, _red, _returnButton, _replayButton), ())

namespace Hud {

using namespace Engine;
using namespace Events;

namespace {

// A missing panel or player is logged and skips this side alone; the call for the other side still
// runs.
void Fill(Ref<VSTeamUI> panel, const Lobby::UserModel* user, bool hasWon) {
    if (!panel)
        return Debug::LogError("teamUI is null");
    if (user == nullptr)
        return Debug::LogError("userModel is null");
    panel->SetRecordedPlayer(*user);
    Show(panel->Owner().Find("Winner"), hasWon);
}

}

void ReplayResult::SetData(const Lobby::UserModel* bottomUser, const Lobby::UserModel* topUser,
                           bool isBlueWin) {
    Fill(_blue, bottomUser, isBlueWin);
    Fill(_red, topUser, !isBlueWin);
    // Each call of SetData adds another listener, so call it once per popup.
    _returnButton->Clicked.Add({this, &ReplayResult::OnReturnLobby});
    Show(_replayButton, false);
}

void ReplayResult::OnReturnLobby() {
    Send(EventAttributeType::RequestReturnTOLobby);
}

}
