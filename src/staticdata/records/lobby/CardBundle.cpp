/*
 * Describes a card bundle's id and count to reflection.
 */
#include "staticdata/records/lobby/CardBundle.h"

#include "engine/reflect/Describe.h"

using namespace Common::StaticData;

DESCRIBE_RECORD(CardBundle, (), (Id, Count))
