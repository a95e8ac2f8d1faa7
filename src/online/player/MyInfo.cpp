/*
 * Keeps the state of the player and the session, and tells others of changes through events. A
 * battle runs through PrepareBattle, BeginBattle, EndBattle and EnterLobby, which share the match
 * type, the match and the chosen mission. A replay uses the same fields, and while its data is
 * held, the records of the last real battle stay as they are. Whether a setter stores before or
 * after its event differs, and handlers that read this object depend on it. The completed missions
 * feed both the mission lists and the tutorial flags, which have to be refreshed after a change.
 */
#include "online/player/MyInfo.h"

#include "engine/device/SettingsStore.h"
#include "engine/reflect/Describe.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/battle/MatchEvents.h"
#include "foundation/events/lobby/CubeEvents.h"
#include "foundation/events/lobby/LeagueEvents.h"
#include "foundation/events/lobby/PlayerEvents.h"
#include "online/player/Missions.h"
#include "online/service/models/QuestModels.h"
#include "online/service/models/ReplayModels.h"
#include "online/service/models/ShopModels.h"
#include "staticdata/records/mission/EloAchievementMissionInfo.h"
#include "staticdata/records/mission/MissionInfo.h"
#include "staticdata/records/mission/TutorialStepInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

DESCRIBE_ENUM(Lobby::NewUserStep,
              (None, BeginBundleDownload, CompleteBundleDownload, Login, BeginTutorial, BeginNextTurn, Size))

