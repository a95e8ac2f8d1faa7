/*
 * Defines the data messages of battle events: each top-level struct derives from EventParamType,
 * and its members hold what a sender fills in and a receiver reads. A sender either uses the full
 * constructor, where there is one, or starts from a default message and sets fields by name.
 * Nothing here checks, clamps or cross-links the values, so keeping related fields in agreement is
 * the sender's job. Classes of other modules are held through references or shared pointers, or
 * named by number, which lets forward declarations stand in for their headers. The defaults give
 * an unset message defined contents, though not necessarily meaningful ones.
 */
#pragma once

#include "engine/base/Ref.h"
#include "foundation/events/EventAttributeType.h"
#include "foundation/shared/Types.h"

#include <glm/vec2.hpp>
#include <glm/vec3.hpp>

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <utility>
#include <vector>

namespace Battle {
// Forward declarations suffice because the messages below hold these only in Engine::Ref or
// std::shared_ptr. A receiver that looks inside one must include the class's own header; a
// by-value member would force that include on every user of this file.
class Actor;
struct ActorBaseInfo;
class Minion;
class WallEntity;
}

namespace Hud {
class StarConditionData;
// The underlying type must match the definition's, since a redeclaration with another one does not
// compile. Knowing it lets the enum be a by-value member here and be zeroed, though the names of
// its values stay unknown.
enum class MissionConditionType : int;
}

namespace Lobby {
class MyInfo;
}

namespace Common::StaticData {
struct EmotionStateInfo;
}

// What the battle's messages carry, beside the classes of the rooms that they speak of.
namespace Events {

struct OnActivateInput : EventParamType {
    bool active = false;
};

struct OnActiveMonsterPressParam : EventParamType {
    // Declaring the constructor below takes away the implicit default one, so it is asked for
    // again; code that creates the message first and fills it field by field depends on it.
    OnActiveMonsterPressParam() = default;
    // Explicit, so that a bare int does not silently turn into this message in a call that expects
    // one. Several messages hold just a serial and differ only by type, which would make such a
    // slip hard to spot.
    explicit OnActiveMonsterPressParam(int serial) : Serial(serial) {}
    int Serial = 0;
};

struct OnActiveSummonerPreviewHpParam : EventParamType {
    Common::Types::TeamType teamType{};
    bool active = false;
};

struct OnArenaMatchResultParam : EventParamType {
    struct TeamInfo {
        TeamInfo() = default;
        // Four of the seven arguments are ints, and rank and winningStreak sit side by side, so
        // swapping them compiles. The strings come by value and are moved in, which spares a
        // second copy when the caller passes a temporary.
        TeamInfo(Common::Types::TeamType teamType, std::string name, int summonerId, int arenaPoint,
                 std::string country, int rank, int winningStreak)
            : TeamType(teamType), Name(std::move(name)), SummonerId(summonerId), ArenaPoint(arenaPoint),
              Country(std::move(country)), Rank(rank), WinningStreak(winningStreak) {}
        Common::Types::TeamType TeamType{};
        std::string Name;
        int SummonerId = 0;
        int ArenaPoint = 0;
        std::string Country;
        int Rank = 0;
        int WinningStreak = 0;
    };

    TeamInfo MyUserInfo;
    TeamInfo EnemyUserInfo;
    bool Skip = false;
    bool IsLimitDeckLevelGapReward = false;
    Common::Types::DifficultType DeckLevelGapDifficultType{};

