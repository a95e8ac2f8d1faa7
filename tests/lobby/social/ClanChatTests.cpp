/*
 * Drives the clan's chat page through its whole traffic. Hear brings a message as if the given
 * account had sent it, the page turns it into rows, and Echo brings back what the player has sent.
 * The clan, its members and the decks live both on the client and in the service's books, so tests
 * that change only the client call StayApart first. OpenChat comes before all else, since it makes
 * the page and the connection that the other steps use.
 */
#include "engine/Frame.h"
#include "engine/device/SettingsStore.h"
#include "engine/ui/Button.h"
#include "engine/ui/TextField.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/lobby/ClanEvents.h"
#include "foundation/events/lobby/MenuEvents.h"
#include "foundation/shared/JsonText.h"
#include "lobby/social/chat/CreateClanNoticePopup.h"
#include "online/player/MyClanWarInfo.h"
#include "online/requests/MatchAPI.h"
#include "online/requests/clan/MyClan.h"
#include "online/service/models/ClanWarModels.h"
#include "staticdata/records/GameLogicInfo.h"
#include "tests/lobby/chat/ChatTest.h"
#include "tests/support/HeardEvents.h"
#include "ui/loading/LoadingPanel.h"
#include "ui/widgets/Reveal.h"

#include <gmock/gmock.h>

namespace {

using namespace Social;
using Engine::TimeSpan;
using Lobby::LobbyErrors;
using Lobby::Clan::Grade;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;
using Event = Events::EventAttributeType;
using GameType = Common::Types::FriendlyMatchGameType;

// Nine ids in a fixed order. Their places matter: NothingThatIsSentSpoilsTheView swaps two entries
// of this deck, and the copy is no longer offered.
const std::vector<int> startDeck{1, 908, 910, 911, 916, 90001, 90002, 90003, 90017};

class ClanChatTest : public ChatTest {
protected:
    static MembershipMessage About(MessageType type, const Lobby::MemberModel& member) {
        return {NewMessage(type), member.Nickname, member.OidAccount};
    }
    static FriendlyBattleCreateMessage Invitation(const std::string& token, GameType type = GameType::ELO) {
        return {NewMessage(MessageType::FriendlyBattleCreate), token, 1450, type};
    }
    static FriendlyBattleResultMessage Result(const std::string& token) {
        // Carries more than a row shows: five monsters, where a row keeps at most four, and a 99
        // that EveryRowAndPopup expects not to see in the popup of the result.
        const FriendlyBattleResultMessage::PlayerInfo winner{
            3300,
            true,
            "Marigold",
            {1, 7},
            {{908, 5}, {910, 99}, {911, 5}, {916, 5}, {912, 5}},
            {{90001, 5}, {90002, 4}}};
        // The other side is a copy with the same army, so only the outcome, the name and the
        // summoner tell the two apart.
        auto loser = winner;
        loser.IsWin = false;
        loser.PlayerId = Member(2).Nickname;
        loser.Summoner.Id = 3;
        return {NewMessage(MessageType::FriendlyBattleResult), token, GameType::ELO, winner, loser};
    }
    static ShareDeckMessage Shared(std::vector<int> deck) {
        return {NewMessage(MessageType::ShareDeck), deck};
    }
    static std::shared_ptr<Lobby::ClanNoticeModel> Notice(int id, std::string text) {
        return std::make_shared<Lobby::ClanNoticeModel>(MyClan::Id(), id, text, Me().Pid,
                                                        Engine::Clock::UtcNow());
    }

