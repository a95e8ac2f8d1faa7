#pragma once

#include "battle/arena/IMission.h"
#include "battle/input/touch/ITouchHandler.h"
#include "engine/base/DateTime.h"
#include "engine/base/Signal.h"
#include "engine/routine/Routine.h"
#include "engine/scene/Component.h"
#include "protocol/battle/Forward.h"
#include "staticdata/records/lobby/DeckLevelGapCareInfo.h"

#include <map>
#include <string>
#include <vector>

namespace Controllers {
struct SkillResultInfo;
}
namespace Skill {
class SkillImpl;
}

namespace Battle {

namespace Wire = Common::Protocol::Battle;

class AIController;
class AbstractAI;
class Actor;
class ActorContainer;
class DamagePreviewController;
class IAIHandler;
class IGamePlayHandler;
class IMissionHandler;
class InputCameraController;
class InputHandler;
class MonsterAliveGainMpController;
class MonsterLifeCycleController;
class NeutralEntity;
class NewerStates;
class PickShotController;
class ShotAnimationController;
class SituationController;
class SkillActivator;
class StatusController;
class TurnController;
struct SkillLevelInfo;
struct TurnOpening;

// The root of one battle. It builds the battle from the server's ArenaInfo, owns its controllers, plays shots
// and changes of turn, and is the first to hear what the player does. It knows no socket: the session calls
// it with what the server says, and sends what the player does.
//
// Its routines are started through Run, so that they keep pace with a recovery and end with the battle.
class ArenaEntity final : public Engine::Component, public ITouchHandler {
public:
    using TeamType = Common::Types::TeamType;

    // Set-up, flags and input (ArenaEntity.cpp)

    static Engine::Ref<ArenaEntity> CreateArena();
    ArenaEntity();
    ~ArenaEntity() override;
    // Without a maker no mission is active.
    void Init(const Wire::ArenaInfo& info, const MissionMaker& makeMission = {});
    // Nothing that speaks of actors, skills or input may be called before.
    bool IsBuilt() const { return _isBuilt; }
    // The result is in: the computer opponent leaves.
    void Release();
    Engine::RoutineHandle Run(Engine::Routine routine);

    int RoomId = 0;
    std::string StageSceneId;
    bool IsLimitDeckLevelGapReward = false;
    Common::StaticData::DeckLevelGapCareInfo::GapInfo GapInfo;

    // What is being played: a shot up to the end of its turn, or a change of turn. Until it is over, the
    // messages of the next one wait.
    bool IsTurnProcessing() const { return _play == Play::Shot; }
    bool IsChangeTurnProcessing() const { return _play == Play::TurnChange; }
    bool IsBetweenPlays() const { return _play == Play::None; }
    bool CanDoShotResult(const Wire::ShotResult& result) const;

    bool IsShooted = false; // the player's shot is on its way to the server
    // They pull, or have shot: an answer of the server that comes late must not undo that.
    bool IsPlayerShooting() const;

    Engine::Signal<> OnArenaInit;
    Engine::Signal<> OnCountDownFinish;
    Engine::Signal<> OnGameStartReady;
    Engine::Signal<> OnStartFirstTurn;
    // A turn has been played, and the actors are about to be set to what the server says of them.
    Engine::Signal<const Wire::ShotResult&> OnBeforeSync;
    Engine::Signal<TeamType> OnArenaEnd; // with the winner

    ActorContainer& Actors() const;
    InputHandler& Input() const;
    SkillActivator& Skills() const { return *_skillActivator; }
    Battle::StatusController& StatusController() const;
    MonsterLifeCycleController& LifeCycle() const;
    DamagePreviewController& DamagePreview() const;

    void AddTouchHandler(ITouchHandler* handler);
    void AddGamePlayHandler(IGamePlayHandler* handler);
    void AddAIHandler(IAIHandler* handler);
    void AddMissionHandler(IMissionHandler* handler);
    Engine::Ref<AbstractAI> AddAI(const std::string& aiId);

    TeamType CurrentTurnTeam() const { return _currentTurnTeam; }
    Engine::Ref<Actor> CurrentTurnActor() const; // none also before Init
    void SetCurrentTurnActor(Engine::Ref<Actor> actor);
    int TurnCount() const;
    int TurnElapsedTime() const; // whole seconds
    bool IsAllActionEnd() const;
    bool ShotAllowable() const;
    bool MissionResetDone() const;
    void OnRetryMission();
    void OnResetMission(int stepIndex);
    void OnEndMission(Common::Types::EndMissionType type);
    bool IsGameStartReady() const;
    // The wait after a change of turn in which the player cannot pick a shooter; none once it is over.
    Engine::RoutineHandle PickShotControllerCoroutine() const;

