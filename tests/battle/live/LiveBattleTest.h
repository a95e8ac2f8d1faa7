#pragma once

#include "battle/arena/ArenaEntity.h"
#include "battle/session/ArenaSceneContext.h"
#include "battle/session/ArenaSession.h"
#include "practice/flinger/Flinger.h"
#include "practice/game/server/GameServer.h"
#include "tests/battle/support/BattleTest.h"
#include "tests/practice/support/ClientFaultWatch.h"
#include "tests/practice/support/FixedLobby.h"

// The real client, with map and battle screen, against the practice game server over TCP. The server keeps
// the time of the frames, so a battle takes seconds. The player is player 1 of the lobby.
//
//     Lobby.Players[MyPid].Monsters = {{920}, {927}};
//     EnterRatedMatch();
//     while (WaitForMyTurn())
//         Fling();
//     ExpectSameAsServer();
class LiveBattleTest : public BattleTest {
protected:
    static constexpr int64_t MyPid = 1;

    LiveBattleTest();

    // Each returns when the scenes are in, with the loading window still up. A running battle is left.
    void EnterRatedMatch(TeamType side = TeamType::Black); // against the bot
    void EnterSingleMatch();                               // the player flings both sides
    void EnterMission(int missionId,
                      Common::Types::ArenaMatchType type = Common::Types::ArenaMatchType::Mission);
    // As after a restart: the client knows only that a rated match of the player is running.
    void Rejoin();
    void EnterReplay(); // of the file in MyInfo

    // False when the battle ends first.
    bool WaitForMyTurn();
    static bool IsOver();
    // By real touches. Aim leaves the finger down.
    static void Aim(const Practice::Flinger::Shot& shot);
    void LetGo();
    void Fling(); // the most promising shot
    // Chooses a skill for the next shot, or lets go of it.
    void PressSkill(int skillId);
    // Presses an instant one, and taps whom the request names.
    void Cast(const Common::Protocol::Battle::ActiveInstanceSkill& skill);

    // Hit points, shields and places of all actors, and the player's mana. Call it between plays.
    void ExpectSameAsServer() const;
    // From now on in this arena: whenever a turn ends, hit points and places must be what the server says
    // before they are set to it.
    void WatchSyncs();
    // The same as a text, with places to a tenth, for comparing two arenas.
    std::string State() const;

    Net::ArenaSession& Session() const { return *_session; }
    Battle::ArenaEntity& Arena() const { return *Session().Arena; }
    Battle::ActorContainer& Actors() const override { return Arena().Actors(); }
    Battle::SkillActivator& Skills() const override { return Arena().Skills(); }
    const Practice::Game::Match& Match() const;

    // Both are read when a battle is entered.
    Practice::Game::FixedLobby Lobby;
    Practice::Game::MatchOptions Options;
    std::string Map = "InGame_summoner_1";

    std::optional<Practice::Game::GameServer> Server;
    std::unique_ptr<Net::ArenaSceneContext> Context;

private:
    const ClientFaultWatch _clientFaults;

    void Enter(App::GameContextType context);
    void LoadScenes();
    void Pump();
    bool HasRecoveredSinceTheShot() const;

    Engine::Ref<Net::ArenaSession> _session;
};
