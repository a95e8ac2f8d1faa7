#include "online/requests/families/AccountRequests.h"

#include "engine/base/Clock.h"
#include "foundation/core/Debug.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/lobby/PlayerEvents.h"
#include "foundation/events/lobby/QuestEvents.h"
#include "foundation/events/lobby/ShopEvents.h"
#include "online/account/AccountLinkController.h"
#include "online/requests/Belongings.h"
#include "online/requests/GroupLeagueHelper.h"
#include "online/requests/families/CubeRequests.h"
#include "online/requests/families/MissionRequests.h"
#include "staticdata/records/lobby/AdsRewardInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

namespace Lobby {

namespace Path = RestfulAPI::Lobby;
using App::AccountLinkController;
using Common::StaticData::AdsRewardInfo;
using Common::StaticInfo::StaticInfoManager;
using Events::EventAttributeType;

const HttpMessageHandlers& AccountRequests::GetHttpMessageHandlers() const {
    static const HttpMessageHandlers handlers = {
        HttpMessage<&AccountRequests::OnPlayerProfile>(Path::PlayerProfile),
        HttpMessage<&AccountRequests::OnStatusAds>(Path::StatusAds),
        HttpMessage<&AccountRequests::OnRewardAds>(Path::RewardAds),
        HttpMessage<&AccountRequests::OnLinkGooglePlay>(Path::LinkGooglePlay),
        HttpMessage<&AccountRequests::OnLinkGameCenter>(Path::LinkGameCenter),
        HttpMessage<&AccountRequests::TransferredGoogle>(Path::Transferred),
        HttpMessage<&AccountRequests::OnSubmitFeedback>(Path::SubmitFeedback),
        HttpMessage<&AccountRequests::OnAllSkipStoryModeTutorial>(Path::AllSkipStoryModeTutorial),
        HttpMessage<&AccountRequests::OnGetParleyChatInfo>(RestfulAPI::ParleyChat::GetParleyChatInfo),
    };
    return handlers;
}

void AccountRequests::Release() {
    _onChatInfo = nullptr;
}

void AccountRequests::PlayerProfile(int64_t oidAccount) {
    if (oidAccount == 0 || Send(Path::PlayerProfile, Gate::Interval, {}, oidAccount))
        return;
    const auto refusal = std::make_shared<PlayerProfileModel>();
    refusal->ErrorCode = LobbyErrors::ProcessedAlready;
    OnPlayerProfile(refusal);
}

bool AccountRequests::CanAskForProfile() {
    return CanSend(Path::PlayerProfile);
}

void AccountRequests::OnPlayerProfile(const std::shared_ptr<PlayerProfileModel>& reply) {
    Events::Send(EventAttributeType::OnPlayerProfile, Events::OnPlayerProfileParam(reply));
}

void AccountRequests::StatusAds() {
    const auto reward = StaticInfoManager::Instance().AdsRewardInfos()[AdsRewardInfo::OnlyId];
    const auto known = Me().AdsStatus;
    if (known != nullptr &&
        (Engine::Clock::UtcNow() - known->LastReceive).TotalSeconds() < reward->RefillInterval)
        Events::Send(EventAttributeType::OnStatusAds, Events::OnStatusAdsParam(known));
    else
        Send(Path::StatusAds, Gate::Interval);
}

void AccountRequests::OnStatusAds(const std::shared_ptr<StatusAdsModel>& reply) {
    if (!LogResult(*reply))
        return;
    Me().AdsStatus = reply;
    Events::Send(EventAttributeType::OnStatusAds, Events::OnStatusAdsParam(reply));
}

void AccountRequests::OnAdClosed() {
    Events::Send(EventAttributeType::OnCloseAds);
}

void AccountRequests::OnFailToLoadAd(const std::string& message) {
    const auto failure = std::make_shared<RewardAdsModel>();
    failure->ErrorCode = LobbyErrors::InternalError;
    Events::Send(EventAttributeType::OnRewardAds, Events::OnRewardAdsParam(failure));
}

void AccountRequests::OnRewardAds(const std::shared_ptr<RewardAdsModel>& reply) {
    if (LogResult(*reply)) {
        Present(Me().AdsStatus).LastReceive = reply->LastReceive;
        Belongings::TakeNumbers(reply->NumericPlayerInfo);
        Me().Progresses.Apply(reply->ProgressChanges);
    }
    Events::Send(EventAttributeType::OnRewardAds, Events::OnRewardAdsParam(reply));
}

void AccountRequests::OnLinkGooglePlay(const LinkSocialResultModel& reply) {
    AccountLinkController::OnLinkSocial(AccountLinkController::LinkType::GooglePlay, reply);
}

void AccountRequests::OnLinkGameCenter(const LinkSocialResultModel& reply) {
    AccountLinkController::OnLinkSocial(AccountLinkController::LinkType::GameCenter, reply);
}

void AccountRequests::TransferredGoogle(const DefaultResponseModel& reply) {
    if (Succeeded(reply))
        return AccountLinkController::OnConfirmLinkSocialResult();
    Debug::Log("ErrorText: " + reply.ErrorText);
    AccountLinkController::OnLinkSocial();
}

void AccountRequests::SubmitFeedback(const std::string& language, const std::string& feedback) {
    Send(Path::SubmitFeedback, Gate::None, MessageData::Data("Language", language, "Feedback", feedback));
}

// The player has been thanked already.
void AccountRequests::OnSubmitFeedback(const DefaultResponseModel& reply) {
    LogResult(reply);
}

void AccountRequests::AllSkipStoryModeTutorial() {
    Send(Path::AllSkipStoryModeTutorial, Gate::Lock);
}

void AccountRequests::OnAllSkipStoryModeTutorial(const SkipTutorialRewardModel& reply) {
    Unlock(Path::AllSkipStoryModeTutorial);
    if (!Succeeded(reply) || reply.Reward == nullptr)
        return;
    const RewardWithOpenCubeModel& reward = *reply.Reward;
    MissionRequests::OnRewardCompletedMission(reward);
    Me().RefreshLastClearedTutorial();
    Events::Send(EventAttributeType::OnRewardCompletedMission,
                 Events::OnRewardCompletedMissionParam(reply.Reward, nullptr));
    Handler.Missions().UpdateRewardModel(reward);
    if (reward.OpenCubeResult != nullptr)
        CubeRequests::ShowOpenedCube(*reward.OpenCubeResult);
    Events::Send(EventAttributeType::OnCompletedStageTutorial);
    Belongings::TakePrivateCDP(reward.PrivateCDP);
    GroupLeagueHelper::Start();
}

void AccountRequests::GetParleyChatInfo(std::function<void(const GetParleyChatInfoModel&)> doneCallback) {
    _onChatInfo = std::move(doneCallback);
    Send(RestfulAPI::ParleyChat::GetParleyChatInfo, Gate::None);
}

void AccountRequests::OnGetParleyChatInfo(const GetParleyChatInfoModel& reply) {
    if (const auto done = std::exchange(_onChatInfo, nullptr))
        done(reply);
}

}
