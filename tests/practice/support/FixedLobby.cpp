/*
 * Keeps a lobby in memory so that battles can be run without a real one. Reserve hands out a token
 * for two player ids, FindPairing turns it into a pairing with copies of both players, and
 * SetRunning marks it as decided once it stops, after which HasPairing no longer counts it. Settle
 * and FileReplay append what they are given to public lists that a test can read.
 */
#include "tests/practice/support/FixedLobby.h"

#include "protocol/battle/ArenaResult.pb.h"
#include "protocol/battle/MissionReward.pb.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/skills/SkillInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

#include <algorithm>

namespace Practice::Game {

Player StartingPlayer(int64_t pid) {
    return {.Pid = pid,
            .Nickname = "Summoner" + std::to_string(pid),
            .Elo = 40,
            .Country = "US",
            .Summoner = {1},
            .Monsters = {{908}, {910}, {911}, {916}},
            .Skills = {{90100}, {90001}, {90002}, {90003}, {90017}}};
}

// Gives a valid deck in the shape of StartingPlayer's: four monsters and five skills, the
// summoner's own skill first. The same state of the random source gives the same deck as long as
// the tables keep their order.
Player RandomPlayer(int64_t pid, Common::Utility::SerializableRandom& random) {
    const auto& tables = Common::StaticInfo::StaticInfoManager::Instance();
    Player player = StartingPlayer(pid);
    player.Monsters.clear();
    player.Skills.clear();
    const int level = random.NextRange(1, 10);
    player.Summoner = {random.NextRange(1, 4), level};
    for (const auto& actor : tables.ActorInfos().GetList())
        if (actor->Type == Common::Types::ActorType::Actor)
            player.Monsters.push_back({actor->Id, level});
    for (const auto& skill : tables.SkillInfos().GetList())
        if (skill->OwnerActorId == 0)
            player.Skills.push_back({skill->Id, level});
    // Shuffling has to come before the cut to four, or the first entries of the tables would be
    // drawn each time.
    random.Shuffle(player.Monsters);
    random.Shuffle(player.Skills);
    player.Monsters.resize(4);
    player.Skills.resize(4);
    // This skill belongs to the summoner and the loop above took only skills without an owner, so
    // it can't be there twice.
    player.Skills.insert(player.Skills.begin(),
                         {tables.ActorInfos()[player.Summoner.Id]->SummonerSkillId, level});
    return player;
}

FixedLobby::FixedLobby() {
    for (const int64_t pid : {int64_t{1}, int64_t{2}, BotPid})
        Players[pid] = StartingPlayer(pid);
    Players[BotPid].IsMadeUp = true;
}

std::string FixedLobby::Reserve(int64_t black, int64_t white) {
    // Nothing is ever removed from _reserved, so its size gives a new token each time: "token-1",
    // then "token-2".
    const std::string token = "token-" + std::to_string(_reserved.size() + 1);
    _reserved[token] = {black, white};
    return token;
}

std::optional<Player> FixedLobby::FindPlayer(int64_t pid) {
    return Players.contains(pid) ? std::optional(Players[pid]) : std::nullopt;
}

std::optional<Pairing> FixedLobby::FindPairing(const std::string& token) {
    if (!_reserved.contains(token))
        return std::nullopt;
    const auto [black, white] = _reserved[token];
    return Pairing{Common::Types::ArenaMatchType::ELO, token, 0, {Players.at(black), Players.at(white)}};
}

// Counts reservations from the moment they are made, not from the start of the battle, until
// SetRunning reports their end.
bool FixedLobby::HasPairing(int64_t pid, const std::string& besidesToken) {
    return std::ranges::any_of(_reserved, [&](const auto& reserved) {
        const auto& [token, players] = reserved;
        return token != besidesToken && !_decided.contains(token) && std::ranges::count(players, pid) > 0;
    });
}

void FixedLobby::SetRunning(const Pairing& pairing, bool isRunning) {
    RunningCount += isRunning ? 1 : -1;
    if (!isRunning)
        _decided.insert(pairing.Token);
}

void FixedLobby::Settle(const Pairing& pairing, const Outcome& outcome, Common::Types::TeamType side,
                        Common::Protocol::Battle::ArenaResult& result,
                        Common::Protocol::Battle::CompleteMission& mission) {
    // The comparison serves as the index: false is 0 for Black and true is 1 for White, the order
    // in which Reserve stores them.
    Settlements.push_back({pairing.Players[side == Common::Types::TeamType::White].Pid, outcome});
    const bool hasWon = outcome.Winner == side;
    // A mission reports its id only when it is won. Otherwise a win brings 30 Elo and 20 gold, and
    // whoever is not the winner loses 30 Elo and gets no gold.
    if (pairing.MissionId != 0) {
        mission.set_mission_id(hasWon ? pairing.MissionId : 0);
        result.set_is_rewardable(hasWon);
    } else {
        result.set_elo_delta(hasWon ? EloOfAWin : -EloOfAWin);
        result.set_reward_gold(hasWon ? GoldOfAWin : 0);
    }
}

void FixedLobby::FileReplay(const Pairing& pairing, const Outcome& outcome, std::string replay) {
    Replays.push_back(std::move(replay));
}

}
