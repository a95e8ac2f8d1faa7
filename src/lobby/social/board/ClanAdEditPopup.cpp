/*
 * Lets a clan leader write an advertisement and publish it for jewels. Show turns others away and
 * fills the clan card, and Created takes limits and price from the static data. Publish sends both
 * texts, and its reply goes two ways: to the popup, if it is still there, and to the jewel count
 * and the event that announces the advertisement. A lack of jewels leads to the shop by way of
 * LeaveForShop.
 */
#include "lobby/social/board/ClanAdEditPopup.h"

#include "collection/rewards/NotEnoughJewels.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextField.h"
#include "foundation/events/EventSystem.h"
#include "foundation/shared/Utf16.h"
#include "lobby/social/ClanMessages.h"
#include "lobby/social/board/ClanAdDetailPopupView.h"
#include "online/player/MyClanWarInfo.h"
#include "online/player/MyInfo.h"
#include "online/requests/Belongings.h"
#include "online/requests/clan/ClanAdAPI.h"
#include "online/requests/clan/ClanHandler.h"
#include "online/requests/clan/MyClan.h"
#include "online/service/models/AccountModels.h"
#include "online/service/models/ClanWarModels.h"
#include "staticdata/records/lobby/ClanInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(Social::ClanAdEditPopup, (Social::AbstractPopup),
                   (_contentRt, _view, _title, _description, _titleLength, _descLength, _price), (Publish))

namespace Social {

using namespace Engine;
using Lobby::LobbyErrors;
using Lobby::MyInfo;

namespace {

// The limits, the price shown and the jewels taken off all come from this one record, so they
// agree.
auto Rules() {
    return Common::StaticInfo::StaticInfoManager::Instance().GetClanAdSystemInfo();
}

// Builds the card from the player's own data, without a request. It dereferences the clan's info,
// so it may run only after Show has found a clan. OidClan keeps its default, as the card does not
// display it.
Lobby::ClanInfo MyClanCard() {
    const Lobby::ClanModel& clan = *MyInfo::Instance()->MyClanInfo->Info;
    const auto& war = Lobby::MyClanWarInfo::Instance().ClanInfo;
    return {.ClanName = clan.ClanName,
            .BadgeIndex = clan.BadgeIndex,
            .Location = clan.Location,
            .RequiredElo = clan.RequireElo,
            .MemberCount = clan.MemberCount,
            .TrophyPoint = clan.TrophyPoint,
            .ClanWarTier = war ? war->CurrentTier : ClanAdDetailPopupView::NoClanWarTier};
}

// Counts UTF-16 units, not bytes or visible letters. An emoji outside the basic plane takes two,
// so with a limit of 30 a field holding just that emoji shows 2/30.
std::string LengthOf(const TextField& field) {
    return Foundation::FormatText("{0}/{1}", Common::Utility::ToUtf16(field.GetText()).size(),
                                  field.CharacterLimit());
}

}

void ClanAdEditPopup::Show(Action<> notEnoughJewelCallback) {
    // The clan is checked before the rank, so that a player without one is told to join a clan and
    // not that a permission is missing.
    if (MyClan::Id() == 0)
        return ShowErrorBox(TextOfRefusedAd(LobbyErrors::NeedJoinClan));
    if (!MyClan::AmILeader())
        return ShowErrorBox(TextOfRefusedAd(LobbyErrors::NeedPermission));
    const auto popup = Instance();
    popup->_notEnoughJewelCallback = std::move(notEnoughJewelCallback);
    popup->_view->SetData(MyClanCard());
}

void ClanAdEditPopup::Created() {
    SinglePopup::Created();
    _title->SetCharacterLimit(Rules()->TitleLimit);
    _description->SetCharacterLimit(Rules()->DescLimit);
    for (const auto& field : {_title, _description})
        field->Changed.Add({this, &ClanAdEditPopup::ShowLengths});
    // Fills the counters before the first edit. The limits must be set by then, since they are
    // part of the text.
    ShowLengths();
    UI2::SetLabel(_price, Rules()->DefaultNeedJewel);
}

void ClanAdEditPopup::FrameStep() {
    constexpr float restingHeight = 25;
    // Dividing by the scale factor turns the keyboard's height into canvas units: 600 covered at a
    // scale of 2 gives 300, which beats the resting height, so the content moves up to 300. Focus
    // on the title does not move it.
    const float covered =
        _description->HasFocus() ? ScreenKeyboard::CoveredHeight() / Get<Canvas>()->ScaleFactor() : 0;
    const glm::vec2 place{0, std::max(covered, restingHeight)};
    // Compared first, so that the transform is written only in frames where the place has changed.
    if (_contentRt->Transform.AnchoredPosition() != place)
        _contentRt->Transform.SetAnchoredPosition(place);
}

void ClanAdEditPopup::ShowLengths() {
    _titleLength->SetText(LengthOf(*_title));
    _descLength->SetText(LengthOf(*_description));
}

void ClanAdEditPopup::Publish() {
    // What was published is paid for, also when the back key has closed the popup meanwhile.
    const auto onReply = [popup = Ref(this)](const Lobby::SetAdResponseModel& reply) {
        if (popup)
            popup->OnAnswered(reply);
        // What follows takes the price off and has an active advertisement page load its first
        // page, so it must not run for a refused advertisement.
        if (!IsAnswered(reply))
            return;
        Lobby::Belongings::AddJewels(-Rules()->DefaultNeedJewel);
        Events::Send(Events::EventAttributeType::OnSetClanAd);
    };
    // The reply is passed without the popup as its owner, unlike the requests that give {this,
    // ...}, because it has work to do even after the popup is gone.
    ClanHandler::Instance()->Ads().SetAd(_title->GetText(), _description->GetText(), onReply);
}

void ClanAdEditPopup::OnAnswered(const Lobby::DefaultResponseModel& reply) {
    if (IsClientFail(reply))
        return;
    if (reply.ErrorCode == LobbyErrors::Success) {
        SystemMessagePopup::Add("UI.ClanAdEdit.Published"); // it may have been written far from the board
        Close();
    } else if (reply.ErrorCode == LobbyErrors::NotEnoughJewel) {
        // The popup stays open with its texts, so a player who does not go to the shop can carry
        // on.
        UI2::ShowNotEnoughJewels({this, &ClanAdEditPopup::LeaveForShop});
    } else {
        ShowErrorBox(TextOfRefusedAd(reply.ErrorCode));
    }
}

void ClanAdEditPopup::LeaveForShop() {
    // Runs before Close, while the popup that holds the callback is still in use.
    _notEnoughJewelCallback();
    Close();
}

}
