/*
 * Carries the question, the button and the progress bar that the concrete update screens share. A
 * caller shows the message, waits in WaitForConfirm until OnButtonClicked sets the flag, then
 * hides the message and feeds in the progress. What appears after the press is left to
 * ShowDownloadPage of the derived class.
 */
#include "app/title/AbstractUpdateScreen.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Text.h"
#include "staticdata/locale/LocaleType.h"

DESCRIBE_COMPONENT(App::AbstractUpdateScreen, (),
                   (_checkVersionText, _updateProgressBarUI, _additionalMessageUI, _button, _buttonLabel),
                   (OnButtonClicked))

namespace App {

using Common::LocaleType;

void AbstractUpdateScreen::Created() {
    _updateProgressBarUI.SetProgressValue(0);
    _button->SetShown(false);
}

void AbstractUpdateScreen::Started() {
    // The screen stays through scene loads, so whoever replaces it has to destroy it, as
    // ContentUpdater::TakeOver does.
    Owner().SurviveSceneLoads();
}

void AbstractUpdateScreen::ShowAdditionalMessage(const std::string& topKey, const std::string& bottomKey,
                                                 float mebibytes, bool pause) {
    _checkVersionText->SetShown(false);
    _additionalMessageUI.ShowAdditionalMessage(LocaleType(topKey).GetValue(),
                                               LocaleType(bottomKey).GetValue(), mebibytes);
}

Engine::Routine AbstractUpdateScreen::WaitForConfirm(std::string labelKey) {
    // Cleared before the button appears, so that a press left from an earlier question cannot end
    // this wait.
    _buttonClicked = false;
    _button->SetShown(true);
    _buttonLabel->SetText(LocaleType(labelKey).GetValue());
    co_yield Engine::While{[this] { return !_buttonClicked; }};
    co_yield Engine::Seconds{0.3f};
    // The derived page has to hide the button as well, which nothing here does after the press.
    ShowDownloadPage();
}

void AbstractUpdateScreen::SetProgressInfo(const ::Bundle::BundleUpdateProgressInfo& progress) {
    _updateProgressBarUI.SetProgressInfo(progress);
}

void AbstractUpdateScreen::Hide() {
    Owner().SetShown(false);
}

}