    // Exchanges the two sides whole, TeamType included, and leaves Skip and the deck level fields
    // as they are. With ArenaPoint 1200 in MyUserInfo and 1350 in EnemyUserInfo, MyUserInfo holds
    // 1350 afterwards. A second call restores the first state, so calling it twice for one message
    // undoes the turn.
    void Swap() { std::swap(MyUserInfo, EnemyUserInfo); }
};

struct OnArenaResultParam : EventParamType {
    Common::Types::TeamType WonTeam{};
};

struct OnArenaResultUIParam : EventParamType {
    bool IsWin = false;
    int EloDelta = 0;
    int AchievedDamageRateCount = 0;
    int AchievedDamageRateElixir = 0;
    int Gold = 0;
    int DiscPellixId = 0;
    int DiscPellixCount = 0;
    int CubePieceCount = 0;
    int MissionId = 0;
    bool IsRewardable = false;
    bool IsCubePieceFull = false;
    int PublicCDP = 0;
    int DeckLevelGapRewardGold = 0;
};

struct OnAutoActionActivateParam : EventParamType {
    OnAutoActionActivateParam() = default;
    OnAutoActionActivateParam(int serial, std::string actionMessage)
        : Serial(serial), ActionMessage(std::move(actionMessage)) {}
    int Serial = 0;
    std::string ActionMessage;
};

// Unlike OnChangeSummonerHpParam, whose numbers start at zero, a default one reads as Id 1 with
// Current 20 of Max 50. A field that the sender forgets therefore looks like real data, so set all
// of them.
struct OnChangeActorHpParam : EventParamType {
    int Id = 1;
    int Serial = 0;
    Common::Types::TeamType Team{};
    int Max = 50;
    int Current = 20;
    int Shield = 0;
    int DeltaHp = 0;
    int DeltaShield = 0;
};

struct OnChangeMpParam : EventParamType {
    int Mp = 0;
    int MaxMp = 0;
    int Delta = 0;
    Common::Types::ChangeMpReason Reason{};
    Common::Types::TeamType Team{};
};

struct OnChangeMyInfoTeamParam : EventParamType {
    Common::Types::TeamType teamType{};
};

struct OnChangeNextTurnMpParam : EventParamType {
    OnChangeNextTurnMpParam() = default;
    OnChangeNextTurnMpParam(Common::Types::TeamType team, int nextTurnMp)
        : Team(team), NextTurnMp(nextTurnMp) {}
    Common::Types::TeamType Team{};
    int NextTurnMp = 0;
};

struct OnChangeShotDragUIAngle : EventParamType {
    OnChangeShotDragUIAngle() = default;
    explicit OnChangeShotDragUIAngle(float angle) : Angle(angle) {}
    float Angle = 0;
};

struct OnChangeSummonerHpParam : EventParamType {
    int Serial = 0;
    Common::Types::TeamType Team{};
    int Max = 0;
    int Current = 0;
    int Shield = 0;
    int DeltaHp = 0;
    int DeltaShield = 0;
    Common::Types::ChangeHpReason Reason{};
};

struct OnChangeTeamDamageRate : EventParamType {
    OnChangeTeamDamageRate() = default;
    // The float comes before the int, and each converts to the other without an error:
    // OnChangeTeamDamageRate(2, 1.5f) compiles and ends up with DamageRate 2 and TurnCount 1, the
    // half being cut off.
    OnChangeTeamDamageRate(float damageRate, int turnCount) : DamageRate(damageRate), TurnCount(turnCount) {}
    float DamageRate = 0;
    int TurnCount = 0;
};

struct OnChangeTurnParam : EventParamType {
    Common::Types::TeamType Team{};
    int CurrentTurnSerial = 0;
    int NextTurnChangeMpAmount = 0;
    bool SkipTurn = false;
    int TurnCount = 0;
};

struct OnChangeTurnRemainTimeParam : EventParamType {
    OnChangeTurnRemainTimeParam() = default;
    // Remaining time comes first, limit second, both in whole seconds: (7, 30, team) gives
    // RemainSecond 7 and LimitSecond 30. Reversed arguments compile too, and nothing here checks
    // that the first does not exceed the second.
    OnChangeTurnRemainTimeParam(int remainSecond, int limitSecond, Common::Types::TeamType teamType)
        : RemainSecond(remainSecond), LimitSecond(limitSecond), TeamType(teamType) {}
    int RemainSecond = 0;
    int LimitSecond = 0;
    Common::Types::TeamType TeamType{};
};

struct OnClickEmotionMenuButtonParam : EventParamType {
    bool active = false;
    bool isOn = false;
};

struct OnComboActionActivateParam : EventParamType {
    OnComboActionActivateParam() = default;
    OnComboActionActivateParam(int serial, std::string actionMessage, int validAtkCnt)
        : Serial(serial), ActionMessage(std::move(actionMessage)), ValidAtkCnt(validAtkCnt) {}
    int Serial = 0;
    std::string ActionMessage;
    int ValidAtkCnt = 0;
};

struct OnDeadParam : EventParamType {
    OnDeadParam() = default;
    OnDeadParam(int serial, Common::Types::TeamType team) : Serial(serial), Team(team) {}
    int Serial = 0;
    Common::Types::TeamType Team{};
};

struct OnDeadlySkillActionParam : EventParamType {
    OnDeadlySkillActionParam() = default;
    explicit OnDeadlySkillActionParam(Common::Types::TeamType team) : Team(team) {}
    Common::Types::TeamType Team{};
};

// Carries references to actors, where OnRequestDamagePreviewParam carries serials for similar
// facts. ShotMonster is empty until it is set, and entries of ActionRangeOwners can be empty as
// well, so test them before use.
struct OnDirectionLockedParam : EventParamType {
    Engine::Ref<Battle::Actor> ShotMonster;
    // All three components start at zero, and a zero vector has no direction: normalising it would
    // divide by zero, so a receiver depends on the sender having set it.
    glm::vec3 Direction{0};
    std::vector<Engine::Ref<Battle::Actor>> ActionRangeOwners;
    int FirstHitMonsterSerial = 0;
};

struct OnDirectionUnlockedParam : EventParamType {};

struct OnEmotionSpeechParam : EventParamType {
    OnEmotionSpeechParam() = default;
    // Takes a share in the state info instead of copying it, so a change made through one owner is
    // seen by the others. A null pointer is accepted and stored, and a default message holds null
    // too; test StateInfo before reading it.
    OnEmotionSpeechParam(Common::Types::TeamType team,
                         std::shared_ptr<Common::StaticData::EmotionStateInfo> stateInfo)
        : Team(team), StateInfo(std::move(stateInfo)) {}
    Common::Types::TeamType Team{};
    std::shared_ptr<Common::StaticData::EmotionStateInfo> StateInfo;
};

struct OnEnableChangeTurnMessageParam : EventParamType {
    OnEnableChangeTurnMessageParam() = default;
    explicit OnEnableChangeTurnMessageParam(bool enable) : Enable(enable) {}
    bool Enable = false;
};

struct OnEnableDamageFontParam : EventParamType {
    OnEnableDamageFontParam() = default;
    OnEnableDamageFontParam(int serial, bool enable) : Serial(serial), Enable(enable) {}
    int Serial = 0;
    bool Enable = false;
};

struct OnEnableDeadMonsterIconParam : EventParamType {
    OnEnableDeadMonsterIconParam() = default;
    // Flag first, team second: the reverse of the member order and of OnEnableDamageFontParam,
    // which takes its flag last. The initialisers follow the members, which are built in the order
    // of their declaration.
    OnEnableDeadMonsterIconParam(bool enable, Common::Types::TeamType teamType)
        : TeamType(teamType), Enable(enable) {}
    Common::Types::TeamType TeamType{};
    bool Enable = false;
};

struct OnEnableMonsterPickShotTurnParam : EventParamType {
    OnEnableMonsterPickShotTurnParam() = default;
    explicit OnEnableMonsterPickShotTurnParam(bool enable) : Enable(enable) {}
    bool Enable = false;
};

struct OnEnableSummonerSpeechBubbleParam : EventParamType {
    OnEnableSummonerSpeechBubbleParam() = default;
    explicit OnEnableSummonerSpeechBubbleParam(bool enable) : Enable(enable) {}
    bool Enable = false;
};

struct OnEndSelectSummonMonsterParam : EventParamType {
    OnEndSelectSummonMonsterParam() = default;
    // Two vectors of the same type in a row, monster indexes first and position indexes second, so
    // a mix-up compiles. Count is stored as given and not taken from either size; a loop over the
    // vectors has to be bounded by their own sizes.
    OnEndSelectSummonMonsterParam(int count, std::vector<int> monsterIdIndexes,
                                  std::vector<int> positionIndexes)
        : Count(count), MonsterIdIndexes(std::move(monsterIdIndexes)),
          PositionIndexes(std::move(positionIndexes)) {}
    int Count = 0;
    std::vector<int> MonsterIdIndexes;
    std::vector<int> PositionIndexes;
};

struct OnFailPickMonsterParam : EventParamType {
    OnFailPickMonsterParam() = default;
    OnFailPickMonsterParam(int monsterSerial, Common::Types::FailPickMonsterReason reason)
        : MonsterSerial(monsterSerial), Reason(reason) {}
    int MonsterSerial = 0;
    Common::Types::FailPickMonsterReason Reason{};
};

struct OnFinishChangeTurnAnimParam : EventParamType {
    Common::Types::TeamType teamType{};
};

struct OnGainMpParam : EventParamType {
    OnGainMpParam() = default;
    OnGainMpParam(Common::Types::TeamType team, int mpAmount) : Team(team), MpAmount(mpAmount) {}
    Common::Types::TeamType Team{};
    int MpAmount = 0;
};

struct OnGotMonsterDeadDamageParam : EventParamType {
    OnGotMonsterDeadDamageParam() = default;
    // Three ints in the order maximum, current, damage, none limited by another. With (100, 30,
    // 45) the message holds all three unchanged, and whoever subtracts gets -15 and has to deal
    // with it.
    OnGotMonsterDeadDamageParam(int maxHp, int currentHp, int damage)
        : MaxHp(maxHp), CurrentHp(currentHp), Damage(damage) {}
    int MaxHp = 0;
    int CurrentHp = 0;
    int Damage = 0;
};

struct OnHideShotDragUIParam : EventParamType {
    OnHideShotDragUIParam() = default;
    explicit OnHideShotDragUIParam(bool isForceHide) : IsForceHide(isForceHide) {}
    bool IsForceHide = false;
};

struct OnImitatePressActiveSkillParam : EventParamType {
    int SkillId = 0;
};

struct OnInitActorParam : EventParamType {
    std::shared_ptr<Battle::ActorBaseInfo> Info;
};

struct OnInitMinionParam : EventParamType {
    Engine::Ref<Battle::Minion> Minion;
};

struct OnInitOutlineWallParam : EventParamType {
    OnInitOutlineWallParam() = default;
    explicit OnInitOutlineWallParam(std::vector<Engine::Ref<Battle::WallEntity>> walls)
        : Walls(std::move(walls)) {}
    std::vector<Engine::Ref<Battle::WallEntity>> Walls;
};

struct OnInitRoomParam : EventParamType {
    OnInitRoomParam() = default;
    // Leaves SummonerCurrentMp out, so it stays 0 even when summonerMaxMp is, say, 10; a sender
    // that wants another amount sets the field afterwards. The info is the middle argument but the
    // last member.
    OnInitRoomParam(int roomId, Engine::Ref<Lobby::MyInfo> info, int summonerMaxMp)
        : RoomId(roomId), SummonerMaxMp(summonerMaxMp), Info(info) {}
    int RoomId = 0;
    int SummonerMaxMp = 0;
    int SummonerCurrentMp = 0;
    Engine::Ref<Lobby::MyInfo> Info;
};

struct OnInitSkillParam : EventParamType {
    // Nested but public, since OnInitEnemySkillParam below reuses it for a whole list; this struct
    // therefore has to be defined before that one.
    struct SkillInfo {
        int Id = 0;
        int Level = 0;
        int Index = 0;
        int CoolTime = 0;
    };

