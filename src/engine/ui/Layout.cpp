/*
 * Sizes and places objects from the top down, first all widths, then all heights. For each object
 * a ContentFit sets its own size, then its group places the children, then the children get their
 * turn. Groups note their size and change count when both passes are done, which lets CatchUp pass
 * over them later. The protected methods of LayoutGroup are the tools with which rows, columns and
 * grids measure and place their members.
 */
#include "engine/ui/Layout.h"

#include "engine/reflect/ValueForms.h"
#include "engine/scene/SceneObject.h"

#include <fmt/format.h>

#include <algorithm>

template <>
struct Engine::TextForm<Engine::Insets> {
    // The text has the order of the fields, Left, Bottom, Right, Top, and Write has to keep to it.
    static void Read(Insets& value, std::string_view text) {
        float numbers[4];
        ParseNumbers(text, numbers, 4);
        value = {numbers[0], numbers[1], numbers[2], numbers[3]};
    }
    static std::string Write(const Insets& value) {
        return fmt::format("{} {} {} {}", value.Left, value.Bottom, value.Right, value.Top);
    }
};

DESCRIBE_ENUM(Engine::LayoutGroup::Corner, (UpperLeft, UpperCentre, UpperRight, MiddleLeft, Centre,
                                            MiddleRight, LowerLeft, LowerCentre, LowerRight))
DESCRIBE_COMPONENT(Engine::LayoutElement, (), (_preferredWidth, _preferredHeight, _share, _ignored), (),
                   PlainNames())
DESCRIBE_COMPONENT(Engine::ContentFit, (), (_width, _height, _widest), (), PlainNames())
DESCRIBE_COMPONENT(Engine::LayoutGroup, (), (_padding, _align), (), PlainNames())

