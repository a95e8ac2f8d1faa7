#pragma once

// The paths of the lobby service. "{0}" is the player's id, "{1}" that of the deck, card, mission, mail, clan
// or other player. They are compared letter by letter. Where a request must not reach the service twice,
// RequestKind.cpp says so.
namespace RestfulAPI {

namespace Lobby {
inline constexpr const char* Login = "/login";
inline constexpr const char* PlayerInfo = "/player/{0}/info";
inline constexpr const char* ChangeNick = "/player/{0}/changeNick";
inline constexpr const char* AgreePolicy = "/player/{0}/agreePolicy";
inline constexpr const char* ProgressList = "/player/{0}/progressList";
inline constexpr const char* Transferred = "/player/{0}/link/transferred";
inline constexpr const char* LinkGooglePlay = "/player/{0}/link/google";
inline constexpr const char* LinkGameCenter = "/player/{0}/link/gamecenter";
inline constexpr const char* CheckEloAchievementMission = "/player/{0}/checkEloAchievementMission";
inline constexpr const char* UpdateDeck = "/player/{0}/deck/{1}/update";
inline constexpr const char* UpdateAllDeck = "/player/{0}/deck/{1}/updateAll";
inline constexpr const char* DeleteDeck = "/Player/{0}/deck/{1}/delete"; // the capital is the service's
inline constexpr const char* UpdateCurrentDeck = "/player/{0}/updateCurrentDeck/{1}";
inline constexpr const char* SwapDeck = "/player/{0}/deck/{1}/swap";
inline constexpr const char* OpenCube = "/player/{0}/orbs/openCube";
inline constexpr const char* MakeCubeSlot = "/player/{0}/orbs/makeCubeSlot";
inline constexpr const char* ActiveCubeSlot = "/player/{0}/orbs/activeCubeSlot";
inline constexpr const char* OpenCubeSlot = "/player/{0}/orbs/openCubeSlot";
inline constexpr const char* MonsterLevelUp = "/player/{0}/monster/{1}/levelUp";
inline constexpr const char* SummonerSkillLevelUp = "/player/{0}/monster/{1}/levelUpSummonerSkill";
inline constexpr const char* EnqueuePlayer = "/player/{0}/match/enqueuePlayer";
inline constexpr const char* DequeuePlayer = "/player/{0}/match/dequeuePlayer";
inline constexpr const char* MakeMatchOrGet = "/player/{0}/match/makeMatchOrGet";
inline constexpr const char* MakeMatchWithAI = "/player/{0}/match/makeMatchWithAI";
inline constexpr const char* CompleteMission = "/player/{0}/mission/complete";
inline constexpr const char* RewardCompletedMission = "/player/{0}/mission/reward";
inline constexpr const char* SingleRewardCompletedMission = "/player/{0}/mission/reward/{1}";
inline constexpr const char* ReceiveProductReward = "/player/{0}/receiveProductReward";
inline constexpr const char* RefreshPeriodicMission = "/player/{0}/periodicmission/{1}/refresh";
inline constexpr const char* RewardPeriodicMission = "/player/{0}/periodicmission/{1}/reward";
inline constexpr const char* ResetPeriodicMission = "/player/{0}/periodicmission/{1}/reset";
inline constexpr const char* ShopList = "/player/{0}/shop/list";
inline constexpr const char* ShopBuy = "/player/{0}/shop/{1}/buy";
inline constexpr const char* ShopCashBuy = "/player/{0}/shop/cashBuy";
inline constexpr const char* RewardBuyCount = "/player/{0}/shop/rewardBuyCount";
inline constexpr const char* StatusAds = "/player/{0}/ads/status";
inline constexpr const char* RewardAds = "/player/{0}/ads/reward";
inline constexpr const char* GetSingleServer = "/player/{0}/getSingleServer";
inline constexpr const char* SubmitFeedback = "/player/{0}/submitFeedback";
inline constexpr const char* ListTierLeague = "/list/tierLeague";
inline constexpr const char* RefreshTierLeague = "/player/{0}/tierLeague/refresh";
inline constexpr const char* ReceiveVipGift = "/player/{0}/vip/gift";
inline constexpr const char* PlayerProfile = "/player/{0}/profile/{1}";
inline constexpr const char* MailList = "/player/{0}/maillist";
inline constexpr const char* ReceiveMailReward = "/player/{0}/receiveMailReward/{1}";
inline constexpr const char* CheckNewMail = "/player/{0}/checkNewMail";
inline constexpr const char* CheckMailTemplate = "/player/{0}/checkMailTemplate";
inline constexpr const char* ReplayBestList = "/replay/bestList";
inline constexpr const char* ReplayMyList = "/player/{0}/replay/myList";
inline constexpr const char* RefreshAttendanceEvent = "/player/{0}/event/refreshAttendanceEvent";
inline constexpr const char* ReceiveAttendanceEvent = "/player/{0}/event/receiveAttendanceEvent";
inline constexpr const char* RefreshDailyFreeReward = "/player/{0}/refreshDailyFreeReward";
inline constexpr const char* ReceiveDailyFreeReward = "/player/{0}/receiveDailyFreeReward";
inline constexpr const char* RefreshQuest = "/player/{0}/quest/refresh";
inline constexpr const char* StartExpedition = "/player/{0}/quest/startExpedition";
inline constexpr const char* CheckExpeditionResult = "/player/{0}/quest/checkExpeditionResult";
inline constexpr const char* CheckLinearQuestResult = "/player/{0}/quest/checkLinearQuestResult";
inline constexpr const char* CheckEventQuestResult = "/player/{0}/quest/checkEventQuestResult";
inline constexpr const char* AllSkipStoryModeTutorial = "/player/{0}/allSkipStoryModeTutorial";
inline constexpr const char* RefreshTimeElixir = "/player/{0}/refreshTimeElixir";
inline constexpr const char* News = "/player/{0}/news";
}

namespace ParleyChat {
inline constexpr const char* GetParleyChatInfo = "/parleychat/{0}/getParleyChatInfo";
}

namespace Clan {
inline constexpr const char* CreateClan = "/clan/{0}/create";
inline constexpr const char* UpdateClan = "/clan/{0}/update";
inline constexpr const char* SimpleInfo = "/clan/{0}/simpleinfo/{1}";
inline constexpr const char* ClanInfo = "/clan/{0}/info/{1}";
inline constexpr const char* MyClanInfo = "/clan/{0}/myclaninfo";
inline constexpr const char* UpdateMember = "/clan/{0}/updateMember";
inline constexpr const char* Leave = "/clan/{0}/leave";
inline constexpr const char* Kick = "/clan/{0}/kick";
inline constexpr const char* Join = "/clan/{0}/join";
inline constexpr const char* AcceptJoin = "/clan/{0}/acceptjoin";
inline constexpr const char* RefuseJoin = "/clan/{0}/refusejoin";
inline constexpr const char* Invite = "/clan/{0}/invite";
inline constexpr const char* AcceptInvite = "/clan/{0}/acceptinvite";
inline constexpr const char* RefuseInvite = "/clan/{0}/refuseinvite";
inline constexpr const char* JoinLink = "/clan/{0}/joinlink";
inline constexpr const char* Search = "/clan/{0}/search";
inline constexpr const char* RecommandClan = "/clan/{0}/recommand";
inline constexpr const char* AllList = "/clan/{0}/alllist";
inline constexpr const char* TrophyRankList = "/clan/trophyRank";
inline constexpr const char* GetRequestJoinList = "/clan/{0}/getRequestJoinList/{1}";
inline constexpr const char* GetLastNotice = "/clan/{0}/getLastNotice";
inline constexpr const char* GetNoticeList = "/clan/{0}/getNoticeList";
inline constexpr const char* CreateNotice = "/clan/{0}/createNotice";
inline constexpr const char* DeleteNotice = "/clan/{0}/deleteNotice";
}

namespace ClanAd {
inline constexpr const char* GetBanners = "/clanAd/getBanners";
inline constexpr const char* GetPage = "/clanAd/getPage";
inline constexpr const char* GetDetail = "/clanAd/getDetail";
inline constexpr const char* SetAd = "/clanAd/{0}/setAd";
inline constexpr const char* DeleteAd = "/clanAd/{0}/deleteAd";
}

namespace ClanWar {
inline constexpr const char* PointRank = "/clanWar/{0}/clanWarPointRank";
inline constexpr const char* MemberRank = "/clanWar/{0}/clanWarMemberRank";
inline constexpr const char* PublicCDPRank = "/clanWar/{0}/clanWarPublicCDPRank";
inline constexpr const char* ClanWarInfo = "/clanWar/{0}/getMyClanWarInfo";
inline constexpr const char* JoinClanWars = "/clanWar/{0}/joinClanWars";
inline constexpr const char* LevelUpMonster = "/clanWar/{0}/monster/{1}/levelUp";
inline constexpr const char* UpdateDeck = "/clanWar/{0}/deck/update";
inline constexpr const char* SwapDeck = "/clanWar/{0}/deck/swap";
inline constexpr const char* ResetAllMonster = "/clanWar/{0}/resetAllMonsters";
inline constexpr const char* PointInfo = "/clanWar/{0}/clanWarPointInfo";
}

namespace GroupLeague {
inline constexpr const char* RefreshGroupLeague = "/groupLeague/{0}/refreshGroupLeague";
inline constexpr const char* GetPlayers = "/groupLeague/{0}/getPlayers";
}

}
