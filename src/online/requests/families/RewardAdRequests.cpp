/*
 * Keeps the state of rewarded advertisements and reports it by events. The time of the last
 * reward, held in the player's state, decides whether StatusAds answers from memory or asks the
 * service; a paid reward moves that time forward.
 */
#include "online/requests/families/RewardAdRequests.h"

#include "engine/base/Clock.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/lobby/ShopEvents.h"
#include "online/requests/Belongings.h"
#include "staticdata/records/lobby/AdsRewardInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

namespace Lobby {

namespace Path = RestfulAPI::Lobby;
using Common::StaticData::AdsRewardInfo;
using Common::StaticInfo::StaticInfoManager;
using Events::EventAttributeType;

const HttpMessageHandlers& RewardAdRequests::GetHttpMessageHandlers() const {
    static const HttpMessageHandlers handlers = {
        HttpMessage<&RewardAdRequests::OnStatusAds>(Path::StatusAds),
        HttpMessage<&RewardAdRequests::OnRewardAds>(Path::RewardAds),
    };
    return handlers;
}

void RewardAdRequests::StatusAds() {
    const auto reward = StaticInfoManager::Instance().AdsRewardInfos()[AdsRewardInfo::OnlyId];
    const auto known = Me().AdsStatus;
    // With a RefillInterval of 600, a reward 599 seconds ago is answered from memory, and one 600
    // seconds ago asks the service.
    if (known != nullptr &&
        (Engine::Clock::UtcNow() - known->LastReceive).TotalSeconds() < reward->RefillInterval)
        Events::Send(EventAttributeType::OnStatusAds, Events::OnStatusAdsParam(known));
    else
        Send(Path::StatusAds, Gate::Interval);
}

void RewardAdRequests::OnStatusAds(const std::shared_ptr<StatusAdsModel>& reply) {
    // A refusal keeps the old status and sends no event.
    if (!LogResult(*reply))
        return;
    Me().AdsStatus = reply;
    Events::Send(EventAttributeType::OnStatusAds, Events::OnStatusAdsParam(reply));
}

void RewardAdRequests::OnAdClosed() {
    Events::Send(EventAttributeType::OnCloseAds);
}

void RewardAdRequests::OnFailToLoadAd(const std::string& message) {
    // A failed load takes the shape of a refused reward, so that listeners of OnRewardAds handle
    // both in one place.
    const auto failure = std::make_shared<RewardAdsModel>();
    failure->ErrorCode = LobbyErrors::InternalError;
    Events::Send(EventAttributeType::OnRewardAds, Events::OnRewardAdsParam(failure));
}

void RewardAdRequests::OnRewardAds(const std::shared_ptr<RewardAdsModel>& reply) {
    if (LogResult(*reply)) {
        // Restarts the interval that StatusAds measures.
        Present(Me().AdsStatus).LastReceive = reply->LastReceive;
        Belongings::TakeNumbers(reply->NumericPlayerInfo);
        Me().Progresses.Apply(reply->ProgressChanges);
    }
    // Sent after a refusal too: listeners must check ErrorCode.
    Events::Send(EventAttributeType::OnRewardAds, Events::OnRewardAdsParam(reply));
}

}
