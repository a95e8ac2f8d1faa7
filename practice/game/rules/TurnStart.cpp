/*
 * Opens the next turn: it passes the turn on, runs down the waits of the side now on turn,
 * revives, chooses a shooter, pays mana, parts overlapping bodies and fills the message about it
 * all. The steps build on each other, as a monster revived here can shoot and earn mana in the
 * same turn. When the side has monsters but none can shoot, the turn's end is tried on a copy of
 * the board, which replaces the real one only if a skill acted.
 */
#include "practice/game/rules/TurnEnd.h"
#include "practice/game/rules/Turns.h"
#include "practice/game/rules/shapes/SkillKinds.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/MpInfo.h"

#include <algorithm>

namespace Practice::Game {
namespace {

using Common::Types::ChangeMpReason;

constexpr float Gap = 0.05f; // between two bodies that were parted

// Goes by IsOut and not by hit points, and looks only at the side on turn, so the turn must have
// passed on before this is called.
std::vector<Unit*> LivingMonsters(Board& board) {
    std::vector<Unit*> monsters = board.Monsters(board.Turn);
    std::erase_if(monsters, [](const Unit* monster) { return monster->IsOut; });
    return monsters;
}

void CountDown(Board& board) {
    for (SkillCard& card : board.SideOf(board.Turn).Skills)
        card.CoolTime = std::max(0, card.CoolTime - 1);
    for (Unit& unit : board.Units) {
        if (unit.Team != board.Turn)
            continue;
        unit.ShotIn = std::max(0, unit.ShotIn - 1);
        unit.ReviveIn = std::max(0, unit.ReviveIn - 1);
        // A minion with 1 turn left goes out now.
        if (unit.IsMinion() && --unit.TurnsLeft == 0)
            unit.IsOut = true;
    }
    // Erasing shifts the units in the list, so pointers to them may be gathered only after this.
    std::erase_if(board.Units, [](const Unit& unit) { return unit.IsMinion() && unit.IsOut; });
}

// The clients revive by themselves whoever is not listed as waiting, but only one turn after they have
// captured it, unless it never has to wait.
void Revive(Board& board) {
    const Side& side = board.SideOf(board.Turn);
    const std::vector<Unit*> monsters = board.Monsters(board.Turn);
    const auto all = static_cast<int>(monsters.size());
    const Side::RevivalLimits limits = side.Revival.value_or(Side::RevivalLimits{all, all});
    // The limit is checked once, before anyone revives. With AliveBelow 2, PerTurn 2 and one
    // monster living, two may come back and make three. Without limits of its own, a side can
    // revive all its monsters at once.
    int places = side.Revives && std::ssize(LivingMonsters(board)) < limits.AliveBelow ? limits.PerTurn : 0;
    for (Unit* monster : monsters) {
        const bool neverWaits =
            board.Rules.Ruled(ControllableStatusType::ReviveTurn, board.Turn, monster->Info->ReviveTurn) < 1;
        // A monster that has just died is not captured yet, so it sits out the first start of its
        // side's turn even when CountDown has brought its wait to 0. Waits of 1 and 2 thus both
        // end at the second start, if there is a place.
        if (monster->IsOut && places > 0 && monster->ReviveIn == 0 && (monster->IsCaptured || neverWaits)) {
            --places;
            monster->IsOut = false;
            monster->Hp = monster->MaxHp;
            monster->Facing = Forward(monster->Team);
            monster->ShotIn = 0;
        }
        monster->IsCaptured = monster->IsOut;
    }
}

int ManaOfTurn(const Board& board, int turnCount) {
    const auto mana = board.Rules.Tables().MpInfo();
    if (board.ManaPerTurn == 0 || turnCount < mana->TurnChangeStartTurn)
        return 0;
    // With growth from turn 0, a start of 10 and an interval of 4, turns 10 to 13 add one step and
    // turn 14 adds two. The test for a negative number is needed because -1 / 4 is 0 in integers,
    // which would give a step too early.
    const int growing = turnCount - board.ManaGrowsFromTurn - mana->IncrementIntervalStartTurn;
    const int steps = growing >= 0 && mana->IncrementInterval > 0 ? growing / mana->IncrementInterval + 1 : 0;
    return board.ManaPerTurn + steps * mana->IncrementValue;
}

void DescribeMana(Board& board, Wire::BeginNextTurn& begin) {
    // Taking the list and leaving an empty one in its place means that each change is sent only
    // once.
    for (const ManaChange& change : std::exchange(board.SideOf(TeamType::Black).ManaChanges, {}))
        Describe(TeamType::Black, change, begin.add_black_team_mp_delta());
    for (const ManaChange& change : std::exchange(board.SideOf(TeamType::White).ManaChanges, {}))
        Describe(TeamType::White, change, begin.add_white_team_mp_delta());
    begin.set_black_team_mp(board.SideOf(TeamType::Black).Mana);
    begin.set_white_team_mp(board.SideOf(TeamType::White).Mana);
    begin.set_next_turn_change_mp_amount(ManaOfTurn(board, board.TurnCount + 1));
}

bool GivesWay(const Board& board, const Unit& unit) {
    return unit.IsMinion() || board.CanBeMoved(unit);
}

// False when they are apart already.
bool Part(const Board& board, Unit& a, Unit& b) {
    // For sizes of 1 and 1 at a distance of 1.5 this is 0.55: two movable bodies step 0.275 each,
    // a single one the whole 0.55. Bodies count as apart from half the gap on, so that small
    // rounding errors do not set off another move.
    const float overlap = a.DefenseSize() + b.DefenseSize() + Gap - Vector2::Distance(a.Position, b.Position);
    const int movable = GivesWay(board, a) + GivesWay(board, b);
    if (a.IsOut || b.IsOut || overlap < Gap / 2 || movable == 0)
        return false;
    // A little askew, so that two in a row against a wall find their way round each other.
    const Vector2 apart = Vector2::Rotate(DirectionTo(a.Position, b.Position, Vector2::Right), 5);
    const Vector2 step = apart * (overlap / static_cast<float>(movable));
    if (GivesWay(board, a))
        a.Position = board.ClearOfWalls(a.Position - step, a.DefenseSize());
    if (GivesWay(board, b))
        b.Position = board.ClearOfWalls(b.Position + step, b.DefenseSize());
    return true;
}

Wire::SnappingResult PartOverlaps(Board& board) {
    constexpr int MostRounds = 40;
    std::vector<Vector2> before;
    for (Unit& unit : board.Units) {
        before.push_back(unit.Position);
        if (!unit.IsOut && GivesWay(board, unit))
            unit.Position = board.ClearOfWalls(unit.Position, unit.DefenseSize());
    }
    bool hasMoved = true;
    // Parting one pair can push a body into another, so the rounds go on until one moves nobody,
    // or the limit is reached. Part runs for each pair, as |= does not stop at the first true.
    for (int round = 0; round < MostRounds && std::exchange(hasMoved, false); ++round)
        for (size_t a = 0; a < board.Units.size(); ++a)
            for (size_t b = a + 1; b < board.Units.size(); ++b)
                hasMoved |= Part(board, board.Units[a], board.Units[b]);

    Wire::SnappingResult snapping;
    // Places are matched by index, so the list of units must not change between the two loops.
    // Only the net move counts: a unit that ends where it began is not sent.
    for (size_t at = 0; at < before.size(); ++at) {
        const Unit& unit = board.Units[at];
        if (unit.Position == before[at])
            continue;
        auto* moved = unit.Team == TeamType::Black ? snapping.add_team_black() : snapping.add_team_white();
        moved->set_monster_uid(unit.Serial);
        Describe(unit.Position, moved->mutable_position());
    }
    return snapping;
}

// The clients run the end of a skipped turn only when a skill acts in it; otherwise nothing counts down.
Wire::ShotResult SkipTurn(Board& board) {
    // EndTurn changes its board at once, so it works on a copy that can be dropped. The real board
    // stays as it was when no skill has acted.
    Board ended = board;
    Shot shot(ended);
    EndTurn(shot);
    if (shot.Script.skill_results().empty())
        return {};
    Wire::ShotResult result = shot.TakeScript();
    board = std::move(ended);
    return result;
}

}

void PayMana(Board& board) {
    board.ChangeMana(board.Turn, ManaOfTurn(board, board.TurnCount), ChangeMpReason::ChangeTurn);
    if (board.IsRaging(board.Turn))
        board.ChangeMana(board.Turn, board.Rules.Tables().MpInfo()->RageModeAdditionalPoint,
                         ChangeMpReason::RageMode);
    int bonus = 0;
    for (const Unit* monster : LivingMonsters(board))
        bonus += monster->Info->AliveGainMp;
    if (board.Summoner(board.Turn) != nullptr)
        board.ChangeMana(board.Turn, bonus, ChangeMpReason::AliveMonsterBonus);
}

void PickShooter(Board& board) {
    const std::vector<Unit*> living = LivingMonsters(board);
    board.Shooter = 0;
    if (living.empty())
        return;
    // On a tie the first in the list is taken: waits of 2, 1 and 1 pick the second monster. Its
    // wait is then cleared, so somebody shoots even if nobody was ready.
    Unit* readiest = *std::ranges::min_element(living, {}, &Unit::ShotIn);
    readiest->ShotIn = 0;
    board.Shooter = readiest->Serial;
}

TurnStart BeginTurn(Board& board) {
    TurnStart start;
    // The count goes up before PayMana, which works out the mana from it. CountDown precedes
    // Revive so that a wait of 1 can end now, and Revive precedes PickShooter so that the revived
    // can be chosen.
    ++board.TurnCount;
    board.Turn = board.Order.Advance(board.Turn);
    CountDown(board);
    Revive(board);
    RefreshByTonic(board, start.Buffs);
    PickShooter(board);
    PayMana(board);
    start.Snapping = PartOverlaps(board);

    Wire::BeginNextTurn& begin = start.Begin;
    begin.set_current_turn_team(ToWire(board.Turn));
    begin.set_current_turn_serial(board.Shooter);
    Describe(board, begin.mutable_shot_remain_turn());
    Describe(board, begin.mutable_revive_remain_turn());
    DescribeMana(board, begin);
    // A Shooter of 0 means that PickShooter found nobody living. A side without monsters is not
    // marked as skipped.
    if (board.Shooter == 0 && !board.Monsters(board.Turn).empty()) {
        begin.set_turn_skipped(true);
        *begin.mutable_skip_turn_result() = SkipTurn(board);
    }
    return start;
}

}
