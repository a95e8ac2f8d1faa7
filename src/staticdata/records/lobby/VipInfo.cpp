/*
 * Describes the member's gift to the reflection layer, the nested amounts first and then their
 * holder.
 */
#include "staticdata/records/lobby/VipInfo.h"

#include "engine/reflect/Describe.h"

using namespace Common::StaticData::MetaSystem;

DESCRIBE_RECORD(VipInfo::VipInfoData, (),
                (GiftGold, GiftJewel, GiftBronzeCoin, GiftGoldCoin, GiftWhiteCoin, GiftCubePiece,
                 GiftTimeElixir))
DESCRIBE_RECORD(VipInfo, (), (Vip))
