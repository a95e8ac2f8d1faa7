/*
 * Binds one arena to its message queue and its link, and steps them together. Update lets the
 * dispatcher hand messages to the registered controllers, then steps recovery and arena, and asks
 * for a reconnect if the link was down and no result has come. BeginCatchUp, EndCatchUp and GoLive
 * switch between fast replaying and live play. PlayCount and _playedIndex record how far the play
 * has got.
 */
#include "battle/session/ArenaSession.h"

#include "battle/arena/ArenaEntity.h"
#include "battle/core/world/BattleEnd.h"
#include "battle/core/world/FrameController.h"
#include "battle/hud/screen/InGameController.h"
#include "battle/session/LeaveBattle.h"
#include "battle/session/handlers/ArenaController.h"
#include "battle/session/handlers/GameLogicController.h"
#include "battle/session/handlers/PlayerActionController.h"
#include "battle/session/handlers/SessionController.h"
#include "battle/session/handlers/SingleArenaController.h"
#include "battle/session/recovery/ReconnectManager.h"
#include "battle/session/recovery/RecoveryController.h"
#include "engine/scene/Time.h"
#include "foundation/core/CoroutineManager.h"
#include "online/link/dispatch/IDispatcher.h"
#include "online/player/MyInfo.h"
#include "protocol/battle/ArenaResult.pb.h"
#include "services/analytics/AnalyticsMgr.h"

namespace Net {

using namespace Engine;
using ::Battle::ArenaEntity;

namespace {

constexpr float CatchUpSpeed = 50;

}

// The controllers get a session that is still being built: its public members are ready, as they
// are declared before _controllers, but _controllers itself is null until all of these are made.
struct ArenaSession::Controllers {
    Controllers(ArenaSession& session, ::Battle::MissionMaker makeMission)
        : Session(session), Arena(session, std::move(makeMission)), PlayerAction(session), GameLogic(session),
          SingleArena(session), Recovery(session) {}

    SessionController Session;
    ArenaController Arena;
    PlayerActionController PlayerAction;
    GameLogicController GameLogic;
    SingleArenaController SingleArena;
    RecoveryController Recovery;
};

Ref<ArenaSession> ArenaSession::Create(std::shared_ptr<IDispatcher> dispatcher,
                                       std::shared_ptr<INetSender> client,
                                       ::Battle::MissionMaker makeMission) {
    const Ref<ArenaEntity> arena = ArenaEntity::CreateArena();
    arena->StageSceneId = arena->Owner().InScene().Name();
    return arena->Owner().Add<ArenaSession>(arena, std::move(dispatcher), std::move(client),
                                            std::move(makeMission));
}

ArenaSession::ArenaSession(Ref<ArenaEntity> arena, std::shared_ptr<IDispatcher> dispatcher,
                           std::shared_ptr<INetSender> client, ::Battle::MissionMaker makeMission)
    : Arena(arena), Dispatcher(std::move(dispatcher)), Link(std::move(client)),
      Pings(arena, Hud::InGameController::Instance()),
      _controllers(std::make_unique<Controllers>(*this, std::move(makeMission))) {
    Hud::InGameController::Instance()->Init(&_controllers->PlayerAction, arena);
    // A dispatcher may come with handlers of an earlier owner, so these go first. PlayerAction is
    // not registered below, because the screen gets it directly.
    Dispatcher->ClearAllHandlers();
    Dispatcher->RegisterHandler(_controllers->Session);
    Dispatcher->RegisterHandler(_controllers->Arena);
    Dispatcher->RegisterHandler(_controllers->GameLogic);
    Dispatcher->RegisterHandler(_controllers->SingleArena);
    Dispatcher->RegisterHandler(_controllers->Recovery);
    ::Battle::FrameController::Instance()->IsBehind = [session = Ref<ArenaSession>(this)] {
        // The frame controller may ask after this session has ended; the reference is empty then,
        // and nothing counts as behind.
        return session && session->IsBehind();
    };
}

// Defined here because deleting the controllers needs their complete type, which the header lacks.
ArenaSession::~ArenaSession() = default;

void ArenaSession::Update() {
    const bool isConnected = Link.IsConnected(); // asked first: all that came before its end is there by now
    Dispatcher->PollMessage();
    _controllers->Recovery.Update();
    _controllers->Arena.Update();
    if (!isConnected && Reconnects && !HasResult())
        Reconnects->KeepTrying();
}

// There is something left to play while a message waits or a play is running. After the result has
// been delivered neither counts any more.
bool ArenaSession::IsBehind() const {
    return !::Battle::BattleEnd::Instance()->IsDelivered() &&
           (Dispatcher->HasWaitingMessage() || !Arena->IsBetweenPlays());
}

bool ArenaSession::HasResult() const {
    return ::Battle::BattleEnd::Instance()->HasArrived() ||
           Dispatcher->IsWaiting(Wire::ArenaResult::default_instance());
}

bool ArenaSession::HasServer() const {
    return bool(Reconnects);
}

bool ArenaSession::IsLive() const {
    return Reconnects && Link.IsConnected() && !Link.IsReconnecting;
}

ServersMove ArenaSession::BeginServersMove() const {
    // A snapshot to measure from: if PlayCount is 4 here and 5 later, one play has begun since.
    return {.Since = Time::RealNow(), .LastIndex = Dispatcher->LastReceivedIndex(), .PlayCount = PlayCount};
}

void ArenaSession::BeginCatchUp() {
    Link.IsReconnecting = true; // also for who has joined a battle that had begun: no shot may leave yet
    ::Battle::FrameController::Instance()->SpeedUp(CatchUpSpeed);
    // The coroutines now wait to be stepped by hand, so each catch-up has to reach EndCatchUp, or
    // they stay that way.
    Foundation::CoroutineManager::ManuallyUpdate = true;
    Analytics::AnalyticsMgr::SetOnRecovery(true);
}

// Puts back speed, coroutines and analytics but leaves IsReconnecting set; GoLive clears that once
// the link is up.
void ArenaSession::EndCatchUp() {
    ::Battle::FrameController::Instance()->SpeedUp(1);
    Foundation::CoroutineManager::ManuallyUpdate = false;
    Analytics::AnalyticsMgr::SetOnRecovery(false);
}

bool ArenaSession::GoLive() {
    // Comes before the check of the link, so even a false return leaves the arena at normal speed,
    // with IsReconnecting still set.
    EndCatchUp();
    if (!Link.IsConnected())
        return false;
    if (Reconnects)
        Reconnects->StopRetrying();
    Link.IsReconnecting = false;
    Lobby::MyInfo::Instance()->ResumeBattle();
    Pings.StartCheck();
    return true;
}

void ArenaSession::BeginPlay() {
    ++PlayCount;
    NotePlayed();
    // A play that begins on a live link shows that the gap is behind us. One begun during a
    // catch-up does not, and leaves the gap open.
    if (IsLive())
        LeaveBattle::ForgetGap();
}

// While a turn is awaited, what comes may stand behind it: if it was lost, it must be asked for.
void ArenaSession::NotePlayed() {
    // Suppose 6 was the last index noted and 7, the awaited turn, was lost: handling 8 leaves
    // _playedIndex at 6, so 7 is not passed over.
    if (!NextTurn.Awaited())
        _playedIndex = Dispatcher->HandledIndex();
}

// Their routines end with them, before any could miss the arena.
void ArenaSession::Destroyed() {
    Pings.Stop();
    _controllers.reset();
}

}
