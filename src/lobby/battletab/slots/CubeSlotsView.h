#pragma once

#include "engine/base/Signal.h"
#include "engine/routine/Routine.h"
#include "foundation/events/EventComponent.h"
#include "foundation/shared/Types.h"

#include <optional>
#include <vector>

namespace Engine {
class Text;
}
namespace Events {
struct OnMakeCubeSlotParam;
}
namespace Lobby {
enum class LobbyErrors : int;
}
namespace UI2 {
class GroupBadge;
}

namespace UI2::Lobby::Battle {

class CubeSlot;

// The row of cube slots. It deals the player's pieces out to the empty slots, puts a dot on the slot that
// most needs the player, and crafts cubes. What a tap on a cube does is the CubeOpener's.
class CubeSlotsView final : public Events::EventComponent {
public:
    Engine::Signal<Engine::Ref<CubeSlot>> OnClickCube;

    const std::vector<Engine::Ref<CubeSlot>>& CubeSlots() const { return _cubeSlots; }
    // As shown: behind the player's true count while pieces are still flying in.
    int CubePieceCount() const { return _cubePieceCount; }
    void SetCubePieceCount(int count);
    // After a change of the player's slots.
    void Reload();
    static void ShowError(::Lobby::LobbyErrors code);

    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Created() override;
    void FrameStep() override;
    void Destroyed() override;

private:
    DESCRIBED_FIELDS(CubeSlotsView)

    using ConsumeGrade = Common::Types::ConsumeGrade;

    void OnInitPlayerInfo();
    void Refresh();

    int SlotThatNeedsThePlayer() const; // -1 for none
    void ShowBadge(int slot);
    void OnClickSlot(Engine::Ref<CubeSlot> slot);

    Engine::Routine Craft(Engine::Ref<CubeSlot> slot);
    void OnMakeCubeSlot(const Events::OnMakeCubeSlotParam& reply);
    void RevealGrade(Engine::Ref<CubeSlot> slot, ConsumeGrade grade);
    void FlyIntoSlot(Engine::Ref<CubeSlot> slot, ConsumeGrade grade);

    std::vector<Engine::Ref<CubeSlot>> _cubeSlots;
    Engine::Ref<Engine::Text> _stockText;
    Engine::Ref<GroupBadge> _badge;
    Engine::Ref<Engine::SceneObject> _changeGradeCubeBase; // a crafted cube flies from here into its slot

    bool _init = false;
    float pollTimer = 0;
    int _cubePieceCount = 0;
    int _badgeSlot = -1;

    Engine::Ref<CubeSlot> _slotInCrafting;     // one at a time
    std::optional<ConsumeGrade> _craftedGrade; // once the service has answered; Unknown for a refusal
};

}
