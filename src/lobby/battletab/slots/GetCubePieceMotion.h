#pragma once

#include "engine/routine/Routine.h"
#include "foundation/events/EventComponent.h"

#include <vector>

namespace Events {
struct OnChangeCubePieceCountParam;
}

namespace UI2::Lobby::Battle {

class CubeSlotsView;

// Tells the row of slots how many pieces the player has. Pieces that were gained first burst out near the top
// of the screen and fly into the slots, one by one.
class GetCubePieceMotion final : public Events::EventComponent {
public:
    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Destroyed() override;

private:
    DESCRIBED_FIELDS(GetCubePieceMotion)

    using Object = Engine::Ref<Engine::SceneObject>;

    void OnInitPlayerInfo();
    void OnChangeCubePieceCount(const Events::OnChangeCubePieceCountParam* change);
    void ShowChange();

    Engine::Routine Play(int delta);
    Object Burst(Object canvas, int number) const;
    // Of each of so many more pieces.
    std::vector<Object> TargetsOf(int delta) const;
    void Arrive(Object icon, Object target);

    Engine::Ref<CubeSlotsView> _cubeSlotsView;
    std::vector<Object> _cubePieceTrs; // one for each slot, and a last one for what no slot holds

    bool _init = false;
    bool _isHeldBack = false; // a change came before the lobby was open
    std::vector<Object> _canvases;
};

}
