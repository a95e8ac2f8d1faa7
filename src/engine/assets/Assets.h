#pragma once

#include "engine/assets/Bundle.h"

// How paths like "ui2/common:Panel" find their asset, for fields and templates. Game code asks its bundle
// service. How assets are written: assets/README.md.
namespace Engine::Assets {

// Once, before anything is loaded: makes the components of all linked rooms known, and lets scenes be loaded
// from what came with the app and from every open bundle.
void Start();

// The app's bundle service sets this; an empty one finds nothing.
void SetBundleSource(BundleSource source);
// From that source; "packaged" is what came with the app.
std::shared_ptr<Bundle> FindBundle(const std::string& name);

// None when the bundle or the asset is missing; nothing is logged.
std::shared_ptr<void> Load(AssetKind kind, std::string_view path);
template <class T>
AssetPointer<T> Load(std::string_view path) {
    return std::static_pointer_cast<T>(Load(AssetKindOf<T>, path));
}

}
