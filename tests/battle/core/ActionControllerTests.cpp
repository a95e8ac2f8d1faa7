/*
 * Replays recorded shots and checks when combo, sling and auto actions start, which records they
 * get and when the shot is over. Probes stand in for the real actions and are handed in through
 * the factories given to BuildArena. They write their start and their updates to Told, and two
 * frames later report that they are done. A second group of tests feeds records that cannot be
 * played and expects errors in the log instead of a shot that hangs.
 */
#include "battle/core/controllers/ActionControllers.h"
#include "battle/core/controllers/LastFrame.h"
#include "tests/battle/core/CoreTest.h"

#include <fmt/format.h>

using namespace Battle;
using namespace Engine;
using namespace testing;

class ActionControllerTest : public CoreTest {
protected:
    // Tells what happens to it, and is done after two frames.
    template <class Family>
    class Probe : public Family {
    public:
        explicit Probe(ActionControllerTest& test) : _test(test) {}
        void Init(Engine::Ref<Actor> owner, std::vector<ActionDamageInfo>& damages,
                  std::vector<ActionExtendInfo>& extends) override {
            // Keeps addresses, not copies. The lists are read in Start, so they must live at least
            // that long and show what has been filled in by then.
            _damages = &damages;
            _extends = &extends;
        }
        void UpdateAction(int frame) override {
            // Read at each update, so a test can set the flag after the arena and its probes are
            // built.
            if (_test.ActionsFail)
                throw IndexError("no such missile");
            _test.Told.push_back(fmt::format("update {}", frame));
            --_framesLeft;
        }
        void TurnStart(bool, bool) override {}
        bool IsDoing() const override { return _framesLeft > 0; }
        void CutOff() override { _framesLeft = 0; }

    protected:
        void Start(Engine::Ref<ActorBase> by) {
            // Null is written as 0, both for an action that nobody activates and for a hit whose
            // target does not exist.
            std::string text = fmt::format("start {} by {}", Frame(), by ? by->Serial() : 0);
            for (const auto& hit : *_damages)
                text += fmt::format(", {} to {}", hit.Damage, hit.Target ? hit.Target->Serial() : 0);
            for (const auto& event : *_extends)
                text += fmt::format(", {} at {}", event.Index, event.Position.z);
            _test.Told.push_back(text);
            // IsDoing is true from here until two updates have run or CutOff is called.
            _framesLeft = 2;
        }

    private:
        ActionControllerTest& _test;
        std::vector<ActionDamageInfo>* _damages = nullptr;
        std::vector<ActionExtendInfo>* _extends = nullptr;
        int _framesLeft = 0;
    };
    struct Combo : Probe<IComboAction> {
        using Probe::Probe;
        void Activate(Engine::Ref<Actor> activator) override { Start(activator); }
    };
    struct Sling : Probe<ISlingAction> {
        using Probe::Probe;
        void Activate(Engine::Ref<ActorBase> target) override { Start(target); }
        void Arrived() override {}
    };
    struct Auto : Probe<IAutoAction> {
        using Probe::Probe;
        void Activate() override { Start(nullptr); }
    };

    // The factories run for the actors in the arena. Monster 14 gets no combo, which makes it the
    // case of an owner without an action, and 15 is added for the auto action.
    ActionControllerTest() {
        BuildArena(ArenaBuilder::Usual().Monster(15, TeamType::Black, 917, {0, 0}),
                   {.ComboAction =
                        [this](Actor& owner) {
                            return owner.Serial() != 14 ? std::make_unique<Combo>(*this) : nullptr;
                        },
                    .SlingAction = [this](Actor&) { return std::make_unique<Sling>(*this); },
                    .AutoAction = [this](Actor&) { return std::make_unique<Auto>(*this); }});
    }

    // Monster 11 comes to rest on frame 5, so actions recorded later than that must keep the shot
    // going by themselves.
    static ShotBuilder Flight() { return ShotBuilder(11).Way(0, {-9, 0}, {0, 1}, 10).Stop(5, {-9, 1}); }

    std::vector<std::string> Told;
    bool ActionsFail = false;
};

// An action takes the records that follow it up to the next action, and has them at its start
// although their frames are later: the combo of frame 12 already knows the hits of 13 and 14.
// Target 99 does not exist and becomes 0. The sling of frame 0 starts on frame 1. The shot ends
// with the last update, on 22.
TEST_F(ActionControllerTest, EachActionGetsItsOwnRecordsAndIsSteppedFromTheFrameAfterItsStart) {
    Play(Flight()
             .Sling(0, 22)
             .Damage(2, 0, 22, 5)
             .Combo(12, 12)
             .Damage(13, 0, 21, 30)
             .Damage(14, 1, 99, 40)
             .Extend(13, -2, 21, {3, 4})
             .Combo(16, 13)
             .Damage(17, 0, 23, 50)
             .Auto(20, 15)
             .Damage(21, 0, 24, 120)
             .Extend(22, -2, 24, {1, 2}));
    EXPECT_THAT(Told, ElementsAre("start 1 by 22, 5 to 22", "update 2", "update 3",
                                  "start 12 by 11, 30 to 21, 40 to 0, -2 at 4", "update 13", "update 14",
                                  "start 16 by 11, 50 to 23", "update 17", "update 18",
                                  "start 20 by 0, 120 to 24, -2 at 2", "update 21", "update 22"));
    EXPECT_EQ(Frame(), 22);
}

TEST_F(ActionControllerTest, WhatCannotBePlayedHoldsNoTurnUp) {
    Play(Flight()
             .Combo(0, 12)
             .Combo(3, 14)
             .Combo(3, 99)
             .Combo(3, BlackSummoner)
             .Auto(3, 12)
             .Auto(3, BlackSummoner));
    // No probe was started. Each of these records is passed over, and the shot still comes to its
    // end.
    EXPECT_THAT(Told, IsEmpty());
    ExpectError("has missed its frame 0");
    for (const char* owner :
         {"Combo action of no monster, Serial : 99", "Combo action of no monster, Serial : 1",
          "Auto action of no monster, Serial : 1"})
        ExpectError(owner);
    EXPECT_EQ(ActorOf(14).GetComboActionType(), "");
    EXPECT_THAT(ActorOf(12).GetComboActionType(), MatchesRegex("[A-Za-z]+"));

    ActionsFail = true;
    // The sling throws at its first update, but the hit on frame 4 must still be applied.
    Play(Flight().Sling(1, 21).Hit(4, 21, 10));
    ExpectError("no such missile");
    EXPECT_EQ(ActorOf(21).Hp(), ActorOf(21).MaxHp() - 10);
}

TEST_F(ActionControllerTest, NobodyWaitsForAFrameThatNeverComes) {
    // Neither the stop nor the combo can be reached. After LastFrameOfAShot the shot is closed by
    // force: 11 is set down at its stop place (3, 3) and the waiting combo is reported.
    Shoot(Flight().Stop(INT_MAX, {3, 3}).Combo(INT_MAX, 12));
    StepToFrame(LastFrameOfAShot + 1);
    EXPECT_TRUE(Actors().IsAllEnd());
    EXPECT_THAT(ActorOf(11).Position(), IsAt(3, 0, 3));
    ExpectError("An action of Black910(12) does not end");
}
