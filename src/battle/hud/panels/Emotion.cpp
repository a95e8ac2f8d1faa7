/*
 * Runs the emotion button, its menu and the mute switch. With the menu closed, one of the twin
 * buttons is visible and a press opens the menu; with it open, both are visible and a press picks
 * the state. OnSetEmotionState is where the paths meet: it stores the state, blocks or frees the
 * entries, tells listeners and closes the menu. Calling it with the present state therefore serves
 * as a plain close.
 */
#include "battle/hud/panels/Emotion.h"

#include "battle/hud/screen/InGameController.h"
#include "battle/hud/screen/Viewer.h"
#include "battle/hud/screen/Widgets.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Button.h"
#include "engine/ui/Input.h"
#include "engine/ui/Pointers.h"
#include "foundation/events/battle/MatchEvents.h"
#include "foundation/events/battle/SummonerEvents.h"
#include "staticdata/records/SoundInfo.h"

DESCRIBE_COMPONENT(Hud::Emotion, (), (_on, _off, _closeButton, _emotionMenu, _entries), ())

namespace Hud {

using namespace Engine;
using namespace Events;
using Common::StaticData::SoundInfo;

const EventHandlers& Emotion::GetEventHandlers() const {
    static const EventHandlers handlers = {
        Handler<&Emotion::OnArenaMatchResult>(EventAttributeType::OnArenaMatchResult),
        Handler<&Emotion::OnArenaResultUI>(EventAttributeType::OnArenaResultUI),
    };
    return handlers;
}

bool Emotion::IsUsable() {
    return !Viewer::IsAgainstComputer();
}

void Emotion::Created() {
    WithEvents::Created();
    Show(_emotionMenu, false);
    Show(_on, false);
    Show(_off, false);
    _on->Clicked.Add({this, [this] { PressToggle(true); }});
    _off->Clicked.Add({this, [this] { PressToggle(false); }});
    if (_closeButton)
        _closeButton->Clicked.Add({this, &Emotion::CloseEmotionList});
    // Shows the button for the starting state. Against the computer the call returns at once, and
    // everything hidden above stays hidden.
    OnSetEmotionState(true);
}

void Emotion::FrameStep() {
    if (!_emotionMenu->IsShown() || !Input::PointerWentDown())
        return;
    const Ref<SceneObject> pressed = Pointers::Selected();
    const auto isPressed = [&](Ref<Button> button) { return button && pressed.Get() == &button->Owner(); };
    // A press elsewhere closes the menu. The twins are excepted because their click would
    // otherwise find the menu closed, and PressToggle would open it again; entries and close
    // button have click actions of their own.
    if (!isPressed(_on) && !isPressed(_off) && !isPressed(_closeButton) && !_entries.Contains(pressed))
        OnSetEmotionState(_isEmotionOn);
}

void Emotion::OnArenaMatchResult(const OnArenaMatchResultParam& match) {
    OnInit(match.MyUserInfo.SummonerId);
}

// It would lie over the result's buttons.
void Emotion::OnArenaResultUI() {
    if (_emotionMenu->IsShown())
        OnSetEmotionState(_isEmotionOn);
}

void Emotion::OnInit(int summonerId) {
    _entries.Build(summonerId, {this, &Emotion::OnClick}, {this, &Emotion::CloseEmotionList});
}

void Emotion::PressToggle(bool on) {
    // With the menu open the press is a choice; the same button with the menu closed merely opens
    // it and leaves the state alone.
    if (_emotionMenu->IsShown())
        return OnSetEmotionState(on);
    PlaySound(&SoundInfo::CommonPopupShowSfxPath);
    Show(_on, true);
    Show(_off, true);
    Show(_emotionMenu, true);
    OnClickEmotionMenuButtonParam opened;
    opened.active = true;
    opened.isOn = _isEmotionOn;
    Send(EventAttributeType::OnClickEmotionMenuButton, &opened);
}

void Emotion::OnSetEmotionState(bool on) {
    if (!IsUsable())
        return;
    // The swap happens on a real change only. Going from on to off, _off moves to where _on stood,
    // so the button left visible after closing is in the same spot.
    if (std::exchange(_isEmotionOn, on) != on) { // the one that holds keeps the place in the panel
        const glm::vec3 place = _on->Owner().Transform.LocalPosition();
        _on->Owner().Transform.SetLocalPosition(_off->Owner().Transform.LocalPosition());
        _off->Owner().Transform.SetLocalPosition(place);
    }
    _entries.SetBlocked(!on);
    OnToggleEmotionParam toggle;
    toggle.isShow = on;
    Send(EventAttributeType::OnToggleEmotion, &toggle);
    Show(_emotionMenu, false);
    Show(_on, on);
    Show(_off, !on);
}

void Emotion::OnClick(int index) {
    clickAction(index);
    // Listeners of clickAction get the chosen index first and then -1 from the closing; the
    // controller is told last, with the menu already shut.
    CloseEmotionList();
    InGameController::Instance()->OnEmotionButtonDown(index);
}

void Emotion::CloseEmotionList() {
    PlaySound(&SoundInfo::CommonPopupHideSfxPath);
    Show(_emotionMenu, false);
    clickAction(-1);
    OnSetEmotionState(_isEmotionOn);
}

}
