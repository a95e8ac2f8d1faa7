/*
 * Shows one box for two independent troubles, the player's own link and the opponent's absence.
 * The static triggers change a shared Trouble record, and RefreshVisible then shows, switches or
 * hides the box according to its two flags. The own trouble wins while both are set; when it ends,
 * the opponent's text returns with the seconds that the countdown has reached meanwhile. The box
 * is created only when there is something to show.
 */
#include "ui/popups/ReconnectMessageBox.h"

#include "engine/OfThisRun.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "foundation/util/FormatText.h"
#include "services/IGameManager.h"
#include "services/analytics/AnalyticsMgr.h"
#include "services/analytics/CheckNetworkAlarm.h"
#include "staticdata/locale/LocaleType.h"
#include "ui/CreateFromAsset.h"

#include <algorithm>
#include <utility>

DESCRIBE_COMPONENT(UI2::ReconnectMessageBox, (UI2::PopupController),
                   (_title, _myNetworkReconnect, _waitOtherReconnectNpc, _waitOtherReconnectMessageField,
                    _myNetworkReconnectTitle, _waitOtherReconnectTitle, _waitOtherReconnectMessage),
                   ())

namespace UI2 {

using namespace Engine;
using Common::LocaleType;

namespace {

// Kept outside the box, so that turn, flags and seconds are known even while no box exists.
struct Trouble {
    Ref<ReconnectMessageBox> Box;
    bool IsMine = false;
    bool IsOpponents = false;
    bool IsMyTurn = false;
    int OpponentSeconds = 0;
};

Trouble& Now() {
    return OfThisRun<Trouble>();
}

// Without a game manager the context counts as Lobby, so nothing is shown.
bool IsLiveBattle() {
    using enum App::GameContextType;
    const Ref<App::IGameManager> game = App::IGameManager::Instance();
    const App::GameContextType context = game ? game->CurrentContextType() : Lobby;
    return context != Lobby && context != Replay && context != ReplayOnEditor;
}

}

void ReconnectMessageBox::SetTurn(bool isMyTurn) {
    Now().IsMyTurn = isMyTurn;
}

void ReconnectMessageBox::OnTriggerShot() {
    if (Now().IsMyTurn && !Analytics::CheckNetworkAlarm::Instance()->IngameOnline)
        SetMyReconMsgBox(true);
}

void ReconnectMessageBox::OnTriggerLongDisconnect() {
    if (!Now().IsMyTurn)
        SetMyReconMsgBox(true);
}

// Only an own turn without a shot stays quiet; the other three combinations show the box.
void ReconnectMessageBox::OnTriggerLatePing(bool isShooted) {
    if (!Now().IsMyTurn || isShooted)
        SetMyReconMsgBox(true);
}

void ReconnectMessageBox::OpponentTriggerOn(float remainingSeconds) {
    constexpr float longestWait = 86400; // the number comes from the wire
    // 12.7 becomes 12, and a negative number or NaN becomes 0. The cap comes before the cast,
    // since casting a float too large for an int is undefined.
    Now().OpponentSeconds =
        remainingSeconds > 0 ? static_cast<int>(std::min(remainingSeconds, longestWait)) : 0;
    SetOpponentReconMsgBox(true);
    if (const Ref<ReconnectMessageBox> box = Now().Box) {
        // An earlier countdown must end first, or two would each take off a second per second.
        box->StopRoutines();
        box->StartRoutine(box->TimeElapseProcess());
    }
}

void ReconnectMessageBox::OpponentTriggerOff() {
    if (Now().Box)
        Now().Box->StopRoutines();
    SetOpponentReconMsgBox(false);
}

void ReconnectMessageBox::CloseMsgBox() {
    // Set directly, as the refresh in OpponentTriggerOff then serves both flags.
    Now().IsMine = false;
    OpponentTriggerOff();
}

Ref<ReconnectMessageBox> ReconnectMessageBox::Instance() {
    if (!Now().Box)
        Now().Box = CreateFromAsset<ReconnectMessageBox>("ui2/in_game:ReconnectMessageBox");
    return Now().Box;
}

void ReconnectMessageBox::SetMyReconMsgBox(bool on) {
    Now().IsMine = on;
    RefreshVisible();
    if (on)
        Analytics::AnalyticsMgr::LogEvent("ReconnectMsgBox_Me");
}

void ReconnectMessageBox::SetOpponentReconMsgBox(bool on) {
    Now().IsOpponents = on;
    RefreshVisible();
    if (on)
        Analytics::AnalyticsMgr::LogEvent("ReconnectMsgBox_Opponent");
}

void ReconnectMessageBox::RefreshVisible() {
    if (!IsLiveBattle())
        return;
    if (!Now().IsMine && !Now().IsOpponents) {
        // Looks at Box rather than Instance, which would create a box only to hide it.
        if (Now().Box)
            Now().Box->Owner().SetShown(false);
    } else if (const Ref<ReconnectMessageBox> box = Instance()) {
        box->OnShow(Now().IsMine);
    }
}

void ReconnectMessageBox::OnShow(bool isMine) {
    _myNetworkReconnect->SetShown(isMine);
    _waitOtherReconnectNpc->SetShown(!isMine);
    _title->SetText(LocaleType(isMine ? _myNetworkReconnectTitle : _waitOtherReconnectTitle).GetValue());
    SetOpponentReconnectMessage(Now().OpponentSeconds);
    Owner().SetShown(true);
}

void ReconnectMessageBox::SetOpponentReconnectMessage(int seconds) {
    _waitOtherReconnectMessageField->SetText(
        Foundation::FormatText(LocaleType(_waitOtherReconnectMessage).GetValue(), seconds));
}

Routine ReconnectMessageBox::TimeElapseProcess() {
    // From 3 it writes 2, 1, 0 and ends; from 0 it still waits one second and writes 0 once.
    do {
        co_yield RealSeconds{1}; // the server's, however fast the battle is caught up with
        Now().OpponentSeconds = std::max(0, Now().OpponentSeconds - 1);
        SetOpponentReconnectMessage(Now().OpponentSeconds);
    } while (Now().OpponentSeconds > 0);
}

}
