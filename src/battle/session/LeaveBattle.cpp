/*
 * Takes the player out of a battle, at once or after a message box, and loads either the lobby or
 * the current context again. Each way disconnects before it loads. A gap in the messages is
 * answered by entering the match anew, but just once: a second gap before ForgetGap ends in
 * Disconnected.
 */
#include "battle/session/LeaveBattle.h"

#include "battle/core/world/PlayedAlone.h"
#include "engine/OfThisRun.h"
#include "foundation/core/Debug.h"
#include "online/player/MyInfo.h"
#include "services/IGameManager.h"
#include "staticdata/locale/LocaleType.h"
#include "ui/popups/MessageBox.h"

#include <utility>

namespace Net::LeaveBattle {

using App::GameContextType;
using App::IGameManager;
using Common::LocaleType;
using Lobby::MyInfo;

namespace {

struct Gap {
    bool IsOpen = false; // a match was entered anew for it, and nothing has begun there since
};

void TellAndThen(const std::string& textKey, const Engine::Action<>& leave) {
    IGameManager::Instance()->Disconnect();
    const auto box = UI2::MessageBox::Instance();
    box->AddButton(LocaleType("UI.MessageBox.OK").GetValue(), leave, UI2::UIButton::ColorType::Blue);
    // Closing the box does the same as its button, since the connection is already cut and there
    // is no battle to go back to.
    box->OnCloseButtonClick.Add(leave);
    box->Open("", LocaleType(textKey).GetValue());
    box->FloatOnTop();
}

}

void AtOnce() {
    IGameManager::Instance()->Disconnect();
    MyInfo::Instance()->LeaveBattleForGood();
    IGameManager::Instance()->LoadGameContext(GameContextType::Lobby);
}

// Unlike AtOnce it does not tell MyInfo that the battle is left for good.
void ForNow() {
    IGameManager::Instance()->Disconnect();
    IGameManager::Instance()->LoadGameContext(GameContextType::Lobby);
}

void WithBox(const std::string& textKey, const Engine::Action<>& beforeLeaving) {
    TellAndThen(textKey, [beforeLeaving] {
        beforeLeaving();
        AtOnce();
    });
}

void Disconnected() {
    WithBox("UI.DialogPopupWindow.Error.Disconnected");
}

void ToEnterAnew() {
    const auto game = IGameManager::Instance();
    if (::Battle::IsPlayedAlone())
        TellAndThen("UI.DialogPopupWindow.Error.StageLost",
                    [game] { game->LoadGameContext(game->CurrentContextType()); });
    else
        TellAndThen("UI.DialogPopupWindow.Error.Disconnected",
                    [game] { game->LoadGameContext(GameContextType::Lobby); });
}

void ToCatchUpAnew() {
    Debug::LogWarning("A message of the game server is missing");
    const auto game = IGameManager::Instance();
    if (::Battle::IsPlayedAlone())
        return ToEnterAnew();
    // Reads and sets the flag in one step: the first gap finds false and goes on, the next finds
    // true and gives up.
    if (std::exchange(Engine::OfThisStart<Gap>().IsOpen, true))
        return Disconnected();
    // Told before the context loads, because EnterContext asks MyInfo whether this is a return.
    MyInfo::Instance()->ReturnToBattle();
    game->Disconnect();
    game->LoadGameContext(game->CurrentContextType());
}

void ForgetGap() {
    Engine::OfThisStart<Gap>().IsOpen = false;
}

}
