/*
 * Puts each kind in one table through the same tests, on the scripts that the server writes and on
 * damaged ones. A plain run opens the duel, counts the effects at rest, starts to watch, plays two
 * whole uses and compares the deeds seen with the table's row; then the effects are counted again.
 * The other tests cut uses off, spoil their scripts or take parts out of their records, and mostly
 * ask that the turn still ends, so they switch off the comparison with the server.
 */
#include "foundation/events/battle/MonsterEvents.h"
#include "foundation/events/battle/SkillEvents.h"
#include "tests/battle/kinds/skills/SkillDuelTest.h"
#include "tests/practice/support/CardlessKinds.h"
#include "tests/practice/support/ContraryTables.h"
#include "tests/support/GameData.h"
#include "tests/support/HeardEvents.h"
#include "tests/support/OptionalParts.h"

#include <set>

namespace {

using namespace Engine;
using Battle::Actor;
using Battle::ActorBase;
using Events::EventAttributeType;
using Pick = SkillDuelTest::Pick;
namespace Cardless = Server::Cardless;

// What a use is seen to do.
enum Deed { OwnerStrikes, SummonerStrikes, Heals, Shields, Marks };

struct Kind {
    std::string Name;
    int Id;
    Pick On;
    int TurnEnds; // of either side, until the use is over; 0 for one that stays
    std::set<Deed> Does;
    std::string Look; // an effect that it shows; any when empty
    int FilmedTurn = 0;
    int FirstFilmedFrame = 10;
    int FilmEvery = 12;
};
void PrintTo(const Kind& kind, std::ostream* out) {
    *out << kind.Name;
}

// clang-format off
const Kind Kinds[] = {
    {"StatusDelta",       90001, Pick::WithShot, 1, {},                        "AuraPower"},
    {"Shield",            90003, Pick::Hero,     1, {Shields},                 "Shield"},
    {"MiracleVision",     90007, Pick::Summoner, 0, {},                        "AuraSight"},
    {"CountDownBomb",     90009, Pick::Hero,     4, {Marks, OwnerStrikes},     "FireExplosion", 3, 135, 7},
    {"ChangeSize",        90010, Pick::WithShot, 4, {Marks, Heals},            "Grow", 0, 1, 8},
    {"SealComboAction",   90011, Pick::WithShot, 3, {Marks, OwnerStrikes},     "ShadowBlast", 0, 135, 7},
    {"LockOnMissile",     90013, Pick::WithShot, 1, {Marks, SummonerStrikes},  "StarMissile", 0, 160, 14},
    {"HomingMissile",     90017, Pick::WithShot, 1, {SummonerStrikes},         "Butterfly", 0, 160},
    {"LightningManSkill", 90100, Pick::WithShot, 1, {},                        "AuraCharge"},
    {"AlchemistSkill",    90101, Pick::WithShot, 3, {Heals},                   "AreaTonic", 0, 20, 14},
    {"PiratesSkill",      90102, Pick::WithShot, 3, {Marks, SummonerStrikes},  "Anchor", 2, 160, 10},
    {"HpDrain",           90103, Pick::WithShot, 1, {Heals},                   "Bats", 0, 10, 26},
    {"BoomShot",          90002, Pick::WithShot, 1, {Marks, OwnerStrikes},     "Popper", 0, 155, 6},
    {"ChainLightning",    90004, Pick::WithShot, 1, {Marks, OwnerStrikes},     "Lightning", 0, 160, 8},
    {"CrossLaser",        90005, Pick::WithShot, 1, {Marks, SummonerStrikes},  "StarBeam", 0, 160},
    {"PoisonArea",        90006, Pick::WithShot, 5, {Marks, OwnerStrikes},     "AreaBog", 0, 150},
    {"Tornado",           90008, Pick::WithShot, 1, {Marks, OwnerStrikes},     "Whirlwind", 0, 150, 18},
    {"ChainFireBall",     90012, Pick::WithShot, 1, {Marks, OwnerStrikes},     "FireMissile", 0, 160, 14},

    {"BulletRush",           Cardless::BulletRush,           Pick::WithShot, 1, {Marks, SummonerStrikes}, "StarBlast"},
    {"SplashOnHitTarget",    Cardless::SplashOnHitTarget,    Pick::WithShot, 1, {Marks, SummonerStrikes}, "StarBlast"},
    {"LightningRod",         Cardless::LightningRod,         Pick::Foe,      3, {Marks, SummonerStrikes}, "SparkHit"},
    {"TrollPotion",          Cardless::TrollPotion,          Pick::Hero,     0, {Heals},                  ""},
    {"NextTurn",             Cardless::NextTurn,             Pick::WithShot, 1, {},                       ""},
    {"PickMonsterHeal",      Cardless::PickMonsterHeal,      Pick::Mate,     1, {Heals},                  "AuraGuard"},
    {"DelayedComboAction",   Cardless::DelayedComboAction,   Pick::WithShot, 1, {},                       "AuraPower"},
    {"ExposeWeakpoint",      Cardless::ExposeWeakPoint,      Pick::WithShot, 1, {},                       ""},
    {"KillStack",            Cardless::KillStack,            Pick::Hero,     0, {Marks},                  ""},
    {"Betray",               Cardless::Betray,               Pick::Foe,      1, {Marks},                  "AuraVenom"},
    {"GravityArea",          Cardless::GravityArea,          Pick::Hero,     3, {OwnerStrikes},           "AreaBog"},
    {"LockPosition",         Cardless::LockPosition,         Pick::Foe,      3, {},                       "MarkTarget"},
    {"MonsterCounterAction", Cardless::MonsterCounterAction, Pick::Hero,     3, {Shields, OwnerStrikes},  "AuraGuard"},
    {"SwitchPosition",       Cardless::SwitchPosition,       Pick::Mate,     1, {},                       "AuraPower"},
    {"RestorePosition",      Cardless::RestorePosition,      Pick::WithShot, 1, {Heals},                  "Shrink"},
    {"LockOnLaser",          Cardless::LockOnLaser,          Pick::WithShot, 1, {Marks, SummonerStrikes}, "StarBeam"},
    {"MultiLockOnLaser",     Cardless::MultiLockOnLaser,     Pick::WithShot, 1, {Marks, SummonerStrikes}, "StarBeam"},
    {"LockOnComboAction",    Cardless::LockOnComboAction,    Pick::Foe,      1, {Marks},                  "AuraPower"},
    {"CounterAction",        Cardless::CounterAction,        Pick::Summoner, 3, {SummonerStrikes},        "SparkMissile"},
    {"LockOnMissileWithDamageArea", Cardless::LockOnMissileWithDamageArea,
                                                             Pick::WithShot, 3, {Marks, SummonerStrikes}, "AreaBog"},
};
// clang-format on

class SkillKindTest : public SkillDuelTest, public testing::WithParamInterface<Kind> {
protected:
    // Gathers deeds from the client's own events, not from the script, so a step that the client
    // passes over leaves its deed out. Hits are told apart by whether the striker is a summoner.
    void Watch() {
        _hp.Look = [this](Events::EventParamType* record) {
            const auto& change = dynamic_cast<Events::OnChangeActorHpParam&>(*record);
            if (change.DeltaHp > 0)
                Deeds.insert(Heals);
            if (change.Shield > 0)
                Deeds.insert(Shields);
        };
        _marks.Look = [this](auto*) { Deeds.insert(Marks); };
        for (const Server::Unit& unit : Board.Units)
            Client(&unit).OnSkillHit.Add([this](Ref<Actor> striker, Ref<ActorBase>, int) {
                Deeds.insert(striker->IsSummoner() ? SummonerStrikes : OwnerStrikes);
            });
        // Looks for the effect at every fourth frame until it has been seen once, so an effect
        // that shows for fewer than four frames can slip through.
        EachFrame = [this] { WasSeen = WasSeen || (Frame() % 4 == 0 && Shows(GetParam().Look)); };
    }

