/*
 * Fills and pays for the tile of a card from a cube. OnSetData and OnSetDataDummy first give the
 * inner element its id, then go through SetFace, which reads the grade back from that element and
 * leaves the face hidden. From there the base class drives the tile: the first tap calls Pay, the
 * end of the pop calls Reveal, and Revealed follows once the back is gone.
 */
#include "collection/cubes/opening/CubeOpenPopupElement.h"

#include "collection/cards/Element.h"
#include "collection/cubes/opening/ICubeOpenPopupElement.h"
#include "collection/levelup/NewMonsterOrDisk.h"
#include "collection/rewards/HeldGold.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Text.h"
#include "foundation/util/FormatText.h"
#include "online/requests/Belongings.h"
#include "ui/GradeInfo.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::CubeOpenPopupElement, (UI2::ICubeOpenPopupElement),
                   (_element, _nameText, _countText, _overChangeGold, _gradeEffect), ())

namespace UI2 {

using namespace Engine;
using Common::Types::MonsterGrade;
using Foundation::FormatText;

void CubeOpenPopupElement::OnSetData(int id, int count, glm::vec3 position, int gainOverflowCount,
                                     bool isNew) {
    _gainOverflowCount = gainOverflowCount;
    _isNew = isNew;
    _element->OnSetData(id);
    if (isNew)
        _element->OnShowNewMark();
    // The label takes both counts, so it covers the surplus copies too, which Pay turns into gold.
    SetFace(_element->Info()->NameStr, FormatText("×{0}", ::Lobby::Belongings::Sum(count, gainOverflowCount)),
            position);
}

void CubeOpenPopupElement::OnSetDataDummy(int id, MonsterGrade grade, glm::vec3 position) {
    _element->OnSetDataDummy(id, grade);
    SetFace("테스트", "x2", position);
}

void CubeOpenPopupElement::SetFace(std::string name, std::string count, glm::vec3 position) {
    _pos = position;
    // Needs the element's data, so SetFace has to come after the element's own OnSetData or
    // OnSetDataDummy. The base class picks the pop, haptic and sound by this grade.
    _grade = _element->Info()->Grade;
    SetLabel(_nameText, std::move(name));
    SetLabel(_countText, std::move(count));
    ShowFace(false);
    if (!_gradeEffect)
        return;
    Show(_gradeEffect, _grade != MonsterGrade::Common);
    _gradeEffect->SetColour(GradeInfo::GetInfo(_grade).Color);
}

void CubeOpenPopupElement::ShowFace(bool isShown) {
    Show(_element, isShown);
    Show(_nameText, isShown);
    Show(_countText, isShown);
}

void CubeOpenPopupElement::Pay() {
    // Without a surplus no gold is released and the gold panel is left as it is.
    if (_gainOverflowCount <= 0)
        return;
    const int gold = ::Lobby::Belongings::GoldForSurplus(_element->Id(), _gainOverflowCount);
    const auto showPayment = [this, gold] {
        Show(_overChangeGold, true);
        SetLabel(_overChangeGold->Find("GoldField")->Get<Text>(), gold);
        SetLabel(_overChangeGold->Find("OverCountField")->Get<Text>(),
                 FormatText("over ×{0}", _gainOverflowCount));
    };
    HeldGold::Release(gold, &Owner(), {this, showPayment});
}

void CubeOpenPopupElement::Revealed() {
    if (_isNew)
        NewMonsterOrDisk::Instance()->OnShow(_element->Id());
}

}
