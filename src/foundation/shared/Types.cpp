/*
 * Describes the enums of Types.h to the reflection layer, one entry for each enum, with its
 * enumerators listed by name. There are no functions to call and no order between the entries;
 * they stand at file scope, outside the namespaces, which is why each enum is written with its
 * full path, MailType with its inner namespace Mail too. The lists give names without numbers, so
 * the numbers are kept in the header alone. A value added, renamed or removed there has to be
 * changed here as well, because the two lists are written out separately.
 */
#include "foundation/shared/Types.h"

#include "engine/reflect/Describe.h"

// The names follow the order of the declaration, which makes the two files easy to compare side by
// side. That order doesn't tell the number: Gray is third and has number 2, but Forest in
// ConsumeGrade comes right after Diamond and jumps from 10 to 110, and EnemyTeam in
// AffectedTargetType has 6 although it follows a name with 8. No two names in one enum share a
// number, so a number leads back to at most one name. In the bit enums many sums have no name:
// AttackType lists 1, 2 and 511, but not 3. The spelling must match the header exactly, as in
// SKillCost.
DESCRIBE_ENUM(Common::Types::TeamType, (Black, White, Gray))
DESCRIBE_ENUM(Common::Types::TurnSequenceType, (Sequential, BlackOnly, WhiteOnly))
DESCRIBE_ENUM(Common::Types::ArenaMatchType,
              (Undefined, Single, Mission, AIMatch, ELO, ELOWithAi, ElixirMatch, FriendlyMatch, ClanWarMatch,
               ElixirMatch1, ElixirMatch2, ElixirMatch3))
DESCRIBE_ENUM(Common::Types::FriendlyMatchGameType, (None, ELO, ClanWar))
DESCRIBE_ENUM(Common::Types::MainSceneType, (Undefined, Arena, Replay))
DESCRIBE_ENUM(Common::Types::SubSceneType, (Undefined, UI, Log))
DESCRIBE_ENUM(Common::Types::ArenaMissionType,
              (Undefined, Story, Mission, Training, AIMatch, AIClanWarMatch, Lobby))
DESCRIBE_ENUM(Common::Types::ArenaMissionProgressType, (Undefined, Exit, Next, ExitOrNext, ExitOrRetry))
DESCRIBE_ENUM(Common::Types::ArenaMissionSkipType,
              (None, Next, Exit, NextOrExit, Retry, NextOrRetry, ExitOrRetry))
DESCRIBE_ENUM(Common::Types::EndMissionType, (Unknown, Clear, Fail, Skip, Exit, ConnectionLost))
DESCRIBE_ENUM(Common::Types::MissionSummonType, (Undefined, Summon, Remove, Sync))
DESCRIBE_ENUM(Common::Types::SituationType, (Undefined, FirstSkillMarking))
DESCRIBE_ENUM(Common::Types::TutorialType, (Undefined, Story, Lobby))
DESCRIBE_ENUM(Common::Types::UIShowType, (Undefined, TopInfo, ShopTab, CraftTab, DeckTab, SocialTab, EnterPvp,
                                          PvpWinBonus, ElixirInfo, Expedition))
DESCRIBE_ENUM(Common::Types::LobbyCompleteConditionType,
              (Undefined, DeckChange, CardUpgrade, Craft, EnterPvp, PvpWinBonus, Expedition,
               ExpeditionMonsterSlot, ShowAllButton, OpenSocialTab, OpenShopTab, OpenPuzzleMode,
               OpenShieldTutorial, JoinClub))
DESCRIBE_ENUM(Common::Types::ConditionParamType,
              (None, Count, Index, StepIndex, Id, Name, MonsterId, SkillId, Team, Damage, Locale, Time,
               DelayTime, WaitTime, DelayTurn, Additional, Enable, Position, Direction, Speed, SpeakerNpcType,
               NpcFaceType, NpcMessageAnimationType, Frame, StartFrame, EndFrame, Order, FilterId, Level,
               GuideIndex, Repeat, Force))
DESCRIBE_ENUM(Common::Types::BotDifficultyType,
              (Undefined, None, Entertaining, Easy, Easy2, Normal, Normal2, Hard, Hard2, God))
DESCRIBE_ENUM(Common::Types::BotPersonalityType, (Undefined, Machine, Human, Human_12Arena, Human_3Arena))
DESCRIBE_ENUM(Common::Types::SyncArrowState, (Unknown, Press, Drag, Release))
DESCRIBE_ENUM(Common::Types::FailPickMonsterReason, (Unknown, AlreadyShoted))
DESCRIBE_ENUM(Common::Types::PellixType, (Undefined, Summoner, Monster, Skill))
DESCRIBE_ENUM(Common::Types::PellixNumRange, (Summoner, Monster, Skill, SummonerSkill))
DESCRIBE_ENUM(Common::Types::CardType, (Unknown, Monster, Skill))
DESCRIBE_ENUM(Common::Types::MonsterGrade, (Unknown, Common, Rare, Epic, Legendary))
DESCRIBE_ENUM(Common::Types::SkillAnimationType, (None, Normal, Rare, Epic, Legend))
DESCRIBE_ENUM(Common::Types::ConsumeGrade,
              (Unknown, Bronze, Silver, Gold, Platinum, White, DeepBlue, DawnRed, EpicPurple, OnyxBlack,
               Diamond, Forest, Terra, Aqua, Magma, Soul, Luminous))
