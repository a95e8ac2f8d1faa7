#pragma once

#include "staticdata/tables/KeyData.h"

namespace Common::StaticData {

// What watching an advertisement pays.
struct AdsRewardInfo : IntegerKeyData {
    static constexpr int OnlyId = 1; // the table has but one

    int MinGold = 0;
    int MaxGold = 0;
    int Jewel = 0;
    int RefillInterval = 0;  // seconds until there is one more
    int AccumulateCount = 0; // how many can pile up
};

}
