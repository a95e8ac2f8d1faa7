/*
 * Checks that a recorded battle can be read, timed, played and left again. The first fixture works
 * on hand-made records: bytes go through ReplayFile::Read into one block per side, and
 * ReplayMessageController plays records to an arena while the tests listen for events. The second
 * drives the whole client: the loader fetches bytes from a local HTTP server, MyInfo holds them
 * until EnterReplay plays them, and leaving clears them. Loader and MyInfo are singletons, so
 * several tests look at what a replay leaves behind in them.
 */
#include "battle/arena/turn/TurnOpening.h"
#include "battle/core/actors/ActorContainer.h"
#include "battle/core/skills/SkillHelper.h"
#include "battle/session/replay/ReplayDescription.h"
#include "battle/session/replay/ReplayMessageController.h"
#include "battle/session/replay/ReplaySceneContextUtility.h"
#include "engine/routine/Routines.h"
#include "engine/scene/Time.h"
#include "foundation/events/battle/SkillEvents.h"
#include "foundation/events/battle/SummonerEvents.h"
#include "online/link/dispatch/LocalMessageDispatcher.h"
#include "online/player/MyInfo.h"
#include "practice/game/match/Match.h"
#include "practice/game/match/ReplayFile.h"
#include "practice/http/HttpServer.h"
#include "presentation/sound/BgmManager.h"
#include "protocol/battle/ActiveInstantSkill.pb.h"
#include "protocol/battle/ArenaInfo.pb.h"
#include "protocol/battle/ArenaResult.pb.h"
#include "protocol/battle/BeginNextTurn.pb.h"
#include "protocol/battle/ChangeHp.pb.h"
#include "protocol/battle/ChangeShotActor.pb.h"
#include "protocol/battle/Ping.pb.h"
#include "protocol/battle/ShotResult.pb.h"
#include "protocol/battle/SnappingResult.pb.h"
#include "protocol/battle/Surrender.pb.h"
#include "protocol/battle/SyncArrow.pb.h"
#include "protocol/frames/MessageId.h"
#include "staticdata/records/battle/skills/SkillInfo.h"
#include "tests/battle/live/LiveBattleTest.h"
#include "tests/support/CaughtLog.h"
#include "tests/support/HeardEvents.h"
#include "tests/support/StepUntil.h"

#include <fmt/format.h>
#include <gmock/gmock.h>

namespace {

namespace Wire = Common::Protocol::Battle;
using namespace std::string_literals;
using Common::Types::ArenaMatchType;
using Common::Types::SyncArrowState;
using Common::Types::TeamType;
using Lobby::MyInfo;
using Net::ReplayFile;
using Net::ReplayRecord;
using testing::ElementsAre;

// Wraps a copy of the message in its concrete type and takes the id from the message itself, so
// that id and content cannot disagree. The time is in seconds.
template <class Kind>
ReplayRecord Record(const Kind& message, float time = 0) {
    return {std::make_shared<Kind>(message), time, Common::Protocol::MessageId(message)};
}

ReplayRecord Arrow(SyncArrowState state) {
    Wire::SyncArrow aim;
    aim.set_state(static_cast<int>(state));
    return Record(aim);
}

// Takes the kinds of message that these tests use, and does nothing with them.
struct Listener : Engine::Object {
    template <class Kind>
    void On(const Kind&) {}
    // The list is static because it is returned by reference and has to outlive the call. It binds
    // member functions and no object, so listeners can share it.
    const Net::MessageHandlers& GetMessageHandlers() const {
        static const Net::MessageHandlers handlers = {Net::BindMessage<&Listener::On<Wire::Ping>>(),
                                                      Net::BindMessage<&Listener::On<Wire::BeginNextTurn>>(),
                                                      Net::BindMessage<&Listener::On<Wire::ShotResult>>()};
        return handlers;
    }
};

class ReplayPartsTest : public BattleTest {
protected:
    ReplayPartsTest() { dispatcher->RegisterHandler(listener); }

