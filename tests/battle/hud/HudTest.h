#pragma once

#include "battle/hud/screen/InGameController.h"
#include "foundation/events/battle/MatchEvents.h"
#include "online/player/MyInfo.h"
#include "tests/battle/support/BattleTest.h"
#include "tests/support/HeardEvents.h"

// The battle screen over a real arena, without a session: the test sends the battle's events, and reads in
// `Battle.Asked` what the screen wants of it.
class HudTest : public BattleTest {
protected:
    using Event = Events::EventAttributeType;
    using Toggle = Common::Types::ToggleSkillResult;
    using MatchType = Common::Types::ArenaMatchType;

    // The player's skills, with their costs.
    static constexpr int Heal3 = 90001, Boom4 = 90002, Shield3 = 90003, Vision2 = 90007, SummonersOwn = 90100;

    struct Commands final : Engine::Object, Hud::IArenaCommands {
        std::string Asked; // "Skill 90001; Surrender; "
        bool MayLeave = true;

        void OnPressActiveSkill(int id) override { Note("Skill " + std::to_string(id)); }
        void OnEmotionButtonDown(int index) override { Note("Emotion " + std::to_string(index)); }
        bool OnEndMission(Common::Types::EndMissionType type) override {
            Note("End " + std::to_string(int(type)));
            return MayLeave;
        }
        void OnRetryMission() override { Note("Retry"); }
        bool OnSurrender() override {
            Note("Surrender");
            return MayLeave;
        }
        void OnSurrenderEnemy(int) override { Note("SurrenderEnemy"); }
        void SetCountdownFinish() override { Note("Start"); }
        void Note(const std::string& what) { Asked += what + "; "; }
    };

    HudTest();

    static Lobby::MyInfo& Me() { return *Lobby::MyInfo::Instance(); }
    // Before Open: the battle is a recorded one, which White has won.
    void WatchReplay();
    // The screen and the arena, up to the first frame of the entry screens.
    void Open(TeamType player = Black);
    // The same, and on until the panels stand.
    void Enter(TeamType player = Black);

    static void ChangeTurn(TeamType team, bool skip = false);
    // With that much mana, and on until its banner has gone.
    static void StartTurn(TeamType team, int mana);
    static void SetMana(TeamType team, int mana);
    static void Answer(int skillId, Toggle result, std::vector<int> chosen);
    void ChangeHp(int serial, int current, int delta, int shield = 0) const;
    static void SetEnemySummonerHp(int current, int maximum = 1000);
    static void EndBattle(TeamType winner = White);
    static void ShowResult(bool isWin, const std::function<void(Events::OnArenaResultUIParam&)>& fill = {});

    // Of the shown digits in a row.
    static std::string DigitsOf(Engine::Ref<Engine::SceneObject> row);
    Engine::Ref<Engine::SceneObject> At(int serial, const std::string& name) const; // below an actor

    Events::OnArenaMatchResultParam Match;
    Commands Battle;
};