namespace Engine {
namespace {

// What the content alone asks for; below 0 when there is none.
float ContentSize(const SceneObject& object, int axis) {
    // Starts below 0 so that content which asks for 0 still counts as content. With several
    // contents on one object the largest wins.
    float size = -1;
    for (const auto& component : object.Components())
        if (const auto* content = dynamic_cast<const ILayoutContent*>(component.get());
            content && component->IsEnabled())
            size = std::max(size, axis == 0 ? content->PreferredWidth() : content->PreferredHeight());
    return size;
}

float Preferred(const SceneObject& object, int axis) {
    if (const Ref<LayoutElement> element = object.Get<LayoutElement>(); element && element->IsEnabled())
        if (element->Preferred()[axis] >= 0)
            return element->Preferred()[axis];
    const float content = ContentSize(object, axis);
    return content >= 0 ? content : object.Transform.Size()[axis];
}

bool Fits(const ContentFit& fit, int axis) {
    return fit.IsEnabled() && (axis == 0 ? fit.FitsWidth() : fit.FitsHeight());
}

float FittedSize(const SceneObject& object, const ContentFit& fit, int axis) {
    const float size = Preferred(object, axis);
    // Only the width has a limit. As it is set in the first pass, the height asked for in the
    // second is that of the limited width.
    return axis == 0 && fit.WidestWidth() > 0 ? std::min(size, fit.WidestWidth()) : size;
}

void SetSize(Transform& transform, int axis, float size) {
    glm::vec2 whole = transform.Size();
    if (whole[axis] == size)
        return;
    whole[axis] = size;
    transform.SetSize(whole);
}

enum class Groups { All, Changed };

void Arrange(SceneObject& object, int axis, Groups which, std::vector<LayoutGroup*>& arranged) {
    // The group is only remembered in the loop and arranged after it. So it sees the size that a
    // ContentFit has set, whichever of the two components comes first. Of several enabled groups
    // the last one counts.
    LayoutGroup* group = nullptr;
    for (const auto& component : object.Components()) {
        if (!object.Transform.HasRectangle())
            break; // it only holds others together
        if (const auto* fit = dynamic_cast<const ContentFit*>(component.get()); fit && Fits(*fit, axis))
            SetSize(object.Transform, axis, FittedSize(object, *fit, axis));
        else if (auto* found = dynamic_cast<LayoutGroup*>(component.get()); found && found->IsEnabled())
            group = found;
    }
    if (group != nullptr) {
        // Returns before the children too: a settled group vouches for everything below it.
        if (which == Groups::Changed && group->IsSettled())
            return;
        group->Arrange(axis);
        arranged.push_back(group);
    }
    // Comes after the group's own turn, because a child that is a group itself needs the size it
    // has just been given.
    for (const auto& child : object.ChildList())
        if (child->IsShown())
            Arrange(*child, axis, which, arranged);
}

// Widths come first: the height of a text depends on them.
void LayOut(SceneObject& object, Groups which) {
    std::vector<LayoutGroup*> arranged;
    Arrange(object, 0, which, arranged);
    Arrange(object, 1, which, arranged);
    // Must wait for both passes. A group settled after the widths would be passed over in the
    // second pass, and its heights would stay as they were. Most groups are in the list twice,
    // which does no harm.
    for (LayoutGroup* group : arranged)
        group->Settle();
}

}

void Layout::Now(Ref<SceneObject> object) {
    if (object)
        LayOut(*object, Groups::All);
}

void Layout::CatchUp(SceneObject& object) {
    LayOut(object, Groups::Changed);
}

float Layout::PreferredWidth(const SceneObject& object) {
    return Preferred(object, 0);
}
float Layout::PreferredHeight(const SceneObject& object) {
    return Preferred(object, 1);
}

void LayoutElement::SetPreferredHeight(float height) {
    _preferredHeight = height;
    Owner().NoteChange();
}
void LayoutElement::SetShare(float parts) {
    _share = parts;
    Owner().NoteChange();
}
void LayoutElement::SetIgnored(bool ignored) {
    _ignored = ignored;
    Owner().NoteChange();
}

void ContentFit::SetFits(bool width, bool height) {
    _width = width;
    _height = height;
    Owner().NoteChange();
}
void ContentFit::SetWidestWidth(float widest) {
    _widest = widest;
    Owner().NoteChange();
}

void LayoutGroup::SetPadding(const Insets& padding) {
    _padding = padding;
    Owner().NoteChange();
}
void LayoutGroup::SetAlignment(Corner alignment) {
    _align = alignment;
    Owner().NoteChange();
}

// Nothing below has changed since it was last arranged, and neither has its size: so everything below stands
// where it should.
bool LayoutGroup::IsSettled() const {
    // The settled size starts at -1, -1, so a new group with an ordinary size is not taken for
    // settled even while its change count is 0.
    return _settledChanges == Owner().LayoutChanges() && _settledSize == Owner().Transform.Size();
}
void LayoutGroup::Settle() {
    _settledSize = Owner().Transform.Size();
    _settledChanges = Owner().LayoutChanges();
}

std::vector<SceneObject*> LayoutGroup::Members() const {
    std::vector<SceneObject*> members;
    members.reserve(Owner().ChildList().size());
    for (const auto& child : Owner().ChildList()) {
        if (!child->IsShown() || !child->Transform.HasRectangle())
            continue;
        const Ref<LayoutElement> element = child->Get<LayoutElement>();
        if (!element || !element->IsIgnored())
            members.push_back(child.get());
    }
    return members;
}

float LayoutGroup::SizeOf(const SceneObject& child, int axis) {
    if (const Ref<LayoutElement> element = child.Get<LayoutElement>(); element && element->IsEnabled())
        if (element->Preferred()[axis] >= 0)
            return element->Preferred()[axis];
    // The child's own turn comes after that of its parent, so the size its fit is going to set is
    // worked out here in advance. Without a fit, content does not count and the child keeps its
    // size, unlike in Preferred. Content 180 wide with a limit of 120 gives 120.
    if (const Ref<ContentFit> fit = child.Get<ContentFit>(); fit && Fits(*fit, axis))
        return FittedSize(child, *fit, axis);
    return child.Transform.Size()[axis];
}

void LayoutGroup::Place(SceneObject& child, int axis, float offset, float size) {
    Transform& place = child.Transform;
    constexpr glm::vec2 upperLeft{0, 1};
    // With both anchors in the parent's upper left corner, the position counts from there and the
    // size delta is the size itself. Moving the anchors could change the size, so it is read
    // before and put back after, for both axes.
    if (place.AnchorMinimum() != upperLeft || place.AnchorMaximum() != upperLeft) {
        const glm::vec2 before = place.Size();
        place.SetAnchors(upperLeft, upperLeft);
        place.SetSizeDelta(before);
    }
    SetSize(place, axis, size);
    glm::vec2 position = place.AnchoredPosition();
    // The position is that of the pivot, and y grows upwards while offsets count downwards. Offset
    // 10, size 100 and pivot 0.5 give 60 across; offset 10, size 40 and pivot 0.5 give -30 down.
    const float along =
        axis == 0 ? offset + size * place.Pivot().x : -(offset + size * (1 - place.Pivot().y));
    if (position[axis] == along)
        return;
    position[axis] = along;
    place.SetAnchoredPosition(position);
}

float LayoutGroup::PaddingAlong(int axis) const {
    return axis == 0 ? _padding.Left + _padding.Right : _padding.Top + _padding.Bottom;
}

float LayoutGroup::RoomAlong(int axis) const {
    // Below 0 when the padding is larger than the object.
    return Owner().Transform.Size()[axis] - PaddingAlong(axis);
}

float LayoutGroup::StartAlong(int axis, float length) const {
    // Relies on the order of Corner, three to a row from the top: LowerCentre is 7, so 7 % 3 = 1
    // gives half of the free room across and 7 / 3 = 2 gives all of it down. Room 300, content 200
    // and left padding 10 then start at 60. Content longer than the room makes the free part
    // negative and sticks out on the side away from the alignment, or on both when centred.
    const int corner = static_cast<int>(_align);
    const float part = 0.5f * static_cast<float>(axis == 0 ? corner % 3 : corner / 3);
    return (axis == 0 ? _padding.Left : _padding.Top) + (RoomAlong(axis) - length) * part;
}

}
