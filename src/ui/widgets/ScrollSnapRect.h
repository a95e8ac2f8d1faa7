#pragma once

#include "engine/assets/AssetKind.h"
#include "engine/base/Signal.h"
#include "engine/scene/Component.h"
#include "engine/ui/PointerHandlers.h"

#include <vector>

namespace Engine {
class Picture;
class ScrollArea;
}

namespace UI2 {

// Beside a scroll area: makes the children of its content a row or column of pages, each as large as the
// view. A drag ends on the nearest page, a short fast swipe on the neighbouring one.
class ScrollSnapRect final : public Engine::Component,
                             public Engine::IDragHandler,
                             public Engine::IClickHandler {
public:
    int startingPage = 0;
    float fastSwipeThresholdTime = 0.3f;
    int fastSwipeThresholdDistance = 100;
    float decelerationRate = 10;
    // All of these may be absent.
    Engine::Ref<Engine::SceneObject> prevButton, nextButton;
    std::shared_ptr<const Engine::Sprite> unselectedPage, selectedPage;
    Engine::Ref<Engine::SceneObject> pageSelectionIcons; // a dot for each page

    Engine::Signal<> OnDrageStart;
    Engine::Signal<> OnChangingPage;                                // a glide begins
    Engine::Signal<int, Engine::Ref<Engine::SceneObject>> OnSelect; // it has arrived at this page
    Engine::Signal<> OnClick;

    // By its owner, once the pages are there.
    void Init();

    // A page that is not there means the first or the last.
    void SetPage(int page); // at once, and nobody is told
    void LerpToPage(int page);
    void NextScreen() { LerpToPage(_currentPage + 1); }
    void PreviousScreen() { LerpToPage(_currentPage - 1); }

    int CurrentPage() const { return _currentPage; } // where it is or is going
    int GetNearestPage() const;

    void DragBegan(const Engine::PointerEvent& pointer) override;
    void Dragged(const Engine::PointerEvent& pointer) override;
    void DragEnded(const Engine::PointerEvent& pointer) override;
    void PointerClicked(const Engine::PointerEvent& pointer) override { OnClick(); }

protected:
    void FrameStep() override;

private:
    int PageCount() const { return static_cast<int>(_pagePositions.size()); }
    glm::vec2 Position() const;
    void MoveTo(glm::vec2 position);
    void LayOutPages();
    void AimAt(int page);
    void Arrive();
    void SetUpDots();
    void MarkDot(int page);
    void UnmarkDot();

    Engine::Ref<Engine::ScrollArea> _scrollRectComponent;
    Engine::Ref<Engine::SceneObject> _container;
    bool _horizontal = true;
    int _currentPage = 0;
    int _fastSwipeThresholdMaxLimit = 0;   // the length of a page
    std::vector<glm::vec2> _pagePositions; // where the container stands to show each

    bool _lerp = false;
    glm::vec2 _lerpTo{0};

    bool _dragging = false;
    double _timeStamp = 0;
    glm::vec2 _startPosition{0};

    std::vector<Engine::Ref<Engine::Picture>> _pageSelectionImages; // empty: no dots are shown
    int _previousPageSelectionIndex = -1;
};

}
