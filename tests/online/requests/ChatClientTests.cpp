#include "online/service/models/ReplayModels.h"
#include "protocol/battle/ArenaInfo.pb.h"
#include "protocol/battle/ArenaResult.pb.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "tests/online/requests/RequestTest.h"
#include "tests/online/support/FakeChatClient.h"

#include <fmt/format.h>

namespace {

using namespace Social;
using Chat = ParleyChatManager;
using Common::Types::ArenaMatchType;
namespace Wire = Common::Protocol::Battle;

class ChatClientTest : public RequestTest {
protected:
    void Connect() {
        Chat::Connect("app", "1", "7", "1001", {});
        Chat::Update();
    }
    MessageBatch Receive(std::vector<std::string> senders, std::vector<std::string> texts) {
        MessageBatch received;
        const Chat::Receiver receiver = [&](const MessageBatch& batch) {
            received.insert(received.end(), batch.begin(), batch.end());
        };
        Chat::AddReceivedAction(receiver);
        Chat::AddReceivedAction(receiver);
        client->Deliver(senders, texts);
        Chat::Update();
        Chat::RemoveReceivedAction(receiver);
        return received;
    }
    void ReportStatus(int64_t user, int status) {
        client->Report(
            [=](IChatListener& listener) { listener.OnStatusUpdate(std::to_string(user), status); });
        Chat::Update();
    }

