#include "app/GameManager.h"

#include "app/LobbySceneContext.h"
#include "battle/session/replay/ReplaySceneContext.h"
#include "battle/session/replay/ReplaySceneContextUtility.h"
#include "engine/Frame.h"
#include "engine/base/Clock.h"
#include "engine/reflect/Describe.h"
#include "foundation/core/CoroutineManager.h"
#include "foundation/events/lobby/PlayerEvents.h"
#include "foundation/util/InfiniteLoopChecker.h"
#include "foundation/util/NumberObfuscator.h"
#include "foundation/util/WordChecker.h"
#include "online/platform/NotificationManager.h"
#include "online/platform/achievements/AchievementHandler.h"
#include "online/player/LobbyModel.h"
#include "online/player/MyInfo.h"
#include "online/player/UserConfig.h"
#include "online/requests/AbstractLobbyHandler.h"
#include "online/requests/Openers.h"
#include "online/requests/chat/ParleyChatManager.h"
#include "online/requests/clan/ClanHandler.h"
#include "online/servers/ServerSelector.h"
#include "online/service/models/NoticeInfo.h"
#include "online/service/models/PlayerModels.h"
#include "online/service/web/WebClient.h"
#include "presentation/effects/EffectManager.h"
#include "presentation/sound/BgmManager.h"
#include "services/AppSettings.h"
#include "services/FPSRateTuner.h"
#include "services/analytics/AnalyticsMgr.h"
#include "services/analytics/LogCollector.h"
#include "staticdata/locale/Localizing.h"
#include "staticdata/records/GameLogicInfo.h"
#include "staticdata/records/battle/StageInfo.h"
#include "staticdata/tables/MonoStaticInfoManager.h"
#include "ui/LettersAhead.h"
#include "ui/popups/BackButtonController.h"
#include "ui/popups/FinalMessage.h"
#include "ui/scenes/AsyncSceneLoader.h"

#include <algorithm>

DESCRIBE_COMPONENT(App::GameManager, (), (StartContextType, LobbyScene, MainScene), ())

namespace App {

using Analytics::AnalyticsMgr;
using Common::LocaleType;
using Common::StaticInfo::MonoStaticInfoManager;
using Common::StaticInfo::StaticInfoManager;
using Common::Types::MainSceneType;
using Lobby::MyInfo;
using Social::ParleyChatManager;

namespace {

// The rest of a battle's bar is the battle's own to fill.
constexpr float lobbyProgressLimit = 1;
constexpr float battleProgressLimit = 0.8f;

// After a restart in place, so that the records stay the same objects.
template <class Registry>
void LoadTables(Registry& registry, const std::string& resourcePath) {
    constexpr bool isBinary = false, truncate = true, isReload = false;
    if (registry.IsInit())
        registry.Reload(isBinary);
    else
        registry.Init(resourcePath, isBinary, truncate, isReload);
}

Foundation::WordChecker::NameLengths NameLengths() {
    const auto logic = StaticInfoManager::Instance().GameLogicInfo();
    return {logic->Limits->MinNameLength, logic->Limits->MaxNameLength};
}

void OpenReplay(const std::shared_ptr<Lobby::ReplayModel>& replay, const std::string& url) {
    Net::ReplaySceneContextUtility::Instance().TermSkip = true;
    Net::ReplaySceneContextUtility::Instance().LoadScene(replay, url);
}

// The first that is current by the service's clock, which the login tells.
Engine::Routine ChooseNotice(std::vector<Lobby::NoticeInfo> notices) {
    co_yield Engine::While{[] { return MyInfo::Instance()->Pid == 0; }};
    const auto current = std::ranges::find_if(notices, [now = Engine::Clock::UtcNow()](const auto& notice) {
        return notice.Start <= now && now <= notice.End;
    });
    if (current != notices.end())
        MyInfo::Instance()->NoticeInfo = std::make_shared<Lobby::NoticeInfo>(*current);
}

void LeaveEndlessRecovery() {
    AnalyticsMgr::LogCheckError("Infinite", "", 0);
    MyInfo::Instance()->LeaveBattleForGood();
    IGameManager::Instance()->LoadGameContext(GameContextType::Lobby);
}

}

GameManager::GameManager() = default;
GameManager::~GameManager() = default;

const Events::EventHandlers& GameManager::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&GameManager::OnReconnectInit>(Events::EventAttributeType::OnReconnectInit),
    };
    return handlers;
}

