#include "battle/session/LeaveBattle.h"

#include "online/player/MyInfo.h"
#include "services/IGameManager.h"
#include "staticdata/locale/LocaleType.h"
#include "ui/popups/MessageBox.h"

namespace Net::LeaveBattle {

using Common::LocaleType;
using Lobby::MyInfo;

void AtOnce() {
    MyInfo::Instance()->CheckReconnect = MyInfo::ReconnectStateInfo::NoNeedReconnect;
    App::IGameManager::Instance()->LoadGameContext(App::GameContextType::Lobby);
}

void WithBox(const std::string& textKey, const Engine::Action<>& beforeLeaving) {
    const Engine::Action<> leave = [beforeLeaving] {
        beforeLeaving();
        AtOnce();
    };
    const auto box = UI2::MessageBox::Instance();
    box->AddButton(LocaleType("UI.MessageBox.OK").GetValue(), leave, UI2::UIButton::ColorType::Blue);
    box->OnCloseButtonClick.Add(leave);
    box->Open("", LocaleType(textKey).GetValue());
    box->FloatOnTop();
}

void Disconnected() {
    WithBox("UI.DialogPopupWindow.Error.Disconnected");
}

}
