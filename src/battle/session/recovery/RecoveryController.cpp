#include "battle/session/recovery/RecoveryController.h"

#include "battle/arena/ArenaEntity.h"
#include "battle/core/world/FrameController.h"
#include "battle/core/world/PlayedAlone.h"
#include "battle/session/ArenaSession.h"
#include "battle/session/LeaveBattle.h"
#include "battle/session/handlers/SessionController.h"
#include "battle/session/recovery/ReconnectManager.h"
#include "engine/routine/Routines.h"
#include "engine/scene/Time.h"
#include "foundation/core/CoroutineManager.h"
#include "foundation/core/Debug.h"
#include "foundation/util/InfiniteLoopChecker.h"
#include "online/link/dispatch/IDispatcher.h"
#include "online/player/MyInfo.h"
#include "presentation/effects/EffectManager.h"
#include "protocol/battle/Ping.pb.h"
#include "protocol/battle/PlayerSyncInfo.pb.h"
#include "protocol/battle/ReconnectResult.pb.h"
#include "protocol/battle/RecordedArenaInfo.pb.h"
#include "protocol/battle/RequestArenaInfo.pb.h"
#include "services/analytics/CheckNetworkAlarm.h"
#include "ui/popups/ReconnectMessageBox.h"

namespace Net {

using namespace Engine;
using ::Battle::FrameController;
using Foundation::CoroutineManager;
using Foundation::InfiniteLoopChecker;

namespace {

constexpr float LongestGapSeconds = 3;
constexpr float LongestFrameSeconds = 0.3f;
constexpr double LongestAnswerSeconds = 8;

}

RecoveryController::RecoveryController(ArenaSession& session) : MessageController(session) {
    _session.Pings.OnPingSend.Add({this, &RecoveryController::OnPingSend});
    _session.Pings.OnInvalidPingState.Add({this, &RecoveryController::OnInvalidPingState});
}

const MessageHandlers& RecoveryController::GetMessageHandlers() const {
    static const MessageHandlers handlers = {
        BindMessage<&RecoveryController::OnReconnected>(),
        BindMessage<&RecoveryController::StartRecovery>(),
        CheckDispatchMethod<&RecoveryController::WhenBetweenPlays<Wire::StartRecovery>>(),
        BindMessage<&RecoveryController::OnWaitForRecovery>(),
        CheckDispatchMethod<&RecoveryController::WhenBetweenPlays<Wire::WaitForRecovery>>(),
        BindMessage<&RecoveryController::OnPlayerSyncInfo>(),
        CheckDispatchMethod<&RecoveryController::WhenBetweenPlays<Wire::PlayerSyncInfo>>(),
        BindMessage<&RecoveryController::Ping>(),
    };
    return handlers;
}

void RecoveryController::Update() {
    if (const int count = _session.Dispatcher->ReadCount(); std::exchange(_readCount, count) != count)
        _session.Pings.OnSignOfLife();
    LookForGap();
}

// While nothing plays, a message waits only for one that has never come. Nobody knows which of those since
// then have counted, so the battle is played anew.
void RecoveryController::LookForGap() {
    const bool isStuck = _session.Dispatcher->HasWaitingMessage() && IsBetweenPlays() && _session.Reconnects;
    // A frame after a sleep lasts as long as that, and what has come just now has not waited.
    _gapSeconds = isStuck ? _gapSeconds + std::min(Time::RealFrameSeconds(), LongestFrameSeconds) : 0;
    if (_gapSeconds < LongestGapSeconds)
        return;
    _gapSeconds = 0;
    LeaveBattle::ToCatchUpAnew();
}

// None while somebody else is to act.
std::optional<ServersMove> RecoveryController::Awaited() const {
    if (!_session.IsLive() || !IsBetweenPlays() || _session.HasResult() || _session.Arena->IsCountdownHeld())
        return std::nullopt;
    const std::optional<ServersMove> kept = _session.Resend.Oldest();
    return kept ? kept : _session.NextTurn.Awaited();
}

// The server has answered a ping that was sent long after a request, and not the request. A new connection
// can ask for all that has come since, unless some of it has been played. When that is not enough, and no
// request of the player's waits, the server has nothing to say yet.
void RecoveryController::OnAnswerLost() {
    const bool isFirstTime = std::exchange(_playOfLostAnswer, _session.PlayCount) != _session.PlayCount;
    if (isFirstTime && _overdue->PlayCount == _session.PlayCount) {
        Debug::LogWarning("An answer of the game server is missing");
        _lost = std::exchange(_overdue, std::nullopt);
        OnInvalidPingState();
    } else if (_session.Resend.Oldest()) {
        LeaveBattle::ToCatchUpAnew();
    }
}

void RecoveryController::OnPingSend(int64_t serial) {
    std::optional<ServersMove> overdue = Awaited();
    if (overdue && Time::RealNow() - overdue->Since < LongestAnswerSeconds)
        overdue.reset();
    if (std::exchange(_overdue, overdue) != overdue)
        _overduePing = serial;
    Wire::Ping ping;
    ping.set_serial(serial);
    Link().Send(ping);
}

void RecoveryController::Ping(const Wire::Ping& echo) {
    _session.Pings.OnPingResponse(echo.serial());
    if (_overdue && _overdue == Awaited() && echo.serial() >= _overduePing)
        OnAnswerLost();
}

void RecoveryController::OnInvalidPingState() {
    _session.Pings.Stop();
    Link().Client->Cleanup();
}

void RecoveryController::OnReconnected(const Wire::ReconnectResult& answer) {
    Analytics::CheckNetworkAlarm::Instance()->OnReconnect();
    Debug::FilterLog("ReNet", fmt::format("{:-<85}Reconnect result : {}", "",
                                          Wire::ReconnectResultType_Name(answer.result())));
    switch (MustJoin(answer) ? Wire::NeedAuth : answer.result()) {
    case Wire::Success:
        return RequestArenaInfo();
    case Wire::NeedAuth:
        if (_session.Arena->IsBuilt()) // the server would begin another one in the middle of it
            return LeaveBattle::ToEnterAnew();
        if (!_session.GoLive())
            return;
        Link().SendWhoAmI();
        return Debug::FilterLog("ReNet", "Send WhoAmI");
    default:
        return LeaveBattle::AtOnce();
    }
}

// Before anything has come, the server may not have heard yet that the player is to be here. If this battle
// is over, it will say so. What it finds may be the battle before, unless a token tells them apart: only a
// match has one. And nobody returns to a stage.
bool RecoveryController::MustJoin(const Wire::ReconnectResult& answer) const {
    const bool mayBeAnother = ::Battle::IsPlayedAlone() && !Lobby::MyInfo::Instance()->IsReturningToBattle();
    return _session.Dispatcher->LastReceivedIndex() == -1 &&
           (answer.result() == Wire::NotFound || mayBeAnother);
}

void RecoveryController::RequestArenaInfo() {
    // What has been played since stays so. An answer that was only late may have come right behind the echo.
    if (const auto lost = std::exchange(_lost, std::nullopt))
        _session.Dispatcher->GoBackTo(std::max(lost->LastIndex, _session.PlayedIndex()));
    const int index = _session.Dispatcher->LastReceivedIndex();
    _slowRecovery = index != -1;
    Debug::FilterLog(
        "ReNet",
        fmt::format("------ RequestArenaInfo. LastReceivedIndex : {} ---------------------------- ", index));
    auto request = MakeMessage<Wire::RequestArenaInfo>();
    request.set_last_received_index(index);
    Link().Send(request);
}

void RecoveryController::StartRecovery(const Wire::StartRecovery& start) {
    const float utcDiff = SessionController::UtcDiffSeconds(start.utc_server_time());
    FrameController::Instance()->ServerUtcDiffSeconds = utcDiff;
    InfiniteLoopChecker::ArenaEntity = _session.Arena;
    Routines::Stop(_recoveryRoutine);
    _recoveryRoutine = Routines::Start(RecoveryRoutine(_slowRecovery), this);
    Debug::FilterLog("ReNet", fmt::format("------StartRecovery : {}  : {}", ++_recoverID, utcDiff));
    _session.BeginCatchUp();
}

Routine RecoveryController::RecoveryRoutine(bool slow) {
    co_yield NextFrame{};
    InfiniteLoopChecker::ResetCnt();
    while (CoroutineManager::ManuallyUpdate || CoroutineManager::RemainCount() > 0) {
        if (InfiniteLoopChecker::Inc())
            co_return;
        if (CoroutineManager::ManuallyUpdate)
            StepArena();
        CoroutineManager::UpdateCoroutine();
        // Hurrying on while the rest is still on its way would use up all steps in a moment.
        if (slow || (CoroutineManager::ManuallyUpdate && !_session.Dispatcher->HasWaitingMessage()))
            co_yield NextFrame{};
    }
}

// One message at most, so that the routines which it starts close their gates before the next is looked at.
void RecoveryController::StepArena() {
    try {
        _session.Dispatcher->PollMessage(true);
        if (const int index = _session.Dispatcher->HandledIndex();
            std::exchange(_steppedIndex, index) != index)
            InfiniteLoopChecker::ResetCnt();
        _session.Arena->ManuallyUpdate(Time::FixedStep());
        Presentation::EffectManager::Instance()->UpdateControllers();
    } catch (const std::exception& error) { // as in a live battle, it costs one step and not the rest
        Debug::LogException(error);
    }
}

void RecoveryController::OnWaitForRecovery(const Wire::WaitForRecovery&) {
    Debug::FilterLog("ReNet", fmt::format("-- {} ----- OnWaitForRecovery ----------------",
                                          ++InfiniteLoopChecker::CntWaitRcv));
    if (!_session.GoLive())
        return;
    UI2::ReconnectMessageBox::OffTriggerRecovery();
    if (_session.Arena->IsBuilt())
        Arena().ReleaseInstanteSkill();
    if (_session.HasResult())
        return;
    _session.Resend.Recovery();
    _session.NextTurn.AskAgain();
}

void RecoveryController::OnPlayerSyncInfo(const Wire::PlayerSyncInfo& info) {
    Debug::FilterLog("ReNet", "OnPlayerSyncInfo");
    Arena().Sync(info);
}

}
