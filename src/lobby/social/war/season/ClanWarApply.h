#pragma once

#include "foundation/events/EventComponent.h"

namespace Events {
struct OnClanInfoParam;
}

namespace Lobby {
struct ClanInfoModel;
}

namespace UI2 {
class Tip;
}

namespace Social {

class ClanWarApplyNeedCondition;
class ClanWarTimer;

// The war page while the player is in no war: the way to apply, or why that cannot be done now.
class ClanWarApply final : public Events::EventComponent {
public:
    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(ClanWarApply)

    void Begin();
    void OnClanWarInfo();
    // Gives whether the clan can apply.
    bool OnSetApplyButton(const Lobby::ClanInfoModel* clan);
    void OnClanInfo(const Events::OnClanInfoParam& told);
    void OnEndTimer();
    void OpenTipMessage(bool isOpen);
    void OnApplyGrayButtonClick();

    Engine::Ref<Engine::SceneObject> _applyButton;
    Engine::Ref<Engine::SceneObject> _applyGrayButton;
    Engine::Ref<ClanWarTimer> _timer;
    Engine::Ref<ClanWarApplyNeedCondition> _needCondition;
    Engine::Ref<UI2::Tip> _notice;

    bool _isInApplyTime = false;
};

}
