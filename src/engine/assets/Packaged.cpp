/*
 * Keeps one bundle folder for the whole program, opened at the first search and shared by later
 * ones until another is set.
 */
#include "engine/assets/Packaged.h"

#include "engine/assets/BundleFolder.h"
#include "engine/device/Files.h"
#include "engine/device/Folders.h"

#include <optional>

namespace Engine::Packaged {
namespace {

std::optional<BundleFolder> bundles;

}

void SetFolder(std::string folder) {
    // Dropped for an empty path too, so that the next search opens the usual folder.
    bundles.reset();
    if (!folder.empty())
        bundles.emplace(std::move(folder));
}

std::shared_ptr<Bundle> FindBundle(const std::string& name) {
    if (!bundles)
        bundles.emplace(Files::Join(Folders::AppData(), "Packaged"));
    return bundles->Find(name);
}

std::shared_ptr<void> Load(AssetKind kind, std::string_view path) {
    const std::shared_ptr<Bundle> bundle = FindBundle(std::string(BundleName));
    return bundle != nullptr ? bundle->Load(kind, path) : nullptr;
}

}
