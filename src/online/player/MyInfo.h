#pragma once

#include "foundation/core/SingletonComponent.h"
#include "foundation/shared/Types.h"
#include "online/service/models/Progresses.h"

#include <map>
#include <memory>
#include <string>
#include <utility>
#include <vector>

namespace Common::Protocol::Battle {
class ArenaInfo;
class ArenaResult;
}

namespace Lobby {

struct AchievementModel;
struct AttendanceModel;
struct BonusModel;
struct BuyCountRewardModel;
struct ClanInfoModel;
struct CubeSlotModel;
struct DailyRewardInfoModel;
struct DeckInfoListModel;
struct DynamicInfoModel;
struct EventContext;
struct ExpeditionContext;
struct GroupLeagueModel;
struct GroupLeaguePlayerModel;
struct GroupLeaguePlayerRankModel;
struct JoinClanLinkInfo;
struct LicenseModel;
struct MatchInfo;
struct MemberModel;
struct MonsterPellixModel;
struct NoticeInfo;
struct NumericPlayerInfoModel;
struct PeriodicMissionModel;
struct PlayerInfoModel;
struct Quest;
struct RefreshDailyFreeRewardModel;
struct ReplayModel;
struct ShopListResponseModel;
struct StatusAdsModel;
struct TicketModel;
struct TimeElixirModel;
struct UnRewardModel;

// The steps of the entry into the lobby.
enum class LobbyCheckStep {
    CheckReconnect,
    WaitForCheckMatch,
    CheckTutorial,
    ShowAgreeTerms,
    EnterStoryMode,
    ShowLobby,
    Done,
};

// How far a new player has come.
enum class NewUserStep {
    None,
    BeginBundleDownload,
    CompleteBundleDownload,
    Login,
    BeginTutorial,
    BeginNextTurn,
    Size,
};

// The player and the session. The lobby's requests fill it and nearly every room reads it; it never talks to
// the service itself. What screens follow has a setter that sends an event, the battle is changed as a whole,
// and the rest is plain storage. Who reads a model includes its header from online/service/models.
class MyInfo final : public Foundation::SingletonComponent<MyInfo> {
public:
    using TeamType = Common::Types::TeamType;
    using ArenaMatchType = Common::Types::ArenaMatchType;
    enum class ReconnectStateInfo { Checking, None, Reconnect, NoNeedReconnect };

    MyInfo();
    ~MyInfo() override;

    // The game starts anew, maybe with another player: only what belongs to the launch stays.
    static void ForgetPlayer();

    // The account.
    int64_t Pid = 0;
    const std::string& DeviceId() const { return _deviceId; } // empty without an account
    void SetDeviceId(const std::string& deviceId);
    // Only ever moves forward. The steps up to the login count for a new installation or a link alone.
    void CheckNewUserStep(NewUserStep step, bool isLink = false);

    // The session.
    LobbyCheckStep CurrentLobbyCheckStep = LobbyCheckStep::CheckReconnect;
    bool CheckingServer = false; // the service is closed for maintenance; until the title asks again

    // From the version file. The address of the changed texts is LocaleLoader's.
    std::string NoticeUrl;
    std::string ReplayUrl;
    std::shared_ptr<Lobby::NoticeInfo> NoticeInfo;

    // The battle that is prepared, played or watched.
    ArenaMatchType MatchType() const { return _matchType; }         // Undefined in the lobby
    ArenaMatchType PrevMatchType() const { return _prevMatchType; } // before the lobby was entered
    const std::shared_ptr<Lobby::MatchInfo>& MatchInfo() const { return _matchInfo; }
    int SelectedMissionId() const { return _selectedMissionId; } // 0 unless it is a stage
    bool IsSinglePlay() const { return _matchType == ArenaMatchType::Single; }
    bool IsSingleMission() const { return _matchType == ArenaMatchType::Mission; }
    // A puzzle: it is played with the numbers of the single-player tables.
    bool IsMonoStage() const;

    // The player looks for an opponent, or begins a stage. Nothing is left of the battle before.
    void PrepareBattle(ArenaMatchType type, int missionId = 0);
    // An opponent is found.
    void PrepareBattle(ArenaMatchType type, std::shared_ptr<Lobby::MatchInfo> match);
    // They have looked in vain, or no longer wish to.
    void CallBattleOff();
    // The server has let the player in, and knows their place from now on.
    void BeginBattle(std::shared_ptr<const Common::Protocol::Battle::ArenaInfo> info);
    void EndBattle(std::shared_ptr<const Common::Protocol::Battle::ArenaResult> result);
    void RecordStage(); // its end has been shown
    // The stage is still known, so that the lobby opens where it was chosen.
    void EnterLobby();
    void ForgetMission() { _selectedMissionId = 0; }

