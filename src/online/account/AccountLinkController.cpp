/*
 * Takes a new account through its link to the store's sign-in and keeps the state of that link for
 * this run. Init opens the link, and the service's answer comes to OnLinkSocial, which ends it,
 * gives it up or asks the player whether to move the other account here. A yes leads through the
 * typed word to OnConfirmLinkSocial, which sends the request, and then to
 * OnConfirmLinkSocialResult, which writes the other account to the settings and restarts. The
 * steps after the answer read the result kept by OnLinkSocial, so it has to come before them.
 */
#include "online/account/AccountLinkController.h"

#include "engine/OfThisRun.h"
#include "engine/device/DeviceLanguage.h"
#include "engine/device/SettingsStore.h"
#include "engine/reflect/Describe.h"
#include "foundation/events/EventAttributeType.h"
#include "foundation/events/EventSystem.h"
#include "foundation/util/FormatText.h"
#include "online/account/AgreeTermsController.h"
#include "online/account/LinkCheckMessageBox.h"
#include "online/platform/Notifier.h"
#include "online/player/Lessons.h"
#include "online/player/MyInfo.h"
#include "online/service/models/PlayerModels.h"
#include "online/service/web/RestfulAPI.h"
#include "online/service/web/WebClient.h"
#include "services/IGameManager.h"
#include "staticdata/locale/LocaleLoader.h"
#include "staticdata/locale/Localizing.h"
#include "ui/CreateFromAsset.h"
#include "ui/popups/FinalMessage.h"
#include "ui/popups/MessageBox.h"

