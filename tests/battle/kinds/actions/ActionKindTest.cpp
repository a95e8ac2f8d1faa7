/*
 * Plays one card's action of one family on a server-side Board and on the client's actors, and
 * checks that the two agree and that the action ends without an exception. OpenWithCardOn sets up
 * both sides and notes where everybody stands. NextShot needs those notes: it puts everybody back,
 * begins a turn and returns a shot whose script starts the action. The script is then played as it
 * is, or first damaged by the Spoil overloads, which apply one entry of Flaws to its records.
 * HasException reads the verdict from the log, because a thrown exception does not reach the test.
 */
#include "tests/battle/kinds/actions/ActionKindTest.h"

#include "battle/core/controllers/ActionControllers.h"
#include "foundation/core/Debug.h"
#include "presentation/effects/EffectManager.h"
#include "protocol/battle/AutoAction.h"
#include "staticdata/records/battle/BattleConstants.h"
#include "staticdata/records/battle/actions/AutoActionInfo.h"
#include "staticdata/records/battle/actions/ComboActionInfo.h"
#include "staticdata/records/battle/actions/SlingActionInfo.h"

#include <fmt/format.h>
#include <sstream>

namespace Wire = Common::Protocol::Battle;
using Common::Types::ActionResultParamType;

// The strings stand in the order of the Family enumerators, which index them. Combo, "Bomb" and
// 920 give "ComboBomb920".
std::string ActionCase::Name() const {
    return fmt::format("{}{}{}", std::array{"Combo", "Sling", "Auto"}[Of], Kind, Card);
}

void PrintTo(const ActionCase& action, std::ostream* out) {
    *out << action.Name();
}

