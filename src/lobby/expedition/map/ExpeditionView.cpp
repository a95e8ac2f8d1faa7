/*
 * Runs the expedition map: it fills points, monster slots, tier locks and running slots from one
 * record and passes clicks on as list indexes. Init has to come first, since it makes the
 * out-of-screen checker that SetData, scrolling and clicks on points use. The click actions are
 * kept as members, so points added later are bound like the first ones. Scrolling, a new viewport
 * width and new data each have the points placed again, and FrameStep drives their timers.
 */
#include "lobby/expedition/map/ExpeditionView.h"

#include "engine/base/Clock.h"
#include "engine/reflect/Describe.h"
#include "engine/routine/Routines.h"
#include "engine/ui/Button.h"
#include "engine/ui/ScrollArea.h"
#include "foundation/util/TimeUtility.h"
#include "lobby/expedition/map/ExpeditionScrollPosition.h"
#include "ui/CreateFromAsset.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::Lobby::Expedition::ExpeditionView, (),
                   (_pointViews, _monsterSlots, _tierLocks, _runningSlotViews, _scrollRect, _pointViewBaseTr,
                    _monsterSlotBaseObj),
                   ())

namespace UI2::Lobby::Expedition {

using namespace Engine;

namespace {

template <class View>
void GiveEachItsData(const std::vector<Ref<View>>& views, const std::vector<typename View::Data>& records) {
    // Goes as far as the shorter list: with five views and three records, the last two views keep
    // what they had.
    for (size_t index = 0; index < std::min(views.size(), records.size()); ++index)
        views[index]->SetData(records[index]);
}

}

void ExpeditionView::Init() {
    DeselectAllPointView();
    _outOfScreenChecker.emplace(*_scrollRect, _pointViews, _pointViewBaseTr);
    _scrollRect->Moved.Add({this, &ExpeditionView::OnScroll});
}

void ExpeditionView::SetOnClickPointView(Action<int> onTheMap, Action<int> whenOutOfScreen) {
    _onClickOnTheMap = std::move(onTheMap);
    _onClickOutOfScreen = std::move(whenOutOfScreen);
    for (int index = 0; index < std::ssize(_pointViews); ++index)
        BindPoint(index);
}

void ExpeditionView::SetOnClickStart(Action<int> action) {
    _onClickStart = std::move(action);
    for (int index = 0; index < std::ssize(_pointViews); ++index)
        BindPoint(index);
}

// Where the point lies is asked at the moment of the click, so the same point runs one action
// while it is in view and the other while it is parked. The actions are read from the members then
// too, not copied into the handler.
void ExpeditionView::BindPoint(int index) {
    _pointViews[index]->SetOnClick({this, [=, this] {
                                        const bool isAway = _outOfScreenChecker->IsOutOfScreen(index);
                                        (isAway ? _onClickOutOfScreen : _onClickOnTheMap)(index);
                                    }});
    _pointViews[index]->SetOnClickStart({this, [=, this] { _onClickStart(index); }});
}

// The scene has as many as the game's own tables ask for.
void ExpeditionView::AddPoint() {
    const auto point =
        CreateFromAsset<ExpeditionPointView>("ui2/expedition:ExpeditionPoint", _pointViewBaseTr);
    _pointViews.push_back(point);
    point->Owner().SetName("Point" + std::to_string(_pointViews.size()));
    BindPoint(int(_pointViews.size()) - 1);
}

void ExpeditionView::SetOnClickMonsterSlot(Action<> action) {
    for (const auto& slot : _monsterSlots) {
        slot->Button()->Clicked.Clear();
        slot->Button()->Clicked.Add(action);
    }
}

void ExpeditionView::SetData(const Data& data) {
    SetPointViews(data.PointViewDatas);
    Show(_monsterSlotBaseObj, data.MonsterSlotUnlocked);
    GiveEachItsData(_monsterSlots, data.MonsterSlotDatas);
    GiveEachItsData(_tierLocks, data.TierLockDatas);
    // The count decides how many show: a count of 2 with four views shows the views at 0 and 1 and
    // hides the rest.
    for (int index = 0; index < std::ssize(_runningSlotViews); ++index)
        Show(_runningSlotViews[index], index < data.RunningSlotsCount);
}

void ExpeditionView::SetPointViews(const std::vector<ExpeditionPointView::Data>& points) {
    // Views are added before any data is handed out, so each record has one. Surplus views are
    // hidden, not destroyed, and serve again when the list grows.
    while (_pointViews.size() < points.size())
        AddPoint();
    for (size_t index = 0; index < _pointViews.size(); ++index)
        Show(_pointViews[index], index < points.size());
    GiveEachItsData(_pointViews, points);
    // Has to follow the data, because SetData puts a point at its map position even if it is
    // parked at an edge.
    _outOfScreenChecker->UpdateDirection();
}

void ExpeditionView::ChangeMonsterSlot(const ExpeditionMonsterSlotView::Data& slot) {
    // The grade serves as the index, so the slot views must stand in the order of the grades; at()
    // throws for a grade that has no view.
    _monsterSlots.at(size_t(slot.MonsterGrade))->SetData(slot);
}

void ExpeditionView::DeselectAllPointView(int except) {
    for (int index = 0; index < std::ssize(_pointViews); ++index)
        if (index != except)
            _pointViews[index]->Select(false);
}

// Works as a toggle: a second call for the same point deselects it. The others are deselected
// first, so at most one stays selected.
void ExpeditionView::SelectPointView(int index) {
    DeselectAllPointView(index);
    _pointViews.at(index)->Select(!_pointViews.at(index)->IsSelected());
}

void ExpeditionView::MoveFowardAt(int index) {
    // Does nothing for a selected point, so to bring a newly chosen one forward this has to run
    // before SelectPointView.
    if (!_pointViews.at(index)->IsSelected())
        _pointViews[index]->Owner().MoveToFront();
}

void ExpeditionView::FocusAt(int index, Action<> onArrival) {
    // Two glides at once would both set the content's position in each frame. The one that is
    // stopped does not call its onArrival.
    Routines::Stop(_focusCoroutine);
    _focusCoroutine = StartRoutine(ExpeditionScrollPosition::FocusAt(
        _scrollRect, _pointViews.at(index)->Position().x, std::move(onArrival)));
}

void ExpeditionView::ActiveBadge(int index) {
    // Goes through all points, so the badge leaves the one that had it. An index that matches
    // none, such as -1, clears them all.
    for (int each = 0; each < std::ssize(_pointViews); ++each)
        _pointViews[each]->SetActiveBadge(each == index);
}

void ExpeditionView::FrameStep() {
    // A screen that grows wider shows more of the map, which has not moved.
    const float width = _scrollRect->Viewport()->Transform.Size().x;
    // The exchange comes first in the condition, so the width is remembered even before Init has
    // made the checker.
    if (std::exchange(_seenWidth, width) != width && _outOfScreenChecker)
        _outOfScreenChecker->UpdateDirection();
    if (!Foundation::DateTimeHelper::EnterNewSecond(_lastUpdate))
        return;
    for (const auto& point : _pointViews)
        point->UpdateTimer();
}

void ExpeditionView::OnScroll() {
    // Only a map with sideways speed drops the selection. FocusAt sets the speed to zero before it
    // glides, so the point it heads for can stay selected.
    if (_scrollRect->Velocity().x != 0)
        DeselectAllPointView();
    _outOfScreenChecker->UpdateDirection();
}

}
