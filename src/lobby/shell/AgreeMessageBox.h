#pragma once

#include "engine/base/Signal.h"
#include "ui/popups/PopupController.h"

namespace Engine {
class Toggle;
}

namespace UI2 {

class ButtonUI;
class WebViewController;

namespace Lobby {

// Asks a new player to accept the terms of service and the privacy policy. Declining ends the app. It stays
// until whoever opened it has the service's answer and closes it.
class AgreeMessageBox final : public PopupController {
public:
    // The acceptance is on its way to the service.
    Engine::Signal<> OnAgree;

    void Agree(); // also when the boxes are not ticked yet
    void DontAgree();
    void PolicyView();
    void TermsView();
    void Close();
    void Back() override; // asks whether to quit

protected:
    void Started() override;
    void Destroyed() override;

private:
    DESCRIBED_FIELDS(AgreeMessageBox)

    void CheckOn();
    void TickAll(bool on);
    void SendAgreement();

    std::vector<Engine::Ref<Engine::Toggle>> _agreeToggles;
    Engine::Ref<ButtonUI> _agreeButton;
    Engine::Ref<WebViewController> _policyWebView;
    Engine::Ref<WebViewController> _termsWebView;
    bool _isAgreeing = false;
};

}
}
