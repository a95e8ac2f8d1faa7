/*
 * Fills the texts of a tooltip box and fits its background to them and to the grid below.
 * OnSetData sets the texts and moves the grid down to clear them. OnResetSize has to follow once
 * the grid has its children, since it counts them; OnGetSize then reads the result from the
 * background.
 */
#include "collection/spare/TooltipElementContainer.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/GridLayout.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "ui/Widgets.h"

#include <cmath>
#include <utility>

DESCRIBE_COMPONENT(UI2::TooltipElementContainer, (),
                   (_background, _titleField, _descField, _typeField, _list), ())

namespace UI2 {

using namespace Engine;

void TooltipElementContainer::OnSetData(std::string title, std::string description, std::string type) {
    SetLabel(_titleField, std::move(title));
    SetLabel(_descField, WithLineBreaks(std::move(description)));
    SetLabel(_typeField, std::move(type));
    if (!_list)
        return;
    // Moves the grid only by the change since the last call, so that shifts do not add up: heads
    // of 50 and then 70 give shifts of 60 and 80, and the second call moves it by 20.
    const float before = std::exchange(_listShift, HeadHeight() + 10);
    Transform& place = _list->Owner().Transform;
    place.SetLocalPosition(place.LocalPosition() - glm::vec3(0, _listShift - before, 0));
}

float TooltipElementContainer::HeadHeight() const {
    return (_titleField ? _titleField->PreferredHeight() : 0) +
           (_descField ? _descField->PreferredHeight() : 0);
}

float TooltipElementContainer::OnResetSize() {
    float height = HeadHeight();
    if (_list) {
        // A last row that is only partly filled takes a whole row's height: 7 children in 3
        // columns make 3 rows.
        const float rows = std::ceil(ShareOf(_list->Owner().ChildCount(), _list->ColumnCount()));
        height += rows * (_list->Spacing().y + _list->CellSize().y) + _list->Padding().Top;
    }
    _background->Owner().Transform.SetHeight(height);
    return height;
}

glm::vec2 TooltipElementContainer::OnGetSize() const {
    return _background->Owner().Transform.Size();
}

}