namespace {

// An action that throws is ended by its controller, and only the log tells: an error that begins with the
// class of the exception, or with the routine that it ended, and a colon.
bool HasException(const CaughtLog& log) {
    // Each line is split at white space, and only its first two words count. "[error] SomeClass:
    // text" is an exception, while a line of fewer than two words is passed over.
    std::istringstream lines(log.Text());
    for (std::string line, level, firstWord; std::getline(lines, line);)
        if (std::istringstream(line) >> level >> firstWord && level == "[error]" && firstWord.ends_with(':'))
            return true;
    return false;
}

TEST(ActionKindLog, ExceptionsOfEveryClassAreToldFromComplaints) {
    const auto isSeen = [](const auto& exception) {
        // A log of its own for each call keeps the first exception from answering for the second.
        const CaughtLog log;
        Debug::LogException(exception);
        return HasException(log);
    };
    EXPECT_TRUE(isSeen(Engine::MissingObject("Actor is missing")));
    EXPECT_TRUE(isSeen(std::out_of_range("vector")));
    // The colon in this message comes later and stands alone. The word after the level is
    // "BuffInfo", so it is a mere complaint.
    const CaughtLog log;
    Debug::LogError("BuffInfo not found, Id : 7");
    EXPECT_FALSE(HasException(log));
}

std::string RecordClassOf(const Battle::ActorBaseInfo& card, ActionCase::Family family) {
    // The card must have an action of the family asked for, since its record is dereferenced here.
    const std::string name = family == ActionCase::Combo   ? Engine::TypeNameOf(*card.ComboActionInfo)
                             : family == ActionCase::Sling ? Engine::TypeNameOf(*card.SlingActionInfo)
                                                           : Engine::TypeNameOf(*card.AutoActionInfo);
    // Keeps what follows the last dot, so "A.B.Rush" becomes "Rush". Without a dot, npos + 1 wraps
    // to 0 and the whole name stays.
    return name.substr(name.rfind('.') + 1);
}

const Battle::ActionController& ControllerOf(const Battle::Actor& monster, ActionCase::Family family) {
    if (family == ActionCase::Combo)
        return *monster.ComboActionController();
    if (family == ActionCase::Sling)
        return *monster.SlingActionController();
    return *monster.AutoActionController();
}

// A combo may wait long for its main move.
int MainMoveFrame(const Wire::ShotResult& shot, ActionCase::Family family, int startFrame) {
    // With the main move recorded at frame 120 this gives 116, so a caller that adds 3 lands just
    // before the move and one that adds 6 just after it. The other families, and a combo without
    // such a record, fall back on the start frame.
    for (const auto& record : shot.combo_action_extends())
        if (family == ActionCase::Combo && record.index() == Common::Constants::Action::DoActionIndex)
            return record.frame_count() - 4;
    return startFrame;
}

int ShownEffectCount() {
    // Serials from 1 to 4999 are asked for one by one. An effect with a greater serial would not
    // be counted, so the bound has to stay above what one test plays.
    constexpr int MoreThanATestPlays = 5000;
    int count = 0;
    for (int serial = 1; serial < MoreThanATestPlays; ++serial)
        count += Presentation::EffectManager::Instance()->Exist(serial);
    return count;
}

// One record of a script, whichever family's.
struct Entry {
    // True for records that carry damage, false for the others of the script.
    bool IsHit;
    bool IsFirst, IsLast; // of its list
    // The flaws take a record that is no hit and has an index below 0 for a marker.
    int Frame, Index, Target;
    // Stays 0 for hits, and is not written back to them.
    float X;
    // How often the record goes into the spoilt list: 0 drops it, and 1 keeps it as it was.
    int Copies = 1;
};

// Spoil changes the entry in place. It is a plain function pointer, so the lambdas of the table
// can capture nothing.
struct Flaw {
    const char* Name;
    void (*Spoil)(Entry&);
};

// Several entries turn a condition into a count of 0 or 1. Those that shift indexes leave markers
// alone: an index of 5 becomes 1005 or -995, while -1 stays -1.
const Flaw Flaws[] = {
    {"no records", [](Entry& it) { it.Copies = 0; }},
    {"no hits", [](Entry& it) { it.Copies = !it.IsHit; }},
    {"only hits", [](Entry& it) { it.Copies = it.IsHit; }},
    {"no markers", [](Entry& it) { it.Copies = it.IsHit || it.Index >= 0; }},
    {"only markers", [](Entry& it) { it.Copies = it.IsHit || it.Index < 0; }},
    {"the first is gone", [](Entry& it) { it.Copies = !it.IsFirst; }},
    {"the last is gone", [](Entry& it) { it.Copies = !it.IsLast; }},
    {"each many times", [](Entry& it) { it.Copies = it.IsHit || it.Index >= 0 ? 22 : 3; }},
    {"nobody is named", [](Entry& it) { it.Target = 7777; }},
    {"indexes too great", [](Entry& it) { it.Index += it.Index >= 0 ? 1000 : 0; }},
    {"indexes below all markers", [](Entry& it) { it.Index -= it.Index >= 0 ? 1000 : 0; }},
    {"all frames have passed", [](Entry& it) { it.Frame = 1; }},
    {"no places", [](Entry& it) { it.X = std::numeric_limits<float>::quiet_NaN(); }},
};

template <class List>
void Spoil(List& records, const Flaw& flaw) {
    // The result is gathered apart, so that the size of the original list still tells which record
    // is the last while copies are added or dropped.
    List spoilt;
    for (int i = 0; auto record : records) {
        // Only hits have damage(). Deciding this at compile time lets one template serve both
        // record types, as position() is then not compiled for hits.
        constexpr bool isHit = requires { record.damage(); };
        // Copies is left out and keeps its default of 1, so a flaw that doesn't touch it leaves
        // the record in the list once.
        Entry entry{isHit,
                    i == 0,
                    i + 1 == records.size(),
                    record.frame_count(),
                    record.index(),
                    record.target_serial(),
                    0};
        ++i;
        if constexpr (!isHit)
            entry.X = record.position().x();
        flaw.Spoil(entry);
        record.set_frame_count(entry.Frame);
        record.set_index(entry.Index);
        record.set_target_serial(entry.Target);
        if constexpr (!isHit)
            record.mutable_position()->set_x(entry.X);
        for (int copy = 0; copy < entry.Copies; ++copy)
            *spoilt.Add() = record;
    }
    records = spoilt;
}

// An auto action's records are spread over three lists of loose values.
void Spoil(Wire::ShotResult::AutoActionResultInfo& values, const Flaw& flaw) {
    // The values must form a readable script, and they are read before Clear() empties them below.
    const Wire::AutoAction script = *Wire::ReadAutoAction(values);
    // A scratch shot lends its combo lists, which take the same record types, so the template
    // above does the spoiling here too.
    Wire::ShotResult lists;
    lists.mutable_combo_action_damages()->Add(script.Hits.begin(), script.Hits.end());
    lists.mutable_combo_action_extends()->Add(script.Events.begin(), script.Events.end());
    Spoil(*lists.mutable_combo_action_damages(), flaw);
    Spoil(*lists.mutable_combo_action_extends(), flaw);

    // Sets what all three kinds of value share and hands the value back, for the caller to add the
    // part peculiar to its kind.
    const auto filled = [](auto* value, ActionResultParamType type, int frame, int index) {
        value->set_type(static_cast<int>(type));
        value->set_frame(frame);
        value->set_index(index);
        return value;
    };
    using enum ActionResultParamType;
    values.Clear();
    // Start frame and owner go back unspoilt. Even with "no records" the script still says whose
    // action begins and when.
    filled(values.add_entity_params(), ActivateFrame, script.StartFrame, 0)->set_serial(script.OwnerSerial);
    // Each hit is split into a number and an entity with the same type, frame and index. A hit
    // that was copied 22 times thus yields 22 of both.
    for (const auto& hit : lists.combo_action_damages()) {
        filled(values.add_number_params(), Damage, hit.frame_count(), hit.index())
            ->set_param(static_cast<float>(hit.damage()));
        filled(values.add_entity_params(), DamageTarget, hit.frame_count(), hit.index())
            ->set_serial(hit.target_serial());
    }
    // Events are split likewise, into the target's serial and the place.
    for (const auto& event : lists.combo_action_extends()) {
        filled(values.add_entity_params(), Position, event.frame_count(), event.index())
            ->set_serial(event.target_serial());
        *filled(values.add_vector2_params(), Position, event.frame_count(), event.index())->mutable_param() =
            event.position();
    }
}

void Spoil(Wire::ShotResult& shot, ActionCase::Family family, const Flaw& flaw) {
    if (family == ActionCase::Combo) {
        Spoil(*shot.mutable_combo_action_damages(), flaw);
        Spoil(*shot.mutable_combo_action_extends(), flaw);
    } else if (family == ActionCase::Sling) {
        Spoil(*shot.mutable_sling_action_damages(), flaw);
        Spoil(*shot.mutable_sling_action_extends(), flaw);
    } else {
        // A shot may carry several auto actions, and all of them are spoilt, whoever owns them.
        for (auto& values : *shot.mutable_auto_action_results())
            Spoil(values, flaw);
    }
}

}

