/*
 * Adds a press animation, a selection mark and two signals to the engine's button. Started sets
 * ani only when both the animator and the animation are there, and the other methods take an empty
 * ani as a sign to do without. The press handlers call the base class first, then play the
 * animation, then signal. The colour functions are static and use no button.
 */
#include "ui/buttons/UIButton.h"

#include "engine/animation/Animator.h"
#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "services/BundleManager.h"

DESCRIBE_COMPONENT(UI2::UIButton, (Engine::Button),
                   (SelectObj, IntData, StringData, OnButtonDown, OnButtonUp),
                   (OnSelected, OnDeselect, OnUseAni))

namespace UI2 {

using namespace Engine;

Colour UIButton::GetUIButtonColor(ColorType colorType, ColorOption colorOption) {
    // The option matters only for Blue and for the default, which serves Gray; Red and Green look
    // the same with either.
    const bool social = colorOption != ColorOption::None;
    switch (colorType) {
    case ColorType::Red:
        return Colour::FromBytes(229, 113, 141);
    case ColorType::Blue:
        return social ? Colour::FromBytes(36, 170, 255) : Colour::FromBytes(119, 209, 215);
    case ColorType::Green:
        return Colour::FromBytes(0, 171, 91);
    default:
        return social ? Colour::FromBytes(151, 157, 162) : Colour::FromBytes(81, 81, 81);
    }
}

Colour UIButton::GetOutlineColor(ColorType colorType) {
    switch (colorType) {
    case ColorType::Blue:
        return Colour::FromBytes(172, 250, 255);
    case ColorType::Red:
        return Colour::FromBytes(255, 186, 174);
    // Green and Gray have no outline colour of their own and get white.
    default:
        return Colour::White;
    }
}

Colour UIButton::GetUnderLineColor(ColorType colorType) {
    switch (colorType) {
    case ColorType::Blue:
        return Colour::FromBytes(18, 161, 246);
    case ColorType::Red:
        return Colour::FromBytes(166, 80, 104);
    default:
        return Colour::White;
    }
}

// Without an animator, or without the animation, the plain shade goes on showing the press.
void UIButton::Started() {
    const Ref<Animator> animator = Get<Animator>();
    if (!animator)
        return;
    auto animation = BundleManager::Load<Engine::AnimationController>("ui/animation:Button");
    if (animation == nullptr)
        return;
    // Kept only now, after both checks, so a button without the animation never tries to play it.
    ani = animator;
    ani->SetEnabled(true);
    ani->SetController(std::move(animation));
    // The shade is switched off last, once the animation is sure to take its place.
    SetTransition(Transition::None);
}

void UIButton::OnSelected() {
    if (SelectObj)
        SelectObj->SetShown(true);
}

void UIButton::OnDeselect() {
    if (SelectObj)
        SelectObj->SetShown(false);
}

void UIButton::OnUseAni(bool on) {
    // Has no effect before Started, which sets ani and enables the animator itself.
    if (ani)
        ani->SetEnabled(on);
}

void UIButton::PointerDown(const PointerEvent& pointer) {
    Button::PointerDown(pointer);
    if (ani)
        ani->Play("ButtonPressAni");
    OnButtonDown();
}

void UIButton::PointerUp(const PointerEvent& pointer) {
    Button::PointerUp(pointer);
    // Played after a drag too, since the button would otherwise stay pressed in; only the signal
    // is held back.
    if (ani)
        ani->Play("ButtonReleaseAni");
    if (!pointer.IsDragging)
        OnButtonUp();
}

}
