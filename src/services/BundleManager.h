#pragma once

#include "engine/assets/Bundle.h"
#include "engine/scene/Scenes.h"

namespace Bundle {
class BundleService;
class LocalBundleService;
}

// How every screen loads what it needs, by a path of bundle, colon and asset. What is missing is logged and
// answered with none.
//
//     Instantiate(BundleManager::Load<Template>("ui2/common:LoadingWnd"));
//
// The title installs the service that reads the downloaded bundles. Until then, and so in a ClientTest, the
// bundles are those that the engine finds: there, the folder assets/.
class BundleManager {
public:
    template <class T>
    static Engine::AssetPointer<T> Load(std::string_view path) {
        return std::static_pointer_cast<T>(Load(Engine::AssetKindOf<T>, path));
    }
    // From the bundle of the player's voice language, whatever bundle the path names.
    template <class T>
    static Engine::AssetPointer<T> LoadLocalizable(std::string_view path) {
        return std::static_pointer_cast<T>(LoadLocalizable(Engine::AssetKindOf<T>, path));
    }
    static std::vector<std::shared_ptr<const Engine::Sprite>> LoadAllSprites(const std::string& bundleName);

    // A path without ":" names a scene that is built into the app. Such a one cannot be held back: it arrives
    // with the next frame, and LoadSceneAsync gives none.
    static void LoadScene(const std::string& path, Engine::SceneMode mode);
    static std::shared_ptr<Engine::SceneLoad> LoadSceneAsync(const std::string& path, Engine::SceneMode mode);

    // Of a downloaded file that is played by its path; empty for a name that no download can have.
    static std::string GetPath(const std::string& relativePath);
    // Where downloads come from. Nothing happens unless the service is the remote one.
    static void SetUrl(std::string_view url);

    // For the rest of the run, also for the game data and for what templates name.
    static void Install(std::shared_ptr<::Bundle::LocalBundleService> service);
    static ::Bundle::LocalBundleService* Installed(); // none before

private:
    static ::Bundle::BundleService& Service();
    static std::shared_ptr<void> Load(Engine::AssetKind kind, std::string_view path);
    static std::shared_ptr<void> LoadLocalizable(Engine::AssetKind kind, std::string_view path);
};
