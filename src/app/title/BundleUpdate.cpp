/*
 * Plays an intro video while bundles download, on top of the shared question and progress bar. A
 * confirmed question leads through ShowDownloadPage to ShowVideo, which starts the player. A
 * question with `pause` hides the page and pauses the player, and the next confirmation plays it
 * again. A click on the picture stops the video, not the download.
 */
#include "app/title/BundleUpdate.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "engine/ui/RawPicture.h"
#include "engine/ui/Text.h"
#include "ui/video/IntroVideoPlayer.h"

DESCRIBE_COMPONENT(App::BundleUpdate, (App::AbstractUpdateScreen), (_introPage, _videoImage), ())

namespace App {

using UI2::IntroVideoPlayer;

// Both are defined here, where IntroVideoPlayer is a complete type: the header only declares it,
// and the unique_ptr needs the full type to delete it.
BundleUpdate::BundleUpdate() = default;
BundleUpdate::~BundleUpdate() = default;

void BundleUpdate::Created() {
    AbstractUpdateScreen::Created();
    _videoPlayer = std::make_unique<IntroVideoPlayer>(_videoImage, IntroVideoPlayer::AudioOutputMode::Direct);
    // The picture itself is the skip button; a Button already on it is reused.
    _videoImage->Owner().GetOrAdd<Engine::Button>()->Clicked.Add({this, &BundleUpdate::OnVideoSkipClicked});
}

void BundleUpdate::ShowAdditionalMessage(const std::string& topKey, const std::string& bottomKey,
                                         float mebibytes, bool pause) {
    AbstractUpdateScreen::ShowAdditionalMessage(topKey, bottomKey, mebibytes, pause);
    if (pause) {
        _introPage->SetShown(false);
        _videoPlayer->Pause();
    }
}

void BundleUpdate::HideAdditionalMessage() {
    AbstractUpdateScreen::HideAdditionalMessage();
    _introPage->SetShown(true);
}

void BundleUpdate::SetProgressInfo(const ::Bundle::BundleUpdateProgressInfo& progress) {
    AbstractUpdateScreen::SetProgressInfo(progress);
    // The base call has just set the bar, so its fill is the fraction of this report. At 1 the
    // finished text takes over and the percentage goes.
    if (_updateProgressBarUI.ProgressBar->FillAmount() >= 1)
        _updateProgressBarUI.AlreadyEndDownload();
}

void BundleUpdate::ShowVideo(bool alreadyDone) {
    if (alreadyDone) {
        _checkVersionText->SetShown(false);
        _updateProgressBarUI.DownloadRate->Owner().SetShown(false);
    }
    _button->SetShown(false);
    _introPage->SetShown(true);
    _videoPlayer->Play();
}

void BundleUpdate::OnVideoSkipClicked() {
    _videoPlayer->Stop();
}

}
