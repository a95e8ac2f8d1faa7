/*
 * Describes the slot, quest chain and quest system records to the reflection layer. SlotInfo names
 * the integer-key base from which it takes its id; the other three have no base and so carry no
 * key.
 */
#include "staticdata/records/lobby/QuestSystemInfo.h"

#include "engine/reflect/Describe.h"

using namespace Common::StaticData::Quest;

DESCRIBE_RECORD(SlotInfo, (Common::StaticData::IntegerKeyData), (Type))
DESCRIBE_RECORD(LinearQuestInfo, (), (QuestIds))
DESCRIBE_RECORD(QuestSystemInfo::PushMessageInfo, (),
                (InstantPushEnable, InstantMessageDelaySeconds, FinishPushEnable, ReadyMessageIntervalHours,
                 ReadyMessageReserveCount, ReadyMessage, FinishMessageIntervalHours, FinishMessage))
DESCRIBE_RECORD(QuestSystemInfo, (),
                (MaxExpeditionHoldCount, ExpeditionSlotId, DefaultExpeditionSlotCount, LinearQuestSlotId,
                 PushMessage))
