/*
 * Sends the text of a new clan notice and, when the server has accepted it, announces the notice
 * by an event. CreateNotice refuses blank text before any request is made; OnCreated handles the
 * reply without touching the popup.
 */
#include "lobby/social/chat/CreateClanNoticePopup.h"

#include "engine/base/Clock.h"
#include "engine/base/WrittenText.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/TextField.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/lobby/ClanEvents.h"
#include "lobby/social/ClanMessages.h"
#include "online/requests/clan/ClanAPI.h"
#include "online/requests/clan/ClanHandler.h"
#include "online/requests/clan/MyClan.h"

DESCRIBE_COMPONENT(Social::CreateClanNoticePopup, (Social::AbstractPopup), (_message), (CreateNotice))

namespace Social {
namespace {

constexpr const char* inputErrorKey = "UI.System.Error.InputError";

// The notice stands whether or not its popup is still open.
void OnCreated(const std::string& message, const Lobby::CreateNoticeModel& reply) {
    if (IsClientFail(reply))
        return;
    // A refusal by the server shows the same message as blank input.
    if (reply.ErrorCode != Lobby::LobbyErrors::Success)
        return SystemMessagePopup::Add(inputErrorKey);
    Events::OnCreateNoticeParam param;
    // Only the id is taken from the reply. The text is what was sent, the author is the player and
    // the time is read from the clock here. The notice is shared, so a receiver can keep it, while
    // the param itself ends with this function.
    param.ClanNotice = std::make_shared<Lobby::ClanNoticeModel>(
        MyClan::Id(), reply.OidNotice, message, Lobby::MyInfo::Instance()->Pid, Engine::Clock::UtcNow());
    Events::Send(Events::EventAttributeType::OnCreateNotice, &param);
}

}

void CreateClanNoticePopup::CreateNotice() {
    const std::string message = _message->GetText();
    if (Engine::WrittenText::IsBlank(message))
        return SystemMessagePopup::Add(inputErrorKey);
    // The callback holds its own copy of the text and no pointer to the popup, which may be gone
    // when the reply comes.
    ClanHandler::Instance()->Notices().CreateNotice(
        message, [message](const Lobby::CreateNoticeModel& reply) { OnCreated(message, reply); });
}

}
