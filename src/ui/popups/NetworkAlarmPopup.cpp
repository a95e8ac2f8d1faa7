#include "ui/popups/NetworkAlarmPopup.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Button.h"

DESCRIBE_COMPONENT(UI2::NetworkAlarmPopup, (UI2::ClosablePopup), (_okButton), ())

namespace UI2 {

void NetworkAlarmPopup::OnShow() {
    _okButton->Clicked.Add({this, &NetworkAlarmPopup::Close});
}

}
