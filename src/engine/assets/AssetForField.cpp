#include "engine/assets/AssetKind.h"
#include "engine/base/Errors.h"

// Holds the place until bundles can be read; their own definition is the stronger one.
[[gnu::weak]] std::shared_ptr<void> Engine::Detail::AssetForField(AssetKind, std::string_view path) {
    throw NotSupportedError("There are no bundles yet to look for " + std::string(path));
}
