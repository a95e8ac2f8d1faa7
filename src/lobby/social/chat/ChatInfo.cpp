/*
 * Turns a clan chat message into a row that can be shown, or into nothing if its type has no row.
 * Of sets the fields that all types share, then FillByType sets the kind and the data that belong
 * to it. Texts and lists taken from the message are cut on the way. Repeats compares finished
 * rows, so it sees the shortened texts.
 */
#include "lobby/social/chat/ChatInfo.h"

#include "lobby/social/chat/Abridged.h"
#include "online/player/MyInfo.h"
#include "online/requests/clan/MyClan.h"
#include "online/service/models/DeckModels.h"
#include "ui/UIStaticInfo.h"
#include "ui/Widgets.h"

#include <algorithm>

namespace Social {

using Engine::DateTime;
using Lobby::Clan::SystemMessage;
namespace Deck = Lobby::Deck;
using Kind = ChatInfo::ChatMessageType;

namespace {

// More than this client lets anybody write.
constexpr int longestText = 300;
// Counted without the "..." that Abridged adds, so a shortened name has up to 23 letters.
constexpr int longestName = 20;

void MakeSystemRow(ChatInfo& row, SystemMessage type, const std::string& nickname) {
    row.Type = Kind::System;
    row.SystemType = type;
    row.TargetNickname = Abridged(nickname, longestName);
}

// A row keeps no more than it can show, however much was sent.
template <class Item>
std::vector<Item> FirstOf(const std::vector<Item>& items, int most) {
    // Taking the smaller count keeps the end inside the vector: 3 items with a limit of 5 give all
    // 3.
    return {items.begin(), items.begin() + std::min<std::ptrdiff_t>(std::ssize(items), most)};
}

using Result = FriendlyBattleResultMessage;

// The values are given by position, so they must follow the order of PlayerInfo's fields. The
// skill slots include MaxSlot itself, hence the + 1: were they 6 to 10, five skills would be kept.
Result::PlayerInfo Presentable(const Result::PlayerInfo& player) {
    return {player.ArenaPoint,
            player.IsWin,
            Abridged(player.PlayerId, longestName),
            player.Summoner,
            FirstOf(player.Monsters, Deck::SkillStartSlot - Deck::MonsterStartSlot),
            FirstOf(player.Skills, Deck::MaxSlot - Deck::SkillStartSlot + 1)};
}

// Only the game type and the two players are copied; what the result inherits from the message
// keeps its defaults.
std::shared_ptr<const Result> Presentable(const Result& result) {
    auto shown = std::make_shared<Result>();
    shown->GameType = result.GameType;
    shown->Black = Presentable(result.Black);
    shown->White = Presentable(result.White);
    return shown;
}

// False for a type without a row.
bool FillByType(ChatInfo& row, const BaseMessage& message) {
    // Serves joining, leaving and being kicked, which share one message class. The cast is
    // unchecked, as are those in the cases below, so MessageType has to match the real class of
    // the message.
    const auto tell = [&](SystemMessage type) {
        const auto& change = static_cast<const MembershipMessage&>(message);
        MakeSystemRow(row, type, change.Nickname);
        row.TargetId = change.OidAccount;
    };
    switch (message.MessageType) {
    case MessageType::Default:
        // IsMine reads SenderId, which Of has to set before it calls this function.
        row.Type = row.IsMine() ? Kind::NomalMy : Kind::NomalYou;
        return true;
    case MessageType::Emoticon:
        row.Type = row.IsMine() ? Kind::EmoticonMy : Kind::EmoticonYou;
        return true;
    case MessageType::Join:
        tell(SystemMessage::JoinedClan);
        return true;
    case MessageType::Leave:
        tell(SystemMessage::LeaveClan);
        return true;
    case MessageType::Kick:
        tell(SystemMessage::KickedOutMember);
        return true;
    case MessageType::UpdateMemberInfo: {
        const auto& change = static_cast<const UpdateMemberMessage&>(message);
        // TargetId keeps its default here, unlike in the three cases above; the row has just the
        // nickname.
        MakeSystemRow(row, change.IsPromote ? SystemMessage::UpGrade : SystemMessage::DownGrade,
                      change.Nickname);
        return true;
    }
    case MessageType::FriendlyBattleCreate: {
        const auto& offer = static_cast<const FriendlyBattleCreateMessage&>(message);
        row.Type = Kind::Battle;
        row.Battle = {Abridged(offer.RoomToken, longestText), offer.Elo, offer.GameType};
        return true;
    }
    case MessageType::FriendlyBattleResult:
        row.Type = Kind::BattleResult;
        row.MatchResult = Presentable(static_cast<const Result&>(message));
        return true;
    case MessageType::ShareDeck:
        row.Type = Kind::ShareDeck;
        // With one card too many it stays what it is: no deck.
        row.Deck = FirstOf(static_cast<const ShareDeckMessage&>(message).Deck, Deck::MaxSlot + 1);
        return true;
    default:
        return false;
    }
}

}

std::optional<ChatInfo> ChatInfo::Of(const BaseMessage& message) {
    // The name comes from the player's own member list, not from the message. A sender who is not
    // found there gets the text for an unknown member.
    const auto member = MyClan::FindMember(message.Sender);
    // SendAt is held between 0 and the largest DateTime, so that TimeText can convert it; a value
    // of -5 becomes 0.
    ChatInfo row{.SenderId = message.Sender,
                 .Sender = member != nullptr ? member->Nickname : UI2::Translate("Clan.Chat.UnknownMember"),
                 .Grade = MyClan::GradeOf(message.Sender),
                 .Message = Abridged(message.Message, longestText),
                 .UnixTimeStamp = std::clamp<int64_t>(message.SendAt, 0, DateTime::Maximum.Ticks())};
    // For a type without a row, what has been filled in so far is dropped.
    return FillByType(row, message) ? std::optional(std::move(row)) : std::nullopt;
}

bool ChatInfo::IsMine() const {
    return SenderId == Lobby::MyInfo::Instance()->Pid;
}

std::string ChatInfo::TimeText() const {
    // A time of 0 counts as unknown and gives no text, which includes the negative ones that Of
    // has raised to 0.
    return UnixTimeStamp == 0 ? "" : UI2::UIStaticInfo::GetTime(DateTime::FromTicks(UnixTimeStamp));
}

// The sender's name and grade are not compared, because they depend on the member list when the
// row was made. A message read before and after its sender's promotion still counts as the same.
bool ChatInfo::Repeats(const ChatInfo& other) const {
    const auto keyOf = [](const ChatInfo& row) {
        // std::tie holds references, so the texts and the deck are compared without being copied.
        return std::tie(row.SenderId, row.Type, row.Message, row.SystemType, row.TargetNickname, row.Battle,
                        row.Deck);
    };
    return UnixTimeStamp == other.UnixTimeStamp && keyOf(*this) == keyOf(other);
}

}
