/*
 * Drives one floor spot through two independent states, occupied and locked. Place and Clear go
 * through SetOccupied, which shows or hides the monster and resizes the outlines, while SetLocked
 * swaps the outlines, greys the slot and blocks placing. Neither state resets the other, so
 * locking an occupied spot leaves its monster there. Created runs both paths once so that the
 * widgets agree with the flags from the start.
 */
#include "battle/hud/picker/SelectSummonMonsterBoxPositionElement.h"

#include "battle/hud/screen/Widgets.h"
#include "engine/animation/Animator.h"
#include "engine/reflect/Describe.h"
#include "engine/reflect/ValueForms.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "foundation/util/FormatText.h"
#include "services/LoadAllSprite.h"

DESCRIBE_COMPONENT(Hud::SelectSummonMonsterBoxPositionElement, (),
                   (PlaceButton, CancelButton, _complete, _line, _grayLine, _icon, _grade, _levelField,
                    _slotIcon, _cancelButtonObj, _lockObjs, _lockImages, _lockAnims, _lockedColor,
                    _unlockedColor),
                   ())

namespace Hud {

using namespace Engine;
using Foundation::FormatText;

void SelectSummonMonsterBoxPositionElement::Created() {
    Show(PlaceButton, false);
    SetOccupied(false);
    SetLocked(false);
}

// Keeps no reference to the card, so a later change of its level shows here only after another
// Place.
void SelectSummonMonsterBoxPositionElement::Place(const SelectSummonMonsterBoxElement& card) {
    _icon->SetSprite(card.MonsterSprite());
    _grade->SetColour(card.GradeColor());
    SetLabel(_levelField, FormatText("LV.{0}", card.Level()));
    SetOccupied(true);
}

void SelectSummonMonsterBoxPositionElement::Clear() {
    SetLabel(_levelField, FormatText("LV.{0}", 0));
    SetOccupied(false);
}

void SelectSummonMonsterBoxPositionElement::SetOccupied(bool occupied) {
    _isSelect = occupied;
    Show(CancelButton, occupied);
    Show(_icon, occupied);
    Show(_complete, occupied);
    // Both outlines are scaled, though SetLocked shows just one of them, so the size is right
    // whichever is visible after a lock change.
    for (const Ref<SceneObject>& outline : {_line, _grayLine})
        Tween::Scale(outline, occupied ? 0.5f : 1, 0.3f).SetEase(Ease::OutBack);
}

void SelectSummonMonsterBoxPositionElement::SetLocked(bool locked) {
    if (_isFixed)
        return;
    _isLocked = locked;
    PlaceButton->SetInteractable(!locked);
    Show(_line, !locked);
    Show(_grayLine, locked);
    Show(_cancelButtonObj, !locked);
    LoadAllSprite::Instance().SetGrayAtlas(_slotIcon, locked);
    for (const Ref<SceneObject>& object : _lockObjs)
        object->SetShown(locked);
    for (const Ref<Picture>& image : _lockImages)
        image->SetColour(locked ? _lockedColor : _unlockedColor);
    for (const Ref<Animator>& animator : _lockAnims)
        animator->SetEnabled(!locked);
}

void SelectSummonMonsterBoxPositionElement::Fix() {
    // The lock has to go on before the flag, since SetLocked does nothing once _isFixed is set.
    SetLocked(true);
    _isFixed = true;
}

}
