#pragma once

#include "lobby/expedition/map/ExpeditionPointView.h"

namespace Engine {
class ScrollArea;
}

namespace UI2::Lobby::Expedition {

// Parks the points that are out of sight at the edge of the screen, each at its own height.
class ExpeditionOutOfScreenChecker {
public:
    ExpeditionOutOfScreenChecker(const Engine::ScrollArea& map,
                                 const std::vector<Engine::Ref<ExpeditionPointView>>& pointViews,
                                 Engine::Ref<Engine::SceneObject> pointViewBase);

    void UpdateDirection() const;
    bool IsOutOfScreen(int index) const;

private:
    using Direction = ExpeditionPointView::Direction;

    Direction DirectionOf(const ExpeditionPointView& point) const;
    void Place(ExpeditionPointView& point, Direction direction) const;

    Engine::Ref<Engine::SceneObject> _viewport;
    Engine::Ref<Engine::SceneObject> _content;
    const std::vector<Engine::Ref<ExpeditionPointView>>& _pointViews; // the view's own, which may grow
    Engine::Ref<Engine::SceneObject> _pointViewBase;
};

}