    std::shared_ptr<FakeChatClient> client = FakeChatClient::Install();
};

TEST_F(ChatClientTest, MessagesLeaveInTheFormThatOtherClientsRead) {
    Chat::Send("Nobody hears this");
    Connect();
    Chat::Send("\"안녕\"");
    Chat::SendJoin("Mina", 42);
    Chat::SendFriendlyBattleCreate("room", 1200, Common::Types::FriendlyMatchGameType::ClanWar);
    Chat::SendUpdateMember(42, "Mina", Lobby::Clan::Grade::Manager, true);
    Chat::SendShareDeck({1, 908});
    const auto form = [](int type, const char* text, const char* rest) {
        return fmt::format(R"({{"Sender":0,"MessageType":{},"Message":"{}","SendAt":{}{}}})", type, text,
                           Engine::Clock::UtcNow().Ticks(), rest);
    };
    EXPECT_THAT(client->Published,
                ElementsAre(form(0, R"(\"안녕\")", ""), form(1, "", R"(,"Nickname":"Mina","OidAccount":42)"),
                            form(5, "", R"(,"RoomToken":"room","Elo":1200,"GameType":2)"),
                            form(8, "", R"(,"OidAccount":42,"Nickname":"Mina","Grade":1,"IsPromote":true)"),
                            form(10, "", R"(,"Deck":[1,908])")));
}

TEST_F(ChatClientTest, WhatCannotBeReadIsDroppedAndTheRestOfTheBatchArrives) {
    Connect();
    const std::pair<std::string, std::string> damaged[] = {
        {"7", R"({"MessageType":11,"Message":""})"},
        {"7", R"({"Message":"no type"})"},
        {"7", "{}"},
        {"7", R"({"MessageType":"Kick","Message":""})"},
        {"7", R"({"MessageType":-1,"Message":""})"},
        {"7", R"({"MessageType":0,"Message":})"},
        {"7", R"({"MessageType":10,"Deck":[1e99]})"},
        {"7", R"({"MessageType":0,"MessageType":7})"},
        {"7", R"({"MessageType":0,"messagetype":10})"},
        {"7", R"({"MessageType":0,"Message":)" + std::string(50'000, '[') + "}"},
        {"seven", "Hello"}};
    for (const auto& [sender, text] : damaged) {
        const MessageBatch batch =
            Receive({"5", sender, "42"}, {"plain {", text, R"({"Sender":1,"MessageType":3,"OidAccount":9})"});
        ASSERT_EQ(batch.size(), 2u) << text.substr(0, 60);
        EXPECT_EQ(std::tie(batch[0]->Sender, batch[0]->Message, batch[0]->SendAt),
                  std::tuple(5, "plain {", 0));
        EXPECT_EQ(batch[1]->Sender, 42);
        EXPECT_EQ(static_cast<const KickMessage&>(*batch[1]).OidAccount, 9);
    }
    EXPECT_EQ(Receive({"5"}, {"Hello", "from nobody"}).size(), 1u);
}

TEST_F(ChatClientTest, OnlyTheOwnClansMembersCountAsOnline) {
    Hub();
    LogIn(Profile::Veteran);
    Step(2);
    const int64_t member = Me().MyClanInfo->Members.at(1)->OidAccount, stranger = 4242;
    EXPECT_EQ(Chat::GetOnlineMemberCnt(), 0);
    ReportStatus(member, OnlineStatus);

    Chat::FriendStatus told;
    const auto popup = Engine::SceneObject::Create("Popup");
    Chat::AddFriends({std::to_string(stranger)}, {popup.Get(), [&](const auto& table) { told = table; }});
    ReportStatus(stranger, OnlineStatus);
    ReportStatus(777, OnlineStatus);
    EXPECT_EQ(told, (Chat::FriendStatus{{stranger, OnlineStatus}}));
    EXPECT_EQ(Chat::GetOnlineMemberCnt(), 1);

    Engine::SceneObject::Destroy(popup);
    ReportStatus(stranger, OfflineStatus);
    EXPECT_EQ(told.at(stranger), OnlineStatus);
}

// A member of the clan has invited, and tells it how the battle ended.
class ChatHostTest : public ChatClientTest {
protected:
    ChatHostTest() { Hub(); }

    static void Invite() {
        Me().PrepareFriendlyMatch(Common::Types::FriendlyMatchGameType::ELO);
        Me().PrepareBattle(ArenaMatchType::FriendlyMatch);
    }
    void Fight(Wire::TeamType winner);
    void EnterTheLobby() {
        LogIn(Profile::Veteran);
        Step(2);
    }

    const testing::Matcher<std::string> minasWin = HasSubstr(R"("IsWin":true,"PlayerId":"Mina")");
};

void ChatHostTest::Fight(Wire::TeamType winner) {
    Wire::ArenaInfo arena;
    arena.set_match_type(int(ArenaMatchType::FriendlyMatch));
    auto& white = *arena.mutable_team_white();
    white.set_nick_name("Mina");
    white.add_monsters()->set_id(908);
    white.add_skills()->set_id(Service().Data().ActorInfos()[1]->SummonerSkillId);
    white.add_skills()->set_id(90001);
    Wire::ArenaResult result;
    result.set_won(winner);
    Me().BeginBattle(std::make_shared<Wire::ArenaInfo>(arena));
    Me().EndBattle(std::make_shared<Wire::ArenaResult>(result));
}

TEST_F(ChatHostTest, TheClanHearsOfTheBattleOnceOnTheWayBack) {
    Invite();
    Fight(Wire::White);
    for (int entry = 0; entry < 2; ++entry)
        EnterTheLobby();
    EXPECT_EQ(client->Connects, 2);
    EXPECT_THAT(
        client->Published,
        ElementsAre(HasSubstr(R"("IsWin":true,"PlayerId":"Mina","Summoner":{"Id":0,"Level":0},)"
                              R"("Monsters":[{"Id":908,"Level":0}],"Skills":[{"Id":90001,"Level":0}])")));
}

TEST_F(ChatHostTest, TheClanHearsOfTheirOwnBattleWhateverTheyDoUntilTheChatIsBack) {
    const std::pair<const char*, std::function<void()>> pastimes[] = {
        {"a search called off",
         [] {
             Me().PrepareBattle(ArenaMatchType::ELO);
             Me().CallBattleOff();
         }},
        {"a friendly battle watched",
         [this] {
             const Lobby::ReplayModel film{.matchType = int(ArenaMatchType::FriendlyMatch)};
             Me().PrepareReplay("film", std::make_shared<Lobby::ReplayModel>(film));
             Fight(Wire::Black);
             Me().EndReplay();
         }},
    };
    for (const auto& [name, pass] : pastimes) {
        client->Published.clear();
        Invite();
        Fight(Wire::White);
        Me().EnterLobby();
        pass();
        EnterTheLobby();
        EXPECT_THAT(client->Published, ElementsAre(minasWin)) << name;
    }
}

TEST_F(ChatHostTest, AChatThatComesBackWhileTheyWaitForAGuestLeavesThemTheHost) {
    Invite();
    Fight(Wire::Black);
    EnterTheLobby();
    client->Published.clear();

    Invite();
    client->Report(&Social::IChatListener::OnDisconnected);
    Chat::Update();
    Clans().ConnectParleyChat(false);
    Step(2);
    EXPECT_EQ(client->Connects, 2);
    EXPECT_TRUE(Me().IsCreateClanFriendlyMatch());
    Fight(Wire::White);
    EnterTheLobby();
    EXPECT_THAT(client->Published, ElementsAre(minasWin));
}

}