DESCRIBE_ENUM(Common::Types::CubeType, (Unknown, Random, Fixed))
DESCRIBE_ENUM(Common::Types::OrbObtain, (Unknown, Craft, Shop, ClanWar, GroupLeague))
DESCRIBE_ENUM(Common::Types::LevelCalibrate, (None, Semi, Full))
DESCRIBE_ENUM(Common::Types::ActorType, (Actor, Summoner))
DESCRIBE_ENUM(Common::Types::SizeType, (None, Small, Medium, Large, Extra_Large))
DESCRIBE_ENUM(Common::Types::WallType, (Undefined, Outline, Block))
DESCRIBE_ENUM(Common::Types::AttackType, (Normal, ComboAction, SlingAction, AutoAction, Skill, Counter,
                                          SummonerAction, Indirect, DeadMonster, All))
DESCRIBE_ENUM(Common::Types::HitType, (Normal, ComboAction, Skill))
DESCRIBE_ENUM(Common::Types::DamageType, (None, Normal, Force, Area, Pierce, LongDistance, DeadMonster))
DESCRIBE_ENUM(Common::Types::AffectedTargetType,
              (None, Me, Target, EnemyTeamWithoutTarget, OurTeamWithoutMe, EnemyTeam, OurTeam, All,
               AllWithoutMe, AllWithoutTarget, AllWithoutMeAndTarget, MeAndTarget))
DESCRIBE_ENUM(Common::Types::StatusType,
              (None, NormalDamageRate, ComboDamageToSummoner, ComboDamageToMonster, ComboDamageRate,
               SlingActionDamageToSummoner, SlingActionDamageToMonster, SlingActionDamageRate, HitDamping,
               SpeedRate, ElementSkillDamageRate, MaxHp, EnemyHitDamping, AddNormalDamageToSummoner,
               AddNormalDamageToMonster, DamageReduce, DamageReduceRate, MaxDamping, MinDamping,
               MovingSpeedRate, BetrayComboAction, SkillDamageRate))
DESCRIBE_ENUM(Common::Types::ControllableStatusType,
              (Undefined, SummonerHp, MonsterHp, MinionHp, NormalHitDamage, ComboActionDamage,
               SlingActionDamage, SkillDamage, SummonerActionDamage, ReviveTurn, PickShotTurn, SkillCoolTime,
               ReduceSummonerHpWhenDead))
DESCRIBE_ENUM(Common::Types::StatusModifyType, (Undefined, Multiply, Plus, Minus, Overwrite))
DESCRIBE_ENUM(Common::Types::ChangeHpReason,
              (Unknown, NormalHit, ActiveSkill, MonsterDied, Sync, TimeOver, SKillCost))
DESCRIBE_ENUM(Common::Types::ChangeMpReason, (Unknown, Init, ChangeTurn, ActiveSkill, ActiveSkillReward,
                                              RageMode, AliveMonsterBonus, SlingAction, ComboAction))
DESCRIBE_ENUM(Common::Types::ShotGradeType,
              (Good, Great, Awesome, Excellent, Amazing, Fantastic, Unbelievable))
DESCRIBE_ENUM(Common::Types::MoveActiveType, (Undefined, Owner, ForceGo, Pushing, Slip, Other))
DESCRIBE_ENUM(Common::Types::HomingTargetType, (Undefined, FirstNormalHit, Random))
DESCRIBE_ENUM(Common::Types::OffsetType, (World, Local))
DESCRIBE_ENUM(Common::Types::ActionRotateType, (None, Forward, Target))
DESCRIBE_ENUM(Common::Types::AutoActionActiveType, (SlingAction, ComboAction, Both))
DESCRIBE_ENUM(Common::Types::ActionTableType, (None, Damage, SubDamage, Shield, NormalDamageRate, Hp, HpRate))
DESCRIBE_ENUM(Common::Types::ActionResultParamType,
              (Undefined, ActivateFrame, Damage, DamageTarget, Position))
DESCRIBE_ENUM(Common::Types::SkillCategory, (Attack, Buff, Special))
DESCRIBE_ENUM(Common::Types::SkillParamType, (None, Damage, SubDamage, DamageRate, Hp, Shield, HpRate))
DESCRIBE_ENUM(Common::Types::SkillResultParameterType,
              (Active, Attack, Damage, HpDelta, Shield, Buff, LockOnTarget, EndFrame, Marking, Arrive,
               SkillEnd, MissileActivate, Position, DummyPosition, OnRushTargetCollided, SwitchPosition,
               OnRushSplashStart, StackCount))