    // The versus display is over: the actors appear, and the battle becomes ready.
    void CountDownFinish();
    // One step of a recovery.
    void ManuallyUpdate(float deltaTime);

    void DisableInput();
    void EnableInput();
    void OnShotSent();
    void CancleShot(); // it has come to nothing
    // A shot of theirs that has not been sent yet may still be: the player has chosen and begun no other.
    bool IsStillToFling(int monsterSerial) const;
    void ChangeShotActor(int serial);
    bool IsShooterChosenHere() const; // in this turn, and not by the server
    // When its release does not come: the opponent is gone, or the message was lost.
    void EndOthersAim();
    // Without its serial, which the sender knows.
    Wire::ShotInfo ToShotInfo(const InputReleaseData& data, const std::vector<int>& skillIds) const;

    bool OnShotReleased(const InputReleaseData& data, InputReleaseData& outData) override;
    bool OnShotInputChanged(int monsterSerial, Common::Types::SyncArrowState state,
                            glm::vec3 worldPosition) override;
    bool OnChangeShotActor(int monsterSerial) override;
    bool OnSelectActor(int serial) override { return true; }
    bool OnActiveToggledInstantSkill(int monsterSerial) override;

    // A shot (ArenaEntityShot.cpp). The opponent's begins with their summoner's swing; the player's own has
    // been seen already.

    using SharedShot = std::shared_ptr<const Wire::ShotResult>;
    Engine::RoutineHandle PlayShot(SharedShot result, bool isOpponents = false);

    // The change of turn, and the end (ArenaEntityTurn.cpp)

    Engine::RoutineHandle PlayTurnChange(TurnOpening turn);
    void ApplyChangeTurn(TeamType team, Engine::DateTime utcStartTime);
    void HoldCountdown(bool held); // while the opponent is away
    bool IsCountdownHeld() const;
    Engine::Routine AddBuffs(std::shared_ptr<const Wire::AddBuffInfo> buffs,
                             Engine::RoutineHandle turnChange);
    Engine::Routine StageEnd(TeamType wonTeam);
    void SetShotableMonsters(const std::map<int, int>& blackRemainTurns,
                             const std::map<int, int>& whiteRemainTurns);
    void SetBeginTurnActor(int serial);
    // Hides the marks of those who may shoot, and shows them anew once the turn's banner has gone.
    void SetEnableShotableEffectAll(float delay = 1.15f);

    // What the server says of actors and walls (ArenaEntityActors.cpp)

    void ChangeHp(int serial, Common::Types::ChangeHpReason reason, int deltaHp);
    void SyncAlive(const Wire::ShotResult_MonsterSyncInfo& info);
    void SyncAlive(const Wire::ResetSingleArenaResult_SyncInfo& info);
    // With each reset of a stage: what is still being played no longer decides about those it names.
    void OvertakePlay(const Wire::ResetSingleArenaResult& reset);
    void Snapping(const Wire::SnappingResult& result);
    void Speech(const Wire::SpeechInfo& info);
    void AddMonster(const Wire::ArenaInfo_Monster& monster);
    void AddWall(const Wire::ArenaInfo_Wall& wall);
    void RemoveEntity(int serial); // an actor or a wall
    void RemoveAlive(int serial);
    void ResetArena(const Wire::ArenaInfo& info);
    void ChangeSummoner(int summonerSerial, const Wire::ArenaInfo_Monster& summoner); // in a test game only
    // Its monsters, then its summoner.
    void ActorForEach(TeamType team, const std::function<void(Actor&)>& action) const;
    void SetMonsterHeader(Engine::Ref<Engine::SceneObject> header, int serial);
    void SetSummonerDamageUI(Engine::Ref<Engine::SceneObject> display, bool isMyTeam);
    void SetControllableTurnSeconds(int seconds);

    // Skills and mana (ArenaEntitySkills.cpp)

