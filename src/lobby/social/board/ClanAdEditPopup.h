#pragma once

#include "engine/base/Action.h"
#include "lobby/social/AbstractPopup.h"
#include "online/service/models/DefaultResponseModel.h"

namespace Engine {
class Text;
class TextField;
}

namespace Social {

class ClanAdDetailPopupView;

// Where a leader writes an advertisement, and pays for it in jewels.
class ClanAdEditPopup final : public UI2::SinglePopup<ClanAdEditPopup, AbstractPopup> {
public:
    static constexpr auto AssetPath = "ui2/clan:ClanAdEditPopup";

    // Tells anybody else why they may not. The callback runs when the player leaves for the shop.
    static void Show(Engine::Action<> notEnoughJewelCallback = nullptr);

protected:
    void Created() override;
    void FrameStep() override;

private:
    DESCRIBED_FIELDS(ClanAdEditPopup)

    void ShowLengths();
    void Publish();
    void OnAnswered(const Lobby::DefaultResponseModel& reply);
    void LeaveForShop();

    Engine::Ref<Engine::SceneObject> _contentRt; // makes room for the keyboard
    Engine::Ref<ClanAdDetailPopupView> _view;
    Engine::Ref<Engine::TextField> _title;
    Engine::Ref<Engine::TextField> _description;
    Engine::Ref<Engine::Text> _titleLength;
    Engine::Ref<Engine::Text> _descLength;
    Engine::Ref<Engine::Text> _price;

    Engine::Action<> _notEnoughJewelCallback;
};

}
