#include "staticdata/locale/IsoSystemLanguage.h"

#include "engine/device/Device.h"

#include <iterator>

namespace Common::Locale {
namespace {

// In the order of DeviceLanguage. Players who speak Spanish have always been sent as "EG"; the service knows.
constexpr std::string_view countries[] = {
    "AF", "EG", "ES", "BY", "BG", "EG", "CN", "CZ", "DK", "NL", "US", "EE", "FO", "FI", "FR",
    "DE", "GR", "IL", "HU", "IS", "ID", "IT", "JP", "KR", "LV", "LT", "NO", "PL", "PT", "RO",
    "RU", "RS", "SK", "SI", "EG", "SE", "TH", "TR", "UA", "VN", "CN", "CN", "US",
};

}

std::string_view IsoSystemLanguage::Get() {
    const auto language = static_cast<size_t>(Engine::Device().Facts().Language);
    return language < std::size(countries) ? countries[language] : "US";
}

}
