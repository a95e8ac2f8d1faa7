/*
 * Switches a tab button between a lit and a resting look: the light fades against the background,
 * and icon and label change colour. Selection, background and lock are set by separate calls, so
 * each is remembered in a flag that the other calls read before they touch a widget.
 */
#include "lobby/shell/tabs/BottomMenuElement.h"

#include "engine/reflect/Describe.h"
#include "engine/tween/Tween.h"
#include "engine/ui/FadeGroup.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "ui/Widgets.h"
#include "ui/badges/Badge.h"

DESCRIBE_COMPONENT(UI2::Lobby::BottomMenuElement, (),
                   (_background, _select, _icon, _textField, _lock, _badge), ())

namespace UI2::Lobby {

using Engine::Ease;
using Engine::Tween;

namespace {

constexpr Engine::Colour selectedInk{3 / 255.f, 2 / 255.f, 22 / 255.f, 1};
constexpr float slowFade = 0.3f, quickFade = 0.2f;

// An earlier, slower fade would have the last word.
void Fade(Engine::Ref<Engine::FadeGroup> group, float alpha, float seconds) {
    Tween::StopAll(group);
    Tween::Alpha(group, alpha, seconds).SetEase(Ease::InCubic);
}

}

void BottomMenuElement::OnSelect() {
    _isSelected = true;
    Fade(_select, 1, slowFade);
    FadeBackground(0);
    SetIconTextColor();
}

void BottomMenuElement::Deselect() {
    _isSelected = false;
    Fade(_select, 0, quickFade);
    FadeBackground(1);
    SetIconTextColor();
}

void BottomMenuElement::FadeBackground(float alpha) {
    // Where the background is switched off, it stays at the alpha that OnSetBackground gave it,
    // through selecting and deselecting alike.
    if (_background && _isActiveBackground)
        Fade(_background, alpha, slowFade);
}

void BottomMenuElement::OnSetBackground(bool isShow) {
    _isActiveBackground = isShow;
    // A selected button only notes the wish here; its background remains faded out until Deselect
    // brings it back.
    if (_background && !_isSelected) {
        Tween::StopAll(_background);
        _background->SetAlpha(isShow ? 1 : 0);
    }
    SetIconTextColor();
}

void BottomMenuElement::SetIconTextColor() {
    const Engine::Colour colour = _isSelected ? selectedInk : Engine::Colour::White;
    if (_icon)
        Tween::Colour(_icon, colour, quickFade).SetEase(Ease::InCubic);
    if (_textField)
        Tween::Colour(_textField, colour, quickFade).SetEase(Ease::InCubic);
}

void BottomMenuElement::OnSetLock(bool isShow) {
    _isLocked = isShow;
    Show(_lock, isShow);
    if (!_badge)
        return;
    if (isShow)
        _badge->RemoveBadge(_badgeType);
    else
        _badge->AddBadge(_badgeType);
}

void BottomMenuElement::OnSetBadge(BadgeType badgeType, bool isAdd) {
    // Noted even while locked, because OnSetLock(false) adds the badge of the type named last.
    _badgeType = badgeType;
    if (_badge && isAdd && !_isLocked)
        _badge->AddBadge(badgeType);
}

}
