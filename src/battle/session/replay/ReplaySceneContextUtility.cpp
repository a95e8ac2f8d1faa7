/*
 * Takes the player from a chosen replay to its scene. The public entries pick a map and a context
 * type, and a routine then downloads the file, checks that the player still wants it, stores it in
 * MyInfo and asks the game manager to load the context. One handle to that routine, together with
 * the manager's own loading state, turns away requests that overlap. Failures end in the popup,
 * while a replay that is no longer wanted is dropped with a log line.
 */
#include "battle/session/replay/ReplaySceneContextUtility.h"

#include "battle/session/LeaveBattle.h"
#include "engine/OfThisRun.h"
#include "engine/device/SettingsStore.h"
#include "engine/device/WebRequest.h"
#include "foundation/core/CoroutineManager.h"
#include "foundation/core/Debug.h"
#include "online/player/MyInfo.h"
#include "online/player/StageSelector.h"
#include "online/service/models/MatchModels.h"
#include "online/service/models/ReplayModels.h"
#include "services/analytics/AnalyticsMgr.h"
#include "ui/loading/BusyPanel.h"

namespace Net {

using namespace Engine;
using namespace Lobby;
using App::GameContextType;
using App::IGameManager;
using Common::Types::ArenaMatchType;

namespace {

// A mask: matchType is tested bit by bit, so either of the two kinds makes a match rated.
constexpr int RatedMatches =
    static_cast<int>(ArenaMatchType::ELO) | static_cast<int>(ArenaMatchType::ELOWithAi);

constexpr double secondsForAReplay = 30; // some 100 kB, for which the player waits

// For replays that are unrated or come without a model, where no match can decide the stage.
std::string PlainMap() {
    return StageSelector::GetStageIdInSingleMatch(0);
}

// None unless it is known to have been a rated match.
std::shared_ptr<MatchInfo> RatedMatchIn(const std::shared_ptr<ReplayModel>& model) {
    if (model == nullptr || (model->matchType & RatedMatches) == 0)
        return nullptr;
    // The first account is entered both as Player1 and as the one who has the first turn.
    return std::make_shared<MatchInfo>(
        MatchInfo{.Player1 = SimplePlayerInfo::Create(model->oidAccount1, model->user1),
                  .Player2 = SimplePlayerInfo::Create(model->oidAccount2, model->user2),
                  .FirstTurnOidAccount = model->oidAccount1});
}

void ReportWatching() {
    Analytics::AnalyticsMgr::LogMatch("GameReplay", "null", 0);
}

}

ReplaySceneContextUtility& ReplaySceneContextUtility::Instance() {
    return OfThisRun<ReplaySceneContextUtility>();
}

bool ReplaySceneContextUtility::Loading() const {
    // Two spans are covered: the download, until the routine ends, and then the change of context
    // that it has asked for. The second also turns a replay away while the game is loading
    // anything else.
    return (_loading != nullptr && !_loading->IsEnded()) || IGameManager::Instance()->IsLoading();
}

// The model must not be null here; the other overloads serve files without one. A player with an
// empty deck stops the replay before anything is downloaded.
void ReplaySceneContextUtility::LoadScene(const std::shared_ptr<ReplayModel>& model, const std::string& url) {
    if (Loading())
        return;
    if (model->user1.Deck.empty() || model->user2.Deck.empty()) {
        Debug::LogErrorFormat("The replay {} lacks a player's cards", model->uniqueKey);
        return ShowErrorPopup();
    }
    const auto match = RatedMatchIn(model);
    Load(match != nullptr ? StageSelector::GetStageIdInNormalMatch(*match) : PlainMap(), url,
         GameContextType::Replay, model);
    // Counted as soon as the download has been started, whether or not it succeeds.
    ReportWatching();
}

void ReplaySceneContextUtility::LoadScene(const std::string& url) {
    if (Loading())
        return;
    Load(PlainMap(), url, GameContextType::Replay);
    ReportWatching();
}

void ReplaySceneContextUtility::LoadScene() {
    if (!Loading())
        Load(PlainMap(), SettingsStore::Shared().Get<std::string>(editorReplayFilePathKey),
             GameContextType::ReplayOnEditor);
}

void ReplaySceneContextUtility::Load(const std::string& map, const std::string& url, GameContextType context,
                                     std::shared_ptr<ReplayModel> model) {
    // Set first, since the routine only names the context type when it loads the context and says
    // nothing of the map.
    IGameManager::Instance()->SetArenaContextMainScene(map);
    _loading = Foundation::CoroutineManager::StartCoroutine(OnLoadScene(url, context, model), false);
}

Routine ReplaySceneContextUtility::OnLoadScene(std::string url, GameContextType context,
                                               std::shared_ptr<ReplayModel> model) {
    // The panel keeps the player here. But a search that they have given up may still have found somebody,
    // and a lobby that has missed an answer begins anew.
    const auto isWanted = [askedIn = IGameManager::Instance()->CurrentContextType(),
                           metBefore = MyInfo::Instance()->MatchInfo()] {
        // The request lapses when a context is being loaded, when the context type has changed or
        // when MatchInfo is no longer the object it was at the start.
        const auto game = IGameManager::Instance();
        return !game->IsLoading() && game->CurrentContextType() == askedIn &&
               MyInfo::Instance()->MatchInfo() == metBefore;
    };
    UI2::BusyPanel busy;
    busy.Show();
    const WebRequest request = WebRequest::Get(url, {.WholeSeconds = secondsForAReplay});
    // Leaves the loop early when the request has lapsed, without waiting for the rest of the
    // download.
    while (!request.IsDone() && isWanted())
        co_yield NextFrame{};
    co_yield NextFrame{};

    // Asked again, as a frame has passed since the loop. It comes before the failure checks so
    // that a player who has gone on gets no popup for a replay they have left.
    if (!isWanted()) {
        Debug::Log("The replay has arrived too late: the player has gone on");
    } else if (request.HasFailed()) {
        Debug::LogWarningFormat("Failed to download the replay {} : {}", url, request.Error());
        ShowErrorPopup();
    } else if (request.Text().empty()) {
        Debug::LogError("Failed to load replay file");
        ShowErrorPopup();
    } else {
        // The bytes have to be in MyInfo before the context loads, because ReplaySceneContext
        // reads them from there. An unrated replay passes a null match.
        MyInfo::Instance()->PrepareReplay(request.Text(), model, RatedMatchIn(model));
        IGameManager::Instance()->LoadGameContext(context);
    }
}

void ReplaySceneContextUtility::ShowErrorPopup() {
    LeaveBattle::Disconnected();
}

}
