/*
 * Forward-declares the shop's records and widgets and gathers the shared enums into one namespace,
 * so headers can name them without the full definitions. ShopList can hold the incomplete
 * ShopListItem because it stores shared pointers.
 */
#pragma once

#include "foundation/shared/Types.h"

#include <memory>
#include <vector>

namespace Common::StaticData::Shop {
struct ProductInfo;
}

namespace Engine {
class Button;
class Picture;
class Text;
}

namespace Lobby {
struct ShopHistoryItem;
struct ShopListItem;
}

// The names that all of the shop speaks of.
namespace UI2::Lobby::Shop {

using ::Common::StaticData::Shop::ProductInfo;
using ::Common::Types::PaymentType;
using ::Common::Types::ShopListDisplayType;
using ::Common::Types::ShopListGrade;
using ::Common::Types::ShopTabType;
using ::Lobby::ShopHistoryItem;
using ::Lobby::ShopListItem;

using ShopList = std::vector<std::shared_ptr<ShopListItem>>;

}
