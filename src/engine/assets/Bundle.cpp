/*
 * Opens bundles, hands out their assets and finds scenes across the bundles that are still alive.
 * Open collects the files, wraps them in a BundleContent and adds the bundle to one list for the
 * whole process; Load and LoadAllSprites pass their questions on to that content. The list holds
 * weak pointers, so it keeps no bundle open, and FindScene walks it in the order of opening: the
 * first bundle that can give the scene wins.
 */
#include "engine/assets/Bundle.h"

#include "engine/assets/AssetPath.h"
#include "engine/assets/BundleContent.h"
#include "engine/base/Errors.h"
#include "engine/base/Letters.h"
#include "engine/base/Log.h"
#include "engine/device/Files.h"

namespace Engine {
namespace {

// In the order of opening.
std::vector<std::weak_ptr<Bundle>> opened;

}

Bundle::Bundle(std::string name) : _name(std::move(name)) {}

Bundle::~Bundle() = default;

bool Bundle::Exists(const std::string& path) {
    return Files::FolderExists(path) ? BundleFiles::IsBundleFolder(path) : Files::Exists(path);
}

std::shared_ptr<Bundle> Bundle::Open(const std::string& path, std::string name, BundleSource others) {
    std::vector<BundleFile> files;
    try {
        files = Files::FolderExists(path) ? BundleFiles::FromFolder(path, name) : BundleFiles::FromZip(path);
    } catch (const Error& error) {
        Log::Warning("The bundle {} cannot be read: {}", path, error.what());
        return nullptr;
    }
    // make_shared cannot reach the private constructor. The content follows in a second step
    // because its origin needs the shared pointer to this very bundle.
    const std::shared_ptr<Bundle> bundle(new Bundle(std::move(name)));
    bundle->_content = std::make_unique<BundleContent>(
        std::move(files),
        AuthoredFile::Origin{.BundleName = bundle->_name, .Home = bundle, .Others = std::move(others)});
    // Bundles that have died leave the list at the next opening; until then FindScene skips them,
    // as lock gives nothing.
    std::erase_if(opened, [](const auto& other) { return other.expired(); });
    opened.push_back(bundle);
    return bundle;
}

std::vector<std::string> Bundle::AssetNames() const {
    std::vector<std::string> names;
    for (const BundleFile& file : _content->Files())
        names.push_back(ToLower(file.Path));
    return names;
}

std::shared_ptr<void> Bundle::Load(AssetKind kind, std::string_view name) {
    BundleContent::Entry* entry = _content->Find(kind, name);
    return entry != nullptr ? _content->Load(*entry) : nullptr;
}

std::vector<std::shared_ptr<const Sprite>> Bundle::LoadAllSprites() {
    std::vector<std::shared_ptr<const Sprite>> sprites;
    for (BundleContent::Entry& entry : _content->Entries())
        if (entry.Kind == AssetKind::Sprite)
            if (const std::shared_ptr<void> sprite = _content->Load(entry))
                sprites.push_back(std::static_pointer_cast<const Sprite>(sprite));
    return sprites;
}

// The bundle stays in the list of open ones, but FindScene finds nothing in it any more.
// References into the old content, such as entries and files, end here.
void Bundle::Unload() {
    _content = std::make_unique<BundleContent>();
}

std::shared_ptr<const Template> Bundle::FindScene(std::string_view name) {
    for (const std::weak_ptr<Bundle>& candidate : opened)
        if (const std::shared_ptr<Bundle> bundle = candidate.lock())
            if (const std::shared_ptr<void> scene = bundle->Load(AssetKind::Scene, name))
                return std::static_pointer_cast<const Template>(scene);
    return nullptr;
}

}
