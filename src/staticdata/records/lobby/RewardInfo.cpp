/*
 * Describes the card reward records to the reflection layer. RewardInfo refers to the others by
 * id, and those are keyed rows; CardInfo and CardRuleInfo have no key because they exist as
 * entries of the rows' lists.
 */
#include "staticdata/records/lobby/RewardInfo.h"

#include "engine/reflect/Describe.h"

using namespace Common::StaticData::Reward;

DESCRIBE_RECORD(RewardInfo, (Common::StaticData::IntegerKeyData),
                (SelectCardId, RewardCardId, DailyCycleRuleId))
DESCRIBE_RECORD(CardInfo, (), (CardId, Count))
DESCRIBE_RECORD(RewardCardInfo, (Common::StaticData::IntegerKeyData), (Reward))
DESCRIBE_RECORD(SelectCardInfo, (Common::StaticData::IntegerKeyData), (SelectCount, Reward))
DESCRIBE_RECORD(CardRuleInfo, (), (Grade, Count))
DESCRIBE_RECORD(DailyCycleRuleInfo, (Common::StaticData::IntegerKeyData), (Tier, CardTypes, CardRules))
