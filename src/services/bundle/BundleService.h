#pragma once

#include "engine/assets/Bundle.h"
#include "engine/scene/Scenes.h"
#include "foundation/shared/IBundleService.h"

namespace Bundle {

// Turns asset paths into assets. A path names a bundle and an asset in it, "ui2/common:LoadingWnd"; without
// exactly one ":" it means the bundle's first asset. What is missing is logged and answered with none.
//
// This class takes the bundles from wherever the engine finds them, which in tests and tools is the folder of
// their sources. The app runs with one of its subclasses.
class BundleService : public Common::Utility::IBundleService {
public:
    BundleService();

    std::shared_ptr<void> Load(Engine::AssetKind kind, std::string_view path);
    // From the bundle of the voice language, whatever bundle the path names.
    std::shared_ptr<void> LoadLocalizable(Engine::AssetKind kind, std::string_view path);
    std::vector<std::shared_ptr<const Engine::Sprite>> LoadAllSprites(const std::string& bundleName);
    void LoadScene(std::string_view path, Engine::SceneMode mode);
    std::shared_ptr<Engine::SceneLoad> LoadSceneAsync(std::string_view path, Engine::SceneMode mode);

    std::optional<std::string> LoadText(const std::string& path) override;
    std::vector<std::string> GetAssetNames(const std::string& pattern) override;

    const std::string& LocalizableBundleType() const { return _localizableBundleType; } // "english"

    virtual std::shared_ptr<Engine::Bundle> FindBundle(const std::string& name);

protected:
    std::string _localizableBundleType;
};

}
