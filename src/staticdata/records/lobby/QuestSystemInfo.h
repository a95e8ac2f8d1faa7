/*
 * Holds the settings shared by the whole quest system: the slots, the order of the quest chain and
 * the limits and notifications of expeditions. Slots are keyed rows, while the chain and the
 * system settings are plain structs without a key.
 */
#pragma once

#include "foundation/shared/Types.h"
#include "staticdata/locale/LocaleType.h"
#include "staticdata/tables/KeyData.h"

#include <vector>

namespace Common::StaticData::Quest {

struct SlotInfo : IntegerKeyData {
    Types::QuestSlotType Type = Types::QuestSlotType::Undefined;
};

// The quest chain, first to last.
struct LinearQuestInfo {
    std::vector<int> QuestIds;
};

// Every number starts at 0 and both push switches start off, so a default-made record announces
// nothing as enabled.
struct QuestSystemInfo {
    // The device's notifications about expeditions.
    struct PushMessageInfo {
        bool InstantPushEnable = false;
        float InstantMessageDelaySeconds = 0;
        bool FinishPushEnable = false;
        int ReadyMessageIntervalHours = 0;
        int ReadyMessageReserveCount = 0;
        LocaleType ReadyMessage;
        int FinishMessageIntervalHours = 0;
        LocaleType FinishMessage;
    };

    int MaxExpeditionHoldCount = 0;
    int ExpeditionSlotId = 0;
    int DefaultExpeditionSlotCount = 0;
    int LinearQuestSlotId = 0;
    PushMessageInfo PushMessage;
};

}
