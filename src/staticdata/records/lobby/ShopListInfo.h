#pragma once

#include "engine/base/DateTime.h"
#include "foundation/shared/Types.h"
#include "staticdata/locale/LocaleType.h"
#include "staticdata/tables/KeyData.h"

#include <string>
#include <vector>

namespace Common::StaticData::Shop {

// Where, when and to whom the shop shows a product.
struct ShopListInfo : IntegerKeyData {
    int ProductId = 0;
    Types::ShopTabType TabType{};
    Types::ShopListProductType ProductType = Types::ShopListProductType::Common;
    Types::ShopListDisplayType DisplayType = Types::ShopListDisplayType::Common;
    Types::ShopListGrade Grade = Types::ShopListGrade::Unknown;
    int MinTier = 0;
    int MaxTier = 0;
    int Order = 0;
    bool Permanent = false;
    std::vector<int> Events;
    Engine::DateTime StartTime;
    Engine::DateTime EndTime;
    int DisplayTime = 0;     // minutes from when the player first sees it; 0 for no limit
    int ResetTime = 0;       // minutes until it is then shown again; 0 for never
    std::string Description; // a note for those who keep the table
};

// Marks an entry as a bargain of some kind.
struct EventInfo : IntegerKeyData {
    Types::ShopEventType Type = Types::ShopEventType::Discount;
    int IntValue = 0;
    float FloatValue = 0;
    std::string StringValue;
    LocaleType Name;
};

}
