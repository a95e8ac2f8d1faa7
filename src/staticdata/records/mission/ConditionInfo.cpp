/*
 * Describes mission conditions, which can nest, and names the single entries of their two lists.
 */
#include "staticdata/records/mission/ConditionInfo.h"

#include "engine/reflect/Describe.h"

using namespace Common::StaticData::Mission;

DESCRIBE_RECORD(ConditionParam, (), (Type, Value))
DESCRIBE_RECORD(ConditionInfo, (), (Id, Params, SubConditions), Element("Params", "Param"),
                Element("SubConditions", "SubCondition"))
