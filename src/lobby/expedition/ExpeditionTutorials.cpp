#include "lobby/expedition/ExpeditionTutorials.h"

#include "online/service/models/QuestModels.h"
#include "staticdata/records/lobby/QuestSystemInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

namespace UI2::Lobby::Expedition {

void ExpeditionTutorial::OnShowExpeditionElementHand(const Quests& expeditions) {
    const auto next = std::ranges::find_if(expeditions, [](const auto& each) { return each->IsOnOffer(); });
    _next = _isComplete || next == expeditions.end() ? -1 : int(next - expeditions.begin());
    PointAt(_next < 0 ? nullptr : _view->PointViews().at(_next)->HandBase());
}

void ExpeditionTutorial::OnStartExpedition(const Quests& expeditions) {
    const auto rules = ::Common::StaticInfo::StaticInfoManager::Instance().GetQuestSystemInfo();
    _isComplete = std::ranges::count_if(expeditions, [](const auto& each) { return !each->IsOnOffer(); }) ==
                  rules->DefaultExpeditionSlotCount;
    OnShowExpeditionElementHand(expeditions);
    if (_next >= 0)
        _view->FocusAt(_next, {}); // it may lie beyond the screen's edge
    if (_isComplete)
        Complete();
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
