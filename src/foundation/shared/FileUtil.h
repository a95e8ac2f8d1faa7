#pragma once

#include "foundation/shared/IBundleService.h"

#include <memory>
#include <string_view>

// The way of all game data to its files.
namespace Common::Utility::FileUtil {

// Installed by the bundle manager before anything is loaded.
extern std::shared_ptr<IBundleService> BundleService;

// None when the asset is missing; NullReferenceError before a service is installed.
std::optional<std::string> LoadResource(const std::string& path);

// A text that came with the app, there before any bundle is. Its path lacks the extension: "locale/English".
std::optional<std::string> LoadPackaged(std::string_view path);

// A path without "*" in its file name stands for itself, a pattern for all assets that match.
std::vector<std::string> GetFilePathsFromPattern(const std::string& path);

}
