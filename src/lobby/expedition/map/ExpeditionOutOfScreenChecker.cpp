/*
 * Decides for each point whether it lies within the viewport's width and moves those that do not
 * to the nearer edge. The test starts from the point's stored map position, not from where its
 * object stands now, so a parked point finds its way back.
 */
#include "lobby/expedition/map/ExpeditionOutOfScreenChecker.h"

#include "engine/ui/ScrollArea.h"

namespace UI2::Lobby::Expedition {

using namespace Engine;

ExpeditionOutOfScreenChecker::ExpeditionOutOfScreenChecker(
    const ScrollArea& map, const std::vector<Ref<ExpeditionPointView>>& pointViews,
    Ref<SceneObject> pointViewBase)
    : _viewport(map.Viewport()), _content(map.Content()), _pointViews(pointViews),
      _pointViewBase(pointViewBase) {}

void ExpeditionOutOfScreenChecker::UpdateDirection() const {
    for (const auto& point : _pointViews)
        Place(*point, DirectionOf(*point));
}

bool ExpeditionOutOfScreenChecker::IsOutOfScreen(int index) const {
    return DirectionOf(*_pointViews.at(index)) != Direction::Center;
}

ExpeditionPointView::Direction
ExpeditionOutOfScreenChecker::DirectionOf(const ExpeditionPointView& point) const {
    // Distance from the viewport's middle. With a width of 1000, a point at 700 and the content
    // shifted by -300 give 400, which is within 500 and so Center; with no shift, 700 is beyond it
    // and gives Right.
    const float onScreen = point.Position().x + _content->Transform.AnchoredPosition().x;
    if (std::abs(onScreen) <= _viewport->Transform.Size().x / 2)
        return Direction::Center;
    return onScreen < 0 ? Direction::Left : Direction::Right;
}

void ExpeditionOutOfScreenChecker::Place(ExpeditionPointView& point, Direction direction) const {
    const bool isParked = direction != Direction::Center;
    if (const Ref<SceneObject> parent = isParked ? _viewport : _pointViewBase;
        point.Owner().Parent() != parent)
        point.Owner().SetParent(parent, SceneObject::Keep::Local);

    Transform& place = point.Owner().Transform;
    const float side = !isParked ? 0.5f : direction == Direction::Left ? 0.f : 1.f;
    place.SetAnchors({side, place.AnchorMinimum().y}, {side, place.AnchorMaximum().y});
    place.SetPivot({side, place.Pivot().y});
    // A parked point needs no x offset, since its anchor and pivot already sit on the edge. Its y
    // adds the content's shift, because the viewport, now its parent, does not move with the
    // content.
    place.SetAnchoredPosition(
        isParked ? glm::vec2(0, point.Position().y + _content->Transform.AnchoredPosition().y)
                 : point.Position());
    point.SetDirection(direction);
}

}
