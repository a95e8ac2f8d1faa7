/*
 * Brings the player from the login to the visible lobby by a chain of requests, in which each
 * reply sends the next: login, game server, player info. The last reply is copied into MyInfo, and
 * then a routine walks through the steps in CurrentLobbyCheckStep, frame by frame, until the
 * lobby, the story or a running battle takes over. Waiting for the tabs and walking the steps
 * share one routine slot. A failed reply in the chain ends in a message box that quits the app.
 */
#include "online/requests/LobbyEntry.h"

#include "engine/base/Clock.h"
#include "engine/device/SettingsStore.h"
#include "engine/reflect/Describe.h"
#include "engine/routine/Routines.h"
#include "engine/scene/Scenes.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/lobby/PlayerEvents.h"
#include "foundation/util/ApplicationUtility.h"
#include "online/account/AccountLinkController.h"
#include "online/account/AgreeTermsController.h"
#include "online/platform/NotificationManager.h"
#include "online/platform/Notifier.h"
#include "online/player/DeckModel.h"
#include "online/player/LobbyModel.h"
#include "online/requests/Belongings.h"
#include "online/requests/ILobbyTabs.h"
#include "online/requests/clan/MyClan.h"
#include "online/requests/families/CubeRequests.h"
#include "online/requests/families/DailyRequests.h"
#include "online/requests/families/MailRequests.h"
#include "online/requests/families/MissionRequests.h"
#include "online/servers/ServerSelector.h"
#include "online/service/web/WebClient.h"
#include "services/FPSRateTuner.h"
#include "services/analytics/CheckNetworkAlarm.h"
#include "staticdata/locale/IsoSystemLanguage.h"
#include "staticdata/locale/Localizing.h"
#include "ui/popups/FinalMessage.h"
#include "ui/popups/MessageBox.h"
#include "ui/scenes/AsyncSceneLoader.h"

