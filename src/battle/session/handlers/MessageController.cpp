#include "battle/session/handlers/MessageController.h"

#include "battle/arena/ArenaEntity.h"
#include "battle/session/ArenaSession.h"
#include "engine/base/Clock.h"
#include "foundation/core/Debug.h"
#include "online/player/MyInfo.h"
#include "protocol/TickDate.h"
#include "protocol/battle/ActiveInstantSkill.pb.h"
#include "protocol/battle/ArenaPlane.h"
#include "protocol/battle/ChangeShotActor.pb.h"
#include "protocol/battle/ShotInfo.pb.h"
#include "protocol/battle/SyncArrow.pb.h"
#include "ui/popups/ReconnectMessageBox.h"

namespace Net {

using Common::Types::TeamType;

::Battle::ArenaEntity& MessageController::Arena() const {
    if (!_session.Arena->IsBuilt())
        throw Engine::InvalidOperationError("The arena has not been built yet");
    return *_session.Arena;
}

ServerLink& MessageController::Link() const {
    return _session.Link;
}

bool MessageController::IsBetweenPlays() const {
    return _session.Arena->IsBetweenPlays();
}

int64_t MessageController::MyPid() {
    return Lobby::MyInfo::Instance()->Pid;
}

TeamType MessageController::ToSide(int team) {
    const auto side = static_cast<TeamType>(team);
    if (side != TeamType::Black && side != TeamType::White)
        throw Engine::FormatError("There is no team " + std::to_string(team));
    return side;
}

Engine::DateTime MessageController::ToDate(int64_t tickDate) {
    try {
        return Common::Protocol::FromTickDate(tickDate);
    } catch (const Engine::ArgumentError& error) {
        Debug::LogException(error);
        return Engine::Clock::UtcNow();
    }
}

bool MessageController::SendAim(int monsterSerial, Common::Types::SyncArrowState state,
                                glm::vec3 worldPosition) {
    auto aim = MakeMessage<Wire::SyncArrow>();
    aim.set_monster_serial(monsterSerial);
    aim.set_state(static_cast<int>(state));
    *aim.mutable_world_position() = Wire::ToWire(worldPosition);
    return Link().SendIfLive(aim);
}

Wire::ChangeShotActor MessageController::MakeShooterChange(int monsterSerial) {
    auto change = MakeMessage<Wire::ChangeShotActor>();
    change.set_monster_serial(monsterSerial);
    return change;
}

void MessageController::SendInstantSkill(int targetSerial) {
    const auto request = Arena().CreateActiveInstantSkillInfo(targetSerial);
    if (request == nullptr)
        return;
    if (!Link().IsConnected())
        UI2::ReconnectMessageBox::OnTriggerSkill();
    Link().Send(*request);
}

bool MessageController::SendShot(Wire::ShotInfo shot, std::function<bool()> again) {
    shot.set_serial(_session.Resend.LastSerial());
    // While the shot is kept, the player may have the aim back, and choose anew.
    const auto repeat = [this, shooter = shot.monster_serial(), again = std::move(again)] {
        return Arena().IsStillToFling(shooter) && again();
    };
    _session.Resend.Reserve(shot, _session.BeginServersMove(), repeat, [this](bool answered) {
        if (!answered)
            Arena().CancleShot();
    });
    return Link().SendReserved(shot);
}

}
