#pragma once

#include "ui/popups/PopupController.h"

#include <optional>
#include <string>

namespace Common::StaticData {
struct SoundInfo;
}
namespace Engine {
class Button;
}

namespace UI2 {

namespace Lobby {
enum class SceneName : int;
}

// A popup that its close button, its shade and the back key close. Its template names the two buttons.
class ClosablePopup : public PopupController {
public:
    // Whoever overrides it calls this one last.
    virtual void Close();
    void Back() override { Close(); }

protected:
    using SoundInfo = Common::StaticData::SoundInfo;

    struct Manners {
        std::string SoundInfo::* ShowSound = nullptr; // none is silence
        std::string SoundInfo::* HideSound = nullptr;
        std::optional<Lobby::SceneName> CoveredScene; // the tab that is not drawn while the popup is open
    };
    virtual Manners GetManners() const { return {}; }

    void Created() override;
    void Destroyed() override;

private:
    DESCRIBED_FIELDS(ClosablePopup)

    void ShowCoveredScene(bool show) const;

    Engine::Ref<Engine::Button> _closeButton; // either may be absent
    Engine::Ref<Engine::Button> _blackButton;
    Manners _manners;
};

}
