/*
 * Holds the settings of a free gift that can be taken several times a day: how often, from which
 * rating, how far apart and with what notification.
 */
#pragma once

#include "staticdata/locale/LocaleType.h"

namespace Common::StaticData::MetaSystem {

struct DailyFreeRewardSystemData {
    int MaxCompleteCount = 0; // in a day
    int MinEloPoint = 0;
    int ResetNotificationSeconds = 0;
    LocaleType NotificationMessage;
    int IntervalSeconds = 0; // between two gifts
};

struct DailyFreeRewardSystemInfo {
    DailyFreeRewardSystemData SystemData;
};

}
