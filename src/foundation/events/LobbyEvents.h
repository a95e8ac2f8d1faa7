/*
 * Declares the records that lobby messages carry from a sender to the handlers of an event. The
 * sender builds one and passes it to Events::Send or EventSystem::SendMessage, and
 * Detail::RecordAs casts it back to the type that the handler names; a record of an unrelated type
 * makes that cast throw. The handlers of a message get the same record one after another, and
 * models are held by shared_ptr, so a handler that changes a model changes it for those after it.
 * The models are only declared here, which is why the constructors that read a model's fields are
 * templates.
 */
#pragma once

#include "engine/base/DateTime.h"
#include "engine/base/Ref.h"
#include "foundation/events/EventAttributeType.h"
#include "foundation/shared/EnumDictionary.h"
#include "foundation/shared/Types.h"
#include "foundation/shared/WholeNumber.h"

#include <glm/vec2.hpp>
#include <glm/vec3.hpp>

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <utility>
#include <vector>

namespace Common::StaticData::Mission {
// The name is enough here, since a shared_ptr can be held, copied and moved while its type is
// incomplete. Code that looks inside a model must include its full definition.
struct LobbyMissionInfo;
}

namespace Lobby {
struct AbsMailModel;
struct AttendanceModel;
struct AttendanceRewardModel;
struct BatteryModel;
struct ChangeNicknameModel;
struct CheckEventQuestResultResponse;
struct CheckExpeditionResultResponse;
struct CheckLinearQuestResultResponse;
struct ClanAdBannerModel;
struct ClanAdPageItemModel;
struct ClanInfoModel;
struct ClanModel;
struct ClanNoticeModel;
struct ClanTrophyRankModel;
struct ClanWarClanRankModel;
struct ClanWarMemberRankModel;
struct ClanWarMonsterLevelUpResponse;
struct CubeSlotModel;
struct DailyFreeRewardModel;
struct DeckInfo;
struct DeckInfoListModel;
struct DeckModel;
// Held through Engine::Ref and not shared_ptr: the element can end on its own, and a record does
// not keep it alive.
class EloInfoPopupElement;
struct ExpeditionContext;
struct GetRequestJoinModel;
struct GroupLeaguePlayerRankModel;
struct LoginInfoModel;
struct MatchInfo;
struct MonsterLevelUpResponse;
struct MonsterPellixModel;
struct NewsModel;
class NumericPlayerInfoElement;
struct NumericPlayerInfoModel;
struct OrbInfoModel;
struct OrbRewardInfoModel;
struct PeriodicMissionModel;
struct PlayerInfoModel;
struct PlayerProfileModel;
struct Quest;
struct ReplayModel;
struct RewardAdsModel;
struct RewardModel;
struct RewardTierLeagueRankingModel;
struct ShopBuyResponseModel;
struct ShopListItem;
struct ShopListResponseModel;
struct StatusAdsModel;
struct TicketModel;
struct TierLeagueRankingModel;
// The fixed underlying type makes this a complete type, so records can hold it by value without
// knowing its enumerators. The full definition must have int as its underlying type too.
enum class LobbyErrors : int;
}

namespace UI2::Lobby {

// The tabs of the bottom menu.
enum class SceneName { Shop, Expedition, Battle, Deck, Social, Undefined };
// What flies into the top bar when the player gets it.
enum class RewardMotionType { Unknown, Level, Xp, Gold, Jewel, BronzeCoin, GoldCoin, WhiteCoin, CDP, Elixir };

}

