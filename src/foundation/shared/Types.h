/*
 * Scoped enums and no functions: other code picks a name here and casts where it needs the number.
 * An enumerator without a number takes the one before it plus 1, so a name put in the middle or
 * taken out shifts those after it; a new one belongs at the end or needs its own number. `T{}`
 * gives 0, which isn't the empty value of every enum: some use -1 for that, and the bit enums
 * AttackType and InstantSkillType have no name for 0. No operators are defined for the bit enums,
 * so joining or testing bits goes through integers.
 */
#pragma once

// The vocabulary that the game data, the battle rules, the lobby and the battle messages share. Stored data
// and messages carry the numbers, so a value keeps its number for good.
namespace Common::Types {

// Sides, matches and game flow
enum class TeamType { Black, White, Gray };
// Not the numbers of TeamType: White is 1 there, while 1 here is BlackOnly. Map between the two by
// name, never by a cast.
enum class TurnSequenceType { Sequential, BlackOnly, WhiteOnly };
// Mission to ClanWarMatch are bits; the three elixir matches hold the bit of ElixirMatch and one of their
// own.
enum class ArenaMatchType {
    // As a mask, -1 has every bit set, so a bit test would match it against each mode. Compare for
    // equality before testing bits.
    Undefined = -1,
    // Has no bit, so only a comparison finds it; a test with `&` gives 0.
    Single = 0,
    Mission = 1,
    AIMatch = 2,
    ELO = 4,
    ELOWithAi = 8,
    ElixirMatch = 16,
    FriendlyMatch = 32,
    ClanWarMatch = 64,
    // 1024 + 16. A test for ElixirMatch finds it, since 1040 & 16 is 16, but a comparison with
    // ElixirMatch doesn't. The next two are 2048 + 16 and 4096 + 16.
    ElixirMatch1 = 1040,
    ElixirMatch2 = 2064,
    ElixirMatch3 = 4112
};
enum class FriendlyMatchGameType { None, ELO, ClanWar };
// Arena is 0, so a value-initialised scene is Arena and not Undefined. SubSceneType does the same
// with UI.
enum class MainSceneType { Undefined = -1, Arena, Replay };
enum class SubSceneType { Undefined = -1, UI, Log };
// Shares names with ArenaMatchType but not numbers: AIMatch is 4 here and 2 there, where 4 means
// ELO.
enum class ArenaMissionType { Undefined, Story, Mission, Training, AIMatch, AIClanWarMatch, Lobby };
// Not bits: ExitOrNext is 3, the sum of Exit and Next, but ExitOrRetry is 4 and has no bit in
// common with Exit.
enum class ArenaMissionProgressType { Undefined, Exit, Next, ExitOrNext, ExitOrRetry };
// Counted by position, yet the numbers work as bits: Next 1, Exit 2, Retry 4. NextOrRetry is 1 + 4
// = 5 and ExitOrRetry 2 + 4 = 6. Exit and Next have the opposite numbers in
// ArenaMissionProgressType.
enum class ArenaMissionSkipType { None, Next, Exit, NextOrExit, Retry, NextOrRetry, ExitOrRetry };
enum class EndMissionType { Unknown, Clear, Fail, Skip, Exit, ConnectionLost };
enum class MissionSummonType { Undefined, Summon, Remove, Sync };
enum class SituationType { Undefined, FirstSkillMarking };
enum class TutorialType { Undefined, Story, Lobby };
enum class UIShowType {
    Undefined,
    TopInfo,
    ShopTab,
    CraftTab,
    DeckTab,
    SocialTab,
    EnterPvp,
    PvpWinBonus,
    ElixirInfo,
    Expedition
};
// Numbered apart from UIShowType: EnterPvp is 4 here and 6 there.
enum class LobbyCompleteConditionType {
    Undefined,
    DeckChange,
    CardUpgrade,
    Craft,
    EnterPvp,
    PvpWinBonus,
    Expedition,
    ExpeditionMonsterSlot,
    ShowAllButton,
    OpenSocialTab,
    OpenShopTab,
    OpenPuzzleMode,
    OpenShieldTutorial,
    JoinClub
};
enum class ConditionParamType {
    None,
    Count,
    Index,
    StepIndex,
    Id,
    Name,
    MonsterId,
    SkillId,
    Team,
    Damage,
    Locale,
    Time,
    DelayTime,
    WaitTime,
    DelayTurn,
    Additional,
    Enable,
    Position,
    Direction,
    Speed,
    SpeakerNpcType,
    NpcFaceType,
    NpcMessageAnimationType,
    Frame,
    StartFrame,
    EndFrame,
    Order,
    FilterId,
    Level,
    GuideIndex,
    Repeat,
    Force
};
// Names that end in 2 are steps of their own, not numbers: Easy is 2, Easy2 is 3 and Normal is 4.
// None is 0 and differs from Undefined.
enum class BotDifficultyType {
    Undefined = -1,
    None,
    Entertaining,
    Easy,
    Easy2,
    Normal,
    Normal2,
    Hard,
    Hard2,
    God
};
enum class BotPersonalityType { Undefined, Machine, Human, Human_12Arena, Human_3Arena };
enum class SyncArrowState { Unknown, Press, Drag, Release };
enum class FailPickMonsterReason { Unknown, AlreadyShoted };

// Cards, grades and containers
enum class PellixType { Undefined, Summoner, Monster, Skill };
// The first id of each kind of card.
enum class PellixNumRange { Summoner, Monster = 100, Skill = 10000, SummonerSkill = 90100 };
// One lower than the same names in PellixType, where Monster is 2 and Skill 3. A cast would turn a
// Skill card into a Monster.
enum class CardType { Unknown, Monster, Skill };
// Common is 0, so a value-initialised grade is Common. ShopListGrade puts Unknown at 0 and the
// rest one higher: a cast of Epic, 2 here, would give Rare there.
enum class MonsterGrade { Unknown = -1, Common, Rare, Epic, Legendary };
enum class SkillAnimationType { None, Normal, Rare, Epic, Legend };
enum class ConsumeGrade {
    Unknown,
    Bronze,
    Silver,
    Gold,
    Platinum,
    White,
    DeepBlue,
    DawnRed,
    EpicPurple,
    OnyxBlack,
    Diamond,
    // From here the numbers jump, with Diamond at 10. They still rise, so grades can be compared
    // by size, but they don't suit a table index.
    Forest = 110,
    Terra = 115,
    Aqua = 120,
    Magma = 130,
    Soul = 140,
    Luminous = 150
};
enum class CubeType { Unknown, Random, Fixed };
enum class OrbObtain { Unknown, Craft, Shop, ClanWar, GroupLeague };
enum class LevelCalibrate { None, Semi, Full };

// Battle rules
enum class ActorType { Actor, Summoner };
// Small to Extra_Large run from 0 to 3; None at -1 has to be ruled out before the value serves as
// an index.
enum class SizeType { None = -1, Small, Medium, Large, Extra_Large };
enum class WallType { Undefined, Outline, Block };
// Bits
enum class AttackType {
    Normal = 1,
    ComboAction = 2,
    SlingAction = 4,
    AutoAction = 8,
    Skill = 16,
    Counter = 32,
    SummonerAction = 64,
    Indirect = 128,
    DeadMonster = 256,
    // The nine bits above together: 256 * 2 - 1 = 511. A new bit, 512, would have to be added here
    // too.
    All = 511
};
// Plain numbers, while AttackType holds bits: Skill is 2 here, and 2 there is ComboAction.
enum class HitType { Normal, ComboAction, Skill };
enum class DamageType { None = -1, Normal, Force, Area, Pierce, LongDistance, DeadMonster };
// Bits, and the unions that the data names
enum class AffectedTargetType {
    None = 0,
    Me = 1,
    Target = 2,
    EnemyTeamWithoutTarget = 4,
    OurTeamWithoutMe = 8,
    // 2 + 4: the target and the rest of its team. OurTeam is built likewise from 1 + 8.
    EnemyTeam = 6,
    OurTeam = 9,
    All = 15,
    // 15 - 1. The values below leave out the target, 15 - 2 = 13, and then both, 15 - 3 = 12.
    AllWithoutMe = 14,
    AllWithoutTarget = 13,
    AllWithoutMeAndTarget = 12,
    MeAndTarget = 3
};
enum class StatusType {
    // NormalDamageRate takes 0, so a field of this type that should start empty must be set to
    // None; `{}` would name a real status.
    None = -1,
    NormalDamageRate,
    ComboDamageToSummoner,
    ComboDamageToMonster,
    ComboDamageRate,
    SlingActionDamageToSummoner,
    SlingActionDamageToMonster,
    SlingActionDamageRate,
    HitDamping,
    SpeedRate,
    ElementSkillDamageRate,
    MaxHp,
    EnemyHitDamping,
    AddNormalDamageToSummoner,
    AddNormalDamageToMonster,
    DamageReduce,
    DamageReduceRate,
    MaxDamping,
    MinDamping,
    MovingSpeedRate,
    BetrayComboAction,
    SkillDamageRate
};
// Starts at Undefined 0 and isn't aligned with StatusType, even where the names are close.
enum class ControllableStatusType {
    Undefined,
    SummonerHp,
    MonsterHp,
    MinionHp,
    NormalHitDamage,
    ComboActionDamage,
    SlingActionDamage,
    SkillDamage,
    SummonerActionDamage,
    ReviveTurn,
    PickShotTurn,
    SkillCoolTime,
    ReduceSummonerHpWhenDead
};
enum class StatusModifyType { Undefined, Multiply, Plus, Minus, Overwrite };
enum class ChangeHpReason { Unknown, NormalHit, ActiveSkill, MonsterDied, Sync, TimeOver, SKillCost };
// Shares some names with ChangeHpReason under other numbers: ActiveSkill is 3 here and 2 there.
enum class ChangeMpReason {
    Unknown,
    Init,
    ChangeTurn,
    ActiveSkill,
    ActiveSkillReward,
    RageMode,
    AliveMonsterBonus,
    SlingAction,
    ComboAction
};
// How much stronger the opponent's deck was.
enum class DifficultType { Normal, Hard, VeryHard };
enum class ShotGradeType { Good, Great, Awesome, Excellent, Amazing, Fantastic, Unbelievable };
enum class MoveActiveType { Undefined, Owner, ForceGo, Pushing, Slip, Other };
enum class HomingTargetType { Undefined, FirstNormalHit, Random };
enum class OffsetType { World, Local };
enum class ActionRotateType { None, Forward, Target };
// Not bits: SlingAction is 0 and Both is 2, so each value needs a comparison of its own.
enum class AutoActionActiveType { SlingAction, ComboAction, Both };
// Agrees with SkillParamType on None, Damage, SubDamage and HpRate only. Shield is 2 here and 4
// there, where 2 is DamageRate.
enum class ActionTableType { None = -1, Damage, SubDamage, Shield, NormalDamageRate, Hp, HpRate };
enum class ActionResultParamType { Undefined, ActivateFrame, Damage, DamageTarget, Position };

// Skills
enum class SkillCategory { Attack, Buff, Special };
enum class SkillParamType { None = -1, Damage, SubDamage, DamageRate, Hp, Shield, HpRate };
enum class SkillResultParameterType {
    Active,
    Attack,
    Damage,
    HpDelta,
    Shield,
    Buff,
    LockOnTarget,
    EndFrame,
    Marking,
    Arrive,
    SkillEnd,
    MissileActivate,
    Position,
    DummyPosition,
    OnRushTargetCollided,
    SwitchPosition,
    OnRushSplashStart,
    StackCount
};
enum class SkillHitActiveType { None, FirstHit, All };
// Both is 3, which is also Active 1 and Attack 2 joined.
enum class SkillSpeechType { None, Active, Attack, Both };
enum class SkillTooltipType {
    ApplyMonsterIds,
    StringTypeIndex,
    CoolTimeTurn,
    UsingCost,
    UsingHpRate,
    RewardMp,
    // The order within a pair varies: the summoner comes first here and in the percent pair, the
    // monster first in the splash pair. Don't reckon one from the other by adding 1.
    SummonerDamage,
    MonsterDamage,
    PercentSummonerDamage,
    PercentMonsterDamage,
    SplashMonsterDamage,
    SplashSummonerDamage,
    Hp,
    Shield,
    SkillDamageRate,
    ComboActionDamageRate,
    AdditionalComboActionDamageToMonster,
    AdditionalComboActionDamageToSummoner,
    SlingActionDamageRate,
    AdditionalSlingActionDamageToMonster,
    AdditionalSlingActionDamageToSummoner,
    NormalAttackDamageRate,
    AdditionalNormalAttackDamageToSummoner,
    AdditionalNormalAttackDamageToMonster,
    DamageReduce,
    DamageReduceRate,
    MaxHitCount,
    Count,
    HitInterval,
    PushSpeed,
    Radius,
    AliveTurn,
    ShieldAliveTurn,
    AddNormalDamageRateWhenHit,
    // Three sizes in the order of SizeType, but without one for Extra_Large.
    MoveSpeedRate_Small,
    MoveSpeedRate_Medium,
    MoveSpeedRate_Large,
    HitCountDamageRate_Min,
    HitCountDamageRate_Rate,
    DampingSpeed,
    HpRate,
    MonsterTotalDamage,
    SummonerTotalDamage,
    NumberTypeIndex
};
// Bits
enum class InstantSkillType {
    // None is a bit of its own, so an empty mask, 0, isn't equal to None.
    None = 1,
    MyTeam_Summoner = 2,
    MyTeam_Monster = 4,
    Enemy_Monster = 8,
    Enemy_Summoner = 16
};
enum class ToggleSkillResult {
    Select,
    Deselect,
    Instant,
    Not_Enough_Mana,
    Locked,
    All_Alive,
    Buff_MaxStack,
    Not_Enough_AliveCount,
    Sealed,
    // Set well apart from Sealed, which is 8, so results added after Sealed don't move it.
    Error = 999
};

// Rewards, missions, quests, shop and mail
enum class MissionRewardType {
    Unknown,
    Lobby,
    Repeat,
    NewbieDouble,
    AwardForLeague,
    NewTierEnter,
    EloAchievement,
    ClearSkippable
};
enum class ReceiveRewardType { Undefined = -1, LobbyAuto, LobbyManual, ArenaAuto };
enum class MissionActivateConditionType { Undefined, Level, BestMysticOrbLevel, EloPoint };
enum class ExpeditionActivateConditionType { Undefined, Level, BestMysticOrbLevel };
enum class PeriodMissionStartType { Auto, Request };
enum class PeriodMissionType { Unknown, NewElixirCollect };
enum class QuestType { Undefined, Expedition, LinearQuest, Event };
// Product takes 3, which pushes Event to 4; in QuestType Event is 3.
enum class QuestSlotType { Undefined, Expedition, LinearQuest, Product, Event };
// The successes have the number in their name, 1 to 3. Fail comes after them, so "greater than 0"
// doesn't mean success.
enum class QuestResultType { Undefined, Success1, Success2, Success3, Fail };
enum class BonusType { None, CraftBonus };
// None is 1 here; 0 is Unknown.
enum class DatetimeType { Unknown, None, Day };
enum class BuyLimitType {
    Unknown,
    Unlimited,
    Permanently,
    Daily,
    Weekly,
    Monthly,
    Periodically,
    TierLeagueSeason
};
enum class PaymentType { Unknown, Gold, Jewel, Cash };
// Starts at 1, so a value-initialised tab has no name. Premium is 3 and Common keeps 99, which
// leaves room between them.
enum class ShopTabType { Special = 1, DailyCycle, Premium, Common = 99 };
enum class ShopEventType { Discount, FirstBuy, Starter, Recommend };
enum class ShopEtcType { Vip };
enum class ShopListDisplayType {
    Common,
    Resource,
    Vip,
    TierLeague,
    ResourceSpecialPrice,
    CardGrade,
    PickCard,
    Prerequisite,
    FixedCard,
    DailyCycleCard,
    GachaCard,
    StarterPackage
};
enum class ShopListGrade { Unknown, Common, Rare, Epic, Legendary, Special };
enum class ShopListProductType { Common, TierLeague, DailyCycle };
namespace Mail {
// There is no empty value: 0 is already InviteToTarget.
enum class MailType {
    InviteToTarget,
    KickedOut,
    RefuseJoinClan,
    ClanAdmin,
    CS,
    MigrateV1,
    MigrateV2,
    News,
    Shop_Payback,
    ClanWarReward,
    GroupLeagueReward
};
}

}
