/*
 * Plays whole battles through the client's real scenes and session against a practice server in
 * the same process, reached over the loopback address. The public ways in prepare the player's
 * data and end in LoadScenes, which finds the session that the other methods work on. From then on
 * everything lives by Pump: in each frame it serves the server and updates the context, so waiting
 * means letting frames pass. Shots and skills go in as touches and button presses, and the outcome
 * is held against the server's own state.
 */
#include "tests/battle/live/LiveBattleTest.h"

#include "battle/core/world/BattleEnd.h"
#include "battle/session/replay/ReplaySceneContext.h"
#include "engine/routine/Routines.h"
#include "engine/scene/Time.h"
#include "foundation/core/CoroutineManager.h"
#include "online/player/MyInfo.h"
#include "online/player/StageSelector.h"
#include "online/servers/ServerSelector.h"
#include "online/service/models/MatchModels.h"
#include "online/service/models/PlayerModels.h"
#include "protocol/battle/ActiveInstantSkill.pb.h"
#include "protocol/battle/ShotResult.pb.h"
#include "tests/battle/live/EveryFrame.h"
#include "ui/scenes/AsyncSceneLoader.h"

#include <fmt/format.h>

#include <ranges>
#include <thread>

using namespace Engine;
using Common::Types::ArenaMatchType;
using Lobby::MyInfo;
using Practice::Game::FixedLobby;
namespace Flinger = Practice::Flinger;
namespace Wire = Common::Protocol::Battle;

LiveBattleTest::LiveBattleTest() {
    Game->Owner().Add<EveryFrame>([this] { Pump(); });
    Game->WhenDisconnected = [this] {
        if (Context != nullptr)
            Context->Disconnect();
    };
    SceneObject::Create("ServerSelector")->Add<App::ServerSelector>();
}

// The first player of a match is the black one, so the two accounts change places with the side.
// The token is reserved for them in that same order.
void LiveBattleTest::EnterRatedMatch(TeamType side) {
    const bool amBlack = side == TeamType::Black;
    const auto match = std::make_shared<::Lobby::MatchInfo>();
    match->Player1.oidAccount = amBlack ? MyPid : FixedLobby::BotPid;
    match->Player2.oidAccount = amBlack ? FixedLobby::BotPid : MyPid;
    match->ArenaToken = Lobby.Reserve(match->Player1.oidAccount, match->Player2.oidAccount);
    MyInfo::Instance()->PrepareBattle(ArenaMatchType::ELO, match);
    Enter(App::GameContextType::MatchGame);
}

void LiveBattleTest::EnterSingleMatch() {
    MyInfo::Instance()->PrepareBattle(ArenaMatchType::Single);
    Enter(App::GameContextType::SingleMatchGame);
}

void LiveBattleTest::EnterMission(int missionId, ArenaMatchType type) {
    MyInfo::Instance()->PrepareBattle(type, missionId);
    // Set before Enter, which hands the map on to the context and the scene loading.
    Map = ::Lobby::StageSelector::GetStageIdInMission(missionId);
    Enter(App::GameContextType::SingleArenaGame);
}

void LiveBattleTest::Rejoin() {
    MyInfo& me = *MyInfo::Instance();
    // The match data of the earlier entry is used again, token included, so the player comes back
    // to the same battle and not to a new one.
    me.PrepareBattle(ArenaMatchType::ELO, me.MatchInfo());
    me.ReturnToBattle();
    Enter(App::GameContextType::MatchGame);
}

void LiveBattleTest::EnterReplay() {
    Game->Context = App::GameContextType::Replay;
    if (Context != nullptr)
        Context->LeaveContext();
    Wait(0.2); // it must outlive its leaving
    Context = std::make_unique<Net::ReplaySceneContext>(
        Map, ::Lobby::StageSelector::GetSubScenes(Common::Types::MainSceneType::Replay));
    LoadScenes();
}

