/*
 * Shows a long list with only as many cells as are in view, and moves them from row to row.
 * _heights holds what is known or guessed of each row and _tops the sums of it. ShowRowsInView
 * measures the cells, fills missing rows through _source until none is missing, and then places
 * them. Jumps, journeys and holding on to the end all set the offset and rely on this, since a
 * measured row may shift everything below it.
 */
#include "engine/ui/RecyclingList.h"

#include "engine/base/Log.h"
#include "engine/math/Numbers.h"
#include "engine/reflect/Describe.h"
#include "engine/scene/Clone.h"
#include "engine/scene/Time.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Layout.h"

#include <fmt/format.h>

#include <algorithm>

DESCRIBE_COMPONENT(Engine::RecyclingList, (Engine::ScrollArea),
                   (_cell, _spacing, _padding, _headRoom, CellClicked), (), PlainNames(),
                   Element("CellClicked", "click"))

namespace Engine {
namespace {

constexpr float samePlace = 0.5f;

}

void RecyclingList::SetCount(int count) {
    // Rows that remain keep their measured heights; new ones are taken to be as high as the
    // template until they are measured.
    _heights.resize(static_cast<size_t>(std::max(count, 0)), _cell->Transform.Size().y);
    PutAway(0, Count() - 1);
    AddUpHeights();
}

void RecyclingList::AddUpHeights() {
    // One entry more than there are rows; the last is where a further row would begin. With
    // padding 10, no head room, spacing 5 and heights 40 and 60 the tops are 10, 55 and 120, and
    // the content is 120 - 5 + 10 = 125 high.
    _tops.assign(1, _padding + _headRoom);
    for (const float height : _heights)
        _tops.push_back(_tops.back() + height + _spacing);
    Content()->Transform.SetHeight(_heights.empty() ? 0 : _tops.back() - _spacing + _padding);
}

float RecyclingList::OffsetFor(int row) const {
    // Counted from the first row, so that row 0 keeps padding and head room in sight. Count() is
    // allowed and means the end.
    return std::min(TopOf(std::clamp(row, 0, Count())) - TopOf(0), LargestOffset().y);
}

// Rows that come into view may turn out higher or lower than was thought, which moves the goal.
void RecyclingList::JumpTo(int row) {
    constexpr int mostTries = 16;
    for (int tries = 0; tries < mostTries && !HasDeparted(); ++tries) {
        SetOffset({0, OffsetFor(row)});
        ShowRowsInView();
        if (HasDeparted() || IsNear(Offset().y, OffsetFor(row), 0.01f))
            return;
    }
}

void RecyclingList::FillFrom(int row) {
    _journey.reset();
    _endOffset.reset();
    // An empty range keeps no cell, so the source fills every row in view anew.
    PutAway(0, -1);
    JumpTo(row);
}

void RecyclingList::FillFromEnd() {
    PutAway(0, -1);
    JumpToEnd();
}

void RecyclingList::JumpToEnd() {
    _journey.reset();
    JumpTo(Count());
    // Remembered so that ContentPlaced can tell whether the list still rests at its end.
    _endOffset = Offset().y;
}

void RecyclingList::Refresh() {
    PutAway(0, -1);
    ShowRowsInView();
}

void RecyclingList::Clear() {
    SetCount(0);
    FillFrom(0);
}

void RecyclingList::ScrollTo(int row, float speed) {
    _endOffset.reset();
    _journey = {row, speed};
}

void RecyclingList::Travel() {
    if (!_journey)
        return;
    const auto [row, speed] = *_journey;
    const float way = OffsetFor(row) - Offset().y;
    const float step = speed * Time::RealFrameSeconds();
    // The way is worked out anew each time, as measured rows move the goal. A speed of 600 makes
    // 10 units in a frame of 1/60 s; a speed of 0 or less jumps at once.
    if (std::abs(way) > step && speed > 0) {
        SetOffset(Offset() + glm::vec2(0, std::copysign(step, way)));
    } else {
        _journey.reset();
        JumpTo(row);
    }
}

void RecyclingList::ContentPlaced() {
    // Away from the remembered end and not at the present one means that somebody has scrolled. If
    // the list grows from an end of 300 to 380 while the offset stays 300, the hold remains and
    // the jump below goes to 380.
    if (_endOffset && !IsNear(*_endOffset, std::max(Offset().y, 0.f), samePlace) &&
        Offset().y < LargestOffset().y - samePlace)
        _endOffset.reset();
    Travel();
    ShowRowsInView();
    if (_endOffset && !IsDragged() && !HasDeparted()) {
        JumpTo(Count());
        _endOffset = Offset().y;
    }
}

void RecyclingList::DragReady(const PointerEvent& pointer) {
    ScrollArea::DragReady(pointer);
    _journey.reset();
}

Ref<SceneObject> RecyclingList::CellOf(int row) const {
    const auto found = std::ranges::find(_inView, row, &RowInView::Row);
    return found != _inView.end() ? found->Cell : nullptr;
}

void RecyclingList::PutAway(int firstKept, int lastKept) {
    for (const RowInView& shown : std::exchange(_inView, {})) {
        if (shown.Cell && shown.Row >= firstKept && shown.Row <= lastKept) {
            _inView.push_back(shown);
        } else if (shown.Cell) {
            _spareCells.push_back(shown.Cell);
            shown.Cell->SetShown(false);
        }
    }
}

// One at a time, since each may change which others are in view. False when none is missing.
bool RecyclingList::FillNextInView() {
    const float top = Offset().y, bottom = top + Viewport()->Transform.Size().y;
    // With tops 10, 55 and 120, offset 50 and a viewport 60 high, these are rows 0 and 1. An empty
    // list gives 0 and -1, so nothing is filled.
    const int first = std::max(0, int(std::ranges::upper_bound(_tops, top) - _tops.begin()) - 1);
    const int last = std::min(Count(), int(std::ranges::lower_bound(_tops, bottom) - _tops.begin())) - 1;
    if (std::ranges::any_of(_inView, [&](const RowInView& shown) {
            return !shown.Cell || shown.Row < first || shown.Row > last;
        }))
        PutAway(first, last);

    // Outward from what is there, so that it can stay put.
    int row = first;
    if (!_inView.empty())
        row = std::ranges::min(_inView, {}, &RowInView::Row).Row - 1;
    // Upward is done, so the first gap from the top is next: with rows 4 to 6 there and 3 to 8 in
    // view, the order is 3, 7, 8.
    if (row < first)
        for (row = first; CellOf(row);)
            ++row;
    if (row > last)
        return false;

    std::erase(_spareCells, nullptr);
    if (_spareCells.empty())
        _spareCells.push_back(Clone(_cell, Content()));
    const Ref<SceneObject> cell = _spareCells.back();
    _spareCells.pop_back();
    // Entered before the source runs, so a row whose source throws counts as filled and is not
    // asked for again in the same loop.
    _inView.push_back({row, cell});
    cell->SetShown(true);
    try {
        const auto source = _source; // it may name another
        source(*cell, EntryOf(row));
    } catch (...) {
        Log::CurrentException(fmt::format("Row {} of {}", row, Owner().Path()));
    }
    // Stops as well when the source has done away with the cell; a new one could be lost the same
    // way without end.
    return !HasDeparted() && cell;
}

void RecyclingList::Measure(RowInView& shown) {
    if (!shown.Cell || shown.LaidOut == shown.Cell->LayoutChanges())
        return;
    Transform& place = shown.Cell->Transform;
    if (const Ref<LayoutElement> element = shown.Cell->Get<LayoutElement>();
        element && element->Preferred().y >= 0)
        place.SetHeight(element->Preferred().y);
    if (place.AnchorMinimum().y != 1 || place.AnchorMaximum().y != 1)
        place.SetAnchors({place.AnchorMinimum().x, 1}, {place.AnchorMaximum().x, 1});
    Layout::CatchUp(*shown.Cell);
    // Read again after the layout, so that the changes it made itself do not count as new ones.
    shown.LaidOut = shown.Cell->LayoutChanges();

    // Rows without any height could all be in view at once.
    const float height = std::max(place.Size().y, 1.f);
    const float growth = height - std::exchange(_heights[static_cast<size_t>(shown.Row)], height);
    if (growth == 0)
        return;
    const float offset = Offset().y;
    // A row that begins above the view and has its successor shown grows upward: if it turns out
    // 20 higher, an offset of 80 becomes 100 and the rows below stay where they are on the screen.
    const bool isAboveOthers = TopOf(shown.Row) < offset - samePlace && CellOf(shown.Row + 1);
    AddUpHeights();
    Shift({0, offset + (isAboveOthers ? growth : 0) - Offset().y});
}

void RecyclingList::ShowRowsInView() {
    if (!_source)
        return;
    do {
        for (RowInView& shown : _inView)
            Measure(shown);
    } while (FillNextInView());

    for (const RowInView& shown : _inView) {
        if (!shown.Cell)
            continue;
        Transform& place = shown.Cell->Transform;
        // From the top edge of the content down to the pivot: top 55, height 40 and a pivot of 0.5
        // give -75.
        const float y = -TopOf(shown.Row) - place.Size().y * (1 - place.Pivot().y);
        if (place.AnchoredPosition().y != y)
            place.SetAnchoredPosition({place.AnchoredPosition().x, y});
    }
}

void RecyclingList::PointerClicked(const PointerEvent& pointer) {
    const Ref<Canvas> canvas = Canvas::Of(Owner());
    for (const RowInView& shown : _inView) {
        if (!shown.Cell)
            continue;
        const std::optional<glm::vec2> point = canvas->PointOn(*shown.Cell, pointer.Point);
        // A click between two rows calls nothing. It returns at once, as the handler may change
        // _inView.
        if (point && shown.Cell->Transform.Area().Contains(*point))
            return CellClicked(EntryOf(shown.Row));
    }
}

}
