/*
 * Carries the player's wishes from the battle screen to the bound arena controller and asks before
 * a battle is left. Requests go through ArenaController(), which gives null before Init or once
 * the controller is gone, so each caller handles that case. The back key opens the exit question
 * from creation until a way out is accepted or this object is destroyed. Events run the other way:
 * the match result fills in the model, the arena result closes an open question, and a request for
 * the lobby ends this object.
 */
#include "battle/hud/screen/InGameController.h"

#include "battle/core/world/BattleEnd.h"
#include "battle/hud/screen/InGameModel.h"
#include "battle/hud/screen/SkipButton.h"
#include "battle/hud/screen/Viewer.h"
#include "battle/hud/screen/Widgets.h"
#include "engine/reflect/Describe.h"
#include "foundation/events/battle/MatchEvents.h"
#include "foundation/util/ApplicationUtility.h"
#include "online/player/MyInfo.h"
#include "services/IGameManager.h"
#include "ui/popups/BackButtonController.h"
#include "ui/popups/MessageBox.h"

DESCRIBE_COMPONENT(Hud::InGameController, (), (), (OpenExitPopup, OnReturnLobby, OnSurrenderEnemy, OnQuit))

namespace Hud {

using namespace Engine;
using namespace Events;
using namespace Common::Types;
using Lobby::MyInfo;
using ButtonColour = UI2::UIButton::ColorType;

namespace {

// The battle is marked as left before the lobby context is loaded.
void LoadLobby() {
    MyInfo::Instance()->LeaveBattleForGood();
    App::IGameManager::Instance()->LoadGameContext(App::GameContextType::Lobby);
}

}

const EventHandlers& InGameController::GetEventHandlers() const {
    static const EventHandlers handlers = {
        Handler<&InGameController::OnArenaMatchResult>(EventAttributeType::OnArenaMatchResult),
        Handler<&InGameController::OnArenaResult>(EventAttributeType::OnArenaResult),
        Handler<&InGameController::OnSetCountdownFinish>(EventAttributeType::OnSetCountdownFinish),
        Handler<&InGameController::RequestReturnTOLobby>(EventAttributeType::RequestReturnTOLobby),
    };
    return handlers;
}

// Does nothing when there is no controller at present.
void InGameController::Destroy() {
    if (const Ref<InGameController> controller = Current())
        SceneObject::Destroy(&controller->Owner());
}

void InGameController::Created() {
    WithEvents::Created();
    OnUseBack();
}

void InGameController::Destroyed() {
    // The back key holds an action on this object, so it is withdrawn before the object goes.
    LeaveBackKey();
    WithEvents::Destroyed();
}

void InGameController::Bind(Object* arenaController, Ref<Battle::ArenaEntity> arenaEntity) {
    _arenaController = arenaController;
    _arenaEntity = arenaEntity;
}

bool InGameController::IsEnd() const {
    return Battle::BattleEnd::Instance()->HasArrived();
}

// The controller is kept as a plain Object, so the interface is recovered by a cast; a null
// reference gives null here too.
IArenaCommands* InGameController::ArenaController() const {
    return dynamic_cast<IArenaCommands*>(_arenaController.Get());
}

void InGameController::OnPressActiveSkill(int skillId) {
    if (IArenaCommands* battle = ArenaController())
        battle->OnPressActiveSkill(skillId);
}

void InGameController::OnEmotionButtonDown(int index) {
    if (IArenaCommands* battle = ArenaController())
        battle->OnEmotionButtonDown(index);
}

// The back key is given up only when the battle accepts the exit or there is no battle. After a
// refusal the player stays and can still call up the question.
void InGameController::OnEndMission(EndMissionType type) {
    if (IsEnd())
        return;
    if (IArenaCommands* battle = ArenaController(); battle == nullptr || battle->OnEndMission(type))
        LeaveBackKey();
}

void InGameController::OnRetryMission() {
    // Play goes on after a restart, so the back key is claimed again first.
    OnUseBack();
    RestartStage();
}

// Has no effect once the battle has ended or when none is bound.
void InGameController::RestartStage() {
    if (IArenaCommands* battle = IsEnd() ? nullptr : ArenaController())
        battle->OnRetryMission();
}

// Follows the same rule as OnEndMission: a refused surrender leaves the back key in place.
void InGameController::OnSurrender() {
    if (IsEnd())
        return;
    if (IArenaCommands* battle = ArenaController(); battle == nullptr || battle->OnSurrender())
        LeaveBackKey();
}

void InGameController::OnSurrenderEnemy(int starCount) {
    if (IArenaCommands* battle = ArenaController())
        battle->OnSurrenderEnemy(starCount);
    // Given up whether or not a battle was there to take the request.
    LeaveBackKey();
}

void InGameController::OnReturnLobby() {
    if (ArenaController() == nullptr)
        return;
    // Only this way to the lobby forgets the mission; RequestReturnTOLobby keeps it.
    MyInfo::Instance()->ForgetMission();
    LoadLobby();
}

void InGameController::OnQuit() {
    Foundation::ApplicationUtility::Quit();
}

void InGameController::OnUseBack() {
    if (const auto backKey = UI2::BackButtonController::Current())
        backKey->OnAddBack({this, &InGameController::OpenExitPopup});
}

void InGameController::LeaveBackKey() {
    // Names the same object and method as OnUseBack, so a change to the action has to be made in
    // both.
    if (const auto backKey = UI2::BackButtonController::Current())
        backKey->OnRemoveBack({this, &InGameController::OpenExitPopup});
}

// Picks the question by stage type: story stages have their own, missions offer leaving or
// retrying, and anything else offers surrender. While _messageBox refers to a live box, a further
// press of the key or button is ignored.
void InGameController::OpenExitPopup() {
    if (IsEnd() || _messageBox) // there is nothing left to give up, or the player is being asked
        return;
    // The model knows it only once the battle is set up.
    const ArenaMissionType stage = Viewer::SelectedMissionType();
    if (stage == ArenaMissionType::Story)
        return OpenStoryExitPopup();

    _messageBox = UI2::MessageBox::Instance();
    // Closing the box means playing on, so the back key is claimed again.
    _messageBox->OnCloseButtonClick.Add({this, &InGameController::OnUseBack});
    if (stage == ArenaMissionType::Mission) {
        _messageBox->AddButton(Translate("UI.Mission.GiveUPopupWindow.Button.Out"),
                               {this, [this] { OnEndMission(EndMissionType::Exit); }}, ButtonColour::Red);
        _messageBox->AddButton(Translate("UI.Mission.GiveUPopupWindow.Button.Retry"),
                               {this, &InGameController::OnRetryMission}, ButtonColour::Blue);
        _messageBox->Open(Translate("UI.Mission.GiveUPopupWindow.Title"),
                          Translate("UI.Mission.GiveUPopupWindow.Desc"));
    } else {
        _messageBox->AddButton(Translate("UI.GiveUPopupWindow.Button"),
                               {this, &InGameController::OnSurrender}, ButtonColour::Red);
        _messageBox->Open(Translate("UI.GiveUPopupWindow.Title"), Translate("UI.GiveUPopupWindow.Desc"));
    }
}

void InGameController::OpenStoryExitPopup() {
    // A set of bits, each adding its button. The description is overwritten on the way down, so
    // the last bit present decides it: Exit with Retry shows two buttons and the retry text.
    const int ways = SkipButton::WaysOutOfStage();
    if (ways == 0) // a first lesson, which can be left with the game only
        return UI2::BackButtonController::AskWhetherToQuit();
    _messageBox = UI2::MessageBox::Instance();
    std::string description;
    if ((ways & SkipButton::Exit) != 0) {
        _messageBox->AddButton(Translate("UI.Mission.GiveUPopupWindow.Button.Out"),
                               {this, [this] { OnEndMission(EndMissionType::Exit); }}, ButtonColour::Red);
        description = Translate("UI.GiveUPopupWindow.Desc");
    }
    if ((ways & SkipButton::Skip) != 0) {
        _messageBox->AddButton(Translate("UI.Story.Skip.Button"),
                               {this, [this] { OnEndMission(EndMissionType::Skip); }}, ButtonColour::Red);
        description = Translate("UI.Stage.Skip.Decs") + "\n" + Translate("UI.Stage.Skip.Decs2");
    }
    if ((ways & SkipButton::Retry) != 0) {
        _messageBox->AddButton(Translate("UI.Mission.GiveUPopupWindow.Button.Retry"),
                               {this, &InGameController::RestartStage}, ButtonColour::Blue);
        description = Translate("UI.Mission.GiveUPopupWindow.Desc");
    }
    _messageBox->Open(Translate("UI.Mission.GiveUPopupWindow.Title"), description);
    _messageBox->FloatOnTop();
}

void InGameController::OnArenaMatchResult(OnArenaMatchResultParam& match) {
    // ExitButton reads this copy when it decides whether to appear.
    InGameModel::Instance().ArenaMissionType = Viewer::SelectedMissionType();
    // In the record itself, for all who hear of it later.
    match.EnemyUserInfo.Name = Viewer::ComputerNickname().value_or(match.EnemyUserInfo.Name);
}

void InGameController::OnArenaResult() {
    // The battle is over, so an open question about leaving it no longer applies.
    if (_messageBox)
        SceneObject::Destroy(&_messageBox->Owner());
}

void InGameController::OnSetCountdownFinish() {
    if (IArenaCommands* battle = ArenaController())
        battle->SetCountdownFinish();
}

void InGameController::RequestReturnTOLobby() {
    // Taken before the lobby is loaded, so the last line goes through the reference and not
    // through `this`.
    const Ref<Component> self = this;
    LoadLobby();
    SceneObject::Destroy(self);
}

}
