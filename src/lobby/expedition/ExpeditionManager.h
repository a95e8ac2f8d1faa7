/*
 * Declares the tab that stands between the expedition view and the event system. Handlers that
 * take event parameters bring news in, and those that take an index or a grade answer the player.
 * Both sides share the lists of expeditions, running ones and monster slots. An index is a place
 * in the list, so it holds only while the list keeps its order.
 */
#pragma once

#include "collection/tabs/LobbyManager.h"
#include "foundation/events/EventComponent.h"
#include "lobby/expedition/ExpeditionDataFactory.h"
#include "online/service/models/QuestModels.h"

namespace Events {
struct OnActiveTutorialParam;
struct OnCheckExpeditionResultParam;
struct OnRefreshExpeditionParam;
struct OnStartExpeditionParam;
}

namespace UI2::Lobby::Expedition {

class ExpeditionMonsterSlotTutorial;
class ExpeditionTutorial;

// The expedition tab: shows the service's expeditions on the map, starts them and collects them.
class ExpeditionManager final : public Events::WithEvents<Manager::LobbyManager> {
public:
    void OnInit() override;
    // Strictly less: with a maximum of 3, a start is allowed at two running and refused at three.
    // A start on its way takes up room at once, because it is in the list too. While the maximum
    // is still its initial 0, nothing can start.
    bool CanStartExpedition() const { return std::ssize(_runningSlot) < _maxRunningCount; }

    const Events::EventHandlers& GetEventHandlers() const override;

private:
    DESCRIBED_FIELDS(ExpeditionManager)

    void OnRefreshExpedition(const Events::OnRefreshExpeditionParam& news);
    void OnStartExpedition(const Events::OnStartExpeditionParam& news);
    void OnCheckExpeditionResult(const Events::OnCheckExpeditionResultParam& news);
    void InitExpedtions(const ::Lobby::ExpeditionContext& context);
    void CountRunning();
    void OnSetBadge();

    // These take the place in the list.
    void OnClickPointView(int index);
    void OnFocused(int index);
    void OnClickStart(int index);
    void StartExpedition(int index);
    void EndExpedition(int index);
    const ::Lobby::QuestSlot* FreeSlot() const;

    void OnClickMonsterSlot();
    void OnChangeMonsterSlot(::Common::Types::MonsterGrade grade, int monsterId);
    void OpenInfo();

    void OnActiveTutorial(const Events::OnActiveTutorialParam& lesson);
    void OnCompleteTutorial();

    Engine::Ref<ExpeditionView> _view;
    Engine::Ref<ExpeditionPositions> _positions;

    bool _isInit = false;
    Quests _expeditions;
    Quests _runningSlot; // and the one whose start is on its way
    std::vector<::Lobby::QuestSlot> _expeditionSlots;
    int _maxRunningCount = 0;
    Engine::Ref<ExpeditionTutorial> _expeditionTutorial;
    Engine::Ref<ExpeditionMonsterSlotTutorial> _expeditionMonsterSlotTutorial;
};

}