// What the lobby's messages carry.
namespace Events {

// There is no constructor that takes values, and the inherited virtual destructor rules out
// filling the fields with braces. Such a record is built empty, filled field by field and sent by
// its address: Send(type, &param).
struct CompletedMissionParam : EventParamType {
    int MissionId = 0;
};

struct LobbyErrorParam : EventParamType {
    // Starts as the enum's value 0, whatever name that has in the definition.
    Lobby::LobbyErrors ErrorCode{};
};

// Has the same fields as OnMakeCubeSlotParam and OnOpenCubeSlotParam, but the types are not
// related: a handler that takes one of them makes RecordAs throw when another is sent.
struct OnActiveCubeSlotParam : EventParamType {
    // Has to be asked for, because the constructor below would otherwise take the default one
    // away.
    OnActiveCubeSlotParam() = default;
    OnActiveCubeSlotParam(Lobby::LobbyErrors errorCode,
                          std::shared_ptr<Lobby::NumericPlayerInfoModel> numericPlayerInfo,
                          std::shared_ptr<Lobby::CubeSlotModel> cubeSlotModel)
        : ErrorCode(errorCode), NumericPlayerInfo(std::move(numericPlayerInfo)),
          CubeSlotModel(std::move(cubeSlotModel)) {}
    Lobby::LobbyErrors ErrorCode{};
    std::shared_ptr<Lobby::NumericPlayerInfoModel> NumericPlayerInfo;
    std::shared_ptr<Lobby::CubeSlotModel> CubeSlotModel;
};

// Holds the same single field as OnCompleteTutorialParam; the type and not the content tells them
// apart, so a handler has to name the right one.
struct OnActiveTutorialParam : EventParamType {
    std::shared_ptr<Common::StaticData::Mission::LobbyMissionInfo> MissionInfo;
};

struct OnChangeCDPParam : EventParamType {
    OnChangeCDPParam() = default;
    // The current value comes first, then what was added: a rise from 100 to 120 is sent as (120,
    // 20). Both are int, so a swap would compile.
    OnChangeCDPParam(int currentCDP, int addedCDP) : CurrentCDP(currentCDP), AddedCDP(addedCDP) {}
    int CurrentCDP = 0;
    int AddedCDP = 0;
};

struct OnChangeClanTabParam : EventParamType {
    int TabIndex = 0;
};

struct OnChangeClanWarDeckOkParam : EventParamType {
    OnChangeClanWarDeckOkParam() = default;
    // The pointer is taken by value and moved in, so a temporary costs no extra change of the
    // reference count. Being explicit, the constructor keeps a bare pointer from turning into a
    // record unasked.
    explicit OnChangeClanWarDeckOkParam(std::shared_ptr<Lobby::DeckModel> model) : Model(std::move(model)) {}
    std::shared_ptr<Lobby::DeckModel> Model;
};

struct OnChangeClanWarPointParam : EventParamType {
    OnChangeClanWarPointParam() = default;
    // Four ints in a row, which the compiler cannot tell apart: the level before and after, then
    // the cube and the deck points.
    OnChangeClanWarPointParam(int prevLevel, int currentLevel, int cubePoint, int deckPoint)
        : PrevLevel(prevLevel), CurrentLevel(currentLevel), CubePoint(cubePoint), DeckPoint(deckPoint) {}
    int PrevLevel = 0;
    int CurrentLevel = 0;
    int CubePoint = 0;
    int DeckPoint = 0;
};

struct OnChangeCubePieceCountParam : EventParamType {
    // Only the old count travels in this record; a handler that needs the present one has to get
    // it elsewhere.
    int PrevCount = 0;
};

// Carries a DeckInfo where OnChangeClanWarDeckOkParam carries a DeckModel, so one typed handler
// cannot take both.
struct OnChangeDeckOkParam : EventParamType {
    OnChangeDeckOkParam() = default;
    explicit OnChangeDeckOkParam(std::shared_ptr<Lobby::DeckInfo> result) : Result(std::move(result)) {}
    std::shared_ptr<Lobby::DeckInfo> Result;
};

// Carries both ends and not the difference: for 1200 to 1180 a handler gets -20 from CurrentElo -
// PrevElo.
struct OnChangeEloParam : EventParamType {
    int PrevElo = 0;
    int CurrentElo = 0;
};

struct OnChangeGetRewardMotionPositionParam : EventParamType {
    OnChangeGetRewardMotionPositionParam() = default;
    explicit OnChangeGetRewardMotionPositionParam(glm::vec3 position) : Position(position) {}
    // The single 0 fills all three coordinates, so a default record points at the origin.
    glm::vec3 Position{0};
};

struct OnChangeMenuParam : EventParamType {
    OnChangeMenuParam() = default;
    // UI2::Lobby is written out because a plain Lobby in this namespace means the one that holds
    // the models.
    OnChangeMenuParam(UI2::Lobby::SceneName sceneName, bool direct) : SceneName(sceneName), Direct(direct) {}
    // The braces give Shop, the first enumerator, and not Undefined, so a sender has to set it
    // even when no tab is meant.
    UI2::Lobby::SceneName SceneName{};
    bool Direct = false;
};

struct OnChangeMysticOrbLevelParam : EventParamType {
    OnChangeMysticOrbLevelParam() = default;
    // Old value first, unlike OnChangeCDPParam, which starts with the current one: a step from 3
    // to 4 is (3, 4).
    OnChangeMysticOrbLevelParam(int oldLevel, int newLevel) : OldLevel(oldLevel), NewLevel(newLevel) {}
    int OldLevel = 0;
    int NewLevel = 0;
};

struct OnChangeNickNameParam : EventParamType {
    OnChangeNickNameParam() = default;
    explicit OnChangeNickNameParam(std::shared_ptr<Lobby::ChangeNicknameModel> result)
        : Result(std::move(result)) {}
    std::shared_ptr<Lobby::ChangeNicknameModel> Result;
};

struct OnChangeNumericPlayerInfoParam : EventParamType {
    OnChangeNumericPlayerInfoParam() = default;
    // Tells which of the numbers differ.
    template <class Numbers>
    OnChangeNumericPlayerInfoParam(const std::shared_ptr<Numbers>& before, std::shared_ptr<Numbers> now) {
        using UI2::Lobby::RewardMotionType;
        // Both pointers are read unchecked, so neither may be null. Numbers is a template
        // parameter because NumericPlayerInfoModel is incomplete here; its fields are looked up
        // where a sender uses this constructor. Each type is compared once, so Add does not get
        // the same key twice.
        Compare(RewardMotionType::Level, before->Level, now->Level);
        Compare(RewardMotionType::Gold, before->Gold, now->Gold);
        Compare(RewardMotionType::Jewel, before->Jewel, now->Jewel);
        Compare(RewardMotionType::Xp, before->Exp, now->Exp);
        // Comes last, because the move leaves `now` null and the comparisons above still read it.
        NumericPlayerInfo = std::move(now);
    }
    // The numbers after the change, set even when none of them differs; null in a default record.
    std::shared_ptr<Lobby::NumericPlayerInfoModel> NumericPlayerInfo;
    // Old and new value of each number that changed, in the order in which they are shown.
    Common::Generic::EnumDictionary<UI2::Lobby::RewardMotionType, glm::ivec2> ChangeNumaricPlayerInfo;

private:
    void Compare(UI2::Lobby::RewardMotionType type, int before, int now) {
        // With Gold at 100 before and 150 now, Gold gets the entry (100, 150). An unchanged Level
        // gets none, so after a comparison an empty dictionary means that none of the four numbers
        // moved.
        if (before != now)
            ChangeNumaricPlayerInfo.Add(type, glm::ivec2(before, now));
    }
};

// Has no fields but is still a type of its own: a handler can ask for it by reference, or take no
// parameter and ignore it.
struct OnChangeSkeletonEmotionParam : EventParamType {};

struct OnChangeTicketInfoParam : EventParamType {
    OnChangeTicketInfoParam() = default;
    explicit OnChangeTicketInfoParam(std::vector<std::shared_ptr<Lobby::TicketModel>> tickets)
        : Tickets(std::move(tickets)) {}
    // The vector belongs to the record, while the tickets in it stay shared with whoever else
    // holds them.
    std::vector<std::shared_ptr<Lobby::TicketModel>> Tickets;
};

// This record and the next two differ only in the response that they hold. Separate types let
// RecordAs notice when one is sent with another's event.
struct OnCheckEventQuestResultParam : EventParamType {
    OnCheckEventQuestResultParam() = default;
    explicit OnCheckEventQuestResultParam(std::shared_ptr<Lobby::CheckEventQuestResultResponse> model)
        : Model(std::move(model)) {}
    std::shared_ptr<Lobby::CheckEventQuestResultResponse> Model;
};

struct OnCheckExpeditionResultParam : EventParamType {
    OnCheckExpeditionResultParam() = default;
    explicit OnCheckExpeditionResultParam(std::shared_ptr<Lobby::CheckExpeditionResultResponse> model)
        : Model(std::move(model)) {}
    std::shared_ptr<Lobby::CheckExpeditionResultResponse> Model;
};

struct OnCheckLinearQuestResultParam : EventParamType {
    OnCheckLinearQuestResultParam() = default;
    explicit OnCheckLinearQuestResultParam(std::shared_ptr<Lobby::CheckLinearQuestResultResponse> model)
        : Model(std::move(model)) {}
    std::shared_ptr<Lobby::CheckLinearQuestResultResponse> Model;
};

struct OnClanInfoParam : EventParamType {
    std::shared_ptr<Lobby::ClanInfoModel> ClanInfo;
};

// Holds what LobbyErrorParam holds but does not derive from it, so a handler that takes
// LobbyErrorParam does not accept this record.
struct OnClanKickParam : EventParamType {
    Lobby::LobbyErrors ErrorCode{};
};

struct OnClanTrophyRankListParam : EventParamType {
    OnClanTrophyRankListParam() = default;
    // Keeps the entries in the order in which the sender gives them; nothing is sorted here.
    explicit OnClanTrophyRankListParam(std::vector<std::shared_ptr<Lobby::ClanTrophyRankModel>> rank)
        : Rank(std::move(rank)) {}
    std::vector<std::shared_ptr<Lobby::ClanTrophyRankModel>> Rank;
};

struct OnClanWarMemberRankParam : EventParamType {
    OnClanWarMemberRankParam() = default;
    // Rank takes over the vector as it is, so Member has to be ClanWarMemberRankModel itself. It
    // is a template parameter so that the fields are read only where that model is complete.
    template <class Member>
    OnClanWarMemberRankParam(std::vector<std::shared_ptr<Member>> rank, bool isPrevSeason)
        : IsPrevSeason(isPrevSeason) {
        // The totals start at 0 from their field initializers, which run before this body, and an
        // empty list leaves them there. Entries are read unchecked, so none may be null.
        for (const auto& member : rank) {
            // The total is widened to 64 bits before the addition: 2,000,000,000 + 500,000,000 is
            // 2,500,000,000, above an int's limit of 2,147,483,647. The sum itself thus does not
            // overflow on its way into WholeNumber.
            TotalCombatPoint = Common::WholeNumber(int64_t{TotalCombatPoint} + member->CombatPoint);
            TotalPublicCDP = Common::WholeNumber(int64_t{TotalPublicCDP} + member->PublicCDP);
        }
        // Has to follow the loop, since the move empties `rank`.
        Rank = std::move(rank);
    }
    bool IsPrevSeason = false;
    std::vector<std::shared_ptr<Lobby::ClanWarMemberRankModel>> Rank;
    int TotalCombatPoint = 0;
    int TotalPublicCDP = 0;
};

struct OnClanWarMonsterLevelUpParam : EventParamType {
    OnClanWarMonsterLevelUpParam() = default;
    explicit OnClanWarMonsterLevelUpParam(std::shared_ptr<Lobby::ClanWarMonsterLevelUpResponse> response)
        : Response(std::move(response)) {}
    std::shared_ptr<Lobby::ClanWarMonsterLevelUpResponse> Response;
};

// The totals are handed in by the sender, whereas OnClanWarMemberRankParam sums its own from the
// list.
struct OnClanWarPointRankParam : EventParamType {
    OnClanWarPointRankParam() = default;
    OnClanWarPointRankParam(std::vector<std::shared_ptr<Lobby::ClanWarClanRankModel>> rank, bool isPrevSeason,
                            int myClanCombatPoint, int myClanTotalPublicCDP, int tier)
        : IsPrevSeason(isPrevSeason), Rank(std::move(rank)), MyClanCombatPoint(myClanCombatPoint),
          MyClanTotalPublicCDP(myClanTotalPublicCDP), Tier(tier) {}
    bool IsPrevSeason = false;
    std::vector<std::shared_ptr<Lobby::ClanWarClanRankModel>> Rank;
    // This and the next two fields are the last three constructor arguments, all int, so their
    // order there matters: combat points, public CDP, tier.
    int MyClanCombatPoint = 0;
    int MyClanTotalPublicCDP = 0;
    int Tier = 0;
};

// Like OnClanWarPointRankParam but without the two totals of the own clan, so a handler that needs
// those cannot work from this record.
struct OnClanWarPublicCDPRankParam : EventParamType {
    OnClanWarPublicCDPRankParam() = default;
    OnClanWarPublicCDPRankParam(std::vector<std::shared_ptr<Lobby::ClanWarClanRankModel>> rank,
                                bool isPrevSeason, int tier)
        : IsPrevSeason(isPrevSeason), Rank(std::move(rank)), Tier(tier) {}
    bool IsPrevSeason = false;
    std::vector<std::shared_ptr<Lobby::ClanWarClanRankModel>> Rank;
    int Tier = 0;
};

struct OnClickShopTabButtonParam : EventParamType {
    // Starts as the enum's value 0, so a sender that means a certain tab has to set it.
    Common::Types::ShopTabType tabType{};
};

struct OnCompleteTutorialParam : EventParamType {
    std::shared_ptr<Common::StaticData::Mission::LobbyMissionInfo> MissionInfo;
};

struct OnCreateNoticeParam : EventParamType {
    std::shared_ptr<Lobby::ClanNoticeModel> ClanNotice;
};

struct OnCreateOrUpdateClanParam : EventParamType {
    // Nested, so that its names stay apart from Lobby::LobbyErrors, the type of ErrorCode in other
    // records.
    enum class ErrorType { Success, InvalidName, InvalidDesc, NotEnoughGold };

