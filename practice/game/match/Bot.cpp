/*
 * Plans a computer player's turn by trying it out on copies of the board. Choose draws a skill,
 * plays an instant one on a copy, and has ChooseShot simulate shots from each monster that can
 * shoot. Standing rates the boards that result, and the difficulty sets how far down the ranking
 * the final draw may reach. The draws share one random source, so adding or reordering one changes
 * those after it.
 */
#include "practice/game/match/Bot.h"

#include "engine/base/StableSort.h"
#include "practice/game/rules/WireForms.h"
#include "staticdata/records/battle/skills/SkillInfo.h"

#include <algorithm>

namespace Practice::Game {
namespace {

using Common::Types::BotDifficultyType;

constexpr int Directions = 36;

// The share of the ranked shots that the bot draws from: 0 leaves the best one alone, and larger
// shares let in worse shots.
float ChoiceAt(BotDifficultyType difficulty) {
    using enum BotDifficultyType;
    switch (difficulty) {
    case God:
        return 0;
    case Hard2:
        return 0.03f;
    case Hard:
        return 0.08f;
    case Normal2:
        return 0.18f;
    case Easy2:
        return 0.45f;
    case Easy:
        return 0.6f;
    case Entertaining:
        return 0.8f;
    default:
        return 0.3f;
    }
}

// How well a side stands, in hit points.
float Standing(const Board& board, TeamType team) {
    constexpr float SummonerWeight = 2;
    constexpr float WorthOfALife = 100;
    constexpr float WorthOfTheBattle = 100000;
    float standing = 0;
    for (const Unit& unit : board.Units) {
        const auto points = static_cast<float>(unit.Hp + unit.Shield);
        // A monster with 30 hit points and a shield of 10 is worth 140, and a summoner with 50 in
        // all 100100, so losing a summoner outweighs the rest. The dead count 0, whatever shield
        // they have left.
        const float worth = unit.Hp <= 0        ? 0
                            : unit.IsSummoner() ? points * SummonerWeight + WorthOfTheBattle
                            : unit.IsMonster()  ? points + WorthOfALife
                                                : points / 2;
        standing += unit.Team == team ? worth : -worth;
    }
    return standing;
}

// The board comes by value, so the trial leaves the caller's untouched. The rating is for the side
// in turn after the shot, which relies on PlayShot not passing the turn on.
float Try(Board board, const Wire::ShotInfo& shot) {
    PlayShot(board, shot);
    return Standing(board, board.Turn);
}

}

Bot::Bot(int seed, BotDifficultyType difficulty) : _random(seed), _choice(ChoiceAt(difficulty)) {}

Bot::Plan Bot::Choose(const Board& board) {
    // It draws among all its skills, not only those it can pay for: so mana gathers for the dear ones too.
    const std::vector<SkillCard>& cards = board.SideOf(board.Turn).Skills;
    const Data::Skill::SkillInfo* skill = cards.empty() ? nullptr : _random.Choose(cards).Info;
    if (skill == nullptr || !CanUseSkill(board, skill->Id))
        return {.Shot = ChooseShot(board)};

    Plan plan;
    // An instant skill acts before the shot, so the shot is chosen on a board where it has already
    // worked. If it finds no target, the board stays as it was.
    Board prepared = board;
    if (skill->InstantSkillType() != Common::Types::InstantSkillType::None) {
        plan.Instant = Aimed(board, skill->Id);
        if (plan.Instant)
            UseInstantSkill(prepared, *plan.Instant);
    }
    plan.Shot = ChooseShot(prepared);
    if (skill->InstantSkillType() == Common::Types::InstantSkillType::None)
        plan.Shot.add_skill_ids(skill->Id);
    return plan;
}

// On any that the skill may pick.
std::optional<Wire::ActiveInstanceSkill> Bot::Aimed(const Board& board, int skillId) {
    std::vector<Wire::ActiveInstanceSkill> allowed;
    for (const Unit& unit : board.Units) {
        // For one of its own units that unit is the owner and the enemy is 0; for an opposing unit
        // its own summoner is the owner.
        Wire::ActiveInstanceSkill request;
        request.set_skill_id(skillId);
        request.set_owner_serial(unit.Team == board.Turn ? unit.Serial : board.Summoner(board.Turn)->Serial);
        request.set_enemy_serial(unit.Team == board.Turn ? 0 : unit.Serial);
        // Asks the rules by using the skill on a copy; a skill id of 0 in the answer means it was
        // refused.
        if (Board copy = board; UseInstantSkill(copy, request).skill_id() != 0)
            allowed.push_back(request);
    }
    return allowed.empty() ? std::nullopt : std::optional(_random.Choose(allowed));
}

Wire::ShotInfo Bot::ChooseShot(const Board& board) {
    constexpr float Step = 360.0f / Directions;
    std::vector<std::pair<float, Wire::ShotInfo>> tried;
    // A random start within one step of 10 degrees varies the directions between calls: from 3
    // they run 3, 13 and on to 353.
    const float first = _random.NextFloat(0, Step);
    for (const Unit& monster : board.Units) {
        if (!CanShoot(board, monster.Serial))
            continue;
        for (int at = 0; at < Directions; ++at) {
            Wire::ShotInfo shot;
            shot.set_monster_serial(monster.Serial);
            shot.set_power(1);
            Describe(Vector2::Rotate(Vector2::Up, first + Step * static_cast<float>(at)),
                     shot.mutable_direction());
            // Try has returned before the pair is built, so it still sees the whole shot although
            // the shot is then moved.
            tried.emplace_back(Try(board, shot), std::move(shot));
        }
    }
    Engine::StableSort(tried, {}, [](const auto& entry) { return -entry.first; });
    // With 144 shots and a share of 0.18 this keeps 1 + 25 = 26. The added 1 leaves the best shot
    // even at a share of 0. At least one monster must be able to shoot, or there is nothing to
    // draw from.
    tried.resize(std::min(tried.size(), 1 + static_cast<size_t>(_choice * static_cast<float>(tried.size()))));
    return _random.Choose(tried).second;
}

}
