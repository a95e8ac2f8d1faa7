#pragma once

#include "app/title/AdditionalMessageUI.h"
#include "app/title/UpdateProgressBarUI.h"
#include "engine/routine/Routine.h"
#include "engine/scene/Component.h"
#include "services/bundle/BundleUpdateProgressInfo.h"

namespace App {

// What every update screen has: a line while the check runs, a question with one button, and a progress bar.
class AbstractUpdateScreen : public Engine::Component {
public:
    // With `pause`, the question interrupts a download.
    virtual void ShowAdditionalMessage(const std::string& topKey, const std::string& bottomKey,
                                       float mebibytes, bool pause);
    virtual void HideAdditionalMessage() { _additionalMessageUI.HideAdditionalMessage(); }
    // Shows the button, and ends a moment after it was pressed, with the download's page in view.
    Engine::Routine WaitForConfirm(std::string labelKey);
    virtual void SetProgressInfo(const ::Bundle::BundleUpdateProgressInfo& progress);
    void Hide();

    void OnButtonClicked() { _buttonClicked = true; }

protected:
    void Created() override;
    void Started() override;
    virtual void ShowDownloadPage() = 0;

    Engine::Ref<Engine::SceneObject> _checkVersionText;
    UpdateProgressBarUI _updateProgressBarUI;
    Engine::Ref<Engine::SceneObject> _button;

private:
    DESCRIBED_FIELDS(AbstractUpdateScreen)

    AdditionalMessageUI _additionalMessageUI;
    Engine::Ref<Engine::Text> _buttonLabel;
    bool _buttonClicked = false;
};

}
