/*
 * Runs every row of a table of family, record class and card through the same battles, scripted by
 * a server-side Board and played by the client's actors. Each test calls OpenWithCardOn first,
 * then NextShot for every turn, which resets both sides and finds a shot that sets the card's
 * action off. The shot is played whole, with its script spoilt, with parts of the card's record
 * left out, with the other actors removed, or with the action cut off midway. Agreement is checked
 * while the turn plays, and exceptions and leftover effects are looked for afterwards.
 */
#include "foundation/core/Debug.h"
#include "protocol/battle/AutoAction.h"
#include "staticdata/records/battle/BattleConstants.h"
#include "staticdata/records/battle/actions/AutoActionInfo.h"
#include "staticdata/records/battle/actions/ComboActionInfo.h"
#include "staticdata/records/battle/actions/SlingActionInfo.h"
#include "tests/battle/kinds/actions/ScriptFlaws.h"
#include "tests/battle/kinds/support/ServedArenaTest.h"
#include "tests/battle/support/ActionControllerOf.h"
#include "tests/practice/support/CardlessKinds.h"
#include "tests/practice/support/ContraryTables.h"
#include "tests/support/GameData.h"
#include "tests/support/OptionalParts.h"

#include <fmt/format.h>

#include <sstream>

namespace {

using Server::ActionFamily;
using enum ActionFamily;
namespace Cardless = Server::Cardless;
namespace Wire = Common::Protocol::Battle;

// One row of the table, and the parameter of the suite.
struct Kind {
    ActionFamily Family;
    std::string Record; // its class
    int Card;

