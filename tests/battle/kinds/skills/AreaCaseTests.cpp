/*
 * Plays area skills in a duel and checks, frame by frame, what the client makes of them. A test
 * opens the arena with OpenAndWatch, whose listeners note frames and victims, then plays either
 * the server's own shot or a short hand-written script in its place, and compares the notes with
 * the frames it expects. WatchEffect adds where and how long an effect shows; PlayScript calls
 * that hook by itself, whereas a test that plays the server's turn has to hand it to EachFrame.
 */
#include "staticdata/records/battle/skills/SkillKinds.h"
#include "tests/battle/kinds/skills/SkillDuelTest.h"
#include "tests/practice/support/CardlessKinds.h"
#include "tests/support/HeardEvents.h"

#include <set>

// What single chains, blasts and fields do beyond that which all kinds are put through.
namespace {

using namespace Engine;
using Battle::Actor;
using Battle::ActorBase;
using Events::EventAttributeType;
namespace Cardless = Server::Cardless;
namespace Records = Common::StaticData::Skill;
using Frames = std::vector<int>;

constexpr int PartyPopper = 90002, StaticCling = 90004, CompassRose = 90005, BogBreath = 90006,
              TeacupTwister = 90008, EmberVolley = 90012, StarVolley = 90013;
constexpr int Calm = 240;  // a frame at which every flight is over
constexpr int WindUp = 24; // frames, of every card
constexpr int Slack = 6;   // each wait of a routine may take a frame more
// No turn counts this far, so a step with this frame never comes due while one runs. The bog test
// gives it to the one hit that it expects to land.
constexpr int BetweenTurns = std::numeric_limits<int>::max();

class AreaCaseTest : public SkillDuelTest {
protected:
    struct Line {
        Key What;
        int Frame = 0;
        const Server::Unit* Whom = nullptr;
        glm::vec2 Place{0};
    };
    enum class Aim { AtFoe, AtNobody };

    // The hit listeners hang on the units that the board holds at this moment, so a test that
    // wants a crowd has to add it before this call. Hits and Victims grow together: the same index
    // in both means the same hit.
    void OpenAndWatch(int skillId, TeamType side = Black) {
        OpenWith(_id = skillId, side);
        for (const Server::Unit& unit : Board.Units)
            Client(&unit).OnSkillHit.Add([this](Ref<Actor>, Ref<ActorBase> victim, int) {
                Hits.push_back(Frame());
                Victims.push_back(victim->Serial());
            });
        _markings.Look = [this](auto*) { Markings.push_back(Frame()); };
        _attacks.Look = [this](auto*) { Attacks.push_back(Frame()); };
        _speeches.Look = [this](auto*) { ++Speeches; };
    }

    // The hero's shot with the skill, and this script in place of the server's.
    void PlayScript(const std::vector<Line>& script, Aim aim = Aim::AtFoe) {
        ShotResult shot = Server::Fling(
            Board, *Hero, aim == Aim::AtFoe ? Foe->Position - Hero->Position : Server::Vector2{1, 0}, {_id});
        // The serial ties the use on the client to its list of results. The lookup in the map
        // creates that list if the server has sent none, so a script can be written for any shot.
        const int serial = shot.active_skill_infos(0).serial();
        Write(script, *(*shot.mutable_skill_results())[serial].mutable_skill_result_infos());
        // This replaces whatever EachFrame a test has set, which is why tests hook in through
        // Watch. LastBusyFrame keeps the last frame at which the use was at work, and stays as it
        // is once the use has gone.
        EachFrame = [&] {
            if (const auto use = Skills().GetActiveSkill(serial); use && use->IsDoing)
                LastBusyFrame = Frame();
            if (Watch)
                Watch();
        };
        PlayTurnUnchecked(shot);
        // The hook refers to the local serial, so it must not outlive this call.
        EachFrame = nullptr;
    }

    static void Write(const std::vector<Line>& script, Steps& steps) {
        steps.Clear();
        for (const Line& line : script) {
            auto* step = steps.Add();
            step->mutable_param()->set_key(static_cast<int>(line.What));
            step->mutable_param()->set_value("10");
            step->set_frame_count(line.Frame);
            step->set_target_serial(line.Whom != nullptr ? line.Whom->Serial : 0);
            step->mutable_position()->set_x(line.Place.x);
            step->mutable_position()->set_y(line.Place.y);
        }
    }

