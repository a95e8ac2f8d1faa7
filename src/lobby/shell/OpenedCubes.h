#pragma once

#include "engine/routine/Routine.h"
#include "foundation/events/EventComponent.h"
#include "foundation/events/lobby/CubeEvents.h"

namespace UI2::Lobby {

// Shows what an opened cube held, wherever it came from: a slot, a reward, the shop or the mail. A cube waits
// until the one that is being crafted has its grade.
class OpenedCubes final : public Events::EventComponent {
public:
    using CardList = std::vector<std::shared_ptr<::Lobby::MonsterPellixModel>>;

    // Splits the largest piles until there are so many, for a cube that would look poor with fewer.
    static CardList SplitMaximumModels(CardList cards, int minimumCount);

    const Events::EventHandlers& GetEventHandlers() const override;

private:
    void OnInitPlayerInfo();
    void OnOpenCubeSlot(const Events::OnOpenCubeSlotParam& slot);
    void OnOpenCube(const Events::OnOpenCubeParam& cube);
    Engine::Routine ShowCube(Events::OnOpenCubeParam cube);

    bool _isCraftCube = false; // the next cube comes from a slot
};

}
