/*
 * Runs a battle as a cycle of phases: the clients get ready, the side on turn aims, its shot is
 * shown, and the next turn starts, until End. The board changes at once and the seats are told;
 * Enter then marks whose answer is awaited, and the last answer moves the battle on, or Poll does
 * when the wait outside a stage grows too long. Poll also drives the bot, the turn clock and the
 * limit on absence. Methods that take a time store it in _now before they tell or end anything,
 * because messages, phases and penalties are dated by it.
 */
#include "practice/game/match/Match.h"

#include "engine/base/Clock.h"
#include "practice/game/match/Decks.h"
#include "practice/game/match/ReplayFile.h"
#include "practice/game/rules/WireForms.h"
#include "protocol/TickDate.h"
#include "protocol/battle/ArenaInfo.pb.h"
#include "protocol/battle/ArenaResult.pb.h"
#include "protocol/battle/ChangeHp.pb.h"
#include "protocol/battle/MissionReward.pb.h"
#include "protocol/battle/PauseInfo.pb.h"
#include "protocol/battle/PlayerSyncInfo.pb.h"
#include "protocol/battle/ResumeInfo.pb.h"
#include "protocol/battle/Surrender.pb.h"
#include "protocol/battle/TeamInfo.pb.h"
#include "staticdata/records/lobby/MatchRewardFixedInfo.h"

#include <algorithm>
#include <ranges>