    // Declared before the dispatcher, so it is destroyed only after the fixture has let go of the
    // dispatcher it is registered with.
    Listener listener;
    const std::shared_ptr<Net::LocalMessageDispatcher> dispatcher =
        std::make_shared<Net::LocalMessageDispatcher>();
    // The damaged cases cut this string at fixed places: 5 bytes of id, then 4 of time, then the
    // length and the message. The s suffix keeps the zero bytes, at which a plain literal would
    // end.
    const std::string ping = "\xAD\xB6\xEB\x9C\x07\x00\x00\xC0\x3F\x02\x08\x01"s; // serial 1, at 1.5 s
    // A side, its number of records and the records, then the same for the other side: one ping
    // for Black, none for White.
    const std::string sound = "\x00\x01"s + ping + "\x01\x00"s;
};

TEST_F(ReplayPartsTest, AFileIsTwoBlocksAndGetsAResultWhenItHasNone) {
    ReplayFile file = ReplayFile::Read(sound + "trailing", *dispatcher);
    ASSERT_EQ(file.RecordsOf(TeamType::Black).size(), 1u);
    EXPECT_EQ(file.RecordsOf(TeamType::Black)[0].As<Wire::Ping>()->serial(), 1);
    EXPECT_EQ(file.RecordsOf(TeamType::Black)[0].Time, 1.5f);

    file.EnsureResult(TeamType::White);
    // Neither block had a result, so both get one at their end, even White's, which was empty.
    for (const auto& block : file.Blocks)
        EXPECT_EQ(int(block.Records.back().As<Wire::ArenaResult>()->won()), int(TeamType::White));
    // Black is back to the ping alone while White keeps its result, so the second call adds
    // nothing and the size stays 1.
    file.Blocks[0].Records.pop_back();
    file.EnsureResult(TeamType::White);
    EXPECT_EQ(file.Blocks[0].Records.size(), 1u) << "The other block's result is enough";
}

TEST_F(ReplayPartsTest, ADamagedFileIsRefused) {
    std::vector<std::string> damaged = {
        "\x00\x01"s + ping + "\x00\x00"s,                                  // Black twice
        "\x00\xFF\xFF\xFF\xFF\x07"s + ping + "\x01\x00"s,                  // a huge count
        "\x00\xFF\xFF\xFF\xFF\x0F\x01\x00"s,                               // a negative one
        "\x00\x01\x07"s + ping.substr(5) + "\x01\x00"s,                    // an unknown id
        "\x00\x01"s + ping.substr(0, 9) + "\xFF\xFF\xFF\xFF\x07\x01\x00"s, // a huge length
        "\x00\x01"s + ping.substr(0, 9) + "\x01\x08\x01\x00"s,             // half a field
        "\x00\x01"s + ping.substr(0, 5) + "\x00\x00\xC0\x7F\x00\x01\x00"s, // NaN for a time
    };
    // Every proper beginning of the sound file is refused too, from 0 bytes to 15 of its 16. The
    // longest lacks only the count of White's empty block.
    for (size_t size = 0; size < sound.size(); ++size)
        damaged.push_back(sound.substr(0, size));
    for (const std::string& bytes : damaged)
        EXPECT_THROW(ReplayFile::Read(bytes, *dispatcher), Engine::Error) << testing::PrintToString(bytes);
}

TEST_F(ReplayPartsTest, AFileWithoutADescriptionTellsWhoWon) {
    Wire::ArenaInfo arena;
    arena.mutable_team_black()->mutable_summoner()->set_hp(100);
    // Losses are positive and add up over the messages. From 100 hp, a loss of 99 leaves 1 and
    // Black wins; 99 and then 1 leave 0 and Black loses.
    const auto loss = [](int hp) {
        Wire::ChangeHp change;
        change.add_delta_hps()->set_serial(5);
        change.mutable_delta_hps(0)->set_delta_hp(hp);
        return Record(change);
    };
    Wire::Surrender whiteGivesUp;
    whiteGivesUp.set_team_type(1);
    const auto hasBlackWon = [&](Net::ReplayRecords records) {
        records.insert(records.begin(), Record(arena));
        return Net::CreateReplayModelByMessages({{{TeamType::Black, records}}}).IsBlackWin();
    };
    EXPECT_TRUE(hasBlackWon({loss(99)}));
    EXPECT_FALSE(hasBlackWon({loss(99), loss(1)}));
    // The surrender outweighs the hp: Black is down to 0 here and still wins.
    EXPECT_TRUE(hasBlackWon({loss(100), Record(whiteGivesUp)}));
    // An untouched Surrender names team 0, which is Black.
    EXPECT_FALSE(hasBlackWon({Record(Wire::Surrender())}));
    Wire::ArenaResult whiteWins;
    whiteWins.set_won(Wire::White);
    EXPECT_FALSE(hasBlackWon({Record(whiteWins)}));
}

TEST_F(ReplayPartsTest, ThinkingIsCutShortAndAimingIsNot) {
    const ReplayRecord later = Record(Wire::Ping(), 3.2f);
    // The wait depends on the kind of the current record, and after BeginNextTurn on the next one
    // too: a SnappingResult follows at once, other thinking is cut to 1.5 s. Dragging keeps its
    // full 3.2 s, while a press or a release gets 0.1 s.
    const std::tuple<ReplayRecord, ReplayRecord, float> cases[] = {
        {Record(Wire::BeginNextTurn()), Record(Wire::SnappingResult(), 3.2f), 0},
        {Record(Wire::BeginNextTurn()), later, 1.5f},
        {Record(Wire::SnappingResult()), later, 1.5f},
        {Arrow(SyncArrowState::Press), later, 0.1f},
        {Arrow(SyncArrowState::Drag), later, 3.2f},
        {Arrow(SyncArrowState::Release), later, 0.1f},
        {Record(Wire::ChangeShotActor()), later, 0.1f},
        {Record(Wire::ActiveInstanceSkillResult()), later, 0.5f},
    };
    // The last argument turns the cutting on. Records and arena can be left out, because
    // GetWaitTime works from the two records it is given.
    const Net::ReplayMessageController skipping({}, nullptr, true), whole({}, nullptr, false);
    for (const auto& [current, next, seconds] : cases) {
        EXPECT_EQ(skipping.GetWaitTime(current, next), seconds) << Common::Protocol::NameOf(*current.Message);
        EXPECT_EQ(whole.GetWaitTime(current, next), 3.2f);
    }
}

TEST_F(ReplayPartsTest, SkillsArePickedBeforeTheirShotAndOnlyTheTopSideIsChargedHere) {
    constexpr int skillId = 90001;
    const auto skill = Skill::Helper::FindRecord(skillId);
    // The bottom turn keeps the default team 0, Black. Both sides shoot with the same skill, so a
    // difference in the events comes from the side alone.
    Wire::BeginNextTurn bottom, top;
    top.set_current_turn_team(static_cast<decltype(top.current_turn_team())>(TeamType::White));
    top.set_white_team_mp(20);
    Wire::ShotResult shot;
    shot.add_active_skill_infos()->set_id(skillId);
    // About 30 s of thinking lie before each shot. Only because they are cut short does this
    // minute of records fit into the 6 s waited below.
    Net::ReplayMessageController playback({Record(bottom), Record(shot, 30), Record(top, 31),
                                           Record(shot, 60), Record(top, 61), Record(Wire::Ping(), 62),
                                           Record(Wire::Ping(), 63)},
                                          Battle::ArenaEntity::CreateArena(), true);
    std::vector<std::string> seen;
    using enum Events::EventAttributeType;
    HeardEvents<OnToggleSkillResult, OnSkillCoolTimeChange, OnChangeMp> heard;
    // Writes the events as text in the order of their arrival, so that one comparison covers
    // content and order. The last branch casts to a reference, which throws if the event is of yet
    // another kind.
    heard.Look = [&](Events::EventParamType* record) {
        if (const auto* pick = dynamic_cast<Events::OnToggleSkillResultParam*>(record))
            seen.push_back(fmt::format("pick {} of {}", pick->SkillId, pick->ToggledSkillIds.size()));
        else if (const auto* change = dynamic_cast<Events::OnSkillCoolTimeChangeParam*>(record))
            seen.push_back(fmt::format("cool {} {}", change->SkillId, change->CoolTime));
        else
            seen.push_back(fmt::format("mana {}", dynamic_cast<Events::OnChangeMpParam&>(*record).Mp));
    };
    const Engine::RoutineHandle playing = Engine::Routines::Start(playback.Do(dispatcher));
    Wait(6);
    ASSERT_GT(skill->CoolTimeTurn, 0);
    // Both shots bring a pick, but only White's is charged: the full cool time, then 20 mana less
    // the cost. White's next turn takes one off the cool time, so a skill with 3 turns would show
    // 3 and then 2.
    EXPECT_THAT(seen, ElementsAre("pick 90001 of 1", "pick 90001 of 1",
                                  fmt::format("cool 90001 {}", skill->CoolTimeTurn),
                                  fmt::format("mana {}", 20 - skill->UsingCost),
                                  fmt::format("cool 90001 {}", skill->CoolTimeTurn - 1)));
    Engine::Routines::Stop(playing);
}

TEST_F(ReplayPartsTest, SkillsArePickedOnceTheTurnIsAnnounced) {
    Wire::ShotResult shot;
    shot.add_active_skill_infos()->set_id(90001);
    const auto arena = Battle::ArenaEntity::CreateArena();
    arena->Init(ArenaBuilder::Usual());
    Net::ReplayMessageController playback(
        {Record(Wire::BeginNextTurn()), Record(shot, 30), Record(Wire::Ping(), 31), Record(Wire::Ping(), 32)},
        arena, true);
    HeardEvents<Events::EventAttributeType::OnToggleSkillResult> heard;
    // It takes its time, and until it is over the bar has the last turn's marks.
    const auto change = arena->PlayTurnChange({.SkipTurnResult = std::make_shared<Wire::ShotResult>()});
    const Engine::RoutineHandle playing = Engine::Routines::Start(playback.Do(dispatcher));
    // Take empties what was heard, so each poll looks at new events only. The check comes before
    // the end is asked for and thus covers the last poll as well.
    WaitUntil([&] {
        EXPECT_TRUE(heard.Take().empty());
        return change->IsEnded();
    });
    Wait(1.5); // at random within what is left of the time before the shot
    EXPECT_EQ(heard.Take().size(), 1u);
    Engine::Routines::Stop(playing);
}

class ReplayTest : public LiveBattleTest {
protected:
    static std::shared_ptr<::Lobby::ReplayModel> Listed(ArenaMatchType type) {
        return std::make_shared<::Lobby::ReplayModel>(::Lobby::ReplayModel{
            .matchType = int(type), .user1 = {.Deck = {{1, 1}}}, .user2 = {.Deck = {{1, 1}}}});
    }
    // Returns once the loader is idle, whether or not the download succeeded. A request that was
    // already running is waited for too.
    void Download(const std::shared_ptr<::Lobby::ReplayModel>& model, const std::string& path) {
        loader.LoadScene(model, host.Address() + path);
        StepUntil([&] { return !loader.Loading(); });
    }
    // The list is cleared first, so that the lobby must be the one and only scene loaded by the
    // time the box has been closed.
    void ExpectBoxToTheLobby() {
        Game->Loaded.clear();
        Wait(0.5);
        Press("MessageBox/Panel/Close");
        EXPECT_EQ(Game->Loaded, std::vector{App::GameContextType::Lobby});
        Wait(0.5);
    }

