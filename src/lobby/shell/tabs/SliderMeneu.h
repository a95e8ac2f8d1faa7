#pragma once

#include "foundation/events/EventComponent.h"

#include <glm/vec2.hpp>

namespace UI2::Lobby {

class BottomMenu;

// On the lobby's root: the tabs follow a finger that moves sideways. Let go, they settle on the neighbour or
// spring back.
class SliderMeneu final : public Events::EventComponent {
public:
    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void FrameStep() override;
    void Destroyed() override;

private:
    DESCRIBED_FIELDS(SliderMeneu)

    void OnInitPlayerInfo() { _isInit = true; }
    void Follow();
    void Settle();
    void ShowNeighbours(bool show);
    glm::vec2 Way() const; // of the finger since the press, in layout units
    float Travel() const;  // the same sideways, in the world

    Engine::Ref<BottomMenu> _bottomMenu;
    float _deltaValue = 10; // layout units of the finger for a unit of the world

    bool _isInit = false;
    bool _isMouseDown = false;
    bool _isMove = false;
    glm::vec2 _pressPoint{0};
};

}
