#pragma once

#include "engine/routine/Routine.h"
#include "foundation/events/EventComponent.h"
#include "foundation/shared/Types.h"
#include "online/player/CubeSlotRules.h"
#include "ui/loading/BusyPanel.h"

#include <optional>
#include <vector>

namespace Engine {
class Text;
}
namespace Events {
struct OnActiveCubeSlotParam;
struct OnActiveTutorialParam;
struct OnCompleteTutorialParam;
struct OnMakeCubeSlotParam;
struct OnOpenCubeSlotParam;
}
namespace UI2 {
class GroupBadge;
}

namespace UI2::Lobby::Battle {

class CubeSlot;

// The row of cube slots. It deals the player's pieces out to the empty slots, puts a dot on the slot that
// most needs the player, and crafts, starts and opens cubes through the lobby service.
class CubeSlotsView final : public Events::EventComponent {
public:
    const std::vector<Engine::Ref<CubeSlot>>& CubeSlots() const { return _cubeSlots; }
    // As shown: behind the player's true count while pieces are still flying in.
    int CubePieceCount() const { return _cubePieceCount; }
    void SetCubePieceCount(int count);

    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Created() override;
    void FrameStep() override;
    void Destroyed() override;

private:
    DESCRIBED_FIELDS(CubeSlotsView)

    using ConsumeGrade = Common::Types::ConsumeGrade;
    using Price = ::Lobby::CubeSlotRules::Price;

    void OnInitPlayerInfo();
    void Refresh();
    void OnActiveTutorial(const Events::OnActiveTutorialParam& lesson);
    void OnCompleteTutorial(const Events::OnCompleteTutorialParam& lesson);

    void Reload();
    int SlotThatNeedsThePlayer() const; // -1 for none
    void ShowBadge(int slot);
    void OnClickSlot(Engine::Ref<CubeSlot> slot);

    Engine::Routine Craft(Engine::Ref<CubeSlot> slot);
    void OnMakeCubeSlot(const Events::OnMakeCubeSlotParam& reply);
    void RevealGrade(Engine::Ref<CubeSlot> slot, ConsumeGrade grade);
    void FlyIntoSlot(Engine::Ref<CubeSlot> slot, ConsumeGrade grade);

    void ShowInfo(const ::Lobby::CubeSlotModel& slot);
    void OnActiveCubeSlot(const Events::OnActiveCubeSlotParam& reply);

    void Open(int slotIndex, const Price& price);
    void AskForJewels(int slotIndex, const Price& price);
    void SendOpen(int slotIndex, bool useJewel, bool useElixir);
    void OnOpenCubeSlot(const Events::OnOpenCubeSlotParam& reply);
    Engine::Routine GiveUpOnTheContents();
    void EndWaiting();

    std::vector<Engine::Ref<CubeSlot>> _cubeSlots;
    Engine::Ref<Engine::Text> _stockText;
    Engine::Ref<GroupBadge> _badge;
    Engine::Ref<Engine::SceneObject> _changeGradeCubeBase; // a crafted cube flies from here into its slot
    Engine::Ref<Engine::SceneObject> _elixirGaugeRt;       // lent to the popup

    bool _init = false;
    float pollTimer = 0;
    int _cubePieceCount = 0;
    int _badgeSlot = -1;
    std::optional<int> _tutorialId; // while the lesson on crafting runs

    Engine::Ref<CubeSlot> _slotInCrafting;     // one at a time
    std::optional<ConsumeGrade> _craftedGrade; // once the service has answered; Unknown for a refusal
    BusyPanel _busy;                           // from the press on a finished cube to its contents
    Engine::RoutineHandle _patience;
};

}
