/*
 * Runs a real server and its clients over loopback sockets in a single thread, so nothing moves
 * unless the fixture's Poll is called. A Visitor sends requests, keeps the names of what it hears
 * and stores the frames that count towards recovery; the fixture carries it through
 * authentication, joining and reconnecting. Time is the number handed to the server: it stands
 * still unless a test adds seconds, which lets long waits pass at once. To show that something did
 * not happen, tests often send a harmless message after it and compare all the names heard up to
 * its echo.
 */
#include "practice/game/match/ReplayFile.h"
#include "practice/game/server/GameServer.h"
#include "protocol/MessageCatalogue.h"
#include "protocol/battle/ArenaInfo.pb.h"
#include "protocol/battle/ArenaResult.pb.h"
#include "protocol/battle/AuthResponse.pb.h"
#include "protocol/battle/ChangeHp.pb.h"
#include "protocol/battle/ChangeMp.pb.h"
#include "protocol/battle/PauseInfo.pb.h"
#include "protocol/battle/ReconnectResult.pb.h"
#include "protocol/frames/FrameReader.h"
#include "protocol/frames/MessageEncoder.h"
#include "protocol/frames/MessageId.h"
#include "tests/practice/support/Boards.h"
#include "tests/practice/support/ClientFaultWatch.h"
#include "tests/practice/support/FixedLobby.h"
#include "tests/protocol/MakeFromText.h"
#include "tests/support/GameData.h"

#include <arpa/inet.h>
#include <fcntl.h>
#include <fmt/format.h>
#include <gtest/gtest.h>
#include <netinet/tcp.h>

#include <thread>

namespace Practice::Game {
namespace {

using namespace Common::Protocol;

// A player's end of the wire, with no more wit than to count what it is told.
class Visitor {
public:
    explicit Visitor(int64_t pid) : Pid(pid) {}

    void Connect(int port) {
        const int handle = socket(AF_INET, SOCK_STREAM, 0);
        const sockaddr_in address{AF_INET, htons(static_cast<uint16_t>(port)), {htonl(INADDR_LOOPBACK)}, {}};
        ASSERT_EQ(connect(handle, reinterpret_cast<const sockaddr*>(&address), sizeof address), 0);
        const int yes = 1;
        setsockopt(handle, IPPROTO_TCP, TCP_NODELAY, &yes, sizeof yes);
        // Set only after connect, which may block. From here on a read must return at once, since
        // the server is polled by this same thread and could not answer a blocked one.
        fcntl(handle, F_SETFL, O_NONBLOCK);
        // Only the line is replaced. Names, last bodies and counted frames outlive it, and
        // ComeBack relies on the count to say where it left off.
        Line = std::make_unique<Connection>(handle);
    }

    // Pings aside, whatever it says is in its own name.
    void Say(const Message& message) {
        const std::unique_ptr<Message> signedOne(message.New());
        signedOne->CopyFrom(message);
        // Overwrites any pid that the caller has set. A message without such a field goes out as
        // it is.
        if (const auto* pid = message.GetDescriptor()->FindFieldByName("pid"))
            message.GetReflection()->SetInt64(signedOne.get(), pid, Pid);
        Line->Send(MessageEncoder::Encode(MessageEncoder::MakePayload(*signedOne)));
    }
    void Say(std::string_view name, const std::string& fields = "") { Say(*MakeFromText(name, fields)); }

    void Poll() {
        // The fixture polls both visitors, also in tests where one of them has not connected.
        if (Line == nullptr)
            return;
        Line->Poll();
        // ReadFrame moves this view past each whole frame. What is left is the start of a frame
        // still on its way, and must be kept for the next poll.
        std::string_view unread = Line->Received;
        while (const auto frame = ReadFrame(unread)) {
            const Payload payload = ReadPayload(*frame).value();
            // A payload bears an id and no name, so the name is found by working out the id of
            // each name in the catalogue.
            const MessageInfo& kind = *std::ranges::find(
                BattleMessages(), payload.Id, [](const auto& info) { return MessageId(info.Name); });
            // Each name ends in a space, the last one too, which is why the expected texts in the
            // tests do as well.
            _names += std::string(kind.Name) + " ";
            _last[kind.Name] = payload.Body;
            // Control messages stay out, so that a position in Counted matches one in the log of
            // the seat.
            if (!kind.IsControl)
                Counted.emplace_back(*frame);
        }
        // The view points into Received itself, so the rest is copied into a string of its own
        // before it is assigned.
        Line->Received = std::string(unread);
    }

