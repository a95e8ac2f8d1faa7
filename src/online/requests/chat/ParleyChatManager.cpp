/*
 * Gives the game a static front for the clan chat, which forwards each call to the one
 * ParleyChatManagerSingleton of this run. The send functions build a message from a type tag and
 * its fields and hand it to PublishMessage, which drops it while there is no connection. Nothing
 * is kept here: client, channel, callbacks and friend statuses live in the singleton. Update has
 * to be called again and again, as the client reports connections, messages and statuses only from
 * there.
 */
#include "online/requests/chat/ParleyChatManager.h"

#include "engine/OfThisRun.h"
#include "online/requests/chat/ParleyChatManagerSingleton.h"
#include "protocol/battle/ArenaInfo.pb.h"
#include "protocol/battle/ArenaResult.pb.h"
#include "staticdata/records/battle/skills/SkillInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

namespace Social {

namespace Wire = Common::Protocol::Battle;

namespace {

ParleyChatManagerSingleton& Chat() {
    return Engine::OfThisRun<ParleyChatManagerSingleton>();
}

// An id that is not in the skill table counts as not the summoner's own, so SideOf keeps it. Exist
// is asked first, so that the table is not indexed with an unknown id.
bool IsSummonersOwn(int skillId) {
    const auto& skills = Common::StaticInfo::StaticInfoManager::Instance().SkillInfos();
    return skills.Exist(skillId) && skills[skillId]->OwnerActorId != 0;
}

// Copies one team into the form that the chat message carries. PlayerId gets the nickname, not an
// account number, and skills that belong to a summoner are left out of Skills.
FriendlyBattleResultMessage::PlayerInfo SideOf(const Wire::ArenaInfo::TeamContext& team, bool isWin) {
    FriendlyBattleResultMessage::PlayerInfo side{.ArenaPoint = team.elo(),
                                                 .IsWin = isWin,
                                                 .PlayerId = team.nick_name(),
                                                 .Summoner = {team.summoner().id(), team.summoner().level()}};
    for (const auto& monster : team.monsters())
        side.Monsters.push_back({monster.id(), monster.level()});
    for (const auto& skill : team.skills())
        if (!IsSummonersOwn(skill.id()))
            side.Skills.push_back({skill.id(), skill.level()});
    return side;
}

}

// Replaces the HubChatClient that the singleton makes in its constructor.
void ParleyChatManager::UseClient(std::shared_ptr<IChatClient> client) {
    Chat().UseClient(std::move(client));
}

bool ParleyChatManager::IsConnected() {
    return Chat().IsConnected();
}

void ParleyChatManager::Connect(const std::string& appId, const std::string& version,
                                const std::string& channelName, const std::string& nickname,
                                Engine::Action<bool> doneCallback) {
    Chat().Connect(appId, version, channelName, nickname, std::move(doneCallback));
}

void ParleyChatManager::Update() {
    Chat().Service();
}

// Only asks the client to leave. IsConnected changes once the client reports the end during an
// Update.
void ParleyChatManager::Disconnect() {
    Chat().Disconnect();
}

void ParleyChatManager::Send(const std::string& message) {
    Chat().PublishMessage(NewMessage(MessageType::Default, message));
}

// The type tag and the message struct are paired by hand, here and in the functions below, so a
// new kind of message needs both.
void ParleyChatManager::SendJoin(const std::string& nickname, int64_t oidAccount) {
    Chat().PublishMessage(JoinMessage{NewMessage(MessageType::Join), nickname, oidAccount});
}

void ParleyChatManager::SendLeave(const std::string& nickname, int64_t oidAccount) {
    Chat().PublishMessage(LeaveMessage{NewMessage(MessageType::Leave), nickname, oidAccount});
}

void ParleyChatManager::SendKick(const std::string& nickname, int64_t oidAccount) {
    Chat().PublishMessage(KickMessage{NewMessage(MessageType::Kick), nickname, oidAccount});
}

void ParleyChatManager::SendEmoticon(const std::string& emoticonName) {
    Chat().PublishMessage(NewMessage(MessageType::Emoticon, emoticonName));
}

void ParleyChatManager::SendFriendlyBattleCreate(const std::string& roomToken, int elo,
                                                 FriendlyMatchGameType gameType) {
    Chat().PublishMessage(
        FriendlyBattleCreateMessage{NewMessage(MessageType::FriendlyBattleCreate), roomToken, elo, gameType});
}

void ParleyChatManager::SendFriendlyBattleCancel(const std::string& roomToken) {
    Chat().PublishMessage(
        FriendlyBattleCancelMessage{NewMessage(MessageType::FriendlyBattleCancel), roomToken});
}

void ParleyChatManager::SendFriendlyBattleResult(const std::string& roomToken, FriendlyMatchGameType gameType,
                                                 const Wire::ArenaInfo& arenaInfo,
                                                 const Wire::ArenaResult& arenaResult) {
    // Each side is compared with the winner by itself: if Black won, black gets true and white
    // false, and if won() names neither, both get false.
    Chat().PublishMessage(
        FriendlyBattleResultMessage{NewMessage(MessageType::FriendlyBattleResult), roomToken, gameType,
                                    SideOf(arenaInfo.team_black(), arenaResult.won() == Wire::Black),
                                    SideOf(arenaInfo.team_white(), arenaResult.won() == Wire::White)});
}

// The account comes before the nickname here and in the message, the other way round from
// SendJoin, SendLeave and SendKick.
void ParleyChatManager::SendUpdateMember(int64_t oidAccount, const std::string& nickname,
                                         Lobby::Clan::Grade grade, bool isPromote) {
    Chat().PublishMessage(UpdateMemberMessage{NewMessage(MessageType::UpdateMemberInfo), oidAccount, nickname,
                                              grade, isPromote});
}

void ParleyChatManager::SendUpdateInfo() {
    Chat().PublishMessage(NewMessage(MessageType::UpdateInfo));
}

void ParleyChatManager::SendShareDeck(const std::vector<int>& deck) {
    Chat().PublishMessage(ShareDeckMessage{NewMessage(MessageType::ShareDeck), deck});
}

// Adding an action that is already registered changes nothing, so a message batch does not reach
// it twice.
void ParleyChatManager::AddReceivedAction(const Receiver& action) {
    Chat().AddReceivedAction(action);
}

void ParleyChatManager::RemoveReceivedAction(const Receiver& action) {
    Chat().RemoveRecievedAction(action);
}

// Without a connection the singleton returns before it stores anything: the new callback is not
// called, and the earlier callback and its friends stay in place.
void ParleyChatManager::AddFriends(const std::vector<std::string>& friendList, StatusCallback callback) {
    Chat().AddFreinds(friendList, std::move(callback));
}

int ParleyChatManager::GetOnlineMemberCnt() {
    return Chat().GetOnlineMemberCnt();
}

}