    // The braces give Success, so a sender that reports a failure has to set the reason.
    ErrorType ErrorCode{};
};

struct OnFeedbackSubmitParam : EventParamType {
    OnFeedbackSubmitParam() = default;
    // The text goes in as given; it is neither trimmed nor tested for being empty here.
    explicit OnFeedbackSubmitParam(std::string feedbackStr) : FeedbackStr(std::move(feedbackStr)) {}
    std::string FeedbackStr;
};

struct OnGetBundleRevisionParam : EventParamType {};

struct OnGetClanAdBannersParam : EventParamType {
    std::vector<std::shared_ptr<Lobby::ClanAdBannerModel>> Banners;
};

struct OnGetGroupLeaguePlayersParam : EventParamType {
    std::vector<std::shared_ptr<Lobby::GroupLeaguePlayerRankModel>> Players;
};

// Does not derive from OnGetGroupLeaguePlayersParam although both have Players, so each needs a
// handler of its own.
struct OnGetMyGroupLeaguePlayersParam : EventParamType {
    int64_t MyOidAccount = 0;
    std::vector<std::shared_ptr<Lobby::GroupLeaguePlayerRankModel>> Players;
    // Use find to tell a missing key from a change of 0: operator[] returns 0 for a missing key
    // and also adds it.
    std::map<int64_t, int> RankChanges;
};

struct OnGetReplayListParam : EventParamType {
    std::vector<std::shared_ptr<Lobby::ReplayModel>> List;
    // Carried beside List because an empty list does not by itself tell a failure from having no
    // replays.
    Lobby::LobbyErrors ErrorCode{};
};

// Derives from OnGetReplayListParam, so the cast in RecordAs also lets a handler of the plain list
// take this record. The other way round throws, as a plain list has no Tier.
struct OnGetReplayBestListParam : OnGetReplayListParam {
    int Tier = 0;
};

struct OnInitPlayerInfoParam : EventParamType {};

struct OnLeaveClanParam : EventParamType {};

struct OnListTierLeagueParam : EventParamType {
    OnListTierLeagueParam() = default;
    explicit OnListTierLeagueParam(std::shared_ptr<Lobby::TierLeagueRankingModel> model)
        : Model(std::move(model)) {}
    std::shared_ptr<Lobby::TierLeagueRankingModel> Model;
};

// A default record reads as no pages and no mail, since the numbers start at 0 and the list is
// empty.
struct OnMailListParam : EventParamType {
    int PageIndex = 0;
    int PageCount = 0;
    std::vector<std::shared_ptr<Lobby::AbsMailModel>> MailList;
};

struct OnMailRewardParam : EventParamType {
    int64_t OidMail = 0;
    // Null unless the sender sets it; OidMail can be read without it.
    std::shared_ptr<Lobby::AbsMailModel> ChangedMailModel;
};

struct OnMakeCubeSlotParam : EventParamType {
    OnMakeCubeSlotParam() = default;
    OnMakeCubeSlotParam(Lobby::LobbyErrors errorCode,
                        std::shared_ptr<Lobby::NumericPlayerInfoModel> numericPlayerInfo,
                        std::shared_ptr<Lobby::CubeSlotModel> cubeSlotModel)
        : ErrorCode(errorCode), NumericPlayerInfo(std::move(numericPlayerInfo)),
          CubeSlotModel(std::move(cubeSlotModel)) {}
    Lobby::LobbyErrors ErrorCode{};
    std::shared_ptr<Lobby::NumericPlayerInfoModel> NumericPlayerInfo;
    std::shared_ptr<Lobby::CubeSlotModel> CubeSlotModel;
};

// Set apart from OnClanWarMonsterLevelUpParam by its response type; neither record is accepted in
// place of the other.
struct OnMonsterLevelUpParam : EventParamType {
    OnMonsterLevelUpParam() = default;
    explicit OnMonsterLevelUpParam(std::shared_ptr<Lobby::MonsterLevelUpResponse> response)
        : Response(std::move(response)) {}
    std::shared_ptr<Lobby::MonsterLevelUpResponse> Response;
};

struct OnMoveMenuParam : EventParamType {
    OnMoveMenuParam() = default;
    // The second argument is an int where OnChangeMenuParam takes a bool. The two convert into
    // each other, so a `true` meant for the other record compiles here and becomes sub page 1.
    OnMoveMenuParam(UI2::Lobby::SceneName sceneName, int subPageIndex)
        : SceneName(sceneName), SubPageIndex(subPageIndex) {}
    UI2::Lobby::SceneName SceneName{};
    int SubPageIndex = 0;
};

struct OnNewShopProductBadgeParam : EventParamType {
    std::vector<std::shared_ptr<Lobby::ShopListItem>> shopListItems;
};

struct OnNewsParam : EventParamType {
    std::vector<std::shared_ptr<Lobby::NewsModel>> NewsList;
};

struct OnOpenCubeParam : EventParamType {
    OnOpenCubeParam() = default;
    // From the lobby's reply. `displayId` is that of its mission reward, 0 when there is no such reward.
    template <class Reply>
    OnOpenCubeParam(const Reply& reply, bool alreadyGoldRewarded, int displayId)
        : Errors(reply.ErrorCode), RewardList(reply.RewardList), Grade(reply.Grade), DisplayId(displayId),
          MissionRewardId(reply.MissionRewardId), CubeType(reply.Type), CubeGold(reply.CubeGold),
          AlreadyGoldRewarded(alreadyGoldRewarded) {}
    // This and the other reply fields are copied, so the reply stays whole. Reply can be any type
    // that has the members read by the constructor, with fitting types.
    Lobby::LobbyErrors Errors{};
    // Copies the reply's pointers and not the models, which both then share.
    std::vector<std::shared_ptr<Lobby::MonsterPellixModel>> RewardList;
    Common::Types::ConsumeGrade Grade{};
    int DisplayId = 0;
    // Comes from the reply itself, whereas DisplayId is worked out by the caller.
    int MissionRewardId = 0;
    Common::Types::CubeType CubeType{};
    int CubeGold = 0;
    bool AlreadyGoldRewarded = false;
    // Not set by the constructor above: it stays 0 until the sender fills it in on the finished
    // record.
    int WalletsTaken = 0; // when it was opened
};

struct OnOpenCubeSlotParam : EventParamType {
    OnOpenCubeSlotParam() = default;
    OnOpenCubeSlotParam(Lobby::LobbyErrors errorCode,
                        std::shared_ptr<Lobby::NumericPlayerInfoModel> numericPlayerInfo,
                        std::shared_ptr<Lobby::CubeSlotModel> cubeSlotModel)
        : ErrorCode(errorCode), NumericPlayerInfo(std::move(numericPlayerInfo)),
          CubeSlotModel(std::move(cubeSlotModel)) {}
    Lobby::LobbyErrors ErrorCode{};
    std::shared_ptr<Lobby::NumericPlayerInfoModel> NumericPlayerInfo;
    std::shared_ptr<Lobby::CubeSlotModel> CubeSlotModel;
};

struct OnPlayerProfileParam : EventParamType {
    OnPlayerProfileParam() = default;
    explicit OnPlayerProfileParam(std::shared_ptr<Lobby::PlayerProfileModel> profileModel)
        : ProfileModel(std::move(profileModel)) {}
    std::shared_ptr<Lobby::PlayerProfileModel> ProfileModel;
};

struct OnProgressChangedParam : EventParamType {
    OnProgressChangedParam() = default;
    // Value and delta are both int and stand side by side, so a swap would compile; the value goes
    // first.
    OnProgressChangedParam(std::string key, int value, int delta)
        : Key(std::move(key)), Value(value), Delta(delta) {}
    std::string Key;
    int Value = 0;
    int Delta = 0;
};

// Holds a RewardModel, while OnUpdateDailyFreeRewardInfoParam holds a DailyFreeRewardModel; a
// handler has to match the event that it is bound to.
struct OnReceiveDailyFreeRewardInfoParam : EventParamType {
    OnReceiveDailyFreeRewardInfoParam() = default;
    explicit OnReceiveDailyFreeRewardInfoParam(std::shared_ptr<Lobby::RewardModel> model)
        : Model(std::move(model)) {}
    std::shared_ptr<Lobby::RewardModel> Model;
};

struct OnReconnectInitParam : EventParamType {
    OnReconnectInitParam() = default;
    explicit OnReconnectInitParam(std::shared_ptr<Lobby::LoginInfoModel> model) : Model(std::move(model)) {}
    std::shared_ptr<Lobby::LoginInfoModel> Model;
};

struct OnRefreshAttendanceEventParam : EventParamType {
    OnRefreshAttendanceEventParam() = default;
    explicit OnRefreshAttendanceEventParam(std::shared_ptr<Lobby::AttendanceModel> model)
        : Model(std::move(model)) {}
    std::shared_ptr<Lobby::AttendanceModel> Model;
};

struct OnRefreshDeckViewParam : EventParamType {
    OnRefreshDeckViewParam() = default;
    explicit OnRefreshDeckViewParam(std::vector<std::shared_ptr<Lobby::MonsterPellixModel>> pellixes)
        : Pellixes(std::move(pellixes)) {}
    std::vector<std::shared_ptr<Lobby::MonsterPellixModel>> Pellixes;
};

// Carries several quests where OnRefreshLinearQuestParam carries one: having none is an empty
// vector here and a null pointer there.
struct OnRefreshEventQuestParam : EventParamType {
    std::vector<std::shared_ptr<Lobby::Quest>> EventQuest;
    bool IsNew = false;
};

struct OnRefreshExpeditionParam : EventParamType {
    OnRefreshExpeditionParam() = default;
    explicit OnRefreshExpeditionParam(std::shared_ptr<Lobby::ExpeditionContext> context)
        : Context(std::move(context)) {}
    std::shared_ptr<Lobby::ExpeditionContext> Context;
};

struct OnRefreshGroupLeagueParam : EventParamType {};

struct OnRefreshLinearQuestParam : EventParamType {
    std::shared_ptr<Lobby::Quest> LinearQuest;
    bool IsNew = false;
};

// Holds the reward form of the ranking model, whereas OnListTierLeagueParam holds a
// TierLeagueRankingModel.
struct OnRefreshTierLeagueParam : EventParamType {
    OnRefreshTierLeagueParam() = default;
    explicit OnRefreshTierLeagueParam(std::shared_ptr<Lobby::RewardTierLeagueRankingModel> model)
        : Model(std::move(model)) {}
    std::shared_ptr<Lobby::RewardTierLeagueRankingModel> Model;
};

// With no constructor for the two ints, they are set by name, and a handler gets the change as
// Value - PrevValue.
struct OnRefreshTimeElixirParam : EventParamType {
    int PrevValue = 0;
    int Value = 0;
};

struct OnRewardAdsParam : EventParamType {
    OnRewardAdsParam() = default;
    explicit OnRewardAdsParam(std::shared_ptr<Lobby::RewardAdsModel> result) : Result(std::move(result)) {}
    std::shared_ptr<Lobby::RewardAdsModel> Result;
};

struct OnRewardAttendanceMissionParam : EventParamType {
    OnRewardAttendanceMissionParam() = default;
    explicit OnRewardAttendanceMissionParam(std::shared_ptr<Lobby::AttendanceRewardModel> result)
        : Result(std::move(result)) {}
    std::shared_ptr<Lobby::AttendanceRewardModel> Result;
};

// The constructor checks neither pointer, so a handler has to allow for either being null.
struct OnRewardCompletedMissionParam : EventParamType {
    OnRewardCompletedMissionParam() = default;
    OnRewardCompletedMissionParam(std::shared_ptr<Lobby::RewardModel> reward,
                                  std::shared_ptr<Lobby::PeriodicMissionModel> periodicMission)
        : Reward(std::move(reward)), PeriodicMission(std::move(periodicMission)) {}
    std::shared_ptr<Lobby::RewardModel> Reward;
    std::shared_ptr<Lobby::PeriodicMissionModel> PeriodicMission;
};

struct OnRewardPeriodicMissionParam : EventParamType {
    OnRewardPeriodicMissionParam() = default;
    // Explicit, so that a plain int does not turn into a record unasked. Only the id travels; the
    // mission itself has to be looked up.
    explicit OnRewardPeriodicMissionParam(int id) : Id(id) {}
    int Id = 0;
};

struct OnSearchClanParam : EventParamType {
    std::vector<std::shared_ptr<Lobby::ClanModel>> ClanList;
};

struct OnSetCDPTargetParam : EventParamType {
    OnSetCDPTargetParam() = default;
    explicit OnSetCDPTargetParam(Engine::Ref<Lobby::NumericPlayerInfoElement> target) : Target(target) {}
    // Goes empty when the element ends, so it has to be tested before use, also by a handler that
    // keeps a copy for later.
    Engine::Ref<Lobby::NumericPlayerInfoElement> Target;
};

struct OnSetClanAdParam : EventParamType {
    std::shared_ptr<Lobby::ClanAdPageItemModel> ClanAd;
};

// Adds a completion flag to what OnActiveTutorialParam and OnCompleteTutorialParam carry; it reads
// as not complete unless set.
struct OnSetTutorialParam : EventParamType {
    std::shared_ptr<Common::StaticData::Mission::LobbyMissionInfo> MissionInfo;
    bool IsComplete = false;
};

struct OnShopBuyParam : EventParamType {
    OnShopBuyParam() = default;
    explicit OnShopBuyParam(std::shared_ptr<Lobby::ShopBuyResponseModel> result)
        : Result(std::move(result)) {}
    std::shared_ptr<Lobby::ShopBuyResponseModel> Result;
};

struct OnShopCashBuyFailedParam : EventParamType {
    enum class ResultType { BeforePurchase, AfterPurchase };

