#pragma once

#include "tests/battle/live/MissionTest.h"

// The player's tortoise stops at the first enemy that it hits. Three of few hit points stand in a row beyond,
// and every turn is the player's.
class SmallStageTest : public MissionTest {
protected:
    static constexpr int Tortoise = 913, Frog = 909, Mushroom = 933, Hedgehog = 908, EnemySummoner = 3;

    static std::string Peace() {
        return Kind("ProcessTurnEnd") +
               Kind("SummonerActionEnable", {{"Team", "White"}, {"Enable", "false"}});
    }
    static std::string Field(int hp = 20) {
        return Summon("Black", Tortoise, 0, -9) + Summon("White", Frog, -11, 2, hp) +
               Summon("White", Mushroom, 0, 4, hp) + Summon("White", Hedgehog, 11, 2, hp) + Peace();
    }
    static std::string Waiting() { return Kind("Delay", {{"Time", "1000"}}); }
    static std::string ForEver() { return LocalStep(Waiting()); }
    // Without the versus display of a training, which takes the first seconds.
    void PlayStory(const std::string& steps, const std::string& attributes = "") {
        PlayScript(steps, R"(MissionType="Story" )" + attributes);
    }
    void PlayWith(const std::string& conditions, int hp = 20) {
        PlayStory(Step0(Field(hp) + conditions) + ForEver(), R"(ReviveMonsterEnable="false")");
    }

    Engine::Ref<Battle::Actor> ActorWith(int id) const {
        return Arena().Actors().FindAll([id](auto& actor) { return actor.Id() == id; }).at(0)->AsActor();
    }
    void AwaitNextTurn() {
        const int turn = Arena().TurnCount();
        WaitUntil([&] { return IsOver() || Arena().TurnCount() > turn; }, 30);
        Step(2);
    }
    void Hit(int id) {
        ASSERT_TRUE(AwaitMyShot());
        FlingToward(ActorWith(id)->Position() - ActorWith(Tortoise)->Position(), Tortoise);
        AwaitNextTurn();
    }
    bool IsCleared() const { return Steps().CurrentStepIndex() == 1; }
};
