#pragma once

#include "engine/base/Ref.h"
#include "services/bundle/BundleUpdateProgressInfo.h"

namespace Engine {
class Picture;
class SceneObject;
class Text;
}

namespace App {

class IntroTipSlider;

// The widgets of an update screen that show how far the download is.
struct UpdateProgressBarUI {
    Engine::Ref<Engine::SceneObject> Parent;
    Engine::Ref<Engine::Picture> ProgressBar;
    Engine::Ref<Engine::SceneObject> ProgressBarBG; // shown once anything has arrived
    Engine::Ref<Engine::Text> DownloadRate;
    Engine::Ref<Engine::Text> UpdateComplet;
    Engine::Ref<App::IntroTipSlider> IntroTipSlider;

    void SetProgressValue(float fraction);
    void SetProgressInfo(const ::Bundle::BundleUpdateProgressInfo& progress);
    void OnShow();
    void AlreadyEndDownload();
};

}
