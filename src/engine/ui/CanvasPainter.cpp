/*
 * Walks the tree from an object downwards and turns it into entries of a draw list. Paint calls
 * itself for the children and hands the Look on by value, so tint and interactivity gather from
 * parent to child without reaching siblings. A mask opens a clip or a mask on the list around the
 * children of its object, and _windows grows and shrinks with these, so that texts far outside
 * them can be left out.
 */
#include "engine/ui/CanvasPainter.h"

#include "engine/base/Log.h"
#include "engine/draw/DrawList.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Control.h"
#include "engine/ui/FadeGroup.h"
#include "engine/ui/Mask.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"

#include <glm/matrix.hpp>

#include <algorithm>

namespace Engine {
namespace {

// All four corners are needed, since the placement may turn or mirror the area. The result is the
// upright box around them: a square of side 1 turned by 45 degrees gives one about 1.41 wide.
Rectangle BoundsOf(const Rectangle& area, const glm::mat4& placement) {
    const auto corner = [&](float x, float y) { return glm::vec2(placement * glm::vec4(x, y, 0, 1)); };
    const glm::vec2 a = corner(area.X, area.Y), b = corner(area.Right(), area.Y);
    const glm::vec2 c = corner(area.X, area.Top()), d = corner(area.Right(), area.Top());
    return Rectangle::FromCorners(glm::min(glm::min(a, b), glm::min(c, d)),
                                  glm::max(glm::max(a, b), glm::max(c, d)));
}

}

// Alphas multiply, so 0.5 inside 0.5 leaves 0.25; once Interactive is false, no group further down
// can bring it back.
void CanvasPainter::Look::Apply(const FadeGroup& group) {
    Tint.A *= group.Alpha();
    Interactive &= group.IsInteractive();
}

CanvasPainter::CanvasPainter(const Canvas& canvas, DrawList& list)
    : _canvas(canvas), _list(list), _toCanvas(glm::inverse(canvas.Owner().Transform.LocalToWorld())) {}

void CanvasPainter::Paint(const SceneObject& object, Look look) {
    if (!object.IsShown())
        return;
    const Mask* mask = nullptr;
    // All components are looked through before anything is drawn, so a group or control also
    // counts for a graphic that stands before it.
    for (const auto& component : object.Components()) {
        if (!component->IsEnabled())
            continue;
        if (const auto* canvas = dynamic_cast<const Canvas*>(component.get())) {
            if (canvas != &_canvas && canvas->OverridesOrder())
                return; // a layer of its own
        } else if (const auto* group = dynamic_cast<const FadeGroup*>(component.get())) {
            look.Apply(*group);
        } else if (const auto* control = dynamic_cast<const Control*>(component.get())) {
            look.Tint = look.Tint * control->Tint(look.Interactive);
        } else if (const auto* found = dynamic_cast<const Mask*>(component.get())) {
            mask = object.Transform.HasRectangle() ? found : nullptr;
        }
    }
    // Zero times a child's alpha stays zero, so the whole branch can be left out.
    if (look.Tint.A <= 0)
        return;

    const glm::mat4 placement = _toCanvas * object.Transform.LocalToWorld();
    // A shaped mask that does not show its picture keeps back every graphic of its object, but not
    // the children.
    if (mask == nullptr || !mask->HasShape() || mask->ShowsPicture())
        for (const auto& component : object.Components())
            if (auto* graphic = dynamic_cast<Graphic*>(component.get());
                graphic && graphic->IsEnabled() && !IsTextOutOfSight(*graphic, placement))
                Draw(*graphic, placement, look.Tint);
    if (object.ChildList().empty())
        return;
    // Comes after the object's own graphics, which are therefore not cut by its own mask, and
    // after the early returns, so that each push meets its pop.
    const bool isShaped = mask != nullptr && Cut(object, *mask, placement);
    for (const auto& child : object.ChildList())
        Paint(*child, look);
    if (mask != nullptr)
        _windows.pop_back();
    if (isShaped)
        _list.PopMask();
    else if (mask != nullptr)
        _list.PopClip();
}

void CanvasPainter::Draw(Graphic& graphic, const glm::mat4& placement, const Colour& tint) {
    // Caught for each graphic, so that a failing one does not leave Paint halfway, with clips
    // still open.
    try {
        graphic.Draw(_list, placement, tint);
    } catch (...) {
        Log::CurrentException("Drawing " + graphic.Owner().Path());
    }
}

bool CanvasPainter::IsTextOutOfSight(const Graphic& graphic, const glm::mat4& placement) const {
    constexpr float overhang = 300; // of a text that does not fit its area
    if (_windows.empty() || dynamic_cast<const Text*>(&graphic) == nullptr)
        return false;
    const Rectangle area = BoundsOf(graphic.Owner().Transform.Area(), placement);
    // An area 100 wide at X 50 reaches from -250 to 450.
    const Rectangle reach{area.X - overhang, area.Y - overhang, area.Width + 2 * overhang,
                          area.Height + 2 * overhang};
    // Masks nest, so missing a single window is enough to be out of sight.
    return !std::ranges::all_of(_windows, [&](const Rectangle& window) { return window.Overlaps(reach); });
}

bool CanvasPainter::Cut(const SceneObject& object, const Mask& mask, const glm::mat4& placement) {
    const Rectangle area = object.Transform.Area();
    _windows.push_back(BoundsOf(area, placement));
    const Ref<Picture> picture = object.Get<Picture>();
    // Without a shape or a sprite the plain rectangle cuts; the result tells Paint which of the
    // two pops belongs to it.
    if (!mask.HasShape() || !picture || picture->GetSprite() == nullptr) {
        _list.PushClip(area, placement);
        return false;
    }
    _list.PushMask(picture->GetSprite()->Picture, picture->GetSprite()->Part, area, placement);
    return true;
}

}