    // The card's number keeps names apart where a class occurs twice in a family: "SlingBomb909"
    // and "SlingBomb939". The strings follow the numeric values of the families.
    std::string Name() const {
        return fmt::format("{}{}{}", std::array{"Combo", "Sling", "Auto"}[int(Family)], Record, Card);
    }
};
void PrintTo(const Kind& kind, std::ostream* out) {
    *out << kind.Name();
}

// Record must equal the last part of the class name of the card's record, or OpenWithCardOn fails.
// One card may serve several families, as 927 does in all three.
const Kind Kinds[] = {
    {Combo, "Rush", 911},
    {Combo, "NearRush", 910},
    {Combo, "NearPenetrateRush", 932},
    {Combo, "LockOnRush", 931},
    {Combo, "Slash", 926},
    {Combo, "ChainSlash", 927},
    {Combo, "Grab", 909},
    {Combo, "Laser", 935},
    {Combo, "NearLaser", 916},
    {Combo, "LockOnLaser", 917},
    {Combo, "AddBuff", 913},
    {Combo, "Acceleration", 923},
    {Combo, "TargetHeal", 933},
    {Combo, "MpGain", Cardless::MpGainCombo},
    {Combo, "PushArea", 939},
    {Combo, "LockOnSummonMinion", 921},
    {Combo, "Missile", 908},
    {Combo, "NearMissile", 914},
    {Combo, "LockOnMissile", Cardless::LockOnMissileCombo},
    {Combo, "MultiLockOnMissile", 919},
    {Combo, "HomingMissile", 912},
    {Combo, "Bomb", 920},
    {Combo, "SlingMissile", Cardless::SlingMissileCombo},

    {Sling, "Rush", 911},
    {Sling, "PenetrateRush", 932},
    {Sling, "Slash", 910},
    {Sling, "ChainSlash", 927},
    {Sling, "GrabMove", 919},
    {Sling, "Laser", 916},
    {Sling, "LockOnLaser", 920},
    {Sling, "TouchAddBuff", 926},
    {Sling, "ShotMonster", 931},
    {Sling, "GiveShield", 913},
    {Sling, "TargetHeal", 917},
    {Sling, "MpGain", 933},
    {Sling, "PushArea", 923},
    {Sling, "SummonMinion", 921},
    {Sling, "Missile", 908},
    {Sling, "Missile", 935},
    {Sling, "LockOnMissile", 914},
    {Sling, "HomingMissile", 912},
    {Sling, "Bomb", 909},
    {Sling, "Bomb", 939},

    {Auto, "IntervalActionChainSlash", 927},
    {Auto, "IntervalActionAutoTargetHeal", 917},
    {Auto, "IntervalActionBomb", 933},
    {Auto, "IntervalActionLaser", 935},
    {Auto, "IntervalActionHomingMissile", 939},
};

// An action that throws is ended by its controller, and only the log tells: an error that begins with the
// class of the exception, or with the routine that it ended, and a colon.
bool HasException(const CaughtLog& log) {
    // An error reads as its level, then the message, so the second word is the one to test.
    // "[error] SomeClass: text" counts, and an error without a second word does not.
    return std::ranges::any_of(log.Errors(), [](const std::string& error) {
        std::istringstream words(error);
        std::string level, first;
        return words >> level >> first && first.ends_with(':');
    });
}

TEST(ActionKindLog, ExceptionsOfEveryClassAreToldFromComplaints) {
    const auto isSeen = [](const auto& exception) {
        const CaughtLog log;
        Debug::LogException(exception);
        return HasException(log);
    };
    // One class of the engine's and one of the standard library's, as both must be recognised by
    // the form of the message alone.
    EXPECT_TRUE(isSeen(Engine::MissingObject("Actor is missing")));
    EXPECT_TRUE(isSeen(std::out_of_range("vector")));
    const CaughtLog log;
    // Here the colon is a word by itself near the end, and the word tested is "BuffInfo".
    Debug::LogError("BuffInfo not found, Id : 7");
    EXPECT_FALSE(HasException(log));
}

// What every kind must stand: its card's shots as the server scripts them, for either side, and such a shot
// with its script spoilt.
class ActionKindTest : public ServedArenaTest, public testing::WithParamInterface<Kind> {
protected:
    // The card among hurt team-mates and enemies that survive it. Only its side has turns.
    void OpenWithCardOn(TeamType team) {
        constexpr int Partner = 913; // its own actions hurt nobody
        // White gets every place negated, so both sides meet the same situation: (2.2, -3) becomes
        // (-2.2, 3).
        const auto add = [&](TeamType side, int id, Server::Vector2 place) {
            return Board.Add(side, id, 1, team == Black ? place : place * -1).Serial;
        };
        // A combo needs a team-mate to touch the card, so the card waits ahead of its partner.
        // Otherwise the card shoots from behind.
        const bool isTouched = GetParam().Family == Combo;
        const Server::Vector2 behind(0, -9), ahead(2.2f, -3);
        CardSerial = add(team, GetParam().Card, isTouched ? ahead : behind);
        _partnerSerial = add(team, Partner, isTouched ? behind : ahead);
        _nearEnemySerial = add(Server::Other(team), 908, {-4, 3});
        add(Server::Other(team), 916, {2, 5});
        add(Server::Other(team), 911, {8, -3});
        // The places are noted once all units are on the board, because NextShot restores just
        // these. The card's side is left with a third of its hit points, such as 300 of 900.
        for (Server::Unit& unit : Board.Units) {
            _firstPlaces[unit.Serial] = unit.Position;
            unit.Hp = unit.Team == team ? unit.MaxHp / 3 : unit.MaxHp;
        }
        // The turn belongs on the board before Open(), and NextShot also reads it to tell the hurt
        // side from the whole one.
        Board.Turn = team;
        Board.Order.Promised = team;
        Board.Order.Only = team;
        Open();
        ASSERT_EQ(RecordClassOf(*ActorOf(CardSerial).Info()), GetParam().Record);
    }

