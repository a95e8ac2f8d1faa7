/*
 * Turns batches of channel messages into the rows of the clan chat and a summary of what they mean
 * for the player's membership. Add takes each message through fixed steps: it may end an
 * invitation, it is checked for forgery, it may become a row, and only if it is new and fresh does
 * it count towards the consequences. Senders are judged by the member list in MyClan, so what is
 * believed depends on how current that list is. NameSenders later corrects the rows that came
 * before their sender was listed.
 */
#include "lobby/social/chat/ChatLog.h"

#include "engine/base/Clock.h"
#include "online/player/MyInfo.h"
#include "online/requests/clan/MyClan.h"

#include <algorithm>

namespace Social {

using Lobby::MyInfo;
using Lobby::Clan::SystemMessage;

namespace {

// The window is open to both sides, so a stamp slightly ahead of the clock here still counts: with
// the clock at 100 s, stamps from 85 s to 115 s pass.
constexpr int64_t freshTicks = 15 * Engine::TimeSpan::TicksPerSecond;

bool IsFresh(const BaseMessage& message) {
    const int64_t now = Engine::Clock::UtcNow().Ticks();
    return message.SendAt >= now - freshTicks && message.SendAt <= now + freshTicks;
}

bool IsDeparture(const BaseMessage& message) {
    return message.MessageType == MessageType::Leave || message.MessageType == MessageType::Kick;
}

// Players leave by themselves, and are kicked out by a higher grade. Of two others who are not in the list
// any more, nothing is known.
bool IsForged(const BaseMessage& message) {
    if (!IsDeparture(message))
        return false;
    // The cast relies on Leave and Kick both arriving as a MembershipMessage, which is why the
    // test for a departure comes first.
    const int64_t target = static_cast<const MembershipMessage&>(message).OidAccount;
    if (message.MessageType == MessageType::Leave)
        return message.Sender != target;
    // A kick of the player is always judged, even when its sender is not listed. A kick of
    // somebody else by an unlisted sender is believed.
    const bool isKnown = target == MyInfo::Instance()->Pid || MyClan::FindMember(message.Sender) != nullptr;
    // The smaller Grade value is the higher rank, so a kick among equals is forged too.
    return isKnown && MyClan::GradeOf(message.Sender) >= MyClan::GradeOf(target);
}

// Who has come back at once finds their own departure among the last messages.
bool EndsOwnMembership(const BaseMessage& message) {
    const MyInfo& me = *MyInfo::Instance();
    // A departure counts only if it is later than the current membership: for a player who joined
    // at tick 500, one sent at 400 belongs to an earlier stay. Without member information there is
    // nothing to compare with, and the answer is no.
    return IsDeparture(message) && static_cast<const MembershipMessage&>(message).OidAccount == me.Pid &&
           !IsForged(message) && me.MyMemberInfo != nullptr &&
           message.SendAt > me.MyMemberInfo->Joined.Ticks();
}

// Null when the message ends no invitation.
const std::string* RoomClosedBy(const BaseMessage& message) {
    if (message.MessageType == MessageType::FriendlyBattleCancel)
        return &static_cast<const FriendlyBattleCancelMessage&>(message).RoomToken;
    if (message.MessageType == MessageType::FriendlyBattleResult)
        return &static_cast<const FriendlyBattleResultMessage&>(message).RoomToken;
    return nullptr;
}

void Weigh(const BaseMessage& message, ChatLog::Consequences& consequences) {
    const MessageType type = message.MessageType;
    // The player's own departure is tested first, so that it does not also ask for a refresh of
    // the clan. A departure that fails this test, even a forged one, falls to the last branch,
    // where the worst it can cause is a refresh.
    if (EndsOwnMembership(message))
        (type == MessageType::Kick ? consequences.IsPlayerKickedOut : consequences.HasPlayerLeft) = true;
    else if (type == MessageType::Join)
        consequences.HasClanChanged |=
            static_cast<const JoinMessage&>(message).OidAccount != MyInfo::Instance()->Pid;
    else if (IsDeparture(message) || type == MessageType::UpdateMemberInfo || type == MessageType::UpdateInfo)
        consequences.HasClanChanged = true;
}

}

ChatLog::Consequences ChatLog::Add(const MessageBatch& batch) {
    Consequences consequences;
    for (const auto& message : batch) {
        // Done also for messages that are repeated: when a reconnection brings an ended invitation
        // again, the cancel or result that follows it takes the row away once more.
        if (const std::string* room = RoomClosedBy(*message))
            consequences.HaveRowsGone |= RemoveFriendlyBattleCreateMessage(*room);
        auto row = IsForged(*message) ? std::nullopt : ChatInfo::Of(*message);
        // A message without a row cannot be recognised as a repeat, so it counts as new, and only
        // its age keeps it from being weighed again.
        const bool isNew = !row || AddRow(std::move(*row));
        if (isNew && IsFresh(*message))
            Weigh(*message, consequences);
    }
    for (; _infos.size() > MostRows; _infos.pop_front())
        consequences.HaveRowsGone = true;
    return consequences;
}

bool ChatLog::NameSenders() {
    bool hasChanged = false;
    // A sender who is not in the member list keeps the name and grade the row already has.
    for (ChatInfo& row : _infos)
        if (const auto member = MyClan::FindMember(row.SenderId); member && member->Nickname != row.Sender) {
            row.Sender = member->Nickname;
            row.Grade = MyClan::GradeOf(row.SenderId);
            hasChanged = true;
        }
    return hasChanged;
}

bool ChatLog::AddRow(ChatInfo row) {
    if (std::ranges::any_of(_infos, [&](const ChatInfo& held) { return row.Repeats(held); }))
        return false;
    // A join that is told already gets no second row, but the answer is still true, as the message
    // itself is new and Add has to weigh it.
    if (!IsJoinTold(row))
        _infos.push_back(std::move(row));
    return true;
}

// Newcomers announce themselves, and so does the leader who has let them in. Each connection brings both
// again, perhaps after the player has left: so the row next to it in time counts, not the last.
bool ChatLog::IsJoinTold(const ChatInfo& join) const {
    if (join.SystemType != SystemMessage::JoinedClan)
        return false;
    const ChatInfo *before = nullptr, *after = nullptr;
    // Finds the nearest rows about the same player on both sides of the join. With a join at 10
    // and a departure at 20, another join at 12 is told already, while one at 30 follows the
    // departure and gets its own row. At equal times the held row counts as earlier.
    for (const ChatInfo& row : _infos) {
        if (row.TargetId != join.TargetId)
            continue;
        if (row.UnixTimeStamp > join.UnixTimeStamp)
            after = after == nullptr || row.UnixTimeStamp < after->UnixTimeStamp ? &row : after;
        else
            before = before == nullptr || row.UnixTimeStamp >= before->UnixTimeStamp ? &row : before;
    }
    const auto isJoin = [](const ChatInfo* row) {
        return row != nullptr && row->SystemType == SystemMessage::JoinedClan;
    };
    return isJoin(before) || isJoin(after);
}

bool ChatLog::RemoveFriendlyBattleCreateMessage(const std::string& targetRoomToken) {
    // The type is compared too, so that only the open invitation goes and the row of a result
    // stays.
    const auto isIts = [&](const ChatInfo& row) {
        return row.Type == ChatInfo::ChatMessageType::Battle && row.Battle.RoomToken == targetRoomToken;
    };
    return std::erase_if(_infos, isIts) > 0;
}

}