    MyInfo& me = *MyInfo::Instance();
    Net::ReplaySceneContextUtility& loader = Net::ReplaySceneContextUtility::Instance();
    Practice::HttpServer host;
    const CaughtLog log;
};

TEST_F(ReplayTest, APlayedBattleIsWatchedToTheSameEndWithItsControls) {
    Options.Arrange = [](Practice::Game::Board& board) { board.Summoner(TeamType::White)->Hp /= 3; };
    EnterRatedMatch();
    while (WaitForMyTurn())
        Fling();
    WaitUntil([] { return IsShown("Buttons/OK"); }, 20);
    // Taken before the replay brings its own arena. The watched battle has to arrive at this state
    // and this number of turns.
    const std::string played = State();
    const int turns = Arena().TurnCount();
    const auto result = me.LastArenaResult();

    // Marks that the replay has to leave alone. They are compared after LeaveContext, since the
    // way out could change them too.
    me.SetElo(4321);
    me.DeltaGroupLeaguePoint = 5;
    host.Route("/1.bin", {.Body = Lobby.Replays.at(0)});
    loader.TermSkip = true;
    loader.LoadScene(host.Address() + "/1.bin");
    StepUntil([&] { return !Game->Loaded.empty(); });
    EnterReplay();
    // LoadScene was given only an address, so who played has to come from the file.
    EXPECT_EQ(me.ReplayData()->user1.Id, "Summoner1");
    EXPECT_EQ(me.ReplayData()->oidAccount1, MyPid);
    WaitUntil([] { return !IsShown("LoadingWnd"); });
    Wait(1.5);
    SavePicture("Replay-1-intro");
    // The pause falls into a running turn, because an idle arena could look the same five seconds
    // later even without it.
    WaitUntil([&] { return Arena().TurnCount() == 2 && Arena().IsTurnProcessing(); });
    Wait(1);

    Press("Controls/Pause");
    const std::string paused = State();
    Wait(5);
    EXPECT_EQ(State(), paused);
    SavePicture("Replay-2-paused");
    Press("Controls/Play");
    Press("Controls/Fast");
    Press("Controls/Fast");
    // Two presses of Fast lead to scale 2. The scale belongs to the engine, so it would outlast
    // the replay if leaving did not set it back.
    EXPECT_EQ(Engine::Time::Scale(), 2);
    WaitUntil([&] { return Arena().TurnCount() == 5; });
    Wait(0.4);
    SavePicture("Replay-3-fast");

    WaitUntil([] { return IsShown("ReplayResult"); }, 400);
    Wait(2);
    SavePicture("Replay-4-result");
    EXPECT_EQ(State(), played);
    EXPECT_EQ(Arena().TurnCount(), turns);
    EXPECT_EQ(IsShown("Blue/Winner"), result->won() == Wire::Black);
    EXPECT_EQ(IsShown("Red/Winner"), result->won() == Wire::White);
    EXPECT_EQ(me.LastArenaResult(), result) << "the clan would be told of what was watched";
    EXPECT_FALSE(log.Has("[error]"));

    Context->LeaveContext();
    EXPECT_EQ(me.Elo(), 4321) << "the lobby would celebrate the difference";
    EXPECT_EQ(me.DeltaGroupLeaguePoint, 5);
    EXPECT_EQ(Engine::Time::Scale(), 1);
    EXPECT_EQ(Presentation::BgmManager::Instance()->GetSFXPlaySpeed(), 1);
    EXPECT_TRUE(me.ReplayBytes().empty());
    EXPECT_EQ(me.ReplayData(), nullptr);
}

TEST_F(ReplayTest, ARecordingThatTellsTheFirstManaBeforeTheArenaIsPlayedAllTheSame) {
    EnterRatedMatch();
    ASSERT_TRUE(WaitForMyTurn());
    // The array holds copies of the seats, so the server's own logs keep their order.
    std::array seats{Match().SeatOf(TeamType::Black), Match().SeatOf(TeamType::White)};
    for (Practice::Game::Seat& seat : seats) {
        const auto arena = std::ranges::find(seat.Log, "ArenaInfo", &Practice::Game::SentMessage::Name);
        // Puts ArenaInfo behind the two messages after it: ArenaInfo, a, b becomes a, b,
        // ArenaInfo. The log must already hold all three, hence the wait for a first turn.
        std::rotate(arena, arena + 1, arena + 3);
    }
    me.PrepareReplay(MakeReplayFile(seats));
    EnterReplay();
    // Waits for either outcome, so that a refused recording is reported by the check below and not
    // by a wait that runs out.
    WaitUntil([&] { return !Game->Loaded.empty() || Arena().TurnCount() == 1; });
    EXPECT_TRUE(Game->Loaded.empty());
}

TEST_F(ReplayTest, AFileThatCannotBePlayedEndsInTheLobbyWithABox) {
    // The first is no recording at all. The second has the right form, two blocks with a count of
    // 0, but nothing to play.
    for (const std::string& bytes : {"<html>Not found</html>"s, "\x00\x00\x01\x00"s}) {
        me.PrepareReplay(bytes);
        EnterReplay();
        Wait(0.5);
        SavePicture("Replay-damaged");
        ExpectBoxToTheLobby();
        me.EndReplay();
    }
    EXPECT_TRUE(log.Has("Failed to load messages"));
}

TEST_F(ReplayTest, AFailedDownloadOpensTheBoxAndNoReplay) {
    // With the path that has no route, these make three failures: no file, an empty one, and one
    // that breaks off after 4 of its 10 bytes.
    host.Route("/empty.bin", Practice::HttpReply{});
    host.Route("/cut.bin", {.Body = "0123456789", .CutAfter = 4});
    const ArenaMatchType before = me.MatchType();
    for (const char* path : {"/missing.bin", "/empty.bin", "/cut.bin"}) {
        Game->Loaded.clear();
        Download(Listed(ArenaMatchType::FriendlyMatch), path);
        EXPECT_TRUE(Game->Loaded.empty()) << path;
        ExpectBoxToTheLobby();
    }
    EXPECT_EQ(me.MatchInfo(), nullptr);
    EXPECT_EQ(me.MatchType(), before) << "it was not watched";
}

TEST_F(ReplayTest, ASecondRequestLeavesTheFirstUntouched) {
    host.Route("/first.bin", {.Body = "first"});
    const auto first = Listed(ArenaMatchType::ELO);
    loader.LoadScene(first, host.Address() + "/first.bin");
    // This address has no route, so asking for it would end in the message box. The call only
    // waits until the first download is over, and one replay opens.
    Download(Listed(ArenaMatchType::FriendlyMatch), "/second.bin");
    EXPECT_EQ(me.ReplayBytes(), "first");
    EXPECT_EQ(me.ReplayData(), first);
    EXPECT_NE(me.MatchInfo(), nullptr);
    EXPECT_EQ(Game->Loaded, std::vector{App::GameContextType::Replay});
}

TEST_F(ReplayTest, WhoMeetsAnOpponentMeanwhileIsNotPulledIntoTheReplay) {
    host.Route("/late.bin", {.Body = "late"});
    loader.LoadScene(Listed(ArenaMatchType::ELO), host.Address() + "/late.bin");
    const auto match = std::make_shared<::Lobby::MatchInfo>();
    // The battle is prepared while the file is still on its way. It takes precedence: the file is
    // dropped without a box and the match stays as prepared.
    me.PrepareBattle(ArenaMatchType::ELO, match);
    StepUntil([&] { return !loader.Loading(); });
    EXPECT_TRUE(Game->Loaded.empty());
    EXPECT_EQ(me.MatchInfo(), match);
    EXPECT_FALSE(IsShown("MessageBox"));
}

TEST_F(ReplayTest, ALobbyThatBeginsAnewMeanwhileComesFromNoBattle) {
    host.Route("/late.bin", {.Body = "late"});
    const ArenaMatchType before = me.MatchType();
    loader.LoadScene(Listed(ArenaMatchType::FriendlyMatch), host.Address() + "/late.bin");
    // Loading goes up and down during the download, as in a change of scene. The file that arrives
    // afterwards must neither be kept nor leave its match type behind.
    Game->Loading = true;
    Wait(0.1);
    Game->Loading = false;
    StepUntil([&] { return !loader.Loading(); });
    EXPECT_EQ(me.MatchType(), before);
    EXPECT_TRUE(me.ReplayBytes().empty());
}

TEST_F(ReplayTest, AMatchAfterAReplayUsesItsTicketUp) {
    // Prepared but never entered, so the replay's data is still in MyInfo when the match begins.
    me.PrepareReplay("never watched", Listed(ArenaMatchType::ELO));
    EnterRatedMatch();
    EXPECT_TRUE(WaitForMyTurn());
    EXPECT_EQ(me.MatchInfo(), nullptr);
}

}
