#include "ui/popups/ClosablePopup.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Button.h"
#include "ui/Widgets.h"
#include "ui/popups/CoveredTab.h"

DESCRIBE_COMPONENT(UI2::ClosablePopup, (UI2::PopupController), (_closeButton, _blackButton), (Close))

namespace UI2 {

void ClosablePopup::Created() {
    PopupController::Created();
    for (const auto& button : {_closeButton, _blackButton})
        if (button)
            button->Clicked.Add({this, &ClosablePopup::Close});
    _manners = GetManners();
    PlaySound(_manners.ShowSound);
    ShowCoveredScene(false);
}

void ClosablePopup::Close() {
    PlaySound(_manners.HideSound);
    Engine::SceneObject::Destroy(&Owner());
}

void ClosablePopup::Destroyed() {
    PopupController::Destroyed();
    ShowCoveredScene(true);
}

void ClosablePopup::ShowCoveredScene(bool show) const {
    if (_manners.CoveredScene)
        Lobby::ShowTab(*_manners.CoveredScene, show);
}

}
