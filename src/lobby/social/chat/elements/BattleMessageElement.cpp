/*
 * Shows an invitation to a friendly battle with one of two buttons under it, a live one or a gray
 * one. Fill chooses by the row's data and the clan war state, and FrameStep looks again as each
 * new second begins. AcceptHandler passes the room on to the popup.
 */
#include "lobby/social/chat/elements/BattleMessageElement.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "foundation/util/TimeUtility.h"
#include "lobby/social/sharing/BattleMessagePopup.h"
#include "online/player/MyClanWarInfo.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(Social::BattleMessageElement, (Social::AbstractChatElement), (_elo, _submit, _graySubmit),
                   (AcceptHandler))

namespace Social {

void BattleMessageElement::Fill() {
    UI2::SetLabel(_elo, Info().Battle.ArenaPoint);
    SetAcceptable(IsAcceptable());
}

void BattleMessageElement::FrameStep() {
    // Only ever turns the button off: a row that becomes acceptable later stays gray until the
    // next Fill.
    if (Foundation::DateTimeHelper::EnterNewSecond(_checkTime) && !IsAcceptable())
        SetAcceptable(false);
}

bool BattleMessageElement::IsAcceptable() const {
    using enum Common::Types::FriendlyMatchGameType;
    const ChatInfo::Invitation& battle = Info().Battle;
    if (Info().IsMine() || battle.RoomToken.empty())
        return false;
    // Any game type but ClanWar, ELO and None is refused.
    return battle.GameType == ClanWar ? Lobby::MyClanWarInfo::Instance().IsCanClanWar()
                                      : battle.GameType == ELO || battle.GameType == None;
}

void BattleMessageElement::SetAcceptable(bool isAcceptable) {
    _submit->SetShown(isAcceptable);
    _graySubmit->SetShown(!isAcceptable);
}

// Who closes the popup without an answer may think again.
void BattleMessageElement::AcceptHandler() {
    SetAcceptable(false);
    const auto popup = BattleMessagePopup::Instance();
    // Fill asks IsAcceptable again, so the button comes back only if the invitation still holds.
    popup->onCancel.Add({this, &BattleMessageElement::Fill});
    popup->OnShow(Info().Battle.RoomToken, Info().Battle.GameType);
}

}