DESCRIBE_ENUM(Common::Types::SkillHitActiveType, (None, FirstHit, All))
DESCRIBE_ENUM(Common::Types::SkillSpeechType, (None, Active, Attack, Both))
DESCRIBE_ENUM(Common::Types::SkillTooltipType,
              (ApplyMonsterIds, StringTypeIndex, CoolTimeTurn, UsingCost, UsingHpRate, RewardMp,
               SummonerDamage, MonsterDamage, PercentSummonerDamage, PercentMonsterDamage,
               SplashMonsterDamage, SplashSummonerDamage, Hp, Shield, SkillDamageRate, ComboActionDamageRate,
               AdditionalComboActionDamageToMonster, AdditionalComboActionDamageToSummoner,
               SlingActionDamageRate, AdditionalSlingActionDamageToMonster,
               AdditionalSlingActionDamageToSummoner, NormalAttackDamageRate,
               AdditionalNormalAttackDamageToSummoner, AdditionalNormalAttackDamageToMonster, DamageReduce,
               DamageReduceRate, MaxHitCount, Count, HitInterval, PushSpeed, Radius, AliveTurn,
               ShieldAliveTurn, AddNormalDamageRateWhenHit, MoveSpeedRate_Small, MoveSpeedRate_Medium,
               MoveSpeedRate_Large, HitCountDamageRate_Min, HitCountDamageRate_Rate, DampingSpeed, HpRate,
               MonsterTotalDamage, SummonerTotalDamage, NumberTypeIndex))
DESCRIBE_ENUM(Common::Types::InstantSkillType,
              (None, MyTeam_Summoner, MyTeam_Monster, Enemy_Monster, Enemy_Summoner))
DESCRIBE_ENUM(Common::Types::ToggleSkillResult,
              (Select, Deselect, Instant, Not_Enough_Mana, Locked, All_Alive, Buff_MaxStack,
               Not_Enough_AliveCount, Sealed, Error))
DESCRIBE_ENUM(Common::Types::MissionRewardType, (Unknown, Lobby, Repeat, NewbieDouble, AwardForLeague,
                                                 NewTierEnter, EloAchievement, ClearSkippable))
DESCRIBE_ENUM(Common::Types::ReceiveRewardType, (Undefined, LobbyAuto, LobbyManual, ArenaAuto))
DESCRIBE_ENUM(Common::Types::MissionActivateConditionType, (Undefined, Level, BestMysticOrbLevel, EloPoint))
DESCRIBE_ENUM(Common::Types::ExpeditionActivateConditionType, (Undefined, Level, BestMysticOrbLevel))
DESCRIBE_ENUM(Common::Types::PeriodMissionStartType, (Auto, Request))
DESCRIBE_ENUM(Common::Types::PeriodMissionType, (Unknown, NewElixirCollect))
DESCRIBE_ENUM(Common::Types::QuestType, (Undefined, Expedition, LinearQuest, Event))
DESCRIBE_ENUM(Common::Types::QuestSlotType, (Undefined, Expedition, LinearQuest, Product, Event))
DESCRIBE_ENUM(Common::Types::QuestResultType, (Undefined, Success1, Success2, Success3, Fail))
DESCRIBE_ENUM(Common::Types::BonusType, (None, CraftBonus))
DESCRIBE_ENUM(Common::Types::DatetimeType, (Unknown, None, Day))
DESCRIBE_ENUM(Common::Types::BuyLimitType,
              (Unknown, Unlimited, Permanently, Daily, Weekly, Monthly, Periodically, TierLeagueSeason))
DESCRIBE_ENUM(Common::Types::PaymentType, (Unknown, Gold, Jewel, Cash))
DESCRIBE_ENUM(Common::Types::ShopTabType, (Special, DailyCycle, Premium, Common))
DESCRIBE_ENUM(Common::Types::ShopEventType, (Discount, FirstBuy, Starter, Recommend))
DESCRIBE_ENUM(Common::Types::ShopEtcType, (Vip))
DESCRIBE_ENUM(Common::Types::ShopListDisplayType,
              (Common, Resource, Vip, TierLeague, ResourceSpecialPrice, CardGrade, PickCard, Prerequisite,
               FixedCard, DailyCycleCard, GachaCard, StarterPackage))
DESCRIBE_ENUM(Common::Types::ShopListGrade, (Unknown, Common, Rare, Epic, Legendary, Special))
DESCRIBE_ENUM(Common::Types::ShopListProductType, (Common, TierLeague, DailyCycle))
DESCRIBE_ENUM(Common::Types::Mail::MailType,
              (InviteToTarget, KickedOut, RefuseJoinClan, ClanAdmin, CS, MigrateV1, MigrateV2, News,
               Shop_Payback, ClanWarReward, GroupLeagueReward))
DESCRIBE_ENUM(Common::Types::DifficultType, (Normal, Hard, VeryHard))
