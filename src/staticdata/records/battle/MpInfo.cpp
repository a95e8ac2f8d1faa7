/*
 * Describes MpInfo, the keyless record of a summoner's mana rules, for reflection.
 */
#include "staticdata/records/battle/MpInfo.h"

#include "engine/reflect/Describe.h"

using namespace Common::StaticData;

DESCRIBE_RECORD(MpInfo, (),
                (MaxPoint, StartPoint, TurnChange, TurnChangeStartTurn, IncrementInterval, IncrementValue,
                 IncrementIntervalStartTurn, RageModeHpThreshold, RageModeAdditionalPoint))