    // Whether a battle still runs for the player. Each entry into the lobby looks for one, unless they come
    // from one that they have left for good.
    ReconnectStateInfo CheckReconnect() const { return _checkReconnect; }
    bool IsLookingForBattle() const { return _checkReconnect == ReconnectStateInfo::Checking; }
    bool IsReturningToBattle() const { return _checkReconnect == ReconnectStateInfo::Reconnect; }
    void LookForBattle();
    void FindNoBattle() { _checkReconnect = ReconnectStateInfo::None; }
    void ReturnToBattle() { _checkReconnect = ReconnectStateInfo::Reconnect; }
    void ResumeBattle(); // they are back, and play it like any other
    void LeaveBattleForGood() { _checkReconnect = ReconnectStateInfo::NoNeedReconnect; }

    // The player's side in it. Who sets it turns the camera afterwards.
    TeamType Team() const { return _myTeam; }
    void SetTeam(TeamType team);
    TeamType GetEnemyTeamType() const;
    bool IsOurTeam(TeamType team) const { return team == _myTeam; }
    // These take any pointer to an actor. Only the first allows for none.
    template <class ActorPointer>
    bool IsOurTeam(const ActorPointer& actor) const {
        return actor && IsMyTeam(actor);
    }
    template <class ActorPointer>
    bool IsMyTeam(const ActorPointer& actor) const {
        return actor->Team() == _myTeam;
    }
    template <class ActorPointer>
    bool IsEnemyTeam(const ActorPointer& actor) const {
        return !IsMyTeam(actor);
    }

    // The last battle.
    const std::shared_ptr<const Common::Protocol::Battle::ArenaInfo>& LastArenaInfo() const {
        return _lastArenaInfo;
    }
    const std::shared_ptr<const Common::Protocol::Battle::ArenaResult>& LastArenaResult() const {
        return _lastArenaResult;
    }
    int LastClearedTutorialArena() const { return _lastClearedTutorialArena; }

    // The last friendly battle. A member of the clan invites, and tells the clan of the result afterwards.
    const std::string& LastRoomToken() const { return _lastRoomToken; }
    Common::Types::FriendlyMatchGameType LastGameType() const { return _lastGameType; }
    bool IsCreateClanFriendlyMatch() const { return _isCreateClanFriendlyMatch; } // the player invites
    // Who invites has no token until the service has made the room.
    void PrepareFriendlyMatch(Common::Types::FriendlyMatchGameType gameType, std::string roomToken = "");
    void SetLastRoomToken(std::string roomToken) { _lastRoomToken = std::move(roomToken); }
    // False when the player did not invite.
    bool StopInviting() { return std::exchange(_isCreateClanFriendlyMatch, false); }

    // The replay that is watched, always from the same side.
    const std::shared_ptr<ReplayModel>& ReplayData() const { return _replayData; }
    const std::string& ReplayBytes() const { return _replayBytes; } // its file
    // The file has come. Without data, it must be described before its battle begins.
    void PrepareReplay(std::string bytes, std::shared_ptr<ReplayModel> data = nullptr,
                       std::shared_ptr<Lobby::MatchInfo> match = nullptr);
    void DescribeReplay(std::shared_ptr<ReplayModel> data);
    void EndReplay();
    static constexpr TeamType ReplayBottomTeam = TeamType::Black;
    static constexpr TeamType ReplayTopTeam = TeamType::White;

    // The player. None, or -1, until the service has told.
    std::shared_ptr<PlayerInfoModel> Playerinfo;
    const std::shared_ptr<NumericPlayerInfoModel>& NumericPlayerInfo() const { return _numericPlayerInfo; }
    // Sends its event for another object, also an equal one, and never for the same.
    void SetNumericPlayerInfo(std::shared_ptr<NumericPlayerInfoModel> numbers);
    int UnseenGold = 0; // theirs too, but the numbers get it only when a popup shows it
    std::shared_ptr<DynamicInfoModel> DynamicInfo;
    int CountryTimeZone = 99; // hours; 99 until known

    // Their rating: now, at its best in this season, and at its best ever.
    int Elo() const { return _elo; }
    void SetElo(int elo);
    int MysticOrbLevel() const; // the tier
    int BestEloInSeason() const { return _bestEloInSeason; }
    void SetBestEloInSeason(int elo);
    int BestTierInSeason() const;
    bool IsMysticOrbLevelUp = false; // the last best of the season reached a higher tier or league
    const std::shared_ptr<AchievementModel>& Achievement() const { return _achievement; }
    void SetAchievement(std::shared_ptr<AchievementModel> achievement);
    int BestElo() const;
    int BestTier() const; // leagues count

    // What they own.
    const std::shared_ptr<DeckInfoListModel> DeckInfoModel;
    std::vector<std::shared_ptr<MonsterPellixModel>> MonsterList; // cards of every kind
    std::vector<LicenseModel> Licenses;
    const std::vector<std::shared_ptr<TicketModel>>& Tickets() const { return _tickets; }
    void SetTickets(std::vector<std::shared_ptr<TicketModel>> tickets);
    std::shared_ptr<TimeElixirModel> TimeElixir;
    std::vector<BonusModel> Bonuses;

