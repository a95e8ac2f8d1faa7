#pragma once

#include "engine/base/Action.h"
#include "foundation/shared/Types.h"
#include "ui/popups/ClosablePopup.h"
#include "ui/widgets/TemplateRows.h"

#include <string>

namespace Engine {
class Button;
class Text;
}

namespace UI2 {

// Asks the player to confirm a price. Every caller builds a box of its own, and closes it when it has acted:
//
//     const auto box = BuyMessageBox::OnShow();
//     box->AddButton("500", PaymentType::Jewel)->Clicked.Add({this, &Shop::Buy});
//     box->OnSetMessage(title, message);
class BuyMessageBox final : public ClosablePopup {
public:
    static Engine::Ref<BuyMessageBox> OnShow();

    Engine::Action<> OnCloseButtonClick; // however it is closed

    // An empty message takes no room.
    void OnSetMessage(std::string title, std::string message);
    Engine::Ref<Engine::Button> AddButton(std::string price, Common::Types::PaymentType type);
    void Close() override;
    // Without sound or callback.
    void OnReqestDestroy();

protected:
    Manners GetManners() const override;

private:
    DESCRIBED_FIELDS(BuyMessageBox)

    Engine::Ref<Engine::Text> _titleField;
    Engine::Ref<Engine::Text> _messageField;
    Engine::Ref<Engine::Button> _button;

    TemplateRows<Engine::Button> _buttons;
};

}
