/*
 * Moves the tutorials' pointing hand over the expedition screen. One lesson works out its target
 * from the whole list of expeditions, and a start then scrolls to that target, so the list has to
 * come first. The other leads from a monster slot to the popup and its close button, and its popup
 * steps do nothing unless a slot was found and SetPopup has run.
 */
#include "lobby/expedition/ExpeditionTutorials.h"

#include "online/service/models/QuestModels.h"
#include "staticdata/records/lobby/QuestSystemInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

namespace UI2::Lobby::Expedition {

// Whatever is not on offer counts as under way. With a limit of 3 and five expeditions, two of
// them on offer, 5 - 2 = 3 reaches the limit, so _next becomes -1 and nothing is pointed at.
void ExpeditionTutorial::OnShowExpeditionElementHand(const Quests& expeditions) {
    const auto isOnOffer = [](const auto& each) { return each->IsOnOffer(); };
    const auto next = std::ranges::find_if(expeditions, isOnOffer);
    const auto underWay = std::ssize(expeditions) - std::ranges::count_if(expeditions, isOnOffer);
    const auto rules = ::Common::StaticInfo::StaticInfoManager::Instance().GetQuestSystemInfo();
    const bool isDone = underWay >= rules->DefaultExpeditionSlotCount;
    _next = isDone || next == expeditions.end() ? -1 : int(next - expeditions.begin());
    PointAt(_next < 0 ? nullptr : _view->PointViews().at(_next)->HandBase());
    // Reports only the step from not done to done. A list that falls below the limit clears the
    // flag, so reaching it again reports again.
    if (const bool wasDone = std::exchange(_isComplete, isDone); isDone && !wasDone)
        Complete();
}

// The next one may lie beyond the screen's edge.
void ExpeditionTutorial::OnStartExpedition() {
    if (_next >= 0)
        _view->FocusAt(_next, {});
}

void ExpeditionMonsterSlotTutorial::ShowHandOnMonsterSlot(const ExpeditionView& view) {
    _hasHand = !view.MonsterSlotViews().empty();
    if (_hasHand)
        PointAt(&view.MonsterSlotViews().front()->Owner());
}

void ExpeditionMonsterSlotTutorial::SetPopup(Engine::Ref<ExpeditionMonsterSlotsPopup> popup) {
    _popup = popup;
    popup->OnHideEvent.Add({this, &ExpeditionMonsterSlotTutorial::EndTutorial});
}

// The first element is "any".
void ExpeditionMonsterSlotTutorial::ShowHandOnMonsterSlotsPopup() {
    // With only "any" in the list there is no index 1 to point at.
    if (_hasHand && _popup && _popup->Elements().size() > 1)
        PointAt(&_popup->Elements()[1]->Owner());
}

void ExpeditionMonsterSlotTutorial::ChangeMonsterSlot() {
    if (_hasHand && _popup)
        PointAt(_popup->CloseButton());
}

void ExpeditionMonsterSlotTutorial::RemoveHand() {
    _hasHand = false;
    PointAt(nullptr);
}

void ExpeditionMonsterSlotTutorial::EndTutorial() {
    Complete();
}

}
