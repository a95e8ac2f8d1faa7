/*
 * Puts children into cells of one size, row by row from the upper left of the content. Both
 * preferred sizes and both passes of Arrange rest on the column count. Unless that is authored, it
 * follows from the present width, so widths must be set before heights are asked for.
 */
#include "engine/ui/GridLayout.h"

#include "engine/reflect/ValueForms.h"
#include "engine/scene/SceneObject.h"

#include <algorithm>
#include <cmath>

DESCRIBE_COMPONENT(Engine::GridLayout, (Engine::LayoutGroup), (_cellSize, _spacing, _columns), (),
                   PlainNames())

namespace Engine {

void GridLayout::SetCellSize(glm::vec2 size) {
    _cellSize = size;
    Owner().NoteChange();
}
void GridLayout::SetSpacing(glm::vec2 spacing) {
    _spacing = spacing;
    Owner().NoteChange();
}
void GridLayout::SetColumnCount(int count) {
    _columns = count;
    Owner().NoteChange();
}

int GridLayout::ColumnCount() const {
    constexpr int most = 10'000; // sizes may be anything, counts may not
    if (_columns > 0)
        return std::min(_columns, most);
    // There is one gap fewer than cells, so a gap is added to the room before dividing: room 320,
    // cells 100 and spacing 10 give 330 / 110, 3 columns. The 0.01 keeps rounding from losing a
    // column that just fits. A step of 0 or less gives one column.
    const float step = _cellSize.x + _spacing.x;
    const float fitting = step > 0 ? (RoomAlong(0) + _spacing.x + 0.01f) / step : 1;
    return fitting > 1 ? static_cast<int>(std::min(fitting, float{most})) : 1;
}

float GridLayout::Length(int axis, int cells) const {
    return cells > 0 ? _cellSize[axis] * float(cells) + _spacing[axis] * float(cells - 1) : 0;
}

float GridLayout::PreferredWidth() const {
    return PaddingAlong(0) + Length(0, std::min(ColumnCount(), static_cast<int>(Members().size())));
}

float GridLayout::PreferredHeight() const {
    const int columns = ColumnCount();
    // Rounds up: 7 members in 3 columns need 3 rows.
    return PaddingAlong(1) + Length(1, (static_cast<int>(Members().size()) + columns - 1) / columns);
}

void GridLayout::Arrange(int axis) {
    const std::vector<SceneObject*> members = Members();
    const int count = static_cast<int>(members.size());
    const int columns = ColumnCount();
    const int lines = axis == 0 ? std::min(columns, count) : (count + columns - 1) / columns;
    const float start = StartAlong(axis, Length(axis, lines));
    for (int i = 0; i < count; ++i) {
        const int line = axis == 0 ? i % columns : i / columns;
        Place(*members[static_cast<size_t>(i)], axis,
              start + float(line) * (_cellSize[axis] + _spacing[axis]), _cellSize[axis]);
    }
}

}
