#pragma once

#include "engine/assets/Bundle.h"

namespace Engine {

// Bundles that lie below one folder, built or as their sources, and need nothing but one another. Each is
// opened once.
class BundleFolder {
public:
    explicit BundleFolder(std::string path);

    const std::string& Path() const;
    std::shared_ptr<Bundle> Find(const std::string& name) const;
    // Finds nothing once this folder is gone.
    BundleSource Source() const;

private:
    struct Opened;
    std::shared_ptr<Opened> _opened;
};

}
