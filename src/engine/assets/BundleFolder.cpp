/*
 * Opens the bundles of one folder by name and remembers them, so later calls get the same object.
 * The state lies in a shared Opened, to which the sources handed to the bundles hold weak
 * pointers: the map owns the bundles, and a strong pointer back would keep both alive for good.
 */
#include "engine/assets/BundleFolder.h"

#include "engine/assets/AssetPath.h"
#include "engine/device/Files.h"

#include <map>

namespace Engine {

struct BundleFolder::Opened : std::enable_shared_from_this<Opened> {
    std::string Path;
    std::map<std::string, std::shared_ptr<Bundle>> Bundles;

    BundleSource Source() {
        return [folder = weak_from_this()](const std::string& name) {
            const std::shared_ptr<Opened> opened = folder.lock();
            return opened != nullptr ? opened->Find(name) : nullptr;
        };
    }

    std::shared_ptr<Bundle> Find(const std::string& name) {
        // The empty entry made here stays when nothing is found, and the next call looks on the
        // disk again. Opening may call Find for other names; the reference stays valid because a
        // std::map does not move its entries.
        std::shared_ptr<Bundle>& bundle = Bundles[name];
        if (bundle == nullptr && StaysBelow(name))
            if (const std::string path = Files::Join(Path, name); Bundle::Exists(path))
                bundle = Bundle::Open(path, name, Source());
        return bundle;
    }
};

BundleFolder::BundleFolder(std::string path) : _opened(std::make_shared<Opened>()) {
    _opened->Path = std::move(path);
}

const std::string& BundleFolder::Path() const {
    return _opened->Path;
}

std::shared_ptr<Bundle> BundleFolder::Find(const std::string& name) const {
    return _opened->Find(name);
}

BundleSource BundleFolder::Source() const {
    return _opened->Source();
}

}