    // Cubes.
    int CubePiece() const { return _currentCubePiece; }
    void SetCubePiece(int count);
    int PrevCubePieceCount = 0;
    std::vector<std::shared_ptr<CubeSlotModel>> CubeSlots; // by their index
    int RemainCubes = 0;                                   // won and not opened yet
    bool RequestOpenMailBox = false;                       // once those are open

    // The shop and the gifts of each day.
    std::shared_ptr<ShopListResponseModel> ShopInfo;
    std::map<int, std::string> ShopCashInfo; // the store's price of each product
    std::vector<BuyCountRewardModel> EarnedBuyCountReward;
    std::vector<UnRewardModel> RemainUnreward;
    // The first with that id; false when there is none.
    bool RemoveUnReward(int unRewardId);
    std::shared_ptr<StatusAdsModel> AdsStatus;
    std::shared_ptr<DailyRewardInfoModel> DailyRewardInfo;
    std::shared_ptr<RefreshDailyFreeRewardModel> RefreshDailyFreeRewardInfo;
    std::shared_ptr<Lobby::AttendanceModel> AttendanceModel;

    // Missions: true once the reward is received. The two lists follow at UpdateCompletedMission.
    std::map<int, bool> CompletedMissions;
    std::vector<std::pair<int, bool>> CompletedMissionList;
    std::vector<std::pair<int, bool>> CompletedEloAchievementMissionList;
    void SetCompletedMissions(std::map<int, bool> missions);
    void UpdateCompletedMission();
    std::vector<std::shared_ptr<PeriodicMissionModel>> PeriodicMissions;

    // The tutorial, as the completed missions tell of it.
    void RefreshLastClearedTutorial();
    int LastClearedStoryModeTutorial = 0; // completed and rewarded
    int LastClearedLobbyTutorial = 0;
    bool IsAllCompleteTutorial = false;
    bool IsAllCompleteStoryModeTutorial = false;
    bool IsAllRewardedStoryModeTutorial = false;

    // Quests.
    Lobby::Progresses Progresses;
    std::shared_ptr<Lobby::ExpeditionContext> ExpeditionContext;
    std::shared_ptr<Quest> LinearQuest;
    std::shared_ptr<Lobby::EventContext> EventContext;
    // Takes the place of the one with its index, at the end of the list.
    void ApplyEventQuest(std::shared_ptr<Quest> quest);

    // The group league.
    std::shared_ptr<Lobby::GroupLeagueModel> GroupLeagueModel;
    std::shared_ptr<Lobby::GroupLeaguePlayerModel> GroupLeaguePlayerModel;
    std::shared_ptr<Lobby::GroupLeaguePlayerModel> LastGroupLeaguePlayerModel;
    std::vector<std::shared_ptr<GroupLeaguePlayerRankModel>> GroupLeaguePlayers;
    std::map<int64_t, int> GroupLeagueRankChanges; // by player, since the last look
    int64_t DeltaGroupLeaguePoint = 0;             // from the last battle

    // The clan.
    std::shared_ptr<ClanInfoModel> MyClanInfo;
    std::shared_ptr<MemberModel> MyMemberInfo;
    bool IsClanInfoDirty = false; // it must be fetched again
    std::shared_ptr<Lobby::JoinClanLinkInfo> JoinClanLinkInfo;

protected:
    void Init() override;

private:
    std::string _deviceId;
    ArenaMatchType _matchType = ArenaMatchType::Single;
    ArenaMatchType _prevMatchType = ArenaMatchType::Single;
    std::shared_ptr<Lobby::MatchInfo> _matchInfo;
    int _selectedMissionId = 0;
    ReconnectStateInfo _checkReconnect = ReconnectStateInfo::None;
    TeamType _myTeam = TeamType::Black;
    std::shared_ptr<const Common::Protocol::Battle::ArenaInfo> _lastArenaInfo;
    std::shared_ptr<const Common::Protocol::Battle::ArenaResult> _lastArenaResult;
    int _lastClearedTutorialArena = 0;
    std::string _lastRoomToken;
    Common::Types::FriendlyMatchGameType _lastGameType{};
    bool _isCreateClanFriendlyMatch = false;
    std::shared_ptr<ReplayModel> _replayData;
    std::string _replayBytes;
    std::shared_ptr<NumericPlayerInfoModel> _numericPlayerInfo;
    int _elo = -1;
    int _bestEloInSeason = 0;
    std::shared_ptr<AchievementModel> _achievement;
    std::vector<std::shared_ptr<TicketModel>> _tickets;
    int _currentCubePiece = -1;
};

}
