/*
 * Shows the clan on a profile and derives from the viewer's and the player's grades which buttons
 * appear. SetProfile stores the model and ClanButtonSetting reads everything from it, so an action
 * changes the model and calls that method again. A grade change is shown before the service
 * answers and undone on a refusal, whereas a kick changes nothing until its event arrives.
 */
#include "lobby/social/profile/ProfileClanView.h"

#include "collection/marks/Marks.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "foundation/events/lobby/ClanEvents.h"
#include "lobby/social/ClanMessages.h"
#include "lobby/social/clan/ClanInfoPopup.h"
#include "lobby/social/clan/ClanOutPopup.h"
#include "online/player/MyInfo.h"
#include "online/requests/chat/ParleyChatManager.h"
#include "online/requests/clan/ClanHandler.h"
#include "online/requests/clan/MemberRequests.h"
#include "online/requests/clan/MyClan.h"
#include "online/service/models/PlayerModels.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(Social::ProfileClanView, (),
                   (_clanName, _emblem, _clanBtn, _inviteBtn, _upBtn, _downBtn, _outBtn),
                   (OpenClanInfo, Invite, Promote, Demote, Kick))

namespace Social {

using Lobby::LobbyErrors;
using Lobby::Clan::Grade;

namespace {

// Also when the profile has been closed since.
void DoneUpdateMember(LobbyErrors code, int64_t oidAccount, const std::string& nickname, Grade grade) {
    switch (code) {
    case LobbyErrors::Success:
        // The clan's chat learns of the new grade; the last argument is true for a promotion to
        // manager and false for a demotion.
        return ParleyChatManager::SendUpdateMember(oidAccount, nickname, grade, grade == Grade::Manager);
    case LobbyErrors::NeedPermission:
        return SystemMessagePopup::Add("UI.System.Error.NeedPermission");
    case LobbyErrors::ManagerIsFull:
        return SystemMessagePopup::Add("UI.System.Error.ManagerIsFull");
    case LobbyErrors::CanNotPromoteToMaster:
        return SystemMessagePopup::Add("UI.System.Error.CanNotPromoteToMaster");
    default:
        return SystemMessagePopup::Add("UI.System.Error.ClanJoinRequest");
    }
}

}

const Events::EventHandlers& ProfileClanView::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&ProfileClanView::OnClanKick>(Events::EventAttributeType::OnClanKick),
        Events::Handler<&ProfileClanView::OnClanInvite>(Events::EventAttributeType::OnClanInvite),
    };
    return handlers;
}

void ProfileClanView::SetProfile(std::shared_ptr<Lobby::PlayerProfileModel> profile) {
    _model = std::move(profile);
    ClanButtonSetting();
}

void ProfileClanView::ClanButtonSetting() {
    // Clan ids start at 1, and 0 stands for no clan, which is also what OnClanKick writes.
    const bool hasClan = _model->OidClan >= 1;
    _clanName->SetText(hasClan ? _model->ClanName : UI2::Translate("UI.Clan.NoClan"));
    _emblem->SetSprite(UI2::Marks::Emblem(hasClan ? _model->BadgeIndex : 0));
    _clanBtn->SetShown(hasClan);
    _inviteBtn->SetShown(!hasClan && MyClan::Id() != 0);

    const bool isFellow =
        hasClan && _model->OidClan == MyClan::Id() && _model->OidAccount != Lobby::MyInfo::Instance()->Pid;
    // Anyone who is not a fellow member, and the viewer on their own profile, counts as Member
    // here. That grade shows none of the three buttons below, so they need not ask for isFellow
    // again.
    const Grade mine = isFellow ? MyClan::MyGrade() : Grade::Member;
    const auto theirs = Grade(_model->Grade);
    _upBtn->SetShown(mine == Grade::Master && theirs == Grade::Member);
    _downBtn->SetShown(mine == Grade::Master && theirs == Grade::Manager);
    // A smaller grade value counts as the higher rank. The comparison is strict, so a manager
    // cannot kick another manager.
    _outBtn->SetShown(mine != Grade::Member && mine < theirs);
}

void ProfileClanView::OpenClanInfo() {
    ClanInfoPopup::Instance()->OnShow(_model->OidClan);
}

void ProfileClanView::Invite() {
    ClanHandler::Instance()->Members().InviteClan(_model->OidAccount, MyClan::Id());
    SystemMessagePopup::Add("UI.System.Error.ClanJoinRequest");
}

void ProfileClanView::OnClanInvite(const Events::LobbyErrorParam& result) {
    // An invitation that already stands is passed over in silence, like a success.
    if (result.ErrorCode != LobbyErrors::Success && result.ErrorCode != LobbyErrors::AlreadyInviteClan)
        SystemMessagePopup::Add(TextOfRefusal(result.ErrorCode));
}

// The buttons follow at once; a refusal takes them back.
void ProfileClanView::ChangeGrade(Grade grade) {
    const int before = std::exchange(_model->Grade, static_cast<int>(grade));
    ClanButtonSetting();
    // The reply may come after the view has gone or shows someone else. The shared model therefore
    // stays alive in the lambda and is the one put right, while the view is only a reference that
    // is tested before use.
    const auto onReply = [view = Engine::Ref(this), member = _model, before,
                          grade](const Lobby::DefaultResponseModel& reply) {
        DoneUpdateMember(reply.ErrorCode, member->OidAccount, member->Nickname, grade);
        if (reply.ErrorCode == LobbyErrors::Success)
            return;
        member->Grade = before;
        if (view)
            view->ClanButtonSetting();
    };
    ClanHandler::Instance()->Members().UpdateClanMemberInfo(_model->OidAccount, grade, onReply);
}

void ProfileClanView::Kick() {
    ClanOutPopup::Instance()->OnShow(*_model);
}

void ProfileClanView::OnClanKick(const Events::OnClanKickParam& result) {
    // The event reaches this view for any kick, so one about another account is ignored, as is one
    // that comes before a profile is set.
    if (_model == nullptr || result.OidAccount != _model->OidAccount)
        return;
    if (result.ErrorCode != LobbyErrors::Success)
        return ShowErrorBox(TextOfRefusal(result.ErrorCode));
    // Clearing the id is enough: the clan's name and the grade buttons go, and the invite button
    // appears if the viewer has a clan.
    _model->OidClan = 0;
    ClanButtonSetting();
}

}
