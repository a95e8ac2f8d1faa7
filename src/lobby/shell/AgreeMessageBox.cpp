/*
 * Shows the consent box, whose toggles, button and two web pages work together until its opener
 * closes it. Started hooks the toggles to CheckOn and loads both pages ahead, so that PolicyView
 * and TermsView merely make them visible. Agree ticks the toggles, waits briefly and lets
 * SendAgreement send the request and raise OnAgree. DontAgree drops that wait and quits.
 */
#include "lobby/shell/AgreeMessageBox.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Toggle.h"
#include "foundation/core/WaitObjects.h"
#include "foundation/util/ApplicationUtility.h"
#include "online/platform/web/Policies.h"
#include "online/platform/web/WebViewController.h"
#include "online/player/MyInfo.h"
#include "online/service/web/RestfulAPI.h"
#include "online/service/web/WebClient.h"
#include "staticdata/locale/LocaleType.h"
#include "ui/CreateFromAsset.h"
#include "ui/buttons/ButtonUI.h"
#include "ui/popups/BackButtonController.h"

#include <algorithm>

DESCRIBE_COMPONENT(UI2::Lobby::AgreeMessageBox, (UI2::PopupController), (_agreeToggles, _agreeButton),
                   (Agree, DontAgree, PolicyView, TermsView))

namespace UI2::Lobby {
namespace {

// Lets the player see the boxes being ticked before SendAgreement runs.
constexpr float secondsToSeeTheTicks = 0.2f;

Engine::Ref<WebViewController> LoadAhead(const std::string& document) {
    const auto view = CreateFromAsset<WebViewController>("ui2/common:WebPopup");
    view->Open(::Lobby::Policies::ShortAddressOf(document), false);
    view->AddFullLinkButton(::Lobby::Policies::AddressOf(document),
                            Common::LocaleType("UI.Lobby.TermsWindow." + document + "Button").GetValue());
    return view;
}

}

void AgreeMessageBox::Started() {
    for (const auto& toggle : _agreeToggles)
        toggle->Changed.Add({this, &AgreeMessageBox::CheckOn});
    CheckOn();
    _policyWebView = LoadAhead("PrivacyPolicy");
    _termsWebView = LoadAhead("TermsOfService");
}

void AgreeMessageBox::Destroyed() {
    // The box created these two views itself in Started, so it destroys them too. Either is null
    // if Started has not run.
    for (const auto& view : {_policyWebView, _termsWebView})
        if (view)
            Engine::SceneObject::Destroy(&view->Owner());
    PopupController::Destroyed();
}

void AgreeMessageBox::CheckOn() {
    const bool allOn = std::ranges::all_of(_agreeToggles, [](const auto& toggle) { return toggle->IsOn(); });
    // The colour is all that changes here: a gray button still leads to Agree, which ticks what is
    // missing.
    _agreeButton->OnSetBackgroundColor(allOn ? ButtonUI::Colors::Blue : ButtonUI::Colors::Gray);
}

void AgreeMessageBox::TickAll(bool on) {
    for (const auto& toggle : _agreeToggles)
        toggle->SetOn(on);
}

void AgreeMessageBox::Agree() {
    TickAll(true);
    // The exchange returns the old value, so a second press within the 0.2 seconds finds true and
    // starts no second request.
    if (!std::exchange(_isAgreeing, true))
        StartRoutine(Foundation::WaitAndAction::Do(secondsToSeeTheTicks, [this] { SendAgreement(); }));
}

void AgreeMessageBox::SendAgreement() {
    _isAgreeing = false;
    ::Lobby::WebClient::Instance()->Request(RestfulAPI::Lobby::AgreePolicy, {},
                                            {std::to_string(::Lobby::MyInfo::Instance()->Pid)});
    OnAgree();
}

void AgreeMessageBox::DontAgree() {
    // Stops a pending SendAgreement, so that declining just after agreeing sends no acceptance.
    StopRoutines();
    TickAll(false);
    Foundation::ApplicationUtility::Quit();
}

void AgreeMessageBox::PolicyView() {
    _policyWebView->SetVisibility(true);
}

void AgreeMessageBox::TermsView() {
    _termsWebView->SetVisibility(true);
}

void AgreeMessageBox::Back() {
    BackButtonController::AskWhetherToQuit();
}

void AgreeMessageBox::Close() {
    // Listeners are dropped first, so none is called through this box once it is closed.
    OnAgree.Clear();
    Engine::SceneObject::Destroy(&Owner());
}

}