void ActionKindTest::OpenWithCardOn(TeamType team) {
    constexpr int Partner = 913; // its own actions hurt nobody
    // Places are written for Black and turned about the origin for White: (-4, 3) becomes (4, -3).
    const auto add = [&](TeamType side, int id, Server::Vector2 place) {
        return Board.Add(side, id, 1, team == Black ? place : place * -1).Serial;
    };
    // A combo goes off when a team-mate's shot touches the card, so the card stands ahead and the
    // partner shoots from behind. For the other families the two change places.
    const bool isTouched = GetParam().Of == ActionCase::Combo;
    const Server::Vector2 behind(0, -9), ahead(2.2f, -3);
    CardSerial = add(team, GetParam().Card, isTouched ? ahead : behind);
    _partnerSerial = add(team, Partner, isTouched ? behind : ahead);
    NearEnemySerial = add(Server::Other(team), 908, {-4, 3});
    add(Server::Other(team), 916, {2, 5});
    add(Server::Other(team), 911, {8, -3});
    // This has to follow the last add, as NextShot later resets only the units noted here.
    for (Server::Unit& unit : Board.Units) {
        _firstPlaces[unit.Serial] = unit.Position;
        unit.Hp = unit.Team == team ? unit.MaxHp / 3 : unit.MaxHp;
    }
    Board.Turn = team;
    Board.Order.Promised = team;
    Board.Order.Only = team;
    Open();
    // Catches a case whose Kind no longer fits the card's record in the tables.
    ASSERT_EQ(RecordClassOf(*ActorOf(CardSerial).Info(), GetParam().Of), GetParam().Kind);
}

ActionKindTest::ShotResult ActionKindTest::NextShot() {
    // The server's unit and the client's actor are both put back. If only one were, the two sides
    // would start the shot from different states.
    for (const auto& [serial, place] : _firstPlaces) {
        Server::Unit& unit = *Board.Find(serial);
        unit.Position = place;
        unit.Hp = unit.Team == Board.Turn ? unit.MaxHp / 3 : unit.MaxHp;
        unit.IsOut = false;
        ActorOf(serial).Sync({place.X, 0, place.Y}, {unit.Facing.X, 0, unit.Facing.Y}, unit.Hp, unit.Shield);
    }
    NextTurn();

    // For a combo, of the three pairs below only the partner's shot at the card passes the check
    // on the aim. The other families try the card at the near enemy, the card at its partner, and
    // the partner at the card.
    const int first = GetParam().Of == ActionCase::Combo ? _partnerSerial : CardSerial;
    const int second = first == CardSerial ? _partnerSerial : CardSerial;
    for (const auto& [shooter, aim] : {std::pair{first, NearEnemySerial}, {first, second}, {second, first}}) {
        if (GetParam().Of == ActionCase::Combo && aim != CardSerial)
            continue;
        // Each shot is tried on a copy, so one that misses its purpose leaves the real board
        // untouched. The one that succeeds is then flung again on the real board, which relies on
        // equal boards giving equal scripts.
        Server::Board trial = Board;
        const Server::Vector2 direction = _firstPlaces[aim] - _firstPlaces[shooter];
        if (StartFrameIn(Server::Fling(trial, *trial.Find(shooter), direction)) != 0)
            return Server::Fling(Board, *Board.Find(shooter), direction);
    }
    throw std::logic_error("No shot sets the action off");
}

