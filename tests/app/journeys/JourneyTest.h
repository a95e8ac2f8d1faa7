#pragma once

#include "practice/chat/ChatHub.h"
#include "practice/game/server/GameServer.h"
#include "practice/lobby/BattleDesk.h"
#include "tests/app/title/TitleTest.h"

// A long stretch of a player's life, by presses on the real screens: the whole app from its first scene on,
// against content host, lobby service, game server and chat hub.
class JourneyTest : public TitleTest {
protected:
    JourneyTest();

    // The app and the services, on what they have stored. A download is confirmed.
    void StartBoth();
    void StartOnlyTheApp(); // the services go on
    // The first start, of a player who has been through everything.
    void EnterAsVeteran();
    // Before the first start, so that no midnight comes but those that the journey brings about.
    static void BeginInTheMorning();
    // Whatever popups are open.
    static void CloseGreetings();
    // Until it can be pressed; then presses it.
    static void Tap(const std::string& name);
    static void Tap(Engine::Ref<Engine::SceneObject> object);
    static void Reach(const std::string& name); // in a list that scrolls
    // For what moves on with any touch.
    static void TapUntilGone(const std::string& name);
    // The last of a message box's buttons.
    static void Confirm();
    // As StepUntil, but no faster than the clock, which the chat and other players go by.
    static void WaitUntil(const std::function<bool()>& hasHappened);
    static void GoTo(const std::string& tab); // by its button, to the end of the slide
    static void GoToTheClans();
    // Once the player may shoot.
    void LetTheOpponentGiveUp();
    // From the battle tab, and back into the lobby, whose greetings stay open.
    void WinAMatch();
    // From the list of replays to the battle's end, and back into the lobby.
    static void WatchTheFirstReplay();
    static void Snapshot(const std::string& name);

    static Lobby::MyInfo& Me() { return *Lobby::MyInfo::Instance(); }
    Practice::Service::Player Record();
    Practice::Game::GameServer& Battles() { return *_battles; }
    // What the screen and the client hold is the service's record, now and after both have started again.
    void ExpectAgreementAcrossARestart();

private:
    void ExpectAgreement();
    Engine::Routine ServeBattlesAndChat();

    std::optional<Practice::BattleDesk> _desk;
    std::optional<Practice::Game::GameServer> _battles;
    std::optional<Practice::ChatHub> _chat;
};
