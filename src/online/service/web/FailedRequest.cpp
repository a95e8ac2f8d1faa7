#include "online/service/web/FailedRequest.h"

#include "online/service/web/RestfulAPI.h"

#include <map>

namespace Lobby {
namespace {

struct RequestKind {
    Repeat WhenRepeated = Repeat::Harmless;
    LobbyErrors DoneCode = LobbyErrors::Success;
    // Its handler finds out by itself what has become of a lost answer, or needs none.
    bool IsSettledByItsHandler = false;
    // Each entry sends it by itself. Where its answer can never be read, one would follow the other for ever.
    bool IsPartOfTheEntry = false;
    // While the player reads that it has failed, somebody may be paired with them.
    bool CannotWait = false;
    // A change that the client has made already. The next entry would take it back, so it is sent again also
    // after the lobby was left, and while the player reads that it has failed: a new scene takes the box
    // away.
    bool MustArrive = false;
    bool IsInBackground = false;
};

const std::map<std::string_view, RequestKind>& ListedKinds() {
    using enum Repeat;
    using enum LobbyErrors;
    namespace Player = RestfulAPI::Lobby;
    namespace Clan = RestfulAPI::Clan;
    namespace ClanAd = RestfulAPI::ClanAd;
    namespace ClanWar = RestfulAPI::ClanWar;
    static const std::map<std::string_view, RequestKind> kinds = {
        {Player::ChangeNick, {CountsAgain}},
        {Player::SwapDeck, {CountsAgain}},
        {Player::OpenCube, {CountsAgain}},
        {Player::MonsterLevelUp, {CountsAgain}},
        {Player::SummonerSkillLevelUp, {CountsAgain}},
        {Player::ReceiveProductReward, {CountsAgain}},
        {Player::ResetPeriodicMission, {CountsAgain}},
        {Player::ShopBuy, {CountsAgain}},
        {Player::RewardAds, {CountsAgain}},
        {Player::CheckEventQuestResult, {CountsAgain}},
        {Player::RewardCompletedMission, {CountsAgain}}, // pays what was completed meanwhile
        {Player::EnqueuePlayer, // perhaps beside a battle that the first one has led to
         {.WhenRepeated = CountsAgain, .IsSettledByItsHandler = true}},
        {Clan::CreateNotice, {CountsAgain}},
        {ClanAd::SetAd, {CountsAgain}},
        {ClanWar::LevelUpMonster, {CountsAgain}},
        {ClanWar::SwapDeck, {CountsAgain}},

        {Player::MakeCubeSlot, {Refused}},
        {Player::ActiveCubeSlot, {Refused}},
        {Player::OpenCubeSlot, {Refused}},
        {Player::SingleRewardCompletedMission, {Refused}},
        {Player::RewardPeriodicMission, {Refused}},
        {Player::ReceiveVipGift, {Refused}},
        {Player::ReceiveMailReward, {Refused}},
        {Player::ReceiveDailyFreeReward, {Refused}},
        {Player::ReceiveAttendanceEvent, {Refused}},
        {Player::StartExpedition, {Refused}},
        {Player::CheckExpeditionResult, {Refused}},
        {Player::CheckLinearQuestResult, {Refused}},
        {Player::AllSkipStoryModeTutorial, {Refused}},
        {Clan::CreateClan, {Refused}},
        {ClanWar::ResetAllMonster, {Refused}},

        {Player::CompleteMission, // the refusal names the missions
         {.WhenRepeated = Refused, .DoneCode = ProcessedAlready, .IsPartOfTheEntry = true}},
        {Player::RewardBuyCount, {Refused, AlreadyHave}},
        {Clan::Join, {Refused, AlreadyRequestJoin}},
        {Clan::JoinLink, {Refused, AlreadyJoinClan}},
        {Clan::Leave, {Refused, NeedJoinClan}},
        {Clan::Kick, {Refused, NotFound}},
        {Clan::AcceptJoin, {Refused, NotFound}},
        {Clan::RefuseJoin, {Refused, NotFound}},
        {Clan::Invite, {Refused, AlreadyInviteClan}},
        {Clan::AcceptInvite, {Refused, NotFound}},
        {Clan::RefuseInvite, {Refused, NotFound}},
        {Clan::DeleteNotice, {Refused, NotFound}},
        {ClanAd::DeleteAd, {Refused, NotFound}},

        {Player::DequeuePlayer, {.CannotWait = true}},
        {Player::MakeMatchOrGet, {.CannotWait = true}},
        {Player::UpdateDeck, {.MustArrive = true}},
        {Player::UpdateAllDeck, {.MustArrive = true}},
        {Player::UpdateCurrentDeck, {.MustArrive = true}},
        {Player::SubmitFeedback, // the support would read it twice
         {.WhenRepeated = CountsAgain, .IsSettledByItsHandler = true, .MustArrive = true}},
        {Clan::UpdateClan, {.MustArrive = true}},
        {Clan::UpdateMember, {.MustArrive = true}},
        {ClanWar::UpdateDeck, {.MustArrive = true}},

        {Player::CheckNewMail, {.IsInBackground = true}},
        {Player::CheckMailTemplate, {.IsInBackground = true}},
        {Player::RefreshAttendanceEvent, {.IsInBackground = true}},
        {RestfulAPI::ParleyChat::GetParleyChatInfo, {.IsInBackground = true}},
        {RestfulAPI::GroupLeague::RefreshGroupLeague, {.IsInBackground = true}},
        {RestfulAPI::GroupLeague::GetPlayers, {.IsInBackground = true}},
        {ClanWar::MemberRank, {.IsInBackground = true}},
    };
    return kinds;
}

RequestKind KindOf(std::string_view restfulApi) {
    const auto listed = ListedKinds().find(restfulApi);
    return listed != ListedKinds().end() ? listed->second : RequestKind();
}

// No other try could tell.
bool IsItsFateUnknown(const FailedRequest& request, const RequestKind& kind) {
    if (request.Got == FailedRequest::Reply::None)
        return request.IsAnswerLost && kind.WhenRepeated == Repeat::CountsAgain;
    return kind.WhenRepeated != Repeat::Harmless;
}

}

Remedy RemedyFor(const FailedRequest& request) {
    using enum Remedy;
    const RequestKind kind = KindOf(request.RestfulApi);
    const bool isInTheLobby = request.SentFrom == FailedRequest::Visit::Lasts;
    if (!isInTheLobby && !(kind.MustArrive && request.SentFrom == FailedRequest::Visit::Left))
        return None;
    if (kind.IsInBackground)
        return TellHandler;
    if (IsItsFateUnknown(request, kind))
        return kind.IsSettledByItsHandler || (kind.IsPartOfTheEntry && request.HasEnteredAnew) ? TellHandler
                                                                                               : EnterAnew;
    if (request.Got == FailedRequest::Reply::Refusal ||
        (request.Got == FailedRequest::Reply::Unreadable && !kind.MustArrive))
        return TellHandler;
    if (request.Got == FailedRequest::Reply::Unreadable && request.IsWorthTelling)
        return isInTheLobby ? EnterAnew : None; // no other try seems to tell more than the next entry
    if (!request.IsWorthTelling || !isInTheLobby)
        return SendAgain;
    return kind.CannotWait || kind.MustArrive ? TellPlayer : AskPlayer;
}

bool IsInBackground(std::string_view restfulApi) {
    return KindOf(restfulApi).IsInBackground;
}

Repeat WhenRepeated(std::string_view restfulApi) {
    return KindOf(restfulApi).WhenRepeated;
}

LobbyErrors DoneCode(std::string_view restfulApi) {
    return KindOf(restfulApi).DoneCode;
}

}
