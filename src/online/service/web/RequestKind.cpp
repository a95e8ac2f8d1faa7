#include "online/service/web/RequestKind.h"

#include "online/service/web/RestfulAPI.h"

namespace Lobby {

const std::map<std::string_view, RequestKind>& RequestKinds() {
    using enum Turn;
    using enum Repeat;
    using enum LobbyErrors;
    namespace Player = RestfulAPI::Lobby;
    namespace Clan = RestfulAPI::Clan;
    namespace ClanAd = RestfulAPI::ClanAd;
    namespace ClanWar = RestfulAPI::ClanWar;
    static const std::map<std::string_view, RequestKind> kinds = {
        {Player::ChangeNick, {.Turn = Change, .WhenRepeated = CountsAgain}},
        {Player::SwapDeck, {.Turn = Change, .WhenRepeated = CountsAgain, .MustArrive = true}},
        {Player::OpenCube, {.Turn = Change, .WhenRepeated = CountsAgain, .IsOwed = true}},
        {Player::MonsterLevelUp, {.Turn = Change, .WhenRepeated = CountsAgain}},
        {Player::SummonerSkillLevelUp, {.Turn = Change, .WhenRepeated = CountsAgain}},
        {Player::ReceiveProductReward, {.Turn = Change, .WhenRepeated = CountsAgain, .IsOwed = true}},
        {Player::ResetPeriodicMission, {.Turn = Change, .WhenRepeated = CountsAgain}},
        {Player::ShopBuy, {.Turn = Change, .WhenRepeated = CountsAgain}},
        {Player::RewardAds, {.Turn = Change, .WhenRepeated = CountsAgain}},
        {Player::CheckEventQuestResult, {.Turn = Change, .WhenRepeated = CountsAgain}},
        {Player::RewardCompletedMission, // pays what was completed meanwhile
         {.Turn = Change, .WhenRepeated = CountsAgain, .IsOwed = true}},
        {Clan::CreateNotice, {.Turn = Change, .WhenRepeated = CountsAgain}},
        {ClanAd::SetAd, {.Turn = Change, .WhenRepeated = CountsAgain}},
        {ClanWar::LevelUpMonster, {.Turn = Change, .WhenRepeated = CountsAgain}},
        {ClanWar::SwapDeck, {.Turn = Change, .WhenRepeated = CountsAgain, .MustArrive = true}},

        {Player::MakeCubeSlot, {.Turn = Change, .WhenRepeated = Refused}},
        {Player::ActiveCubeSlot, {.Turn = Change, .WhenRepeated = Refused}},
        {Player::OpenCubeSlot, {.Turn = Change, .WhenRepeated = Refused}},
        {Player::SingleRewardCompletedMission, {.Turn = Change, .WhenRepeated = Refused}},
        {Player::RewardPeriodicMission, {.Turn = Change, .WhenRepeated = Refused}},
        {Player::ReceiveVipGift, {.Turn = Change, .WhenRepeated = Refused}},
        {Player::ReceiveMailReward, {.Turn = Change, .WhenRepeated = Refused}},
        {Player::ReceiveDailyFreeReward, {.Turn = Change, .WhenRepeated = Refused}},
        {Player::ReceiveAttendanceEvent, {.Turn = Change, .WhenRepeated = Refused}},
        {Player::StartExpedition, {.Turn = Change, .WhenRepeated = Refused}},
        {Player::CheckExpeditionResult, {.Turn = Change, .WhenRepeated = Refused}},
        {Player::CheckLinearQuestResult, {.Turn = Change, .WhenRepeated = Refused}},
        {Player::AllSkipStoryModeTutorial, {.Turn = Change, .WhenRepeated = Refused}},
        {Clan::CreateClan, {.Turn = Change, .WhenRepeated = Refused}},
        {ClanWar::ResetAllMonster, {.Turn = Change, .WhenRepeated = Refused}},

        {Player::RewardBuyCount, {.Turn = Change, .WhenRepeated = Refused, .DoneCode = AlreadyHave}},
        {Clan::Join, {.Turn = Change, .WhenRepeated = Refused, .DoneCode = AlreadyRequestJoin}},
        {Clan::JoinLink, {.Turn = Change, .WhenRepeated = Refused, .DoneCode = AlreadyJoinClan}},
        {Clan::Leave, {.Turn = Change, .WhenRepeated = Refused, .DoneCode = NeedJoinClan}},
        {Clan::Kick, {.Turn = Change, .WhenRepeated = Refused, .DoneCode = NotFound}},
        {Clan::AcceptJoin, {.Turn = Change, .WhenRepeated = Refused, .DoneCode = NotFound}},
        {Clan::RefuseJoin, {.Turn = Change, .WhenRepeated = Refused, .DoneCode = NotFound}},
        {Clan::Invite, {.Turn = Change, .WhenRepeated = Refused, .DoneCode = AlreadyInviteClan}},
        {Clan::AcceptInvite, {.Turn = Change, .WhenRepeated = Refused, .DoneCode = NotFound}},
        {Clan::RefuseInvite, {.Turn = Change, .WhenRepeated = Refused, .DoneCode = NotFound}},
        {Clan::DeleteNotice, {.Turn = Change, .WhenRepeated = Refused, .DoneCode = NotFound}},
        {ClanAd::DeleteAd, {.Turn = Change, .WhenRepeated = Refused, .DoneCode = NotFound}},

        {Player::UpdateDeck, {.Turn = Change, .MustArrive = true}},
        {Player::UpdateAllDeck, {.Turn = Change, .MustArrive = true}},
        {Player::UpdateCurrentDeck, {.Turn = Change, .MustArrive = true}},
        {Clan::UpdateClan, {.Turn = Change, .MustArrive = true}},
        {Clan::UpdateMember, {.Turn = Change, .MustArrive = true}},
        {ClanWar::UpdateDeck, {.Turn = Change, .MustArrive = true}},
        {Player::DeleteDeck, {.Turn = Change}},
        {Player::ShopCashBuy, // a receipt counts once, and each entry sends those that the store still keeps
         {.Turn = Change, .IsSettledByItsHandler = true, .IsOwed = true, .IsSentLater = true}},
        {Player::Transferred, {.Turn = Change}},
        {Player::CheckEloAchievementMission, {.Turn = Change}},
        {ClanWar::JoinClanWars, {.Turn = Change}},

        // What the player and their clan have. Rankings, boards and other players wait for nothing.
        {Player::PlayerInfo, {.Turn = Question, .IsIndispensable = true}},
        {Player::ProgressList, {.Turn = Question}},
        {Player::ShopList, {.Turn = Question, .IsSentLater = true}},
        {Player::StatusAds, {.Turn = Question, .IsSentLater = true}},
        {Player::MailList, {.Turn = Question, .Screen = "letters"}},
        {Player::RefreshQuest, {.Turn = Question}},
        {Player::RefreshPeriodicMission, {.Turn = Question}},
        {Player::RefreshDailyFreeReward, {.Turn = Question}},
        {Player::RefreshAttendanceEvent, {.Turn = Question, .IsInBackground = true}},
        {Player::RefreshTimeElixir, {.Turn = Question}},
        {Clan::MyClanInfo, {.Turn = Question, .IsSentLater = true}},
        {Clan::ClanInfo, {.Turn = Question, .Screen = "a clan"}}, // the player may join it, or be its leader
        {Clan::GetRequestJoinList, {.Turn = Question}},
        {Clan::GetLastNotice, {.Turn = Question}},
        {Clan::GetNoticeList, {.Turn = Question}},
        {ClanWar::ClanWarInfo, {.Turn = Question, .IsSentLater = true}},
        {ClanWar::PointInfo, {.Turn = Question}},

        {Clan::Search, {.Screen = "clans"}},
        {Clan::SimpleInfo, {.Screen = "clans"}},
        {Clan::RecommandClan, {.Screen = "clans"}},
        {Clan::AllList, {.Screen = "clans", .IsAskedAhead = true}},
        {Player::PlayerProfile, {.Screen = "a player"}},
        {Player::ReplayBestList, {.Screen = "replays"}},
        {Player::ReplayMyList, {.Screen = "own replays"}},
        {Player::ListTierLeague, {.Screen = "the best players"}},
        {Player::News, {.Screen = "news"}},

        // A new session ends the one in which the changes were made.
        {Player::Login, {.Turn = AfterChanges, .IsIndispensable = true}},
        // The search for an opponent goes its own way, with the deck as the player has left it.
        {Player::EnqueuePlayer, // again, it is perhaps beside a battle that the first one has led to
         {.Turn = AfterChanges, .WhenRepeated = CountsAgain, .IsSettledByItsHandler = true}},
        {Player::MakeMatchWithAI, {.Turn = AfterChanges}},
        {Player::DequeuePlayer, {.CannotWait = true}},
        {Player::MakeMatchOrGet, // or the lobby would open beside a battle that still runs
         {.IsIndispensable = true, .CannotWait = true}},
        {Player::GetSingleServer, {.IsIndispensable = true}},
        {Player::AgreePolicy, {.IsIndispensable = true}},

        {Player::CompleteMission, // reported until the service knows; the refusal names the missions
         {.WhenRepeated = Refused, .DoneCode = ProcessedAlready, .IsSettledByItsHandler = true}},
        {Player::SubmitFeedback, // the support would read it twice
         {.WhenRepeated = CountsAgain, .IsSettledByItsHandler = true, .MustArrive = true}},

        {Player::LinkGooglePlay, {}},
        {Player::LinkGameCenter, {}},
        {Player::RefreshTierLeague, {}},
        {Clan::TrophyRankList, {}},
        {ClanAd::GetBanners, {}},
        {ClanAd::GetPage, {}},
        {ClanAd::GetDetail, {}},
        {ClanWar::PointRank, {}},
        {ClanWar::PublicCDPRank, {}},

        {Player::CheckNewMail, {.IsInBackground = true}},
        {Player::CheckMailTemplate, {.IsInBackground = true, .IsSentLater = true}},
        {RestfulAPI::ParleyChat::GetParleyChatInfo, {.IsInBackground = true}},
        {RestfulAPI::GroupLeague::RefreshGroupLeague, {.IsInBackground = true}},
        {RestfulAPI::GroupLeague::GetPlayers, {.IsInBackground = true}},
        {ClanWar::MemberRank, {.IsInBackground = true}},
    };
    return kinds;
}

const RequestKind& KindOf(std::string_view restfulApi) {
    static const RequestKind unlisted;
    const auto listed = RequestKinds().find(restfulApi);
    return listed != RequestKinds().end() ? listed->second : unlisted;
}

}