namespace Lobby {

using Common::StaticInfo::StaticInfoManager;
using Engine::SettingsStore;
using Events::EventAttributeType;

namespace {

// Both keys name values kept on the device; under a new name, the old id or step would no longer
// be found.
constexpr const char* deviceIdKey = "DeviceId";
constexpr const char* newbieStepKey = "NewbieStep";

}

// The pointer is const, so it must be made here; it is never null and never exchanged, only its
// contents change.
MyInfo::MyInfo() : DeckInfoModel(std::make_shared<DeckInfoListModel>()) {}

// The header merely declares some models that its vectors hold by value, so the destructor has to
// be defined where they are complete.
MyInfo::~MyInfo() = default;

void MyInfo::Init() {
    _deviceId = SettingsStore::Shared().Get(deviceIdKey, "");
}

void MyInfo::ForgetPlayer() {
    const auto ofTheLaunch = [](MyInfo& me) {
        return std::tie(me.CheckingServer, me.NoticeUrl, me.ReplayUrl, me.JoinClanLinkInfo);
    };
    // The written-out types copy the four fields. With auto, the tuple would hold references into
    // the object that Renew is about to replace. A field added to the tie needs its type here as
    // well.
    const std::tuple<bool, std::string, std::string, std::shared_ptr<Lobby::JoinClanLinkInfo>> kept =
        ofTheLaunch(*Instance());
    Renew();
    ofTheLaunch(*Instance()) = kept;
}

void MyInfo::SetDeviceId(const std::string& deviceId) {
    _deviceId = deviceId;
    SettingsStore::Shared().Set(deviceIdKey, deviceId);
}

void MyInfo::CheckNewUserStep(NewUserStep step, bool isLink) {
    // On a device with an id, Login without a link stops here, while BeginTutorial goes on.
    if (step <= NewUserStep::Login && !isLink && !_deviceId.empty())
        return;
    // Steps compare by their order in the enum, so a new one must be put where it belongs in time.
    // With Login stored, BeginBundleDownload changes nothing.
    if (SettingsStore::Shared().Get(newbieStepKey, NewUserStep::None) >= step)
        return;
    Debug::Log("NewbieStep : " + Engine::EnumName(step));
    SettingsStore::Shared().Set(newbieStepKey, step);
}

bool MyInfo::IsMonoStage() const {
    // The match type Mission covers more than puzzles, so the stage's own type decides. An id that
    // the tables lack gives false.
    const auto stage = IsSingleMission() ? Missions::StageOf(_selectedMissionId) : nullptr;
    return stage != nullptr && stage->MissionType == Common::Types::ArenaMissionType::Mission;
}

void MyInfo::PrepareBattle(ArenaMatchType type, int missionId) {
    // Replay data left behind would make BeginBattle and EndBattle ignore the new battle.
    EndReplay();
    _matchInfo = nullptr;
    _matchType = type;
    _selectedMissionId = missionId;
}

void MyInfo::PrepareBattle(ArenaMatchType type, std::shared_ptr<Lobby::MatchInfo> match) {
    // This clears the match and the mission, so the new match can be set only afterwards.
    PrepareBattle(type);
    _matchInfo = std::move(match);
}

// Who has only looked for a stranger may still have to tell the clan of the battle before.
void MyInfo::CallBattleOff() {
    if (_matchType == ArenaMatchType::FriendlyMatch)
        StopInviting();
    _matchType = ArenaMatchType::Undefined;
    _matchInfo = nullptr;
}

void MyInfo::BeginBattle(std::shared_ptr<const Common::Protocol::Battle::ArenaInfo> info) {
    // The return also spares _matchInfo, so a replay keeps the match that it was prepared with.
    if (_replayData != nullptr) // the last battle is the last that was played
        return;
    _lastArenaInfo = std::move(info);
    _matchInfo = nullptr;
}

void MyInfo::EndBattle(std::shared_ptr<const Common::Protocol::Battle::ArenaResult> result) {
    if (_replayData == nullptr)
        _lastArenaResult = std::move(result);
}

void MyInfo::RecordStage() {
    // Only a higher id counts: after stage 10, 12 is recorded and 8 is not. It must run before
    // EnterLobby, which resets the match type and so would make this return.
    if (!IsSingleMission() || _lastClearedTutorialArena >= _selectedMissionId)
        return;
    _lastClearedTutorialArena = _selectedMissionId;
    Debug::LogFormat("ArenaMissionStep : {}", _selectedMissionId);
}

void MyInfo::EnterLobby() {
    // A second call without a battle in between would make the previous type Undefined too.
    _prevMatchType = std::exchange(_matchType, ArenaMatchType::Undefined);
    _matchInfo = nullptr;
}

void MyInfo::LookForBattle() {
    // Having left for good spares the player one search only: the state becomes None here, and the
    // next call sets Checking.
    const bool isNoneLeft = _checkReconnect == ReconnectStateInfo::NoNeedReconnect;
    _checkReconnect = isNoneLeft ? ReconnectStateInfo::None : ReconnectStateInfo::Checking;
}

void MyInfo::ResumeBattle() {
    // Only Reconnect is cleared; a search under way or a battle left for good keeps its state.
    if (IsReturningToBattle())
        FindNoBattle();
}

// The result of the battle before must not be told as this one's.
void MyInfo::PrepareFriendlyMatch(Common::Types::FriendlyMatchGameType gameType, std::string roomToken) {
    // The token must be tested before it is moved away. An empty one means that the player invites
    // and the room is yet to be made.
    _isCreateClanFriendlyMatch = roomToken.empty();
    _lastRoomToken = std::move(roomToken);
    _lastGameType = gameType;
    _lastArenaResult = nullptr;
}

void MyInfo::PrepareReplay(std::string bytes, std::shared_ptr<ReplayModel> data,
                           std::shared_ptr<Lobby::MatchInfo> match) {
    // This must precede the storing, because it ends the replay before and would wipe the new
    // bytes. The match type stays as it was until the data gives its own.
    PrepareBattle(_matchType, std::move(match));
    _replayBytes = std::move(bytes);
    _replayData = nullptr;
    // Without data, _replayData stays null, and BeginBattle would take the replay for a battle of
    // the player until DescribeReplay is called.
    if (data != nullptr)
        DescribeReplay(std::move(data));
}

// The data must not be null, since its type is read at once.
void MyInfo::DescribeReplay(std::shared_ptr<ReplayModel> data) {
    _matchType = static_cast<ArenaMatchType>(data->matchType);
    _replayData = std::move(data);
}

void MyInfo::EndReplay() {
    // The bytes are tested too, because a replay that is not described yet has nothing else.
    if (!_replayBytes.empty() || _replayData != nullptr) // else the next battle is prepared already
        _matchInfo = nullptr;
    _replayBytes.clear();
    _replayData = nullptr;
}

void MyInfo::SetTeam(TeamType team) {
    // Stored before the event, so handlers that ask for the team already get the new one.
    _myTeam = team;
    Events::OnChangeMyInfoTeamParam change;
    change.teamType = team;
    Events::Send(EventAttributeType::OnChangeMyInfoTeam, &change);
}

MyInfo::TeamType MyInfo::GetEnemyTeamType() const {
    if (_myTeam == TeamType::Black)
        return TeamType::White;
    // Any side but Black and White gets Gray.
    return _myTeam == TeamType::White ? TeamType::Black : TeamType::Gray;
}

bool MyInfo::RemoveUnReward(int unRewardId) {
    const auto found = std::ranges::find(RemainUnreward, unRewardId, &UnRewardModel::RewardId);
    if (found == RemainUnreward.end())
        return false;
    RemainUnreward.erase(found);
    return true;
}

void MyInfo::SetCompletedMissions(std::map<int, bool> missions) {
    CompletedMissions = std::move(missions);
    UpdateCompletedMission();
}

// Must be called after each direct change of CompletedMissions, or the two lists go stale. Both
// come out in ascending order of id, as the map has them.
void MyInfo::UpdateCompletedMission() {
    using Step = Common::StaticData::Mission::EloAchievementMissionInfo::MissionInfo;
    const auto road = StaticInfoManager::Instance().GetEloAchievementMissionInfo();
    CompletedMissionList.assign(CompletedMissions.begin(), CompletedMissions.end());
    CompletedEloAchievementMissionList = CompletedMissionList;
    // Keeps the missions whose id is a MissionRewardId of the table: of 3, 7 and 9, with 7 and 9
    // in the table, 3 goes.
    std::erase_if(CompletedEloAchievementMissionList, [&](const auto& mission) {
        return std::ranges::find(road->MissionInfos, mission.first, &Step::MissionRewardId) ==
               road->MissionInfos.end();
    });
}

void MyInfo::ApplyEventQuest(std::shared_ptr<Quest> quest) {
    if (EventContext == nullptr) {
        Debug::LogWarning("Event Context Null");
        return;
    }
    if (quest == nullptr)
        return;
    // Removing first keeps each index unique. With 1, 2 and 3 held, a new 2 leaves 1, 3, 2. The
    // list must hold no null, since each entry is read.
    std::erase_if(EventContext->EventQuests,
                  [&](const auto& held) { return held->questIndex == quest->questIndex; });
    EventContext->EventQuests.push_back(std::move(quest));
}

void MyInfo::RefreshLastClearedTutorial() {
    using Common::Types::TutorialType;
    const auto tutorial = StaticInfoManager::Instance().TutorialStepInfo();
    // Starts true, and a single story tutorial that is not completed and rewarded makes it false
    // for good.
    IsAllRewardedStoryModeTutorial = true;
    for (const auto& [id, type] : tutorial->TutorialIds) {
        const bool completed = CompletedMissions.contains(id);
        // Overwritten in each round, so the last entry decides; the same goes for the story flag
        // and the last story entry. They speak for all only if the tutorials are completed in this
        // order.
        IsAllCompleteTutorial = completed;
        if (type == TutorialType::Story) {
            IsAllCompleteStoryModeTutorial = completed;
            // A story tutorial needs its reward to count as last cleared, a lobby one only its
            // completion. If none qualifies, the ids keep their former values.
            if (completed && CompletedMissions.at(id))
                LastClearedStoryModeTutorial = id;
            else
                IsAllRewardedStoryModeTutorial = false;
        } else if (type == TutorialType::Lobby && completed) {
            LastClearedLobbyTutorial = id;
        }
    }
}

void MyInfo::SetNumericPlayerInfo(std::shared_ptr<NumericPlayerInfoModel> numbers) {
    // The new numbers are stored before the event. The first ones, and a reset to null, are stored
    // silently, as there is no pair to compare.
    const auto before = std::exchange(_numericPlayerInfo, numbers);
    if (before != nullptr && numbers != nullptr && before != numbers)
        Events::Send(EventAttributeType::OnChangeNumericPlayerInfo,
                     Events::OnChangeNumericPlayerInfoParam(before, std::move(numbers)));
}

// Handlers still read the old one here.
void MyInfo::SetElo(int elo) {
    Events::OnChangeEloParam change;
    // This is -1 the first time. An unchanged rating sends the event as well.
    change.PrevElo = _elo;
    change.CurrentElo = elo;
    Events::Send(EventAttributeType::OnChangeElo, &change);
    _elo = elo;
}

void MyInfo::SetAchievement(std::shared_ptr<AchievementModel> achievement) {
    _achievement = std::move(achievement);
    Events::Send(EventAttributeType::OnChangeAchievement);
}

int MyInfo::MysticOrbLevel() const {
    return StaticInfoManager::Instance().GetTier(_elo);
}

void MyInfo::SetBestEloInSeason(int elo) {
    const StaticInfoManager& tables = StaticInfoManager::Instance();
    const int before = std::exchange(_bestEloInSeason, elo);
    // A best of 0 means there was none yet, so going from 0 to 1500 is no rise. The flag is worked
    // out anew each time: setting the same rating again clears it.
    IsMysticOrbLevelUp = before != 0 && (tables.GetTierLeagueGrade(before) < tables.GetTierLeagueGrade(elo) ||
                                         tables.GetTier(before) < tables.GetTier(elo));
}

int MyInfo::BestTierInSeason() const {
    return StaticInfoManager::Instance().GetTier(_bestEloInSeason);
}

int MyInfo::BestElo() const {
    // Until the achievement is known, whatever is opened by the best rating is judged by 0.
    return _achievement == nullptr ? 0 : _achievement->numElo;
}

int MyInfo::BestTier() const {
    return StaticInfoManager::Instance().GetTierWithLeague(BestElo());
}

void MyInfo::SetTickets(std::vector<std::shared_ptr<TicketModel>> tickets) {
    _tickets = std::move(tickets);
    // The argument has been moved from, so the event takes the stored list.
    Events::Send(EventAttributeType::OnChangeTicketInfo, Events::OnChangeTicketInfoParam(_tickets));
}

void MyInfo::SetCubePiece(int count) {
    // The event carries only the former count, -1 the first time; handlers get the new one from
    // CubePiece, which is why it is stored first.
    PrevCubePieceCount = std::exchange(_currentCubePiece, count);
    Events::OnChangeCubePieceCountParam change;
    change.PrevCount = PrevCubePieceCount;
    Events::Send(EventAttributeType::OnChangeCubePieceCount, &change);
}

}
