/*
 * Carries the requests of the mission's script and of the computer opponent to the server, and
 * rebuilds the field from the reply to a reset. Resets and mission ends are repeated after
 * recoveries until answered. The opponent's skills are gathered by OnUseSkill and leave with its
 * next shot, except those with a target, which are tried at once. Handlers are registered when the
 * arena signals its init, as Arena() throws before it is built.
 */
#include "battle/session/handlers/SingleArenaController.h"

#include "battle/arena/ArenaEntity.h"
#include "battle/session/ArenaSession.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/battle/AimEvents.h"
#include "online/requests/families/MissionRequests.h"
#include "protocol/battle/ActiveInstantSkill.pb.h"
#include "protocol/battle/ChangeShotActor.pb.h"
#include "protocol/battle/EndSingleArena.pb.h"
#include "protocol/battle/MissionReward.pb.h"
#include "protocol/battle/ResetSingleArena.pb.h"
#include "protocol/battle/ResetSingleArenaResult.pb.h"
#include "protocol/battle/SetClientStepIndex.pb.h"
#include "protocol/battle/ShotInfo.pb.h"
#include "protocol/battle/TurnChange.h"

namespace Net {

using ::Battle::InputReleaseData;

namespace {

void ActivateInput(bool active) {
    Events::OnActivateInput input;
    input.active = active;
    Events::Send(Events::EventAttributeType::OnActivateInput, &input);
}

}

SingleArenaController::SingleArenaController(ArenaSession& session)
    : MessageController(session), _sender(session) {
    _session.Arena->OnArenaInit.Add({this, &SingleArenaController::OnArenaInit});
}

const MessageHandlers& SingleArenaController::GetMessageHandlers() const {
    static const MessageHandlers handlers = {
        BindMessage<&SingleArenaController::OnResetSingleArenaResult>(),
        BindMessage<&SingleArenaController::OnMissionRewardResult>(),
    };
    return handlers;
}

void SingleArenaController::OnArenaInit() {
    Arena().AddMissionHandler(this);
    Arena().AddAIHandler(this);
}

template <class Request>
void SingleArenaController::SendUntilAnswered(Request request) {
    // Each repeat takes a new serial over the copied one. If a reset went out as 4 and was
    // repeated as 5, an answer to 4 no longer ends the reservation.
    request.set_serial(_session.Resend.LastSerial());
    _session.Resend.Reserve(request, _session.BeginServersMove(), [this, request] {
        SendUntilAnswered(request);
        return true;
    });
    Link().SendReserved(request);
}

void SingleArenaController::OnRequestReset(int stepIndex, const std::vector<std::string>& clientParam) {
    auto reset = MakeMessage<Wire::ResetSingleArena>();
    reset.set_step_index(stepIndex);
    reset.mutable_client_param()->Assign(clientParam.begin(), clientParam.end());
    SendUntilAnswered(std::move(reset));
}

void SingleArenaController::OnRequestEndMission(Common::Types::EndMissionType type, int stepIndex) {
    auto end = MakeMessage<Wire::EndSingleArena>();
    end.set_type(static_cast<int>(type));
    end.set_step_index(stepIndex);
    SendUntilAnswered(std::move(end));
}

void SingleArenaController::OnSetClientStepIndex(int stepIndex) {
    auto step = MakeMessage<Wire::SetClientStepIndex>();
    step.set_step_index(stepIndex);
    Link().Send(step);
}

// All that a script says by itself is that its turn is over.
void SingleArenaController::OnRequestSend(const Common::Protocol::Message& message) {
    _session.NextTurn.AskFor(message, Arena().TurnCount());
}

void SingleArenaController::OnUseSkill(int skillId, int targetSerial) {
    // Without a target the skill becomes part of the next shot. With one it is a cast of its own,
    // and is set aside if the line is not live; when the arena makes no cast, nothing is kept.
    if (targetSerial == 0)
        _reservedSkillIds.push_back(skillId);
    else if (Cast cast = Arena().CreateActiveInstantSkillInfo(targetSerial);
             cast && !Link().SendIfLive(*cast))
        _unheardCasts.push_back(std::move(cast));
}

bool SingleArenaController::OnShotReleased(const InputReleaseData& data, InputReleaseData& outData) {
    outData = data;
    // The exchanges empty both lists as they hand them over, so the following shot does not carry
    // these skills again.
    return Shoot(Arena().ToShotInfo(data, std::exchange(_reservedSkillIds, {})),
                 std::exchange(_unheardCasts, {}));
}

bool SingleArenaController::Shoot(const Wire::ShotInfo& shot, std::vector<Cast> casts) {
    // Casts that get out are dropped, and the rest travel in the callback to be tried before the
    // repeated shot. If one of three is sent, the callback holds the other two.
    std::erase_if(casts, [this](const Cast& cast) { return Link().SendIfLive(*cast); });
    return _sender.SendShot(shot, [this, shot, casts] {
        Shoot(shot, casts);
        // Neither this callback nor Shoot asks CanReserve, so the limit of two tries does not stop
        // the computer's shot. ShotSender still gives it up when the shooter is no longer to be
        // flung.
        return true; // however often: the computer would not pull again
    });
}

bool SingleArenaController::OnShotInputChanged(int monsterSerial, Common::Types::SyncArrowState state,
                                               glm::vec3 worldPosition) {
    return _sender.SendAim(monsterSerial, state, worldPosition);
}

bool SingleArenaController::OnChangeShotActor(int monsterSerial) {
    // Without a connection the arena is left unchanged too, so that the shooter does not change
    // here while the server goes untold.
    if (!Link().IsConnected())
        return false;
    Arena().OnChangeShotActor(monsterSerial);
    Link().Send(ShotSender::MakeShooterChange(monsterSerial));
    return true;
}

void SingleArenaController::OnResetSingleArenaResult(const Wire::ResetSingleArenaResult& result) {
    // Comes before Arena(), which may throw: the request is answered in either case and must not
    // be repeated.
    _session.Resend.End(result);
    _session.NotePlayed();
    ::Battle::ArenaEntity& arena = Arena();
    if (!arena.IsTurnProcessing())
        arena.ForceEndAllSkills();
    arena.OvertakePlay(result);
    // Input is switched on for the rebuilding and the steps after it, and off again at the end.
    ActivateInput(true);
    RebuildField(result);
    if (result.has_shot_remain_turn())
        arena.SetShotableMonsters(Wire::TurnsBySerial(result.shot_remain_turn().black_team()),
                                  Wire::TurnsBySerial(result.shot_remain_turn().white_team()));
    // Set after RebuildField, since the actor named may be among the monsters just added.
    arena.SetBeginTurnActor(result.shot_actor_serial());
    arena.SetEnableShotableEffectAll();
    arena.OnResetMission(result.step_index());
    ActivateInput(false);
}

void SingleArenaController::RebuildField(const Wire::ResetSingleArenaResult& result) {
    ::Battle::ArenaEntity& arena = Arena();
    // Removals come first and the syncs last, when the added monsters and walls are already in
    // place.
    for (const int serial : result.removed_serials())
        arena.RemoveEntity(serial);
    // Two passes put Black's monsters in before White's, however the message mixes them: W1, B1,
    // W2 are added as B1, W1, W2. Within a side the order of the message holds.
    for (const Wire::TeamType side : {Wire::Black, Wire::White})
        for (const auto& monster : result.added_monsters())
            if (monster.team() == side)
                arena.AddMonster(monster);
    for (const auto& wall : result.added_walls())
        arena.AddWall(wall);
    for (const auto& sync : result.sync_infos())
        arena.SyncAlive(sync);
}

void SingleArenaController::OnMissionRewardResult(const Wire::CompleteMission& completed) {
    // Ends the kept request before the reward is handled, so that a later recovery does not ask
    // for the end again.
    _session.Resend.End(completed);
    Lobby::MissionRequests::OnStageCompleted(completed);
}

}
