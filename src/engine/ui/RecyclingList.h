#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/ui/ScrollArea.h"

#include <vector>

namespace Engine {

// A scroll area for any number of rows, top to bottom. Only those in view have an object, a copy of the cell;
// one that leaves the view is filled anew for one that comes. Rows are as high as their cells are once they
// are filled, and what is in view stays put when one above turns out higher.
//
//     list->SetRows<MemberRow>(members); // calls MemberRow::ScrollCellContent(member)
//     list->FillFrom(0);
class RecyclingList : public ScrollArea, public IClickHandler {
public:
    // With the index in the source, for a click that no control of the cell has taken.
    Signal<int> CellClicked;

    // The source fills a cell, which is shown by then, for one of its entries.
    void SetSource(Action<SceneObject&, int> fill) { _source = std::move(fill); }
    int Count() const { return static_cast<int>(_heights.size()); }
    void SetCount(int count);
    // Source and count at once.
    template <class Cell, class Entry>
    void SetRows(std::vector<Entry> entries) {
        SetCount(static_cast<int>(entries.size()));
        SetSource([entries = std::move(entries)](SceneObject& cell, int index) {
            cell.Get<Cell>()->ScrollCellContent(entries.at(static_cast<size_t>(index)));
        });
    }
    // The last entry of the source is the top row.
    void SetReversed(bool reversed) { _reversed = reversed; }

    // Each of these fills all cells in view anew.
    void FillFrom(int row); // at the top of the view, as far as the list reaches
    void FillFromEnd();     // and stays at the end until it is moved, also when the view changes its size
    void Refresh();         // where it is
    // No rows and no cells; the source stays.
    void Clear();

    // As FillFromEnd, but the cells that stay in view stay as they are.
    void JumpToEnd();
    // Moves there at an even speed, in layout units a second, until somebody touches it.
    void ScrollTo(int row, float speed);

    // None for a row that is out of view.
    Ref<SceneObject> CellOf(int row) const;

    void PointerClicked(const PointerEvent& pointer) override;
    void DragReady(const PointerEvent& pointer) override;

protected:
    void Created() override { _cell->SetShown(false); }
    void ContentPlaced() override;

private:
    DESCRIBED_FIELDS(RecyclingList)

    struct RowInView {
        int Row;
        Ref<SceneObject> Cell;
        uint32_t LaidOut = 0;
    };
    struct Journey {
        int Row;
        float Speed;
    };

    int EntryOf(int row) const { return _reversed ? Count() - 1 - row : row; }
    float TopOf(int row) const { return _tops[static_cast<size_t>(row)]; }
    float OffsetFor(int row) const;
    void AddUpHeights();
    void JumpTo(int row);
    void Travel();
    void PutAway(int firstKept, int lastKept);
    bool FillNextInView();
    void Measure(RowInView& shown);
    void ShowRowsInView();

    Ref<SceneObject> _cell;
    float _spacing = 0;
    float _padding = 0;  // above the first row and below the last
    float _headRoom = 0; // more above the first row, for what lies over the view's top

    Action<SceneObject&, int> _source;
    bool _reversed = false;
    std::vector<float> _heights; // of a row that was never seen: the cell's as authored
    std::vector<float> _tops{0}; // of each row, and of what would follow the last
    std::vector<RowInView> _inView;
    std::vector<Ref<SceneObject>> _spareCells;
    std::optional<Journey> _journey;
    std::optional<float> _endOffset; // while it stays at the end
};

}
