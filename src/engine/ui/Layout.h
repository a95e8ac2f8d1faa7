#pragma once

#include "engine/scene/Component.h"

#include <glm/vec2.hpp>

#include <vector>

// How objects of screens get their sizes and places from what they hold. Everything keeps the size it was
// given, unless it says otherwise itself: a ContentFit makes it as large as its content, a LayoutElement
// names a size. Rows, columns and grids place what lies directly below them. Hidden and destroyed children
// take no room.
namespace Engine {

// A component that knows how large its content would like to be: texts, pictures, rows.
class ILayoutContent {
public:
    virtual ~ILayoutContent() = default;
    virtual float PreferredWidth() const = 0;
    virtual float PreferredHeight() const = 0; // at the present width
};

namespace Layout {

// Lays out the object and all below it, at once; sizes can be read right after. Screens that changed are laid
// out before each picture anyway.
void Now(Ref<SceneObject> object);
// The same, but passes over rows and grids in which no size has changed, and nothing has come or gone: what
// a tween has moved in one of them stays where it is.
void CatchUp(SceneObject& object);

// What an object would like to have: as its LayoutElement says, else as its content says, else what it has.
float PreferredWidth(const SceneObject& object);
float PreferredHeight(const SceneObject& object);

}

// Names a size for its object, where rows and fits would otherwise take that of the content.
class LayoutElement : public Component {
public:
    // Below 0: none named.
    glm::vec2 Preferred() const { return {_preferredWidth, _preferredHeight}; }
    void SetPreferredHeight(float height);
    // Of the room that a row or column has left over, this many parts.
    float Share() const { return _share; }
    void SetShare(float parts);
    // Rows and grids leave it where it is.
    bool IsIgnored() const { return _ignored; }
    void SetIgnored(bool ignored);

private:
    DESCRIBED_FIELDS(LayoutElement)

    float _preferredWidth = -1;
    float _preferredHeight = -1;
    float _share = 0;
    bool _ignored = false;
};

// Makes its object as wide, as high, or both, as its content would like.
class ContentFit : public Component {
public:
    bool FitsWidth() const { return _width; }
    bool FitsHeight() const { return _height; }
    void SetFits(bool width, bool height);
    // At most this wide, whatever the content would like; 0 is no limit.
    float WidestWidth() const { return _widest; }
    void SetWidestWidth(float widest);

private:
    DESCRIBED_FIELDS(ContentFit)

    bool _width = false;
    bool _height = true;
    float _widest = 0;
};

// Room that stays free along the edges.
struct Insets {
    float Left = 0, Bottom = 0, Right = 0, Top = 0;

    friend bool operator==(const Insets&, const Insets&) = default;
};

// The base of rows, columns and grids.
class LayoutGroup : public Component, public ILayoutContent {
public:
    enum class Corner {
        UpperLeft,
        UpperCentre,
        UpperRight,
        MiddleLeft,
        Centre,
        MiddleRight,
        LowerLeft,
        LowerCentre,
        LowerRight
    };

    const Insets& Padding() const { return _padding; }
    void SetPadding(const Insets& padding);
    // Where the children stand when there is more room than they need.
    void SetAlignment(Corner alignment);

    // For Layout::Now, first with 0 for widths, then with 1 for heights.
    virtual void Arrange(int axis) = 0;
    bool IsSettled() const;
    void Settle();

protected:
    // The children that take part.
    std::vector<SceneObject*> Members() const;
    // How wide or high a child is going to be.
    static float SizeOf(const SceneObject& child, int axis);
    // Sets size and place along one axis, `offset` counted from the left or from the top.
    static void Place(SceneObject& child, int axis, float offset, float size);
    float PaddingAlong(int axis) const;
    float RoomAlong(int axis) const; // within the padding
    // Where content of this length begins, from the left or from the top.
    float StartAlong(int axis, float length) const;

private:
    DESCRIBED_FIELDS(LayoutGroup)

    Insets _padding;
    Corner _align = Corner::UpperLeft;
    uint32_t _settledChanges = 0;
    glm::vec2 _settledSize{-1, -1};
};

}
