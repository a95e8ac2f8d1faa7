/*
 * Drives a content update from the check to the game manager. CheckAndUpdate runs OnCheckAndUpdate
 * as a routine: it resets the installed bundle manager, asks what is to be fetched, passes through
 * Download if the size is above zero, and ends in UpdateNextStep. A failed check ends in a message
 * box, while a failed download returns to the question with a retry button. The titles share one
 * static instance; a later component gives it its screen and box in Created and is then destroyed.
 */
#include "app/title/ContentUpdater.h"

#include "app/title/BundleUpdateController.h"
#include "engine/assets/Template.h"
#include "engine/device/Notifications.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Screen.h"
#include "online/platform/Linker.h"
#include "online/player/MyInfo.h"
#include "online/service/web/MessageBoxExtension.h"
#include "services/BundleManager.h"
#include "services/FPSRateTuner.h"
#include "services/analytics/AnalyticsMgr.h"
#include "services/bundle/RemoteBundleService.h"
#include "ui/popups/FinalMessage.h"
#include "ui/popups/MessageBox.h"

DESCRIBE_COMPONENT(App::ContentUpdater, (), (cdnUrl, preloadBundles, bundleUpdate, _messageBox), ())

namespace App {

using namespace Engine;
using Analytics::AnalyticsMgr;
using ::Bundle::RemoteBundleService;
using Lobby::MyInfo;
using Lobby::NewUserStep;

namespace {

constexpr const char* whyDownload = "UI.LobbyErrors.Additionalassets.Description";
constexpr const char* noRoom = "UI.RunErrors.DiskFull";
constexpr const char* noWriting = "UI.RunErrors.Storage";

// The text for an error that is the device's own; none for one of the network.
const char* DeviceFault(std::string_view error) {
    // A full disk is matched as a whole, other file errors by their beginning, so that any detail
    // after it does not matter.
    if (error == RemoteBundleService::DiskFull)
        return noRoom;
    return error.starts_with(RemoteBundleService::OtherFileError) ? noWriting : nullptr;
}

// The box comes from a bundle too, and so cannot be made while one is being opened.
Routine ReportAfterTheLoad() {
    co_yield NextFrame();
    UI2::ReportDamagedContent();
}

// `how` is "started" or "resumed".
void NoteOpeningNotification(std::string_view how) {
    if (const std::optional<std::string> data = Notifications().TakeOpening()) {
        AnalyticsMgr::LogEvent("NotiAwake", "Type", *data);
        Debug::FilterLog(
            "NOTI_CALLBACK",
            fmt::format("[{0}] The app was {0} by clicking a notification, callback.Data  {1} ", how, *data));
    }
}

}

void ContentUpdater::Created() {
    NoteOpeningNotification("started");
    if (_instance) {
        // The references have to be handed over before the newcomer's object is destroyed. The
        // rest of the set-up is skipped, as the first instance has done it.
        _instance->TakeOver(*this);
        return SceneObject::Destroy(&Owner());
    }
    _instance = this;
    FPSRateTuner::ToLow();
    Screen::SetMaySleep(false);
    const auto service = std::make_shared<RemoteBundleService>(preloadBundles, cdnUrl);
    // Connected before the install, so that damage reported from then on finds its listener.
    service->ContentDamaged.Add({this, &ContentUpdater::OnContentDamaged});
    BundleManager::Install(service);
    Owner().SurviveSceneLoads();
}

void ContentUpdater::Paused(bool paused) {
    if (!paused)
        NoteOpeningNotification("resumed");
}

void ContentUpdater::TakeOver(const ContentUpdater& newcomer) {
    // A routine still under way works on the old screen, so it is stopped before that screen is
    // destroyed. The old screen survives scene loads and would otherwise stay beside the new one.
    StopRoutines();
    if (bundleUpdate)
        SceneObject::Destroy(&bundleUpdate->Owner());
    bundleUpdate = newcomer.bundleUpdate;
    _messageBox = newcomer._messageBox;
}

void ContentUpdater::OnContentDamaged() {
    StartRoutine(ReportAfterTheLoad());
}

void ContentUpdater::CheckAndUpdate() {
    // Two updates at once would share one screen and one bundle manager, so the earlier one is
    // stopped first.
    StopRoutines();
    StartRoutine(OnCheckAndUpdate());
}

Routine ContentUpdater::OnCheckAndUpdate() {
    AnalyticsMgr::LogCheckStep("OnCheckAndUpdate");
    MyInfo::Instance()->CheckNewUserStep(NewUserStep::BeginBundleDownload);
    BundleManager::Installed()->Reset();
    // Without a screen there is nowhere to ask or to show progress: the run ends here, and
    // OnUpdateDone is not raised.
    if (!bundleUpdate) {
        Debug::LogError("[BundleManager.OnCheckAndUpdate] bundleUpdate is null");
        AnalyticsMgr::LogCheckError("ErrorChecker", "bundleUpdate", 0);
        co_return;
    }

    bundleUpdate->Owner().SetShown(true);
    std::string error, note;
    int64_t size = 0;
    // The result comes as error, size and note, in that order. The three locals live in the
    // routine's frame, so the references stay valid across the yield.
    co_yield BundleManager::Installed()->CheckUpdate(
        [&](const auto&... result) { std::tie(error, size, note) = std::tie(result...); });
    if (!error.empty()) {
        Debug::LogError("BundleUpdate Error : " + error);
        // Either box ends this run; only another CheckAndUpdate begins a new one.
        if (const char* fault = DeviceFault(error))
            UI2::OpenFinalMessage(_messageBox, fault);
        else
            UI2::MessageBoxExtension::OpenNetworkError(UI2::OrNewBox(_messageBox),
                                                       "UI.LobbyErrors.NetworkError", "");
        co_return;
    }

    Debug::LogFormat("Error : {0} Size : {1} Other : {2}", error, size, note);
    // With a size of 0 there is nothing to ask, and the update goes straight to its last step.
    if (size > 0)
        co_yield Download(size);
    UpdateNextStep();
}

// Asks first, and again after each failure, until all is there. Each retry checks anew: the host may have
// published other content meanwhile, and no longer has the old.
Routine ContentUpdater::Download(int64_t size) {
    // The factor is 1/1048576, so 5242880 bytes give 5. Retries go on showing this first size,
    // because the later checks hand on only their error.
    const float mebibytes = float(size) * 0x1p-20f;
    bundleUpdate->ShowAdditionalMessage("UI.LobbyErrors.Additionalassets", whyDownload, mebibytes, false);
    co_yield bundleUpdate->WaitForConfirm("UI.MessageBox.OK");
    for (bool isRetry = false;; isRetry = true) {
        bundleUpdate->HideAdditionalMessage();
        // Fresh in each round; a failure kept from the round before would block the retry.
        std::string error;
        // The first round relies on the check that OnCheckAndUpdate has just made.
        if (isRetry)
            co_yield BundleManager::Installed()->CheckUpdate(
                [&](const std::string& failure, int64_t, const std::string&) { error = failure; });
        // Skipped when the new check has failed, so that its error reaches the handling below.
        if (error.empty())
            co_yield BundleManager::Installed()->Update(
                [&](const ::Bundle::BundleUpdateProgressInfo& progress) {
                    bundleUpdate->SetProgressInfo(progress);
                    // Each report overwrites the error, so the last one decides whether the round
                    // has failed.
                    error = progress.Error;
                });
        if (error.empty())
            co_return;

        Debug::LogError("BundleUpdate Error : " + error);
        // A device fault's key is also the stem of its title: "UI.RunErrors.DiskFull" gives
        // "UI.RunErrors.DiskFull.Title". Both messages pass `pause`, as they interrupt a download
        // that was already confirmed.
        if (const char* fault = DeviceFault(error))
            bundleUpdate->ShowAdditionalMessage(fault + std::string(".Title"), fault, mebibytes, true);
        else
            bundleUpdate->ShowAdditionalMessage("UI.LobbyErrors.NetworkError", whyDownload, mebibytes, true);
        co_yield bundleUpdate->WaitForConfirm("UI.MessageBox.Retry");
    }
}

void ContentUpdater::UpdateNextStep() {
    AnalyticsMgr::LogCheckStep("UpdateNextStep");
    MyInfo::Instance()->CheckNewUserStep(NewUserStep::CompleteBundleDownload);
    // Comes before the listeners hear of the end and before the prefab is loaded through the
    // manager.
    BundleManager::Installed()->Init();
    Social::Linker::Instance();
    Debug::Log("Bundle Update Check Done!");
    OnUpdateDone();
    bundleUpdate->Hide();
    // A prefab that does not load is reported as damaged content, and no game manager is created.
    if (const auto gameManager = BundleManager::Load<Template>("prefab:GameManager"))
        Instantiate(gameManager);
    else
        UI2::ReportDamagedContent();
}

}
