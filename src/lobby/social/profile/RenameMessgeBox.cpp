/*
 * Walks the player through a nickname change on two panels; which panel is shown is the only
 * record of the step. OnShow comes first, as it fills in the current name and the price.
 * OnCheckNickname opens the second panel once the name is accepted and can be paid for, the typed
 * word brings up the OK button, and Submit sends the request. The box closes when the event
 * reports success, not when the request goes out.
 */
#include "lobby/social/profile/RenameMessgeBox.h"

#include "collection/rewards/NotEnoughJewels.h"
#include "engine/base/Letters.h"
#include "engine/base/WrittenText.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextField.h"
#include "foundation/events/lobby/PlayerEvents.h"
#include "online/player/MyInfo.h"
#include "online/requests/AbstractLobbyHandler.h"
#include "online/requests/families/NicknameRequests.h"
#include "staticdata/records/GameLogicInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"
#include "ui/widgets/IndexedComponent.h"

DESCRIBE_RECORD(UI2::RenameMessgeBox::Step1, (),
                (InputField, userNicknameField, PriceLayouts, PriceText, MessagePopup))
DESCRIBE_RECORD(UI2::RenameMessgeBox::Step2, (),
                (InputField, userNicknameField, OkButton, DisableButton, ConfirmDesc, MessagePopup))
DESCRIBE_COMPONENT(UI2::RenameMessgeBox, (UI2::PopupController), (_step1, _step2),
                   (GoBack, OnCheckNickname, Submit))

namespace UI2 {

using ::Lobby::AbstractLobbyHandler;
using ::Lobby::MyInfo;

namespace {

// Counts what is typed, blank ends included. NewName strips those afterwards, so 15 characters
// with one blank at the end give a name of 14.
constexpr int longestName = 15;

const std::string& MyNickname() {
    return MyInfo::Instance()->Playerinfo->Nickname;
}

// The change from the name that an account is born with.
bool IsFree() {
    return MyNickname().contains("Summoner");
}

int Price() {
    return Common::StaticInfo::StaticInfoManager::Instance()
        .GameLogicInfo()
        ->Numerics->ChangeNicknameJewelCost;
}

std::string ConfirmWord() {
    return Translate("UI.AccountLinkWindow.Confirm.Textfield");
}

}

const Events::EventHandlers& RenameMessgeBox::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&RenameMessgeBox::OnChangeNickName>(Events::EventAttributeType::OnChangeNickName),
    };
    return handlers;
}

void RenameMessgeBox::Created() {
    WithEvents::Created();
    _step2.InputField->Changed.Add({this, &RenameMessgeBox::OnValueChangeTextCheck});
}

void RenameMessgeBox::OnShow() {
    _step1.InputField->SetCharacterLimit(longestName);
    SetLabel(_step1.userNicknameField, MyNickname());
    SetIndexOfAll(_step1.PriceLayouts, IsFree() ? 0 : 1);
    SetLabel(_step1.PriceText, Price());
    ShowStep(1);
}

// The confirming word is wiped at every change of step, so going back and forth asks for it anew.
// The check is called directly as well, so the buttons are right even if setting the text raises
// no Changed.
void RenameMessgeBox::ShowStep(int step) {
    _step1.MessagePopup->SetShown(step == 1);
    _step2.MessagePopup->SetShown(step == 2);
    _step2.InputField->SetText("");
    OnValueChangeTextCheck("");
}

std::string RenameMessgeBox::NewName() const {
    return std::string(Engine::WrittenText::WithoutBlankEnds(_step1.InputField->GetText()));
}

void RenameMessgeBox::OnCheckNickname() {
    const std::string name = NewName();
    if (!AbstractLobbyHandler::Instance()->Nickname().OnCheckChangeNickName(name))
        return;
    // A free change skips the balance. Otherwise a balance equal to the price passes: at a price
    // of 50, 49 jewels end here and 50 go on to the second step.
    if (!IsFree() && MyInfo::Instance()->NumericPlayerInfo()->Jewel < Price())
        return ShowNotEnoughJewels({this, &RenameMessgeBox::Close});
    ShowStep(2);
    SetLabel(_step2.userNicknameField, name);
    SetLabel(_step2.ConfirmDesc, Translate("UI.NickNameBox.ConfirmDesc", ConfirmWord()));
}

void RenameMessgeBox::OnValueChangeTextCheck(const std::string& text) {
    const bool isConfirmed = Engine::EqualIgnoringCase(text, ConfirmWord());
    _step2.OkButton->SetShown(isConfirmed);
    _step2.DisableButton->SetShown(!isConfirmed);
}

// The new name is read again from the first step's field, which is merely hidden by now; ShowStep
// resets the second field alone.
void RenameMessgeBox::Submit() {
    AbstractLobbyHandler::Instance()->Nickname().ChangeNickname(MyNickname(), NewName());
}

// After a failure the box stays on its step, so the player can try again or go back.
void RenameMessgeBox::OnChangeNickName(const Events::OnChangeNickNameParam& change) {
    if (change.Result->ErrorCode == ::Lobby::LobbyErrors::Success)
        Close();
}

void RenameMessgeBox::GoBack() {
    if (_step1.MessagePopup->IsShown())
        Close();
    else
        ShowStep(1);
}

void RenameMessgeBox::Close() {
    Engine::SceneObject::Destroy(&Owner());
}

}