int ActionKindTest::StartFrameIn(const ShotResult& shot) const {
    if (GetParam().Of == ActionCase::Combo) {
        for (const auto& start : shot.combo_action_activates())
            if (start.target_serial() == CardSerial)
                return start.frame_count();
    } else if (GetParam().Of == ActionCase::Sling) {
        if (shot.monster_serial() == CardSerial && !shot.sling_action_activates().empty())
            return shot.sling_action_activates(0).frame_count();
    } else {
        // A script of the card without hits is passed over, and a later one may still count.
        for (const auto& values : shot.auto_action_results())
            if (const auto script = Wire::ReadAutoAction(values);
                script && script->OwnerSerial == CardSerial && !script->Hits.empty())
                return script->StartFrame;
    }
    return 0;
}

void ActionKindTest::ExpectAgreementOverThreeTurns(TeamType team) {
    OpenWithCardOn(team);
    std::vector<int> effectsLeft;
    for (int turn = 0; turn < 3; ++turn) {
        SCOPED_TRACE(turn);
        const ShotResult shot = NextShot();
        const Battle::ActionController& action = ControllerOf(ActorOf(CardSerial), GetParam().Of);
        int framesAtWork = 0;
        // Counts the frames in which the controller is busy once the start frame has come. A
        // script that is played without its action ever running would leave the count at 0.
        EachFrame = [&] { framesAtWork += action.IsDoing() && Frame() >= StartFrameIn(shot); };
        if (turn == 0 && team == Black)
            Film(GetParam().Name(), MainMoveFrame(shot, GetParam().Of, StartFrameIn(shot)) + 3, 8);
        PlayTurn(shot);
        // The lambda refers to locals of this round of the loop, so it must be gone before they
        // are.
        EachFrame = nullptr;
        EXPECT_GT(framesAtWork, 0);
        Wait(3);
        effectsLeft.push_back(ShownEffectCount());
    }
    // The third turn is compared with the second, not the first. Counts of 2, 5, 5 pass, and 2, 5,
    // 6 fail.
    EXPECT_LE(effectsLeft[2], effectsLeft[1]) << "Effects pile up";
    EXPECT_FALSE(Logged.Has("Toward direction sync")) << "The two sides disagree on where somebody looks";
}

TEST_P(ActionKindTest, AgreesWithTheServerAsBlack) {
    ExpectAgreementOverThreeTurns(Black);
}

TEST_P(ActionKindTest, AgreesWithTheServerAsWhite) {
    ExpectAgreementOverThreeTurns(White);
}

TEST_P(ActionKindTest, EndsWhateverItsScriptLacks) {
    ExpectErrors();
    OpenWithCardOn(Black);
    for (const Flaw& flaw : Flaws) {
        SCOPED_TRACE(flaw.Name);
        // Every flaw needs a shot of its own, since Spoil changes the script in place.
        ShotResult shot = NextShot();
        Spoil(shot, GetParam().Of, flaw);
        const CaughtLog log;
        // The board has already played the unspoilt shot, so the client can't be held to its
        // outcome. A fatal failure ends the loop, as the next turn would begin from an unfinished
        // one.
        ASSERT_NO_FATAL_FAILURE(PlayTurnUnchecked(shot));
        EXPECT_FALSE(HasException(log)) << log.Text();
    }
}

TEST_P(ActionKindTest, EndsWhenAllOthersAreTakenAway) {
    ExpectErrors();
    OpenWithCardOn(Black);
    const ShotResult shot = NextShot();
    // For a main move recorded at frame 120 this is 116 + 6 = 122, two frames into it.
    const int frame = MainMoveFrame(shot, GetParam().Of, StartFrameIn(shot)) + 6;
    // Acts on that one frame only, and not at all when the card's actions are already over.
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
