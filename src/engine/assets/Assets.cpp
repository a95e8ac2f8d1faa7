/*
 * Finds bundles by name and loads assets from them. Load answers a missing one with null, while
 * AssetForField, which fields use, turns that into an error.
 */
#include "engine/assets/Assets.h"

#include "engine/assets/AssetPath.h"
#include "engine/assets/AuthoredFile.h"
#include "engine/assets/Packaged.h"
#include "engine/base/Errors.h"
#include "engine/base/Split.h"
#include "engine/reflect/TypeDescription.h"

#include <fmt/format.h>

namespace Engine {
namespace Assets {
namespace {

BundleSource source;

}

void SetBundleSource(BundleSource newSource) {
    source = std::move(newSource);
}

std::shared_ptr<Bundle> FindBundle(const std::string& name) {
    // Answered before the source is asked, so it works without a source and no source can take
    // over this name.
    if (name == Packaged::BundleName)
        return Packaged::FindBundle(name);
    return source ? source(name) : nullptr;
}

std::shared_ptr<void> Load(AssetKind kind, std::string_view text) {
    const AssetPath path = AssetPath::Parse(text);
    const std::shared_ptr<Bundle> bundle = path.BundleName.empty() ? nullptr : FindBundle(path.BundleName);
    return bundle != nullptr ? bundle->Load(kind, path.Name) : nullptr;
}

}

// Replaces the weak definition when both are linked. An empty path is a valid choice of no asset,
// so it doesn't throw.
std::shared_ptr<void> Detail::AssetForField(AssetKind kind, std::string_view path) {
    if (Trimmed(path).empty())
        return nullptr;
    if (std::shared_ptr<void> asset = Assets::Load(kind, Trimmed(path)))
        return asset;
    throw KeyNotFoundError(fmt::format("There is no {} {}", NameOf(kind), path));
}

}
