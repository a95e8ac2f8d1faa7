#pragma once

#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorContainer.h"
#include "battle/core/skills/SkillActivator.h"
#include "battle/core/world/NeutralEntity.h"
#include "battle/core/world/StatusController.h"
#include "tests/battle/support/ArenaBuilder.h"
#include "tests/battle/support/RefusalWatch.h"
#include "tests/battle/support/ShotBuilder.h"
#include "tests/support/ClientTest.h"
#include "tests/support/MemoryBundles.h"
#include "tests/support/StandInGameManager.h"

// A battle without a server. The game data is loaded and the player is Black. BuildArena makes walls and
// actors with no turn flow around them; a test of the arena's root builds that in its place.
//
//     TEST_F(BattleTest, AHitCosts) {
//         BuildArena(ArenaBuilder::Usual());
//         Play(ShotBuilder(11).Way(0, {0, -9}, {0, 1}, 60).Hit(15, 21, 100).Stop(15, {0, 5}));
//         EXPECT_EQ(LossOf(21), 100);
//     }
//
// Each Step is one frame of the battle's clock.
class BattleTest : public ClientTest {
protected:
    using TeamType = Common::Types::TeamType;
    using enum TeamType;

    BattleTest();

    // Before BuildArena: tables with these files in place of the game's own.
    static void ChangeData(const MemoryBundles::Files& files);
    // For that: the record of a stage, with these attributes and this content.
    static MemoryBundles::Files StageRecord(int id, const std::string& attributes,
                                            const std::string& content);
    // Before BuildArena, for pictures and for touches: a map with its cameras, seen from that side.
    static void LoadMap(TeamType player = TeamType::Black, const std::string& map = "summoner_1");
    void BuildArena(const Common::Protocol::Battle::ArenaInfo& info, Battle::ActorMakers makers = {});

    virtual Battle::ActorContainer& Actors() const { return *_actors; }
    Battle::Actor& ActorOf(int serial) const; // a monster or a summoner
    int LossOf(int serial) const;             // of hit points
    Battle::NeutralEntity& Walls() const { return *_walls; }
    Battle::StatusController& Rules() const { return *_rules; }
    virtual Battle::SkillActivator& Skills() const { return *_skills; }

    void BeginTurn(int shooterSerial);
    // Begins the shooter's turn unless it has it, resets the clock and hands the script over: the next Step
    // is frame 1.
    void Shoot(const Common::Protocol::Battle::ShotResult& shot);
    static int Frame();
    static void StepToFrame(int frame);
    // Until nobody moves or acts; a failure when that takes 1000 frames.
    void StepToRest();
    void Play(const Common::Protocol::Battle::ShotResult& shot); // Shoot and StepToRest
    void EndTurn();
    // A failure when that takes so many seconds of the game's time.
    static void WaitUntil(const std::function<bool()>& hasHappened, double mostSeconds = 120);

    // As a shot ends: hit points and places are already what its sync would set them to.
    void ExpectNothingToSync(const Common::Protocol::Battle::ShotResult& shot) const;

    // A message that refuses a touch ("Pick a monster first.") fails the test, unless it was announced here.
    void ExpectRefusals() { _refusals.Expect(); }

    // Effects have rising serials, and a test plays fewer than that.
    static constexpr int MostEffects = 5000;
    static int PlayingEffects(int firstSerial = 1);

    Engine::Ref<StandInGameManager> Game;

private:
    RefusalWatch _refusals;
    std::unique_ptr<Battle::StatusController> _rules;
    std::unique_ptr<Battle::NeutralEntity> _walls;
    std::unique_ptr<Battle::ActorContainer> _actors;
    std::unique_ptr<Battle::SkillActivator> _skills;
};
