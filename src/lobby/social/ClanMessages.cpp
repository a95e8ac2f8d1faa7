#include "lobby/social/ClanMessages.h"

#include "ui/tips/SystemMessage.h"

namespace Social {

void SystemMessagePopup::Add(const Common::LocaleType& text) {
    UI2::SystemMessage::Show(text.GetValue());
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

}
