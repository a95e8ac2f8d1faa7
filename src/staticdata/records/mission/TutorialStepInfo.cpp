/*
 * Describes the list of tutorial missions and its pairs of id and type.
 */
#include "staticdata/records/mission/TutorialStepInfo.h"

#include "engine/reflect/Describe.h"

using namespace Common::StaticData;

DESCRIBE_RECORD(TutorialStepInfo::IdWithType, (), (Id, Type))
DESCRIBE_RECORD(TutorialStepInfo, (), (TutorialIds))