    // From its use to the next turn of its side after its end.
    void PlayOneUse() {
        // Plays at least TurnEnds turns and then on until the hero's side is to shoot again. A
        // kind with 3 gets turns 0 to 2 and, as the foe would be next, turn 3 as well. One with 0
        // counts as 1 and gets two turns. The use must exist after each turn before the last of
        // TurnEnds: with 3, after turns 0 and 1 but not after 2.
        const Kind& kind = GetParam();
        UseSkill(kind.On);
        for (int turn = 0; turn < std::max(kind.TurnEnds, 1) || Board.Turn != Hero->Team; ++turn) {
            // The exchange is reached on the filmed turn alone and lets it be filmed once, so the
            // second use of a test is not filmed again.
            if (turn == kind.FilmedTurn && !std::exchange(_wasFilmed, true))
                Film("Skill" + kind.Name, kind.FirstFilmedFrame, kind.FilmEvery, 7);
            PlayOneTurn();
            if (MustAgree)
                EXPECT_EQ(bool(Use()), kind.TurnEnds == 0 || turn + 1 < kind.TurnEnds)
                    << "after turn " << turn;
        }
    }

    // Ends the uses on both sides. If the server kept its own, it would go on writing results for
    // uses that the client no longer has.
    void EndAllUses() {
        Arena().ForceEndAllSkills();
        for (Server::SkillUse& use : Board.Uses)
            use.IsOver = true;
        Server::DropEndedSkills(Board);
    }

