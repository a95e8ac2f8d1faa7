#include "engine/base/Log.h"
#include "practice/game/match/ClientFault.h"
#include "practice/game/match/Match.h"
#include "practice/game/rules/WireForms.h"
#include "protocol/battle/ArenaReady.pb.h"
#include "protocol/battle/ChangeShotActor.pb.h"
#include "protocol/battle/DamagePreview.pb.h"
#include "protocol/battle/EndSingleArena.pb.h"
#include "protocol/battle/FinishTurn.pb.h"
#include "protocol/battle/ResetSingleArena.pb.h"
#include "protocol/battle/SetClientStepIndex.pb.h"
#include "protocol/battle/SpeechInfo.pb.h"
#include "protocol/battle/Surrender.pb.h"
#include "protocol/battle/SurrenderEnemy.pb.h"
#include "protocol/battle/SyncArrow.pb.h"

namespace Practice::Game {

template <class... Requests>
void Match::Route(TeamType side, const Common::Protocol::Message& request) {
    const auto tryAs = [&](const auto* typed) {
        if (typed != nullptr)
            On(side, *typed);
        return typed != nullptr;
    };
    if (!(tryAs(dynamic_cast<const Requests*>(&request)) || ...))
        Engine::Log::Warning("Game server: a match takes no {}", Common::Protocol::NameOf(request));
}

void Match::Handle(TeamType side, const Common::Protocol::Message& request, double now) {
    using namespace Wire;
    _now = now;
    if (!IsOver())
        Route<ArenaReady, ChangeShotActor, SyncArrow, DamagePreview, ActiveInstanceSkill, ShotInfo,
              FinishTurn, SpeechInfo, Surrender, SurrenderEnemy, ResetSingleArena, SetClientStepIndex,
              EndSingleArena>(side, request);
}

// A request of the other side, or after the shot, is late; one for a monster that cannot shoot is a fault.
bool Match::MayShoot(TeamType side, int monster) const {
    if (!MayAct(side))
        return false;
    const Unit* unit = _board.Find(monster);
    if (unit != nullptr && unit->Team != _board.Turn && Holder(unit->Team) == side)
        return false; // who plays both sides may have aimed as the turn was passed
    const bool can = CanShoot(_board, monster);
    if (!can)
        LogClientFault("{} lets monster {} shoot in turn {}", PlayerOf(side).Pid, monster, _board.TurnCount);
    return can;
}

void Match::On(TeamType side, const Wire::ArenaReady& request) {
    if (request.room_id() != _roomId)
        LogClientFault("{} is ready in room {}, not in {}", PlayerOf(side).Pid, request.room_id(), _roomId);
    if (_phase == Phase::Readying)
        StopAwaiting(side);
}

void Match::On(TeamType side, const Wire::ChangeShotActor& request) {
    if (!MayShoot(side, request.monster_serial()))
        return;
    _board.Shooter = request.monster_serial();
    TellAll(request);
}

// The computer of a stage aims in the player's client, which shows that only when it comes back.
void Match::On(TeamType side, const Wire::SyncArrow& request) {
    if (MayShoot(side, request.monster_serial()))
        Tell(_stage && _board.Turn != side ? side : Other(side), request);
}

void Match::On(TeamType side, const Wire::DamagePreview& request) {
    if (!MayShoot(side, request.monster_serial()))
        return;
    Wire::ShotInfo shot;
    shot.set_monster_serial(request.monster_serial());
    shot.set_power(1);
    *shot.mutable_direction() = request.direction();
    *shot.mutable_skill_ids() = request.skill_ids();
    Board after = _board;
    PlayShot(after, shot);

    Wire::DamagePreviewResult preview;
    for (const Unit* enemy : _board.Bodies(Other(_board.Turn))) {
        const Unit& hit = *after.Find(enemy->Serial);
        if (hit.Hp >= enemy->Hp)
            continue;
        auto* pair = preview.add_damages();
        pair->set_serial(enemy->Serial);
        pair->set_damage(enemy->Hp - hit.Hp);
    }
    Tell(side, preview);
}

void Match::On(TeamType side, const Wire::ActiveInstanceSkill& request) {
    Wire::ActiveInstanceSkillResult result;
    if (MayAct(side)) {
        result = UseInstantSkill(_board, request);
        if (result.skill_id() == 0)
            LogClientFault("{} cannot use the skill {} on {} in turn {}", PlayerOf(side).Pid,
                           request.skill_id(), request.enemy_serial(), _board.TurnCount);
    }
    if (result.skill_id() == 0)
        return Tell(side, result); // the other player may be choosing a target of their own
    TellAll(result);
    TellMana(_board.Turn, std::exchange(_board.SideOf(_board.Turn).ManaChanges, {}));
    TellHpPaid();
}

void Match::On(TeamType side, const Wire::ShotInfo& request) {
    if (!MayShoot(side, request.monster_serial()))
        return;
    const int64_t shooter = PlayerOf(_board.Turn).Pid; // 0 for the computer of a stage
    Wire::ShotResult result = PlayShot(_board, request);
    result.set_pid(shooter);
    if (result.active_skill_infos_size() != request.skill_ids_size())
        LogClientFault("{} cannot use all of the skills {} in turn {}", PlayerOf(side).Pid,
                       fmt::join(request.skill_ids(), ", "), _board.TurnCount);
    TellManaPaid();
    TellHpPaid();
    TellAll(result);
    Enter(Phase::Playing);
}

void Match::On(TeamType side, const Wire::FinishTurn& request) {
    if (request.turn_count() != _board.TurnCount)
        return;
    if (_phase == Phase::Playing)
        StopAwaiting(side);
    else if (IsAiming() && _stage)
        StartTurn(); // the script passes the turn
}

// Nobody presses more than two a second, but a line that was stuck may bring several at once.
void Match::On(TeamType side, const Wire::SpeechInfo& request) {
    constexpr double pressSeconds = 0.5;
    constexpr double stuckSeconds = 3;
    const double pressed = std::max(At(side).LastEmotion + pressSeconds, _now - stuckSeconds);
    if (pressed > _now)
        return;
    At(side).LastEmotion = pressed;
    Wire::SpeechInfo speech = request;
    speech.set_team(ToWire(side));
    TellAll(speech);
}

void Match::On(TeamType side, const Wire::Surrender& request) {
    GiveUp(side, _now);
}

// It is passed on, but nobody wins by saying so.
void Match::On(TeamType side, const Wire::SurrenderEnemy& request) {
    TellAll(request);
}

void Match::On(TeamType side, const Wire::ResetSingleArena& request) {
    if (!_stage || !_stage->HasStep(request.step_index()))
        return Engine::Log::Warning("Game server: this battle has no step {}", request.step_index());
    if (request.serial() == std::exchange(_lastResetSerial, request.serial()))
        return;
    // Black shoots next: now, if it is its turn already. A turn that is being played is finished first.
    const bool isBlackAiming = IsAiming() && _board.Turn == TeamType::Black;
    if (_phase != Phase::Readying && !isBlackAiming)
        _board.Order.Promised = TeamType::Black;
    const std::vector<std::string> picks(request.client_param().begin(), request.client_param().end());
    Wire::ResetSingleArenaResult result = _stage->Reset(_board, request.step_index(), picks, isBlackAiming);
    result.set_serial(request.serial());
    Tell(side, result);
    if (IsAiming() && !isBlackAiming && _board.Order.Promised)
        StartTurn();
}

void Match::On(TeamType side, const Wire::EndSingleArena& request) {
    using enum Common::Types::EndMissionType;
    if (_pairing.MissionId == 0)
        return;
    // A match against the computer can only be left this way, not won.
    const auto said = static_cast<Common::Types::EndMissionType>(request.type());
    const auto type = _stage && (said == Clear || said == Fail || said == Skip) ? said : Exit;
    End({.Winner = type == Clear || type == Skip ? side : Other(side), .EndType = type}, request.serial());
}

}