    void ChangeMp(const Wire::ChangeMp& change);
    void Sync(const Wire::PlayerSyncInfo& info);
    int GetMp() const;
    void AddSkill(TeamType team, int skillId, int level);
    void RemoveSkill(TeamType team, int skillId);
    void RemoveAllSkill();
    const std::vector<SkillLevelInfo>& GetTeamSkillList(TeamType team) const;
    Common::Types::ToggleSkillResult ToggleSkill(int skillId);
    void SetReservedActiveSkillId(int skillId, Common::Types::ToggleSkillResult result);
    const std::vector<int>& GetReservedSkillIds() const;
    int GetToggledInstantSkillId() const;
    void ReleaseInstanteSkill();
    // When no shot will come of them: nothing waits for a target any more, and the screen forgets them.
    void LetGoOfChosenSkills();
    // None, and a line in the log, when there is no such target.
    std::unique_ptr<Wire::ActiveInstanceSkill> CreateActiveInstantSkillInfo(int targetSerial) const;
    void ActiveSkill(const Wire::ActiveInstanceSkillResult& result);
    void ClearSkillCoolTimes();
    void ClearMpIncreasement();
    void ForceEndAllSkills();
    void InvalidateSkillUI(TeamType team);

protected:
    void Created() override;
    void FrameStep() override;
    void Destroyed() override;

private:
    enum class Play { None, Shot, TurnChange };

    void BuildField(const Wire::ArenaInfo& info);
    void BuildStaging();
    void InitSkill(const Wire::ArenaInfo& info);
    void PostInitRoom(int currentMp) const;
    void StepControllers(float deltaTime);
    Engine::Routine GameStartProcess();
    bool IsAIPlaying() const;
    void EndPlay();

    Engine::RoutineHandle DoShotAnimation(const std::vector<int>& skillIds, bool waitForResult);
    Engine::Routine EnemyShotAnimation(SharedShot result);
    Engine::Routine OpponentsShot(SharedShot result);
    Engine::Routine ShotCoroutine(SharedShot result);
    void StartShot(const Wire::ShotResult& result);
    void HandOverSkillResults(const Wire::ShotResult& result);
    Controllers::SkillResultInfo ToSkillResult(const Wire::SkillResultInfo& sent) const;
    Engine::Routine CheckTurnEnd(SharedShot result);
    Engine::Routine WaitForActions();
    void LogDelayedTurnEnd() const;
    Engine::Routine DoIntervalActions(SharedShot result, Engine::Routine (::Skill::SkillImpl::*action)());
    Engine::Routine ShowFaint(Engine::Ref<Actor> summoner, SharedShot result);
    Engine::Routine SummonerStrike(Actor& summoner, const Wire::ShotResult& result) const;
    void EndTurn(const Wire::ShotResult& result);

    Engine::Routine TurnChange(TurnOpening turn);
    Engine::Routine ReviveAndPickPellixedMonsters(TeamType team, std::vector<int> notReviveSerials);
    Engine::Routine NextTurn(TurnOpening turn);
    Engine::Routine SkipTurnProcess(SharedShot result);
    void OfferShooter(const TurnOpening& turn);
    void AnnounceTurn(const TurnOpening& turn);

    Engine::Ref<Actor> FindActor(int serial) const; // a monster or a summoner, never a minion

    void AnnounceMpReward(TeamType team, int delta, std::string_view skillId);
    void SetTargetPick(Common::Types::InstantSkillType targets);
    void PostDeselected(int skillId) const;
    void ShowTurnActorArrow(bool shown) const;

    std::unique_ptr<Battle::StatusController> _statusController;
    std::unique_ptr<NeutralEntity> _neutralEntity;
    std::unique_ptr<ActorContainer> _actorContainer;
    std::unique_ptr<TurnController> _turnController;
    std::unique_ptr<PickShotController> _pickShotController;
    std::unique_ptr<MonsterLifeCycleController> _monsterLifeCycleController;
    std::unique_ptr<MonsterAliveGainMpController> _monsterAliveGainMpController;
    std::unique_ptr<AIController> _aiController;
    std::unique_ptr<SkillActivator> _skillActivator;
    std::unique_ptr<IMission> _mission;
    std::unique_ptr<InputCameraController> _inputCameraController;
    std::unique_ptr<DamagePreviewController> _damagePreviewController;
    Engine::Ref<SituationController> _situationController;
    Engine::Ref<ShotAnimationController> _shotAnimationController;
    Engine::Ref<InputHandler> _inputHandler;

    Play _play = Play::None;
    std::unique_ptr<NewerStates> _newerStates; // than those of the script that is being played
    TeamType _currentTurnTeam{};
    bool _isBuilt = false;
    bool _gameStartReadyed = false;
    Engine::RoutineHandle _gameStart;
};

}
