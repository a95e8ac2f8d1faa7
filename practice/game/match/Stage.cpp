/*
 * Builds the board of a scripted mission and carries it from step to step. MakeBoard sets the
 * mission-wide rules, applies step 0 and adds the skills; Reset applies a step to a copy of the
 * board and reports how the copy differs. Both go through Apply, where removals come first, then
 * summons, picks, walls, mana and cool times, and conditions last. The state of play lives on the
 * board alone: the stage keeps only the player and a reference to the mission, which must outlive
 * it.
 */
#include "practice/game/match/Stage.h"

#include "practice/game/match/Decks.h"
#include "practice/game/rules/Turns.h"
#include "practice/game/rules/WireForms.h"
#include "practice/game/rules/shapes/SkillKinds.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/WallInfo.h"
#include "staticdata/records/mission/ParamParser.h"

#include <algorithm>
#include <charconv>

namespace Practice::Game {
namespace {

namespace Params = Common::Utility::ParamParser;
using Data::Mission::ConditionInfo;
using Data::Mission::StepInfo;
using Param = Common::Types::ConditionParamType;

constexpr TeamType BothTeams[] = {TeamType::Black, TeamType::White};

// Gives the first condition with this id, or null. Callers also use it as a plain test of whether
// a step has a condition that takes no parameters.
const ConditionInfo* FindCondition(const StepInfo& step, std::string_view id) {
    const auto found =
        std::ranges::find(step.Conditions, id, [](const auto& condition) -> auto& { return condition->Id; });
    return found != step.Conditions.end() ? found->get() : nullptr;
}

// Tells a parameter that was left out from one that was given, whatever its value.
bool Has(const ConditionInfo& condition, Param type) {
    return !Params::GetAll(condition.Params, type).empty();
}

// Minions are passed over because their ids belong to a table of their own, so an equal number
// would not mean the same actor.
Unit* FindActor(Board& board, TeamType team, int id) {
    for (Unit& unit : board.Units)
        if (unit.Team == team && unit.Id == id && !unit.IsMinion())
            return &unit;
    return nullptr;
}

// A summoner is never added again, only put back.
Unit& PlaceSummoner(Board& board, TeamType team, Card card, Vector2 position) {
    Unit* summoner = board.Summoner(team);
    if (summoner == nullptr)
        return board.Add(team, card.Id, card.Level, position);
    // The summoner keeps its serial, so Difference reports it as a unit that stayed. The card's id
    // and level are not used here; Summon sets the level itself.
    summoner->Position = position;
    summoner->Hp = summoner->MaxHp;
    summoner->Shield = summoner->FaintTurns = 0;
    return *summoner;
}

// Teams Black, White, White with index 1 and no repeat give White, White, and after that the order
// falls back to the usual alternation or to the only team set.
void SetTurnSequence(TurnOrder& order, const ConditionInfo& condition) {
    order.Sequence = Params::GetEnumAll<TeamType>(condition.Params, Param::Team);
    order.Repeats = Has(condition, Param::Repeat) && Params::GetBool(condition.Params, Param::Repeat);
    order.At = Has(condition, Param::Index)
                   ? static_cast<size_t>(Params::GetInt(condition.Params, Param::Index))
                   : 0;
    // Advance hands out a promised turn before it looks at the sequence, so one left here would
    // come first.
    order.Promised.reset();
}

void SetRevivalLimits(Side& side, const ConditionInfo& condition) {
    const std::vector<int> counts = Params::GetIntAll(condition.Params, Param::Count);
    // Cleared first, so that a disabled setting or one with fewer than two counts leaves no limits
    // from an earlier step.
    side.Revival.reset();
    if (Params::GetBool(condition.Params, Param::Enable) && counts.size() >= 2)
        side.Revival = {counts[0], counts[1]};
}

// The size of the list for a text that is no index in it.
size_t IndexIn(const std::string& text, size_t size) {
    size_t index = size;
    // from_chars leaves the index untouched when it fails, so it keeps the size it started with.
    // In a list of 4, "2" gives 2, while "9", "-1" and "x" give 4.
    std::from_chars(text.data(), text.data() + text.size(), index);
    return std::min(index, size);
}

template <class Things>
bool Holds(const Things& things, int serial) {
    return std::ranges::any_of(things, [&](const auto& thing) { return thing.Serial == serial; });
}

// Matches units and walls by serial. What is new is described in full, what is gone is named by
// its serial, and units found on both boards are synced even if nothing about them changed.
Wire::ResetSingleArenaResult Difference(const Board& before, const Board& after) {
    Wire::ResetSingleArenaResult result;
    // A minion that was already out is not reported when it goes, since Apply sweeps such minions
    // up at any step.
    for (const Unit& unit : before.Units)
        if (!Holds(after.Units, unit.Serial) && !(unit.IsMinion() && unit.IsOut))
            result.add_removed_serials(unit.Serial);
    for (const Wall& wall : before.Walls)
        if (!Holds(after.Walls, wall.Serial))
            result.add_removed_serials(wall.Serial);
    for (const Wall& wall : after.Walls)
        if (!Holds(before.Walls, wall.Serial))
            Describe(wall, result.add_added_walls());
    for (const Unit& unit : after.Units) {
        if (!Holds(before.Units, unit.Serial)) {
            Describe(unit, result.add_added_monsters());
            // The full description is enough for a new unit; it gets no sync entry besides.
            continue;
        }
        auto* sync = result.add_sync_infos();
        Describe(unit, sync->mutable_base_sync_info());
        sync->set_faint_turn(unit.FaintTurns);
        sync->set_mana(after.SideOf(unit.Team).Mana);
    }
    return result;
}

}

Stage::Stage(const Data::Mission::ArenaMissionInfo& mission, Player player)
    : _mission(mission), _player(std::move(player)) {}

Board Stage::MakeBoard(GameData data) const {
    Board board{Numbers(data, _mission.MissionType == Common::Types::ArenaMissionType::Mission)};
    // Comes before the first step, because the hit points of the units summoned there are worked
    // out through the rules.
    if (!_mission.RuleId.empty())
        board.Rules.ApplyRule(_mission.RuleId);
    board.Elo = _player.Elo;
    board.ManaPerTurn = _mission.TurnChangeMp;
    board.SummonersRage = _mission.RageModeEnable;
    board.SummonersFaint = _mission.FaintSystemEnable;
    board.OpensGently = false;
    // Replaces the Black that the board's constructor promised. A first step with
    // SetTurnSequentialInfo drops this promise again.
    board.Order.Promised = _mission.FirstTurnTeam;
    board.SideOf(TeamType::White).PaysForSkills = false;
    for (const TeamType team : BothTeams)
        board.SideOf(team).Revives = _mission.ReviveMonsterEnable;
    // No step comes before the first, so there are no picks to pass. A mission without steps still
    // gets a board, with the outline walls and no units.
    if (HasStep(0))
        Apply(board, 0, {});
    // Has to follow the first step, since SkillsOf looks for the summoner that the step has put on
    // the board.
    for (const TeamType team : BothTeams)
        AddSkills(board, team, SkillsOf(board, team));
    return board;
}

std::vector<Card> Stage::SkillsOf(const Board& board, TeamType team) const {
    // Skills are added once for the whole stage, so a UseDeckSkills in any step, not just the
    // first, gives the team the player's own.
    for (const auto& step : _mission.StepInfos)
        for (const auto& condition : step->Conditions)
            if (condition->Id == "UseDeckSkills" && Params::GetTeam(condition->Params) == team)
                return _player.Skills;

    std::vector<Card> skills;
    const auto& listed = team == TeamType::Black ? _mission.Skills : _mission.EnemySkills;
    for (const auto& skill : listed)
        skills.push_back({skill.Id, skill.Level});
    // A player who has any skills has the summoner's too.
    const Unit* summoner = board.Summoner(team);
    const int own = summoner != nullptr && team == TeamType::Black ? summoner->Info->SummonerSkillId : 0;
    // The summoner's skill goes to the front: with 7 as its own, a list of 3 and 5 becomes 7, 3,
    // 5, while 3 and 7 stay as they are. An empty list stays empty.
    if (own != 0 && !skills.empty() && std::ranges::count(skills, own, &Card::Id) == 0)
        skills.insert(skills.begin(), Card{own});
    return skills;
}

Wire::ResetSingleArenaResult Stage::Reset(Board& board, int index, std::span<const std::string> picks,
                                          bool isTurnRunning) const {
    Board after = board; // so that a step which cannot be built leaves the board as it was
    // No skill in use lasts into the new step. They are ended before Apply, which may remove the
    // units that they name as owner or target.
    for (SkillUse& use : after.Uses)
        use.IsOver = true;
    DropEndedSkills(after);
    after.Boosted = {};
    Apply(after, index, picks);
    // A negative StartMp leaves the mana alone, with what the running turn has already brought, so
    // paying then would count it twice.
    if (isTurnRunning && _mission.StepInfos[static_cast<size_t>(index)]->StartMp >= 0)
        PayMana(after);
    // The sync entries carry the final mana, so the single changes logged so far are not kept.
    for (const TeamType team : BothTeams)
        after.SideOf(team).ManaChanges.clear();

    // The shooter is picked with the turn lent to Black, whoever really has it, and the true turn
    // is put back afterwards.
    const TeamType turn = std::exchange(after.Turn, TeamType::Black);
    PickShooter(after);
    after.Turn = turn;

    // Must be taken while the old board still exists, and after the shooter is picked, so that
    // both boards are complete.
    Wire::ResetSingleArenaResult result = Difference(board, after);
    result.set_step_index(index);
    result.set_shot_actor_serial(after.Shooter);
    Describe(after, result.mutable_shot_remain_turn());
    board = std::move(after);
    return result;
}

void Stage::Apply(Board& board, int index, std::span<const std::string> picks) const {
    // An index outside the steps throws here, before anything has been changed. Reset indexes the
    // steps unchecked later on and relies on this.
    const StepInfo& step = *_mission.StepInfos.at(static_cast<size_t>(index));
    const bool removesMonsters = FindCondition(step, "RemoveExistMonsters") != nullptr;
    // Without RemoveExistMonsters only minions that are out go; a monster that is out keeps its
    // place in the list.
    std::erase_if(board.Units, [&](const Unit& unit) {
        return removesMonsters ? !unit.IsSummoner() : unit.IsMinion() && unit.IsOut;
    });
    if (FindCondition(step, "RemoveWalls") != nullptr)
        std::erase_if(board.Walls, [](const Wall& wall) { return !wall.IsOutline; });

    // Summons and new walls follow the removals, or the step would sweep away its own.
    for (const auto& summon : step.SummonInfos)
        Summon(board, summon);
    // The picker stood in the step before, so the first step can have no picks.
    if (index > 0 && FindCondition(step, "SummonMonsterByClientParam") != nullptr)
        SummonPicks(board, *_mission.StepInfos[static_cast<size_t>(index - 1)], picks);
    for (const auto& wall : step.WallInfos)
        board.AddWall(*wall);

    if (step.ResetMpIncreasement)
        board.ManaGrowsFromTurn = board.TurnCount;
    for (const TeamType team : BothTeams) {
        Side& side = board.SideOf(team);
        // A StartMp of 0 empties both sides, while a negative one keeps what each has.
        side.Mana = step.StartMp >= 0 ? step.StartMp : side.Mana;
        for (SkillCard& card : side.Skills)
            card.CoolTime = step.SkillCoolTimeReset ? 0 : card.CoolTime;
    }
    // Conditions come last so that they can work on what the step has just set up, such as moving
    // a unit summoned above.
    for (const auto& condition : step.Conditions)
        ApplyCondition(board, *condition);
}

void Stage::Summon(Board& board, const Data::Mission::SummonInfo& summon) const {
    using Type = Common::Types::MissionSummonType;
    // Remove and Sync act on a unit that is already there and do nothing if it is missing. Summon
    // adds another monster even when one with the same id stands on the board.
    Unit* unit = FindActor(board, summon.Team, summon.Id);
    if (summon.Type == Type::Remove && unit != nullptr) {
        // The serial is copied first, because the unit behind the pointer may be moved or
        // destroyed while the erase runs.
        std::erase_if(board.Units, [serial = unit->Serial](const Unit& any) { return any.Serial == serial; });
        return;
    }
    const bool isSummoner =
        board.Rules.Tables().ActorInfos()[summon.Id]->Type == Common::Types::ActorType::Summoner;
    // Has to be asked before PlaceSummoner, after which there is a summoner in any case.
    const bool isNew = !isSummoner || board.Summoner(summon.Team) == nullptr;
    if (summon.Type == Type::Summon)
        unit = isSummoner ? &PlaceSummoner(board, summon.Team, {summon.Id, summon.Level}, summon.Position)
                          : &board.Add(summon.Team, summon.Id, summon.Level, summon.Position);
    else if (summon.Type != Type::Sync || unit == nullptr)
        return;

    unit->Level = summon.Level;
    unit->Position = summon.Position;
    unit->Facing = DirectionTo(Vector2::Zero, summon.Direction, Forward(summon.Team));
    unit->IsOut = unit->IsCaptured = false;
    unit->ShotIn = summon.PickShotTurn;
    unit->FaintTurns = summon.FaintTurn;
    // Worked out again once the level is set, as a sync may have changed it. A summoner keeps the
    // maximum that it was added with, unless the case below applies.
    if (!isSummoner)
        unit->MaxHp = board.FullHp(*unit);
    // Outside puzzles a client takes a summoner's first hit points for its most.
    if (isSummoner && isNew && summon.Hp > 0 && !board.Rules.IsMono())
        unit->MaxHp = static_cast<int>(board.Rules.Ruled(ControllableStatusType::SummonerHp, summon.Team,
                                                         static_cast<float>(summon.Hp)));
    // Zero or less stands for full. A monster with a maximum of 80 gets 50 for 50, 80 for 120 and
    // 80 for 0.
    const bool isFull = summon.Hp <= 0 || (isSummoner && !board.Rules.IsMono());
    unit->Hp = isFull ? unit->MaxHp : std::min(summon.Hp, unit->MaxHp);
}

// As the player owns it, or as it would come to them.
Card Stage::CardOf(const Board& board, int id) const {
    const auto owned = std::ranges::find(_player.Collection, id, &Card::Id);
    return owned != _player.Collection.end() ? *owned
                                             : Card{id, board.Rules.Tables().LevelUpInfoGetMinLevel(id)};
}

void Stage::SummonPicks(Board& board, const StepInfo& picking, std::span<const std::string> picks) const {
    const ConditionInfo* picker = FindCondition(picking, "ShowSelectSummonMonster");
    if (picker == nullptr)
        return;
    // The deck's monsters are on offer unless the picker lists ids of its own, which replace them
    // altogether.
    std::vector<Card> offered = _player.Monsters;
    if (Has(*picker, Param::MonsterId)) {
        offered.clear();
        for (const int id : Params::GetIntAll(picker->Params, Param::MonsterId))
            offered.push_back(CardOf(board, id));
    }
    // Levels go by position in the offer; monsters beyond the end of a shorter list keep their
    // own.
    const std::vector<int> levels = Params::GetIntAll(picker->Params, Param::Level);
    for (size_t at = 0; at < std::min(levels.size(), offered.size()); ++at)
        offered[at].Level = levels[at];

    const std::vector<Vector2> places = Params::GetVector2All(picker->Params, Param::Position);
    // Reads the picks in pairs, at most one for each place, and ignores an odd one at the end.
    // With three monsters and two places, "1", "0", "2", "5" puts the second monster on the first
    // place and skips the other pair, since there is no place 5.
    for (size_t at = 0; at + 1 < picks.size() && at / 2 < places.size(); at += 2) {
        const size_t monster = IndexIn(picks[at], offered.size());
        const size_t place = IndexIn(picks[at + 1], places.size());
        if (monster < offered.size() && place < places.size())
            board.Add(TeamType::Black, offered[monster].Id, offered[monster].Level, places[place]);
    }
}

// The removals and the picks have their own places in Apply; ForceChangeTurn arrives as a FinishTurn.
void Stage::ApplyCondition(Board& board, const Condition& condition) const {
    const std::string& id = condition.Id;
    // Read on demand, so that a condition without a team or an enable flag is not asked for one.
    const auto team = [&] { return Params::GetTeam(condition.Params); };
    const auto isEnabled = [&] { return Params::GetBool(condition.Params, Param::Enable); };

    if (id == "SummonDeckSummoner") {
        PlaceSummoner(board, team(), _player.Summoner, SummonerPlace(team()));
    } else if (id == "SummonDeckMonsters") {
        AddDeckMonsters(board, team(), _player);
    } else if (id == "ApplyRuleInfo") {
        board.Rules.ApplyRule(Params::GetString(condition.Params, Param::Id));
    } else if (id == "SummonerActionEnable") {
        board.SideOf(team()).SummonerStrikes = isEnabled();
    } else if (id == "ReviveSystemEnable") {
        board.SideOf(team()).Revives = isEnabled();
    } else if (id == "RevivalCustomSetting") {
        SetRevivalLimits(board.SideOf(team()), condition);
    } else if (id == "TurnSequence") {
        // A named team without "Sequential" gets every turn that no promise or sequence claims;
        // otherwise the sides alternate again.
        const bool alternates =
            !Has(condition, Param::Team) || Params::AdditionalExists(condition.Params, "Sequential");
        board.Order.Only = alternates ? std::nullopt : std::optional(team());
    } else if (id == "StopOnlyPlayerTurn") {
        board.Order.Only.reset();
    } else if (id == "SetTurnSequentialInfo") {
        SetTurnSequence(board.Order, condition);
    } else if (id == "ClearTurnSequentialInfo") {
        board.Order.Sequence.clear();
    } else if (id == "ChangeEntityPositionIfExists") {
        // The position is read only if the unit is there, and a condition without one then throws.
        if (Unit* unit = FindActor(board, team(), Params::GetInt(condition.Params, Param::Id)))
            unit->Position = Params::GetVector2All(condition.Params, Param::Position).at(0);
    }
}

}
