#pragma once

#include "engine/assets/AssetKind.h"

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

namespace Engine {

class Bundle;
class BundleContent;

// What loading gives. Everybody shares one; only what its holders work with can be changed.
template <class T>
using AssetPointer = std::shared_ptr<std::conditional_t<
    std::is_same_v<T, Material> || std::is_same_v<T, SoundClip> || std::is_same_v<T, Texture>, T, const T>>;

// The open bundle of a name, or none.
using BundleSource = std::function<std::shared_ptr<Bundle>(const std::string& name)>;

// Assets that travel together: one zip file, or the folder that it is built from. An asset is read when it is
// first asked for, and kept.
class Bundle {
public:
    // None, and a log line with the cause, when it cannot be read. `name` is what paths call it
    // ("ui2/common"). What its assets need of other bundles comes from `others`, or else from
    // Assets::FindBundle.
    static std::shared_ptr<Bundle> Open(const std::string& path, std::string name, BundleSource others = {});
    // Whether a file or a bundle's folder lies there.
    static bool Exists(const std::string& path);
    ~Bundle();

    const std::string& Name() const { return _name; }
    // Its files in lower case and in order: "mission/missioninfo_1.xml".
    std::vector<std::string> AssetNames() const;

    // By bare name or by whole path, with or without extension, in any letter case. None when it has no asset
    // of this name and type (nothing is logged), or when the asset is broken (that is logged).
    template <class T>
    AssetPointer<T> Load(std::string_view name) {
        return std::static_pointer_cast<T>(Load(AssetKindOf<T>, name));
    }
    std::shared_ptr<void> Load(AssetKind kind, std::string_view name);
    // Costs little: sprites are painted when they are first drawn.
    std::vector<std::shared_ptr<const Sprite>> LoadAllSprites();

    // From now on it is empty. What was taken from it stays usable.
    void Unload();

    // The scene of this name in any bundle that is open.
    static std::shared_ptr<const Template> FindScene(std::string_view name);

    // For the asset code itself.
    BundleContent& Content() { return *_content; }

private:
    explicit Bundle(std::string name);

    std::string _name;
    std::unique_ptr<BundleContent> _content;
};

}
