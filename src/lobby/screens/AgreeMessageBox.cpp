/*
 * Runs the consent dialog: it follows the tick boxes, sends the acceptance and opens the policy
 * pages. Agree() ticks the boxes and, after a short wait, SendAgreement() posts the request and
 * raises OnAgree. DontAgree() drops a waiting acceptance and quits. The dialog stays open after
 * sending, until Close() is called.
 */
#include "lobby/screens/AgreeMessageBox.h"

#include "engine/device/Device.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Toggle.h"
#include "foundation/core/WaitObjects.h"
#include "foundation/util/ApplicationUtility.h"
#include "online/player/MyInfo.h"
#include "online/service/web/RestfulAPI.h"
#include "online/service/web/WebClient.h"
#include "staticdata/locale/LocaleManager.h"
#include "ui/buttons/ButtonUI.h"

#include <algorithm>

DESCRIBE_COMPONENT(UI2::Lobby::AgreeMessageBox, (UI2::PopupController),
                   (_agreeToggles, _agreeButton, _webSite), (Agree, DontAgree, PolicyView, TermsView))

namespace UI2::Lobby {
namespace {

constexpr float secondsToSeeTheTicks = 0.2f;

}

void AgreeMessageBox::Started() {
    for (const auto& toggle : _agreeToggles)
        toggle->Changed.Add({this, &AgreeMessageBox::CheckOn});
    // Sets the button's colour for the boxes as they start out, before a first change is
    // signalled.
    CheckOn();
}

void AgreeMessageBox::CheckOn() {
    const bool allOn = std::ranges::all_of(_agreeToggles, [](const auto& toggle) { return toggle->IsOn(); });
    // The colour is only a hint; the button is not disabled here.
    _agreeButton->OnSetBackgroundColor(allOn ? ButtonUI::Colors::Blue : ButtonUI::Colors::Gray);
}

void AgreeMessageBox::TickAll(bool on) {
    for (const auto& toggle : _agreeToggles)
        toggle->SetOn(on);
}

void AgreeMessageBox::Agree() {
    TickAll(true);
    // The flag lets one wait run at a time, so a second tap within the 0.2 seconds does not send
    // the acceptance twice.
    if (!std::exchange(_isAgreeing, true))
        StartRoutine(Foundation::WaitAndAction::Do(secondsToSeeTheTicks, [this] { SendAgreement(); }));
}

void AgreeMessageBox::SendAgreement() {
    // Cleared once the wait is over, so the player can send again while the dialog is still open.
    _isAgreeing = false;
    ::Lobby::WebClient::Instance()->Request(RestfulAPI::Lobby::AgreePolicy, {},
                                            {std::to_string(::Lobby::MyInfo::Instance()->Pid)});
    OnAgree();
}

void AgreeMessageBox::DontAgree() {
    // Comes first, so that an acceptance still waiting for its delay is not sent after the player
    // has declined.
    StopRoutines();
    TickAll(false);
    Foundation::ApplicationUtility::Quit();
}

void AgreeMessageBox::PolicyView() {
    ShowPage("/Policy/PrivacyPolicy/");
}

void AgreeMessageBox::TermsView() {
    ShowPage("/Policy/TermsOfService/");
}

void AgreeMessageBox::ShowPage(const std::string& path) const {
    const auto language = Common::Locale::LocaleManager::Instance().GetCurrentLocale();
    // The address is the site, then the path, then the name of the current locale's enum value.
    // The paths therefore end in a slash.
    Engine::Device().OpenInBrowser(_webSite + path + Engine::EnumName(language));
}

void AgreeMessageBox::Close() {
    // Drops the listeners before the object goes, so none of them is called through this dialog
    // again.
    OnAgree.Clear();
    Engine::SceneObject::Destroy(&Owner());
}

}
