/*
 * Draws one monster card of the summon picker from a few flags: selected, complete, locked and
 * fixed. The setters change a flag and leave the drawing to Paint, which works out the look afresh
 * each time. The glow is the exception and is set separately by SetGlow.
 */
#include "battle/hud/picker/SelectSummonMonsterBoxElement.h"

#include "battle/core/world/Tables.h"
#include "battle/hud/screen/Widgets.h"
#include "engine/reflect/Describe.h"
#include "engine/reflect/ValueForms.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "foundation/util/FormatText.h"
#include "services/LoadAllSprite.h"
#include "ui/GradeInfo.h"
#include "ui/buttons/ButtonController.h"

DESCRIBE_COMPONENT(Hud::SelectSummonMonsterBoxElement, (),
                   (_iconParent, _icon, _grade, _levelField, _cancelIcon, _complete, _enableSelect, _button,
                    _graphics, _completeColor, _lockedColor),
                   ())

namespace Hud {

using namespace Engine;
using Battle::Tables;
using Foundation::FormatText;

void SelectSummonMonsterBoxElement::Created() {
    // Must be read before the first Paint, which moves the cancel icon away from its laid-out
    // height.
    _selectPos = _cancelIcon->Transform.AnchoredPosition().y;
}

void SelectSummonMonsterBoxElement::Set(int monsterId, int level) {
    _monsterId = monsterId;
    _level = level;
    _icon->SetSprite(LoadAllSprite::Instance().GetMonsterOrSkillAtlas(monsterId));
    // Remembered because Paint tints over the grade and needs the original colour to restore it.
    _gradeColor = UI2::GradeInfo::GetInfo(Tables().GetCardGrade(monsterId)).Color;
    SetLabel(_levelField, FormatText("LV.{0}", level));
    Paint();
}

std::shared_ptr<const Sprite> SelectSummonMonsterBoxElement::MonsterSprite() const {
    return _icon->GetSprite();
}

UI2::ButtonController& SelectSummonMonsterBoxElement::Touch() const {
    return *_button;
}

void SelectSummonMonsterBoxElement::SetSelect(bool select) {
    _isSelect = select;
    Paint();
}

void SelectSummonMonsterBoxElement::SetComplete(bool complete) {
    _isComplete = complete;
    // Placing a card, or taking it back, also ends its selection; SetSelect does the painting.
    SetSelect(false);
}

void SelectSummonMonsterBoxElement::SetLocked(bool locked) {
    if (_isFixed)
        return;
    _isLocked = locked;
    Paint();
}

void SelectSummonMonsterBoxElement::Fix() {
    // Locks first, because SetLocked ignores every call once _isFixed is set.
    SetLocked(true);
    _isFixed = true;
}

void SelectSummonMonsterBoxElement::SetGlow(bool mayGlow) {
    // Reads the flags as they are now, so it has to be called again after any of them changes.
    Show(_enableSelect, mayGlow && !_isSelect && !_isComplete && !_isLocked);
}

void SelectSummonMonsterBoxElement::Paint() {
    // The two icons trade places: with _selectPos at 40, the monster sits at 0 and the cancel icon
    // at 40, and selecting swaps them.
    _iconParent->Transform.SetAnchoredPosition({0, _isSelect ? _selectPos : 0});
    _cancelIcon->Transform.SetAnchoredPosition({0, _isSelect ? 0 : _selectPos});
    Show(_cancelIcon, _isSelect && !_isLocked);
    Show(_complete, _isComplete);
    LoadAllSprite::Instance().SetGrayAtlas(_icon, _isLocked);
    const auto tint = [&](const Colour& free) {
        // Locked outranks complete, so a fixed card that has been placed shows the locked colour.
        return _isLocked ? _lockedColor : _isComplete ? _completeColor : free;
    };
    for (const Ref<Graphic>& graphic : _graphics)
        graphic->SetColour(tint(Colour::White));
    _grade->SetColour(tint(_gradeColor));
}

}
