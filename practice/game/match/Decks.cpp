/*
 * Turns a pairing of two players into a board on which their decks stand. WithLevelsInPlay settles
 * the levels first, and MakeMatchBoard then takes the cards as it gets them, so a pairing that
 * skips the first call is played at the players' own levels. The mission's rule and settings go
 * onto the board before the decks, since a summoner's hit points are worked out under that rule as
 * it is placed.
 */
#include "practice/game/match/Decks.h"

#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/InGameInfo.h"
#include "staticdata/records/lobby/LevelCalibrateInfo.h"
#include "staticdata/records/mission/MissionInfo.h"

namespace Practice::Game {
namespace {

// Null for a pairing without a mission and for a mission of another kind, so the callers need only
// test the pointer.
const Data::Mission::AIMatchMissionInfo* ComputerMatchOf(const Pairing& pairing, GameData data) {
    return pairing.MissionId != 0 ? dynamic_cast<const Data::Mission::AIMatchMissionInfo*>(
                                        &*data.Tables->MissionInfos()[pairing.MissionId])
                                  : nullptr;
}

void Calibrate(Player& player, const Common::StaticInfo::StaticInfoManager& tables,
               Common::Types::LevelCalibrate how) {
    const auto levels = tables.GetCardLevelCalibrateInfo();
    player.Summoner.Level = levels->GetPlayerLevel(how, player.Summoner.Level);
    // A card's new level depends on its grade as well, the summoner's does not.
    for (auto* cards : {&player.Monsters, &player.Skills})
        for (Card& card : *cards)
            card.Level = levels->GetCardLevel(how, tables.GetCardGrade(card.Id), card.Level);
}

// By which the summoners get more hit points: the invitation and the versus display promise so.
int EloOfBattle(const Pairing& pairing, GameData data) {
    // Outside friendly matches the higher rating counts for both sides: at 1200 against 1500,
    // either summoner's bonus is that for 1500.
    return pairing.MatchType == Common::Types::ArenaMatchType::FriendlyMatch
               ? data.Tables->GetCardLevelCalibrateInfo()->ArenaPoint
               : std::max(pairing.Players[0].Elo, pairing.Players[1].Elo);
}

void AddDeck(Board& board, TeamType team, const Player& player, int eloOfBattle) {
    Unit& summoner = board.Add(team, player.Summoner.Id, player.Summoner.Level, SummonerPlace(team));
    // A SummonerHp above zero replaces the table's hit points and the bonus together; the rule
    // below still applies to it.
    const int hp = player.SummonerHp > 0 ? player.SummonerHp
                                         : board.Rules.ActorRow(summoner.Id, summoner.Level).Hp +
                                               board.Rules.Tables().GetAdditionalSummonerHp(eloOfBattle);
    summoner.Hp = summoner.MaxHp =
        static_cast<int>(board.Rules.Ruled(ControllableStatusType::SummonerHp, team, static_cast<float>(hp)));
    AddDeckMonsters(board, team, player);
    AddSkills(board, team, player.Skills);
}

}

Vector2 SummonerPlace(TeamType team) {
    return Forward(team) * -19;
}

const std::vector<Vector2>& MonsterPlaces(const Board& board, TeamType team) {
    const auto& places = *board.Rules.Tables().GetInGameInfo()->Position;
    return team == TeamType::Black ? places.TeamBlackPositions : places.TeamWhitePositions;
}

void AddDeckMonsters(Board& board, TeamType team, const Player& player) {
    const std::vector<Vector2>& places = MonsterPlaces(board, team);
    // The shorter list decides: with five places and three monsters, slots 0 to 2 are filled, and
    // monsters beyond the last place stay off the board.
    for (size_t slot = 0; slot < std::min(places.size(), player.Monsters.size()); ++slot)
        board.Add(team, player.Monsters[slot].Id, player.Monsters[slot].Level, places[slot]);
}

void AddSkills(Board& board, TeamType team, const std::vector<Card>& skills) {
    for (const Card& skill : skills)
        board.AddSkill(team, skill.Id, skill.Level);
}

Pairing WithLevelsInPlay(Pairing pairing, GameData data) {
    const auto* mission = ComputerMatchOf(pairing, data);
    for (Player& player : pairing.Players)
        if (mission != nullptr)
            Calibrate(player, *data.Tables, mission->LevelCalibrate);
        else if (pairing.MatchType == Common::Types::ArenaMatchType::FriendlyMatch && !player.HasWarDeck())
            Calibrate(player, *data.Tables, Common::Types::LevelCalibrate::Full);
    return pairing;
}

Board MakeMatchBoard(GameData data, const Pairing& pairing) {
    Board board{Numbers(data)};
    const auto& [black, white] = pairing.Players;
    // Black's rating, or White's if Black is made up. It need not be the one that the hit points
    // go by, which is the higher of the two, or a fixed one for friends.
    board.Elo = (black.IsMadeUp ? white : black).Elo;
    if (const auto* mission = ComputerMatchOf(pairing, data)) {
        if (!mission->RuleId.empty())
            board.Rules.ApplyRule(mission->RuleId);
        board.ManaPerTurn = mission->TurnChangeMp;
        board.SummonersRage = mission->RageModeEnable;
        board.SummonersFaint = mission->FaintSystemEnable;
        board.Order.Promised = mission->FirstTurnTeam;
        for (const TeamType team : {TeamType::Black, TeamType::White})
            board.SideOf(team).Revives = mission->ReviveMonsterEnable;
    }
    const int eloOfBattle = EloOfBattle(pairing, data);
    AddDeck(board, TeamType::Black, black, eloOfBattle);
    AddDeck(board, TeamType::White, white, eloOfBattle);
    return board;
}

}
