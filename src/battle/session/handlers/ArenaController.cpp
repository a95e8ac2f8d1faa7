/*
 * Takes a battle from its opening message to its result display. ArenaInfo builds the arena and
 * starts a routine that preloads effects, shows the versus display and, once the arena is ready,
 * asks the server for the first turn. The result, and a surrender that comes through Onsurrender,
 * do not act on arrival: they wait in the sequencer, which Update polls with the state of the
 * running turn. BattleEnd links these paths, for a delivered end stops the opening routine and
 * turns away a second result.
 */
#include "battle/session/handlers/ArenaController.h"

#include "battle/arena/ArenaEntity.h"
#include "battle/arena/turn/DamagePreviewController.h"
#include "battle/core/world/BattleEnd.h"
#include "battle/core/world/Tables.h"
#include "battle/session/ArenaSession.h"
#include "battle/session/LeaveBattle.h"
#include "engine/math/Random.h"
#include "foundation/core/CoroutineManager.h"
#include "foundation/core/Debug.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/battle/MatchEvents.h"
#include "online/player/MyClanWarInfo.h"
#include "online/player/MyInfo.h"
#include "presentation/camera/CameraDirector.h"
#include "presentation/camera/CameraManager.h"
#include "presentation/effects/EffectPreloader.h"
#include "protocol/battle/ArenaInfo.pb.h"
#include "protocol/battle/ArenaReady.pb.h"
#include "protocol/battle/ArenaResult.pb.h"
#include "protocol/battle/ArenaSetUp.h"
#include "protocol/battle/DamagePreview.pb.h"
#include "protocol/battle/SnappingResult.pb.h"
#include "protocol/battle/SpeechInfo.pb.h"
#include "protocol/battle/Surrender.pb.h"
#include "protocol/battle/SurrenderEnemy.pb.h"
#include "protocol/battle/TeamInfo.pb.h"
#include "protocol/battle/WaitingArena.pb.h"
#include "services/IGameManager.h"
#include "services/Replaying.h"
#include "services/analytics/AnalyticsMgr.h"
#include "services/analytics/ArenaLogger.h"
#include "services/analytics/CheckNetworkAlarm.h"
#include "staticdata/records/battle/DirectingInfo.h"
#include "ui/loading/LoadingWnd.h"
#include "ui/popups/ReconnectMessageBox.h"
#include "ui/scenes/AsyncSceneLoader.h"

