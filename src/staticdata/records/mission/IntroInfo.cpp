/*
 * Describes the opening story to the reflection layer as a list of talks.
 */
#include "staticdata/records/mission/IntroInfo.h"

#include "engine/reflect/Describe.h"

using namespace Common::StaticData;

DESCRIBE_RECORD(Talk, (), (Position, BackgroundSprite, TalkerSprite, TalkerName, Speech))
DESCRIBE_RECORD(IntroInfo, (), (Talk))
