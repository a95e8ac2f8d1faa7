/*
 * Turns touches and the commands of the battle's screen into messages for the server, with the
 * changes of the arena that go with them. A released shot passes through Shoot to the ShotSender,
 * which reserves it in the session's Resend; the end of a mission and a surrender are reserved
 * here, by way of SendLastWord. A callback makes what is reserved again after a recovery, whereas
 * aims, shooter changes and damage previews are not kept for one.
 */
#include "battle/session/handlers/PlayerActionController.h"

#include "battle/arena/ArenaEntity.h"
#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorContainer.h"
#include "battle/core/skills/SkillHelper.h"
#include "battle/core/world/Tables.h"
#include "battle/input/AimingContext.h"
#include "battle/input/touch/UIRaycaster.h"
#include "battle/session/ArenaSession.h"
#include "foundation/core/Debug.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/battle/AimEvents.h"
#include "foundation/events/battle/SkillEvents.h"
#include "online/player/MyInfo.h"
#include "protocol/battle/ArenaPlane.h"
#include "protocol/battle/ChangeShotActor.pb.h"
#include "protocol/battle/DamagePreview.pb.h"
#include "protocol/battle/EndSingleArena.pb.h"
#include "protocol/battle/ShotInfo.pb.h"
#include "protocol/battle/SpeechInfo.pb.h"
#include "protocol/battle/Surrender.pb.h"
#include "protocol/battle/SurrenderEnemy.pb.h"
#include "staticdata/records/battle/EmotionInfo.h"
#include "ui/popups/ReconnectMessageBox.h"

#include <algorithm>

