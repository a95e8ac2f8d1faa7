#pragma once

#include "engine/ui/Layout.h"

namespace Engine {

// Places its children one after another. See RowLayout and ColumnLayout.
class LineLayout : public LayoutGroup {
public:
    float Spacing() const { return _spacing; }
    void SetSpacing(float spacing);
    // Across the line, children become as large as there is room.
    void SetStretch(bool stretch);

    float PreferredWidth() const override { return Preferred(0); }
    float PreferredHeight() const override { return Preferred(1); }
    void Arrange(int axis) override;

protected:
    explicit LineLayout(int direction) : _direction(direction) {}

private:
    DESCRIBED_FIELDS(LineLayout)

    float Preferred(int axis) const;
    float NeedOf(const SceneObject& child, int axis) const;
    float ShareOf(const SceneObject& child) const;

    const int _direction;
    float _spacing = 0;
    bool _stretch = false;
    // Along the line, children share all the room that is left, evenly; else only those whose LayoutElement
    // asks for a share get some.
    bool _spread = false;
};

// From left to right.
class RowLayout final : public LineLayout {
public:
    RowLayout() : LineLayout(0) {}
};

// From top to bottom.
class ColumnLayout final : public LineLayout {
public:
    ColumnLayout() : LineLayout(1) {}
};

}
