#pragma once

#include "foundation/events/EventComponent.h"
#include "lobby/social/AbstractPopup.h"

namespace Events {
struct OnCreateOrUpdateClanParam;
}

namespace Lobby {
struct ClanModel;
}

namespace Social {

class ClanInputView;

// Where a leader changes the clan's card. It stays open until a change has been accepted.
class ClanSettingPopup final : public Events::WithEvents<UI2::SinglePopup<ClanSettingPopup, AbstractPopup>> {
public:
    static constexpr auto AssetPath = "ui2/clan:ClanSettingPopup";

    void OnShow(const Lobby::ClanModel& info);

    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(ClanSettingPopup)

    void Submit();
    void OnUpdateClan(const Events::OnCreateOrUpdateClanParam& result);

    Engine::Ref<ClanInputView> _input;
};

}
