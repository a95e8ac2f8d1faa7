#include "ui/popups/FinalMessage.h"

#include "engine/device/SettingsStore.h"
#include "foundation/util/ApplicationUtility.h"
#include "services/bundle/RemoteBundleService.h"
#include "staticdata/locale/LocaleManager.h"
#include "staticdata/locale/Localizing.h"
#include "ui/popups/MessageBox.h"

namespace UI2 {

using Engine::Ref;
using Foundation::ApplicationUtility::Quit;

Ref<MessageBox> OrNewBox(Ref<MessageBox> box) {
    return box ? box : MessageBox::Instance();
}

void OpenFinalMessage(Ref<MessageBox> box, const char* textKey, const Engine::Action<>& onOk) {
    const Common::Localizing& texts = Common::Localizing::Instance();
    const auto confirm = [onOk] {
        onOk();
        Quit();
    };
    box = OrNewBox(box);
    box->Open("", texts.GetValue(textKey));
    box->AddButton(texts.GetValue(texts.MessageBox_OK), confirm, UIButton::ColorType::Blue);
    box->OnCloseButtonClick.Add(&Quit);
}

void ReportUnsaved() {
    const bool isFull = Engine::SettingsStore::Shared().IsDeviceFull();
    const auto box = MessageBox::Instance();
    box->Owner().SurviveSceneLoads(); // or the player goes on, as soon as the service leads elsewhere
    OpenFinalMessage(box, isFull ? "UI.RunErrors.DiskFull" : "UI.RunErrors.Storage");
    box->FloatOnTop();
}

void ReportDamagedContent() {
    static Ref<MessageBox> box;
    if (!box) {
        constexpr const char* textKey = "UI.RunErrors.CannotStart";
        auto& texts = Common::Locale::LocaleManager::Instance();
        if (texts.Get(textKey) == textKey) // the texts themselves are what is damaged
            texts.InitBuiltIn(texts.GetCurrentLocale());
        box = MessageBox::Instance();
        box->Owner().SurviveSceneLoads(); // damage mostly shows in the middle of a change of scenes
        box->FloatOnTop();
        OpenFinalMessage(box, textKey);
    }
    ::Bundle::RemoteBundleService::ForgetLocalManifest();
}

}