void GameManager::Created() {
    if (_instance)
        Engine::SceneObject::Destroy(&_instance->Owner());
    _instance = this;
    Owner().SurviveSceneLoads();
    WithEvents::Created();
}

void GameManager::Started() {
    try {
        Initialize();
    } catch (const std::exception& error) {
        Debug::LogException(error);
        UI2::ReportDamagedContent();
    }
}

void GameManager::Initialize() {
    if (_initialized)
        Release();
    FPSRateTuner::ToHigh();
    Analytics::LogCollector::Init();
    Engine::ForgetLastStart();
    MyInfo::ForgetPlayer();
    LoadTables(StaticInfoManager::Instance(), "static_data/common:");
    LoadTables(MonoStaticInfoManager::Instance(), "static_data/mono:");
    Foundation::CoroutineManager::Init();
    Foundation::InfiniteLoopChecker::GiveUp = &LeaveEndlessRecovery;
    Lobby::Openers::Instance().Replay.Open = &OpenReplay;
    Foundation::NumberObfuscator::SetKey(AppSettings::Current().DisplayCodeKey);
    AnalyticsMgr::LogCheckStep("CoroutineManager_Init");
    RequestNotices();
    ::Notification::Manager::Init();
    Social::AchievementHandler::Instance().Init();
    TakeHandlers();
    CreateContexts();
    Owner().GetOrAdd<UI2::BackButtonController>()->Init();
    Lobby::UserConfig::ApplyAudio();
    Lobby::UserConfig::ApplyGraphic();
    Presentation::BgmManager::Instance()->DoReset();
    Presentation::EffectManager::Instance(); // from now on it plays the interface sounds
    StartRoutine(UI2::DrawLettersAhead());
    LoadGameContext(StartContextType);
    _initialized = true;
}

// Nobody waits for them, and without an answer there is no notice.
void GameManager::RequestNotices() {
    if (MyInfo::Instance()->NoticeUrl.empty())
        return;
    const Foundation::HostResolver address(MyInfo::Instance()->NoticeUrl);
    StartRoutine(
        Lobby::WWWConnector(address.Host)
            .Request(address.Uri, std::nullopt, [this](const std::string& text, const Lobby::WWWEntity&) {
                OnRetrieveNoticeInfo(text);
            }));
}

void GameManager::OnRetrieveNoticeInfo(const std::string& text) {
    std::vector<Lobby::NoticeInfo> notices;
    Common::Utility::ReadJson(text, Engine::TypeOf<decltype(notices)>(), &notices);
    StartRoutine(ChooseNotice(std::move(notices)));
}

void GameManager::TakeHandlers() {
    const auto wordChecker = std::make_shared<const Foundation::WordChecker>(
        std::vector<std::string>{"static_data/locale:character_ko.txt"}, &NameLengths);
    _lobbyHandler = Get<Lobby::AbstractLobbyHandler>();
    _lobbyHandler->wordChecker = wordChecker;
    _clanHandler = Get<Social::ClanHandler>();
    if (_clanHandler)
        _clanHandler->wordChecker = wordChecker;
}

void GameManager::CreateContexts() {
    const auto stages = StaticInfoManager::Instance().StageInfo();
    _lobbyContext = std::make_unique<LobbySceneContext>(LobbyScene, _lobbyHandler, _clanHandler,
                                                        ServerSelector::Instance());
    _arenaContext = std::make_unique<Net::ArenaSceneContext>(
        MainScene, stages->GetSubScenes(MainSceneType::Arena), ServerSelector::Instance());
    _replayContext =
        std::make_unique<Net::ReplaySceneContext>(MainScene, stages->GetSubScenes(MainSceneType::Replay));
}

void GameManager::Release() {
    Analytics::LogCollector::Release();
    ParleyChatManager::Disconnect();
}

void GameManager::FrameStep() {
    ParleyChatManager::Update();
    if (_currentSceneContext != nullptr)
        _currentSceneContext->Update();
}

void GameManager::Paused(bool paused) {
    ::Notification::Manager::OnApplicationPause(paused);
}

void GameManager::Quitting() {
    Release();
    for (AbstractSceneContext* context : {_lobbyContext.get(), _arenaContext.get(), _replayContext.get()})
        if (context != nullptr)
            context->OnApplicationQuit();
}