    OnShopCashBuyFailedParam() = default;
    OnShopCashBuyFailedParam(ResultType result, std::string errorText)
        : Result(result), ErrorText(std::move(errorText)) {}
    // The braces give BeforePurchase, so a failure after the purchase has to be named by the
    // sender.
    ResultType Result{};
    std::string ErrorText;
};

struct OnShopCashInfoParam : EventParamType {
    OnShopCashInfoParam() = default;
    explicit OnShopCashInfoParam(std::map<int, std::string> idPriceList)
        : IdPriceList(std::move(idPriceList)) {}
    // Ordered by key, with one text for each. As the prices are text, they are there to be shown
    // and not to be added or compared as numbers.
    std::map<int, std::string> IdPriceList;
};

struct OnShopInfoParam : EventParamType {
    OnShopInfoParam() = default;
    explicit OnShopInfoParam(std::shared_ptr<Lobby::ShopListResponseModel> result)
        : Result(std::move(result)) {}
    std::shared_ptr<Lobby::ShopListResponseModel> Result;
};

struct OnShowEloInfoPopupSelectElementParam : EventParamType {
    // Empty by default and after the element has ended, so a handler has to test it before use.
    Engine::Ref<Lobby::EloInfoPopupElement> Element;
    bool IsMyElo = false;
};

// Serves both directions, with IsShow telling which. A record left unset reads as hiding Shop,
// since both fields start at their zero values.
struct OnShowHideSceneParam : EventParamType {
    UI2::Lobby::SceneName SceneName{};
    bool IsShow = false;
};

// Holds the same context type as OnRefreshExpeditionParam, but a handler of one does not accept
// the other.
struct OnStartExpeditionParam : EventParamType {
    OnStartExpeditionParam() = default;
    explicit OnStartExpeditionParam(std::shared_ptr<Lobby::ExpeditionContext> context)
        : Context(std::move(context)) {}
    std::shared_ptr<Lobby::ExpeditionContext> Context;
};

// Carries the status model, while OnRewardAdsParam carries the reward model under the same field
// name.
struct OnStatusAdsParam : EventParamType {
    OnStatusAdsParam() = default;
    explicit OnStatusAdsParam(std::shared_ptr<Lobby::StatusAdsModel> result) : Result(std::move(result)) {}
    std::shared_ptr<Lobby::StatusAdsModel> Result;
};

struct OnUpdateDailyFreeRewardInfoParam : EventParamType {
    OnUpdateDailyFreeRewardInfoParam() = default;
    explicit OnUpdateDailyFreeRewardInfoParam(std::shared_ptr<Lobby::DailyFreeRewardModel> model)
        : Model(std::move(model)) {}
    std::shared_ptr<Lobby::DailyFreeRewardModel> Model;
};

struct OnUpdatePeriodicMissionParam : EventParamType {
    OnUpdatePeriodicMissionParam() = default;
    explicit OnUpdatePeriodicMissionParam(std::shared_ptr<Lobby::PeriodicMissionModel> periodicMission)
        : PeriodicMission(std::move(periodicMission)) {}
    std::shared_ptr<Lobby::PeriodicMissionModel> PeriodicMission;
};

// Belong to events that nothing sends today.

struct OnChangeArenaPointParam : EventParamType {
    int ArenaPoint = 0;
    int MysticOrbLevel = 0;
};

struct OnChangeDeckListParam : EventParamType {
    // The field has the name of its type; the Lobby:: in front keeps the type within reach.
    std::shared_ptr<Lobby::DeckInfoListModel> DeckInfoListModel;
};

struct OnChangeMonsterPellixInfoParam : EventParamType {
    std::vector<std::shared_ptr<Lobby::MonsterPellixModel>> MonsterList;
};

struct OnChangeOrbListParam : EventParamType {
    std::vector<std::shared_ptr<Lobby::OrbInfoModel>> OrbList;
};

struct OnChangePlayerInfoParam : EventParamType {
    std::shared_ptr<Lobby::PlayerInfoModel> PlayerInfoModel;
};

struct OnChangeSceneParam : EventParamType {
    // A text here, not the UI2::Lobby::SceneName enum that the menu records hold under the same
    // name.
    std::string SceneName;
};

struct OnChangeUnlockOrbParam : EventParamType {
    int SlotIndex = 0;
    // Held by value, so this header needs the full DateTime definition, unlike the models behind
    // shared_ptr.
    Engine::DateTime OpenTime;
};

// Has the same single flag as OnFinishQustWinRewardMotionParam, yet each is a type of its own to
// RecordAs.
struct OnCloseEloAchiveMentPopupParam : EventParamType {
    bool IsComplet = false;
};

struct OnFinishQustWinRewardMotionParam : EventParamType {
    bool IsComplet = false;
};

struct OnCloseLevelUpPopupParam : EventParamType {
    bool ShowGetCDPMotion = false;
};

struct OnEloMatchSuccessParam : EventParamType {
    std::shared_ptr<Lobby::MatchInfo> MatchInfo;
};

struct OnGetRequestJoinListParam : EventParamType {
    std::vector<std::shared_ptr<Lobby::GetRequestJoinModel>> RequestList;
};

struct OnInGameSkillListChangeOrderParam : EventParamType {
    bool IsFront = false;
    int Id = 0;
    // The one flag in these records that starts as true: a sender that wants no cancelling has to
    // clear it.
    bool EnableCancel = true;
};

// Same content as OnChangeMysticOrbLevelParam under other field names and without a constructor
// for values.
struct OnMysticOrbLevelUpParam : EventParamType {
    int PrevLevel = 0;
    int CurrentLevel = 0;
};

struct OnNoticeUpdateParam : EventParamType {
    bool IsNew = false;
    std::string Url;
    // Plain text and not an Engine::DateTime, so a handler that wants to compare times has to
    // parse it first.
    std::string DateTime;
};

struct OnRefreshBatteryParam : EventParamType {
    std::shared_ptr<Lobby::BatteryModel> BatteryModel;
};

struct OnRestartStageParam : EventParamType {};

struct OnUsableCraftParam : EventParamType {
    bool IsUsable = false;
};

struct ResultOpenOrbParam : EventParamType {
    // Null in a default record: a handler that takes the record by reference is sure of the
    // record, not of this pointer.
    std::shared_ptr<Lobby::OrbRewardInfoModel> ResponseModel;
};

}
