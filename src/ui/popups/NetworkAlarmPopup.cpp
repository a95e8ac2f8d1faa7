#include "ui/popups/NetworkAlarmPopup.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Button.h"
#include "ui/CreateFromAsset.h"
#include "ui/popups/BackButtonController.h"

DESCRIBE_COMPONENT(UI2::NetworkAlarmPopup, (UI2::PopupController), (_okButton), (Close))

namespace UI2 {

using namespace Engine;

Ref<NetworkAlarmPopup> NetworkAlarmPopup::Instance() {
    if (!_instance)
        _instance = CreateFromAsset<NetworkAlarmPopup>("ui2/battle:NetworkAlarmPopup");
    return _instance;
}

void NetworkAlarmPopup::OnShow() {
    _okButton->Clicked.Add({this, &NetworkAlarmPopup::Close});
    if (const Ref<BackButtonController> backKey = BackButtonController::Current())
        backKey->OnAddBack({this, &NetworkAlarmPopup::Close});
}

void NetworkAlarmPopup::Close() {
    if (const Ref<BackButtonController> backKey = BackButtonController::Current())
        backKey->OnRemoveBack({this, &NetworkAlarmPopup::Close});
    SceneObject::Destroy(&Owner());
}

}
