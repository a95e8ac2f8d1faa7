/*
 * Closes a turn on the board and writes its result into the shot's script. Skills act and counters
 * run down first, and a buff that runs out may kill its unit. The side not on turn is buried
 * before its summoner strikes, the side on turn after it, so that the strike's victims are buried
 * too. Both burials get the list of those killed by buffs, who go out without a kill or a cost to
 * their summoner.
 */
#include "practice/game/rules/TurnEnd.h"

#include "practice/game/rules/shapes/SkillKinds.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/BuffInfo.h"
#include "staticdata/records/battle/MoveInfo.h"
#include "staticdata/records/battle/actions/SummonerActionInfo.h"

#include <algorithm>

namespace Practice::Game {
namespace {

void CountDownSkills(Board& board) {
    for (SkillUse& use : board.Uses) {
        // The age counts only the turns of the skill's own side, while the turns left also fall on
        // the other side's turns when CountsBothSides is set.
        use.Age += use.Team == board.Turn;
        use.TurnsLeft -= use.Team == board.Turn || use.CountsBothSides;
        const Unit* anchor = board.Find(use.EndsWith);
        use.IsOver |= use.TurnsLeft < 1 || (anchor != nullptr && anchor->Hp <= 0);
    }
}

// Gives those whom a buff's end has killed.
std::vector<int> CountDownUnits(Board& board) {
    std::vector<int> perished;
    for (Unit& unit : board.Units) {
        unit.SealedTurns = std::max(0, unit.SealedTurns - 1);
        // A shield runs down at the end of the opponents' turns, so one set to 1 during its own
        // side's turn lasts through their next one. Buffs run down with their own side's turns.
        if (unit.Team != board.Turn && unit.ShieldTurns > 0 && --unit.ShieldTurns == 0)
            unit.Shield = 0;
        for (Buff& buff : unit.Buffs) {
            buff.TurnsLeft -= unit.Team == board.Turn;
            // The test of Hp keeps units that are dead already out of the list; in it, their
            // deaths would not count as kills.
            if (buff.TurnsLeft < 1 && buff.Info->IsEndToDie && unit.Hp > 0) {
                unit.Hp = unit.Shield = 0;
                perished.push_back(unit.Serial);
            }
        }
        std::erase_if(unit.Buffs, [](const Buff& buff) { return buff.TurnsLeft < 1; });
    }
    return perished;
}

int DeathCost(const Board& board, const Unit& monster) {
    const Numbers& rules = board.Rules;
    const int extra =
        rules.IsMono() ? 0 : rules.Tables().GetAdditionalReduceSummonerHp(board.Elo, *monster.Info);
    return rules.Ruled(ControllableStatusType::ReduceSummonerHpWhenDead, monster.Team,
                       rules.ActorRow(monster.Id, monster.Level).ReduceSummonerHpWhenDead + extra);
}

void Bury(Shot& shot, TeamType team, const std::vector<int>& perished) {
    Board& board = shot.State;
    Unit* summoner = board.Summoner(team);
    for (Unit* monster : board.Monsters(team)) {
        if (monster->IsOut || monster->Hp > 0)
            continue;
        monster->IsOut = true;
        monster->ReviveIn =
            board.Rules.Ruled(ControllableStatusType::ReviveTurn, team, monster->Info->ReviveTurn);
        if (std::ranges::count(perished, monster->Serial) > 0)
            continue;
        ++board.SideOf(Other(team)).Kills;
        // Only deaths on the side not on turn add here: two dead defenders give 2, two dead
        // attackers 0.
        shot.Kills += team != board.Turn;
        if (summoner == nullptr)
            continue;
        summoner->Lose(DeathCost(board, *monster));
        if (board.SummonersFaint)
            summoner->FaintTurns = board.Rules.Tables().DamageInfo()->AdditionalEffectWhenDead().TurnCount;
    }
}

void StrikeBack(Shot& shot, const Unit& summoner) {
    Board& board = shot.State;
    const int id = summoner.Info->SummonerActionInfoId;
    if (id == 0 || summoner.Hp <= 0 || summoner.FaintTurns > 0 ||
        !board.SideOf(summoner.Team).SummonerStrikes)
        return;
    const auto* strike = dynamic_cast<const Data::SummonerAction::NearAttack*>(
        board.Rules.Tables().SummonerActionInfos()[id].get());
    if (strike == nullptr)
        return;
    // The attackers who died this turn are not marked as out yet, since EndTurn buries their side
    // after the strike, so the list is narrowed to those who stand.
    std::vector<Unit*> near = board.Monsters(board.Turn);
    std::erase_if(near, [](const Unit* monster) { return !monster->IsStanding(); });
    Unit* victim = Nearest(near, summoner.Position, strike->Radius);
    if (victim == nullptr)
        return;
    auto* result = shot.Script.add_summoner_action_results();
    result->set_target_serial(victim->Serial);
    result->set_damage(shot.Deal(summoner.Team, &summoner, *victim,
                                 board.Rules.SummonerStrike(id, summoner.Level),
                                 ControllableStatusType::SummonerActionDamage));
}

void DescribeOutcome(const Board& board, Wire::ShotResult& script) {
    for (const Unit& unit : board.Units)
        if (!unit.IsDismissed)
            Describe(unit, script.add_monster_sync_infos());
    if (const Unit* black = board.Summoner(TeamType::Black))
        script.set_team_black_faint_turn(black->FaintTurns);
    if (const Unit* white = board.Summoner(TeamType::White))
        script.set_team_white_faint_turn(white->FaintTurns);
    script.set_team_black_rage_mode(board.IsRaging(TeamType::Black));
    script.set_team_white_rage_mode(board.IsRaging(TeamType::White));
}

}

void EndTurn(Shot& shot) {
    Board& board = shot.State;
    PlaySkills(shot, &SkillKind::BetweenTurns);
    CountDownSkills(board);
    const std::vector<int> perished = CountDownUnits(board);

    // The old faint runs down before the burial can set a new one, which so keeps its full count.
    // A summoner with 1 turn left can strike now, unless a death among its monsters makes it faint
    // again.
    Unit* defender = board.Summoner(Other(board.Turn));
    if (defender != nullptr)
        defender->FaintTurns = std::max(0, defender->FaintTurns - 1);
    Bury(shot, Other(board.Turn), perished);
    if (defender != nullptr)
        StrikeBack(shot, *defender);
    Bury(shot, board.Turn, perished);

    PlaySkills(shot, &SkillKind::AfterStrike);
    DropEndedSkills(board);
    board.Boosted = {};
    DescribeOutcome(board, shot.Script);
    // This comes after DescribeOutcome, so the script describes the minions as they were before
    // it. The flag is set both ways: a minion with hit points that is not dismissed is in.
    for (Unit& unit : board.Units)
        if (unit.IsMinion())
            unit.IsOut = unit.Hp <= 0 || unit.IsDismissed;
}

}