namespace Practice::Game {
namespace {

using Common::Types::ArenaMatchType;
using Common::Types::ChangeHpReason;
using Common::Types::EndMissionType;

constexpr TeamType BothSides[] = {TeamType::Black, TeamType::White};

template <class Kind>
const Kind* MissionOf(const Pairing& pairing, GameData data) {
    return pairing.MissionId != 0
               ? dynamic_cast<const Kind*>(&*data.Tables->MissionInfos()[pairing.MissionId])
               : nullptr;
}

std::optional<Stage> StageOf(const Pairing& pairing, GameData data) {
    const auto* mission = MissionOf<Data::Mission::ArenaMissionInfo>(pairing, data);
    // A match against the computer is turned away even if its mission also passes as an
    // ArenaMissionInfo; it gets an ordinary board.
    if (mission == nullptr || MissionOf<Data::Mission::AIMatchMissionInfo>(pairing, data) != nullptr)
        return std::nullopt;
    return Stage(*mission, pairing.Players[0]);
}

// Made-up players play as well as their tier.
Common::Types::BotDifficultyType DifficultyOf(const Pairing& pairing, GameData data) {
    using enum Common::Types::BotDifficultyType;
    static constexpr std::array byTier{Easy, Easy, Easy2, Normal, Normal2, Normal2, Hard, Hard2};
    if (const auto* mission = MissionOf<Data::Mission::AIMatchMissionInfo>(pairing, data))
        return mission->AIDifficulty;
    const Player& bot = pairing.Players[pairing.Players[1].IsMadeUp ? 1 : 0];
    // Tiers past the end of the table play like its last entry: tier 9 gives index 7, Hard2.
    return byTier[std::clamp<size_t>(data.Tables->GetTierWithLeague(bot.Elo), 0, byTier.size() - 1)];
}

// The latest of the two messages decides: after a pause, a resume and another pause the answer is
// true, and with neither in the log it is false.
bool WasToldToWait(const Seat& seat) {
    for (const SentMessage& message : seat.Log | std::views::reverse)
        if (message.Name == "PauseInfo" || message.Name == "ResumeInfo")
            return message.Name == "PauseInfo";
    return false;
}

void DescribePlayer(const Player& player, Wire::ArenaInfo::TeamContext* into) {
    into->set_nick_name(player.Nickname);
    into->set_player_level(player.Level);
    into->set_elo(player.Elo);
    into->set_country(player.Country);
    into->set_clan_name(player.ClanName);
    into->set_clan_badge_index(player.ClanBadgeIndex);
    into->set_rank(player.Rank);
    into->set_winning_streak(player.WinningStreak);
    into->set_is_limit_deck_level_gap_reward(player.IsLimitDeckLevelGapReward);
}

}

// The order of the members matters: the stage, the board and the bot are all built from _pairing,
// which must hold the levels in play by then.
Match::Match(ILobby& lobby, Pairing pairing, int roomId, const MatchOptions& options, double now)
    : _lobby(lobby), _pairing(WithLevelsInPlay(std::move(pairing), options.Data)), _roomId(roomId),
      _stage(StageOf(_pairing, options.Data)),
      _board(_stage ? _stage->MakeBoard(options.Data) : MakeMatchBoard(options.Data, _pairing)), _now(now),
      _phaseSince(now), _bot(options.Seed + roomId, DifficultyOf(_pairing, options.Data)),
      _botThinkSeconds(options.BotThinkSeconds) {
    for (const TeamType side : BothSides) {
        Seat& seat = At(side);
        if (side == TeamType::Black || !(_stage || _pairing.MatchType == ArenaMatchType::Single))
            seat.HeldBy = PlayerOf(side).IsMadeUp ? Seat::Holder::Bot : Seat::Holder::Client;
        // A client counts as away until it arrives, so one that never connects loses by the usual
        // limit.
        if (seat.IsClient())
            seat.AwaySince = now;
    }
    if (options.Arrange)
        options.Arrange(_board);
    SetUp();
    Enter(Phase::Readying);
    _lobby.SetRunning(_pairing, true);
}

void Match::SetUp() {
    Wire::ArenaInfo arena;
    Describe(_board, &arena);
    DescribePlayer(PlayerOf(TeamType::Black), arena.mutable_team_black());
    DescribePlayer(PlayerOf(TeamType::White), arena.mutable_team_white());
    arena.set_room_id(_roomId);
    arena.set_owner_pid(static_cast<uint64_t>(PlayerOf(TeamType::Black).Pid));
    arena.set_match_type(static_cast<int>(_pairing.MatchType));
    for (const TeamType side : BothSides) {
        Wire::TeamInfo team;
        team.set_player_id(PlayerOf(side).Pid);
        team.set_team(ToWire(side));
        Tell(side, team);
    }
    const bool isManaFirst = _roomId % 2 == 0; // nobody may count on either order
    if (!isManaFirst)
        TellAll(arena);
    for (const TeamType side : BothSides) {
        const int mana = _board.SideOf(side).Mana;
        TellMana(side, {{Common::Types::ChangeMpReason::Init, mana, mana}});
    }
    if (isManaFirst)
        TellAll(arena);
}

void Match::TellMana(TeamType side, const std::vector<ManaChange>& changes) {
    for (const ManaChange& change : changes) {
        Wire::ChangeMp told;
        Describe(side, change, &told);
        TellAll(told);
    }
}

std::optional<TeamType> Match::SideOf(int64_t pid) const {
    for (const TeamType side : BothSides)
        if (SeatOf(side).IsClient() && PlayerOf(side).Pid == pid)
            return side;
    return std::nullopt;
}

TeamType Match::Holder(TeamType team) const {
    return SeatOf(team).HeldBy == Seat::Holder::Nobody ? TeamType::Black : team;
}

void Match::TellAll(const Common::Protocol::Message& message) {
    for (const TeamType side : BothSides)
        Tell(side, message);
}

void Match::Enter(Phase phase) {
    _phase = phase;
    _phaseSince = _now;
    _penalties = 0;
    // A plan left from the old phase must not run on into a later turn.
    _botMoves.clear();
    for (Seat& seat : _seats)
        seat.IsAwaited = seat.IsClient() && (phase == Phase::Readying || phase == Phase::Playing);
}

void Match::StopAwaiting(TeamType side) {
    // Only the change from awaited to not awaited counts: if Black answers twice while White is
    // awaited, the second answer does nothing, and GoOn runs once, after White's.
    if (std::exchange(At(side).IsAwaited, false) && std::ranges::none_of(_seats, &Seat::IsAwaited))
        GoOn();
}

// In a stage a dead summoner ends nothing.
void Match::GoOn() {
    if (const std::optional<TeamType> winner = _board.Winner(); winner && !_stage)
        End({.Winner = *winner});
    else
        StartTurn();
}

void Match::StartTurn() {
    TurnStart start = BeginTurn(_board);
    start.Begin.set_utc_start_time(Common::Protocol::ToTickDate(Engine::Clock::DeviceNow()));
    TellAll(start.Begin);
    if (start.Snapping.ByteSizeLong() > 0)
        TellAll(start.Snapping);
    if (start.Buffs.ByteSizeLong() > 0)
        TellAll(start.Buffs);
    // A skipped turn has no shot to wait for, so it goes straight to waiting for the clients'
    // FinishTurn.
    Enter(start.Begin.turn_skipped() ? Phase::Playing : Phase::Aiming);
}

void Match::Poll(double now) {
    // Whose opponent is away sees the box that says so, and cannot shoot.
    if (IsAiming() && SeatOf(_board.Turn).IsClient() && SeatOf(Other(_board.Turn)).AwaySince)
        _phaseSince += now - _now;
    // Set only now, because the shift above needs the time of the last poll: from 100 to 101 it
    // moves _phaseSince on by 1, and the turn clock stands still.
    _now = now;
    DropWhoStaysAway();
    if (IsAiming() && SeatOf(_board.Turn).HeldBy == Seat::Holder::Bot) {
        PlayBotTurn();
    } else if (IsAiming()) {
        PunishDelay();
    } else if (!IsOver()) {
        // A stage may hold its turn for as long as its dialogue takes.
        const bool isOverdue = !_stage && now - _phaseSince > LongestTurnEnd;
        if (isOverdue || std::ranges::none_of(_seats, &Seat::IsAwaited))
            GoOn();
    }
}

// Missions have no clock.
void Match::PunishDelay() {
    // With 30 seconds for a turn and an interval of 5, penalties would fall at 30, 35 and 40. One
    // poll exacts at most one, so a late poll leaves the rest to the next ones. Past the end of
    // the list the last rate repeats.
    const Data::DamageInfo::TurnInfo& clock = _board.Rules.Tables().DamageInfo()->TurnDamageInfo();
    Unit* summoner = _board.Summoner(_board.Turn);
    if (_pairing.MissionId != 0 || summoner == nullptr || clock.PenaltyDamageRates.empty() ||
        _now - _phaseSince < clock.TotalTurnSeconds + _penalties * clock.PenaltyIntervalSeconds)
        return;
    const float rate =
        clock.PenaltyDamageRates[std::min<size_t>(_penalties++, clock.PenaltyDamageRates.size() - 1)];
    // Fractions are dropped, but a penalty costs at least 1: a MaxHp of 1000 at a rate of 0.0625
    // loses 62.
    const int loss = std::max(1, static_cast<int>(static_cast<float>(summoner->MaxHp) * rate));
    summoner->Lose(loss);
    TellHpLoss(*summoner, loss, ChangeHpReason::TimeOver);
    if (summoner->Hp <= 0)
        End({.Winner = Other(summoner->Team)});
}

// For the skills of a shot. A client charges its own player itself as they are cast.
void Match::TellManaPaid() {
    for (const ManaChange& change : _board.SideOf(_board.Turn).ManaChanges) {
        if (change.Delta >= 0)
            continue;
        Wire::ChangeMp paid;
        Describe(_board.Turn, change, &paid);
        Tell(Other(_board.Turn), paid);
    }
}

void Match::TellHpPaid() {
    // Taking the amount out sets it to zero, so that a later call does not tell the same cost
    // again.
    if (const int paid = std::exchange(_board.SideOf(_board.Turn).HpPaid, 0); paid > 0)
        TellHpLoss(*_board.Summoner(_board.Turn), paid, ChangeHpReason::SKillCost);
}

void Match::TellHpLoss(const Unit& summoner, int loss, ChangeHpReason reason) {
    Wire::ChangeHp change;
    change.set_team(ToWire(summoner.Team));
    change.set_reason(static_cast<int>(reason));
    auto* pair = change.add_delta_hps();
    pair->set_serial(summoner.Serial);
    // The loss goes out as a positive number: 62 lost is told as 62, not -62.
    pair->set_delta_hp(loss);
    TellAll(change);
}

void Match::Leave(TeamType side, double now) {
    _now = now;
    // A second Leave keeps the first time, so it does not lengthen the wait.
    if (IsOver() || SeatOf(side).AwaySince)
        return;
    At(side).AwaySince = now;
    TellPause(side);
}

void Match::TellPause(TeamType away) {
    Wire::PauseInfo pause;
    pause.set_pid(PlayerOf(away).Pid);
    // AwaySince must be set by now. For a side gone at 100 and told of at 112, 18 seconds are
    // left.
    pause.set_remaining_time(static_cast<float>(PauseSeconds - (_now - *SeatOf(away).AwaySince)));
    Tell(Other(away), pause);
}

void Match::Arrive(TeamType side, double now) {
    _now = now;
    At(side).AwaySince.reset();
    // The constructor sets AwaySince without telling of a pause, so a first arrival may have
    // nothing to take back.
    if (IsOver() || !WasToldToWait(SeatOf(Other(side))))
        return;
    Wire::ResumeInfo resume;
    resume.set_pid(PlayerOf(side).Pid);
    Tell(Other(side), resume);
}

void Match::Recovered(TeamType side, double now) {
    Arrive(side, now);
    if (IsOver())
        return;
    Wire::PlayerSyncInfo sync;
    Describe(_board.SideOf(side), &sync);
    Tell(side, sync);
    if (SeatOf(Other(side)).AwaySince) // the log has told the time that was left at first
        TellPause(Other(side));
}

void Match::DropWhoStaysAway() {
    for (const TeamType side : BothSides) {
        const double patience = SeatOf(Other(side)).IsClient() ? PauseSeconds : AloneSeconds;
        // IsOver is tested for each side because End may just have run for Black: if both are
        // overdue, White wins.
        if (const auto& since = SeatOf(side).AwaySince; !IsOver() && since && _now - *since > patience)
            End({.Winner = Other(side),
                 .EndType = _stage ? EndMissionType::ConnectionLost : EndMissionType::Unknown});
    }
}

void Match::GiveUp(TeamType side, double now) {
    _now = now;
    if (IsOver())
        return;
    Wire::Surrender surrender;
    surrender.set_pid(PlayerOf(side).Pid);
    surrender.set_team_type(static_cast<int>(side));
    TellAll(surrender);
    End({.Winner = Other(side), .EndType = _stage ? EndMissionType::Exit : EndMissionType::Unknown});
}

int Match::StarsOf(TeamType side, TeamType winner) const {
    const Unit* enemy = _board.Summoner(Other(side));
    // With percents of 70, 30 and 0, a loser who left the enemy 250 of 1000 gets two stars.
    // Without an enemy summoner on the board even the winner gets none.
    return static_cast<int>(std::ranges::count_if(
        _board.Rules.Tables().MatchRewardFixedInfo()->SummonerHit.RemainHpPercents, [&](int percent) {
            return enemy != nullptr && (side == winner || enemy->Hp * 100 <= enemy->MaxHp * percent);
        }));
}

void Match::End(Outcome outcome, int answeredSerial) {
    // Comes first, so that _phaseSince becomes the time of the end, which EndedAt returns. End has
    // no guard of its own against a second call; its callers see to that.
    Enter(Phase::Over);
    outcome.Stars = {StarsOf(TeamType::Black, outcome.Winner), StarsOf(TeamType::White, outcome.Winner)};
    outcome.Kills = {_board.SideOf(TeamType::Black).Kills, _board.SideOf(TeamType::White).Kills};
    for (const TeamType side : BothSides) {
        Wire::ArenaResult result;
        result.set_won(ToWire(outcome.Winner));
        result.set_mission_id(_pairing.MissionId);
        Wire::CompleteMission mission;
        mission.set_serial(answeredSerial);
        // Settle gets the result and the mission before they are told. Bots and empty seats have
        // nothing to settle.
        if (SeatOf(side).IsClient())
            _lobby.Settle(_pairing, outcome, side, result, mission);
        // With EndType Unknown, as when a summoner falls in a match against the computer, only the
        // winner hears of the mission; with another type both sides do.
        if (_pairing.MissionId != 0 && (outcome.EndType != EndMissionType::Unknown || outcome.Winner == side))
            Tell(side, mission);
        Tell(side, result);
    }
    // Filed after the loop, so that the logs hold the results too; a pairing without a token
    // leaves no replay.
    if (!_pairing.Token.empty())
        _lobby.FileReplay(_pairing, outcome, MakeReplayFile(_seats));
    _lobby.SetRunning(_pairing, false);
}

}
