/*
 * Sets up a bare board and turns a test's plain arguments into the wire messages that PlayShot and
 * UseInstantSkill take, so its shots and casts go through the rules.
 */
#include "tests/practice/support/Boards.h"

#include "practice/game/match/Decks.h"
#include "practice/game/rules/WireForms.h"
#include "staticdata/records/battle/MpInfo.h"

namespace Practice::Game {

Board EmptyBoard() {
    Board board;
    board.OpensGently = false;
    for (const TeamType team : {TeamType::Black, TeamType::White}) {
        board.Add(team, 1, 1, SummonerPlace(team));
        board.SideOf(team).Mana = board.Rules.Tables().MpInfo()->MaxPoint;
    }
    return board;
}

Wire::ArenaInfo ArenaOf(const Board& board) {
    Wire::ArenaInfo arena;
    Describe(board, &arena);
    return arena;
}

Wire::ShotInfo ShotOf(const Unit& shooter, Vector2 direction, std::vector<int> skills) {
    Wire::ShotInfo shot;
    shot.set_monster_serial(shooter.Serial);
    shot.set_power(1);
    Describe(direction, shot.mutable_direction());
    shot.mutable_skill_ids()->Add(skills.begin(), skills.end());
    return shot;
}

Wire::ShotResult Fling(Board& board, const Unit& shooter, Vector2 direction, std::vector<int> skills) {
    // The shooter must stand on this board: it is looked up again by serial, since the reference
    // is const, and its ShotIn is zeroed before the shot is played.
    board.Find(shooter.Serial)->ShotIn = 0;
    return PlayShot(board, ShotOf(shooter, direction, std::move(skills)));
}

Wire::ActiveInstanceSkillResult CastOn(Board& board, int skillId, const Unit& picked) {
    const bool isOwn = picked.Team == board.Turn;
    Wire::ActiveInstanceSkill request;
    request.set_skill_id(skillId);
    // A pick from the side to move owns the cast itself, with enemy serial 0; for any other pick
    // that side's summoner is the owner.
    request.set_owner_serial(isOwn ? picked.Serial : board.Summoner(board.Turn)->Serial);
    request.set_enemy_serial(isOwn ? 0 : picked.Serial);
    return UseInstantSkill(board, request);
}

}
