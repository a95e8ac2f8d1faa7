/*
 * Turns four buttons and the back key into the pace of a replay and the question before leaving
 * it. The chosen speed lives in `_index`, and whether the replay is paused is read from the pause
 * button being shown. Pausing sends speed 0 but leaves the index alone, so playing resumes at the
 * chosen speed. Both the world and the sound effects get their speed through OnSetSpeedUp.
 */
#include "battle/hud/screen/ReplayController.h"

#include "battle/core/world/FrameController.h"
#include "battle/hud/screen/Widgets.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Button.h"
#include "foundation/events/EventAttributeType.h"
#include "foundation/events/EventSystem.h"
#include "foundation/util/FormatText.h"
#include "presentation/sound/BgmManager.h"
#include "ui/popups/BackButtonController.h"
#include "ui/popups/MessageBox.h"

DESCRIBE_COMPONENT(Hud::ReplayController, (),
                   (_returnButton, _pauseButton, _playButton, _fastButton, _speedDots), ())

namespace Hud {

using namespace Events;
using Foundation::FormatText;

namespace {

constexpr std::array speeds{0.5f, 1.f, 1.5f, 2.f};

}

void ReplayController::Started() {
    _returnButton->Clicked.Add({this, &ReplayController::OnReturnLobby});
    _pauseButton->Clicked.Add({this, &ReplayController::OnPause});
    _playButton->Clicked.Add({this, &ReplayController::OnPlay});
    _fastButton->Clicked.Add({this, &ReplayController::OnFast});
    // Added after the battle screen's own question, which it so takes the place of.
    if (const auto backKey = UI2::BackButtonController::Current())
        backKey->OnAddBack({this, &ReplayController::OnReturnLobby});
    // Steps the index from 0 to 1, so a replay opens at x1 with two dots lit, and label, dots and
    // speed agree from the start.
    OnFast();
}

void ReplayController::Destroyed() {
    if (const auto backKey = UI2::BackButtonController::Current())
        backKey->OnRemoveBack({this, &ReplayController::OnReturnLobby});
}

void ReplayController::OnFast() {
    // Wraps round: after index 3 (x2) comes index 0 (x0.5) with a single dot.
    _index = (_index + 1) % speeds.size();
    SetLabel(LabelOf(&_fastButton->Owner(), "Text"), FormatText("x{0}", speeds[_index]));
    for (size_t dot = 0; dot < _speedDots.size(); ++dot)
        Show(_speedDots[dot], dot <= _index);
    // While paused, a press changes only the label and the dots; OnPlay applies the new speed
    // later.
    if (_pauseButton->Owner().IsShown())
        OnSetSpeedUp(speeds[_index]);
}

void ReplayController::OnPause() {
    Show(_pauseButton, false);
    Show(_playButton, true);
    OnSetSpeedUp(0);
}

void ReplayController::OnPlay() {
    Show(_pauseButton, true);
    Show(_playButton, false);
    Show(_fastButton, true);
    OnSetSpeedUp(speeds[_index]);
}

void ReplayController::OnSetSpeedUp(float speed) {
    Battle::FrameController::Instance()->SpeedUp(speed);
    Presentation::BgmManager::Instance()->SetSpeed(speed, Presentation::SoundType::SFX);
}

void ReplayController::OnReturnLobby() {
    // The button and the back key both end here, so a box already held keeps a second press from
    // adding another button to it.
    if (_messageBox)
        return;
    _messageBox = UI2::MessageBox::Instance();
    _messageBox->AddButton(
        Translate("UI.Mission.GiveUPopupWindow.Button.Out"),
        [] { Send(EventAttributeType::RequestReturnTOLobby); }, UI2::UIButton::ColorType::Red);
    _messageBox->Open(Translate("UI.Replay.Exit"), Translate("UI.Replay.ExitMessage"));
    _messageBox->FloatOnTop();
}

}
