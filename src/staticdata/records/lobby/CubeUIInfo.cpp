/*
 * Registers the fields of both cube display records with reflection; only DisplayInfo also names a
 * base there.
 */
#include "staticdata/records/lobby/CubeUIInfo.h"

#include "engine/reflect/Describe.h"

using namespace Common::StaticData;

DESCRIBE_RECORD(CubeUIInfo, (), (ConsumeGrade, Name, Image, MinCardKindCount, MakeEffectPath))
DESCRIBE_RECORD(Cube::DisplayInfo, (IntegerKeyData), (Description))
