/*
 * Describes the quest records to the reflection layer by naming each type's bases and fields. A
 * quest holds one composition, declared by its base type, so the base also lists the concrete
 * kinds that may stand in its place.
 */
#include "staticdata/records/lobby/QuestInfo.h"

#include "engine/reflect/Describe.h"

using namespace Common::StaticData::Quest;

// A new kind needs an entry here besides its own description below. GainCoinComposition is
// described too, although it adds no field.
DESCRIBE_RECORD(ICompositionInfo, (), (),
                SubKinds<UniqueMonsterComposition, GainMoneyComposition, GainCoinComposition,
                         AchieveProgressComposition>())
DESCRIBE_RECORD(Range, (), (Min, Max))
DESCRIBE_RECORD(UniqueMonsterComposition::RewardByGrade, (), (Grade, CountRange))
DESCRIBE_RECORD(UniqueMonsterComposition, (ICompositionInfo), (MonsterCount, Rewards))
DESCRIBE_RECORD(GainMoneyComposition, (ICompositionInfo),
                (GoldRange, CubePieceRange, TimeElixirRange, JewelRange))
DESCRIBE_RECORD(GainCoinComposition, (ICompositionInfo), ())
DESCRIBE_RECORD(AchieveProgressComposition, (ICompositionInfo),
                (ProgressKey, ProgressValue, Gold, Jewel, CubePiece, TimeElixir, CardBundles))
DESCRIBE_RECORD(QuestInfo::ActivateCondition, (), (Type, Param))
DESCRIBE_RECORD(QuestInfo, (Common::StaticData::IntegerKeyData),
                (Type, Group, MinTier, Grade, Probability, SummaryText, TitleText, DescText, RewardText,
                 ActivateConditions, SlotIds, FinishTakeSecond, CompositionInfo))
