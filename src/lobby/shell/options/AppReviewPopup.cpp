/*
 * Runs a short dialogue in one popup, whose texts ShowStep swaps while _step decides what the
 * buttons do. Enjoying leads to Rating on yes and to Thanks, with a feedback popup, on no. Leaving
 * by Skip is reported to RateAppManager, and so is going to the store; the popup then closes.
 */
#include "lobby/shell/options/AppReviewPopup.h"

#include "engine/device/Device.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "lobby/shell/options/FeedbackPopup.h"
#include "online/platform/RateAppManager.h"
#include "services/AppSettings.h"
#include "ui/CreateFromAsset.h"
#include "ui/Widgets.h"
#include "ui/buttons/UIButton.h"

DESCRIBE_COMPONENT(UI2::Lobby::AppReviewPopup, (UI2::PopupController),
                   (_descriptionText, _noButton, _yesButton), (Yes, No))

namespace UI2::Lobby {

namespace RateAppManager = ::Lobby::RateAppManager;

namespace {

// On platforms other than these two no page opens.
void OpenStorePage() {
    Engine::IDevice& device = Engine::Device();
    if (device.Facts().Platform == Engine::PlatformKind::Android)
        device.OpenInBrowser(App::AppSettings::Current().AndroidStorePage);
    else if (device.Facts().Platform == Engine::PlatformKind::IPhone)
        device.OpenInBrowser(App::AppSettings::Current().IPhoneStorePage);
}

}

void AppReviewPopup::Created() {
    PopupController::Created();
    ShowStep(Step::Enjoying, "Desc", "NO", "OK");
}

// Without `no` there is only the other button.
void AppReviewPopup::ShowStep(Step step, const char* question, const char* no, const char* yes) {
    // The arguments are the ends of text keys: "OK.Desc" becomes "UI.AppstorePopupWindow.OK.Desc".
    const std::string key = "UI.AppstorePopupWindow.";
    _step = step;
    SetLabel(_descriptionText, Translate(key + question));
    SetLabel(_yesButton->Owner().GetFromChildren<Engine::Text>(), Translate(key + yes));
    Show(_noButton, no != nullptr);
    if (no != nullptr)
        SetLabel(_noButton->Owner().GetFromChildren<Engine::Text>(), Translate(key + no));
}

void AppReviewPopup::Yes() {
    if (_step == Step::Enjoying)
        return ShowStep(Step::Rating, "OK.Desc", "NextTime", "OK.Move");
    if (_step == Step::Rating) {
        RateAppManager::OnMoveToStore();
        OpenStorePage();
    }
    // Thanks comes straight here, so closing it reports nothing.
    Close();
}

// Thanks has no such button, so the other branch means "next time" at Rating.
void AppReviewPopup::No() {
    if (_step == Step::Enjoying)
        AskForFeedback();
    else
        Skip();
}

void AppReviewPopup::AskForFeedback() {
    // Cancelling the feedback counts as a skip and closes this popup too, which has meanwhile
    // moved on to Thanks.
    CreateFromAsset<FeedbackPopup>("ui2/common:FeedbackPopup")->OnCanceled.Add({this, &AppReviewPopup::Skip});
    ShowStep(Step::Thanks, "End.Desc", nullptr, "End.Close");
}

void AppReviewPopup::Back() {
    // At Thanks the player has already answered, so going back is not reported as a skip.
    if (_step == Step::Thanks)
        Close();
    else
        Skip();
}

void AppReviewPopup::Skip() {
    RateAppManager::OnSkip();
    Close();
}

void AppReviewPopup::Close() {
    Engine::SceneObject::Destroy(&Owner());
}

}
