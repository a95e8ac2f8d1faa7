/*
 * Describes the shop's entries and their event marks to the reflection layer. Both take their id
 * from the integer-key base, which is why no id appears among their own fields.
 */
#include "staticdata/records/lobby/ShopListInfo.h"

#include "engine/reflect/Describe.h"

using namespace Common::StaticData::Shop;

DESCRIBE_RECORD(ShopListInfo, (Common::StaticData::IntegerKeyData),
                (ProductId, TabType, ProductType, DisplayType, Grade, MinTier, MaxTier, Order, Permanent,
                 Events, StartTime, EndTime, DisplayTime, ResetTime, Description))
DESCRIBE_RECORD(EventInfo, (Common::StaticData::IntegerKeyData),
                (Type, IntValue, FloatValue, StringValue, Name))
