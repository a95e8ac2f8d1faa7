/*
 * Finds the row's event type in a fixed table and writes the member's nickname with the translated
 * line after it, on blue or on red.
 */
#include "lobby/social/chat/elements/SystemMessageElement.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(Social::SystemMessageElement, (Social::AbstractChatElement), (_message, _red, _blue), ())

namespace Social {
namespace {

using Lobby::Clan::SystemMessage;

struct Line {
    SystemMessage Type;
    const char* TextKey;
    bool IsGoodNews;
};
// A new type of message needs an entry here; without one its row shows the bare name of the enum
// value.
constexpr Line lines[] = {
    {SystemMessage::JoinedClan, "UI.Social.Tab.Member.Chat.Notice.01", true},
    {SystemMessage::LeaveClan, "UI.Social.Tab.Member.Chat.Notice.02", false},
    {SystemMessage::KickedOutMember, "UI.Social.Tab.Member.Chat.Notice.03", false},
    {SystemMessage::UpGrade, "UI.Social.Tab.Member.Chat.Notice.04", true},
    {SystemMessage::DownGrade, "UI.Social.Tab.Member.Chat.Notice.05", false},
};

}

void SystemMessageElement::Fill() {
    const auto line = std::ranges::find(lines, Info().SystemType, &Line::Type);
    if (line == std::end(lines))
        return _message->SetText(Engine::EnumName(Info().SystemType));
    // The name and a space come first, so each translation has to read on from a name.
    _message->SetText(Info().TargetNickname + ' ' + UI2::Translate(line->TextKey));
    _blue->SetShown(line->IsGoodNews);
    _red->SetShown(!line->IsGoodNews);
}

}
