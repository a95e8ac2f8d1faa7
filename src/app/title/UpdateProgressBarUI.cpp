/*
 * Turns the byte counts of a download into a bar and a percentage, and sets the status text beside
 * them.
 */
#include "app/title/UpdateProgressBarUI.h"

#include "app/title/IntroTipSlider.h"
#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "foundation/util/FormatText.h"
#include "staticdata/locale/LocaleType.h"

DESCRIBE_RECORD(App::UpdateProgressBarUI, (),
                (Parent, ProgressBar, ProgressBarBG, DownloadRate, UpdateComplet, IntroTipSlider))

namespace App {

void UpdateProgressBarUI::SetProgressValue(float fraction) {
    ProgressBar->SetFillAmount(fraction);
    // At exactly 0 the background is hidden, as after AbstractUpdateScreen::Created.
    ProgressBarBG->SetShown(fraction != 0);
}

void UpdateProgressBarUI::SetProgressInfo(const ::Bundle::BundleUpdateProgressInfo& progress) {
    // Finished bundles plus what has come of the current one, if there is one: 50 and 30 of 200
    // bytes give 0.4, shown as "40%". A total of 0 gives 1 without a division.
    const int64_t arrived = progress.Completed.Size + (progress.Current ? progress.Current->ReceivedSize : 0);
    // Nothing may be left but the manifest, and a host may send more than it has announced.
    const float fraction = arrived >= progress.Total.Size ? 1 : float(arrived) / float(progress.Total.Size);
    SetProgressValue(fraction);
    DownloadRate->SetText(Foundation::FormatNumber(fraction, "0%"));
}

void UpdateProgressBarUI::OnShow() {
    Parent->SetShown(true);
    // Sets the flag without which the slider's FrameStep does not count down.
    IntroTipSlider->OnShow();
    UpdateComplet->SetText(Common::LocaleType("UI.Lobby.Downloading").GetValue());
}

void UpdateProgressBarUI::AlreadyEndDownload() {
    UpdateComplet->SetText(Common::LocaleType("UI.Lobby.Downloading.complete").GetValue());
    // SetProgressInfo writes the percentage again, so this has to come after the last report.
    DownloadRate->SetText("");
}

}
