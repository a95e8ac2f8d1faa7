#pragma once

#include "foundation/events/EventComponent.h"
#include "foundation/events/lobby/DeckEvents.h"
#include "foundation/events/lobby/MenuEvents.h"
#include "foundation/events/lobby/QuestEvents.h"
#include "online/player/Lessons.h"

namespace UI2::Lobby {

class AgreeMessageBox;
class BottomMenu;

// Leads a new player through the list of lessons. At the entry it chooses between the terms, the next story
// stage and the lobby. There it starts one lesson after the other and points at its tab; the lesson's own
// script, on that tab, does the rest. A lesson whose task turns out to be done is only reported. It ends with
// the last lesson.
class TutorialManager final : public Events::EventComponent {
public:
    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Destroyed() override;

private:
    DESCRIBED_FIELDS(TutorialManager)

    // The entry.
    void OnInitTutorial();
    void OnAgreeTerms();
    void ChooseNextStage();
    void EnterLater(int stage);
    void OnEnterStoryGame();

    // In the lobby.
    void OnInitPlayerInfo();
    void OnActiveTutorial();
    void OnChangeAchievement();
    void CompletedMission(const Events::CompletedMissionParam& mission);
    void OnMonsterLevelUp(const Events::OnMonsterLevelUpParam& levelUp);
    void OnCompletedStageTutorial();
    void End();

    // The hand.
    void OnOpenMeneu(const ::Lobby::Lessons::Lesson& lesson);
    Engine::Routine PointAtTheDeckLater(int lessonId);
    void OnShowHand(SceneName tab);
    void RemoveHand();
    void OnChangeMenu(const Events::OnChangeMenuParam& change);

    Engine::Ref<BottomMenu> _bottomMenu;

    int _stage = 0;               // that the entry leads into
    bool _isShowTutorial = false; // it ends in the lobby
    int _lessonId = 0;            // the current one; 0 before the first
    bool _isLockedActiveTutorial = false;
    Engine::Ref<AgreeMessageBox> _agreeMessageBox;
    Engine::Ref<Engine::SceneObject> _hand;
    SceneName _handTab = SceneName::Undefined;
};

}
