/*
 * Switches the title's update screen from the question to the tips and the progress bar, or
 * straight to the finished text.
 */
#include "app/title/BundleUpdateController.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"

DESCRIBE_COMPONENT(App::BundleUpdateController, (App::AbstractUpdateScreen), (), ())

namespace App {

void BundleUpdateController::ShowUpdate(bool alreadyDone) {
    _button->SetShown(false);
    _updateProgressBarUI.OnShow();
    if (alreadyDone) {
        _checkVersionText->SetShown(false);
        // Has to follow OnShow, which writes the downloading text that this replaces.
        _updateProgressBarUI.AlreadyEndDownload();
    }
}

}