void LiveBattleTest::Enter(App::GameContextType context) {
    MyInfo& me = *MyInfo::Instance();
    me.Pid = MyPid;
    me.Playerinfo = std::make_shared<::Lobby::PlayerInfoModel>();
    me.Playerinfo->SummonerId = Lobby.Players.at(MyPid).Summoner.Id;
    me.SetNumericPlayerInfo(std::make_shared<::Lobby::NumericPlayerInfoModel>());
    Game->Context = context;

    const Ref<App::ServerSelector> selector = App::ServerSelector::Instance();
    // The server is started by the first entry and kept for later ones, which is what leaves a
    // battle to rejoin. Its port is known only once it runs, so the addresses are set after that.
    if (!Server) {
        Server.emplace(Lobby, Options);
        selector->SetGameServerUrl("127.0.0.1:" + std::to_string(Server->Port()));
        selector->SetMonoGameServerUrl("127.0.0.1:" + std::to_string(Server->Port()));
    }
    if (Context != nullptr)
        Context->LeaveContext();
    // An arena context is used again; only a missing one or one left from a replay is replaced.
    // Either way the old one has been left first.
    if (Context == nullptr || dynamic_cast<Net::ReplaySceneContext*>(Context.get()) != nullptr)
        Context = std::make_unique<Net::ArenaSceneContext>(
            Map, ::Lobby::StageSelector::GetSubScenes(Common::Types::MainSceneType::Arena), selector);
    LoadScenes();
}

void LiveBattleTest::LoadScenes() {
    Context->SetMainScene(Map);
    App::AsyncSceneLoader::Instance()->DisableLoadingScene = false;
    Context->DoLoadSceneAsync();
    // The session is part of the loaded scene and can be looked up only when loading is done.
    WaitUntil([&] { return !Context->IsLoading(); });
    _session = Scenes::FindComponent<Net::ArenaSession>();
}

// The frames run far faster than real time, but not while a time-out would strike for that reason.
void LiveBattleTest::Pump() {
    // The server lives on real time while the frames rush ahead, hence the short sleeps below.
    // They slow the frames down where an answer is awaited: 3 ms while the arena is being built or
    // an echo is due, 1 ms during a reconnect.
    if (Server)
        Server->Poll(Time::RealNow());
    if (_session && (!Arena().IsBuilt() || _session->Pings.IsWaitingForEcho()))
        std::this_thread::sleep_for(std::chrono::milliseconds(3));
    else if (_session && _session->Link.IsReconnecting && !Foundation::CoroutineManager::ManuallyUpdate)
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    if (Context != nullptr)
        Context->Update();
}

bool LiveBattleTest::IsOver() {
    return Battle::BattleEnd::Instance()->IsDelivered();
}

bool LiveBattleTest::WaitForMyTurn() {
    // Returns for either reason, so a caller must look at the result before it shoots: false means
    // the battle has ended and no turn will come.
    WaitUntil([&] { return IsOver() || Flinger::MayShoot(Arena()); });
    return !IsOver();
}

void LiveBattleTest::Aim(const Flinger::Shot& shot) {
    // The routine is started once, as the lambda is made, and the condition then only asks whether
    // it has ended.
    WaitUntil([aiming = Routines::Start(Flinger::Aim(shot))] { return aiming->IsEnded(); });
}

void LiveBattleTest::LetGo() {
    Flinger::LetGo();
    // A stage's result may be on its way while the finger pulls.
    WaitUntil([&] { return Arena().IsTurnProcessing() || IsOver(); }, 20);
}

void LiveBattleTest::Fling() {
    Aim(Flinger::ChooseShot(Arena()));
    LetGo();
}

void LiveBattleTest::PressSkill(int skillId) {
    // The first skill in the player's list is the summoner's and has a button of its own. The
    // others are found by id, so skill 7 is on the button "Skill7".
    const bool isSummoners = skillId == Lobby.Players[MyPid].Skills.front().Id;
    // Does nothing while the reconnect box is up, or if the skill is already reserved, so a
    // repeated call does not press the button twice.
    if (!IsShown("ReconnectMessageBox") && !Arena().Skills().IsReserved(skillId))
        Press(isSummoners ? "Mine/Summoner" : fmt::format("Skill{}", skillId));
}

