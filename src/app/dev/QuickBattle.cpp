#include "app/dev/QuickBattle.h"

#include "online/player/MyInfo.h"
#include "online/player/StageSelector.h"
#include "services/IGameManager.h"

namespace Dev::QuickBattle {

using App::IGameManager;
using Lobby::MyInfo;

namespace {

constexpr int EasyMatchId = 201;

bool IsInLobby() {
    return IGameManager::Instance() && !IGameManager::Instance()->IsLoading() &&
           MyInfo::Instance()->CurrentLobbyCheckStep == Lobby::LobbyCheckStep::Done;
}

}

Engine::Routine Enter() {
    co_yield Engine::While{[] { return !IsInLobby(); }};
    MyInfo::Instance()->MatchType = Common::Types::ArenaMatchType::AIMatch;
    MyInfo::Instance()->SelectedMissionId = EasyMatchId;
    IGameManager::Instance()->SetArenaContextMainScene(
        Lobby::StageSelector::GetStageIdInMission(EasyMatchId));
    IGameManager::Instance()->LoadGameContext(App::GameContextType::SingleArenaGame);
}

}
