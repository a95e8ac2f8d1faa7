/*
 * Shows short system lines and maps the service's error codes to locale keys. The three mappings
 * return keys, not translated text; SystemMessagePopup::Add takes such a key and shows its value.
 */
#include "lobby/social/ClanMessages.h"

#include "online/requests/chat/ParleyChatManager.h"
#include "online/requests/clan/ClanHandler.h"
#include "online/requests/clan/ClanRequests.h"
#include "ui/tips/SystemMessage.h"

namespace Social {

void SystemMessagePopup::Add(const Common::LocaleType& text) {
    UI2::SystemMessage::Show(text.GetValue());
}

// The clan's information brings the connection with it.
bool IsChatReady() {
    // False also means that a reconnection was just asked for. The caller must drop its message,
    // as nothing here keeps it for later.
    if (ParleyChatManager::IsConnected())
        return true;
    ClanHandler::Instance()->Clans().RequestMyClanInfo();
    SystemMessagePopup::Add("UI.Clan.Chat.Reconnecting");
    return false;
}

const char* TextOfRefusal(Lobby::LobbyErrors code) {
    switch (code) {
        using enum Lobby::LobbyErrors;
    case AlreadyJoinClan:
        return "UI.System.Error.AlreadyJoinClan";
    case ClanIsFull:
        return "UI.System.Error.ClanIsFull";
    case NeedPermission:
        return "UI.System.Error.NeedPermission";
    case NotFound:
        return "UI.Clan.Error.NotFound";
    default:
        return NetworkErrorKey;
    }
}

const char* TextOfRefusedJoin(Lobby::LobbyErrors code) {
    switch (code) {
        using enum Lobby::LobbyErrors;
    // These two read the same for an applicant as for a leader. The other codes must not go
    // through TextOfRefusal, whose default is the network error and not the join error.
    case AlreadyJoinClan:
    case ClanIsFull:
        return TextOfRefusal(code);
    case NotEnoughELOPoint:
        return "UI.System.Error.NotEnoughELOPoint";
    case JoinInterval:
        return "UI.System.Error.JoinInterval";
    case AlreadyRequestJoin:
        return "UI.Clan.Error.AlreadyRequestJoin";
    default:
        return "UI.System.Error.JoinError";
    }
}

const char* TextOfRefusedAd(Lobby::LobbyErrors code) {
    switch (code) {
        using enum Lobby::LobbyErrors;
    case NotDone:
        return "UI.System.Error.InputError";
    case NeedJoinClan:
        return "UI.ClanAdEdit.NeedJoinClan";
    case NeedPermission:
        return "UI.ClanAdEdit.NeedPermission";
    // Codes without a text of their own, here and in TextOfRefusal, are told as a network error.
    default:
        return NetworkErrorKey;
    }
}

}
