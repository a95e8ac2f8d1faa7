/*
 * Answers, by path, what happens when a lobby request reaches the service a second time, and what
 * follows from that for a lost answer. One constant table holds the facts, Find looks a path up or
 * falls back to a default row, and the public functions each return one field of that row.
 * RemedyFor weighs properties of the same names when it chooses between sending again and entering
 * the lobby anew.
 */
#include "online/service/web/Repeats.h"

#include "online/service/web/RestfulAPI.h"

#include <map>

namespace Lobby {
namespace {

// Only Outcome has to be given. The defaults describe a request with no special code for a repeat
// and no special treatment after a failure, so a row names just what differs.
struct RepeatedRequest {
    Repeat Outcome;
    LobbyErrors DoneCode = LobbyErrors::Success;
    bool IsSettledByItsHandler = false;
    bool CannotWait = false;
    bool MustArrive = false;
};

const std::map<std::string_view, RepeatedRequest>& RepeatedRequests() {
    using enum Repeat;
    using enum LobbyErrors;
    namespace Player = RestfulAPI::Lobby;
    namespace Clan = RestfulAPI::Clan;
    namespace ClanAd = RestfulAPI::ClanAd;
    namespace ClanWar = RestfulAPI::ClanWar;
    // The rows go by outcome: first what would count twice, then what is refused without a code of
    // its own here, then what is refused with a known code, and last what is harmless but urgent
    // or must arrive. A path can have one row only, since the map would silently keep just one of
    // two. The keys are views, so the path constants must outlive the table.
    static const std::map<std::string_view, RepeatedRequest> requests = {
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
         {.Outcome = CountsAgain, .IsSettledByItsHandler = true}},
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

        {Player::CompleteMission, {Refused, ProcessedAlready}}, // which names the missions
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

        {Player::DequeuePlayer, {.Outcome = Harmless, .CannotWait = true}},
        {Player::MakeMatchOrGet, {.Outcome = Harmless, .CannotWait = true}},
        {Player::UpdateDeck, {.Outcome = Harmless, .MustArrive = true}},
        {Player::UpdateAllDeck, {.Outcome = Harmless, .MustArrive = true}},
        {Player::UpdateCurrentDeck, {.Outcome = Harmless, .MustArrive = true}},
        {Player::SubmitFeedback, {.Outcome = Harmless, .MustArrive = true}},
        {Clan::UpdateClan, {.Outcome = Harmless, .MustArrive = true}},
        {Clan::UpdateMember, {.Outcome = Harmless, .MustArrive = true}},
        {ClanWar::UpdateDeck, {.Outcome = Harmless, .MustArrive = true}},
    };
    return requests;
}

RepeatedRequest Find(std::string_view restfulApi) {
    const auto found = RepeatedRequests().find(restfulApi);
    // A path without a row counts as Harmless, which lets it be sent again after a lost answer. A
    // new request that spends or pays something therefore needs a row above; as CountsAgain, a
    // lost answer leads to EnterAnew while the player is still in the lobby, unless its handler
    // settles it or it is known to have come to nothing.
    return found != RepeatedRequests().end() ? found->second : RepeatedRequest{Repeat::Harmless};
}

}

Repeat WhenRepeated(std::string_view restfulApi) {
    return Find(restfulApi).Outcome;
}

bool IsSettledByItsHandler(std::string_view restfulApi) {
    return Find(restfulApi).IsSettledByItsHandler;
}

bool CannotWait(std::string_view restfulApi) {
    return Find(restfulApi).CannotWait;
}

// Each row with this flag is also Harmless, so such a request can be repeated until it gets
// through without being counted twice. Keep the two together when adding a row.
bool MustArrive(std::string_view restfulApi) {
    return Find(restfulApi).MustArrive;
}

// Success here means that the table knows no special code, not that a repeat succeeds:
// MakeCubeSlot is Refused and still yields Success, while Clan::Leave yields NeedJoinClan, as a
// player who has already left has no clan.
LobbyErrors DoneCode(std::string_view restfulApi) {
    return Find(restfulApi).DoneCode;
}

}
