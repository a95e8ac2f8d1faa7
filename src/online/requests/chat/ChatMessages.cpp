#include "online/requests/chat/ChatMessages.h"

#include "engine/base/Clock.h"
#include "engine/reflect/Describe.h"
#include "foundation/core/Debug.h"
#include "foundation/shared/JsonText.h"

using namespace Social;

DESCRIBE_ENUM(MessageType, (Default, Join, Leave, Kick, Emoticon, FriendlyBattleCreate, FriendlyBattleCancel,
                            FriendlyBattleResult, UpdateMemberInfo, UpdateInfo, ShareDeck))
DESCRIBE_RECORD(BaseMessage, (), (Sender, MessageType, Message, SendAt))
DESCRIBE_RECORD(MembershipMessage, (BaseMessage), (Nickname, OidAccount))
DESCRIBE_RECORD(FriendlyBattleCreateMessage, (BaseMessage), (RoomToken, Elo, GameType))
DESCRIBE_RECORD(FriendlyBattleCancelMessage, (BaseMessage), (RoomToken))
DESCRIBE_RECORD(FriendlyBattleResultMessage::DeckInfo, (), (Id, Level))
DESCRIBE_RECORD(FriendlyBattleResultMessage::PlayerInfo, (),
                (ArenaPoint, IsWin, PlayerId, Summoner, Monsters, Skills))
DESCRIBE_RECORD(FriendlyBattleResultMessage, (BaseMessage), (RoomToken, GameType, Black, White))
DESCRIBE_RECORD(UpdateMemberMessage, (BaseMessage), (OidAccount, Nickname, Grade, IsPromote))
DESCRIBE_RECORD(ShareDeckMessage, (BaseMessage), (Deck))

namespace Social {
namespace {

struct Format {
    std::shared_ptr<BaseMessage> (*Read)(std::string_view text);
    std::string (*Write)(const BaseMessage& message);
};

template <class Message>
constexpr Format formatOf{
    [](std::string_view text) -> std::shared_ptr<BaseMessage> {
        return std::make_shared<Message>(Common::Utility::FromJson<Message>(text));
    },
    [](const BaseMessage& message) { return Common::Utility::ToJson(static_cast<const Message&>(message)); }};

// By type.
constexpr std::array formats{
    formatOf<BaseMessage>,
    formatOf<JoinMessage>,
    formatOf<LeaveMessage>,
    formatOf<KickMessage>,
    formatOf<EmoticonMessage>,
    formatOf<FriendlyBattleCreateMessage>,
    formatOf<FriendlyBattleCancelMessage>,
    formatOf<FriendlyBattleResultMessage>,
    formatOf<UpdateMemberMessage>,
    formatOf<BaseMessage>,
    formatOf<ShareDeckMessage>,
};

std::shared_ptr<BaseMessage> ReadTyped(std::string_view text) {
    constexpr std::string_view key = "MessageType\":";
    const size_t found = text.find(key);
    if (found == std::string_view::npos)
        throw Engine::FormatError("It has no type");
    const std::string_view rest = text.substr(found + key.size());
    const auto code = Engine::ParseUnsigned(rest.substr(0, rest.find_first_of(",}")), formats.size() - 1);
    auto message = formats[code].Read(text);
    // Receivers go by the type, so a second one in the text must not get past the class that was made.
    if (message->MessageType != static_cast<MessageType>(code))
        throw Engine::FormatError("It has two types");
    return message;
}

}

BaseMessage NewMessage(MessageType type, std::string text) {
    return {.MessageType = type, .Message = std::move(text), .SendAt = Engine::Clock::UtcNow().Ticks()};
}

std::string WriteMessage(const BaseMessage& message) {
    return formats.at(static_cast<size_t>(message.MessageType)).Write(message);
}

std::shared_ptr<const BaseMessage> ReadMessage(std::string_view sender, std::string_view text) try {
    const auto message = text.starts_with('{') && text.ends_with('}')
                             ? ReadTyped(text)
                             : std::make_shared<BaseMessage>(BaseMessage{.Message = std::string(text)});
    message->Sender = Engine::ParseInteger(sender, INT64_MIN, INT64_MAX);
    return message;
} catch (const Engine::Error& error) {
    Debug::FilterLogWarning("Chat", fmt::format("A message is dropped: {:.200}", error.what()));
    return nullptr;
}

}