    // Begins a turn with everybody on their first places, and finds a shot that sets the action off.
    ShotResult NextShot() {
        // Undoes what the last turn did to places, hit points and units that were out, on the
        // board and on the client's actors alike. Skipping either would make the next comparison
        // start from unequal states.
        for (const auto& [serial, place] : _firstPlaces) {
            Server::Unit& unit = *Board.Find(serial);
            unit.Position = place;
            unit.Hp = unit.Team == Board.Turn ? unit.MaxHp / 3 : unit.MaxHp;
            unit.IsOut = false;
            ActorOf(serial).Sync({place.X, 0, place.Y}, {unit.Facing.X, 0, unit.Facing.Y}, unit.Hp,
                                 unit.Shield);
        }
        NextTurn();

        // With a combo, first is the partner and second the card, and the check on the aim leaves
        // only that pair. With the others, the card tries the near enemy and then its partner, and
        // last the partner shoots at the card.
        const int first = GetParam().Family == Combo ? _partnerSerial : CardSerial;
        const int second = first == CardSerial ? _partnerSerial : CardSerial;
        for (const auto& [shooter, aim] :
             {std::pair{first, _nearEnemySerial}, {first, second}, {second, first}}) {
            if (GetParam().Family == Combo && aim != CardSerial)
                continue;
            // The trial is flung on a copy, so failed attempts cost the real board nothing.
            // Repeating the good one on the real board counts on Fling giving the same script for
            // the same state.
            Server::Board trial = Board;
            const Server::Vector2 direction = _firstPlaces[aim] - _firstPlaces[shooter];
            if (StartFrameIn(Server::Fling(trial, *trial.Find(shooter), direction)) != 0)
                return Server::Fling(Board, *Board.Find(shooter), direction);
        }
        throw std::logic_error("No shot sets the action off");
    }

    // 0 when it does not go off, or as an auto action finds nobody.
    int StartFrameIn(const ShotResult& shot) const {
        // A combo is found by the card that was touched, a sling by the card that shot, and an
        // auto action by its owner and at least one hit.
        if (GetParam().Family == Combo) {
            for (const auto& start : shot.combo_action_activates())
                if (start.target_serial() == CardSerial)
                    return start.frame_count();
        } else if (GetParam().Family == Sling) {
            if (shot.monster_serial() == CardSerial && !shot.sling_action_activates().empty())
                return shot.sling_action_activates(0).frame_count();
        } else {
            for (const auto& values : shot.auto_action_results())
                if (const auto script = Wire::ReadAutoAction(values);
                    script && script->OwnerSerial == CardSerial && !script->Hits.empty())
                    return script->StartFrame;
        }
        return 0;
    }

    // A combo may wait long for it.
    int MainMoveFrameIn(const ShotResult& shot) const {
        // Gives a frame shortly before the main move: a record at 120 yields 116. Callers add
        // their own offset to film or disturb the move itself.
        for (const auto& record : shot.combo_action_extends())
            if (GetParam().Family == Combo && record.index() == Common::Constants::Action::DoActionIndex)
                return record.frame_count() - 4;
        return StartFrameIn(shot);
    }

    void ExpectAgreementOverThreeTurns(TeamType team) {
        OpenWithCardOn(team);
        std::vector<int> effectsLeft;
        for (int turn = 0; turn < 3; ++turn) {
            SCOPED_TRACE(turn);
            const ShotResult shot = NextShot();
            const Battle::ActionController& action =
                ActionControllerOf(ActorOf(CardSerial), GetParam().Family);
            int framesAtWork = 0;
            // Only frames from the scripted start on are counted, so an action that never runs is
            // noticed even if nothing else goes wrong.
            EachFrame = [&] { framesAtWork += action.IsDoing() && Frame() >= StartFrameIn(shot); };
            if (turn == 0 && team == Black)
                Film(GetParam().Name(), MainMoveFrameIn(shot) + 3, 8);
            PlayTurn(shot);
            // The lambda holds references to this turn's locals and may not outlive them.
            EachFrame = nullptr;
            EXPECT_GT(framesAtWork, 0);
            Wait(3);
            effectsLeft.push_back(PlayingEffects());
        }
        // The first turn's count is left out of the comparison, because some of its effects stay.
        // Growth from the second turn to the third is what fails.
        EXPECT_LE(effectsLeft[2], effectsLeft[1]) << "Effects pile up";
        EXPECT_FALSE(Logged.Has("Toward direction sync")) << "The two sides disagree on where somebody looks";
    }

