/*
 * Carries the data of events about the player's profile, sign-in, numbers, tickets and elixir.
 * Most of it is one value or one shared model, and some events are empty because their arrival
 * says enough. The exception is the change of the player's numbers, which compares an old and a
 * new state while it is built and keeps just the differences next to the new state.
 */
#pragma once

#include "foundation/events/EventAttributeType.h"
#include "foundation/shared/EnumDictionary.h"

#include <glm/vec2.hpp>
#include <glm/vec3.hpp>

#include <memory>
#include <string>
#include <utility>
#include <vector>

namespace Lobby {
struct BatteryModel;
struct ChangeNicknameModel;
struct LoginInfoModel;
struct NumericPlayerInfoModel;
struct PlayerInfoModel;
struct PlayerProfileModel;
struct TicketModel;
}

namespace UI2::Lobby {

// What flies into the top bar when the player gets it.
enum class RewardMotionType { Unknown, Level, Xp, Gold, Jewel, BronzeCoin, GoldCoin, WhiteCoin, CDP, Elixir };

}

// The player: name, numbers, sign-in.
namespace Events {

struct OnInitPlayerInfoParam : EventParamType {};

struct OnReconnectInitParam : EventParamType {
    OnReconnectInitParam() = default;
    explicit OnReconnectInitParam(std::shared_ptr<Lobby::LoginInfoModel> model) : Model(std::move(model)) {}
    std::shared_ptr<Lobby::LoginInfoModel> Model;
};

struct OnGetBundleRevisionParam : EventParamType {};

struct OnPlayerProfileParam : EventParamType {
    OnPlayerProfileParam() = default;
    explicit OnPlayerProfileParam(std::shared_ptr<Lobby::PlayerProfileModel> profileModel)
        : ProfileModel(std::move(profileModel)) {}
    std::shared_ptr<Lobby::PlayerProfileModel> ProfileModel;
};

struct OnChangeNickNameParam : EventParamType {
    OnChangeNickNameParam() = default;
    explicit OnChangeNickNameParam(std::shared_ptr<Lobby::ChangeNicknameModel> result)
        : Result(std::move(result)) {}
    std::shared_ptr<Lobby::ChangeNicknameModel> Result;
};

struct OnFeedbackSubmitParam : EventParamType {
    OnFeedbackSubmitParam() = default;
    explicit OnFeedbackSubmitParam(std::string feedbackStr) : FeedbackStr(std::move(feedbackStr)) {}
    std::string FeedbackStr;
};

struct OnChangeSkeletonEmotionParam : EventParamType {};

struct OnChangeNumericPlayerInfoParam : EventParamType {
    OnChangeNumericPlayerInfoParam() = default;
    // Tells which of the numbers differ.
    template <class Numbers>
    OnChangeNumericPlayerInfoParam(const std::shared_ptr<Numbers>& before, std::shared_ptr<Numbers> now) {
        using UI2::Lobby::RewardMotionType;
        // Both pointers must be set, as they are read without a check. The order of these calls is
        // the order of the entries, since the dictionary keeps its order of insertion and not that
        // of the enumeration: here Gold and Jewel come before Xp. Each type may be compared just
        // once, because Add throws on a key that is already there.
        Compare(RewardMotionType::Level, before->Level, now->Level);
        Compare(RewardMotionType::Gold, before->Gold, now->Gold);
        Compare(RewardMotionType::Jewel, before->Jewel, now->Jewel);
        Compare(RewardMotionType::Xp, before->Exp, now->Exp);
        // Must come last: the move empties `now`, which the comparisons above still read. Numbers
        // has to be NumericPlayerInfoModel or a type whose pointer converts to it.
        NumericPlayerInfo = std::move(now);
    }
    std::shared_ptr<Lobby::NumericPlayerInfoModel> NumericPlayerInfo;
    // Old and new value of each number that changed, in the order in which they are shown.
    Common::Generic::EnumDictionary<UI2::Lobby::RewardMotionType, glm::ivec2> ChangeNumaricPlayerInfo;

private:
    // Records a number only if it changed, as x = old and y = new. Gold going from 120 to 150 adds
    // (120, 150), while 120 to 120 adds nothing. A reader must therefore ask with ContainsKey or
    // TryGetValue first, since operator[] throws on a missing key.
    void Compare(UI2::Lobby::RewardMotionType type, int before, int now) {
        if (before != now)
            ChangeNumaricPlayerInfo.Add(type, glm::ivec2(before, now));
    }
};

struct OnChangeGetRewardMotionPositionParam : EventParamType {
    OnChangeGetRewardMotionPositionParam() = default;
    explicit OnChangeGetRewardMotionPositionParam(glm::vec3 position) : Position(position) {}
    // The single 0 fills all three components.
    glm::vec3 Position{0};
};

struct OnChangeTicketInfoParam : EventParamType {
    OnChangeTicketInfoParam() = default;
    explicit OnChangeTicketInfoParam(std::vector<std::shared_ptr<Lobby::TicketModel>> tickets)
        : Tickets(std::move(tickets)) {}
    std::vector<std::shared_ptr<Lobby::TicketModel>> Tickets;
};

struct OnRefreshTimeElixirParam : EventParamType {
    int PrevValue = 0;
    int Value = 0;
};

// Belong to events that nothing sends today.

struct OnChangePlayerInfoParam : EventParamType {
    std::shared_ptr<Lobby::PlayerInfoModel> PlayerInfoModel;
};

struct OnCloseLevelUpPopupParam : EventParamType {
    bool ShowGetCDPMotion = false;
};

struct OnRefreshBatteryParam : EventParamType {
    std::shared_ptr<Lobby::BatteryModel> BatteryModel;
};

struct OnRestartStageParam : EventParamType {};

}
