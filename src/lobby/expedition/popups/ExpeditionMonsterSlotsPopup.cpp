/*
 * Lists the monsters that can be chosen for each grade above a row of current choices. SetData
 * fills the current slots and titles at once, then starts SetElements, which clones the choices
 * over several frames while the popup is transparent. A tap on an element runs Choose, which tells
 * the listener and redraws that grade's slot from the stored slot data. Grades serve as indices
 * into the slots and the parents of the elements, so those lists must follow the enum's values.
 */
#include "lobby/expedition/popups/ExpeditionMonsterSlotsPopup.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/Clone.h"
#include "engine/ui/FadeGroup.h"
#include "lobby/expedition/ExpeditionDataFactory.h"
#include "staticdata/records/SoundInfo.h"
#include "ui/CreateFromAsset.h"

DESCRIBE_COMPONENT(UI2::Lobby::Expedition::ExpeditionMonsterSlotsPopup, (UI2::ClosablePopup),
                   (_elementPrefab, _currentSlots, _gradeTitleViews, _elementsBaseTr, _closeMark,
                    _canvasGroup),
                   ())

namespace UI2::Lobby::Expedition {

using namespace Engine;

constexpr size_t elementsInAFrame = 10;

Ref<ExpeditionMonsterSlotsPopup> ExpeditionMonsterSlotsPopup::Show() {
    return CreateFromAsset<ExpeditionMonsterSlotsPopup>("ui2/expedition:ExpeditionMonsterSlotsPopup");
}

ClosablePopup::Manners ExpeditionMonsterSlotsPopup::GetManners() const {
    return {.HideSound = &SoundInfo::Expedition_Exit};
}

void ExpeditionMonsterSlotsPopup::SetData(Data data, Action<> onDone) {
    SetFilling(true);
    _currentSlotDatas = std::move(data.CurrentSlotDatas);
    // The shorter list sets the limit: with 3 views and 2 datas the third view stays as it was.
    for (size_t grade = 0; grade < std::min(_currentSlots.size(), _currentSlotDatas.size()); ++grade)
        _currentSlots[grade]->SetData(_currentSlotDatas[grade]);
    for (size_t grade = 0; grade < std::min(_gradeTitleViews.size(), data.GradeTitleDatas.size()); ++grade)
        _gradeTitleViews[grade]->SetData(data.GradeTitleDatas[grade]);
    StartRoutine(SetElements(std::move(data.ElementDatas), std::move(onDone)));
}

// Both parameters are taken by value because they must live in the coroutine across its pauses,
// after SetData has returned. Grades come in ascending order, as the map keeps its keys.
Routine ExpeditionMonsterSlotsPopup::SetElements(Choices choices, Action<> onDone) {
    for (const auto& [grade, ofGrade] : choices)
        for (const ExpeditionMonsterElement::Data& choice : ofGrade) {
            AddElement(choice);
            // The count runs on across grades: 25 elements in a fresh popup pause it twice, after
            // 10 and after 20.
            if (_elements.size() % elementsInAFrame == 0)
                co_yield NextFrame();
        }
    // Runs before the popup becomes visible, when all the elements exist.
    onDone();
    SetFilling(false);
}

void ExpeditionMonsterSlotsPopup::AddElement(const ExpeditionMonsterElement::Data& choice) {
    const Ref<SceneObject> object = Clone(&_elementPrefab->Owner(), _elementsBaseTr.at(size_t(choice.Grade)));
    const auto element = object->Get<ExpeditionMonsterElement>();
    // Taken before the push below, so Index equals the element's place in _elements.
    element->Index = int(_elements.size());
    object->SetName(std::to_string(element->Index));
    object->SetShown(true);
    element->SetData(choice);
    // Grade and id are copied, since choice refers to data that goes away with the routine.
    element->OnClick = {this, [this, grade = choice.Grade, id = choice.MonsterId] { Choose(grade, id); }};
    _elements.push_back(element);
}

void ExpeditionMonsterSlotsPopup::Choose(MonsterGrade grade, int monsterId) {
    OnChangeMonsterSlot(grade, monsterId);
    CurrentSlotsView::Data& slot = _currentSlotDatas.at(size_t(grade));
    // Only ElementData is replaced; the slot's title and grade stay, which is why the slot datas
    // are kept after filling.
    slot.ElementData = ExpeditionDataFactory::CreateElementData(grade, monsterId);
    _currentSlots.at(size_t(grade))->SetData(slot);
}

void ExpeditionMonsterSlotsPopup::SetFilling(bool isFilling) {
    _canvasGroup->SetAlpha(isFilling ? 0 : 1);
    if (isFilling)
        _busy.Show();
    else
        _busy.Hide();
}

void ExpeditionMonsterSlotsPopup::Close() {
    OnHideEvent();
    ClosablePopup::Close();
}

}
