/*
 * Lets a player with the permission enter the clan into the war, after a confirmation. OnShow sets
 * the buttons, timer and tier; ApplyButtonClick opens a message box, and only its blue button
 * leads to RequestApply, which checks the conditions again before it sends the request.
 */
#include "lobby/social/war/season/ClanWarApplyPopup.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "lobby/social/war/ClanWarRules.h"
#include "lobby/social/war/season/ClanWarTimer.h"
#include "online/player/MyClanWarInfo.h"
#include "online/requests/clan/ClanHandler.h"
#include "online/requests/clan/ClanWarRequests.h"
#include "online/service/models/ClanWarModels.h"
#include "ui/Widgets.h"
#include "ui/popups/MessageBox.h"

DESCRIBE_COMPONENT(Social::ClanWarApplyPopup, (UI2::PagePopup),
                   (_mark, _desc, _timer, _applyButton, _applyGrayButton, _notice),
                   (ApplyButtonClick, ShowNotice))

namespace Social {

using Lobby::MyClanWarInfo;
using UI2::SetLabel;
using UI2::Show;
using UI2::Translate;

void ClanWarApplyPopup::OnShow() {
    const MyClanWarInfo& war = MyClanWarInfo::Instance();
    Show(_notice, false);
    Show(_applyButton, war.HavePermissionToJoinClanWar());
    Show(_applyGrayButton, !war.HavePermissionToJoinClanWar());
    // Without season info the timer is left as it is, but the rest of the popup is still filled.
    if (war.SeasonInfo)
        _timer->SetData(war.SeasonInfo->NextSeasonPrepareTime,
                        Common::LocaleType("UI.ClanWar.ConfirmWindow.RemainTime").GetValue());
    const int tier = ClanWarRules::OwnTier();
    _mark->SetSprite(ClanWarRules::MarkOf(tier));
    SetLabel(_desc, Translate("UI.ClanWar.ConfirmWindow.ClanTier.Desc", ClanWarRules::NameOf(tier)));
}

void ClanWarApplyPopup::ApplyButtonClick() {
    using enum UI2::UIButton::ColorType;
    const auto box = UI2::MessageBox::Instance();
    // Cancel carries an empty callback, so choosing it requests nothing.
    box->AddButton(Translate("UI.MessageBox.Cancel"), {}, Red);
    box->AddButton(Translate("UI.ClanWar.ClanWarInfo.SeasonInfo.Day1.Title"),
                   {this, &ClanWarApplyPopup::RequestApply}, Blue);
    box->Open(Translate("UI.ClanWar.Apply.Confirm"), Translate("UI.ClanWar.Apply.Confirm.Desc"));
}

// While the popup was open, the season may have begun, which the page tells, or the player been demoted.
void ClanWarApplyPopup::RequestApply() {
    if (!MyClanWarInfo::Instance().IsInApplyTime())
        return Close();
    if (!MyClanWarInfo::Instance().HavePermissionToJoinClanWar()) {
        // OnShow swaps the buttons to match the lost permission but also hides the notice, so
        // ShowNotice has to come after it.
        OnShow();
        return ShowNotice();
    }
    // The popup closes right after sending and does not wait for the reply here.
    ClanHandler::Instance()->War().JoinClanWar();
    Close();
}

void ClanWarApplyPopup::ShowNotice() {
    Show(_notice, true);
}

}