    // Notes from when to when, and where last, an effect shows.
    void WatchEffect(std::string effect) {
        Watch = [this, effect = std::move(effect)] {
            const Ref<SceneObject> parent = ParentOfEffect(effect);
            if (!parent)
                return;
            // Zero stands for not yet seen. The first frame is therefore kept, while the last
            // frame and the place move on as long as the effect shows.
            ShownFrom = ShownFrom != 0 ? ShownFrom : Frame();
            ShownUntil = Frame();
            ShownAt = parent->Transform.WorldPosition();
        };
    }
    float WayTo(const Server::Unit* unit) const { return glm::distance(ShownAt, Client(unit).Position()); }

    std::function<void()> Watch;
    Frames Hits, Markings, Attacks;
    std::vector<int> Victims;
    int Speeches = 0;
    int LastBusyFrame = 0;
    int ShownFrom = 0;
    int ShownUntil = 0;
    glm::vec3 ShownAt{99};

private:
    int _id = 0;
    HeardEvents<EventAttributeType::OnShowSkillMarking> _markings;
    HeardEvents<EventAttributeType::OnSkillAttack> _attacks;
    HeardEvents<EventAttributeType::OnShowSpeechBubble> _speeches;
};

// A skill that goes with a shot, and how many of a crowd it must reach.
struct ShotSkill {
    const char* Name;
    int Id;
    size_t LeastVictims;
};
void PrintTo(const ShotSkill& skill, std::ostream* out) {
    *out << skill.Name;
}

class AreaShotTest : public AreaCaseTest, public testing::WithParamInterface<ShotSkill> {
protected:
    // The list passed in is one of the fixture's and fills while the turn runs. Ten frames after
    // its first entry the client loses the foe: a mark at frame 100 means removal at 110. The
    // reference turns empty with that, so the removal happens once.
    void RemoveTheFoeOnce(const Frames& heard) {
        OpenAndWatch(GetParam().Id);
        const Ref<Actor> foe = &Client(Foe);
        EachFrame = [&] {
            if (foe && !heard.empty() && Frame() >= heard.front() + 10)
                Actors().RemoveMonster(foe);
        };
        ExpectErrors(); // the sync misses it
        PlayTurnUnchecked(Server::Fling(Board, *Hero, {0, 1}, {GetParam().Id}));
        EXPECT_FALSE(foe);
        Logged.ExpectNoErrorsBut({"Actor not found"});
    }
};

// The three added monsters stand around the foe at (0, 4), so a skill that spreads from it finds
// four targets close together. Repeated hits on one victim count once, because the serials go
// through a set.
TEST_P(AreaShotTest, InACrowdItReachesTheNeighboursAsTheServerSays) {
    for (const float x : {-5.f, 5.f})
        Board.Add(White, 931, 10, {x, 4});
    Board.Add(White, 931, 10, {0, 9});
    OpenAndWatch(GetParam().Id);
    PlayTurn(Server::Fling(Board, *Hero, {0, 1}, {GetParam().Id}));
    EXPECT_GE(std::set(Victims.begin(), Victims.end()).size(), GetParam().LeastVictims);
}

TEST_P(AreaShotTest, AfterAShotThatMissesItAgreesWithTheServer) {
    OpenAndWatch(GetParam().Id);
    PlayTurn(Server::Fling(Board, *Hero, {1, 0}, {GetParam().Id}));
    EXPECT_EQ(Markings.size(), GetParam().Id == BogBreath ? 1u : 0u);
}

TEST_P(AreaShotTest, ATargetThatVanishesOnceMarkedDoesNotHoldTheTurn) {
    RemoveTheFoeOnce(Markings);
}

TEST_P(AreaShotTest, NorDoesOneThatVanishesUnderTheAttack) {
    RemoveTheFoeOnce(Attacks);
}

INSTANTIATE_TEST_SUITE_P(
    , AreaShotTest,
    testing::Values(ShotSkill{"BoomShot", PartyPopper, 4}, ShotSkill{"ChainLightning", StaticCling, 4},
                    ShotSkill{"CrossLaser", CompassRose, 4}, ShotSkill{"PoisonArea", BogBreath, 4},
                    ShotSkill{"Tornado", TeacupTwister, 4}, ShotSkill{"ChainFireBall", EmberVolley, 1},
                    ShotSkill{"BulletRush", Cardless::BulletRush, 1},
                    ShotSkill{"SplashOnHitTarget", Cardless::SplashOnHitTarget, 4}),
    [](const auto& info) { return info.param.Name; });

// The marking at 30 is heard, the one at 245 is not, as the volley has started by then. The three
// hits share one frame in the script, yet the throws go out about 30 frames apart, which makes 60
// from the first to the third.
TEST_F(AreaCaseTest, AVolleyMarksOnlyUntilItStartsAndWindsUpOnce) {
    OpenAndWatch(EmberVolley);
    PlayScript({{Key::Marking, 30, Foe},
                {Key::Attack, Calm, Foe},
                {Key::Marking, Calm + 5, FoesMate},
                {Key::Damage, Calm, Foe},
                {Key::Damage, Calm, FoesMate},
                {Key::Damage, Calm, Foe}});
    EXPECT_EQ(Markings, Frames{30});
    EXPECT_EQ(Speeches, 1);
    ASSERT_EQ(Attacks.size(), 3u);
    EXPECT_NEAR(Attacks[2] - Attacks[0], 60, Slack);
    EXPECT_EQ(Victims, (std::vector{Foe->Serial, FoesMate->Serial, Foe->Serial}));
    EXPECT_GT(Hits.front(), Attacks.front() + 10) << "a hit waits for its fireball";
}

TEST_F(AreaCaseTest, AVolleyWithASecondAnimationWindsUpForEveryThrow) {
    RecordOf<Records::ChainFireBall>(EmberVolley).ChainAttackAnimationIndex = 1;
    OpenAndWatch(EmberVolley);
    PlayScript({{Key::Attack, Calm, Foe}, {Key::Damage, Calm, Foe}, {Key::Damage, Calm, Foe}});
    EXPECT_EQ(Speeches, 2);
    ASSERT_EQ(Attacks.size(), 2u);
    EXPECT_NEAR(Attacks[1] - Attacks[0], 30 + 18, Slack);
}

// Five hits are more than the record has fireballs for. The surplus is logged as an error, but
// each hit still reaches its victim.
TEST_F(AreaCaseTest, HitsBeyondTheFireballsLandAllTheSame) {
    OpenAndWatch(EmberVolley);
    ExpectErrors();
    PlayScript(std::vector<Line>(5, {Key::Damage, Calm, Foe}));
    EXPECT_EQ(Hits.size(), 5u);
    EXPECT_TRUE(Logged.Has("Invalid MissileIndex"));
}

TEST_F(AreaCaseTest, LightningHopsOnFromItsVictimAfterARestEvenIfTheShotMissed) {
    OpenAndWatch(StaticCling);
    glm::vec3 secondStart{99};
    Watch = [&] {
        if (const auto bolt = ParentOfEffect("Lightning"); bolt && Hits.size() == 1 && secondStart.x == 99)
            secondStart = bolt->Transform.WorldPosition();
    };
    PlayScript({{Key::Attack, Calm, Foe}, {Key::Damage, Calm, Foe}, {Key::Damage, Calm + 1, FoesMate}},
               Aim::AtNobody);
    ASSERT_EQ(Victims, (std::vector{Foe->Serial, FoesMate->Serial}));
    // The script puts the hits one frame apart. The client lets more than 16 pass, since the
    // second bolt sets out from the first victim after a rest.
    EXPECT_GT(Hits[1] - Hits[0], 12 + 4);
    EXPECT_LT(glm::distance(secondStart, Client(Foe).Position()), 2);
    EXPECT_TRUE(Markings.empty());
}

TEST_F(AreaCaseTest, LightningWithoutAProjectileStillStrikes) {
    OpenAndWatch(StaticCling);
    RecordOf<Records::ChainLightning>(StaticCling).ActiveMoveObject = nullptr;
    PlayScript({{Key::Damage, 50, Foe}, {Key::Damage, 90, FoesMate}, {Key::SkillEnd, Calm}});
    EXPECT_EQ(Hits, (Frames{50, 90}));
    EXPECT_NEAR(LastBusyFrame, Calm, 1);
}

// With no step in the script and nobody struck, there is neither a victim nor a place to go by, so
// the blast goes off where the hero is.
TEST_F(AreaCaseTest, ABlastWithoutVictimOrScriptGoesOffOnItsOwner) {
    OpenAndWatch(PartyPopper);
    WatchEffect("Popper");
    PlayScript({}, Aim::AtNobody);
    EXPECT_LT(WayTo(Hero), 0.5);
    EXPECT_TRUE(Markings.empty());
}

TEST_F(AreaCaseTest, ABlastAtHomeIgnoresWhoIsStruck) {
    RecordOf<Records::BoomShot>(PartyPopper).BoomPosition = Records::BoomShot::BoomPositionType::MySummoner;
    OpenAndWatch(PartyPopper);
    WatchEffect("Popper");
    PlayScript({{Key::Attack, Calm}});
    EXPECT_LT(WayTo(Board.Summoner(Black)), 0.5);
    EXPECT_NEAR(ShownFrom, Calm + WindUp, Slack);
    EXPECT_TRUE(Markings.empty());
}

TEST_F(AreaCaseTest, ABlastOfNoDurationEndsWithItsLastHit) {
    RecordOf<Records::BoomShot>(PartyPopper).AliveTime = 0;
    OpenAndWatch(PartyPopper);
    PlayScript({{Key::Attack, Calm, Foe}, {Key::Damage, Calm + 90, Foe}});
    EXPECT_EQ(Hits, Frames{Calm + 90});
    EXPECT_NEAR(LastBusyFrame, Calm + 90, 1);
}

// The whirl shows for 1.9 seconds, or 114 frames, and does not wait for the steps at 900. The hit
// at 290 keeps its frame; the one at 900 would come too late and is dealt as the whirl goes.
TEST_F(AreaCaseTest, AWhirlLastsOnItsFirstVictimAndTakesLateHitsAlong) {
    OpenAndWatch(TeacupTwister);
    WatchEffect("Whirlwind");
    PlayScript({{Key::Attack, Calm, Foe},
                {Key::SkillEnd, 900},
                {Key::Damage, Calm + 50, Foe},
                {Key::Damage, 900, Foe}});
    EXPECT_LT(WayTo(Foe), 0.5);
    EXPECT_NEAR(ShownUntil - ShownFrom, (1.5 + 0.4) * 60, Slack);
    ASSERT_EQ(Hits.size(), 2u);
    EXPECT_EQ(Hits[0], Calm + 50);
    EXPECT_NEAR(Hits[1], ShownUntil, 2);
}

TEST_F(AreaCaseTest, ACarriedWhirlRisesAtItsOwnerAsTheServerReckons) {
    // The move object borrowed from the lightning makes this a carried whirl, which rises at the
    // hero instead of the victim. The foe starts 12 away from there, so the radius is widened to
    // 30 to reach it.
    RecordOf<Records::Tornado>(TeacupTwister).ActiveMoveObject =
        RecordOf<Records::ChainLightning>(StaticCling).ActiveMoveObject;
    RecordOf<Records::Tornado>(TeacupTwister).Radius = 30;
    OpenAndWatch(TeacupTwister);
    WatchEffect("Whirlwind");
    EachFrame = Watch;
    PlayTurn(Server::Fling(Board, *Hero, {0, 1}, {TeacupTwister}));
    EXPECT_FALSE(Hits.empty());
    EXPECT_LT(WayTo(Hero), 0.5);
    EXPECT_NEAR(ShownUntil - ShownFrom, 1.5 * 60, Slack);
}

TEST_F(AreaCaseTest, BeamsPointTheSameWayForWhiteAndTheFirstToGoOutEndsThePlay) {
    auto& lasers = RecordOf<Records::CrossLaser>(CompassRose).LaserInfos;
    lasers = {lasers[1], lasers[0]}; // east, north
    lasers[0]->StartTime = 0;
    OpenAndWatch(CompassRose, White);
    WatchEffect("StarBeam");
    glm::vec3 heading{0};
    // Wraps the hook of WatchEffect instead of replacing it. The inner call has to come first, as
    // it sets the ShownFrom that the next line compares.
    Watch = [&, watch = Watch] {
        watch();
        if (Frame() == ShownFrom)
            heading = ParentOfEffect("StarBeam")->Transform.Forward();
    };
    PlayScript({{Key::Attack, Calm, Foe}});
    EXPECT_NEAR(heading.x, 1, 0.001);
    EXPECT_LT(WayTo(Foe), 0.5);
    ASSERT_EQ(Attacks.size(), 1u);
    EXPECT_NEAR(Attacks[0], Calm + WindUp, 3);
    EXPECT_NEAR(ShownFrom - Attacks[0], 6 + 1, 3) << "the summoner's delay passes twice";
    EXPECT_NEAR(LastBusyFrame - ShownFrom, 0.8 * 60, 3);
}

TEST_F(AreaCaseTest, ACrossWithoutBeamsEndsWithItsLastHit) {
    RecordOf<Records::CrossLaser>(CompassRose).LaserInfos.clear();
    OpenAndWatch(CompassRose);
    PlayScript({{Key::Attack, Calm, Foe}, {Key::Damage, Calm + 40, Foe}});
    EXPECT_EQ(Hits, Frames{Calm + 40});
    EXPECT_NEAR(LastBusyFrame, Calm + 40, 1);
}

class BulletTest : public AreaCaseTest, public testing::WithParamInterface<bool> {};

// The collision at 250 lies between the two positions. A bullet removed there is last seen at (3,
// 0, 1); one that is kept goes on to (3, 0, 9) and shows until the splash is over at 260 + 42 =
// 302. The SkillEnd step at 261 does not cut the splash short. The y of a scripted place is the
// world's z.
TEST_P(BulletTest, ItGoesItsWayAndShowsAsLongAsTheRecordSays) {
    const bool isRemoved = GetParam();
    RecordOf<Records::BulletRush>(Cardless::BulletRush).RemoveBulletEffectAfterCollision = isRemoved;
    OpenAndWatch(Cardless::BulletRush);
    WatchEffect("Anchor");
    PlayScript({{Key::Attack, Calm, Foe},
                {Key::DummyPosition, Calm + 5, nullptr, {3, 1}},
                {Key::OnRushTargetCollided, Calm + 10, Foe},
                {Key::DummyPosition, Calm + 15, nullptr, {3, 9}},
                {Key::OnRushSplashStart, Calm + 20},
                {Key::SkillEnd, Calm + 21}});
    const int splashEnd = Calm + 20 + 42;
    EXPECT_NEAR(LastBusyFrame, splashEnd, 3);
    EXPECT_NEAR(ShownUntil, isRemoved ? Calm + 10 : splashEnd, 3);
    EXPECT_EQ(ShownAt, glm::vec3(3, 0, isRemoved ? 1 : 9));
}

INSTANTIATE_TEST_SUITE_P(RemovedAtTheCollision, BulletTest, testing::Bool());

// The hits are taken in the order of the list. After the one at 243 the next asks for 242, a frame
// already past, so it is not dealt and blocks the one at 244. The use still ends, 42 frames after
// the second splash at 260.
TEST_F(AreaCaseTest, ASplashHitThatIsLateIsLostWithAllBehindIt) {
    OpenAndWatch(Cardless::SplashOnHitTarget);
    PlayScript({{Key::Active, Calm, Foe},
                {Key::Active, Calm + 20, Foe},
                {Key::Damage, Calm + 3, Foe},
                {Key::Damage, Calm + 2, Foe},
                {Key::Damage, Calm + 4, Foe}});
    EXPECT_EQ(Hits, Frames{Calm + 3});
    EXPECT_EQ(Speeches, 1);
    EXPECT_NEAR(LastBusyFrame, Calm + 20 + 42, 3) << "the splashes count, not the markings";
}

// The hit on the foe's mate at 240 falls within the turn and is not dealt; the one between the
// turns is.
TEST_F(AreaCaseTest, ABogLiesWhereTheServerSaysAndDealsOnlyHitsBetweenTheTurns) {
    OpenAndWatch(BogBreath);
    WatchEffect("AreaBog");
    PlayScript(
        {{Key::Attack, Calm, Foe, {5, -2}}, {Key::Damage, Calm, FoesMate}, {Key::Damage, BetweenTurns, Foe}});
    EXPECT_EQ(ShownAt, glm::vec3(5, 0, -2));
    EXPECT_NEAR(ShownFrom, Calm + WindUp, Slack);
    EXPECT_EQ(Victims, std::vector{Foe->Serial});
}

// The changed record lets the bog be cast at once on a monster of the hero's side. There it lies
// without being at work: the use exists, but IsDoing is false. Once its owner has died and been
// cleaned up, use and effect are both gone.
TEST_F(AreaCaseTest, AnInstantBogLiesAtItsOwnerAndMayEndWithIt) {
    auto& record = RecordOf<Records::PoisonArea>(BogBreath);
    record.InstantSkillTypes = {Common::Types::InstantSkillType::MyTeam_Monster};
    record.IsFinishWhenDead = true;
    OpenAndWatch(BogBreath);
    OnScript = [](Steps& steps) { Write({{Key::Attack}}, steps); };
    UseSkill(Pick::Mate);
    ASSERT_TRUE(Shows("AreaBog"));
    EXPECT_EQ(ParentOfEffect("AreaBog")->Transform.WorldPosition(), Client(Mate).Position());
    EXPECT_FALSE(Use()->IsDoing);

    Client(Mate).Suicide();
    Actors().CleanUp(White);
    EXPECT_FALSE(Use());
    EXPECT_FALSE(Shows("AreaBog"));
}

TEST_F(AreaCaseTest, TheTurnWaitsForBlastsThatOutliveTheirScript) {
    OpenAndWatch(StarVolley);
    WatchEffect("StarBlast");
    EachFrame = Watch;
    int end = 0;
    // Notes when the server's script ends. The check below that this is above 0 proves that the
    // script had such a step, without which the comparison after it would mean nothing.
    OnScript = [&](const Steps& steps) {
        for (const auto& step : steps)
            if (step.param().key() == static_cast<int>(Key::SkillEnd))
                end = step.frame_count();
    };
    UseSkill(Pick::WithShot);
    PlayOneTurn();
    ASSERT_GT(end, 0);
    EXPECT_GT(ShownUntil - end, 0.5 * 60);
}

TEST_F(AreaCaseTest, AMissileThatOutlivesItsScriptStillLeavesItsArea) {
    OpenAndWatch(Cardless::LockOnMissileWithDamageArea);
    PlayScript({{Key::Attack, 1, Foe}, {Key::LockOnTarget, 2, Foe}, {Key::EndFrame, 2}, {Key::SkillEnd, 3}});
    EXPECT_FALSE(Shows("FireMissile"));
    EXPECT_TRUE(Shows("AreaBog"));
}

// The LockOnTarget step names nobody and is written with serial 0, so no missile flies, and the
// line has to go when the shot ends.
TEST_F(AreaCaseTest, ALockOnLineEndsWithItsShotAlsoWhenNoMissileFlew) {
    OpenAndWatch(Cardless::LockOnMissileWithDamageArea);
    PlayScript({{Key::Attack, 1, Foe}, {Key::LockOnTarget, 2}, {Key::SkillEnd, 3}});
    EXPECT_FALSE(IsShown("LockOn"));
}

// The Damage step shares frame 1 with the Attack, yet planting the rod deals nothing and just puts
// the mark on the foe. The final count of one attack shows that the end of the use sends no
// second.
TEST_F(AreaCaseTest, ARodDoesNotStrikeAsItIsPlantedAndGoesWithItsTarget) {
    OpenAndWatch(Cardless::LightningRod);
    OnScript = [&](Steps& steps) { Write({{Key::Attack, 1, Foe}, {Key::Damage, 1, Foe}}, steps); };
    UseSkill(Pick::Foe);
    EXPECT_TRUE(Hits.empty());
    EXPECT_TRUE(Shows("MarkTarget", Foe));

    Client(Foe).Suicide();
    Actors().CleanUp(White);
    EXPECT_FALSE(Use());
    EXPECT_FALSE(Shows("MarkTarget"));
    EXPECT_EQ(Attacks.size(), 1u);
}

}
