/*
 * Lines up children along one axis, 0 for rows and 1 for columns, and treats the other axis apart.
 * NeedOf says what each child takes before sharing, Preferred adds that up, and Arrange hands out
 * what the room has beyond it. Both use the same needs, so a line as long as it prefers has
 * nothing left to share.
 */
#include "engine/ui/LineLayout.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"

#include <algorithm>

DESCRIBE_COMPONENT(Engine::LineLayout, (Engine::LayoutGroup), (_spacing, _stretch, _spread), (), PlainNames())
DESCRIBE_COMPONENT(Engine::RowLayout, (Engine::LineLayout), (), ())
DESCRIBE_COMPONENT(Engine::ColumnLayout, (Engine::LineLayout), (), ())

namespace Engine {

void LineLayout::SetSpacing(float spacing) {
    _spacing = spacing;
    Owner().NoteChange();
}
void LineLayout::SetStretch(bool stretch) {
    _stretch = stretch;
    Owner().NoteChange();
}

// What a child needs before any room is shared out. One that takes a share, or is stretched, must not count
// with what it was given last time, or it could never become smaller again.
float LineLayout::NeedOf(const SceneObject& child, int axis) const {
    if (axis != _direction && _stretch)
        return axis == 0 ? Layout::PreferredWidth(child) : Layout::PreferredHeight(child);
    if (axis != _direction || ShareOf(child) <= 0)
        return SizeOf(child, axis);
    const Ref<LayoutElement> element = child.Get<LayoutElement>();
    // A size named by the LayoutElement is the least that a sharing child gets; without one it
    // starts from 0.
    return element ? std::max(element->Preferred()[axis], 0.f) : 0;
}

float LineLayout::Preferred(int axis) const {
    const std::vector<SceneObject*> members = Members();
    float length = 0;
    for (const SceneObject* child : members) {
        const float size = NeedOf(*child, axis);
        // Along the line sizes add up; across it the largest child decides.
        length = axis == _direction ? length + size : std::max(length, size);
    }
    if (axis == _direction && !members.empty())
        length += _spacing * static_cast<float>(members.size() - 1);
    return length + PaddingAlong(axis);
}

float LineLayout::ShareOf(const SceneObject& child) const {
    const Ref<LayoutElement> element = child.Get<LayoutElement>();
    const float share = element ? element->Share() : 0;
    // Spreading gives one part to those that name none; a share of their own stays as it is.
    return share == 0 && _spread ? 1 : share;
}

void LineLayout::Arrange(int axis) {
    const std::vector<SceneObject*> members = Members();
    if (axis != _direction) {
        for (SceneObject* child : members) {
            const float size = _stretch ? RoomAlong(axis) : SizeOf(*child, axis);
            Place(*child, axis, StartAlong(axis, size), size);
        }
        return;
    }

    float shares = 0;
    for (const SceneObject* child : members)
        shares += ShareOf(*child);
    const float needed = Preferred(axis) - PaddingAlong(axis);
    // Never below 0: children that need more than the room are not made smaller but stick out.
    const float left = std::max(RoomAlong(axis) - needed, 0.f);
    // When anybody takes a share, the line fills the room and alignment has nothing to move. Room
    // 270, spacing 10 and three children, one needing 50 and two with shares 1 and 3, need 70; the
    // 200 left become 50 and 150.
    float place = StartAlong(axis, shares > 0 ? needed + left : needed);
    for (SceneObject* child : members) {
        const float size = NeedOf(*child, axis) + (shares > 0 ? left * ShareOf(*child) / shares : 0);
        Place(*child, axis, place, size);
        place += size + _spacing;
    }
}

}