    // Until the buffs and shields that a use has left are gone, at a turn of the hero.
    int EffectsAtRest() {
        const auto isPlain = [](const Server::Unit& unit) { return unit.Buffs.empty() && unit.Shield == 0; };
        // Stops after eight turns even if a buff or shield is still there, so one that stays for
        // good cannot loop forever; its effects are then part of the count.
        for (int turns = 0;
             turns < 8 && (Board.Turn != Hero->Team || !std::ranges::all_of(Board.Units, isPlain)); ++turns)
            PlayOneTurn();
        Wait(3);
        return PlayingEffects();
    }

    void ExpectTwoUsesAsTold(TeamType side) {
        OpenWith(GetParam().Id, side);
        // The count before the first use is the measure for the one at the end. Fewer effects are
        // allowed then, as some that played at the start may have run out meanwhile.
        const int effectsBefore = EffectsAtRest();
        Watch();
        for (const char* use : {"first use", "second use"}) {
            SCOPED_TRACE(use);
            Deeds.clear();
            WasSeen = false;
            PlayOneUse();
            EXPECT_EQ(Deeds, GetParam().Does);
            EXPECT_TRUE(WasSeen) << GetParam().Look;
        }
        if (GetParam().TurnEnds == 0)
            EndAllUses();
        EXPECT_LE(EffectsAtRest(), effectsBefore);
    }

