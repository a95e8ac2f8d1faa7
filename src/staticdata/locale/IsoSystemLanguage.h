#pragma once

#include <string_view>

namespace Common::Locale::IsoSystemLanguage {

// A country's two letters for the device's language, whatever is chosen in the settings: the lobby service
// wants them at login. "US" for what has none.
std::string_view Get();

}
