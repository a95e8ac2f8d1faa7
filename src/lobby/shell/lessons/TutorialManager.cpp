/*
 * Drives the lessons through two phases. At the entry, OnInitTutorial and OnAgreeTerms set
 * CurrentLobbyCheckStep and either pick a stage, which OnEnterStoryGame enters later, or set
 * _isShowTutorial. Only with that flag does OnInitPlayerInfo start the lobby phase. There
 * OnActiveTutorial takes the next lesson, and the CompletedMission event for it leads back to
 * OnActiveTutorial until no lesson is left and the component destroys itself. _lessonId, _hand and
 * _handTab tie the lesson to the hand on its tab.
 */
#include "lobby/shell/lessons/TutorialManager.h"

#include "engine/device/SettingsStore.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Canvas.h"
#include "lobby/shell/AgreeMessageBox.h"
#include "lobby/shell/LobbySound.h"
#include "lobby/shell/tabs/BottomMenu.h"
#include "lobby/shell/tabs/BottomMenuElement.h"
#include "online/account/AgreeTermsController.h"
#include "online/player/Missions.h"
#include "online/player/Places.h"
#include "online/requests/families/MissionRequests.h"
#include "staticdata/records/mission/MissionInfo.h"
#include "ui/CreateFromAsset.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::Lobby::TutorialManager, (), (_bottomMenu), ())

