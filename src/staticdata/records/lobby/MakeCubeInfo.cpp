/*
 * Describes the crafting of cubes to reflection: price, possible grades and opening times, then
 * the record that gathers them.
 */
#include "staticdata/records/lobby/MakeCubeInfo.h"

#include "engine/reflect/Describe.h"

using namespace Common::StaticData;

DESCRIBE_RECORD(MakeCubeConsumeInfo, (), (Gold, FreeTicketId, CubePiece))
DESCRIBE_RECORD(MakeCubeChangeInfo, (), (ChangeGrade, Probability))
DESCRIBE_RECORD(OpenCubeTimeInfo, (), (Grade, TimeSeconds))
DESCRIBE_RECORD(MakeCubeInfo, (), (CubeConsumeInfo, CubeChangeInfos, OpenCubeTimeInfos))
