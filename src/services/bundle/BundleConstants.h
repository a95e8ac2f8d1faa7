#pragma once

#include <string_view>

namespace Bundle::BundleConstants {

inline constexpr std::string_view LocalizableBundlePath = "_localizable/";
inline constexpr std::string_view DefaultLocalizableStr = "english";
inline constexpr std::string_view SoundLanguageStr = "SoundLanguage"; // key of the player's voice language

inline constexpr std::string_view RevisionFileName = "revision.json";
inline constexpr std::string_view ManifestFileName = "manifest.json";

}
