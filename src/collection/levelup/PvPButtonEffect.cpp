/*
 * Plays a one-time unlock effect over a button. OnShowAni hangs an unlit cover on the real button
 * and starts Play, while LateStep keeps the lit copies at the cover's place on screen. Play swaps
 * the cover for the lit copy and finally destroys the owner. The tutorial hands are hidden for the
 * duration.
 */
#include "collection/levelup/PvPButtonEffect.h"

#include "collection/cubes/CubeLooks.h"
#include "engine/reflect/Describe.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/FadeGroup.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "online/requests/AbstractLobbyHandler.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::PvPButtonEffect, (),
                   (_pvpButtonOff, _pvpButtonOn, _pvpButtonMotion, _effect, _background, _levelTexts), ())

namespace UI2 {

using namespace Engine;

namespace {

void ShowHands(bool areShown) {
    // Without a lobby handler there are no hands to switch.
    if (const auto handler = ::Lobby::AbstractLobbyHandler::Instance())
        for (const Ref<SceneObject>& hand : handler->TutorialHands)
            Show(hand, areShown);
}

}

void PvPButtonEffect::Created() {
    for (const auto& part : {_pvpButtonMotion, _pvpButtonOn, _effect})
        Show(part, false);
}

void PvPButtonEffect::Destroyed() {
    // Play normally removes the cover earlier; this takes it along if the effect is destroyed
    // before that.
    SceneObject::Destroy(_pvpButtonOff); // it hangs on the real button
}

void PvPButtonEffect::OnShowAni(Ref<SceneObject> button) {
    ShowHands(false);
    // Keeping the local placement lets the cover sit relative to the button and move with it.
    _pvpButtonOff->SetParent(button, SceneObject::Keep::Local);
    for (const Ref<Text>& label : _levelTexts)
        SetLabel(label, CubeLooks::LevelText(1));
    StartRoutine(Play());
}

// The lit copies lie on this effect's own canvas, over the real button, which may be sliding in.
void PvPButtonEffect::LateStep() {
    // Once Play has destroyed the cover there is nothing to follow, and the copies stay at their
    // last place.
    const Ref<Canvas> canvas = _pvpButtonOff ? Canvas::Of(*_pvpButtonOff) : nullptr;
    if (!canvas)
        return;
    const glm::vec3 place(canvas->ToScreen(_pvpButtonOff->Transform.WorldPosition()), 0);
    for (const auto& part : {_pvpButtonMotion, _pvpButtonOn, _effect})
        part->Transform.SetWorldPosition(place);
}

Routine PvPButtonEffect::Play() {
    co_yield Seconds{0.5f};
    Show(_pvpButtonMotion, true);
    Show(_pvpButtonOn, true);
    // One copy swells and fades out over 0.8 seconds while the background darkens in the first
    // 0.2.
    co_yield Tween::Sequence()
        .Append(Tween::Scale(_pvpButtonMotion, 1.5f, 0.8f))
        .Join(Tween::Alpha(_background, 0.8f, 0.2f))
        .Join(Tween::Alpha(_pvpButtonMotion->Get<FadeGroup>(), 0, 0.8f))
        .SetEase(Ease::OutCubic);

    Show(_effect, true);
    // The lit copy already lies over the button, so the cover can go unnoticed.
    SceneObject::Destroy(_pvpButtonOff);
    co_yield Tween::Sequence()
        .Append(Tween::Scale(_pvpButtonOn, 1.2f, 0.5f).SetEase(Ease::OutCubic))
        .Wait(0.5f)
        .Append(Tween::Scale(_pvpButtonOn, 1, 0.3f).SetEase(Ease::OutCubic))
        .Join(Tween::Alpha(_background, 0, 0.5f));
    ShowHands(true);
    // This comes last, as it ends the component that runs the routine.
    SceneObject::Destroy(&Owner());
}

}
