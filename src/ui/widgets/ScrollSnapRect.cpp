#include "ui/widgets/ScrollSnapRect.h"

#include "engine/device/Device.h"
#include "engine/math/Numbers.h"
#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "engine/ui/ScrollArea.h"
#include "foundation/core/Debug.h"

#include <algorithm>
#include <cmath>
#include <limits>

DESCRIBE_COMPONENT(UI2::ScrollSnapRect, (),
                   (startingPage, fastSwipeThresholdTime, fastSwipeThresholdDistance, decelerationRate,
                    prevButton, nextButton, unselectedPage, selectedPage, pageSelectionIcons, OnClick),
                   (SetPage, LerpToPage, NextScreen, PreviousScreen))

namespace UI2 {

using namespace Engine;

namespace {

float SquaredDistance(glm::vec2 a, glm::vec2 b) {
    return glm::dot(a - b, a - b);
}

void ListenOnce(Ref<SceneObject> button, const Action<>& action) {
    if (button && !button->Get<Button>()->Clicked.Has(action))
        button->Get<Button>()->Clicked.Add(action);
}

void ShowOnDot(Ref<Picture> dot, const std::shared_ptr<const Sprite>& sprite) {
    if (!dot)
        return;
    dot->SetSprite(sprite);
    dot->SetNativeSize();
}

}

void ScrollSnapRect::Init() {
    _scrollRectComponent = Get<ScrollArea>();
    _container = _scrollRectComponent->Content();
    const bool across = _scrollRectComponent->IsHorizontal(), down = _scrollRectComponent->IsVertical();
    if (across == down)
        Debug::LogWarning("Confusing setting of horizontal/vertical direction. Default set to horizontal.");
    _horizontal = across || !down;
    _lerp = false;

    LayOutPages();
    SetUpDots();
    SetPage(startingPage);
    ListenOnce(nextButton, {this, &ScrollSnapRect::NextScreen});
    ListenOnce(prevButton, {this, &ScrollSnapRect::PreviousScreen});
}

// The container and its pages are anchored at their middles.
void ScrollSnapRect::LayOutPages() {
    const int length = static_cast<int>(Owner().Transform.Size()[_horizontal ? 0 : 1]);
    const int total = length * _container->ChildCount();
    const glm::vec2 onward = _horizontal ? glm::vec2(1, 0) : glm::vec2(0, -1);
    _fastSwipeThresholdMaxLimit = length;
    _container->Transform.SetSizeDelta(glm::abs(onward) * static_cast<float>(total));
    _pagePositions.clear();
    for (int page = 0; page < _container->ChildCount(); ++page) {
        const int along = page * length - total / 2 + length / 2;
        const glm::vec2 place = onward * static_cast<float>(along);
        _container->Child(page)->Transform.SetAnchoredPosition(place);
        _pagePositions.push_back(-place);
    }
}

void ScrollSnapRect::SetPage(int page) {
    if (_pagePositions.empty())
        return;
    AimAt(page);
    _lerp = false;
    MoveTo(_lerpTo);
    MarkDot(_currentPage);
}

void ScrollSnapRect::LerpToPage(int page) {
    Debug::FilterLog("intro", std::to_string(page));
    if (_pagePositions.empty())
        return;
    AimAt(page);
    _lerp = true;
    OnChangingPage();
}

void ScrollSnapRect::AimAt(int page) {
    _currentPage = std::clamp(page, 0, PageCount() - 1);
    _lerpTo = _pagePositions[_currentPage];
    if (prevButton)
        prevButton->SetShown(_currentPage > 0);
    if (nextButton)
        nextButton->SetShown(_currentPage < PageCount() - 1);
}

void ScrollSnapRect::FrameStep() {
    if (!_lerp)
        return;
    const float shareInA60th = std::min(decelerationRate / 60, 0.15f);
    MoveTo(Lerp(Position(), _lerpTo, 1 - std::pow(1 - shareInA60th, Time::FrameSeconds() * 60)));
    if (SquaredDistance(Position(), _lerpTo) < 50)
        Arrive();
    else
        MarkDot(GetNearestPage());
}

void ScrollSnapRect::Arrive() {
    SetPage(_currentPage);
    Device().PlayHaptic(HapticKind::Light);
    OnSelect(_currentPage, _container->Child(_currentPage));
}

int ScrollSnapRect::GetNearestPage() const {
    int nearest = _currentPage;
    float least = std::numeric_limits<float>::max();
    for (int page = 0; page < PageCount(); ++page)
        if (const float distance = SquaredDistance(Position(), _pagePositions[page]); distance < least) {
            least = distance;
            nearest = page;
        }
    return nearest;
}

glm::vec2 ScrollSnapRect::Position() const {
    return _container->Transform.AnchoredPosition();
}

// What the scroll area has left of the last swipe would pull against it.
void ScrollSnapRect::MoveTo(glm::vec2 position) {
    _scrollRectComponent->SetVelocity({0, 0});
    _container->Transform.SetAnchoredPosition(position);
}

void ScrollSnapRect::DragBegan(const PointerEvent&) {
    _lerp = false;
    _dragging = false;
    OnDrageStart();
}

void ScrollSnapRect::Dragged(const PointerEvent& pointer) {
    if (_pagePositions.empty())
        return;
    if (_dragging)
        return MarkDot(GetNearestPage());
    _dragging = true;
    _timeStamp = pointer.MadeAt;
    _startPosition = Position();
}

void ScrollSnapRect::DragEnded(const PointerEvent& pointer) {
    _dragging = false;
    if (_pagePositions.empty())
        return;
    const float onward = _horizontal ? _startPosition.x - Position().x : Position().y - _startPosition.y;
    const bool isFastSwipe = pointer.MadeAt - _timeStamp < fastSwipeThresholdTime &&
                             std::abs(onward) > static_cast<float>(fastSwipeThresholdDistance) &&
                             std::abs(onward) < static_cast<float>(_fastSwipeThresholdMaxLimit);
    if (isFastSwipe)
        return onward > 0 ? NextScreen() : PreviousScreen();
    LerpToPage(GetNearestPage());
    Debug::FilterLog("intro", "near");
}

void ScrollSnapRect::SetUpDots() {
    UnmarkDot();
    _pageSelectionImages.clear();
    if (unselectedPage == nullptr || selectedPage == nullptr)
        return;
    if (!pageSelectionIcons || pageSelectionIcons->ChildCount() != PageCount())
        return Debug::LogWarning(
            "Different count of pages and selection icons - will not show page selection");
    for (int page = 0; page < PageCount(); ++page)
        if (!_pageSelectionImages.emplace_back(pageSelectionIcons->Child(page)->Get<Picture>()))
            Debug::LogWarning(
                fmt::format("Page selection icon at position {} is missing Image component", page));
}

void ScrollSnapRect::MarkDot(int page) {
    if (_pageSelectionImages.empty() || page == _previousPageSelectionIndex)
        return;
    UnmarkDot();
    ShowOnDot(_pageSelectionImages[page], selectedPage);
    _previousPageSelectionIndex = page;
}

void ScrollSnapRect::UnmarkDot() {
    if (_previousPageSelectionIndex >= 0)
        ShowOnDot(_pageSelectionImages[_previousPageSelectionIndex], unselectedPage);
    _previousPageSelectionIndex = -1;
}

}
