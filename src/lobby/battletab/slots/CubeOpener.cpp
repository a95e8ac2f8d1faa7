/*
 * Turns a click on a cube slot into a request to activate or open it, and handles the replies. A
 * cube that is over is opened at once; for any other a popup offers to activate it or to open it
 * at a price. Requests go out through the lobby handler, and their results come back as events to
 * OnActiveCubeSlot and OnOpenCubeSlot, which reload the slots or show why it failed. The component
 * needs a CubeSlotsView on the same object.
 */
#include "lobby/battletab/slots/CubeOpener.h"

#include "collection/rewards/BuyMessageBox.h"
#include "collection/rewards/NotEnoughJewels.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Button.h"
#include "foundation/events/lobby/CubeEvents.h"
#include "lobby/battletab/slots/CubeSlot.h"
#include "lobby/battletab/slots/CubeSlotInfoPopup.h"
#include "lobby/battletab/slots/CubeSlotsView.h"
#include "online/player/MyInfo.h"
#include "online/requests/families/CubeRequests.h"
#include "staticdata/records/SoundInfo.h"
#include "ui/Widgets.h"
#include "ui/tips/SystemMessage.h"

DESCRIBE_COMPONENT(UI2::Lobby::Battle::CubeOpener, (), (_elixirGaugeRt), ())

namespace UI2::Lobby::Battle {

using Common::StaticData::SoundInfo;
using Events::EventAttributeType;
using ::Lobby::AbstractLobbyHandler;
using ::Lobby::LobbyErrors;
using ::Lobby::MyInfo;

const Events::EventHandlers& CubeOpener::GetEventHandlers() const {
    // Static, so the table is built on the first call and shared by all instances.
    static const Events::EventHandlers handlers = {
        Events::Handler<&CubeOpener::OnActiveCubeSlot>(EventAttributeType::OnActiveCubeSlot),
        Events::Handler<&CubeOpener::OnOpenCubeSlot>(EventAttributeType::OnOpenCubeSlot),
    };
    return handlers;
}

void CubeOpener::Created() {
    Events::EventComponent::Created();
    Get<CubeSlotsView>()->OnClickCube.Add({this, &CubeOpener::OnClickCube});
}

void CubeOpener::OnClickCube(Engine::Ref<CubeSlot> slot) {
    const ::Lobby::CubeSlotModel cube = slot->Model();
    if (::Lobby::CubeSlotRules::IsOver(cube))
        Open(cube.SlotIndex, {});
    else
        ShowInfo(cube);
}

void CubeOpener::ShowInfo(const ::Lobby::CubeSlotModel& slot) {
    const auto popup = CubeSlotInfoPopup::Instance();
    // The callbacks run later, when the slot reference may no longer be valid, so they capture the
    // index by value.
    const int index = slot.SlotIndex;
    popup->OnClickActive = {this, [index] {
                                PlaySound(&SoundInfo::CommonButtonSfxPath);
                                AbstractLobbyHandler::Instance()->Cubes().ActiveCubeSlot(index);
                            }};
    popup->OnClickOpen = {this, [this, index](Price price) { Open(index, price); }};
    popup->Show(slot);
    // The reference is tested again after Show, and the gauge is lent only if the popup is still
    // there.
    if (popup)
        popup->BorrowElixirGauge(_elixirGaugeRt);
}

void CubeOpener::OnActiveCubeSlot(const Events::OnActiveCubeSlotParam& reply) {
    if (reply.ErrorCode == LobbyErrors::Success)
        Get<CubeSlotsView>()->Reload();
    else
        CubeSlotsView::ShowError(reply.ErrorCode);
}

void CubeOpener::Open(int slotIndex, const Price& price) {
    // Jewels need a confirmation first, and they take precedence if the price names elixir as
    // well. Elixir is sent without a further question.
    if (price.UseJewel)
        AskForJewels(slotIndex, price);
    else
        SendOpen(slotIndex, false, price.UseElixir);
}

void CubeOpener::AskForJewels(int slotIndex, const Price& price) {
    const auto box = BuyMessageBox::OnShow();
    // The text names the elixir still missing: a price of 10 with 7 in hand gives 3.
    box->OnSetMessage(Translate("UI.ElixirMatchErrors.NotEnoughJemWindow.Title"),
                      Translate("UI.LobbyErrors.NotEnoughCraftCoin.Description",
                                Translate("CraftInfo.TimeElixir"),
                                price.Elixir - MyInfo::Instance()->TimeElixir->Count));
    // The jewel price is copied, since the price reference need not outlive this call.
    const auto pay = [this, box, slotIndex, jewels = price.Jewels] {
        box->Close();
        // The balance is read when the button is pressed and not when the box opens, so jewels
        // gained or spent in between count. Holding exactly the price is enough.
        if (MyInfo::Instance()->NumericPlayerInfo()->Jewel < jewels)
            ShowNotEnoughJewels();
        else
            SendOpen(slotIndex, true, false);
    };
    box->AddButton(std::to_string(price.Jewels), Common::Types::PaymentType::Jewel)->Clicked.Add({this, pay});
}

void CubeOpener::SendOpen(int slotIndex, bool useJewel, bool useElixir) {
    PlaySound(&SoundInfo::CommonButtonSfxPath);
    AbstractLobbyHandler::Instance()->Cubes().OpenCubeSlot(slotIndex, useJewel, useElixir);
}

void CubeOpener::OnOpenCubeSlot(const Events::OnOpenCubeSlotParam& reply) {
    if (reply.ErrorCode == LobbyErrors::Success) {
        Get<CubeSlotsView>()->Reload();
    } else if (reply.ErrorCode == LobbyErrors::NotEnoughJewel) {
        // The same message as in AskForJewels, for a shortage that only the reply reveals.
        ShowNotEnoughJewels();
    } else if (reply.ErrorCode == LobbyErrors::NotDone && reply.CubeSlotModel != nullptr) {
        // The popup is built from the slot in the reply and not from the one on screen. A NotDone
        // reply without a slot falls through to the general error.
        SystemMessage::Show(Translate("UI.Craft.NotUnlockedYet"));
        ShowInfo(*reply.CubeSlotModel); // with the price of opening it now
    } else {
        CubeSlotsView::ShowError(reply.ErrorCode);
    }
}

}