    std::set<Deed> Deeds;
    bool WasSeen = false;

private:
    HeardEvents<EventAttributeType::OnChangeActorHp> _hp;
    HeardEvents<EventAttributeType::OnShowSkillMarking> _marks;
    bool _wasFilmed = false;
};

TEST_P(SkillKindTest, DoesWhatTheServerSaysAndLeavesNothingBehind) {
    ExpectTwoUsesAsTold(Black);
}

TEST_P(SkillKindTest, DoesSoForTheOpponentToo) {
    ExpectTwoUsesAsTold(White);
}

TEST_P(SkillKindTest, DoesSoOnContraryTablesToo) {
    LoadGameData(Server::Contrary::Files());
    // The board is made anew after the tables are loaded, so that it holds nothing reckoned from
    // the former ones.
    Board = Server::EmptyBoard();
    ExpectTwoUsesAsTold(Black);
}

// As a stage that is reset does to it, in mid-shot or while it waits for a later turn.
TEST_P(SkillKindTest, OneThatIsCutOffTakesItsIconsAway) {
    OpenWith(GetParam().Id);
    std::set<int> marked;
    HeardEvents<EventAttributeType::OnShowSkillMarking> marks;
    // A serial enters the set when its marking is shown and leaves it when an attack on it is
    // announced. An empty set after the cut therefore means that the end of the use has also
    // announced an attack for each target still marked.
    marks.Look = [&](auto* mark) {
        marked.insert(dynamic_cast<Events::OnShowSkillMarkingParam&>(*mark).Serial);
    };
    HeardEvents<EventAttributeType::OnSkillAttack> attacks;
    attacks.Look = [&](auto* attack) {
        marked.erase(dynamic_cast<Events::OnSkillAttackParam&>(*attack).TargetSerial);
    };
    MustAgree = false;
    for (const bool isInMidShot : {true, false}) {
        SCOPED_TRACE(isInMidShot ? "in mid-shot" : "after it");
        // In the first round the uses end at the first frame with an open marking; in the second
        // the turn runs through and they end after it. The last turn of each round gives the foe
        // its shot, so that the hero is on turn for the next.
        EachFrame = [&] {
            if (isInMidShot && !marked.empty())
                EndAllUses();
        };
        UseSkill(GetParam().On);
        PlayOneTurn();
        EndAllUses();
        EXPECT_TRUE(marked.empty());
        PlayOneTurn();
    }
}

TEST_P(SkillKindTest, NoIncompleteScriptHoldsTheTurn) {
    OpenWith(GetParam().Id);
    std::set<int> keys;
    // The first use runs unspoiled and collects the keys that this kind's script really has. Each
    // of them adds one more spoiled script, from which all steps with that key are taken: keys A
    // and B make two on top of the three fixed ones.
    OnScript = [&](Steps& steps) {
        for (const auto& step : steps)
            keys.insert(step.param().key());
    };
    PlayOneUse();

    std::map<std::string, std::function<void(Steps&)>> faults = {
        {"names nobody",
         [](Steps& steps) {
             for (auto& step : steps)
                 step.set_target_serial(999);
         }},
        {"has no numbers",
         [](Steps& steps) {
             for (auto& step : steps)
                 step.mutable_param()->set_value("x");
         }},
        {"has a step too many",
         [](Steps& steps) { steps.Add()->mutable_param()->set_key(int(Key::Arrive)); }},
    };
    for (const int key : keys)
        faults["lacks key " + std::to_string(key)] = [key](Steps& steps) {
            steps.erase(std::remove_if(steps.begin(), steps.end(),
                                       [&](auto& step) { return step.param().key() == key; }),
                        steps.end());
        };
    if (GetParam().Name == "ChainFireBall") // it complains of a step after its last projectile
        ExpectErrors();
    MustAgree = false;
    for (const auto& [name, fault] : faults) {
        SCOPED_TRACE("The script " + name);
        EndAllUses();
        OnScript = fault;
        // The lifetime of the use is not judged here, as MustAgree is off. A fatal failure inside
        // a helper leaves just that helper, so this check is needed to stop the test as well.
        ASSERT_NO_FATAL_FAILURE(PlayOneUse());
    }
}

TEST_P(SkillKindTest, NoPartThatTablesMayLeaveOutHoldsTheTurn) {
    OpenWith(GetParam().Id);
    MustAgree = false;
    if (GetParam().Name == "ChainFireBall") // it complains of hits without a projectile
        ExpectErrors();
    for (const OptionalPart& part : OptionalPartsOf(RecordOf<Skill::SkillImpl::Record>(GetParam().Id))) {
        SCOPED_TRACE(part.Name);
        EndAllUses();
        // Takes the skill from the side and gives it back, so that each round begins with a skill
        // newly added on the client. Black is the side that OpenWith uses when none is named.
        Skills().RemoveTeamSkill(Black, GetParam().Id);
        Skills().AddTeamSkill(Black, GetParam().Id, 1);
        // The server has scripted it with the part.
        std::optional<LeftOut> without;
        // Both hooks are needed: a cast at once goes through OnScript alone, while a shot without
        // any results goes through OnShot alone. The holder is dropped after the cast and after
        // every turn, so that the server writes its next script without one in force.
        OnScript = [&](Steps&) { without.emplace(part); };
        OnShot = [&](ShotResult&) { without.emplace(part); };
        UseSkill(GetParam().On);
        without.reset();
        do {
            ASSERT_NO_FATAL_FAILURE(PlayOneTurn());
            without.reset();
        } while (Board.Turn != Hero->Team);
    }
}

// Without positions and hits the shooter stays where it is and strikes nobody. A skill that waits
// for the flight or for a collision must still let the turn end.
TEST_P(SkillKindTest, AShooterThatNeverSetsOutDoesNotHoldTheTurn) {
    OpenWith(GetParam().Id);
    UseSkill(GetParam().On);
    OnShot = [](ShotResult& shot) {
        shot.clear_positions();
        shot.clear_hit_infos();
    };
    MustAgree = false;
    PlayOneTurn();
}

TEST_P(SkillKindTest, EndedFromOutsideInMidShotItLeavesNothingBehind) {
    OpenWith(GetParam().Id);
    const int effectsBefore = EffectsAtRest();
    MustAgree = false;
    // Ends the uses from within a frame, as soon as the kind's effect is found. Use is empty from
    // then on, so this does not repeat for the same use. The checks below make sure that the hero
    // is neither left hidden nor left at a changed size.
    const auto endWhenSeen = [&] {
        if (Use() && Frame() > 1 && Shows(GetParam().Look))
            EndAllUses();
    };
    EachFrame = endWhenSeen;
    PlayOneUse();
    EXPECT_FALSE(Use());
    EXPECT_LE(EffectsAtRest(), effectsBefore);
    EXPECT_TRUE(Client(Hero).CurrentModel()->IsShownInScene());
    EXPECT_FLOAT_EQ(Client(Hero).DefenseSize(), Hero->Size);
}

// The names become part of the test names, so each row of the table needs its own, made of
// letters, digits and underscores.
INSTANTIATE_TEST_SUITE_P(, SkillKindTest, testing::ValuesIn(Kinds),
                         [](const auto& info) { return info.param.Name; });

}