    // Looks for a part of the text: "ArenaResult" is also found in "ResetSingleArenaResult", and
    // two names with a space between them must have come one right after the other.
    bool HasHeard(std::string_view name) const { return _names.contains(name); }
    std::string TakeNames() { return std::exchange(_names, {}); }

    template <class Kind>
    Kind Last() const {
        Kind message;
        // Throws if no such message has ever come. TakeNames does not clear the bodies, so this
        // still works after an Await.
        Decode(message, _last.at(NameOf(message)));
        return message;
    }

    const int64_t Pid;
    std::unique_ptr<Connection> Line;
    std::vector<std::string> Counted;

private:
    std::string _names;
    std::map<std::string_view, std::string> _last;
};

class GameServerTest : public testing::Test {
protected:
    GameServerTest() { LoadGameData(); }

    // The short sleep is real and gives the loopback time to deliver; the seconds exist only for
    // the server.
    void Poll(double seconds = 0) {
        _black.Poll();
        _white.Poll();
        _server.Poll(_now += seconds);
        std::this_thread::sleep_for(std::chrono::microseconds(200));
    }

    // The names of all that has come since the last call.
    std::string Await(Visitor& visitor, std::string_view name, double secondsAPoll = 0) {
        // Looks before it polls, so a name that is already there costs no time. Ten thousand polls
        // of at least 200 microseconds make about two real seconds before it gives up. It throws
        // because gtest's ASSERT macros need a function that returns void.
        for (int left = 10'000; !visitor.HasHeard(name); Poll(secondsAPoll))
            if (--left == 0)
                throw std::runtime_error(fmt::format("no {} after {}", name, visitor.TakeNames()));
        return visitor.TakeNames();
    }

    void AwaitCut(Visitor& visitor) {
        for (int left = 10'000; visitor.Line->IsOpen(); Poll())
            ASSERT_GT(--left, 0);
    }

    void Enter(Visitor& visitor, std::string_view request, const std::string& fields) {
        visitor.Connect(_server.Port());
        visitor.Say("WhoAmI");
        // The request may go out only once the answer is here. Await also drops the names so far,
        // so the next ones belong to the request.
        Await(visitor, "AuthResponse");
        visitor.Say(request, fields);
    }

    std::string MatchOf(int64_t black, int64_t white) {
        return fmt::format("arena_token: '{}' oid_account1: {} oid_account2: {}",
                           _lobby.Reserve(black, white), black, white);
    }

    std::string Join(Visitor& visitor, const std::string& match) {
        Enter(visitor, "ReservedMatch", match);
        // May hold more than the names up to ArenaInfo, if others came in the same poll. The room
        // that ArenaReady must quote is known only from that message.
        const std::string heard = Await(visitor, "ArenaInfo");
        visitor.Say("ArenaReady", fmt::format("room_id: {}", visitor.Last<Wire::ArenaInfo>().room_id()));
        return heard;
    }

    // Leaves both visitors in turn 1 with Black to shoot, no names waiting and the clock where it
    // was.
    void StartDuel() {
        const std::string match = MatchOf(1, 2);
        for (Visitor* visitor : {&_black, &_white})
            Join(*visitor, match);
        Await(_black, "BeginNextTurn");
        Await(_white, "BeginNextTurn");
    }

    void ComeBack(Visitor& visitor) {
        visitor.Connect(_server.Port());
        visitor.Say("ReconnectInfo");
        Await(visitor, "ReconnectResult");
        // The index is that of the last counted frame: 4 after five frames, -1 after none. What is
        // sent in return is left for the caller to await.
        visitor.Say("RequestArenaInfo",
                    fmt::format("last_received_index: {}", std::ssize(visitor.Counted) - 1));
    }

    const Board& State() const { return _server.FindMatch(1)->State(); }
    // A shot by whoever is on turn now, so it must be made anew after each turn, and either
    // visitor can send it.
    Wire::ShotInfo AnyShot() const { return ShotOf(*State().Find(State().Shooter), {1, 3}); }
    void Finish(Visitor& visitor) {
        visitor.Say("FinishTurn", fmt::format("turn_count: {}", State().TurnCount));
    }

    void ExpectToHaveItsWholeLog(const Visitor& visitor, TeamType side) const {
        std::vector<std::string> log;
        // Compares payloads byte by byte and in order, so a frame that is missing, doubled or out
        // of place after a recovery shows up.
        for (const SentMessage& message : _server.FindMatch(1)->SeatOf(side).Log)
            log.push_back(message.Payload);
        EXPECT_TRUE(visitor.Counted == log) << visitor.Counted.size() << " of " << log.size();
    }

    ClientFaultWatch _clientFaults;
    FixedLobby _lobby;
    // Is built from the lobby and so has to be declared after it; members are also destroyed in
    // reverse order, the server before the lobby.
    GameServer _server{_lobby};
    double _now = 0;
    Visitor _black{1};
    Visitor _white{2};
};

TEST_F(GameServerTest, APlayerMeetsTheBotAndIsPaidOnceAtTheEnd) {
    const std::string heard = Join(_black, MatchOf(1, FixedLobby::BotPid));
    // The two pieces are joined because it is chance how many messages arrive in the poll that
    // brings ArenaInfo.
    EXPECT_EQ(heard + Await(_black, "BeginNextTurn"), "TeamInfo ArenaInfo ChangeMp ChangeMp BeginNextTurn ");
    EXPECT_EQ(_lobby.RunningCount, 1);

    // Chooses from the server's own board, so the visitor needs no picture of the battle.
    Bot mind(3);
    while (!_server.FindMatch(1)->IsOver()) {
        if (_server.FindMatch(1)->IsAiming()) {
            if (State().Turn == TeamType::Black)
                _black.Say(mind.Choose(State()).Shot);
            // In the bot's turn nothing is sent; the clock runs on by 0.1 s a poll until its shot
            // comes.
            Await(_black, "ShotResult", 0.1);
        }
        Finish(_black);
        // The shot has already been reckoned on the board, so the winner is known before the turn
        // is finished and tells which message must follow.
        Await(_black, State().Winner() ? "ArenaResult" : "BeginNextTurn");
    }
    // Only the person is settled with. A duel of two people leaves a second entry, which other
    // tests read with at(1).
    ASSERT_EQ(_lobby.Settlements.size(), 1u);
    EXPECT_EQ(_lobby.Settlements[0].Result.Winner, State().Winner());
    EXPECT_EQ(_lobby.Replays.size(), 1u);
    EXPECT_EQ(_lobby.RunningCount, 0);
    ExpectToHaveItsWholeLog(_black, TeamType::Black);
    AwaitCut(_black);
}

TEST_F(GameServerTest, StrangersWrongTokensAndUnknownMissionsAreRefused) {
    Visitor stranger(7);
    stranger.Connect(_server.Port());
    stranger.Say("WhoAmI");
    // The fixture's Poll knows only its own two visitors, so this one has to be polled by hand.
    for (; !stranger.HasHeard("AuthResponse"); Poll())
        stranger.Poll();
    EXPECT_NE(stranger.Last<Wire::AuthResponse>().error_code(), 0);

    // A token that is really reserved, but for player 2, while player 1 presents it.
    const std::string ofAnother = _lobby.Reserve(2, FixedLobby::BotPid);
    for (const std::string& token : {std::string("made up"), ofAnother}) {
        Enter(_black, "ReservedMatch", fmt::format("arena_token: '{}'", token));
        EXPECT_EQ(Await(_black, "WaitingArena"), "WaitingArena ");
    }
    Enter(_black, "StartSingleArena", "mission_id: 777777");
    EXPECT_EQ(Await(_black, "WaitingArena"), "WaitingArena ");
    // Goes round the encoder, so that the server gets bytes that were never made from a message.
    // It has to drop the line.
    _black.Line->Send("\xFF\xFF\xFF\xFF\x0F");
    AwaitCut(_black);
    EXPECT_EQ(_lobby.RunningCount, 0);
}

TEST_F(GameServerTest, OnlyTheSideOnTurnShootsOnlyOnceAndTheNextTurnWaitsForBoth) {
    StartDuel();
    // Black is on turn. Messages of one line are handled in order, so a SpeechInfo with no
    // ShotResult before it shows that this shot was passed over.
    _white.Say(AnyShot());
    _white.Say("SpeechInfo", "speech: 'now'");
    EXPECT_EQ(Await(_white, "SpeechInfo"), "SpeechInfo ");

    // The shot is doubled on the way, yet White may hear only one ShotResult.
    _server.Fail({.What = Fault::Duplicate, .Message = "ShotInfo"});
    _black.Say(AnyShot());
    Finish(_black);
    // Two finishes from one side must not count as one from each: White hears the speech without a
    // BeginNextTurn before it.
    Finish(_black);
    _black.Say("SpeechInfo", "speech: 'done'");
    EXPECT_EQ(Await(_white, "SpeechInfo"), "ShotResult SpeechInfo ");
    Finish(_white);
    Await(_white, "BeginNextTurn");
    EXPECT_EQ(State().TurnCount, 2);
    // Without this the test would also pass if the duplicate had never been made.
    EXPECT_TRUE(_server.AreFaultsSpent());
}

TEST_F(GameServerTest, WhatASkillHasCostIsToldToWhoeverDoesNotReckonItThemselves) {
    StartDuel();
    _black.Say("ActiveInstanceSkill", fmt::format("owner_serial: {} skill_id: 90003", State().Shooter));
    for (Visitor* visitor : {&_black, &_white}) {
        // An instant skill is told to both, the one who used it included.
        EXPECT_EQ(Await(*visitor, "ChangeMp"), "ActiveInstanceSkillResult ChangeMp ");
        EXPECT_EQ(visitor->Last<Wire::ChangeMp>().current(), State().SideOf(TeamType::Black).Mana);
    }
    Wire::ShotInfo shot = AnyShot();
    shot.add_skill_ids(90001);
    _black.Say(shot);
    // For a skill that goes with a shot the shooter takes off the mana without being told; only
    // the other side hears a ChangeMp, and before the result.
    EXPECT_EQ(Await(_black, "ShotResult"), "ShotResult ");
    EXPECT_EQ(Await(_white, "ShotResult"), "ChangeMp ShotResult ");
    EXPECT_EQ(_white.Last<Wire::ChangeMp>().current(), 0);
}

TEST_F(GameServerTest, ASkillThatIsRefusedIsToldToWhoeverAskedForItAlone) {
    StartDuel();
    // It is Black's turn, so White's request is refused. The SpeechInfo after it reaches both, and
    // marks the point by which Black would have heard of the refusal.
    _white.Say("ActiveInstanceSkill", fmt::format("owner_serial: {} skill_id: 90003", State().Shooter));
    _white.Say("SpeechInfo");
    EXPECT_EQ(Await(_white, "SpeechInfo"), "ActiveInstanceSkillResult SpeechInfo ");
    EXPECT_EQ(Await(_black, "SpeechInfo"), "SpeechInfo ");
}

TEST_F(GameServerTest, EmotionsArePassedOnAsFastAsAPersonCanPressThem) {
    StartDuel();
    const ptrdiff_t before = std::ssize(_black.Counted);
    // Says it about a thousand times, every 0.01 s for 10 s; the 20 to 30 that may pass make two
    // to three a second.
    for (const double end = _now + 10; _now < end; Poll(0.01))
        _white.Say("SpeechInfo");
    // The order matters: White's Ping comes back after the server has taken in all of White's
    // speeches, and then Black's Ping comes behind all that was passed on to Black.
    for (Visitor* visitor : {&_white, &_black}) { // by then all has arrived
        visitor->Say("Ping");
        Await(*visitor, "Ping");
    }
    const ptrdiff_t passedOn = std::ssize(_black.Counted) - before;
    EXPECT_GE(passedOn, 20);
    EXPECT_LE(passedOn, 30);
}

TEST_F(GameServerTest, WhatNoSoundClientSaysIsToldAsItsFault) {
    StartDuel();
    const int enemy = std::ranges::find(State().Units, TeamType::White, &Unit::Team)->Serial + 1;
    Wire::ShotInfo unpaid = AnyShot();
    for (const Card& skill : _lobby.Players[1].Skills)
        unpaid.add_skill_ids(skill.Id);
    const std::pair<std::unique_ptr<Message>, std::string> cases[] = {
        {MakeFromText("ChangeShotActor", fmt::format("monster_serial: {}", enemy)),
         fmt::format("1 lets monster {} shoot in turn 1\n", enemy)},
        {MakeFromText("ActiveInstanceSkill", "skill_id: 5 enemy_serial: 6"),
         "1 cannot use the skill 5 on 6 in turn 1\n"},
        {std::make_unique<Wire::ShotInfo>(unpaid),
         "1 cannot use all of the skills 90100, 90001, 90002, 90003, 90017 in turn 1\n"},
    };
    // The whole text is compared, so each request has to leave exactly one line, and Take must
    // leave none for the next case.
    for (const auto& [request, fault] : cases) {
        _black.Say(*request);
        _black.Say("SpeechInfo");
        Await(_black, "SpeechInfo");
        EXPECT_EQ(_clientFaults.Take(), fault);
    }
    // Sent past Say, which would put the visitor's own pid in place of the 2.
    _black.Line->Send(
        MessageEncoder::Encode(MessageEncoder::MakePayload(*MakeFromText("SpeechInfo", "pid: 2"))));
    Await(_black, "SpeechInfo");
    EXPECT_EQ(_clientFaults.Take(), "a SpeechInfo of 1 bears the player 2\n");
}

TEST_F(GameServerTest, WhoIsCutOffAroundAShotGetsExactlyWhatWasMissed) {
    StartDuel();
    // One turn for each place of the cut. The line of player 1 is the one that breaks, whether
    // Black or White shoots.
    for (const Fault::Kind cut : {Fault::CutBefore, Fault::CutInside, Fault::CutAfter}) {
        SCOPED_TRACE(cut);
        _server.Fail({.What = cut, .Message = "ShotResult", .Pid = 1});
        (State().Turn == TeamType::Black ? _black : _white).Say(AnyShot());
        AwaitCut(_black);
        // Drops what came before the cut, so that the names below are those of the recovery alone.
        _black.TakeNames();
        Await(_white, "PauseInfo");
        // White is done while Black is away. The turn still waits for Black, so the turn count
        // that Black finishes below is the same.
        Finish(_white);

        ComeBack(_black);
        Finish(_black);
        const std::string names = Await(_black, "BeginNextTurn");
        // After CutAfter the ShotResult is already among the counted frames, so the index sent by
        // ComeBack covers it and it is not repeated. In the other two cases it never arrived whole
        // and comes between StartRecovery and WaitForRecovery.
        EXPECT_TRUE(names.starts_with(cut == Fault::CutAfter ? "StartRecovery WaitForRecovery PlayerSyncInfo"
                                                             : "StartRecovery ShotResult WaitForRecovery"))
            << names;
        EXPECT_TRUE(Await(_white, "BeginNextTurn").contains("ResumeInfo"));
    }
    _white.Say("Surrender");
    Await(_black, "ArenaResult");
    Await(_white, "ArenaResult");
    EXPECT_EQ(_lobby.Settlements.at(0).Result.Winner, TeamType::Black);
    EXPECT_EQ(_lobby.Settlements.at(0).Result.Stars[0], 3);
    ExpectToHaveItsWholeLog(_black, TeamType::Black);
    ExpectToHaveItsWholeLog(_white, TeamType::White);
}

TEST_F(GameServerTest, WhoStaysAwayLosesHearsOfItLaterAndThenFindsNothing) {
    StartDuel();
    Poll(20); // of the thirty for a turn
    _server.Cut(2);
    Await(_black, "PauseInfo");
    const double left = _now;
    // Only 10 s of the turn are left when the pause begins. If the turn's clock ran on through it,
    // a ChangeHp could stand before the ArenaResult.
    EXPECT_EQ(Await(_black, "ArenaResult", 0.1), "ArenaResult ") << "who waits is not punished for the delay";
    EXPECT_NEAR(_now - left, Match::PauseSeconds, 1);
    EXPECT_EQ(_lobby.Settlements.at(1).Result.Winner, TeamType::Black);
    EXPECT_EQ(_lobby.Settlements.at(1).Result.Stars, (std::array{3, 0}));

    ComeBack(_white);
    Await(_white, "ArenaResult");
    // The first return still finds the result; 100 s later the match is gone and the answer is
    // NotFound.
    Poll(100);
    ComeBack(_white);
    EXPECT_EQ(_white.Last<Wire::ReconnectResult>().result(), Wire::NotFound);
}

TEST_F(GameServerTest, ABattleWhoseFirstTurnHasBegunIsHandedOverAsARecoveryHoweverItIsJoined) {
    const std::string match = MatchOf(1, 2);
    Join(_white, match);
    // Black leaves again without an ArenaReady, so the first turn has not begun, and the next join
    // starts with TeamInfo and no StartRecovery.
    Enter(_black, "ReservedMatch", match);
    Await(_black, "ArenaInfo");
    EXPECT_TRUE(Join(_black, match).starts_with("TeamInfo "));
    Await(_black, "BeginNextTurn");

    // A join by token names no last index and brings the whole log again, which would otherwise
    // stand in Counted twice.
    _black.Counted.clear();
    Enter(_black, "ReservedMatch", match);
    const std::string heard = Await(_black, "PlayerSyncInfo");
    EXPECT_TRUE(heard.starts_with("StartRecovery TeamInfo ")) << heard;
    EXPECT_TRUE(heard.ends_with("BeginNextTurn WaitForRecovery PlayerSyncInfo ")) << heard;
    ExpectToHaveItsWholeLog(_black, TeamType::Black);
}

TEST_F(GameServerTest, WhoComesBackHearsHowLongTheOtherMayStillStayAway) {
    StartDuel();
    _server.Cut(1);
    _server.Cut(2);
    AwaitCut(_black);
    Poll(9);
    ComeBack(_black);
    // Awaited as one text: the PauseInfo about White has to follow right after the recovery.
    Await(_black, "PlayerSyncInfo PauseInfo");
    // White has been away for the same 9 s as Black, so that much less than the full pause
    // remains.
    EXPECT_NEAR(_black.Last<Wire::PauseInfo>().remaining_time(), Match::PauseSeconds - 9, 0.1);
    ComeBack(_white);
    EXPECT_TRUE(Await(_black, "ResumeInfo").ends_with("ResumeInfo "));
}

TEST_F(GameServerTest, ALineCanBeSlowOrDeadAndAServerForgetful) {
    StartDuel();
    _server.AnswerLate(0.3);
    _black.Say("SpeechInfo", "speech: 'soon'");
    Await(_black, "SpeechInfo", 0.01);
    // StartDuel does not move the clock, so _now was 0 when the speech was sent and is itself the
    // delay.
    EXPECT_GE(_now, 0.3);
    _server.AnswerLate(0);

    _server.Fail({.What = Fault::Delay, .Message = "SpeechInfo", .Occurrence = 2, .Pid = 1, .Seconds = 5});
    const double said = _now;
    _black.Say("SpeechInfo", "speech: 'late'");
    Await(_black, "SpeechInfo", 0.01);
    EXPECT_GE(_now - said, 5);

    _black.Say(*MakeFromText("Ping", "serial: 1"));
    Await(_black, "Ping");
    _server.Fail({.What = Fault::Silence, .Message = "Ping"});
    _black.Say(*MakeFromText("Ping", "serial: 2"));
    // Black's line stays open but brings nothing more; White being told of a pause shows that the
    // server has taken Black for lost.
    Await(_white, "PauseInfo", 0.05);
    EXPECT_EQ(_black.TakeNames(), "");

    _server.AnswerNeedAuth();
    ComeBack(_black);
    EXPECT_EQ(_black.Last<Wire::ReconnectResult>().result(), Wire::NeedAuth);
    _server.Forget(1);
    ComeBack(_black);
    EXPECT_EQ(_black.Last<Wire::ReconnectResult>().result(), Wire::NotFound);
    EXPECT_EQ(_lobby.RunningCount, 0);
    // A battle that is forgotten stops counting as running, but nobody is paid for it.
    EXPECT_TRUE(_lobby.Settlements.empty());
}

TEST_F(GameServerTest, DelayCostsMoreAndMoreAndAtLastTheBattle) {
    StartDuel();
    const int full = State().Summoner(TeamType::Black)->MaxHp;
    Poll(29);
    // Each pair is the seconds to wait and the share of MaxHp then lost. With the 29 s above, the
    // losses fall at 30, 40, 50 and 60 s; of 10000 hit points they would be 200, 500, 1000 and
    // 1000.
    for (const auto [seconds, percent] : {std::pair{1, 2}, {10, 5}, {10, 10}, {10, 10}}) {
        Poll(seconds);
        EXPECT_EQ(Await(_white, "ChangeHp"), "ChangeHp ");
        EXPECT_NEAR(_white.Last<Wire::ChangeHp>().delta_hps(0).delta_hp(), full * percent / 100, 1);
    }
    Await(_white, "ArenaResult", 1);
    EXPECT_EQ(_lobby.Settlements.at(0).Result.Winner, TeamType::White);
}

TEST_F(GameServerTest, AStageGoesFromStepToStepAndEndsWhenItsClientSaysSo) {
    using Common::Types::EndMissionType;
    Enter(_black, "StartSingleArena", "mission_id: 101");
    Await(_black, "ArenaInfo");
    _black.Say("ArenaReady", fmt::format("room_id: {}", _black.Last<Wire::ArenaInfo>().room_id()));
    Await(_black, "BeginNextTurn");
    // The reset arrives twice and must be answered once. A late second answer would show up in the
    // names before the ShotResult below.
    _server.Fail({.What = Fault::Duplicate, .Message = "ResetSingleArena"});
    _black.Say("ResetSingleArena", "serial: 1 step_index: 1");
    EXPECT_EQ(Await(_black, "ResetSingleArenaResult"), "ResetSingleArenaResult ");

    // Far beyond the thirty seconds of a duel's turn; a ShotResult with no ChangeHp before it
    // shows that a stage does not punish delay.
    Poll(1000);
    _black.Say(AnyShot());
    EXPECT_EQ(Await(_black, "ShotResult"), "ShotResult ");
    _black.Say("EndSingleArena", fmt::format("serial: 2 type: {}", static_cast<int>(EndMissionType::Clear)));
    EXPECT_EQ(Await(_black, "ArenaResult"), "CompleteMission ArenaResult ");
    EXPECT_EQ(_lobby.Settlements.at(0).Result.EndType, EndMissionType::Clear);
}

TEST(ReplayFileTest, HoldsEachSidesRecordsWithTheirTimesSinceTheFirstTurn) {
    // The second seat is told nothing, so the file also has to hold a side without records.
    std::array<Seat, 2> seats;
    seats[0].Tell(*MakeFromText("TeamInfo", "player_id: 1"), 2);
    // The zero of the file's clock: what is told at 11.5 lies 1.5 s after it, and the TeamInfo at
    // 2 comes before it.
    seats[0].Tell(*MakeFromText("BeginNextTurn", ""), 10);
    seats[0].Tell(*MakeFromText("PauseInfo", "pid: 1"), 11);
    seats[0].Tell(*MakeFromText("Ping", "serial: 1"), 11.5);
    const std::string file = MakeReplayFile(seats);

    using namespace std::string_view_literals;
    // The texts contain zero bytes. Without sv they would end at the first one, and this check
    // would compare with an empty text and always pass.
    EXPECT_TRUE(file.starts_with("\x00\x03"sv));
    EXPECT_TRUE(file.ends_with("\xAD\xB6\xEB\x9C\x07\x00\x00\xC0\x3F\x02\x08\x01"
                               "\x01\x00"sv));
}

}
}
