#pragma once

#include "foundation/events/EventComponent.h"

namespace Events {
struct OnInitOutlineWallParam;
}

namespace Hud {

class ShotOutLine;

// Makes the frame that shows the field's edge while the player aims, as large as the walls stand.
class InGameShotOutlineManager final : public Events::EventComponent {
public:
    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Created() override;

private:
    void OnInitOutlineWall(const Events::OnInitOutlineWallParam& outline);

    Engine::Ref<ShotOutLine> _shotOutLine;
};

}