namespace UI2::Lobby {

using namespace ::Lobby;
using App::AgreeTermsController;
using Engine::SettingsStore;
using Events::EventAttributeType;
using Missions::IsCleared;
using Task = ::Common::Types::LobbyCompleteConditionType;

namespace {

constexpr Engine::Seconds beforeTheDeckLesson{2};
constexpr int aboveTheMenu = 6;

// Only sends the completion. The manager moves on when the CompletedMission event arrives.
void Complete(const Lessons::Lesson& lesson) {
    AbstractLobbyHandler::Instance()->Missions().CompleteMission({lesson->Id});
}

}

const Events::EventHandlers& TutorialManager::GetEventHandlers() const {
    using Events::Handler;
    static const Events::EventHandlers handlers = {
        Handler<&TutorialManager::OnInitTutorial>(EventAttributeType::OnInitTutorial),
        Handler<&TutorialManager::OnAgreeTerms>(EventAttributeType::OnAgreeTerms),
        Handler<&TutorialManager::OnEnterStoryGame>(EventAttributeType::OnEnterStoryGame),
        Handler<&TutorialManager::OnInitPlayerInfo>(EventAttributeType::OnInitPlayerInfo),
        Handler<&TutorialManager::OnChangeAchievement>(EventAttributeType::OnChangeAchievement),
        Handler<&TutorialManager::CompletedMission>(EventAttributeType::CompletedMission),
        Handler<&TutorialManager::OnMonsterLevelUp>(EventAttributeType::OnMonsterLevelUp),
        Handler<&TutorialManager::OnCompletedStageTutorial>(EventAttributeType::OnCompletedStageTutorial),
        Handler<&TutorialManager::OnChangeMenu>(EventAttributeType::OnChangeMenu),
    };
    return handlers;
}

void TutorialManager::Destroyed() {
    // The hand hangs on a button of the bottom menu, not on this object, so it has to be removed
    // separately.
    RemoveHand();
    Events::EventComponent::Destroyed();
}

// The entry goes on into the lobby unless its step is changed here. Before a stage it waits for the link.
void TutorialManager::OnInitTutorial() {
    // The terms are shown only if they are not yet agreed to and the player's country asks for
    // them. The rest of the entry then waits for OnAgreeTerms.
    if (!AgreeTermsController::IsAgreed() &&
        AgreeTermsController::IsAgreeTermCountry(MyInfo::Instance()->Playerinfo->Country)) {
        MyInfo::Instance()->CurrentLobbyCheckStep = LobbyCheckStep::ShowAgreeTerms;
        _agreeMessageBox = CreateFromAsset<AgreeMessageBox>("ui2/common:AgreeMessageBox");
        return;
    }
    // Also reached where the country asks for no terms, which then count as agreed.
    AgreeTermsController::Agree();
    const SettingsStore& settings = SettingsStore::Shared();
    const std::vector<int> stages = Lessons::StoryStages();
    // A missing key leads to the first stage. A stored true leads to the lobby with the step
    // unchanged; a stored false, or a missing key with no stages, leaves the choice to
    // ChooseNextStage.
    if (!settings.Contains(Lessons::ReturnToLobbyKey) && !stages.empty()) // the first start on this device
        EnterLater(stages.front());
    else if (settings.Get(Lessons::ReturnToLobbyKey, false))
        _isShowTutorial = true;
    else
        ChooseNextStage();
}

void TutorialManager::OnAgreeTerms() {
    if (!_agreeMessageBox)
        return;
    AgreeTermsController::Agree();
    // With the key present, the next entry no longer counts as the first start.
    SettingsStore::Shared().Set(Lessons::ReturnToLobbyKey, false);
    _agreeMessageBox->Close();
    ChooseNextStage();
}

void TutorialManager::ChooseNextStage() {
    if (const auto stage = Lessons::NextStage())
        return EnterLater(*stage);
    _isShowTutorial = true;
    // Needed after the terms, when the step still is ShowAgreeTerms and would not lead into the
    // lobby by itself.
    MyInfo::Instance()->CurrentLobbyCheckStep = LobbyCheckStep::ShowLobby;
}

void TutorialManager::EnterLater(int stage) {
    _stage = stage;
    // Makes a later entry look for the next stage again instead of going straight to the lobby.
    SettingsStore::Shared().Set(Lessons::ReturnToLobbyKey, false);
    MyInfo::Instance()->CurrentLobbyCheckStep = LobbyCheckStep::EnterStoryMode;
}

void TutorialManager::OnEnterStoryGame() {
    Lessons::EnterStage(_stage);
}

void TutorialManager::OnInitPlayerInfo() {
    // Without the flag the entry leads into a stage or still waits for the terms, so no lesson may
    // start.
    if (!_isShowTutorial)
        return;
    if (MyInfo::Instance()->IsAllCompleteStoryModeTutorial)
        PlayLobbySound();
    if (MyInfo::Instance()->IsAllCompleteTutorial)
        return End();
    // The state of all lobby lessons is told before the first one is made active.
    for (const Lessons::Lesson& lesson : Lessons::InLobby())
        Lessons::TellState(lesson);
    OnActiveTutorial();
}

void TutorialManager::OnActiveTutorial() {
    _lessonId = Lessons::Next();
    if (_lessonId == 0)
        return End();
    const Lessons::Lesson lesson = Lessons::Find(_lessonId);
    // Remembered so that OnChangeAchievement can try again; a locked lesson gets neither a hand
    // nor a notice that it is active.
    _isLockedActiveTutorial = lesson != nullptr && Lessons::IsLocked(lesson);
    if (lesson == nullptr || _isLockedActiveTutorial)
        return;
    // Completing a lesson can lead back into this method through CompletedMission, and even to
    // End. The ref shows afterwards whether this object still exists, so it must be tested before
    // any member is read.
    const Engine::Ref<TutorialManager> self = this;
    const bool isDone = Lessons::IsTaskDone(lesson);
    if (isDone)
        Complete(lesson); // may run through all that follow
    else
        Lessons::TellActive(lesson);
    // If lesson A is done and B is not, the call for A can run on to B and place B's hand; finding
    // _hand set, the outer call then leaves it alone. A finished task gets no hand, except
    // ShowAllButton.
    if (self && !_hand && (!isDone || Lessons::Is(lesson, Task::ShowAllButton)))
        OnOpenMeneu(lesson);
}

void TutorialManager::OnChangeAchievement() {
    if (_isLockedActiveTutorial)
        OnActiveTutorial();
}

void TutorialManager::CompletedMission(const Events::CompletedMissionParam& mission) {
    // Lessons can be completed out of turn, as OnMonsterLevelUp does. Only the current one may
    // take the hand away and move on.
    if (_lessonId == 0 || mission.MissionId != _lessonId)
        return;
    if (const Lessons::Lesson lesson = Lessons::Find(mission.MissionId))
        Lessons::TellCompleted(lesson);
    // Must come before the next lesson starts, since OnActiveTutorial places no new hand while one
    // exists.
    RemoveHand();
    OnActiveTutorial();
}

// Any card will do, also before its lesson has come.
void TutorialManager::OnMonsterLevelUp(const Events::OnMonsterLevelUpParam& levelUp) {
    if (levelUp.Response->ErrorCode != LobbyErrors::Success)
        return;
    for (const Lessons::Lesson& lesson : Lessons::InLobby())
        if (Lessons::Is(lesson, Task::CardUpgrade) && !IsCleared(lesson->Id))
            Complete(lesson);
}

void TutorialManager::OnCompletedStageTutorial() {
    PlayLobbySound();
    OnActiveTutorial();
}

void TutorialManager::End() {
    Engine::SceneObject::Destroy(Engine::Ref<Engine::Component>(this));
}

void TutorialManager::OnOpenMeneu(const Lessons::Lesson& lesson) {
    switch (lesson->CompleteConditionInfo.Type) {
    case Task::DeckChange:
        StartRoutine(PointAtTheDeckLater(lesson->Id));
        break;
    case Task::CardUpgrade:
        return OnShowHand(SceneName::Deck);
    case Task::Craft:
        return OnShowHand(SceneName::Battle);
    case Task::ShowAllButton: // the player has only to see them
        if (_bottomMenu->CurrentScene() != SceneName::Battle)
            OnShowHand(SceneName::Battle);
        break;
    case Task::Expedition:
    case Task::ExpeditionMonsterSlot:
        return OnShowHand(SceneName::Expedition);
    default:
        break;
    }
}

// Takes the id by value, because the routine outlives the call that started it. If another lesson
// has become current during the two seconds, no hand appears.
Engine::Routine TutorialManager::PointAtTheDeckLater(int lessonId) {
    co_yield beforeTheDeckLesson;
    if (_lessonId == lessonId)
        OnShowHand(SceneName::Deck);
}

void TutorialManager::OnShowHand(SceneName tab) {
    RemoveHand();
    // OnChangeMenu needs the tab to hide the hand there and show it elsewhere.
    _handTab = tab;
    _hand = CreateFromAsset("ui2/common:Hand", &_bottomMenu->ButtonOf(tab)->Owner());
    _hand->Transform.SetLocalPosition({80, -8, 0});
    Engine::Canvas::AddLayer(*_hand, aboveTheMenu, false);
    // The hand is made even if its tab is already open, but hidden, so that it can appear when the
    // player leaves.
    Show(_hand, tab != _bottomMenu->CurrentScene());
}

void TutorialManager::RemoveHand() {
    // Also called when there may be no hand. _handTab keeps its last value.
    Engine::SceneObject::Destroy(_hand);
}

void TutorialManager::OnChangeMenu(const Events::OnChangeMenuParam& change) {
    Show(_hand, change.SceneName != _handTab);
    // Once all buttons are open, reaching the battle tab has done what the hand asked for. It is
    // removed rather than hidden, so that it does not return when the player leaves.
    if (change.SceneName == SceneName::Battle && _handTab == SceneName::Battle &&
        Places::IsOpen(Place::AllButtons))
        RemoveHand();
}

}
