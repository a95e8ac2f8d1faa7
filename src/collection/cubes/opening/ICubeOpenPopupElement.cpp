/*
 * Runs the turning of a cube tile as a chain of tweens. OnShow flies the tile to _pos, which
 * subclasses must have set by then. The first tap calls Pay and starts the pop; at its end
 * OnShowCard reveals the face and plays the effects for the grade, and after a short shrink
 * Uncover removes the back and calls Revealed. _isOn separates the first tap from later ones.
 */
#include "collection/cubes/opening/ICubeOpenPopupElement.h"

#include "engine/device/Device.h"
#include "engine/reflect/Describe.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/FadeGroup.h"
#include "staticdata/records/SoundInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::ICubeOpenPopupElement, (),
                   (_hide, _completeEffect, _openEffectNormal, _openEffectEpic, _openEffectLegendary), ())

namespace UI2 {

using namespace Engine;
using Common::StaticData::SoundInfo;
using Common::Types::MonsterGrade;

namespace {

constexpr float restingScale = 0.8f;

// A preview may run before the tables are loaded.
void PlayOr(std::string SoundInfo::* path, const char* otherwise) {
    const auto sounds = Common::StaticInfo::StaticInfoManager::Instance().SoundInfo();
    PlaySound(sounds ? (*sounds).*path : otherwise);
}

}

void ICubeOpenPopupElement::Created() {
    Get<Button>()->Clicked.Add({this, &ICubeOpenPopupElement::OnClick});
}

void ICubeOpenPopupElement::OnShow() {
    Owner().SetShown(true);
    // Kept in a member so that a tap in mid-flight can finish it.
    _flight = Tween::Sequence()
                  .Append(Tween::LocalPosition(this, _pos, 0.3f).SetEase(Ease::OutCubic))
                  .Join(Tween::Scale(this, restingScale, 0.3f).SetEase(Ease::OutCubic));
}

void ICubeOpenPopupElement::OnClick() {
    // A turned tile only passes the tap on, so Pay cannot run twice for one tile.
    if (_isOn)
        return OnButtonClick();
    _isOn = true;
    // Ends the flight first, as it drives the same scale that Pop is about to animate.
    _flight.Finish();
    Owner().MoveToFront();
    Pay();
    Pop().OnEnd({this, &ICubeOpenPopupElement::OnShowCard});
    OnOpne();
}

Tween ICubeOpenPopupElement::Pop() {
    Tween pop = Tween::Sequence();
    // A legendary tile grows for 0.12 s and shakes for 0.2 s, so its face shows after 0.32 s; an
    // epic one takes 0.22 s and the other grades 0.12 s.
    if (Grade() == MonsterGrade::Legendary)
        return pop.Append(Tween::Scale(this, 1.7f, 0.12f).SetEase(Ease::InOutBounce))
            .Append(Tween::ShakePosition(
                this, 0.2f, {.Strength = 50, .Vibrato = 50, .Randomness = 300, .Snapping = true}));
    pop.Append(Tween::Scale(this, 1.4f, 0.12f).SetEase(Ease::OutExpo));
    if (Grade() == MonsterGrade::Epic)
        pop.Append(Tween::ShakePosition(
            this, 0.1f, {.Strength = 20, .Vibrato = 30, .Randomness = 200, .Snapping = true}));
    return pop;
}

void ICubeOpenPopupElement::OnShowCard() {
    Reveal();
    Device().PlayHaptic(Grade() >= MonsterGrade::Epic ? HapticKind::Heavy : HapticKind::Light);
    if (Grade() == MonsterGrade::Legendary) {
        Show(_openEffectLegendary, true);
        PlayOr(&SoundInfo::OpenCardLegendarySfxPath, "sound/ui:OpenCardLegendary_audio");
    } else if (Grade() == MonsterGrade::Epic) {
        Show(_openEffectEpic, true);
        PlayOr(&SoundInfo::OpenCardEpicSfxPath, "sound/ui:OpenCardEpic_audio");
    } else {
        Show(_openEffectNormal, true);
        PlayOr(&SoundInfo::OpenCardSfxPath, "sound/ui:OpenCard_audio");
    }
    Tween::Scale(this, restingScale, 0.02f)
        .SetEase(Ease::Linear)
        .OnEnd({this, &ICubeOpenPopupElement::Uncover});
}

void ICubeOpenPopupElement::Uncover() {
    // The back goes only now, when the face is already shown and the tile has shrunk to its
    // resting size.
    Show(_hide, false);
    Revealed();
}

void ICubeOpenPopupElement::Flash(float rise, float hold) {
    Tween::Sequence()
        .Append(Tween::Alpha(_completeEffect, 1, rise).SetEase(Ease::OutCubic))
        .Wait(hold)
        .Append(Tween::Alpha(_completeEffect, 0, 0.5f).SetEase(Ease::OutCubic));
}

}