namespace Lobby {

namespace Path = RestfulAPI::Lobby;
using App::AccountLinkController;
using Engine::SettingsStore;
using Events::EventAttributeType;

namespace {

constexpr Engine::Seconds betweenLooksAtTheTabs{0.1f};

// There is no way on: the app quits when the box goes.
Engine::Ref<UI2::MessageBox> OpenLoginFailure(LobbyErrors code) {
    const Common::Localizing& texts = Common::Localizing::Instance();
    const auto box = UI2::MessageBox::Instance();
    box->AddButton(texts.MessageBox_OK.GetValue(), &Foundation::ApplicationUtility::Quit,
                   UI2::UIButton::ColorType::Blue);
    // Closing the box must quit as well, or the player would be left in a lobby without data.
    box->OnCloseButtonClick.Add(&Foundation::ApplicationUtility::Quit);
    box->Open(texts.GetValue("UI.LobbyErrors.LoginFail.Title"),
              fmt::format("{} errorCode: {}", texts.GetValue("UI.LobbyErrors.LoginFail.Desc"),
                          Engine::EnumName(code)));
    return box;
}

// TakeOver and its caller use these parts without checking them again, so a reply that lacks one
// must fail here. Decks are counted from 1: with three decks, 1 to 3 pass, while 0 and 4 do not.
// The null checks come first because the later terms read through those pointers.
bool IsWhole(const LoginInfoModel& login) {
    return login.PlayerInfo != nullptr && login.PlayerInfo->NumericPlayerInfo != nullptr &&
           login.Achievement != nullptr && login.TimeElixir != nullptr && login.PlayerInfo->UsingDeck >= 1 &&
           login.PlayerInfo->UsingDeck <= std::ssize(login.DeckList);
}

// In whole hours, towards 0.
int DeviceTimezone() {
    // An offset of +5:30 gives 5, and one of -3:30 gives -3.
    return int(Engine::Clock::LocalOffset().TotalHours());
}

void LiftLoadingWindow() {
    App::AsyncSceneLoader::Instance()->DisableLoadingScene = true;
}

}

const HttpMessageHandlers& LobbyEntry::GetHttpMessageHandlers() const {
    // Replies are matched to their methods by path, so both kinds of login request end in OnLogin.
    static const HttpMessageHandlers handlers = {
        HttpMessage<&LobbyEntry::OnLogin>(Path::Login),
        HttpMessage<&LobbyEntry::OnGetSingleServer>(Path::GetSingleServer),
        HttpMessage<&LobbyEntry::OnGetPlayerInfo>(Path::PlayerInfo),
        HttpMessage<&LobbyEntry::AgreePolicy>(Path::AgreePolicy),
    };
    return handlers;
}

// The routine uses this object's members between frames, so it must not run on after the release.
void LobbyEntry::Release() {
    Engine::Routines::Stop(_routine);
}

void LobbyEntry::PrepareDevice() {
    Notification::Notifier::SetLocalTimezone(DeviceTimezone());
    FPSRateTuner::ToLow();
}

// To be called before a new entry overwrites the belongings, since OnGetPlayerInfo compares them
// with this.
void LobbyEntry::NoteInventory() {
    _inventoryBefore = Belongings::Inventory();
}

void LobbyEntry::EnterLobby() {
    PrepareDevice();
    // Until OnGetPlayerInfo brings new data there is no player info, and readers must expect null.
    Me().Playerinfo = nullptr;
    Me().CurrentLobbyCheckStep = LobbyCheckStep::CheckReconnect;
    Send(Path::Login, Gate::None,
         MessageData::Data("deviceId", Me().DeviceId(), "timezone", DeviceTimezone(), "country",
                           std::string(Common::Locale::IsoSystemLanguage::Get())));
}

void LobbyEntry::LoginWithNickName(const std::string& nickName) {
    Send(Path::Login, Gate::None, MessageData::Data("deviceId", Me().DeviceId(), "Nickname", nickName));
}

void LobbyEntry::OnLogin(const LoginResultModel& reply) {
    // Success also needs a session key and an account id other than 0, as the rest of the entry
    // builds on both.
    if (const LobbyErrors error = ErrorOf(reply, reply.sessionKey != nullptr && reply.oidAccount != 0);
        error != LobbyErrors::Success) {
        Debug::Log("Login Failed. deviceId : ***, ErrorText : " +
                   reply.ErrorText); // the id opens the account
        return OpenLoginFailure(error)->FloatOnTop();
    }
    Me().CheckNewUserStep(NewUserStep::Login);
    // A device id in the reply marks a new account. For a known one it is empty, and the stored id
    // stays.
    const bool isNewAccount = !reply.deviceId.empty();
    if (isNewAccount) {
        // Compared before the new id replaces the old one. A device that had no id yet has no
        // account to forget.
        if (!Me().DeviceId().empty() && Me().DeviceId() != reply.deviceId)
            AccountLinkController::ForgetAccount(); // the service no longer has it
        Me().SetDeviceId(reply.deviceId);
        // A failed save ends the entry here, before the session key is set or the server is asked
        // for.
        if (!SettingsStore::Shared().SaveWithSpare()) // the next start could never find the account again
            return UI2::ReportUnsaved();
    }
    Me().Pid = reply.oidAccount;
    // The key is in place before the next request goes out.
    WebClient::Instance()->SetSessionKey(reply.sessionKey);
    Send(Path::GetSingleServer, Gate::None);
    // Linking runs beside the entry, which does not wait for it here. The EnterStoryMode step
    // does.
    if (isNewAccount) {
        Debug::Log("New Account, Social.Linker.Instance.Authenticate(true)");
        AccountLinkController::Init();
        Social::Linker::Instance()->Authenticate(true, true, false,
                                                 &AccountLinkController::OnAuthenticateDone);
    }
}

void LobbyEntry::OnGetSingleServer(const SingleServerModel& reply) {
    if (!Succeeded(reply)) {
        Debug::Log("SingleServer not found.");
        return OpenLoginFailure(reply.ErrorCode)->FloatOnTop();
    }
    // Without a selector the address is left as it is, and the entry goes on.
    if (const auto selector = App::ServerSelector::Instance()) {
        Debug::Log("SingleServer Address : " + reply.ServerUrl);
        selector->SetMonoGameServerUrl(reply.ServerUrl);
    }
    Restart(_routine, RequestPlayerInfoWhenLobbySceneLoadComplete());
}

// If the loaded scenes hold no tabs, the request goes out at once. Otherwise it waits until they
// are loaded, so that their managers can be started once the data are there.
Engine::Routine LobbyEntry::RequestPlayerInfoWhenLobbySceneLoadComplete() {
    const auto tabs = Engine::Scenes::FindComponent<ILobbyTabs>();
    while (tabs && !tabs->IsLoadComplete())
        co_yield betweenLooksAtTheTabs;
    Send(Path::PlayerInfo, Gate::None);
}

void LobbyEntry::OnGetPlayerInfo(const std::shared_ptr<LoginInfoModel>& reply) {
    if (const LobbyErrors error = ErrorOf(*reply, IsWhole(*reply)); error != LobbyErrors::Success) {
        Debug::LogFormat("GetPlayerInfo Failed. Nickname : {}, ErrorText : {}",
                         reply->PlayerInfo != nullptr ? reply->PlayerInfo->Nickname : "", reply->ErrorText);
        OpenLoginFailure(error);
        return;
    }
    // This has to come before the comparison below, which reads the belongings as the service now
    // reports them.
    TakeOver(*reply);
    // Tells the client whether the belongings differ from those noted by NoteInventory, which is
    // the clue to what became of requests whose answers were lost.
    WebClient::Instance()->LearnFateOfTheLost(Belongings::Inventory() != _inventoryBefore);
    if (Me().CompletedMissions.empty())
        DailyRequests::ScheduleAttendanceReminder(0);
    Handler.Missions().ResendPreCompleted(); // after the service's list, which would wipe its marks
    Me().RefreshLastClearedTutorial();
    Me().CurrentLobbyCheckStep = LobbyCheckStep::CheckReconnect;
    Restart(_routine, ShowLobbyOrStageReconnect(reply));
    Social::MyClan::NoteFirst(reply->PlayerInfo->OidClan);
}

// Expects a reply that has passed IsWhole. The parts are stored in an order that matters in
// places: the league's end time is refreshed after the Elo is set, and the deck model comes last
// because it reads the decks and monsters stored before it.
void LobbyEntry::TakeOver(const LoginInfoModel& login) {
    MyInfo& me = Me();
    me.Playerinfo = login.PlayerInfo;
    // A new entry has dropped the clan's information until it comes anew, but not the player's own.
    const bool wasMember = me.MyClanInfo != nullptr || me.MyMemberInfo != nullptr;
    if (wasMember && login.PlayerInfo->OidClan == 0)
        Social::MyClan::Forget(); // it has thrown the player out meanwhile
    // If a popup still waits to show some, it has nothing to add.
    me.UnseenGold = 0;
    Belongings::TakeNumbers(login.PlayerInfo->NumericPlayerInfo);
    me.DeckInfoModel->DeckList = login.DeckList;
    me.DeckInfoModel->CurrentUsingDeck = login.PlayerInfo->UsingDeck;
    me.Licenses = login.Licenses;
    me.SetElo(login.Elo);
    LobbyModel::Instance().RefreshTierLeagueEndTime(); // of these trophies
    me.SetBestEloInSeason(login.BestEloInSeason);
    me.DynamicInfo = login.DynamicInfo;
    me.MonsterList = login.MonsterList;
    me.SetCompletedMissions(login.CompletedMissions);
    me.SetCubePiece(login.CubePiece.Count);
    me.TimeElixir = login.TimeElixir;
    me.SetAchievement(login.Achievement);
    me.PeriodicMissions = login.PeriodicMissions;
    me.DailyRewardInfo = login.DailyRewardInfo;
    me.CountryTimeZone = login.PlayerInfo->Timezone;
    // The number of cubes is all that is kept of this list; the slots are handled separately
    // below.
    me.RemainCubes = int(login.Cubes.size());
    me.RemainUnreward = login.UnRewards;
    CubeRequests::SetMyInfoCubeSlot(login.CubeSlots);
    me.Bonuses = login.Bonuses;
    // An empty list leaves the tickets known so far untouched.
    if (!login.Tickets.empty())
        me.SetTickets(login.Tickets);
    UI2::Lobby::Deck::DeckModel::Instance().OnSetData(me.DeckInfoModel, me.MonsterList);
}

// Waits a frame before each step, the first included. The login is taken by value, so the routine
// shares its ownership and it outlives the reply.
Engine::Routine LobbyEntry::ShowLobbyOrStageReconnect(std::shared_ptr<LoginInfoModel> login) {
    do
        co_yield Engine::NextFrame();
    while (TakeStep(login));
}

// Takes one step and returns whether another frame is needed. The step is a reference into MyInfo,
// so a listener to the events sent here can change it, and the next frame follows that choice.
bool LobbyEntry::TakeStep(const std::shared_ptr<LoginInfoModel>& login) {
    using enum LobbyCheckStep;
    LobbyCheckStep& step = Me().CurrentLobbyCheckStep;
    switch (step) {
    case CheckReconnect:
        AskForRunningMatch();
        step = WaitForCheckMatch;
        break;
    case WaitForCheckMatch:
        if (Me().IsReturningToBattle()) {
            // The routine ends with the step still at WaitForCheckMatch, so the lobby is not shown
            // by this run.
            Events::Send(EventAttributeType::OnReconnectInit, Events::OnReconnectInitParam(login));
            return false;
        }
        // While the answer is open the step stays, and the same question is put again in the next
        // frame.
        if (!Me().IsLookingForBattle())
            step = CheckTutorial;
        break;
    case CheckTutorial: // whoever hears of it may choose another step
        // Set before the event is sent: the other way round, it would overwrite the step that a
        // listener has chosen.
        step = ShowLobby;
        Events::Send(EventAttributeType::OnInitTutorial);
        break;
    // This case does not move on by itself. The routine idles here until the step is changed from
    // elsewhere, with the loading window lifted so that the player can see the terms.
    case ShowAgreeTerms:
        LiftLoadingWindow();
        break;
    case EnterStoryMode:
        // Both the terms and the account link must be finished; until then this is checked again
        // each frame.
        if (App::AgreeTermsController::IsAgreed() && AccountLinkController::IsLinkDone()) {
            Events::Send(EventAttributeType::OnEnterStoryGame);
            step = Done;
        }
        break;
    case ShowLobby:
        // The window is lifted first, then the tabs are filled, and the remaining contents are
        // requested last.
        LiftLoadingWindow();
        ShowLobbyPostProcess();
        Handler.RequestContents();
        step = Done;
        break;
    case Done:
        break;
    }
    // Reads the step after the switch, so a case that has just set Done ends the routine in the
    // same call.
    return step != Done;
}

// The matching screen hears the answer.
void LobbyEntry::AskForRunningMatch() {
    Me().LookForBattle();
    // If LookForBattle leaves the player not looking, nothing is sent, and WaitForCheckMatch goes
    // straight on to the tutorial unless a battle is being returned to.
    if (Me().IsLookingForBattle())
        Send(Path::MakeMatchOrGet, Gate::None);
}

// The tabs' managers are started before OnInitPlayerInfo goes out, so that the event meets tabs
// that are already set up.
void LobbyEntry::ShowLobbyPostProcess() {
    InitLobbyTabs();
    CollectWhatWaits();
    Events::Send(EventAttributeType::OnInitPlayerInfo, Events::OnInitPlayerInfoParam());
    Handler.ClanJoinLink();
    Handler.Mail().CheckNewMail();
    RestoreMailTimes();
    if (Me().BestElo() > 0)
        Notification::Manager::RefreshAll();
    Analytics::CheckNetworkAlarm::Instance()->CheckNetAlarm();
}

void LobbyEntry::InitLobbyTabs() {
    if (const auto tabs = Engine::Scenes::FindComponent<ILobbyTabs>())
        tabs->InitLobbyManager();
}

// But nothing whose answer was lost just now: the lobby would come anew again and again.
void LobbyEntry::CollectWhatWaits() {
    // A completed mission is owed while its flag is false, provided that it is of a kind paid
    // without the player asking.
    const auto isOwed = [](const auto& mission) {
        return !mission.second && MissionRequests::IsPaidUnasked(mission.first);
    };
    // Missions take precedence, and the cubes are opened here when none is owed. They also get
    // their turn if the mission reward was the request that got lost.
    if (std::ranges::any_of(Me().CompletedMissions, isOwed) &&
        !WebClient::Instance()->HasLost(Path::RewardCompletedMission))
        Handler.Missions().RewardBeforeTheRest();
    else
        Handler.Cubes().OpenAtTheEntry();
}

void LobbyEntry::RestoreMailTimes() {
    const SettingsStore& settings = SettingsStore::Shared();
    LobbyModel& model = LobbyModel::Instance();
    // A device with nothing stored starts from the epoch, so whatever arrives is newer than the
    // last look.
    model.SetLastViewMail(settings.Get(LobbyModel::LastViewMailKey, Engine::DateTime::UnixEpoch));
    model.SetLastViewNews(settings.Get(LobbyModel::LastViewNewsKey, Engine::DateTime::UnixEpoch));
    // Starting the receive times at the view times means that nothing counts as unread until
    // something newer is reported.
    model.SetLastMailReceive(model.LastViewMail());
    model.SetLastNewsReceive(model.LastViewNews());
}

// After a refusal no event goes out, so those who wait for the agreement go on waiting.
void LobbyEntry::AgreePolicy(const DefaultResponseModel& reply) {
    if (Succeeded(reply))
        Events::Send(EventAttributeType::OnAgreeTerms);
}

}
