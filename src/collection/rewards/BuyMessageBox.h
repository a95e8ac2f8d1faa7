#pragma once

#include "collection/rewards/RewardCube.h"
#include "collection/rewards/RewardElement.h"
#include "engine/base/Action.h"
#include "foundation/shared/Types.h"
#include "ui/popups/ClosablePopup.h"
#include "ui/widgets/TemplateRows.h"

#include <string>

namespace Common::StaticData {
struct ExtraOrbInfo;
struct OrbInfo;
namespace Reward {
struct RewardInfo;
}
}

namespace Engine {
class Button;
class Text;
}

namespace UI2 {

class GachaLayout;
class RewardList;

// Asks the player to confirm a price. Every caller builds a box of its own, and closes it when it has acted:
//
//     const auto box = BuyMessageBox::OnShow();
//     box->AddButton("500", PaymentType::Jewel)->Clicked.Add({this, &Shop::Buy});
//     box->OnAddItem(RewardType::Gold, 1000);
//     box->OnSetMessage(title, message);
//
// Where the player would get less than that, because no more can be held or a card needs no more copies, the
// box says so below the message.
class BuyMessageBox final : public ClosablePopup {
public:
    static Engine::Ref<BuyMessageBox> OnShow();

    Engine::Action<> OnCloseButtonClick; // however it is closed

    // An empty message takes no room.
    void OnSetMessage(std::string title, std::string message);
    Engine::Ref<Engine::Button> AddButton(std::string price, Common::Types::PaymentType type);

    // What is bought; each adds to it.
    void OnAddItem(RewardElement::RewardType type, int amount);
    void OnAddPaybackJewel(int amount);
    void OnAddCube(const RewardCube& cube);
    // `overCount` more copies are surplus.
    void OnSetPellixReward(int cardId, int count, int overCount);
    // The cards that a cube is sure to hold; those that a product lets the player pick.
    void OnSetCardBackPlate(const Common::StaticData::OrbInfo* orbInfo, bool isFixed);
    void OnSetCardBackPlate(const Common::StaticData::Reward::RewardInfo* rewardInfo, bool isFixed,
                            bool interactTouch);
    // In place of all that: a cube, with the chances of its extra cards.
    void OnSetGachaCube(const Common::StaticData::ExtraOrbInfo* extraOrbInfo, const RewardCube& cube);

    void Close() override;
    // Without sound or callback.
    void OnReqestDestroy();

protected:
    Manners GetManners() const override;

private:
    DESCRIBED_FIELDS(BuyMessageBox)

    RewardList& ShownList();
    void TellLoss(const std::string& loss);

    Engine::Ref<Engine::Text> _titleField;
    Engine::Ref<Engine::Text> _messageField;
    Engine::Ref<Engine::Text> _lossField;
    Engine::Ref<Engine::Button> _button;
    Engine::Ref<RewardList> _rewardList;
    Engine::Ref<GachaLayout> _gachaLayout; // may be absent

    TemplateRows<Engine::Button> _buttons;
    std::string _losses; // a line each
};

}
