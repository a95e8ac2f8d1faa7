/*
 * Builds the model of a replay from its own messages, in one pass over all blocks and records.
 * ArenaInfo gives the match type, both users and the winner, while TeamInfo gives an account
 * number, whose side is known only from the block it lies in. Black is user 1 and White user 2
 * throughout. What no record tells keeps the model's default.
 */
#include "battle/session/replay/ReplayDescription.h"

#include "protocol/battle/ArenaInfo.pb.h"
#include "protocol/battle/ArenaResult.pb.h"
#include "protocol/battle/ChangeHp.pb.h"
#include "protocol/battle/Surrender.pb.h"
#include "protocol/battle/SurrenderEnemy.pb.h"
#include "protocol/battle/TeamInfo.pb.h"

namespace Net {

namespace Wire = Common::Protocol::Battle;
using Common::Types::TeamType;
using Lobby::ReplayModel;

namespace {

constexpr int BlackSummonerSerial = 5; // the first after the four walls of the outline

Lobby::UserModel CreateUserModelBy(const Wire::ArenaInfo_TeamContext& side) {
    Lobby::UserModel user{.Id = side.nick_name(),
                          .Clan = side.clan_name(),
                          .ClanMarkIndex = side.clan_badge_index(),
                          .Country = side.country(),
                          .ArenaPoint = side.elo()};
    if (side.has_summoner())
        user.Deck.push_back({side.summoner().id(), side.summoner().level()});
    // The deck's order is fixed: the summoner if there is one, then monsters, then skills.
    for (const auto& monster : side.monsters())
        user.Deck.push_back({monster.id(), monster.level()});
    for (const auto& skill : side.skills())
        user.Deck.push_back({skill.id(), skill.level()});
    return user;
}

// A surrender names the loser, and White's number is 1. Hit points decide only where the record breaks off.
int HasBlackWon(const ReplayRecords& records, const Wire::ArenaInfo& arena) {
    double hp = arena.team_black().summoner().hp();
    // The first surrender or result in the order of the records decides, and whatever follows it
    // is not looked at.
    for (const ReplayRecord& record : records) {
        if (const auto* surrender = record.As<Wire::Surrender>())
            return surrender->team_type();
        if (const auto* surrender = record.As<Wire::SurrenderEnemy>())
            return surrender->team_type();
        if (const auto* result = record.As<Wire::ArenaResult>())
            return result->won() == Wire::Black ? 1 : 0;
        // Changes are subtracted, so a positive one is damage. With 1000 hit points at the start,
        // changes of 600 and 399.5 leave 0.5, which is below 1 and counts as a loss for Black.
        if (const auto* change = record.As<Wire::ChangeHp>(); change && change->team() == Wire::Black)
            for (const auto& pair : change->delta_hps())
                hp -= pair.serial() == BlackSummonerSerial ? pair.delta_hp() : 0;
    }
    return hp >= 1 ? 1 : 0;
}

void Describe(ReplayModel& model, const ReplayFile::Block& block, const ReplayRecord& record) {
    if (const auto* arena = record.As<Wire::ArenaInfo>()) {
        model.matchType = arena->match_type();
        model.user1 = CreateUserModelBy(arena->team_black());
        model.user2 = CreateUserModelBy(arena->team_white());
        // The search covers the whole block from its first record, not just what follows this
        // message. If the other block has an ArenaInfo too, the later one overwrites these fields.
        model.is1Win = HasBlackWon(block.Records, *arena);
    } else if (const auto* team = record.As<Wire::TeamInfo>()) {
        if (block.Team == TeamType::Black)
            model.oidAccount1 = team->player_id();
        else if (block.Team == TeamType::White)
            model.oidAccount2 = team->player_id();
    }
}

}

ReplayModel CreateReplayModelByMessages(const ReplayFile& file) {
    ReplayModel model;
    for (const ReplayFile::Block& block : file.Blocks)
        for (const ReplayRecord& record : block.Records)
            Describe(model, block, record);
    return model;
}

}
