#pragma once

#include "engine/base/Signal.h"
#include "ui/popups/PopupController.h"

namespace Engine {
class Toggle;
}

namespace UI2 {

class ButtonUI;

namespace Lobby {

// Asks a new player to accept the terms of service and the privacy policy. Declining ends the app. It stays
// until whoever opened it has the service's answer and closes it.
class AgreeMessageBox final : public PopupController {
public:
    // The acceptance is on its way to the service.
    Engine::Signal<> OnAgree;

    void Agree(); // also when the boxes are not ticked yet
    void DontAgree();
    // In the phone's browser.
    void PolicyView();
    void TermsView();
    void Close();

protected:
    void Started() override;

private:
    DESCRIBED_FIELDS(AgreeMessageBox)

    void CheckOn();
    void TickAll(bool on);
    void SendAgreement();
    void ShowPage(const std::string& path) const;

    std::vector<Engine::Ref<Engine::Toggle>> _agreeToggles;
    Engine::Ref<ButtonUI> _agreeButton;
    std::string _webSite;
    bool _isAgreeing = false;
};

}
}
