/*
 * Hands replies to the callbacks that Ask has stored, and holds small helpers for the clan
 * families.
 */
#include "online/requests/clan/ClanFamily.h"

#include "foundation/events/EventSystem.h"
#include "foundation/events/lobby/ClanEvents.h"
#include "foundation/shared/Utf16.h"
#include "online/service/web/WebClient.h"

namespace Social {

void ClanFamily::Answer(const Lobby::DefaultResponseModel& reply) {
    // extract removes the entry before the call, so the callback runs once and may itself Ask
    // again.
    if (const auto caller = _callers.extract(Lobby::WebClient::Instance()->Answered().Number))
        caller.mapped()(reply);
}

void ClanFamily::Tell(Events::EventAttributeType event, Lobby::LobbyErrors code) {
    Events::LobbyErrorParam param;
    param.ErrorCode = code;
    Events::Send(event, &param);
}

int ClanFamily::LengthOf(std::string_view text) {
    // Counts UTF-16 units, neither bytes nor characters.
    return int(Common::Utility::ToUtf16(text).size());
}

}