    static void PressInMenu(const std::string& button) {
        // The same button opens and closes the menu, so it is pressed only while the menu is
        // hidden.
        if (!IsShown("Menu"))
            Press("More");
        Wait(0.2);
        Press("Menu/Buttons/" + button);
        Wait(0.6);
    }
    static void PressAndWait(const std::string& name) {
        Press(name);
        Wait(0.5);
    }
    static float HeightOf(const std::string& name) { return Find(name)->Transform.Size().y; }
    // The clan is preparing for a war, and the player with it.
    static void JoinTheWar() {
        // Writes the war into the client alone. The season runs from a day ago to a day ahead, so
        // moving the time by two days is enough to end it, and the war deck begins as a copy of
        // the current one.
        auto& war = Lobby::MyClanWarInfo::Instance();
        const auto now = Engine::Clock::UtcNow();
        const auto day = TimeSpan::FromDays(1);
        *war.SeasonInfo = {2, now - day, now + day, now + day, now - day, Engine::DateTime::UnixEpoch};
        war.ClanInfo = std::make_shared<Lobby::ClanWarClanModel>(MyClan::Id(), 2, now);
        war.Deck = std::make_shared<Lobby::DeckModel>();
        war.Deck->SlotData = Me().DeckInfoModel->GetCurrentDeckInfo()->SlotData;
    }
    // As the match controller does.
    void TakeTheEnqueueing(const Lobby::EnqueuePlayerResult& answer = {}) {
        // Checks first that a battle was really asked for, then hands the answer to the client by
        // hand.
        EXPECT_FALSE(RequestsTo(RestfulAPI::Lobby::EnqueuePlayer).empty());
        Lobby::MatchAPI::EnqueuePlayerResponse(answer);
    }
    size_t ClanRequests() { return RequestsTo(RestfulAPI::Clan::MyClanInfo).size(); }
};

TEST_F(ClanChatTest, WhatIsTypedIsShownWhenItComesBack) {
    OpenChat();
    Press("Input");
    // Blanks alone count as an empty line: a notice is shown, and nothing is sent.
    Type("   ");
    Press("Send");
    EXPECT_THAT(TextsOf("SystemMessage"), HasSubstr("write something"));
    Get<Engine::TextField>("Input")->SetText("");
    Press("Input");
    // Neither the tags nor the placeholder may be interpreted; the row has to show them as they
    // were typed.
    Type("안녕하세요 <b>{0}</b>");
    PressKey(Engine::Platform::Key::Enter);
    EXPECT_EQ(Get<Engine::TextField>("Input")->GetText(), "");
    // Sending adds no row. The line is shown when the chat brings it back, so it can't appear
    // twice.
    EXPECT_THAT(page->Rows(), IsEmpty());
    Echo();
    EXPECT_EQ(TextsOf("MyText"), "Marigold|Master|just now|안녕하세요 <b>{0}</b>|");

    // No member has this account, so the row falls back to a general name and the lowest grade.
    Hear(4242, "Who am I?");
    Later(TimeSpan::FromMinutes(4));
    Engine::Step(61);
    Step();
    EXPECT_EQ(TextsOf("TheirText"), "Former member|Member|4 min ago|Who am I?|");
}

TEST_F(ClanChatTest, ALineWaitsInTheFieldWhileTheChatConnectsAgain) {
    OpenChat();
    ParleyChatManager::Disconnect();
    Step();
    Press("Input");
    Type("Hello");
    Press("Send");
    EXPECT_THAT(TextsOf("SystemMessage"), HasSubstr("reconnecting"));
    // The text stays in the field while it can't be sent, so that nobody has to type it again.
    EXPECT_EQ(Get<Engine::TextField>("Input")->GetText(), "Hello");
    AwaitChat(&ParleyChatManager::IsConnected);
    Wait(3); // the notice goes
    Press("Send");
    // Presses the same place at once, when the field is already empty. The line must have gone out
    // a single time.
    PressAt(PlaceOf("Send"));
    EXPECT_THAT(chat->Published, testing::ElementsAre(HasSubstr("Hello")));
    EXPECT_FALSE(IsShown("SystemMessage")); // that there is nothing to send
}

TEST_F(ClanChatTest, TheOpenPageConnectsAgainAndLearnsOfAKickThatTheChatMissed) {
    OpenChat();
    HeardEvents<Event::OnKickedOutFromClan> kicked;
    // The first round is a plain loss of connection, and the page comes back. In the second the
    // service has dropped the player from the clan meanwhile, which the page can learn only by
    // asking, as no message about it arrives.
    for (const bool isKicked : {false, true}) {
        ParleyChatManager::Disconnect();
        if (isKicked)
            Service().Edit(Me().Pid, [](Ledger& books) {
                books.World.ClanOf(books.Me.Pid)
                    ->Members.erase(books.World.ClanOf(books.Me.Pid)->Members.begin());
            });
        Wait(6);
        EXPECT_EQ(ParleyChatManager::IsConnected(), !isKicked);
        EXPECT_EQ(MyClan::IdOnRecord() == 0, isKicked);
        EXPECT_EQ(kicked.Take().size(), size_t(isKicked));
    }
}

TEST_F(ClanChatTest, APageWithoutItsChatAsksQuietlyEverMoreSeldomAndOnlyWhileItIsSeen) {
    const auto questions = [&] { return RequestsTo(RestfulAPI::ParleyChat::GetParleyChatInfo).size(); };
    OpenChat();
    // Counted after the opening, so only what the attempts to connect again add is measured:
    // nothing as long as they fail, and one request when one succeeds.
    const size_t before = ClanRequests();
    chat->FailingConnects = INT_MAX;
    ParleyChatManager::Disconnect();
    Wait(60);
    EXPECT_EQ(ClanRequests(), before);
    chat->FailingConnects = 0;
    // The pauses have grown during the minute of failures, so the next attempt may take this long
    // to come.
    Wait(43);
    EXPECT_TRUE(ParleyChatManager::IsConnected());
    EXPECT_EQ(ClanRequests(), before + 1);

    for (const char* path : {RestfulAPI::ParleyChat::GetParleyChatInfo, RestfulAPI::Clan::MyClanInfo})
        Service().Fail(path, {.Status = 500}, Practice::LobbyService::Always);
    ParleyChatManager::Disconnect();
    const size_t whileConnected = questions();
    // While seen, the page asks four times in the minute. The hidden page has to add nothing in
    // the next one, which is why the expected sum stays the same in both rounds.
    for (const bool isSeen : {true, false}) {
        UI2::Reveal(*Find("Tab"), isSeen);
        Wait(60);
        EXPECT_EQ(questions(), whileConnected + 4);
    }
    EXPECT_FALSE(IsShown("MessageBox"));
}

TEST_F(ClanChatTest, TheInputGrowsWithItsTextAndTheMenuTakesItsRoomFromTheLines) {
    OpenChat();
    const float box = HeightOf("InputBox"), lines = HeightOf("Lines");
    Press("Input");
    // Each growth is measured from the empty box and not from the round before. What the box gains
    // the lines lose, so the two together keep their height.
    for (const auto [letters, growth] : {std::pair(10, 0.f), std::pair(30, 90.f), std::pair(100, 135.f)}) {
        Type(std::string(letters, 'W'));
        Step();
        EXPECT_EQ(HeightOf("InputBox"), box + growth);
        EXPECT_EQ(HeightOf("Lines"), lines - growth);
    }
    // While the field has the focus, this button must not open the menu.
    Get<Engine::Button>("More")->Click();
    Wait(0.2);
    EXPECT_FALSE(IsShown("Menu"));

    Get<Engine::TextField>("Input")->LeaveFocus();
    PressAndWait("More");
    // The height is again compared with the one at the start, so the room that the long text had
    // taken must have been given back when the field lost the focus.
    EXPECT_NEAR(HeightOf("Lines"), lines - 0.3 * HeightOf("ChatPage"), 0.1);
    PressAndWait("More");
    EXPECT_NEAR(HeightOf("Lines"), lines, 0.1);
}

TEST_F(ClanChatTest, TheBackKeyClosesTheMenuWhileItCanBeSeen) {
    OpenChat();
    PressAndWait("More");
    PressBack();
    Wait(0.5);
    EXPECT_FALSE(IsShown("Menu") || IsShown("MessageBox"));

    PressAndWait("More");
    // Leaving for another screen hides the menu. It must then no longer take the back key, or the
    // first press elsewhere would seem to do nothing.
    Events::Send(Event::OnChangeMenu, Events::OnChangeMenuParam(UI2::Lobby::SceneName::Shop, false));
    Wait(0.5);
    EXPECT_FALSE(IsShown("Menu"));
    PressBack();
    EXPECT_TRUE(IsShown("MessageBox")); // whether to quit
}

TEST_F(ClanChatTest, OnlyAFreshKickByAHigherGradeEndsTheMembership) {
    OpenChat();
    HeardEvents<Event::OnKickedOutFromClan> kicked;
    // Kicks without effect. The first three come from somebody whose grade is not above the
    // player's, and leave no row. The last two have the grade but are 20 seconds off, and are
    // shown as mere history.
    const struct {
        Grade Mine, Senders;
        double Age;
        size_t NewRows;
    } harmless[] = {{Grade::Member, Grade::Member, 0, 0},
                    {Grade::Manager, Grade::Manager, 0, 0},
                    {Grade::Master, Grade::Manager, 0, 0},
                    {Grade::Member, Grade::Master, 20, 1},
                    {Grade::Member, Grade::Master, -20, 1}};
    const auto kick = [&](Grade mine, Grade senders, double age) {
        Member(0).Grade = int(mine);
        Member(1).Grade = int(senders);
        auto message = About(MessageType::Kick, Member(0));
        // A positive age sets the message back in time and a negative one ahead, so both
        // directions are tried with the same sum.
        message.SendAt -= TimeSpan::FromSeconds(age).Ticks();
        Hear(Member(1).OidAccount, message);
    };
    for (const auto& [mine, senders, age, newRows] : harmless) {
        const size_t rows = page->Rows().size();
        kick(mine, senders, age);
        EXPECT_EQ(page->Rows().size(), rows + newRows);
    }
    // Two more that must not count: a kick from an account outside the clan, and a farewell for
    // the player that somebody else has sent.
    Hear(4242, About(MessageType::Kick, Member(0)));
    Hear(Member(1).OidAccount, About(MessageType::Leave, Member(0)));
    // Leaves time for an effect that comes late, before the check that there was none.
    Wait(2.5);
    EXPECT_THAT(kicked.Take(), IsEmpty());
    EXPECT_TRUE(ParleyChatManager::IsConnected());

    StayApart(); // the service knows nothing of this kick
    // A manager is enough against a member, and 14 seconds are still fresh. The limit therefore
    // lies between 14 and the 20 tried above.
    kick(Grade::Member, Grade::Manager, 14);
    Step();
    EXPECT_EQ(kicked.Take().size(), 1u);
    EXPECT_EQ(Me().Playerinfo->OidClan, 0);
    EXPECT_FALSE(ParleyChatManager::IsConnected());
}

TEST_F(ClanChatTest, WhoComesBackAtOnceIsNotSentOffByTheirOwnFarewell) {
    OpenChat();
    const auto farewell = About(MessageType::Leave, Member(0));
    // The step puts some time between the farewell and the new joining. The farewell is then older
    // than the membership and is ignored, while the one sent below is newer and ends it.
    Step();
    Member(0).Joined = Engine::Clock::UtcNow();
    Hear(Me().Pid, farewell);
    Step();
    EXPECT_TRUE(ParleyChatManager::IsConnected());
    Hear(Me().Pid, About(MessageType::Leave, Member(0)));
    Step();
    EXPECT_FALSE(ParleyChatManager::IsConnected());
}

TEST_F(ClanChatTest, ChangesOfMembersAreToldAndFetchedOnceASecondAtMost) {
    OpenChat();
    const Lobby::MemberModel mina = Member(2);
    Hear(mina.OidAccount, About(MessageType::Leave, mina));
    EXPECT_EQ(TextsOf("System"), mina.Nickname + " has left the clan.|");
    EXPECT_TRUE(IsShown("System/Red"));
    // The first message is followed by a fetch at once.
    EXPECT_EQ(ClanRequests(), 2u);
    // Twenty changes within a moment share one further fetch, which takes the count from 2 to 3
    // and not to 23.
    for (int flood = 0; flood < 20; ++flood)
        Hear(mina.OidAccount, About(MessageType::Join, mina));
    Wait(2);
    EXPECT_EQ(ClanRequests(), 3u);
}

TEST_F(ClanChatTest, ANewcomerIsAnnouncedOnceThoughTheirLeaderTellsOfThemToo) {
    OpenChat();
    const Lobby::MemberModel mina = Member(2);
    std::vector<std::pair<int64_t, MembershipMessage>> told;
    const auto tell = [&](int64_t sender, MessageType type) {
        Wait(2);
        // Keeps each message exactly as it was sent, with its time, so that it can be delivered
        // again below.
        told.emplace_back(sender, About(type, mina));
        Hear(sender, told.back().second);
        return TextsOf("Lines");
    };
    const std::string joined = mina.Nickname + " has joined the clan.|",
                      left = mina.Nickname + " has left the clan.|";
    EXPECT_EQ(tell(Member(1).OidAccount, MessageType::Join), joined);
    // The leader has announced her already, so her own message adds no second row.
    EXPECT_EQ(tell(mina.OidAccount, MessageType::Join), joined);
    EXPECT_EQ(tell(mina.OidAccount, MessageType::Leave), joined + left);
    // The same messages once more, which have to be known as old. The joining after them is new,
    // because she had left in between, and gets its row.
    for (const auto& [sender, message] : std::vector(told)) // as with each connection
        Hear(sender, message);
    EXPECT_EQ(TextsOf("Lines"), joined + left);
    EXPECT_EQ(tell(mina.OidAccount, MessageType::Join), joined + left + joined);
}

TEST_F(ClanChatTest, AMembersNewNameReplacesTheOldOne) {
    OpenChat();
    const int64_t mina = Member(2).OidAccount;
    Hear(mina, "Hello");
    // The name is changed in the service's books alone, and the message only says that something
    // has changed. The new name has to be fetched, and rows already shown take it over.
    Service().Edit(Me().Pid, [&](Ledger& books) { books.World.Find(mina)->Nickname = "Wilhelmina"; });
    Hear(mina, NewMessage(MessageType::UpdateInfo));
    AwaitAnswers();
    page->OnClanInfo();
    EXPECT_THAT(TextsOf("TheirText"), HasSubstr("Wilhelmina|"));
}

TEST_F(ClanChatTest, HistoryThatComesAgainAddsNothing) {
    OpenChat();
    // Six messages leave three rows. The result takes away invitation "a", the cancelling takes
    // "b", and the greeting, invitation "c" and the result remain.
    const std::vector<std::string> texts{
        WriteMessage(NewMessage(MessageType::Default, "Hello")),
        WriteMessage(Invitation("a")),
        WriteMessage(Invitation("b")),
        WriteMessage(Invitation("c")),
        WriteMessage(Result("a")),
        WriteMessage(FriendlyBattleCancelMessage{NewMessage(MessageType::FriendlyBattleCancel), "b"})};
    // The second round brings the same texts, as a new connection does, and must end with the same
    // rows.
    for (int connection = 0; connection < 2; ++connection) {
        chat->Deliver(std::vector(texts.size(), std::to_string(Member(2).OidAccount)), texts);
        Step();
        ASSERT_EQ(page->Rows().size(), 3u);
        EXPECT_EQ(page->Rows()[1].Battle.RoomToken, "c");
    }
}

TEST_F(ClanChatTest, NothingThatIsSentSpoilsTheView) {
    OpenChat();
    const int64_t stranger = Member(2).OidAccount;
    // Very long, with very many lines, and with tags, a placeholder and a byte that is not valid
    // UTF-8. Each is cut to a size that a row can hold.
    for (const std::string& words :
         {std::string(10'000, 'W'), std::string(5'000, '\n'), std::string("<size=900>{0}\xff")}) {
        Hear(stranger, words);
        EXPECT_LT(page->Rows().back().Message.size(), 310u);
    }
    // The two ends of the range, where working out an age or a date could overflow.
    for (const int64_t time : {INT64_MIN, INT64_MAX})
        Hear(stranger, BaseMessage{.Message = "When?", .SendAt = time});
    Hear(stranger, JoinMessage{NewMessage(MessageType::Join), std::string(10'000, 'W'), 7});
    Hear(stranger, NewMessage(MessageType::Emoticon, "../../secret"));
    // There is no kind of battle 77, so the invitation can be shown but must not be accepted.
    Hear(stranger, Invitation("a", GameType(77)));
    EXPECT_FALSE(IsShown("Invitation/Accept"));
    SavePicture("ChatHostile");

    auto army = Result("a");
    army.White.Monsters.resize(1000, {908, 5});
    Hear(stranger, army);
    Hear(stranger, Shared(std::vector(1000, 908)));
    // The result is the last row but one, as the deck was heard after it. A thousand monsters are
    // cut to 4, and a thousand cards to 10.
    EXPECT_EQ(page->Rows().end()[-2].MatchResult->White.Monsters.size(), 4u);
    EXPECT_EQ(page->Rows().back().Deck.size(), 10u);

    // Decks that may be shown but not copied: one with a card twice, one with cards in the wrong
    // places, one that is too long, then an empty one, one that is too short and one of impossible
    // ids.
    auto twice = startDeck, swapped = startDeck, longer = startDeck;
    twice[2] = twice[1];
    std::swap(swapped[1], swapped[8]);
    longer.push_back(90004);
    for (const std::vector<int>& deck : {twice, swapped, longer, {}, {1, 908}, std::vector(9, INT_MIN)}) {
        // Clears the page, so that the deck and the button found belong to this round.
        page->OnLeaveClan();
        Hear(stranger, Shared(deck));
        EXPECT_TRUE(IsShown("SharedDeck"));
        EXPECT_FALSE(IsShown("Copy"));
    }

    MessageBatch flood;
    for (int line = 0; line < 1200; ++line)
        flood.push_back(ReadMessage("7", std::to_string(line)));
    // All 1200 lines come in one batch. The oldest give way, and the last one, 1199, must still be
    // there.
    page->OnMessage(flood);
    EXPECT_EQ(page->Rows().size(), ChatLog::MostRows);
    EXPECT_THAT(TextsOf("Lines"), HasSubstr("|1199|"));
}

TEST_F(ClanChatTest, ADeckIsSharedAndCopiedByWhoOwnsItsCards) {
    OpenChat();
    StayApart(); // the service has other decks
    auto& decks = Me().DeckInfoModel->DeckList;
    // The decks are counted from 0 here and from 1 on the buttons. "Deck2" is this one with card
    // 912; "Deck3" gets an empty place and can't be shared.
    decks[1]->SlotData[5] = 912;
    decks[2]->SlotData[8] = Service().Data().GameLogicInfo()->Numerics->EmptySlotSkillId;
    PressInMenu("ShareDeck");
    Press("Deck3");
    EXPECT_FALSE(Get<Engine::Button>("Share")->IsInteractable());
    Press("Deck2");
    PressAndWait("Share");

    // With its id gone the player no longer owns card 912, just as the shared deck arrives. The id
    // is put back afterwards, and the event makes the row look again.
    const auto card = std::ranges::find(Me().MonsterList, 912, &Lobby::MonsterPellixModel::Id);
    (*card)->Id = 0;
    Echo();
    EXPECT_FALSE(Get<Engine::Button>("Copy")->IsInteractable());
    (*card)->Id = 912;
    Events::Send(Event::OnGetNewCard);
    PressAndWait("Copy");
    EXPECT_THAT(TextsOf("MessageBox"), HasSubstr("Copy this deck?"));
    Find("MessageBox")->Find("Panel/Buttons")->GetFromChildren<Engine::Button>(true)->Click();
    Step();
    // The service had other decks, so the card can only have come there by the copying.
    EXPECT_EQ(Record().Deck().at(5), 912);
}

TEST_F(ClanChatTest, AnInvitationWhoseHostHasGoneIsCancelledForAll) {
    OpenChat();
    // Neither the player's own invitation nor one to a war they have no part in can be accepted.
    Hear(Me().Pid, Invitation("mine"));
    Hear(Member(2).OidAccount, Invitation("war", GameType::ClanWar));
    EXPECT_FALSE(IsShown("Accept"));

    Hear(Member(2).OidAccount, Invitation("stale"));
    PressAndWait("Accept");
    EXPECT_TRUE(IsShown("WarDeck/Lock"));
    // Closing the popup must leave the invitation open, so that it can be accepted a second time.
    PressAndWait("Panel/Close");
    PressAndWait("Accept");
    Press("Fight");
    Step();
    // The player joins a room here and does not host one; the request below names the room's
    // token.
    EXPECT_FALSE(Me().IsCreateClanFriendlyMatch());
    Lobby::EnqueuePlayerResult refusal;
    refusal.ErrorCode = LobbyErrors::InvalidBounds;
    TakeTheEnqueueing(refusal);
    // The refusal makes the page tell the clan that the battle is off. When that message comes
    // back the row goes, and two of the three are left.
    Echo();
    EXPECT_THAT(RequestsTo(RestfulAPI::Lobby::EnqueuePlayer).at(0).Body, HasSubstr(R"("RoomToken":"stale")"));
    EXPECT_EQ(page->Rows().size(), 2u);
}

TEST_F(ClanChatTest, NobodyHostsABattleOfWhichTheChatCannotTell) {
    OpenChat();
    PressInMenu("FriendlyBattle");
    // The connection is lost after the popup has opened, so the check has to be made again on
    // pressing Fight. The popup stays, and nothing is asked of the service.
    ParleyChatManager::Disconnect();
    Step();
    PressAndWait("Fight");
    EXPECT_THAT(TextsOf("SystemMessage"), HasSubstr("reconnecting"));
    EXPECT_TRUE(IsShown("Fight"));
    EXPECT_TRUE(RequestsTo(RestfulAPI::Lobby::EnqueuePlayer).empty());
}

TEST_F(ClanChatTest, TheWarDeckIsForThoseInTheWarWhileItLasts) {
    OpenChat();
    StayApart(); // the service knows nothing of this war
    JoinTheWar();
    PressInMenu("FriendlyBattle");
    Press("WarDeck");
    PressAndWait("Fight");
    // Who hosts has no room yet, so the request names the kind of battle but no token.
    EXPECT_THAT(
        RequestsTo(RestfulAPI::Lobby::EnqueuePlayer).at(0).Body,
        testing::AllOf(HasSubstr(R"("FriendlyMatchGameType":"ClanWar")"), Not(HasSubstr("RoomToken"))));
    EXPECT_TRUE(Me().IsCreateClanFriendlyMatch());
    TakeTheEnqueueing();

    Hear(Member(2).OidAccount, Invitation("war", GameType::ClanWar));
    PressAndWait("Accept");
    EXPECT_TRUE(IsShown("OwnDeck/Lock"));
    // The popup is open while the war ends. Fight must notice it: the invitation can no longer be
    // accepted, and the number of requests stays at one.
    Later(TimeSpan::FromDays(2));
    PressAndWait("Fight");
    EXPECT_THAT(TextsOf("SystemMessage"), HasSubstr("has ended"));
    EXPECT_FALSE(IsShown("Accept"));
    EXPECT_EQ(RequestsTo(RestfulAPI::Lobby::EnqueuePlayer).size(), 1u);
    PressInMenu("FriendlyBattle");
    EXPECT_TRUE(IsShown("WarDeck/Lock") && IsShown("Rule"));
}

TEST_F(ClanChatTest, TheBannerKeepsItsStateUntilThereIsAnotherNotice) {
    OpenChat();
    const auto shownFor = [&](int id, size_t letters) {
        page->OnGetLastNotice(Notice(id, std::string(letters, 'a')));
        return IsShown("Notice") ? TextOf("Notice/Message") : "closed";
    };
    // Folded, the banner shows up to 7 letters and cuts an eighth; unfolded the limit is 50. The
    // same notice arriving again keeps it folded, unfolded or closed, and the new id 2 brings it
    // back folded.
    EXPECT_EQ(shownFor(1, 7), "aaaaaaa");
    EXPECT_EQ(shownFor(1, 8), "aaaaaaa...");
    Press("Notice/Fold");
    EXPECT_EQ(shownFor(1, 50), std::string(50, 'a'));
    EXPECT_EQ(shownFor(1, 51), std::string(50, 'a') + "...");
    Press("Notice/Close");
    EXPECT_EQ(shownFor(1, 8), "closed");
    EXPECT_EQ(shownFor(2, 8), "aaaaaaa...");
}

TEST_F(ClanChatTest, LeadersWriteAndDeleteNotices) {
    OpenChat();
    HeardEvents<Event::OnCreateNotice> created;
    // Takes the part of the listener: as soon as the event is heard, the notice goes to the page
    // and the popup is closed.
    created.Look = [&](Events::EventParamType* param) {
        page->OnGetLastNotice(dynamic_cast<Events::OnCreateNoticeParam&>(*param).ClanNotice);
        CreateClanNoticePopup::Instance()->Close();
    };
    CreateClanNoticePopup::Instance();
    Wait(0.5);
    Press("Panel/Message");
    Type("War at eight\nBring friends");
    PressAndWait("Submit");
    // Cut after seven characters, the blank behind "at" being the last of them.
    EXPECT_EQ(TextOf("Notice/Message"), "War at ...");

    PressInMenu("Notices");
    EXPECT_THAT(TextsOf("Panel/Notices"), testing::ContainsRegex("War at eight\nBring friends.*Welcome"));
    PressAndWait("Delete");
    Find("MessageBox")->Find("Panel/Buttons")->GetFromChildren<Engine::Button>(true)->Click();
    Wait(0.5);
    EXPECT_THAT(TextsOf("Panel/Notices"), Not(HasSubstr("War at eight")));
    // The banner showed the notice that was deleted, so it has to go as well.
    EXPECT_FALSE(IsShown("Notice"));
    PressAndWait("Panel/Close");

    StayApart(); // the service knows nothing of this
    Member(0).Grade = int(Grade::Member);
    PressInMenu("Notices");
    EXPECT_FALSE(IsShown("Delete"));
    PressAndWait("Panel/Close");

    // If the list can't be fetched, the message must stand alone: neither the popup nor the
    // loading sign may remain behind it.
    Service().Fail(RestfulAPI::Clan::GetNoticeList, {.Code = LobbyErrors::DbError});
    PressInMenu("Notices");
    EXPECT_TRUE(IsShown("MessageBox"));
    EXPECT_FALSE(IsShown("ClanNoticeListPopup") || UI2::LoadingPanel::Instance()->IsShowing());
}

TEST_F(ClanChatTest, TheWarsRankingOpensEmoticonsAndHonoursItsBest) {
    OpenChat();
    // Opens the popup with a ranking of four members and returns one letter for each category, x
    // for locked and o for open. The player has deckPoints against the 10 of the other three, so 9
    // puts them behind and 11 in front. Negative combatPoints make the request fail.
    const auto locksFor = [&](int combatPoints, int deckPoints) {
        Lobby::ClanWarMemberRankResponse ranking{.IsPrevSeason = true};
        for (size_t place = 0; place < 4; ++place)
            ranking.Rank.push_back(std::make_shared<Lobby::ClanWarMemberRankModel>(
                Member(place).OidAccount, "", place == 0 ? deckPoints : 10, combatPoints, 3));
        Service().Fail(RestfulAPI::ClanWar::MemberRank,
                       {.Status = combatPoints < 0 ? 500 : 200, .Body = Common::Utility::ToJson(ranking)});
        PressAndWait("Emoticons");
        std::string locks;
        for (const auto& category : Find("Categories")->GetAllFromChildren<Engine::Button>(true))
            locks += category->Owner().Find("Lock")->IsShown() ? 'x' : 'o';
        PressAndWait("Panel/Close");
        return locks;
    };
    // Without a ranking the popup still opens, with its first category alone.
    EXPECT_EQ(locksFor(-1, 0), "oxx");
    EXPECT_EQ(locksFor(8, 9), "oxx");
    Hear(Me().Pid, "Look at me");
    EXPECT_FALSE(IsShown("Who/Rank") || IsShown("Bubble/Star"));
    EXPECT_EQ(locksFor(9, 11), "ooo");
    // The row was there before this ranking came, so the honours have to reach rows already shown.
    EXPECT_TRUE(IsShown("Who/Rank") && IsShown("Bubble/Star"));

    Engine::SettingsStore::Shared().Set("ClanChatEmoticonCategoryIndex", 2);
    PressAndWait("Emoticons");
    Find("Choice")->GetFromChildren<Engine::Button>(true)->Click();
    EXPECT_THAT(chat->Published, testing::ElementsAre(HasSubstr("ChatEmoticon_Smile")));
    EXPECT_FALSE(IsShown("ClanChatEmoticonPopup"));
}

// Runs each of its tests once for each language and puts the language at the end of the picture's
// name, so the two sets don't overwrite each other.
class ClanChatPictures : public ClanChatTest, public testing::WithParamInterface<std::string> {
protected:
    static void Save(const std::string& name) { SavePicture("Chat" + name + GetParam()); }
};
INSTANTIATE_TEST_SUITE_P(, ClanChatPictures, testing::Values("", "Korean"));

TEST_P(ClanChatPictures, EveryRowAndPopup) {
    // The language is set before the page is made, so that its texts are built in it from the
    // start.
    if (GetParam() == "Korean")
        SpeakKorean();
    OpenChat();
    Save("Empty");
    auto& war = Lobby::MyClanWarInfo::Instance();
    // Written straight into the client's record of the war, so that the rows below show their
    // marks of honour without a request.
    war.PrevSeasonMembersPublicCdpRank = {Member(1).OidAccount, Me().Pid};
    war.PrevSeasonMembersCollectAllStars[Member(1).OidAccount] = true;
    page->OnRequestJoinList(3);
    page->OnGetLastNotice(
        Notice(1, "오늘 저녁 여덟 시에 클랜전이 시작됩니다. Please be there, and bring a deck!"));
    Hear(Member(3).OidAccount, About(MessageType::Join, Member(3)));
    Hear(Member(1).OidAccount,
         "벽에 튕겨서 쏘면 두 번 맞을 때가 많아요. 오늘 저녁에 같이 연습해 보실 분 계신가요? 🙂");
    Hear(Me().Pid, "Count me in!");
    Hear(Me().Pid, NewMessage(MessageType::Emoticon, "ChatEmoticon_Cool"));
    Hear(Member(2).OidAccount, Invitation("a"));
    Hear(Me().Pid, About(MessageType::Kick, Member(4)));
    Save("Lines");

    Hear(Member(2).OidAccount, Shared(startDeck));
    Hear(Member(2).OidAccount, Invitation("b", GameType::ClanWar));
    Hear(Me().Pid, Result("a"));
    Press("Notice/Fold");
    Press("Input");
    Type("A line that is too long for the field, 그래서 입력 칸이 함께 커집니다");
    Step();
    Save("Decks");
    Get<Engine::TextField>("Input")->LeaveFocus();
    Step();
    PressAndWait("Details");
    EXPECT_THAT(TextsOf("Panel/Black"), Not(HasSubstr("99")));
    Save("Result");
    PressAndWait("Ok");

    PressAndWait("More");
    Save("Menu");
    // The popups share one path, but the rule's explanation is opened only where there is one.
    for (const std::string popup : {"FriendlyBattle", "ShareDeck", "Notices"}) {
        PressInMenu(popup);
        if (IsShown("Rule/Info"))
            Press("Rule/Info");
        Save(popup);
        PressAndWait("Panel/Close");
    }
    PressAndWait("Emoticons");
    // The second category is clicked directly, so the picture shows another one than the first.
    Find("Categories")->GetAllFromChildren<Engine::Button>(true).at(1)->Click();
    Step();
    Save("Emoticons");
    CreateClanNoticePopup::Instance();
    Wait(0.5);
    Save("NewNotice");
}

}