    // Sync puts everybody at a height of 0, so a greater height means that an action has lifted
    // somebody.
    bool IsAnybodyInTheAir() const {
        return !Actors().FindAll([](auto& actor) { return actor.Position().y > 0; }).empty();
    }

    // Its record was changed.
    void MakeActionAnew() {
        // Init() is called on the controller of the family under test alone, the one whose record
        // was altered.
        const Battle::Actor& card = ActorOf(CardSerial);
        if (GetParam().Family == Combo)
            card.ComboActionController()->Init();
        else if (GetParam().Family == Sling)
            card.SlingActionController()->Init();
        else
            card.AutoActionController()->Init();
    }

    // Calls `look` with the card's record.
    template <class Look>
    void WithRecord(const Look& look) {
        // The three records are of different types, and `look` is compiled for each of them, so it
        // has to be generic.
        const Battle::ActorBaseInfo& card = *ActorOf(CardSerial).Info();
        if (GetParam().Family == Combo)
            look(*card.ComboActionInfo);
        else if (GetParam().Family == Sling)
            look(*card.SlingActionInfo);
        else
            look(*card.AutoActionInfo);
    }

    int CardSerial = 0;

private:
    static std::string RecordClassOf(const Battle::ActorBaseInfo& card) {
        const std::string name = GetParam().Family == Combo   ? Engine::TypeNameOf(*card.ComboActionInfo)
                                 : GetParam().Family == Sling ? Engine::TypeNameOf(*card.SlingActionInfo)
                                                              : Engine::TypeNameOf(*card.AutoActionInfo);
        // When there is no dot, npos + 1 is 0 and the full name is returned.
        return name.substr(name.rfind('.') + 1);
    }

