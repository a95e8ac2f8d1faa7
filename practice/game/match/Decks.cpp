#include "practice/game/match/Decks.h"

#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/InGameInfo.h"
#include "staticdata/records/lobby/LevelCalibrateInfo.h"
#include "staticdata/records/mission/MissionInfo.h"

namespace Practice::Game {
namespace {

Player Calibrated(Player player, const Common::StaticInfo::StaticInfoManager& tables,
                  Common::Types::LevelCalibrate how) {
    const auto levels = tables.GetCardLevelCalibrateInfo();
    player.Summoner.Level = levels->GetPlayerLevel(how, player.Summoner.Level);
    for (auto* cards : {&player.Monsters, &player.Skills})
        for (Card& card : *cards)
            card.Level = levels->GetCardLevel(how, tables.GetCardGrade(card.Id), card.Level);
    return player;
}

void AddDeck(Board& board, TeamType team, const Player& player) {
    Unit& summoner = board.Add(team, player.Summoner.Id, player.Summoner.Level, SummonerPlace(team));
    const int hp = player.SummonerHp > 0 ? player.SummonerHp
                                         : board.Rules.ActorRow(summoner.Id, summoner.Level).Hp +
                                               board.Rules.Tables().GetAdditionalSummonerHp(board.Elo);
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
    for (size_t slot = 0; slot < std::min(places.size(), player.Monsters.size()); ++slot)
        board.Add(team, player.Monsters[slot].Id, player.Monsters[slot].Level, places[slot]);
}

void AddSkills(Board& board, TeamType team, const std::vector<Card>& skills) {
    for (const Card& skill : skills)
        board.AddSkill(team, skill.Id, skill.Level);
}

Board MakeMatchBoard(GameData data, const Pairing& pairing) {
    Board board{Numbers(data)};
    std::array<Player, 2> players = pairing.Players;
    board.Elo = players[players[0].IsMadeUp ? 1 : 0].Elo;

    if (pairing.MatchType == Common::Types::ArenaMatchType::FriendlyMatch)
        for (Player& player : players)
            player = Calibrated(player, *data.Tables, Common::Types::LevelCalibrate::Full);
    if (pairing.MissionId != 0) {
        const auto& mission = dynamic_cast<const Data::Mission::AIMatchMissionInfo&>(
            *data.Tables->MissionInfos()[pairing.MissionId]);
        if (!mission.RuleId.empty())
            board.Rules.ApplyRule(mission.RuleId);
        board.ManaPerTurn = mission.TurnChangeMp;
        board.SummonersRage = mission.RageModeEnable;
        board.SummonersFaint = mission.FaintSystemEnable;
        board.Order.Promised = mission.FirstTurnTeam;
        for (const TeamType team : {TeamType::Black, TeamType::White})
            board.SideOf(team).Revives = mission.ReviveMonsterEnable;
        for (Player& player : players)
            player = Calibrated(player, *data.Tables, mission.LevelCalibrate);
    }
    AddDeck(board, TeamType::Black, players[0]);
    AddDeck(board, TeamType::White, players[1]);
    return board;
}

}