void LiveBattleTest::Cast(const Wire::ActiveInstanceSkill& skill) {
    PressSkill(skill.skill_id());
    // An enemy serial of 0 means that the skill has no enemy to pick, and then its owner is
    // tapped.
    const int picked = skill.enemy_serial() != 0 ? skill.enemy_serial() : skill.owner_serial();
    // Only a skill that still waits for its target is toggled; one that needs no target gets no
    // tap.
    if (Arena().GetToggledInstantSkillId() != 0)
        Arena().StartRoutine(Flinger::Tap(Arena().Actors().GetActor(picked)->Position()));
    Wait(1.5);
    Arena().ReleaseInstanteSkill(); // when the finger has met another
}

void LiveBattleTest::WatchSyncs() {
    Arena().OnBeforeSync.Add([this](const Wire::ShotResult& shot) {
        // The callback runs much later, from within some frame, so the trace is what ties a
        // failure to its turn.
        SCOPED_TRACE(fmt::format("at the end of turn {}{}", Arena().TurnCount(),
                                 Session().Link.IsReconnecting ? ", in a recovery" : ""));
        ExpectNothingToSync(shot);
    });
}

void LiveBattleTest::ExpectSameAsServer() const {
    for (const Practice::Game::Unit& unit : Match().State().Units) {
        if (unit.IsMinion())
            continue;
        // Minions were skipped above, so the unit is taken to have an actor in the arena, dead or
        // alive.
        const Ref<Battle::Actor> actor = Arena().Actors().GetActor(unit.Serial)->AsActor();
        SCOPED_TRACE(actor->ToString() + " in turn " + std::to_string(Arena().TurnCount()));
        EXPECT_EQ(actor->Hp(), unit.Hp);
        // Hit points must agree even for the fallen, shield and place only for those that stand.
        // The board is flat: its Y is the arena's z, and the height is 0.
        if (unit.IsStanding()) {
            EXPECT_EQ(actor->Shield(), unit.Shield);
            EXPECT_LT(glm::distance(actor->Position(), {unit.Position.X, 0, unit.Position.Y}), 0.1f);
        }
    }

    // What a shot gains is told with the next turn, and after the last shot there is none.
    const Practice::Game::Side& side = Match().State().SideOf(MyInfo::Instance()->Team());
    int untold = 0;
    // Only gains are held back. If the server has 7 mana after changes of +2 and -3, the client
    // must show 7 - 2 = 5, unless a recovery has already told it the full 7.
    for (const Practice::Game::ManaChange& change : side.ManaChanges)
        if (change.Delta > 0)
            untold += change.Delta;
    EXPECT_EQ(Arena().GetMp(), HasRecoveredSinceTheShot() ? side.Mana : side.Mana - untold);
}

// A recovery tells how things stand, all mana included.
bool LiveBattleTest::HasRecoveredSinceTheShot() const {
    // Goes through the log from the newest message back, and the first of the two names decides.
    // With neither in the log there was no recovery.
    for (const auto& message : Match().SeatOf(MyInfo::Instance()->Team()).Log | std::views::reverse)
        if (message.Name == "PlayerSyncInfo" || message.Name == "ShotResult")
            return message.Name == "PlayerSyncInfo";
    return false;
}

std::string LiveBattleTest::State() const {
    std::string state;
    // One line for each actor, black side first, with places rounded to one decimal. Two states
    // can thus be compared as text without tripping over tiny differences in place.
    for (const TeamType side : {TeamType::Black, TeamType::White})
        Arena().ActorForEach(side, [&](Battle::Actor& actor) {
            state += actor.IsDead()
                         ? fmt::format("{} is dead\n", actor.Serial())
                         : fmt::format("{} has {}+{} at {:.1f} {:.1f}\n", actor.Serial(), actor.Hp(),
                                       actor.Shield(), actor.Position().x, actor.Position().z);
        });
    return state;
}

const Practice::Game::Match& LiveBattleTest::Match() const {
    // Server must exist by now, so one of the entries that go through Enter has to come first. The
    // result is a reference and cannot be empty, so a missing battle is thrown.
    if (const auto* match = Server->FindMatch(MyPid))
        return *match;
    throw std::runtime_error("The server has no battle of the player");
}
