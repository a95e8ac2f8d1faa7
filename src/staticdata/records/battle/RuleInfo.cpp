/*
 * Describes a match rule for reflection, from the single status changes up to the keyed record.
 */
#include "staticdata/records/battle/RuleInfo.h"

#include "engine/reflect/Describe.h"

using namespace Common::StaticData;

// The two procedures differ only in whether Value is a float or an int.
DESCRIBE_RECORD(RuleInfo::StatusInfo::FloatProcedure, (), (Type, ModifyType, Value))
DESCRIBE_RECORD(RuleInfo::StatusInfo::IntProcedure, (), (Type, ModifyType, Value))
DESCRIBE_RECORD(RuleInfo::StatusInfo, (), (Team, UIMultiplier, FloatStatuses, IntStatuses),
                Element("FloatStatuses", "FloatStatus"), Element("IntStatuses", "IntStatus"))
DESCRIBE_RECORD(RuleInfo, (StringKeyData), (StatusInfos), Element("StatusInfos", "StatusInfo"))
