/*
 * Shows whether the account is linked and lets one button link or unlink it. The start, the
 * OnLinkSocial event and an unlinking all go through OnSetLink, which sets badge, text and button
 * colour together.
 */
#include "lobby/shell/options/LinkageUI.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "foundation/events/EventAttributeType.h"
#include "online/platform/Linker.h"
#include "online/platform/achievements/PlatformAchievementManager.h"
#include "online/player/MyInfo.h"
#include "ui/Widgets.h"
#include "ui/buttons/ButtonUI.h"
#include "ui/tips/SystemMessage.h"

DESCRIBE_COMPONENT(UI2::Lobby::LinkageUI, (), (_button, _badge, _stateField),
                   (OnGooglePlayButtonClick, ShowAchievements))

namespace UI2::Lobby {

using ::Social::Linker;

const Events::EventHandlers& LinkageUI::GetEventHandlers() const {
    // Built at the first call and shared by all instances, which works because a handler names a
    // member function and no object.
    static const Events::EventHandlers handlers = {
        Events::Handler<&LinkageUI::OnLinkSocial>(Events::EventAttributeType::OnLinkSocial),
    };
    return handlers;
}

void LinkageUI::Started() {
    OnSetLink(Linker::IsLinked());
}

void LinkageUI::OnSetLink(bool linked) {
    Show(_badge, !linked && ::Lobby::MyInfo::Instance()->IsAllCompleteTutorial);
    SetLabel(_stateField,
             Translate(linked ? "UI.SettingWindow.Link.State.LogIn" : "UI.SettingWindow.Link.State.LogOut"));
    _button->OnSetBackgroundColor(linked ? ButtonUI::Colors::Blue : ButtonUI::Colors::Red);
}

void LinkageUI::OnGooglePlayButtonClick() {
    // Leaves the row as it is: it turns to linked when OnLinkSocial arrives.
    if (!Linker::IsLinked())
        return Linker::Instance()->Authenticate(true, false);
    Linker::Instance()->Unlink();
    // This class handles no event for an unlinking, so the row is set by hand.
    OnSetLink(false);
}

// The sign-in that links an account does not start the achievements; this one does.
void LinkageUI::ShowAchievements() {
    // The board has to wait for the callback, as the outcome of the sign-in is known only there.
    Linker::Instance()->Authenticate(false, false, false, [](bool isSignedIn) {
        if (isSignedIn)
            ::Social::PlatformAchievementManager::Instance().ShowAchievementBoard();
        else
            SystemMessage::Show(Translate("UI.SettingWindow.Achievements.LinkFirst"));
    });
}

}
