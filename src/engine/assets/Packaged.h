#pragma once

#include "engine/assets/Bundle.h"

// What came with the app and is there before any download: assets/packaged, and the app's own copy of what
// that uses of other bundles.
namespace Engine::Packaged {

inline constexpr std::string_view BundleName = "packaged";

// Where it lies: "Packaged" in the app's data folder, unless told otherwise. The folder assets/ will do as
// well. An empty path goes back to the usual one.
void SetFolder(std::string folder);

std::shared_ptr<Bundle> FindBundle(const std::string& name);

// By path without extension: "locale/English", "TitleMonsters/Dragon". None when missing; nothing is logged.
std::shared_ptr<void> Load(AssetKind kind, std::string_view path);
template <class T>
AssetPointer<T> Load(std::string_view path) {
    return std::static_pointer_cast<T>(Load(AssetKindOf<T>, path));
}

}
