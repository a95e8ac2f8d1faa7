#pragma once

#include "collection/lessons/LessonScript.h"
#include "lobby/expedition/ExpeditionDataFactory.h"

namespace UI2::Lobby::Expedition {

// Points at one expedition on offer after the other, until as many are under way as may be.
class ExpeditionTutorial final : public LessonScript {
public:
    ExpeditionTutorial(::Lobby::Lessons::Lesson lesson, Engine::Ref<ExpeditionView> view)
        : LessonScript(std::move(lesson)), _view(view) {}

    void OnShowExpeditionElementHand(const Quests& expeditions);
    void OnStartExpedition();

private:
    Engine::Ref<ExpeditionView> _view;
    bool _isComplete = false; // reported as such
    int _next = -1;           // the one that is pointed at
};

// Leads through the choice of a monster: the slot, a monster in the popup, its close button.
class ExpeditionMonsterSlotTutorial final : public LessonScript {
public:
    using LessonScript::LessonScript;

    void ShowHandOnMonsterSlot(const ExpeditionView& view);
    void SetPopup(Engine::Ref<ExpeditionMonsterSlotsPopup> popup);
    void ShowHandOnMonsterSlotsPopup();
    void ChangeMonsterSlot();
    // For good.
    void RemoveHand();

private:
    void EndTutorial();

    Engine::Ref<ExpeditionMonsterSlotsPopup> _popup;
    bool _hasHand = false;
};

}
