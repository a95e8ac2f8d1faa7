#pragma once

#include "engine/ui/Layout.h"

namespace Engine {

// Places its children in cells of one size, in reading order.
class GridLayout : public LayoutGroup {
public:
    glm::vec2 CellSize() const { return _cellSize; }
    void SetCellSize(glm::vec2 size);
    glm::vec2 Spacing() const { return _spacing; }
    void SetSpacing(glm::vec2 spacing);
    // As authored or, when that is 0, as many as the width has room for.
    int ColumnCount() const;
    void SetColumnCount(int count);

    float PreferredWidth() const override;
    float PreferredHeight() const override;
    void Arrange(int axis) override;

private:
    DESCRIBED_FIELDS(GridLayout)

    float Length(int axis, int cells) const;

    glm::vec2 _cellSize{100, 100};
    glm::vec2 _spacing{0, 0};
    int _columns = 0;
};

}
