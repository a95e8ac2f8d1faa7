#include "ui/popups/FinalMessage.h"

#include "app/services/bundle/RemoteBundleService.h"
#include "foundation/util/ApplicationUtility.h"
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

void ReportDamagedContent() {
    OpenFinalMessage(nullptr, "UI.RunErrors.CannotStart");
    Bundle::RemoteBundleService::ForgetLocalManifest();
}

}
