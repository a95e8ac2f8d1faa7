/*
 * Turns lobby events into greetings, follow-up requests and updates of the player's shared data.
 * GetEventHandlers ties each event to its method, and OnInitPlayerInfo starts the steps after the
 * entry. Most popups are queued through Gains instead of being opened directly. OnChangeMenu keeps
 * the one piece of state, whether the battle tab is open, which OnCompleteTutorial reads. A
 * finished tier league leads to a refresh, and the refresh may in turn ask for mission rewards.
 */
#include "lobby/shell/LobbyManager.h"

#include "collection/rewards/NotEnoughJewels.h"
#include "engine/device/Device.h"
#include "engine/device/SettingsStore.h"
#include "engine/device/WebRequest.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Pointers.h"
#include "lobby/eloroad/notices/BestEloUpNoticePopup.h"
#include "lobby/eloroad/notices/GetSummonerPopup.h"
#include "lobby/eloroad/notices/LeagueRewardPopup.h"
#include "lobby/shell/FillOpeners.h"
#include "lobby/shell/NoticePopup.h"
#include "lobby/shell/lessons/NoticePopupTutorial.h"
#include "lobby/shell/options/OptionPopup.h"
#include "lobby/social/profile/RenameMessgeBox.h"
#include "online/platform/RateAppManager.h"
#include "online/player/Lessons.h"
#include "online/requests/Belongings.h"
#include "online/requests/Gains.h"
#include "online/requests/Openers.h"
#include "online/requests/families/AccountRequests.h"
#include "online/requests/families/CubeRequests.h"
#include "online/requests/families/LeagueRequests.h"
#include "online/requests/families/MissionRequests.h"
#include "online/service/models/QuestModels.h"
#include "services/IGameManager.h"
#include "staticdata/locale/LocaleLoader.h"
#include "staticdata/records/mission/MissionInfo.h"
#include "staticdata/records/mission/MissionRewardInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/CreateFromAsset.h"
#include "ui/Widgets.h"
#include "ui/popups/PlainMessage.h"

DESCRIBE_COMPONENT(UI2::Lobby::LobbyManager, (), (), ())

