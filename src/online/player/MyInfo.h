#pragma once

#include "foundation/core/SingletonComponent.h"
#include "online/service/models/NoticeInfo.h"
#include "online/service/models/PlayerModels.h"

#include <optional>

namespace Lobby {

struct ReplayModel;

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

// The player and the session. The lobby handler fills it and nearly every room reads it; it never talks to
// the service itself. What screens follow has a setter that sends an event; the rest is plain storage.
class MyInfo final : public Foundation::SingletonComponent<MyInfo> {
public:
    // Whether a running battle is looked for or entered again.
    enum class ReconnectStateInfo { Checking, None, Reconnect, NoNeedReconnect };

    // The account.
    int64_t Pid = 0;
    const std::string& DeviceId() const { return _deviceId; } // empty without an account
    void SetDeviceId(const std::string& deviceId);
    // Only ever moves forward. The steps up to the login count for a new installation or a link alone.
    void CheckNewUserStep(NewUserStep step, bool isLink = false);

    // The session.
    LobbyCheckStep CurrentLobbyCheckStep = LobbyCheckStep::CheckReconnect;
    ReconnectStateInfo CheckReconnect = ReconnectStateInfo::None;
    bool CheckingServer = false; // the service is closed for maintenance; stays until the app ends
    Common::Types::ArenaMatchType MatchType = Common::Types::ArenaMatchType::Single;
    Common::Types::ArenaMatchType PrevMatchType = Common::Types::ArenaMatchType::Single;
    std::shared_ptr<ReplayModel> ReplayData;

    // From the version file. The address of the changed texts is LocaleLoader's.
    std::string NoticeUrl;
    std::string ReplayUrl;
    std::optional<Lobby::NoticeInfo> NoticeInfo;

    // The player. None, or -1, until the service has told.
    std::shared_ptr<PlayerInfoModel> Playerinfo;
    const std::shared_ptr<NumericPlayerInfoModel>& NumericPlayerInfo() const { return _numericPlayerInfo; }
    void SetNumericPlayerInfo(std::shared_ptr<NumericPlayerInfoModel> numbers);
    int Elo() const { return _elo; }
    void SetElo(int elo);
    int BestEloInSeason = 0;
    const std::shared_ptr<AchievementModel>& Achievement() const { return _achievement; }
    void SetAchievement(std::shared_ptr<AchievementModel> achievement);
    std::shared_ptr<DynamicInfoModel> DynamicInfo;
    int CountryTimeZone = 99; // hours; 99 until known

    // What they own.
    DeckInfoListModel DeckInfoModel;
    std::vector<std::shared_ptr<MonsterPellixModel>> MonsterList;
    std::vector<LicenseModel> Licenses;
    int CubePiece() const { return _currentCubePiece; }
    void SetCubePiece(int count);
    int PrevCubePieceCount = 0;
    int RemainCubes = 0;
    std::vector<UnRewardModel> RemainUnreward;
    std::shared_ptr<TimeElixirModel> TimeElixir;

    // What they have done.
    std::map<int, bool> CompletedMissions; // true once the reward is received
    std::vector<std::shared_ptr<PeriodicMissionModel>> PeriodicMissions;
    std::shared_ptr<DailyRewardInfoModel> DailyRewardInfo;

    // The tutorial, as the completed missions tell of it.
    void RefreshLastClearedTutorial();
    int LastClearedStoryModeTutorial = 0; // completed and rewarded
    int LastClearedLobbyTutorial = 0;
    bool IsAllCompleteTutorial = false;
    bool IsAllCompleteStoryModeTutorial = false;
    bool IsAllRewardedStoryModeTutorial = false;

protected:
    void Init() override;

private:
    std::string _deviceId;
    std::shared_ptr<NumericPlayerInfoModel> _numericPlayerInfo;
    int _elo = -1;
    std::shared_ptr<AchievementModel> _achievement;
    int _currentCubePiece = -1;
};

}