namespace App {

using Common::LocaleType;
using Common::Locale::LocaleLoader;
using Engine::SettingsStore;
using Events::EventAttributeType;
using Foundation::FormatText;
using Lobby::LinkSocialResultModel;
using Lobby::MyInfo;
using LinkType = AccountLinkController::LinkType;

namespace {

// Gone with a restart: the next login is no new account and ends no link. Left open, this one would keep the
// lobby shut for ever.
struct Link {
    // Done from the beginning, so that a run in which no link was begun does not wait for one.
    // Init sets it to false.
    bool Done = true;
    LinkType Type = LinkType::GooglePlay;
    std::optional<LinkSocialResultModel> Result;
};

Link& Current() {
    return Engine::OfThisStart<Link>();
}

// The reference points into the kept state: Init, or a sign-in that fails, takes away what it
// refers to.
const LinkSocialResultModel& KeptResult() {
    const auto& result = Current().Result;
    if (!result)
        throw Engine::InvalidOperationError("The lobby service has not answered a link request");
    return *result;
}

// The player goes on with the new account.
void GiveUp() {
    // The sign-in is dropped as well, as the account is not linked to it.
    Current().Done = true;
    Social::Linker::Instance()->SignOut();
}

void Decline() {
    GiveUp();
    Send(EventAttributeType::OnCancelLinkSocialPopup);
}

void Restart() {
    IGameManager::Instance()->Restart();
}

void AskWhetherToTransfer(LinkType type, const LinkSocialResultModel& result) {
    const auto box = UI2::MessageBox::Instance();
    // The handler has its own copies of type and result, since it runs long after this call has
    // returned.
    box->AddButton(
        Common::Localizing::Instance().MessageBox_OK.GetValue(),
        [type, result] { AccountLinkController::OnShowLinkCheckMessageBox(type, result); },
        UI2::UIButton::ColorType::Blue);
    // Closing the question counts as a no: the link is done and the sign-in is given up.
    box->OnCloseButtonClick.Add(&Decline);
    box->Open(LocaleType("UI.AccountLinkWindow.Title").GetValue(),
              FormatText(LocaleType("UI.AccountLinkWindow.Desc").GetValue(), "", result.level));
    Send(EventAttributeType::OnPopupLinkSocial);
    box->FloatOnTop();
}

// The restart that follows forgets what the running app knows of the old one. False when the account cannot
// be saved: the next start would open the old one.
bool AdoptAccount(LinkType type, const LinkSocialResultModel& account) {
    // Has to come first: it clears the settings, and would take the new player id, the agreement
    // and the lobby key with it if it came after them.
    AccountLinkController::ForgetAccount();
    MyInfo::Instance()->SetDeviceId(account.deviceId);
    SettingsStore& settings = SettingsStore::Shared();
    // The key is the name of the link type, the same one that OnLinkSocial uses for a link without
    // a transfer.
    settings.Set(Engine::EnumName(type), account.playerId);
    AgreeTermsController::Agree();
    settings.Set(Lobby::Lessons::ReturnToLobbyKey, true);
    return settings.SaveWithSpare();
}

}

void AccountLinkController::ForgetAccount() {
    SettingsStore& settings = SettingsStore::Shared();
    // Read before the clearing and written back after it. Where no language was ever chosen, none
    // is written, so the key stays absent.
    std::optional<Engine::DeviceLanguage> language;
    if (settings.Contains(LocaleLoader::LanguageKey))
        language = settings.Get<Engine::DeviceLanguage>(LocaleLoader::LanguageKey);

    // Notifications planned for the old account would otherwise still appear under the next one.
    Notification::Notifier::Cancel(Notification::Notifier::All);
    settings.Clear();
    if (language)
        settings.Set(LocaleLoader::LanguageKey, *language);
}

bool AccountLinkController::IsLinkDone() {
    return Current().Done;
}

void AccountLinkController::SetLinkDone(bool done) {
    Current().Done = done;
}

void AccountLinkController::Init() {
    // Also drops the type and result of an earlier link; until an answer comes, KeptResult throws.
    Current() = {.Done = false};
}

void AccountLinkController::OnAuthenticateDone(bool success) {
    // A failed sign-in puts back the defaults, and with them Done, so the lobby can open. After a
    // success the link stays open until the service has answered.
    if (!success)
        Current() = {};
}

void AccountLinkController::OnLinkSocial(LinkType type, const LinkSocialResultModel& result) {
    if (result.ErrorCode != Lobby::LobbyErrors::Success) {
        GiveUp();
        return;
    }
    // Kept before the cases are told apart, because the transfer and a repeated question read them
    // from here.
    Current().Type = type;
    Current().Result = result;

    // Three cases for an answer without an error. Not linked and no device id: given up. Not
    // linked and the id of another device: the player is asked, and Done stays false meanwhile.
    // Linked, or the id of this very device: done, and the player id is saved under the link type.
    if (!result.link && result.deviceId.empty()) {
        Debug::Log("Link failed : can't retrieve deviceId.");
        GiveUp();
    } else if (!result.link && result.deviceId != MyInfo::Instance()->DeviceId()) {
        AskWhetherToTransfer(type, result);
    } else {
        Current().Done = true;
        SettingsStore::Shared().Set(Engine::EnumName(type), result.playerId);
        Send(EventAttributeType::OnLinkSocial);
    }
}

void AccountLinkController::OnLinkSocial() {
    OnLinkSocial(Current().Type, KeptResult());
}

void AccountLinkController::OnShowLinkCheckMessageBox(LinkType type, const LinkSocialResultModel& result) {
    const auto box = UI2::CreateFromAsset<LinkCheckMessageBox>("ui2/common:LinkCheckMessageBox");
    box->OnOk.Add(&OnConfirmLinkSocial);
    // A cancel goes back to the first question with the same answer, so the player can still
    // decline there.
    box->OnCancel.Add([type, result] { OnLinkSocial(type, result); });
    // The word is used twice: the message tells the player what to type, and the box compares the
    // input with it.
    const std::string word = LocaleType("UI.AccountLinkWindow.Confirm.Textfield").GetValue();
    box->OnShow(
        LocaleType("UI.AccountLinkWindow.Confirm.Title").GetValue(),
        FormatText(LocaleType("UI.AccountLinkWindow.Confirm.Desc").GetValue(), "", result.level, word), word);
    box->FloatOnTop();
}

void AccountLinkController::OnConfirmLinkSocial() {
    Lobby::WebClient& client = *Lobby::WebClient::Instance();
    client.WaitFor(RestfulAPI::Lobby::Transferred); // nothing more happens to the account of this device
    // Names the other account by the id that came with the answer, and this one by its Pid.
    client.Request(RestfulAPI::Lobby::Transferred,
                   Lobby::MessageData::Data("findOidAccount", KeptResult().findOidAccount),
                   {std::to_string(MyInfo::Instance()->Pid)});
}

void AccountLinkController::OnConfirmLinkSocialResult() {
    // When the settings cannot be saved, the player is told and there is no restart.
    if (!AdoptAccount(Current().Type, KeptResult()))
        return UI2::ReportUnsaved();

    const auto box = UI2::MessageBox::Instance();
    box->AddButton(Common::Localizing::Instance().MessageBox_OK.GetValue(), &Restart,
                   UI2::UIButton::ColorType::Blue);
    // Closing the box restarts too: the settings already belong to the moved account, while the
    // running app still holds the old one.
    box->OnCloseButtonClick.Add(&Restart);
    box->Open("", LocaleType("UI.LobbyErrors.LinkCheckMessageBox.Desc").GetValue());
    box->FloatOnTop();
}

}
