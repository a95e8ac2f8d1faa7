/*
 * Describes to reflection the globe position of a region, keyed by a string.
 */
#include "staticdata/records/lobby/GCSInfo.h"

#include "engine/reflect/Describe.h"

using namespace Common::StaticData;

DESCRIBE_RECORD(GCSInfo, (StringKeyData), (Lat, Lng, Zoom, Show))
