/*
 * Builds and sends the messages of a turn for both the player's and the computer's controller.
 * Aims and instant skills are not kept, while a shot is reserved in the session's Resend before it
 * goes out, with one callback to repeat it and one to cancel it in the arena if it is given up.
 */
#include "battle/session/handlers/ShotSender.h"

#include "battle/arena/ArenaEntity.h"
#include "battle/session/ArenaSession.h"
#include "protocol/battle/ActiveInstantSkill.pb.h"
#include "protocol/battle/ArenaPlane.h"
#include "protocol/battle/ChangeShotActor.pb.h"
#include "protocol/battle/ShotInfo.pb.h"
#include "protocol/battle/SyncArrow.pb.h"
#include "ui/popups/ReconnectMessageBox.h"

namespace Net {

bool ShotSender::SendAim(int monsterSerial, Common::Types::SyncArrowState state, glm::vec3 worldPosition) {
    auto aim = MakeMessage<Wire::SyncArrow>();
    aim.set_monster_serial(monsterSerial);
    aim.set_state(static_cast<int>(state));
    *aim.mutable_world_position() = Wire::ToWire(worldPosition);
    return Link().SendIfLive(aim);
}

Wire::ChangeShotActor ShotSender::MakeShooterChange(int monsterSerial) {
    auto change = MakeMessage<Wire::ChangeShotActor>();
    change.set_monster_serial(monsterSerial);
    return change;
}

void ShotSender::SendInstantSkill(int targetSerial) {
    const auto request = Arena().CreateActiveInstantSkillInfo(targetSerial);
    if (request == nullptr)
        return;
    Link().TellIfDown(&UI2::ReconnectMessageBox::OnTriggerSkill);
    Link().SendIfLive(*request);
}

bool ShotSender::SendShot(Wire::ShotInfo shot, std::function<bool()> again) {
    // Must precede Reserve, which records this same serial and then takes it; the answer is
    // matched by it.
    shot.set_serial(_session.Resend.LastSerial());
    // While the shot is kept, the player may have the aim back, and choose anew.
    const auto repeat = [this, shooter = shot.monster_serial(), again = std::move(again)] {
        // A false here makes Recovery end the reservation unanswered, which runs the callback
        // below and cancels the shot.
        return Arena().IsStillToFling(shooter) && again();
    };
    _session.Resend.Reserve(shot, _session.BeginServersMove(), repeat, [this](bool answered) {
        if (!answered)
            Arena().CancleShot();
    });
    return Link().SendReserved(shot);
}

}