namespace Net {

using namespace Engine;
using Analytics::AnalyticsMgr;
using ::Battle::BattleEnd;
using ::Battle::Tables;
using Common::StaticData::ToText;
using Common::Types::ArenaMatchType;
using Common::Types::TeamType;
using Events::EventAttributeType;
using Foundation::CoroutineManager;
using Lobby::MyInfo;
using Presentation::CameraManager;

namespace {

constexpr float FullLoadingBarSeconds = 0.6f;
enum WaitingError { MatchNotFound = 1, ClanWarEnded = 2 };

Events::OnArenaMatchResultParam::TeamInfo Introduce(TeamType team, const Wire::ArenaInfo_TeamContext& side) {
    return {team,           side.nick_name(), side.summoner().id(), side.elo(),
            side.country(), side.rank(),      side.winning_streak()};
}

void AnnounceSurrender(int64_t pid, int team) {
    if (team < 0 || team > static_cast<int>(TeamType::Gray))
        Debug::LogFormat("Wrong Surrender TeamType Pid : {} TeamType : {}", pid, team);
    Events::OnSurrenderParam surrender;
    surrender.SurrenderTeam = static_cast<TeamType>(team);
    Events::Send(EventAttributeType::OnEnemySurrender, &surrender);
}

void RecordEnd(const Wire::ArenaResult& result) {
    MyInfo& me = *MyInfo::Instance();
    me.RecordStage();
    // Other match types leave the last clan war gain as it was.
    if (me.MatchType() == ArenaMatchType::ClanWarMatch)
        Lobby::MyClanWarInfo::Instance().PrevCombatGainPoint = result.clan_war_combat_point();
    Analytics::ArenaLogger::OnArenaEnd();
    Analytics::ArenaLogger::Log(me.Team());
    Analytics::CheckNetworkAlarm::Instance()->ArenaResult(me.SelectedMissionId());
}

void SendArenaResultToUI(const Wire::ArenaResult& result) {
    Events::OnArenaResultUIParam shown;
    // won() names the winning team and is no yes or no, so it has to be compared with the player's
    // own side.
    shown.IsWin = MyInfo::Instance()->IsOurTeam(static_cast<TeamType>(result.won()));
    shown.EloDelta = result.elo_delta();
    shown.Gold = result.reward_gold();
    shown.CubePieceCount = result.cube_piece_count();
    shown.MissionId = result.mission_id();
    shown.IsRewardable = result.is_rewardable();
    shown.IsCubePieceFull = result.cube_piece_count() < result.summoner_hit_mission_complete_count();
    shown.PublicCDP = result.public_cdp();
    shown.DeckLevelGapRewardGold = result.deck_level_gap_reward_gold();
    Events::Send(EventAttributeType::OnArenaResultUI, &shown);
}

}

const MessageHandlers& ArenaController::GetMessageHandlers() const {
    // Built once and shared by all controllers of this type, so the entries name member functions
    // and hold nothing of a single instance.
    static const MessageHandlers handlers = {
        BindMessage<&ArenaController::OnArenaInit>(),
        BindMessage<&ArenaController::OnTeamInfo>(),
        BindMessage<&ArenaController::OnWaitingArena>(),
        BindMessage<&ArenaController::OnArenaResult>(),
        BindMessage<&ArenaController::OnDamagePreviewResult>(),
        BindMessage<&ArenaController::OnSnappingResult>(),
        BindMessage<&ArenaController::OnSpeech>(),
        BindMessage<&ArenaController::Onsurrender>(),
        BindMessage<&ArenaController::OnSurrenderEnemy>(),
    };
    return handlers;
}

void ArenaController::Update() {
    // A waiting result is let through here and not in its handler, so the messages of this frame
    // have been taken in before the battle ends.
    _arenaEndSequencer.Update(_session.Arena->IsTurnProcessing(), MyInfo::Instance()->IsSingleMission());
    ShowEmotions();
}

void ArenaController::OnTeamInfo(const Wire::TeamInfo& info) {
    const TeamType team = ToSide(info.team());
    // The exchange sets the mark and yields its old value in one step, so only the first TeamInfo
    // sets the team and the camera.
    if (std::exchange(_isCameraTurned, true)) // a second turn would turn it back
        return Debug::LogWarning("The player has a team already");
    MyInfo::Instance()->SetTeam(team);
    CameraManager::Instance()->SetTeamCamera(team);
}

void ArenaController::OnArenaInit(const std::shared_ptr<const Wire::ArenaInfo>& info) {
    // When building fails, the battle is left before the opening routine, MyInfo or the analytics
    // hear of it.
    if (!BuildArena(*info))
        return LeaveBattle::Disconnected();
    CoroutineManager::StartCoroutine(this, ArenaInitRoutine(info));
    MyInfo::Instance()->BeginBattle(info);
    Analytics::CheckNetworkAlarm::Instance()->ArenaInit(MyInfo::Instance()->SelectedMissionId());
}

// Whatever std::exception is thrown here, by the two checks or by Init itself, is logged and
// becomes false.
bool ArenaController::BuildArena(const Wire::ArenaInfo& info) {
    try {
        // Both checks come before Init, so a refused message leaves the arena as it was, above all
        // one in which a battle is already running.
        if (const std::string missing = Wire::FindMissing(info); !missing.empty())
            throw FormatError("ArenaInfo lacks " + missing);
        if (_session.Arena->IsBuilt())
            throw InvalidOperationError("The server begins another battle in the middle of this one");
        _session.Arena->Init(info, _makeMission);
        return true;
    } catch (const std::exception& error) {
        Debug::LogException(error);
        return false;
    }
}

// The shared pointer is taken by value because the routine outlives the handler that started it; a
// reference could dangle after the first wait.
Routine ArenaController::ArenaInitRoutine(std::shared_ptr<const Wire::ArenaInfo> info) {
    // The bar stops at a random place between 85 and 95 percent and is filled only after the
    // preloading, which is skipped under ManuallyUpdate.
    UI2::LoadingWnd::Instance()->SetProgress(Random::Float(0.85f, 0.95f));
    if (!CoroutineManager::ManuallyUpdate)
        co_yield Arena().Run(Presentation::EffectPreloader::PreloadRoutine(*info));
    UI2::LoadingWnd::Instance()->SetProgress(1);
    co_yield Seconds{FullLoadingBarSeconds};

    App::AsyncSceneLoader::Instance()->DisableLoadingScene = true;
    if (const auto director = CameraManager::Instance()->Director())
        director->ZoomIn();
    ShowVersus(*info);
    // Both conditions are looked at anew each frame. Waiting for readiness alone might never end
    // if the battle is over first, so a delivered end breaks the loop too.
    while (!Arena().IsGameStartReady() && !BattleEnd::Instance()->IsDelivered())
        co_yield NextFrame{};
    if (BattleEnd::Instance()->IsDelivered()) // somebody has given up before the first turn
        co_return;

    auto ready = MakeMessage<Wire::ArenaReady>();
    ready.set_room_id(Arena().RoomId);
    // Asks for the first turn in the same way as FinishTurn asks for the later ones.
    // GameLogicController ends the request when BeginNextTurn comes.
    _session.NextTurn.AskFor(ready, info->turn_count());
    Analytics::ArenaLogger::OnArenaStart();
}

// Relies on the player's team being set by now, since it decides which side of the message is the
// player's own.
void ArenaController::ShowVersus(const Wire::ArenaInfo& info) {
    const bool amBlack = MyInfo::Instance()->IsOurTeam(TeamType::Black);
    const auto& mine = amBlack ? info.team_black() : info.team_white();
    // The arena keeps the reward limit and the gap beyond this display, and the event below reads
    // both back from it, so they are set first.
    Arena().IsLimitDeckLevelGapReward = mine.is_limit_deck_level_gap_reward();
    Arena().GapInfo = GetGapInfo(mine, amBlack ? info.team_white() : info.team_black());

    Events::OnArenaMatchResultParam versus;
    versus.MyUserInfo = Introduce(TeamType::Black, info.team_black());
    versus.EnemyUserInfo = Introduce(TeamType::White, info.team_white());
    // The two sides are filled in as if the player were Black; for any other team they change
    // places, so that MyUserInfo is the player's.
    if (!amBlack)
        versus.Swap();
    versus.Skip = CoroutineManager::ManuallyUpdate;
    versus.IsLimitDeckLevelGapReward = Arena().IsLimitDeckLevelGapReward;
    versus.DeckLevelGapDifficultType = Arena().GapInfo.DifficultType;
    MyInfo::Instance()->SetElo(mine.elo());
    Events::Send(EventAttributeType::OnArenaMatchResult, &versus);
}

// Gives a default GapInfo unless the match is of an ELO type and the enemy's deck is at least one
// level above the player's.
ArenaController::GapInfo ArenaController::GetGapInfo(const Wire::ArenaInfo_TeamContext& mine,
                                                     const Wire::ArenaInfo_TeamContext& enemy) {
    const ArenaMatchType type = MyInfo::Instance()->MatchType();
    // Widened before the subtraction, so that levels of a narrower type cannot overflow or wrap
    // below zero. An enemy at 37 against a player at 30 gives 7; the other way round gives -7.
    const int64_t gap = int64_t{Wire::DeckLevel(enemy)} - Wire::DeckLevel(mine);
    GapInfo found;
    // The last row whose LevelGap does not exceed the gap wins, so the rows have to stand in
    // ascending order. With rows for 1, 5 and 10, a gap of 7 takes the first, then the second, and
    // stays with the row for 5. A gap below all rows leaves the default.
    if (gap >= 1 && (type == ArenaMatchType::ELO || type == ArenaMatchType::ELOWithAi))
        for (const auto care = Tables().DeckLevelGapCareInfo(); const GapInfo& row : care->GapInfos)
            if (row.LevelGap <= gap)
                found = row;
    return found;
}

void ArenaController::OnWaitingArena(const Wire::WaitingArena& waiting) {
    const int code = waiting.error_code();
    // Only these two codes end the waiting; any other is passed over without a word to the player.
    if (code != MatchNotFound && code != ClanWarEnded)
        return;
    Debug::LogFormat("Waiting Failed. error code : {}", code);
    // The end is marked and announced only when the callback runs, whereas the analytics call
    // below does not wait for the player. The callback copies pid and code, because the message
    // may be gone by then.
    LeaveBattle::WithBox(code == ClanWarEnded ? "UI.DialogPopupWindow.FriendMatch.ClanwarEnd"
                                              : "UI.DialogPopupWindow.MatchNotFound",
                         [pid = waiting.pid(), code] {
                             BattleEnd::Instance()->Arrive();
                             Events::Send(EventAttributeType::OnWaitingArena,
                                          Events::OnWaitingArenaParam(pid, code));
                         });
    AnalyticsMgr::LogEarth_Done(code);
}

void ArenaController::OnDamagePreviewResult(const Wire::DamagePreviewResult& result) {
    Arena().DamagePreview().OnPreviewResult(result);
}

void ArenaController::OnSnappingResult(const Wire::SnappingResult& result) {
    Arena().Snapping(result);
}

void ArenaController::OnSpeech(const std::shared_ptr<const Wire::SpeechInfo>& info) {
    if (!CoroutineManager::ManuallyUpdate) // else it was said while the player was away
        _emotions[ToSide(info->team())] = info;
}

// Each takes the place of the one before it, so of all that come in one frame the last is enough.
void ArenaController::ShowEmotions() {
    // The map is emptied before its entries are shown, so a speech is shown once and not again in
    // the next frame.
    for (const auto& [team, info] : std::exchange(_emotions, {})) {
        Debug::LogFormat("Team {} Speech : {}", ToText(team), info->speech());
        Arena().Speech(*info);
    }
}

void ArenaController::Onsurrender(const Wire::Surrender& surrender) {
    // The callback may run frames later, so it copies the two values it needs instead of holding a
    // reference to the message. The player's team is read only when it runs.
    _arenaEndSequencer.PutSurrender([pid = surrender.pid(), team = surrender.team_type()] {
        Debug::LogFormat("{} surrendered! MyTeam : {}", team, ToText(MyInfo::Instance()->Team()));
        AnnounceSurrender(pid, team);
    });
}

void ArenaController::OnSurrenderEnemy(const Wire::SurrenderEnemy& surrender) {
    Debug::LogFormat("{} Surrender Enemy MyTeam : {}!", surrender.team_type(),
                     ToText(MyInfo::Instance()->Team()));
    // Unlike Onsurrender this announces at once, whether or not a turn is running or a result is
    // waiting.
    AnnounceSurrender(surrender.pid(), surrender.team_type());
}

void ArenaController::OnArenaResult(const std::shared_ptr<const Wire::ArenaResult>& result) {
    // A result with connection_lost is not the end of the battle, so it does not mark one as
    // arrived, though it passes through the sequencer like the others.
    if (!result->connection_lost())
        BattleEnd::Instance()->Arrive();
    UI2::ReconnectMessageBox::CloseMsgBox();
    MyInfo::Instance()->EndBattle(result);
    if (!App::IsReplaying())
        MyInfo::Instance()->DeltaGroupLeaguePoint = result->group_league_point();
    const App::GameContextType context = App::IGameManager::Instance()->CurrentContextType();
    if ((context == App::GameContextType::MatchGame || context == App::GameContextType::SingleMatchGame) &&
        result->mission_id() == 0)
        AnalyticsMgr::LogMatch("GameResult", "result", 0);
    // The callback shares ownership of the message, which therefore lives until the result is let
    // through. Holding `this` is fine as long as the sequencer is a member of this controller.
    _arenaEndSequencer.PutResult([this, result] { DeliverResult(result); });
}

void ArenaController::DeliverResult(const std::shared_ptr<const Wire::ArenaResult>& result) {
    // Comes before the other tests, since such a result decides nothing: the client is cleaned up,
    // and BattleEnd stays undelivered for the real result.
    if (result->connection_lost()) {
        Debug::Log("Enemy lost connection.");
        Link().Client->Cleanup(); // a new one tells how the battle stands
        return;
    }
    if (BattleEnd::Instance()->IsDelivered())
        return Debug::LogWarning("The battle has its result already");
    // Without an arena there is nothing to show the end in, and the calls below would have nothing
    // to work on.
    if (!_session.Arena->IsBuilt())
        return LeaveBattle::Disconnected();
    if (CoroutineManager::ManuallyUpdate) // the server may hang up without ending the recovery
        _session.EndCatchUp();
    Arena().Release();
    Arena().LetGoOfChosenSkills(); // the other side may have given up in the middle of the player's choice
    Arena().DisableInput();
    // From here on IsDelivered holds: ArenaInitRoutine stops waiting, OnFinishTurn asks for no
    // further turn, and another result is turned away above.
    BattleEnd::Instance()->Deliver(static_cast<TeamType>(result->won()));
    CoroutineManager::StartCoroutine(this, ShowEnd(result));
    // Recorded at once and not after the display, so the record does not depend on ShowEnd running
    // to its end.
    RecordEnd(*result);
}

// Plays the end of the stage, waits for the delay from the tables, and only then hands the figures
// to the UI. The shared pointer keeps the message alive through both waits.
Routine ArenaController::ShowEnd(std::shared_ptr<const Wire::ArenaResult> result) {
    co_yield Arena().Run(Arena().StageEnd(static_cast<TeamType>(result->won())));
    co_yield Seconds{Tables().DirectingInfo()->UI().ArenaResultDelayTime};
    SendArenaResultToUI(*result);
}

}