void GameManager::Destroyed() {
    Release();
    WithEvents::Destroyed();
}

bool GameManager::IsLoading() const {
    return _isOver || (_currentSceneContext != nullptr && _currentSceneContext->IsLoading());
}

void GameManager::LoadGameContext(GameContextType type) {
    if (IsLoading()) {
        Debug::LogFormat("DuplicateLoadGameContext! CurrentType : {}, RequestType : {}",
                         Engine::EnumName(_currentContextType), Engine::EnumName(type));
        return;
    }
    Debug::LogFormat("LoadGameContext, {}", Engine::EnumName(type));
    _prevContextType = std::exchange(_currentContextType, type);
    EndGame();
    SelectContext(type);
    if (_currentSceneContext == nullptr)
        throw Engine::InvalidOperationError("MainContext doesn't exist");
    _currentSceneContext->DoLoadSceneAsync();
}

void GameManager::SelectContext(GameContextType type) {
    switch (type) {
    case GameContextType::Lobby:
        _currentSceneContext = _lobbyContext.get();
        break;
    case GameContextType::MatchGame:
    case GameContextType::SingleMatchGame:
    case GameContextType::SingleArenaGame:
        _currentSceneContext = _arenaContext.get();
        Lobby::LobbyModel::Instance().PreviousElo = MyInfo::Instance()->Elo();
        break;
    case GameContextType::Replay:
    case GameContextType::ReplayOnEditor:
        _currentSceneContext = _replayContext.get();
        break;
    case GameContextType::Loading:
    case GameContextType::TestGame:
        return;
    }
    const auto loader = AsyncSceneLoader::Instance();
    loader->DisableLoadingScene = false;
    loader->MaxAutoProgress = type == GameContextType::Lobby ? lobbyProgressLimit : battleProgressLimit;
}

void GameManager::SetArenaContextMainScene(const std::string& sceneName) {
    for (AbstractSceneContext* context : {_arenaContext.get(), _replayContext.get()})
        if (context != nullptr)
            context->SetMainScene(sceneName);
}

// The leaving goes on by itself. What fails in it is logged and keeps nobody from going on.
void GameManager::EndGame() {
    AbstractSceneContext* const leaving = std::exchange(_currentSceneContext, nullptr);
    if (leaving == nullptr)
        return;
    try {
        leaving->LeaveContext();
    } catch (const std::exception& error) {
        Debug::LogException(error);
    }
}

// Until the title makes the next game manager, nothing else may load, nor open over the download.
void GameManager::Restart() {
    _isOver = true;
    if (_lobbyHandler)
        _lobbyHandler->Release();
    Lobby::WebClient::Instance()->EndVisit();
    Presentation::BgmManager::Instance()->DoReset();
    EndGame();
    AsyncSceneLoader::Instance()->LoadStartScene();
}

bool GameManager::IsConnected() const {
    return _currentSceneContext != nullptr && _currentSceneContext->IsConnected();
}

Engine::Task<> GameManager::RefreshConnection() {
    return _currentSceneContext != nullptr ? _currentSceneContext->RefreshConnection()
                                           : Engine::CompletedTask();
}

Engine::Task<> GameManager::Disconnect() {
    return _currentSceneContext != nullptr ? _currentSceneContext->Disconnect() : Engine::CompletedTask();
}

// The lobby has found a battle to go back to: what the battle shows of the player.
void GameManager::OnReconnectInit(const Events::OnReconnectInitParam& param) {
    if (param.Model == nullptr || param.Model->PlayerInfo == nullptr)
        throw Engine::NullReferenceError("The login reply names no player");
    const Lobby::LoginInfoModel& login = *param.Model;
    MyInfo& me = *MyInfo::Instance();
    me.SetNumericPlayerInfo(login.PlayerInfo->NumericPlayerInfo);
    me.SetElo(login.Elo);

    if (me.Playerinfo == nullptr)
        me.Playerinfo = login.PlayerInfo;
    // Players who have not chosen a name yet have the key of a text.
    const std::string nickname = login.PlayerInfo->Nickname;
    me.Playerinfo->Nickname = nickname.contains('.') ? LocaleType(nickname).GetValue() : nickname;

    me.PeriodicMissions = login.PeriodicMissions;
    me.DailyRewardInfo = login.DailyRewardInfo;
}

}
