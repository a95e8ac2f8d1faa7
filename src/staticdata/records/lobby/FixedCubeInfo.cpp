/*
 * Describes the set cube and its cards to reflection; FixedCubeClanWarRewardInfo is left out, as
 * it is worked out and not loaded.
 */
#include "staticdata/records/lobby/FixedCubeInfo.h"

#include "engine/reflect/Describe.h"

using namespace Common::StaticData;

DESCRIBE_RECORD(Card, (), (DiscPellixId, Count))
DESCRIBE_RECORD(FixedCubeInfo, (IntegerKeyData), (Cards, Gold, OrbInfoId))
