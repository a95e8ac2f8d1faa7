#pragma once

#include "app/title/AbstractUpdateScreen.h"

namespace Engine {
class RawPicture;
}
namespace UI2 {
class IntroVideoPlayer;
}

namespace App {

// An update screen that plays the intro video during the download. The title does not use it at present.
class BundleUpdate final : public AbstractUpdateScreen {
public:
    BundleUpdate();
    ~BundleUpdate() override;

    void ShowAdditionalMessage(const std::string& topKey, const std::string& bottomKey, float mebibytes,
                               bool pause) override;
    void HideAdditionalMessage() override;
    void SetProgressInfo(const ::Bundle::BundleUpdateProgressInfo& progress) override;
    void ShowVideo(bool alreadyDone);
    void OnVideoSkipClicked();

protected:
    void Created() override;
    void ShowDownloadPage() override { ShowVideo(false); }

private:
    DESCRIBED_FIELDS(BundleUpdate)

    Engine::Ref<Engine::SceneObject> _introPage;
    Engine::Ref<Engine::RawPicture> _videoImage;
    std::unique_ptr<UI2::IntroVideoPlayer> _videoPlayer;
};

}
