#pragma once

#include "foundation/events/EventComponent.h"
#include "online/player/CubeSlotRules.h"

namespace Events {
struct OnActiveCubeSlotParam;
struct OnOpenCubeSlotParam;
}

namespace UI2::Lobby::Battle {

class CubeSlot;

// Beside the row of cube slots: acts on a tap on a cube. One whose timer is over is opened; of any other the
// popup comes, in which its timer is started, or the cube paid for and opened at once. What it held is shown
// by the lobby's OpenedCubes.
class CubeOpener final : public Events::EventComponent {
public:
    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(CubeOpener)

    using Price = ::Lobby::CubeSlotRules::Price;

    void OnClickCube(Engine::Ref<CubeSlot> slot);
    void ShowInfo(const ::Lobby::CubeSlotModel& slot);
    void OnActiveCubeSlot(const Events::OnActiveCubeSlotParam& reply);

    void Open(int slotIndex, const Price& price);
    void AskForJewels(int slotIndex, const Price& price);
    void SendOpen(int slotIndex, bool useJewel, bool useElixir);
    void OnOpenCubeSlot(const Events::OnOpenCubeSlotParam& reply);

    Engine::Ref<Engine::SceneObject> _elixirGaugeRt; // lent to the popup
};

}
