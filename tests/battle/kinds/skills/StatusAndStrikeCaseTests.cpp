/*
 * Puts single skills of the client through odd situations: a dead target, two counters that answer
 * each other, stacks, growth, a script that never finishes. A case first alters the loaded record
 * or the board, then opens the arena, and only then uses the skill. Start runs a skill on the
 * client alone with a script written by the test, whereas UseSkill and the turn helpers bring in
 * the server's board. Frames are then stepped until the outcome can be read from the client's
 * actors, the events heard or the log. A skill whose serial has become 0 counts as ended.
 */
#include "battle/core/controllers/ActionControllers.h"
#include "battle/core/skills/SkillHelper.h"
#include "battle/core/world/Tables.h"
#include "foundation/events/battle/SkillEvents.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/skills/SkillKinds.h"
#include "tests/battle/kinds/skills/SkillDuelTest.h"
#include "tests/practice/support/CardlessKinds.h"
#include "tests/support/HeardEvents.h"

// What single kinds do beyond that which all of them are put through.
namespace {

using namespace Engine;
using Battle::Actor;
using Common::Types::InstantSkillType;
using Common::Types::ToggleSkillResult;
using Events::EventAttributeType;
using Result = Controllers::SkillResultInfo;
namespace Cardless = Server::Cardless;
namespace Records = Common::StaticData::Skill;

constexpr int PepTalk = 90001, BubbleCoat = 90003, FarSight = 90007, SecondHelping = 90010, HushNow = 90011,
              WishingStars = 90013, Overcharge = 90100, FizzyTonic = 90101;

class SkillCaseTest : public SkillDuelTest {
protected:
    // One entry of a script: whom it concerns, the frame it is due and a key with its value.
    // Values are text even where they mean numbers, so ten points of damage are "10".
    Result StepFor(const Server::Unit* unit, Key key, std::string value = "", int frame = 0) const {
        return {&Client(unit), frame, {key, std::move(value)}};
    }
    // With a script of the test's own.
    Ref<Skill::SkillImpl> Start(int id, const Server::Unit* owner, const std::vector<Result>& results) {
        // Raised before use, so the first skill of a test gets 1001 and no two get the same. None
        // gets 0 either, which is what the cases below take as the sign of a skill that has ended.
        return Skills().ActiveSkill(&Client(owner), id, ++_serial, &results);
    }
    // The server's unit serves as the fixed mark, because a skill run through Start leaves it
    // alone. Healing above that mark comes out negative.
    int Lost(const Server::Unit* unit) const { return unit->Hp - Client(unit).Hp(); }
    // One axis stands for all three, so this holds for a model that is scaled evenly.
    float ModelSize() const { return Client(Hero).CurrentModel()->Transform.LocalScale().x; }

private:
    int _serial = 1000;
};

TEST_F(SkillCaseTest, ASkillThatNeverEndsIsGivenUpAfterAMinute) {
    OpenWith(WishingStars);
    // The arena logs an error when it gives up the skill, and TearDown would fail the test for it.
    ExpectErrors();
    // Frame 1000000 lies far beyond the 65 seconds waited below, so the strike never falls due and
    // the skill cannot finish by itself.
    Start(WishingStars, Mate, {StepFor(Foe, Key::Attack, "", 1000000)});
    Arena().PlayShot(std::make_shared<ShotResult>(Server::Fling(Board, *Hero, {0, 1})));
    // The two waits stand on either side of the minute: at 55 seconds the turn must still be held
    // up, at 65 it must have been let go.
    Wait(55);
    EXPECT_TRUE(Arena().IsTurnProcessing());
    Wait(10);
    EXPECT_FALSE(Arena().IsTurnProcessing());
    EXPECT_TRUE(Logged.Has("Skill 90013 does not end"));
}

TEST_F(SkillCaseTest, AnInstantBuffForTheTeamComesAfterTheWindUpAndSkipsTheDead) {
    // Taken by reference, so that the changes reach the loaded record itself. They come before
    // OpenWith, as in the other cases.
    auto& record = RecordOf<Records::StatusDelta>(PepTalk);
    record.InstantSkillTypes = {InstantSkillType::MyTeam_Summoner};
    record.IsTeam = true;
    OpenWith(PepTalk);
    // Dies before the skill starts, so the buff finds it dead when it lands.
    Client(Mate).Suicide();
    Start(PepTalk, Board.Summoner(Black), {});
    // Nothing may have happened yet: the buff is due only once ProcessTime has passed, and the
    // wait below adds a tenth of a second to that.
    EXPECT_FALSE(Client(Hero).IsStrongNormalHit());
    Wait(record.ProcessTime() + 0.1);
    EXPECT_TRUE(Client(Hero).IsStrongNormalHit());
    EXPECT_FALSE(Client(Mate).IsStrongNormalHit());
}

TEST_F(SkillCaseTest, OverchargeCastOnTheSummonerIsForItsMonsters) {
    RecordOf<Records::SkillInfo>(Overcharge).InstantSkillTypes = {InstantSkillType::MyTeam_Summoner};
    OpenWith(Overcharge);
    // The summoner is the one it is cast on, yet the aura has to turn up on the monsters and not
    // on the summoner. It takes a moment, so it must be missing after one frame and there after
    // half a second.
    Start(Overcharge, Board.Summoner(Black), {});
    Step();
    EXPECT_FALSE(Shows("AuraCharge"));
    Wait(0.5);
    EXPECT_TRUE(Shows("AuraCharge", Mate));
    EXPECT_FALSE(Shows("AuraCharge", Board.Summoner(Black)));
}

TEST_F(SkillCaseTest, AShieldFromTheSummonerShowsOnEveryMonster) {
    auto& record = RecordOf<Records::Shield>(BubbleCoat);
    record.InstantSkillTypes = {InstantSkillType::MyTeam_Summoner};
    record.ShieldInfo->IsTeam = true;
    record.ShotAction->SkillAtk_Monster_Effect_Path = "Mark.Bomb";
    OpenWith(BubbleCoat);
    UseSkill(Pick::Summoner);
    EXPECT_TRUE(Shows("MarkBomb", Hero) && Shows("MarkBomb", Mate));
    EXPECT_GT(Client(Mate).Shield(), 0);
    // One turn is the whole life of the mark, so it has to be gone from the field after this.
    PlayOneTurn();
    EXPECT_FALSE(Shows("MarkBomb"));
}

TEST_F(SkillCaseTest, FarSightLengthensTheGuideLinesForOneTurn) {
    OpenWith(FarSight);
    // Read before the skill is used. It also serves for Foe, who starts with the same count and
    // must keep it.
    const int usual = Client(Mate).MaxGuideLineBoundCount;
    UseSkill(Pick::Summoner);
    EXPECT_EQ(Client(Mate).MaxGuideLineBoundCount, 3);
    EXPECT_EQ(Client(Foe).MaxGuideLineBoundCount, usual);
    PlayOneTurn();
    EXPECT_EQ(Client(Mate).MaxGuideLineBoundCount, usual);
}

TEST_F(SkillCaseTest, SomeMonstersAreNeitherOfferedNorAccepted) {
    auto& delayed = RecordOf<Records::DelayedComboAction>(Cardless::DelayedComboAction);
    delayed.InstantSkillTypes = {InstantSkillType::MyTeam_Monster};
    delayed.ExcepedMonsterIds = {933};
    Board.AddSkill(Black, Cardless::SwitchPosition, 1);
    OpenWith(Cardless::DelayedComboAction);
    // Hero is made the actor of the turn before either skill is asked about its targets.
    Arena().SetBeginTurnActor(Hero->Serial);
    // Both skills have to leave Hero out in two places: it is missing from the list of actors to
    // pick, and asking for it directly gives Error. Mate passes both.
    for (const int id : {Cardless::DelayedComboAction, Cardless::SwitchPosition}) {
        const auto skill = Start(id, Mate, {});
        EXPECT_EQ(skill->GetPickableActors(Actors(), Black), std::vector<Ref<Actor>>{&Client(Mate)});
        EXPECT_EQ(skill->CanActive(&Client(Hero), nullptr), ToggleSkillResult::Error);
        EXPECT_EQ(skill->CanActive(&Client(Mate), nullptr), ToggleSkillResult::Select);
    }
}

TEST_F(SkillCaseTest, WeakPointsShowWhileTheSkillIsChosen) {
    OpenWith(Cardless::ExposeWeakPoint);
    // Presses the skill once and tells whether both foes are marked afterwards. The frame in
    // between is needed for the marks to follow the choice. The calls below go on, off and on
    // again, so the skill is still chosen when the next turn begins and there is something to
    // clear.
    const auto toggle = [&] {
        Arena().SetReservedActiveSkillId(Cardless::ExposeWeakPoint,
                                         Arena().ToggleSkill(Cardless::ExposeWeakPoint));
        Step();
        return Shows("MarkTarget", Foe) && Shows("MarkTarget", FoesMate);
    };
    EXPECT_TRUE(toggle());
    EXPECT_FALSE(toggle());
    EXPECT_TRUE(toggle());
    NextTurn(); // the time has run out
    EXPECT_FALSE(Shows("MarkTarget"));
}

TEST_F(SkillCaseTest, KillsStackUntilTheServerEndsThem) {
    OpenWith(Cardless::KillStack);
    std::vector<int> marks;
    // Listens from before the start, so that marks shown by the start itself are caught too.
    HeardEvents<EventAttributeType::OnShowSkillMarking> heard;
    heard.Look = [&](auto* mark) {
        marks.push_back(dynamic_cast<Events::OnShowSkillMarkingParam&>(*mark).StackCount);
    };
    const auto skill =
        Start(Cardless::KillStack, Hero,
              {StepFor(Hero, Key::Buff, "1"), StepFor(Mate, Key::Buff, "2"), StepFor(Hero, Key::SkillEnd)});
    Await(skill->DoIntervalActionAfterSummonerAtk());
    // The script only holds 1 and 2; the 0 in front is the mark of a stack without kills.
    EXPECT_EQ(marks, (std::vector{0, 1, 2}));
    EXPECT_TRUE(Client(Hero).IsStrongNormalHit());
    std::set<int> rid;
    // Made only after the script has played, so it hears just what the end of the turn sends out.
    // A set is enough, since it matters who was told and not how often.
    HeardEvents<EventAttributeType::OnSkillAttack> attacks;
    attacks.Look = [&](auto* attack) {
        rid.insert(dynamic_cast<Events::OnSkillAttackParam&>(*attack).TargetSerial);
    };
    Actors().TurnEnd(Black);
    EXPECT_EQ(skill->Serial(), 0);
    EXPECT_EQ(rid, (std::set{Hero->Serial, Mate->Serial})) << "of its icon";
}

TEST_F(SkillCaseTest, ALastingSkillEndsWithItsTarget) {
    // Five turns outlast the two turn ends below, so these two skills cannot run out by themselves
    // and only the death of the target can end them.
    RecordOf<Records::Betray>(Cardless::Betray).AliveTurn = 5;
    RecordOf<Records::LockOnComboAction>(Cardless::LockOnComboAction).AliveTurn = 5;
    Board.AddSkill(Black, Cardless::LockOnComboAction, 1);
    Board.AddSkill(Black, Cardless::LockPosition, 1);
    OpenWith(Cardless::Betray);
    std::vector<Ref<Skill::SkillImpl>> uses;
    for (const int id : {Cardless::Betray, Cardless::LockOnComboAction, Cardless::LockPosition})
        uses.push_back(Start(id, Hero, {StepFor(Foe, Key::Attack), StepFor(Foe, Key::Active)}));
    // The first pass is the counter-check: with Foe alive all three skills must go on. In the
    // second Foe is dead, and the same two calls must end them all.
    for (const bool isDead : {false, true}) {
        if (isDead)
            Client(Foe).Suicide();
        Actors().CleanUp(Black);
        Actors().TurnEnd(Black);
        for (const auto& use : uses)
            EXPECT_EQ(use->Serial() == 0, isDead) << use->Id();
    }
}

TEST_F(SkillCaseTest, ACombosBeamsAimAtTheChosenTargetInEveryTurnOfTheSkill) {
    constexpr int archer = 908, threeBeams = 935;
    auto& record = RecordOf<Records::LockOnComboAction>(Cardless::LockOnComboAction);
    record.AliveTurn = 4;
    record.ApplyComboActionTypes = {"Laser"};
    // The archer gets the combo with the beams in place of its own, before the arena is built.
    Battle::Tables().ActorInfos()[archer]->ComboActionInfoId = threeBeams;
    OpenWith(Cardless::LockOnComboAction);
    Board.Order.Only = Black;
    // The skill runs on the client alone, so the server's sync knows nothing of what it does and
    // the two sides may differ.
    MustAgree = false;
    Start(Cardless::LockOnComboAction, Hero, {StepFor(Foe, Key::Attack)});
    for (const char* turn : {"first turn", "second turn"}) {
        SCOPED_TRACE(turn);
        const Actor& gunner = Client(Mate);
        glm::vec3 facing{0};
        // Keeps the last direction seen while the combo ran, because the gunner may have turned
        // elsewhere by the end of the turn. It refers to locals of this pass, so it is set anew
        // before each turn is played.
        EachFrame = [&] {
            if (gunner.ComboActionController()->IsDoing())
                facing = gunner.TowardDir();
        };
        Hero->Position = {0, -8};
        PlayTurnUnchecked(Server::Fling(Board, *Hero, Mate->Position - Hero->Position));
        // A dot product of 0.98 allows about 11 degrees of error. If the combo never ran, facing
        // is still zero, the product is 0 and the test fails.
        EXPECT_GT(glm::dot(facing, glm::normalize(Client(Foe).Position() - gunner.Position())), 0.98f);
        NextTurn();
    }
}

TEST_F(SkillCaseTest, TwoCountersThatFaceEachOtherRunOut) {
    Board.AddSkill(White, Cardless::MonsterCounterAction, 1);
    OpenWith(Cardless::MonsterCounterAction);
    Start(Cardless::MonsterCounterAction, Hero,
          {StepFor(Foe, Key::Damage, "10"), StepFor(Foe, Key::Damage, "20")});
    Start(Cardless::MonsterCounterAction, Foe, {StepFor(Hero, Key::Damage, "5")});
    // Foe strikes Hero for 100 and the answers go back and forth until a script is empty: Hero
    // returns 10, Foe 5, Hero 20, and Foe has nothing left. Hero has then lost 100 + 5 = 105 and
    // Foe 10 + 20 = 30.
    Client(Foe).Hit(&Client(Hero), 100, Common::Types::AttackType::Normal);
    EXPECT_EQ(Lost(Hero), 105);
    EXPECT_EQ(Lost(Foe), 30);
    EXPECT_TRUE(Skills().IsAllEnd());
}

// The prick comes first and makes room for a heal that would have been too much.
TEST_F(ServedArenaTest, AShooterThatIsPrickedAndThenHealsItselfEndsAsTheServerSays) {
    constexpr int Healer = 917, Bristler = 908;
    const Server::Unit& bristler = Board.Add(White, Bristler, 10, {0, 4});
    Server::Unit& healer = Board.Add(Black, Healer, 10, {0, -8});
    // Only one point is missing, so without the prick there would be room for just one point of
    // healing.
    healer.Hp -= 1;
    Board.AddSkill(White, Cardless::MonsterCounterAction, 1);
    Open();
    do
        NextTurn();
    while (Board.Turn != White);
    Cast(Cardless::MonsterCounterAction, bristler);
    PlayTurn(Server::Fling(Board, bristler, {1, 0}));
    NextTurn();

    int lowest = healer.Hp;
    // The heal covers up the prick before the turn is over, so the lowest value has to be caught
    // on the way.
    EachFrame = [&] { lowest = std::min(lowest, ActorOf(healer.Serial).Hp()); };
    PlayTurn(Server::Fling(Board, healer, bristler.Position - healer.Position));
    // Below MaxHp - 1 means the prick did land; the next line then shows that healing followed it.
    // That both sides agree on the result is checked within PlayTurn.
    EXPECT_LT(lowest, healer.MaxHp - 1);
    EXPECT_GT(healer.Hp, lowest);
}

TEST_F(SkillCaseTest, MoreCounterHitsThanProjectilesLandWithoutFlight) {
    OpenWith(Cardless::CounterAction);
    // Six hits of 10 are more than there are projectiles, and all of them must still count: 60 in
    // total.
    const auto skill = Start(Cardless::CounterAction, Hero, std::vector(6, StepFor(Foe, Key::Damage, "10")));
    Await(skill->DoIntervalAction());
    EXPECT_EQ(Lost(Foe), 60);
    EXPECT_TRUE(Logged.Has("Counter Action. Too Many DamageInfo Count : 6"));
}

TEST_F(SkillCaseTest, ABombOnADeadOwnerDoesNotGoOff) {
    constexpr int HotPotato = 90009;
    OpenWith(HotPotato);
    const auto bomb = Start(HotPotato, Hero, {StepFor(Foe, Key::Damage, "10")});
    Actors().CleanUp(Black);
    Actors().CleanUp(Black);
    // The owner dies while the bomb is still waiting, so the action below runs with its 10 points
    // scripted but must not deal them. The skill has to end all the same.
    Client(Hero).Suicide();
    Await(bomb->DoIntervalAction());
    Actors().CleanUp(White);
    EXPECT_EQ(Lost(Foe), 0);
    EXPECT_EQ(bomb->Serial(), 0);
}

TEST_F(SkillCaseTest, AVictimOfTheSealHasNoCombo) {
    OpenWith(HushNow);
    UseSkill(Pick::WithShot);
    PlayOneTurn();
    // Foe is the server's unit, so this line checks the server and the next ones what the client
    // shows.
    EXPECT_GT(Foe->SealedTurns, 0);
    EXPECT_TRUE(Shows("MarkSealed", Foe));
    EXPECT_FALSE(Shows("MarkSealed", Hero));
}

TEST_F(SkillCaseTest, AMonsterGrowsToItsLargestStepAndShrinksBack) {
    OpenWith(SecondHelping);
    // Gives the model time to settle, since the sizes measured next are the base of all ratios
    // below.
    Wait(1);
    const float body = Client(Hero).DefenseSize();
    const float model = ModelSize();
    std::vector<float> sizes;
    // The second "2" repeats the largest step and must add nothing. Body and model are both taken
    // relative to their first size, as they need not be equally large to begin with.
    for (const char* stack : {"1", "2", "2"}) {
        Start(SecondHelping, Hero, {StepFor(Hero, Key::StackCount, stack)});
        Wait(1);
        sizes.push_back(Client(Hero).DefenseSize() / body);
        EXPECT_NEAR(ModelSize() / model, sizes.back(), 0.01);
    }
    EXPECT_GT(sizes[0], 1);
    EXPECT_GT(sizes[1], sizes[0]);
    EXPECT_EQ(sizes[2], sizes[1]);

    // Four rounds outlast all three uses, after which nothing of the growth may be left.
    for (int turnEnds = 0; turnEnds < 4; ++turnEnds)
        Actors().CleanUp(White);
    Wait(1);
    EXPECT_FLOAT_EQ(Client(Hero).DefenseSize(), body);
    EXPECT_NEAR(ModelSize(), model, 0.01);
}

TEST_F(SkillCaseTest, AMonsterThatIsHitWhileItGrowsEndsAsLargeAsItsBody) {
    OpenWith(SecondHelping);
    Wait(1);
    const float model = ModelSize();
    UseSkill(Pick::WithShot);
    for (int turn = 0; turn < 4; ++turn) {
        PlayOneTurn();
        Wait(1);
        // Scale is what the server holds for Hero, so the model must match it after growing as
        // well as after shrinking.
        EXPECT_NEAR(ModelSize() / model, Hero->Scale, 0.01) << "after turn " << turn;
    }
}

TEST_F(SkillCaseTest, AGrownMonsterDealsEachExtraHitOnce) {
    OpenWith(SecondHelping);
    Start(SecondHelping, Hero, {StepFor(Hero, Key::StackCount, "1"), StepFor(Foe, Key::Damage, "30")});
    for (int hits = 0; hits < 2; ++hits)
        Client(Hero).Hit(&Client(Foe), 1, Common::Types::AttackType::Normal);
    // Two hits of 1 and the scripted 30 make 32. Were the extra hit dealt with both of them, it
    // would be 62.
    EXPECT_EQ(Lost(Foe), 32);
}

TEST_F(SkillCaseTest, TheTonicHealsAgainWhenALaterTurnBegins) {
    OpenWith(FizzyTonic);
    UseSkill(Pick::WithShot);
    PlayOneTurn();
    // Written over the running skill by hand, so the next heal is known to be 25. Mate has an
    // entry as well and dies right after, to show that the heal does not raise the dead.
    Use()->SetSkillResult({StepFor(Hero, Key::HpDelta, "25"), StepFor(Mate, Key::HpDelta, "25")});
    Client(Mate).Suicide();
    Wait(1);
    // The new script must wait: no time that passes within the turn sets it off, only the
    // beginning of the next one.
    EXPECT_EQ(Lost(Hero), 0);
    Actors().BeginNextTurn(Black);
    EXPECT_EQ(Lost(Hero), -25);
    EXPECT_TRUE(Client(Mate).IsDead());
}

}