namespace Net {

using ::Battle::InputReleaseData;
using Common::Types::ToggleSkillResult;
using Lobby::MyInfo;

PlayerActionController::PlayerActionController(ArenaSession& session)
    : MessageController(session), _sender(session) {
    // Registering as a handler needs Arena(), which throws before the arena is built, so it waits
    // for the arena's own signal.
    _session.Arena->OnArenaInit.Add({this, &PlayerActionController::OnArenaInit});
}

void PlayerActionController::OnArenaInit() {
    Arena().AddTouchHandler(this);
    Arena().AddGamePlayHandler(this);
}

bool PlayerActionController::OnShotReleased(const InputReleaseData& data, InputReleaseData& outData) {
    outData = data;
    return Shoot(Arena().ToShotInfo(data, Arena().GetReservedSkillIds()));
}

// Runs for the first release and again for each repeat, since the callback kept with the shot
// calls it with the same data. A repeat that returns false makes Recovery give the shot up, and
// ShotSender then cancels it in the arena.
bool PlayerActionController::Shoot(const Wire::ShotInfo& shot) {
    Arena().IsShooted = true;
    const auto again = [this, shot] {
        // The player may have toggled skills while the shot was kept. Order counts too: a shot
        // made with 3, 5 does not match a present choice of 5, 3.
        const bool hasSameSkills = std::ranges::equal(shot.skill_ids(), Arena().GetReservedSkillIds());
        return hasSameSkills && Shoot(shot);
    };
    // Both checks stand before SendShot because that reserves the shot and uses up a try. A new
    // shot finds Tries at 0 and its first repeat finds 1, so both pass the limit of 2; a second
    // repeat finds 2 and is refused. A false from SendShot itself does not undo the reservation.
    const bool isSent = !::Battle::UIRaycaster::Instance()->IsBlocked() && _session.Resend.CanReserve(shot) &&
                        _sender.SendShot(shot, again);
    if (isSent)
        Arena().OnShotSent();
    return isSent;
}

bool PlayerActionController::OnShotInputChanged(int monsterSerial, Common::Types::SyncArrowState state,
                                                glm::vec3 worldPosition) {
    return _sender.SendAim(monsterSerial, state, worldPosition);
}

bool PlayerActionController::OnChangeShotActor(int monsterSerial) {
    return Link().SendIfLive(ShotSender::MakeShooterChange(monsterSerial));
}

// Returns true even when there was no skill to send.
bool PlayerActionController::OnActiveToggledInstantSkill(int monsterSerial) {
    _sender.SendInstantSkill(monsterSerial);
    return true;
}

void PlayerActionController::OnRequestDamagePreview(const Events::OnRequestDamagePreviewParam& request) {
    auto preview = MakeMessage<Wire::DamagePreview>();
    preview.set_monster_serial(request.ShotMonsterSerial);
    *preview.mutable_direction() = Wire::ToWire(request.Direction);
    preview.set_first_hit_monster_serial(request.FirstHitMonsterSerial);
    preview.mutable_skill_ids()->Assign(request.SkillIds.begin(), request.SkillIds.end());
    preview.mutable_preview_targets()->Assign(request.PreviewTargets.begin(), request.PreviewTargets.end());
    Link().SendIfLive(preview);
}

void PlayerActionController::OnPressActiveSkill(int skillId) {
    ::Battle::ArenaEntity& arena = *_session.Arena;
    // A press that is refused here ends silently: no toggle event follows.
    if (!::Battle::Aiming::IsMovedByPlayer(arena.CurrentTurnActor()) || !arena.ShotAllowable() ||
        !arena.MissionResetDone())
        return;
    if (Skill::Helper::FindRecord(skillId) == nullptr)
        return Debug::LogWarningFormat("[OnPressActiveSkill] SkillInfo is null. Id : {}", skillId);
    const ToggleSkillResult result = arena.ToggleSkill(skillId);
    // Other results leave the reserved skill as it is, but the event below still reports them,
    // with the list as it then stands.
    if (result == ToggleSkillResult::Select || result == ToggleSkillResult::Deselect)
        arena.SetReservedActiveSkillId(skillId, result);
    Events::Send(Events::EventAttributeType::OnToggleSkillResult,
                 Events::OnToggleSkillResultParam(skillId, result, arena.GetReservedSkillIds()));
}

void PlayerActionController::OnEmotionButtonDown(int index) {
    const auto team = MyInfo::Instance()->Team();
    const Engine::Ref<::Battle::Actor> summoner = Arena().Actors().GetSummoner(team);
    const int summonerId = summoner ? summoner->Id() : 0;
    const auto emotions = ::Battle::Tables().EmotionInfos()[summonerId];
    // The null test must come first, since the range test reads States. With three states the
    // indices 0 to 2 pass and 3 is refused.
    if (emotions == nullptr || index < 0 || index >= std::ssize(emotions->States))
        return Debug::LogErrorFormat("EmotionIndex {} State not found, Actor Id : {}", index, summonerId);
    auto speech = MakeMessage<Wire::SpeechInfo>();
    speech.set_team(static_cast<Wire::TeamType>(team));
    speech.set_speech(emotions->States[index]->Id);
    Link().Send(speech);
}

bool PlayerActionController::OnEndMission(Common::Types::EndMissionType type) {
    auto end = MakeMessage<Wire::EndSingleArena>();
    end.set_type(static_cast<int>(type));
    // Once set, the flag stays: a later end of another type does not clear it.
    _session.IsGivenUp |= type == Common::Types::EndMissionType::Exit;
    // IsKept compares the kind of message and not its contents, so an exit is held back by a win
    // that still waits for its answer.
    if (_session.Resend.IsKept(end)) { // won or lost already: only the server's word on it is late
        UI2::ReconnectMessageBox::OnTriggerSurrender();
        return false;
    }
    SendLastWord(end);
    _session.Arena->OnEndMission(type);
    return true;
}

template <class Request>
void PlayerActionController::SendLastWord(const Request& request) {
    // These two steps run once, while SendUntilTheEnd may run again after each recovery without
    // repeating them.
    Link().TellIfDown(&UI2::ReconnectMessageBox::OnTriggerSurrender);
    _session.Arena->DisableInput();
    SendUntilTheEnd(request);
}

// The line may be dead already without anybody knowing. Lost, it would leave a battle in which nothing can be
// done.
template <class Request>
void PlayerActionController::SendUntilTheEnd(const Request& request) {
    // Reserved before it is sent, so that it is already kept should the line prove dead. The
    // callback holds its own copy of the request and reserves it anew on each repeat; as it
    // returns true, Recovery does not give it up.
    _session.Resend.Reserve(request, _session.BeginServersMove(), [this, request] {
        SendUntilTheEnd(request);
        return true;
    });
    Link().Send(request);
}

void PlayerActionController::OnRetryMission() {
    _session.Arena->OnRetryMission();
}

bool PlayerActionController::OnSurrender() {
    auto surrender = MakeMessage<Wire::Surrender>();
    surrender.set_team_type(static_cast<int>(MyInfo::Instance()->Team()));
    _session.IsGivenUp = true;
    SendLastWord(surrender);
    return true;
}

// Unlike the player's own surrender this is not reserved, so a recovery does not repeat it.
void PlayerActionController::OnSurrenderEnemy(int starCount) {
    _session.Arena->DisableInput();
    auto surrender = MakeMessage<Wire::SurrenderEnemy>();
    surrender.set_team_type(static_cast<int>(MyInfo::Instance()->GetEnemyTeamType()));
    surrender.set_star_count(starCount);
    Link().Send(surrender);
}

void PlayerActionController::SetCountdownFinish() {
    Arena().CountDownFinish();
}

}