namespace UI2::Lobby {

using namespace ::Lobby;
using ::Common::Types::LobbyCompleteConditionType;
using Events::EventAttributeType;

namespace {

constexpr float dragThreshold = 30;

const ::Common::StaticInfo::StaticInfoManager& Tables() {
    return ::Common::StaticInfo::StaticInfoManager::Instance();
}
MyInfo& Me() {
    return *MyInfo::Instance();
}
AbstractLobbyHandler& Requests() {
    return *AbstractLobbyHandler::Instance();
}

// An id that the table lacks counts as no league reward. Testing Exist first keeps the lookup from
// running on such an id.
bool IsLeagueReward(int missionRewardId) {
    const auto& rewards = Tables().MissionRewardInfos();
    return rewards.Exist(missionRewardId) &&
           rewards[missionRewardId]->Type == ::Common::Types::MissionRewardType::AwardForLeague;
}

// Level 1 is the bottom and no climb, so the flag alone is not enough: with it set, level 1 gives
// false and level 2 gives true. Coming back from a replay does not count either.
bool HasReachedANewTier() {
    return Me().IsMysticOrbLevelUp && Me().MysticOrbLevel() > 1 &&
           App::IGameManager::Instance()->PrevContextType() != App::GameContextType::Replay;
}

// When all that greets the player is read.
Engine::Routine AskForRating() {
    // The loop below needs three quiet frames in a row, and one busy frame sets the count back to
    // 0. Quiet, quiet, busy counts 1, 2, 0, so three more quiet frames must follow.
    co_yield Engine::Seconds{1};
    // What a closed popup asks for, such as the next cube, leaves a moment later.
    for (int quietFrames = 0; quietFrames < 3; co_yield Engine::NextFrame())
        quietFrames = Engine::HasOpenWebRequests() || Gains::IsMoreToRead() ? 0 : quietFrames + 1;
    Gains::Greet([] { UI2::CreateFromAsset("ui2/common:AppReviewPopup"); });
}

// They would cover the shop.
void CloseRenaming() {
    // IsOpen is asked first because Instance() can itself open a popup, as NoticePopup::OpenIfDue
    // makes use of.
    if (RenameMessgeBox::IsOpen())
        RenameMessgeBox::Instance()->Close();
    if (OptionPopup::IsOpen())
        OptionPopup::Instance()->Close();
}

}

const Events::EventHandlers& LobbyManager::GetEventHandlers() const {
    using Events::Handler;
    // Built on the first call and shared from then on, which works because the entries name
    // methods and no particular object. A new handler method needs an entry here to be called.
    static const Events::EventHandlers handlers = {
        Handler<&LobbyManager::OnInitPlayerInfo>(EventAttributeType::OnInitPlayerInfo),
        Handler<&LobbyManager::OnCheckLobbyMission>(EventAttributeType::OnChangeAchievement),
        Handler<&LobbyManager::OnSetTutorial>(EventAttributeType::OnSetTutorial),
        Handler<&LobbyManager::OnCompleteTutorial>(EventAttributeType::OnCompleteTutorial),
        Handler<&LobbyManager::OnChangeMenu>(EventAttributeType::OnChangeMenu),
        Handler<&LobbyManager::OnRewardCompletedMission>(EventAttributeType::OnRewardCompletedMission),
        Handler<&LobbyManager::OnCheckLinearQuestResult>(EventAttributeType::OnCheckLinearQuestResult),
        Handler<&LobbyManager::OnUpdatePeriodicMission>(EventAttributeType::OnUpdatePeriodicMission),
        Handler<&LobbyManager::OnCompletTierLeague>(EventAttributeType::OnCompletTierLeague),
        Handler<&LobbyManager::OnRefreshTierLeague>(EventAttributeType::OnRefreshTierLeague),
        Handler<&LobbyManager::OnChangeNickName>(EventAttributeType::OnChangeNickName),
        Handler<&LobbyManager::OnFeedbackSubmit>(EventAttributeType::OnFeedbackSubmit),
    };
    return handlers;
}

void LobbyManager::Created() {
    Events::EventComponent::Created();
    FillOpeners();
}

void LobbyManager::Started() {
    Engine::Pointers::SetDragThreshold(dragThreshold);
}

// The rating question is started before the notice but comes after it, since AskForRating waits
// until nothing is left to read. Players who still have lessons to do get the notice through
// OnSetTutorial or OnCompleteTutorial instead.
void LobbyManager::OnInitPlayerInfo() {
    OnCheckLobbyMission();
    if (HasReachedANewTier())
        Gains::Greet([] { BestEloUpNoticePopup::Instance()->OnShow(); });
    if (RateAppManager::ShouldAsk(Me().BestElo()))
        StartRoutine(AskForRating());
    if (Me().IsAllCompleteTutorial)
        NoticePopup::OpenIfDue();
}

// The lessons outside the TutorialManager's list, which open by themselves.
void LobbyManager::OnCheckLobbyMission() {
    for (const auto& mission : Tables().MissionInfos().GetList()) {
        const Lessons::Lesson lesson = Lessons::Find(mission->Id);
        // Missions that are no lesson, and lessons that the TutorialManager lists, are left alone
        // here.
        if (lesson == nullptr || Lessons::IsListed(lesson->Id))
            continue;
        const bool isComplete = Me().CompletedMissions.contains(lesson->Id);
        // The state is told for complete and locked lessons too, and before the completion below,
        // so listeners hear the two in that order.
        Lessons::TellState(lesson);
        if (!isComplete && !Lessons::IsLocked(lesson) &&
            (Lessons::Is(lesson, LobbyCompleteConditionType::OpenSocialTab) ||
             Lessons::Is(lesson, LobbyCompleteConditionType::OpenPuzzleMode))) {
            // The lessons for the social tab and the puzzle mode complete themselves as soon as
            // they are unlocked. TellCompleted follows at once and does not wait for a reply to
            // this request.
            Requests().Missions().CompleteMission({lesson->Id});
            Lessons::TellCompleted(lesson);
        }
    }
}

// Covers a ShowAllButton lesson that is already complete when its state is told, while
// OnCompleteTutorial covers the moment of completion. Asking for the notice in both does no harm,
// because OpenIfDue checks again when the popup's turn comes.
void LobbyManager::OnSetTutorial(const Events::OnSetTutorialParam& lesson) {
    if (lesson.IsComplete && Lessons::Is(lesson.MissionInfo, LobbyCompleteConditionType::ShowAllButton))
        NoticePopup::OpenIfDue();
}

void LobbyManager::OnCompleteTutorial(const Events::OnCompleteTutorialParam& lesson) {
    if (!Lessons::Is(lesson.MissionInfo, LobbyCompleteConditionType::ShowAllButton))
        return;
    // Away from the battle tab the notice is left to a NoticePopupTutorial component on this
    // object. GetOrAdd keeps it to one, however often this runs.
    if (_isOnBattleTab)
        NoticePopup::OpenIfDue();
    else
        Owner().GetOrAdd<NoticePopupTutorial>();
}

void LobbyManager::OnChangeMenu(const Events::OnChangeMenuParam& change) {
    // The field starts as false, so until the first menu change the lobby counts as being on
    // another tab.
    _isOnBattleTab = change.SceneName == SceneName::Battle;
    if (!_isOnBattleTab)
        LeagueRequests::LookForSeasonEnd();
}

// Handles a reward in a fixed order: cubes, then summoners, then league rewards. Parts that are
// empty are passed over.
void LobbyManager::OnRewardCompletedMission(const Events::OnRewardCompletedMissionParam& mission) {
    const RewardModel& reward = *mission.Reward;
    if (!reward.Cubes.empty()) {
        // The cubes are added to the player's belongings before the request to open them goes out.
        Belongings::AddCubes(std::ssize(reward.Cubes));
        Requests().Cubes().OpenUnReward();
    }
    // One choice holds for the whole reward. If only one of two ids is paid unasked, the popups
    // for both still go through Greet, and so do the summoners.
    const auto show =
        std::ranges::any_of(reward.Ids, &MissionRequests::IsPaidUnasked) ? &Gains::Greet : &Gains::Show;
    for (const int summoner : reward.Summoners)
        show([summoner] { GetSummonerPopup::Instance()->OnShow(summoner); });
    if (!reward.Ids.empty())
        Me().UpdateCompletedMission();
    for (const int id : reward.Ids) {
        // Other ids open nothing here. The lambda keeps just the id and reads the table row when
        // its turn comes, which IsLeagueReward has found to exist.
        if (IsLeagueReward(id))
            show([id] { LeagueRewardPopup::Instance()->OnShow(*Tables().MissionRewardInfos()[id]); });
    }
}

void LobbyManager::OnCheckLinearQuestResult(const Events::OnCheckLinearQuestResultParam& quest) {
    // The cards decide: a result that has rewards but no cards opens nothing here. The call goes
    // to the function that FillOpeners put into Rewards.
    if (const auto& result = quest.Model->Result; result != nullptr && !result->Pellixes.empty())
        Openers::Instance().Rewards(result->Rewards, result->Pellixes, false);
}

void LobbyManager::OnUpdatePeriodicMission(const Events::OnUpdatePeriodicMissionParam* update) {
    if (update == nullptr || update->PeriodicMission == nullptr)
        return;
    const PeriodicMissionModel& now = *update->PeriodicMission;
    // The list holds pointers, and the projection reads the id through them. The entry found is
    // changed in place, so whoever shares that pointer sees the new counts.
    const auto mine = std::ranges::find(Me().PeriodicMissions, now.id, &PeriodicMissionModel::id);
    // A mission the player does not have is ignored, not added.
    if (mine == Me().PeriodicMissions.end())
        return;
    (*mine)->completeCount = now.completeCount;
    (*mine)->remainCount = now.remainCount;
    (*mine)->lastReceive = now.lastReceive;
}

void LobbyManager::OnCompletTierLeague() {
    Requests().Leagues().RefreshTierLeague();
}

void LobbyManager::OnRefreshTierLeague(const Events::OnRefreshTierLeagueParam& league) {
    // A refresh without a model or a completed mission asks for nothing.
    if (league.Model != nullptr && league.Model->CompletedMission != nullptr)
        Requests().Missions().RewardCompletedMission();
}

void LobbyManager::OnChangeNickName(const Events::OnChangeNickNameParam& change) {
    // CloseRenaming is handed over, not called, so the rename box and the options stay open for
    // now. Success falls through both branches and shows nothing.
    if (change.Result->ErrorCode == LobbyErrors::NotEnoughJewel)
        ShowNotEnoughJewels(&CloseRenaming);
    else if (change.Result->ErrorCode != LobbyErrors::Success)
        OpenPlainMessage(Translate("UI.NickNameSetting.Error.WrongNickName"));
}

void LobbyManager::OnFeedbackSubmit(const Events::OnFeedbackSubmitParam& feedback) {
    // The language kept in the settings goes first, with the device's as the fallback.
    const auto language = Engine::SettingsStore::Shared().Get(::Common::Locale::LocaleLoader::LanguageKey,
                                                              Engine::Device().Facts().Language);
    // Language and text are copied into the queued step, because the event's parameter is only a
    // reference and the step may run after this method has returned.
    Requests().AddQueue([language, text = feedback.FeedbackStr] {
        Requests().Account().SubmitFeedback(Engine::EnumName(language), text);
    });
}

}