    OnInitSkillParam() = default;
    explicit OnInitSkillParam(SkillInfo info) : Info(info) {}
    SkillInfo Info;
};

struct OnInitEnemySkillParam : EventParamType {
    OnInitEnemySkillParam() = default;
    explicit OnInitEnemySkillParam(std::vector<OnInitSkillParam::SkillInfo> newSkillInfos)
        : skillInfos(std::move(newSkillInfos)) {}
    std::vector<OnInitSkillParam::SkillInfo> skillInfos;
};

struct OnInputDragParam : EventParamType {
    OnInputDragParam() = default;
    // Both points are kept, and the difference is left to the receiver: a press at (1, 0, 2) and a
    // drag to (4, 0, 6) are (3, 0, 4) apart, a length of 5. Reversing the arguments compiles and
    // flips the direction.
    OnInputDragParam(glm::vec3 pressPosition, glm::vec3 dragPosition)
        : PressPosition(pressPosition), DragPosition(dragPosition) {}
    glm::vec3 PressPosition{0};
    glm::vec3 DragPosition{0};
};

struct OnInputPressParam : EventParamType {};

struct OnInputReleaseParam : EventParamType {
    OnInputReleaseParam() = default;
    explicit OnInputReleaseParam(bool isShot) : IsShot(isShot) {}
    bool IsShot = false;
};

struct OnInstantSkillActiveParam : EventParamType {
    OnInstantSkillActiveParam() = default;
    OnInstantSkillActiveParam(int skillId, bool isMyTeam) : SkillId(skillId), IsMyTeam(isMyTeam) {}
    int SkillId = 0;
    bool IsMyTeam = false;
};

struct OnLostConnectionParam : EventParamType {};

struct OnMinionRemovedParam : EventParamType {
    OnMinionRemovedParam() = default;
    explicit OnMinionRemovedParam(int serial) : Serial(serial) {}
    int Serial = 0;
};

struct OnMonsterAccelerationParam : EventParamType {
    OnMonsterAccelerationParam() = default;
    OnMonsterAccelerationParam(int serial, Common::Types::AttackType type) : Serial(serial), Type(type) {}
    int Serial = 0;
    Common::Types::AttackType Type{};
};

struct OnMonsterLongPressedParam : EventParamType {
    OnMonsterLongPressedParam() = default;
    explicit OnMonsterLongPressedParam(int serial) : Serial(serial) {}
    int Serial = 0;
};

struct OnMonsterNotSelectedParam : EventParamType {};

struct OnMonsterRemovedParam : EventParamType {
    OnMonsterRemovedParam() = default;
    explicit OnMonsterRemovedParam(int serial) : Serial(serial) {}
    int Serial = 0;
};

struct OnNormalDamageUpParam : EventParamType {
    OnNormalDamageUpParam() = default;
    explicit OnNormalDamageUpParam(int serial) : Serial(serial) {}
    int Serial = 0;
};

struct OnRageModeParam : EventParamType {
    OnRageModeParam() = default;
    OnRageModeParam(Common::Types::TeamType team, bool active) : Team(team), Active(active) {}
    Common::Types::TeamType Team{};
    bool Active = false;
};

struct OnRequestDamagePreviewParam : EventParamType {
    glm::vec3 Direction{0};
    int ShotMonsterSerial = 0;
    std::vector<int> PreviewTargets;
    std::vector<int> SkillIds;
    int FirstHitMonsterSerial = 0;
};

struct OnResetMissionDoneParam : EventParamType {
    bool RetryRequested = false;
};

struct OnReviveParam : EventParamType {
    OnReviveParam() = default;
    explicit OnReviveParam(int serial) : Serial(serial) {}
    int Serial = 0;
};

struct OnReviveRemainTurnParam : EventParamType {
    OnReviveRemainTurnParam() = default;
    OnReviveRemainTurnParam(int serial, int remainTurn) : Serial(serial), RemainTurn(remainTurn) {}
    int Serial = 0;
    int RemainTurn = 0;
};

struct OnReviveSystemEnableParam : EventParamType {
    Common::Types::TeamType Team{};
    bool Enable = false;
};

struct OnSetBossParam : EventParamType {
    OnSetBossParam() = default;
    OnSetBossParam(Common::Types::TeamType team, int id, int index) : Team(team), Id(id), Index(index) {}
    Common::Types::TeamType Team{};
    int Id = 0;
    int Index = 0;
};

struct OnSetCurrentActorParam : EventParamType {
    OnSetCurrentActorParam() = default;
    OnSetCurrentActorParam(Common::Types::TeamType team, int serial, bool autoSetting)
        : Team(team), Serial(serial), AutoSetting(autoSetting) {}
    Common::Types::TeamType Team{};
    int Serial = 0;
    bool AutoSetting = false;
};

struct OnSetShotableParam : EventParamType {
    OnSetShotableParam() = default;
    // Black first, white second: both maps have the same type, so only the order keeps the teams
    // apart. Look keys up with find or at; operator[] does not compile on a const map, and on any
    // other it inserts a missing key with the value 0, which then reads as no turns remaining.
    OnSetShotableParam(std::map<int, int> blackTeamShotRemainTurns,
                       std::map<int, int> whiteTeamShotRemainTurns)
        : BlackTeamShotRemainTurns(std::move(blackTeamShotRemainTurns)),
          WhiteTeamShotRemainTurns(std::move(whiteTeamShotRemainTurns)) {}
    std::map<int, int> BlackTeamShotRemainTurns;
    std::map<int, int> WhiteTeamShotRemainTurns;
};

struct OnSetStoryMissionResultParam : EventParamType {
    OnSetStoryMissionResultParam() = default;
    // Copying this message copies the pointers in the list, not the StarConditionData behind them,
    // so all copies see the same conditions. Entries can be null, as nothing filters them here.
    OnSetStoryMissionResultParam(Hud::MissionConditionType missionConditionType, int count,
                                 std::vector<std::shared_ptr<Hud::StarConditionData>> starConditionDatas,
                                 float topRate, Common::Types::EndMissionType endMissionType)
        : MissionConditionType(missionConditionType), Count(count),
          StarConditionDatas(std::move(starConditionDatas)), TopRate(topRate),
          EndMissionType(endMissionType) {}
    Hud::MissionConditionType MissionConditionType{};
    int Count = 0;
    std::vector<std::shared_ptr<Hud::StarConditionData>> StarConditionDatas;
    float TopRate = 0;
    Common::Types::EndMissionType EndMissionType{};
};

struct OnSetVisibleHpParam : EventParamType {
    OnSetVisibleHpParam() = default;
    OnSetVisibleHpParam(int monsterSerial, bool isVisible)
        : MonsterSerial(monsterSerial), IsVisible(isVisible) {}
    int MonsterSerial = 0;
    bool IsVisible = false;
};

struct OnShotParam : EventParamType {
    OnShotParam() = default;
    OnShotParam(int monsterSerial, bool teamBlackRageMode, bool teamWhiteRageMode)
        : MonsterSerial(monsterSerial), TeamBlackRageMode(teamBlackRageMode),
          TeamWhiteRageMode(teamWhiteRageMode) {}
    int MonsterSerial = 0;
    bool TeamBlackRageMode = false;
    bool TeamWhiteRageMode = false;
};

struct OnShowChangeTurnMessageParam : EventParamType {
    Common::Types::TeamType Team{};
    bool Force = false;
};

struct OnShowErrorMessageParam : EventParamType {
    std::string message;
};

struct OnShowShotDragUIParam : EventParamType {
    OnShowShotDragUIParam() = default;
    OnShowShotDragUIParam(glm::vec3 handPosition, glm::vec3 messagePosition, bool isForceMessage)
        : HandPosition(handPosition), MessagePosition(messagePosition), IsForceMessage(isForceMessage) {}
    glm::vec3 HandPosition{0};
    glm::vec3 MessagePosition{0};
    bool IsForceMessage = false;
};

struct OnShowSkillMarkingParam : EventParamType {
    // Default has to stay first: Skill{} below yields the value zero, which is the first
    // enumerator. Putting Buff in front would turn each unset marking into a buff.
    enum class SkillType { Default, Buff, Debuff };

