/*
 * Runs an arena on recorded messages: it sets up the controllers with a local dispatcher and a
 * dummy client, reads the replay and starts the routine that feeds the one from the other. The
 * scenes must be loaded before the context is entered, since reading needs the dispatcher. The
 * arena's ready signal then lets the routine go on past the ArenaInfo. Leaving puts back the
 * player's rating and the speeds, which outlast the arena.
 */
#include "battle/session/replay/ReplaySceneContext.h"

#include "battle/arena/ArenaEntity.h"
#include "battle/core/world/FrameController.h"
#include "battle/session/ArenaSession.h"
#include "battle/session/replay/ReplayDescription.h"
#include "battle/session/replay/ReplaySceneContextUtility.h"
#include "foundation/core/CoroutineManager.h"
#include "foundation/core/Debug.h"
#include "online/link/DummyNetClient.h"
#include "online/link/dispatch/LocalMessageDispatcher.h"
#include "online/player/MyInfo.h"
#include "presentation/sound/BgmManager.h"
#include "protocol/battle/ArenaInfo.pb.h"

#include <algorithm>

namespace Net {

using Common::Types::TeamType;
using Foundation::CoroutineManager;
using Lobby::MyInfo;

void ReplaySceneContext::AllSceneLoadComplete() {
    _ownElo = MyInfo::Instance()->Elo();
    // Shared by the controllers, by the reading of the file and by the routine that plays it, so
    // it has to exist before all three.
    _dispatcher = std::make_shared<LocalMessageDispatcher>();
    InitControllers(_dispatcher, std::make_shared<DummyNetClient>());
    _session->Arena->OnGameStartReady.Add({this, &ReplaySceneContext::OnGameStartReady});
}

void ReplaySceneContext::EnterContext() {
    try {
        // TermSkip is copied into the controller here, so a later change counts from the next
        // replay on. If loading throws, the controller stays null and no routine starts.
        _messageController = std::make_unique<ReplayMessageController>(
            LoadAllMessages(), _session->Arena, ReplaySceneContextUtility::Instance().TermSkip);
    } catch (const Engine::Error& error) {
        Debug::LogException(error);
        ReplaySceneContextUtility::ShowErrorPopup();
        return Debug::LogError("Failed to load messages");
    }
    CoroutineManager::StartCoroutine(_messageController.get(), _messageController->Do(_dispatcher));
}

ReplayRecords ReplaySceneContext::LoadAllMessages() const {
    MyInfo& me = *MyInfo::Instance();
    ReplayFile file = ReplayFile::Read(me.ReplayBytes(), *_dispatcher);
    // A replay opened by its address alone has no model yet; one is made from the messages,
    // because the winner is asked of it next.
    if (me.ReplayData() == nullptr)
        me.DescribeReplay(std::make_shared<Lobby::ReplayModel>(CreateReplayModelByMessages(file)));
    // Has to come before the records are taken, so that they include the result that Do holds back
    // to the end.
    file.EnsureResult(me.ReplayData()->IsBlackWin() ? TeamType::Black : TeamType::White);

    // Only an arena takes the loading window away, and the way out lies behind that.
    const ReplayRecords& records = file.RecordsOf(MyInfo::ReplayBottomTeam);
    // This is also true of an empty list, so a file without a block for the bottom side is refused
    // here too.
    if (std::ranges::none_of(records, &ReplayRecord::As<Common::Protocol::Battle::ArenaInfo>))
        throw Engine::FormatError("The replay holds no battle");
    return records;
}

void ReplaySceneContext::OnGameStartReady() {
    // The arena may report ready although the replay failed to load.
    if (_messageController == nullptr)
        return;
    _session->Arena->DisableInput();
    _messageController->OnGameStartReady();
}

Engine::Task<> ReplaySceneContext::LeaveContext() {
    MyInfo& me = *MyInfo::Instance();
    me.EndReplay();
    // The arena reckons with the recorded one; the lobby would celebrate the way back from it.
    if (const auto elo = std::exchange(_ownElo, std::nullopt))
        me.SetElo(*elo);
    // The exchanges around this make a second call skip the rating and the handlers, as does a
    // call before the scenes were loaded.
    _messageController.reset();
    _session = nullptr;
    if (const auto dispatcher = std::exchange(_dispatcher, nullptr))
        dispatcher->ClearAllHandlers();

    if (const auto clock = ::Battle::FrameController::Current())
        clock->Speed.Reset();
    // The sound manager is shared with the rest of the game, so a changed speed would otherwise go
    // on after the replay.
    for (const auto sounds : {Presentation::SoundType::BGM, Presentation::SoundType::SFX})
        Presentation::BgmManager::Instance()->SetSpeed(1, sounds);
    CoroutineManager::Release();
    return Engine::CompletedTask();
}

}