    int _partnerSerial = 0;
    int _nearEnemySerial = 0;
    // Starting place by serial, filled by OpenWithCardOn and not changed by the turns.
    std::map<int, Server::Vector2> _firstPlaces;
};

TEST_P(ActionKindTest, AgreesWithTheServerAsBlack) {
    ExpectAgreementOverThreeTurns(Black);
}

TEST_P(ActionKindTest, AgreesWithTheServerAsWhite) {
    ExpectAgreementOverThreeTurns(White);
}

TEST_P(ActionKindTest, AgreesWithTheServerOnContraryTables) {
    // The tables go in first, then an empty board is made, and only then are cards added, so
    // nothing on the board stems from the former tables.
    LoadGameData(Server::Contrary::Files());
    Board = Server::EmptyBoard();
    ExpectAgreementOverThreeTurns(Black);
}

// A record without the part is refused when the tables load, or the battle goes on as if it were there.
TEST_P(ActionKindTest, GoesOnWithoutAnyPartThatTablesMayLeaveOut) {
    ExpectErrors();
    OpenWithCardOn(Black);
    WithRecord([this](auto& record) {
        for (const OptionalPart& part : OptionalPartsOf(record)) {
            SCOPED_TRACE(part.Name);
            // The shot is scripted while the part is still in the record. The script therefore
            // asks for the full action, and the client has to play it without the part.
            const ShotResult shot = NextShot();
            const CaughtLog log;
            {
                // The inner block bounds the time for which the part is left out, on the early
                // `continue` as well.
                const LeftOut without(part);
                try {
                    // A refusal with FormatError is a good answer, and the next part follows. An
                    // exception of another class is not caught here and fails the test.
                    record.PostProcess();
                } catch (const Engine::FormatError&) {
                    continue;
                }
                // Has to come after PostProcess(), so that the controller starts from the record
                // as it now stands.
                MakeActionAnew();
                ASSERT_NO_FATAL_FAILURE(PlayTurnUnchecked(shot));
            }
            EXPECT_FALSE(HasException(log)) << log.Text();
        }
        // Processes the record once more after the last part's turn, outside the scope of any
        // LeftOut.
        record.PostProcess();
    });
}

TEST_P(ActionKindTest, EndsWhateverItsScriptLacks) {
    ExpectErrors();
    OpenWithCardOn(Black);
    for (const ScriptFlaw& flaw : ScriptFlaws()) {
        SCOPED_TRACE(flaw.Name);
        // Spoil alters the shot itself, so each flaw begins with a new one.
        ShotResult shot = NextShot();
        Spoil(shot, GetParam().Family, flaw);
        // Opened anew for each flaw, so an exception is charged to the flaw that caused it.
        const CaughtLog log;
        ASSERT_NO_FATAL_FAILURE(PlayTurnUnchecked(shot));
        EXPECT_FALSE(HasException(log)) << log.Text();
    }
}

TEST_P(ActionKindTest, EndsWhenAllOthersAreTakenAway) {
    ExpectErrors();
    OpenWithCardOn(Black);
    const ShotResult shot = NextShot();
    // A start at frame 40 gives 46, and a combo's main move recorded at 120 gives 122.
    const int frame = MainMoveFrameIn(shot) + 6;
    // Strikes on exactly one frame, and spares an action that has ended by then, as there would be
    // nothing left to disturb.
    EachFrame = [&] {
        if (Frame() != frame || ActorOf(CardSerial).IsAllActionEnd())
            return;
        for (const auto& monster : Actors().AllMonsters())
            if (monster->Serial() != CardSerial)
                Actors().RemoveMonster(monster);
    };
    PlayTurnUnchecked(shot);
    EXPECT_FALSE(HasException(Logged)) << Logged.Text();
}

// As an error in its flight does, or the removal of its owner.
TEST_P(ActionKindTest, OneThatIsCutOffClearsTheField) {
    ExpectErrors();
    OpenWithCardOn(Black);
    // Plays the shot, drops the hook before the caller's locals go, lets the same short time pass
    // as in the other tests, and counts the effects still playing.
    const auto effectsLeftBy = [&](const ShotResult& shot) {
        PlayTurnUnchecked(shot);
        EachFrame = nullptr;
        Wait(3);
        return PlayingEffects();
    };
    effectsLeftBy(NextShot()); // some of the first turn's stay
    // The second turn, played to its end, sets the measure for the turns that are cut off.
    const int usual = effectsLeftBy(NextShot());
    bool hasThrown = false;
    // The cuts fall at, 8 frames after and 20 frames after the frame that MainMoveFrameIn gives.
    for (const int frames : {0, 8, 20}) {
        SCOPED_TRACE(frames);
        const ShotResult shot = NextShot();
        Battle::ActionController& action = ActionControllerOf(ActorOf(CardSerial), GetParam().Family);
        bool isCutOff = false;
        // `first` is worked out once, when the hook is made. The cut comes on the first frame from
        // there on at which the action is busy, and isCutOff keeps it from happening twice.
        EachFrame = [&, first = MainMoveFrameIn(shot) + frames] {
            if (isCutOff || Frame() < first || !action.IsDoing())
                return;
            isCutOff = true;
            // Must be looked at before CutOff(), which is expected to bring everybody down at
            // once.
            hasThrown |= IsAnybodyInTheAir();
            action.CutOff();
            EXPECT_FALSE(IsAnybodyInTheAir());
        };
        EXPECT_LE(effectsLeftBy(shot), usual);
        // The earliest cut has to take place. The later ones may find the action already finished.
        EXPECT_TRUE(isCutOff || frames > 0) << "Some kinds are over sooner than the later cuts";
    }
    // Holds in both directions: this one kind must be caught with somebody in the air in at least
    // one of the cuts, and no other kind may be.
    EXPECT_EQ(hasThrown, GetParam().Record == "LockOnSummonMinion");
}

// The prefix is left empty, so a test is told apart by its row's name alone, which must be unique
// in the table.
INSTANTIATE_TEST_SUITE_P(, ActionKindTest, testing::ValuesIn(Kinds),
                         [](const auto& info) { return info.param.Name(); });

}
