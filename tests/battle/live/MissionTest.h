#pragma once

#include "battle/mission/steps/StepController.h"
#include "engine/device/DeviceLanguage.h"
#include "tests/battle/live/LiveBattleTest.h"
#include "tests/support/CaughtLog.h"

// A stage with its script, played by real touches against the practice server. An error in the log fails the
// test, unless it is expected.
//
//     PlayMission(5);
//     EXPECT_TRUE(PlayToTheEnd());
//
//     const std::string duel = Summon("Black", 908, 0, -9) + Summon("White", 909, 0, 5, 40);
//     PlayScript(Step0(duel + Kind("ProcessTurnEnd") + Kind("KillNEnemies", {{"Count", "1"}})));
//     FlingToward({0, 0, 1});
//     EXPECT_TRUE(AwaitResult());
class MissionTest : public LiveBattleTest {
protected:
    using Params = std::vector<std::pair<std::string, std::string>>;
    static constexpr int ScriptId = 777;

    MissionTest();
    void TearDown() override;
    void ExpectError(std::string part) { _expectedErrors.push_back(std::move(part)); }

    // Both return when the first step has been entered.
    void PlayMission(int missionId);
    // A stage of the test's own: what its record holds, and its attributes. Without a MissionType among them
    // it is a Training.
    void PlayScript(const std::string& steps, const std::string& attributes = "");

    // The pieces of a script. Step0 brings both summoners, and gives every turn to the player if asked.
    static std::string Step0(const std::string& content, bool onlyMyTurns = true);
    static std::string LocalStep(const std::string& content,
                                 const std::string& attributes = ""); // needs no server
    static std::string Summon(const std::string& team, int id, float x, float y, int hp = 0);
    static std::string Kind(const std::string& id, const Params& params = {},
                            const std::string& subConditions = "");

    Battle::StepController& Steps() const;

    // Follows the lessons until the player may shoot. False when the battle ends first.
    bool AwaitMyShot();
    // Each waits for that, and returns when the shot has begun. With the monster whose turn it is, or of that
    // id:
    void FlingToward(glm::vec3 direction, int monsterId = 0);
    // As a good player: the shot that a hand shows; else a skill if there is mana, and the shot that the
    // server's best bot would take.
    void FlingWell();
    // Flings well until the result is in, which is whether the player has won.
    bool PlayToTheEnd(int mostShots = 40);
    // Follows the lessons, without a shot.
    bool AwaitResult();

    void SpeakKorean(); // before a stage

    // Only with FILM=1, since a picture takes longer than a shot. With FILM=Korean all tests speak Korean,
    // and those fail that read an English text.
    static void Film(const std::string& picture);

    int ShotCount = 0;
    bool MayLoseConnection = false; // then a send may fail
    const CaughtLog Log;

private:
    void Fling(const Practice::Flinger::Shot& shot);

    std::vector<std::string> _expectedErrors;
    Engine::DeviceLanguage _language = Engine::DeviceLanguage::English;
};