    OnShowSkillMarkingParam() = default;
    OnShowSkillMarkingParam(int serial, int skillId, int stackCount, SkillType skill)
        : Serial(serial), SkillId(skillId), StackCount(stackCount), Skill(skill) {}
    int Serial = 0;
    int SkillId = 0;
    int StackCount = 0;
    SkillType Skill{};
};

struct OnShowSkillTutorialParam : EventParamType {
    bool IsShow = false;
    int Index = 0;
};

struct OnShowSpeechBubbleParam : EventParamType {
    // Skill comes first and is therefore the value of an unset Type. There is no neutral choice,
    // so a default message passes for a skill's speech until Type is set.
    enum class SpeechType { Skill, SummonerAction };

    OnShowSpeechBubbleParam() = default;
    OnShowSpeechBubbleParam(SpeechType type, int infoId, bool isMyTeam, std::string speechText,
                            std::string actionMessage)
        : Type(type), InfoId(infoId), IsMyTeam(isMyTeam), SpeechText(std::move(speechText)),
          ActionMessage(std::move(actionMessage)) {}
    SpeechType Type{};
    int InfoId = 0;
    bool IsMyTeam = false;
    std::string SpeechText;
    std::string ActionMessage;
};

struct OnShowSummonerPreviewHpParam : EventParamType {
    Common::Types::TeamType teamType{};
    int delta = 0;
};

struct OnSkillActiveParam : EventParamType {
    OnSkillActiveParam() = default;
    OnSkillActiveParam(std::vector<int> skillIds, bool isMyTeam)
        : SkillIds(std::move(skillIds)), IsMyTeam(isMyTeam) {}
    std::vector<int> SkillIds;
    bool IsMyTeam = false;
};

struct OnSkillAttackParam : EventParamType {
    OnSkillAttackParam() = default;
    OnSkillAttackParam(int skillId, int targetSerial) : SkillId(skillId), TargetSerial(targetSerial) {}
    int SkillId = 0;
    int TargetSerial = 0;
};

struct OnSkillCoolTimeChangeParam : EventParamType {
    OnSkillCoolTimeChangeParam() = default;
    OnSkillCoolTimeChangeParam(Common::Types::TeamType team, int skillId, int coolTime)
        : Team(team), SkillId(skillId), CoolTime(coolTime) {}
    Common::Types::TeamType Team{};
    int SkillId = 0;
    int CoolTime = 0;
};

// Same shape as OnAutoActionActivateParam, yet an unrelated type: one cannot be passed where the
// other is expected.
struct OnSlingActionActivateParam : EventParamType {
    OnSlingActionActivateParam() = default;
    OnSlingActionActivateParam(int serial, std::string actionMessage)
        : Serial(serial), ActionMessage(std::move(actionMessage)) {}
    int Serial = 0;
    std::string ActionMessage;
};

struct OnSpecialAttackParam : EventParamType {
    int Serial = 0;
    Common::Types::AttackType Type{};
};

struct OnStartSelectSummonMonsterParam : EventParamType {
    OnStartSelectSummonMonsterParam() = default;
    // Ids, levels and positions are separate vectors, and neither their lengths nor Count are
    // compared here: three ids with two levels pass unnoticed. FixedIndexes and GuideIndexes share
    // one type and are told apart by argument order alone. Each vector is moved in, so a caller
    // that is done with its own can move it too.
    OnStartSelectSummonMonsterParam(int count, std::vector<int> monsterIds, std::vector<int> levels,
                                    std::vector<glm::vec2> positions,
                                    std::vector<std::pair<int, int>> fixedIndexes,
                                    std::vector<std::pair<int, int>> guideIndexes)
        : Count(count), MonsterIds(std::move(monsterIds)), Levels(std::move(levels)),
          Positions(std::move(positions)), FixedIndexes(std::move(fixedIndexes)),
          GuideIndexes(std::move(guideIndexes)) {}
    int Count = 0;
    std::vector<int> MonsterIds;
    std::vector<int> Levels;
    std::vector<glm::vec2> Positions;
    std::vector<std::pair<int, int>> FixedIndexes;
    std::vector<std::pair<int, int>> GuideIndexes;
};

struct OnSummonerActionActivateParam : EventParamType {
    OnSummonerActionActivateParam() = default;
    explicit OnSummonerActionActivateParam(int serial) : Serial(serial) {}
    int Serial = 0;
};

struct OnSummonerFaintChangedParam : EventParamType {
    OnSummonerFaintChangedParam() = default;
    OnSummonerFaintChangedParam(Common::Types::TeamType team, int turn) : Team(team), Turn(turn) {}
    Common::Types::TeamType Team{};
    int Turn = 0;
};

struct OnSummonerShieldEmergeParam : EventParamType {
    OnSummonerShieldEmergeParam() = default;
    explicit OnSummonerShieldEmergeParam(Common::Types::TeamType team) : Team(team) {}
    Common::Types::TeamType Team{};
};

struct OnSurrenderParam : EventParamType {
    Common::Types::TeamType SurrenderTeam{};
};

struct OnToggleEmotionParam : EventParamType {
    bool isShow = false;
};

struct OnToggleSkillResultParam : EventParamType {
    OnToggleSkillResultParam() = default;
    // The id leads the arguments while Result leads the members. The initialisers follow the
    // members, so keep them in that order when adding a field. The list of toggled ids may be
    // empty.
    OnToggleSkillResultParam(int skillId, Common::Types::ToggleSkillResult result,
                             std::vector<int> toggledSkillIds)
        : Result(result), SkillId(skillId), ToggledSkillIds(std::move(toggledSkillIds)) {}
    Common::Types::ToggleSkillResult Result{};
    int SkillId = 0;
    std::vector<int> ToggledSkillIds;
};

struct OnTurnTimeOverParam : EventParamType {
    OnTurnTimeOverParam() = default;
    OnTurnTimeOverParam(int additionalTime, Common::Types::TeamType teamType)
        : AdditionalTime(additionalTime), TeamType(teamType) {}
    int AdditionalTime = 0;
    Common::Types::TeamType TeamType{};
};

struct OnWaitingArenaParam : EventParamType {
    OnWaitingArenaParam() = default;
    // Pid is 64 bits wide, so passing it through an int on the way loses ids above 2147483647;
    // ErrorCode is a plain int and starts at 0.
    OnWaitingArenaParam(int64_t pid, int errorCode) : Pid(pid), ErrorCode(errorCode) {}
    int64_t Pid = 0;
    int ErrorCode = 0;
};

struct SetFailPickMonsterMessageParam : EventParamType {
    SetFailPickMonsterMessageParam() = default;
    explicit SetFailPickMonsterMessageParam(std::string message) : Message(std::move(message)) {}
    std::string Message;
};

// Belong to events that nothing sends today.

struct OnActiveMonsterReleaseParam : EventParamType {
    int Serial = 0;
};

struct OnActorPressedParam : EventParamType {
    Common::Types::TeamType Team{};
    int Serial = 0;
};

// Names only the team; the skill id comes with OnTrapSkillActivateParam, so a receiver of this one
// cannot tell from it which skill is meant.
struct OnCastingTrapSkillParam : EventParamType {
    Common::Types::TeamType Team{};
};

struct OnChangeActorPositionParam : EventParamType {
    int Serial = 0;
    glm::vec3 Position{0};
};

// The side is told by the type, not by a team field, so handling both sides takes this message and
// OnChangeSummonerDefensePointParam. Each starts at 4, and an unset Point therefore looks like a
// real one.
struct OnChangeEnemySummonerDefensePointParam : EventParamType {
    int Point = 4;
};

struct OnChangeSummonerDefensePointParam : EventParamType {
    int Point = 4;
};

struct OnChangeSkillOrderParam : EventParamType {
    // A vector keeps the ids in the order given, which is what this message is about; sorting it
    // for a lookup would destroy that.
    std::vector<int> SkillIds;
    bool IsChangeByShot = false;
};

struct OnChangeSummonerMpParam : EventParamType {
    int Max = 0;
    int Current = 0;
};

struct OnSyncActorParam : EventParamType {
    int Hp = 0;
    glm::vec3 Position{0};
};

struct OnTrapSkillActivateParam : EventParamType {
    Common::Types::TeamType Team{};
    int SkillId = 0;
};

struct OnTutorialAddSkillParam : EventParamType {
    int SkillId = 0;
};

}
