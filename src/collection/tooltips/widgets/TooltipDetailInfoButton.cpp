/*
 * Runs the button that opens and closes a card's details. Init notes the button's own height, and
 * WaitSetting later works out the height that fills the view. From then on a click goes through
 * OnToggle, which tells the listeners, switches between the two heights and scrolls to the opened
 * details.
 */
#include "collection/tooltips/widgets/TooltipDetailInfoButton.h"

#include "engine/reflect/Describe.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Layout.h"
#include "engine/ui/ScrollArea.h"
#include "engine/ui/Text.h"
#include "ui/Widgets.h"

#include <algorithm>
#include <cmath>

DESCRIBE_COMPONENT(UI2::TooltipDetailInfoButton, (), (_title, _arrow, _button, _scrollRect), ())

namespace UI2 {

using namespace Engine;

constexpr float roomForTips = 96; // the bubbles of the first rows open upward

void TooltipDetailInfoButton::Init() {
    // A separate button stays hidden until WaitSetting has measured the heights. The one on this
    // object is not hidden, since that would hide the whole component.
    if (_button)
        Show(_button, false);
    else
        _button = Get<Button>();
    _button->Clicked.Add({this, [this] { OnToggle(!_isOn); }});
    // Has to be read before OnAddSpace first changes the height.
    _orgHeight = Owner().Transform.Size().y;
    ShowState();
    StartRoutine(WaitSetting());
}

// What lies above it has found its height by then.
Routine TooltipDetailInfoButton::WaitSetting() {
    co_yield RealSeconds{0.3f};
    const float viewHeight = _scrollRect ? _scrollRect->Viewport()->Transform.Size().y : 0;
    // With a view of 800 and a depth of 500 it becomes 300 high. At a depth of 780 only 20 would
    // be left, so its own height holds.
    _deltaHeight = std::max(viewHeight - DepthInContent(), _orgHeight);
    OnAddSpace(_deltaHeight);
    Show(_button, true);
}

// Of its upper edge.
float TooltipDetailInfoButton::DepthInContent() const {
    const Transform& own = Owner().Transform;
    // The position is that of the pivot, so the part above the pivot is taken off: at y -530,
    // height 60 and pivot 0.5, the edge lies at 530 - 30 = 500.
    return std::abs(own.AnchoredPosition().y) - own.Size().y * (1 - own.Pivot().y);
}

void TooltipDetailInfoButton::ShowState() {
    _title->SetText(Translate(_isOn ? "UI.Tooltip.DetailStat.Close" : "UI.Tooltip.DetailStat.Open"));
    _arrow->Transform.SetLocalEuler({_isOn ? 0 : 180, 0, 0});
    _arrow->Transform.SetAnchoredPosition({0, _isOn ? 6 : 28});
}

void TooltipDetailInfoButton::OnToggle(bool isOn) {
    _isOn = isOn;
    ShowState();
    // Listeners come before OnAddSpace, so what they show or hide is counted when the content is
    // laid out, and the scroll target below is read after that.
    onChangeToggle(isOn);
    OnAddSpace(isOn ? _orgHeight : _deltaHeight);
    // Else the details would open out of sight.
    if (_scrollRect && isOn)
        Tween::To(_scrollRect, &ScrollArea::Offset, &ScrollArea::SetOffset,
                  glm::vec2(0, DepthInContent() - roomForTips), 0.3f)
            .InRealTime();
}

void TooltipDetailInfoButton::OnAddSpace(float height) {
    if (height > 0)
        Owner().Transform.SetHeight(height);
    if (_scrollRect)
        Layout::Now(_scrollRect->Content());
}

}
