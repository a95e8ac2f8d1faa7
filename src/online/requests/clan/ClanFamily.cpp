#include "online/requests/clan/ClanFamily.h"

#include "foundation/events/EventSystem.h"
#include "foundation/events/lobby/ClanEvents.h"
#include "foundation/shared/Utf16.h"

namespace Social {

void ClanFamily::Tell(Events::EventAttributeType event, Lobby::LobbyErrors code) {
    Events::LobbyErrorParam param;
    param.ErrorCode = code;
    Events::Send(event, &param);
}

int ClanFamily::LengthOf(std::string_view text) {
    return int(Common::Utility::ToUtf16(text).size());
}

}
