/*
 * Fills a purchase box piece by piece. The methods that add a reward reach the list through
 * ShownList, which makes it visible, and those that find that part of the purchase would be lost
 * add a line through TellLoss. A gacha cube takes another path: it hides the list and shows its
 * own layout instead. Closing runs the caller's callback once and then the popup's own closing,
 * while OnReqestDestroy skips both.
 */
#include "collection/rewards/BuyMessageBox.h"

#include "collection/cubes/CubeLooks.h"
#include "collection/cubes/GachaLayout.h"
#include "collection/rewards/RewardList.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Button.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Text.h"
#include "foundation/core/Debug.h"
#include "online/requests/Belongings.h"
#include "staticdata/records/SoundInfo.h"
#include "staticdata/records/lobby/RewardInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/CreateFromAsset.h"
#include "ui/UIStaticInfo.h"
#include "ui/Widgets.h"
#include "ui/buttons/ButtonUI.h"
#include "ui/buttons/ButtonUIIcon.h"

#include <utility>

DESCRIBE_COMPONENT(UI2::BuyMessageBox, (UI2::ClosablePopup),
                   (_titleField, _messageField, _lossField, _button, _rewardList, _gachaLayout), ())

namespace UI2 {

using namespace Engine;
using Common::StaticInfo::StaticInfoManager;

namespace {

// The cast keeps the number as it is, so the payment types from Gold to Cash must have the same
// values as their icons. A type outside that range gets Unknown.
ButtonUIIcon::IconType GetButtonUIIconType(Common::Types::PaymentType type) {
    using enum Common::Types::PaymentType;
    return type >= Gold && type <= Cash ? ButtonUIIcon::IconType(type) : ButtonUIIcon::IconType::Unknown;
}

using RewardType = RewardElement::RewardType;

// Everything but gold is named as jewels. That is enough, because RoomFor lets only these two
// types run short.
const char* NameOf(RewardType type) {
    return type == RewardType::Gold ? "UI.Shop.ProductType.Gold" : "UI.Shop.ProductType.Jem";
}

// A type without a limit gets the largest int, which is never less than an amount, so no loss is
// told for it.
int RoomFor(RewardType type) {
    return type == RewardType::Gold    ? ::Lobby::Belongings::Gold().Room()
           : type == RewardType::Jewel ? ::Lobby::Belongings::Jewels().Room()
                                       : INT32_MAX;
}

}

Ref<BuyMessageBox> BuyMessageBox::OnShow() {
    return CreateFromAsset<BuyMessageBox>("ui2/common:BuyMessageBox");
}

ClosablePopup::Manners BuyMessageBox::GetManners() const {
    return {.HideSound = &SoundInfo::CommonPopupHideSfxPath};
}

void BuyMessageBox::OnSetMessage(std::string title, std::string message) {
    SetLabel(_titleField, std::move(title));
    // Emptiness has to be tested before the next statement moves the text away.
    Show(_messageField, !message.empty());
    SetLabel(_messageField, std::move(message));
    Layout::Now(&Owner());
}

Ref<Button> BuyMessageBox::AddButton(std::string price, Common::Types::PaymentType type) {
    const Ref<Button> button = _buttons.Add(_button);
    button->Get<ButtonUI>()->OnSetText(std::move(price));
    button->Get<ButtonUIIcon>()->OnSetIcon(GetButtonUIIconType(type));
    return button;
}

RewardList& BuyMessageBox::ShownList() {
    Show(_rewardList, true);
    return *_rewardList;
}

void BuyMessageBox::OnAddItem(RewardElement::RewardType type, int amount) {
    RewardList& list = ShownList();
    // The list is visible by now even when the amount is zero or less; only the entry is left out.
    if (amount <= 0)
        return;
    list.OnSetData(type, amount);
    // With room for 300 and an amount of 1000 the message names both numbers. An amount that just
    // fits tells nothing.
    if (const int room = RoomFor(type); room < amount)
        TellLoss(Translate("UI.BuyProductWindow.NoRoom", Translate(NameOf(type)), room, amount));
}

void BuyMessageBox::OnAddPaybackJewel(int amount) {
    ShownList().OnSetPaybackJewel(amount);
}

void BuyMessageBox::OnAddCube(const RewardCube& cube) {
    ShownList().OnSetCubeData(cube);
}

void BuyMessageBox::OnSetPellixReward(int cardId, int count, int overCount) {
    // `count` leaves out the surplus, so the two are joined for the list and for the message.
    const int total = ::Lobby::Belongings::Sum(count, overCount);
    ShownList().OnSetPellixReward(cardId, total, 0); // nothing is paid before it is bought
    if (overCount > 0)
        TellLoss(Translate("UI.BuyProductWindow.Surplus", overCount, total,
                           ::Lobby::Belongings::GoldForSurplus(cardId, overCount)));
}

// Losses pile up: the first stands alone and each later one follows a line break, so a box that
// sells gold and cards can tell of both. The label is set to the whole text each time.
void BuyMessageBox::TellLoss(const std::string& loss) {
    _losses += (_losses.empty() ? "" : "\n") + loss;
    Show(_lossField, true);
    SetLabel(_lossField, _losses);
}

void BuyMessageBox::OnSetCardBackPlate(const Common::StaticData::OrbInfo* orbInfo, bool isFixed) {
    if (orbInfo == nullptr)
        return Debug::LogError("[BuyMessageBox] Invalid OrbInfo");
    using enum Common::Types::MonsterGrade;
    RewardList& list = ShownList();
    // One entry for each grade, from Legendary down; a grade of which no card is certain gets
    // none.
    for (const auto grade : {Legendary, Epic, Rare, Common})
        if (const int count = CubeLooks::CertainCount(*orbInfo, grade); count >= 1)
            list.OnSetCardBackPlate(UIStaticInfo::GetDisplayCountByCardAmount(count), grade, isFixed, count,
                                    0, true);
}

void BuyMessageBox::OnSetCardBackPlate(const Common::StaticData::Reward::RewardInfo* rewardInfo, bool isFixed,
                                       bool interactTouch) {
    if (rewardInfo == nullptr)
        return Debug::LogError("[BuyMessageBox] Invalid RewardInfo");
    const auto& tables = StaticInfoManager::Instance();
    const auto choice = tables.SelectCardInfo()[rewardInfo->SelectCardId];
    if (!choice)
        return Debug::LogError("[BuyMessageBox] Invalid SelectCardInfo");
    // Leaves before the list is shown, and before front(), which needs at least one element.
    if (choice->Reward.empty())
        return;
    // The first card stands for the whole choice: its grade and its count are used for all.
    // Picking 2 cards of 10 copies each gives 20.
    const auto& first = choice->Reward.front();
    ShownList().OnSetCardBackPlate(choice->SelectCount, tables.GetCardGrade(first.CardId), isFixed,
                                   choice->SelectCount * first.Count, rewardInfo->SelectCardId,
                                   interactTouch);
}

void BuyMessageBox::OnSetGachaCube(const Common::StaticData::ExtraOrbInfo* extraOrbInfo,
                                   const RewardCube& cube) {
    if (extraOrbInfo == nullptr)
        return Debug::LogError("[BuyMessageBox] Invalid extraOrbInfo");
    // Without the layout the list is left as it was, so this test must come before the list is
    // hidden.
    if (!_gachaLayout)
        return;
    Show(_rewardList, false);
    Show(_gachaLayout, true);
    _gachaLayout->OnSetGachaData(extraOrbInfo);
    _gachaLayout->OnSetCubeData(cube);
}

void BuyMessageBox::Close() {
    // The callback is taken out before it runs, so closing again, even from within the callback,
    // does not run it twice.
    std::exchange(OnCloseButtonClick, nullptr)();
    ClosablePopup::Close();
}

void BuyMessageBox::OnReqestDestroy() {
    SceneObject::Destroy(&Owner());
}

}
