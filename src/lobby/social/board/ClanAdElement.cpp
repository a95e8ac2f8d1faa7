/*
 * Fills one element from an advertisement and remembers its id, which Click hands to the callback.
 * An id of 0 covers both an empty element and a deleted advertisement, and disables the button for
 * either.
 */
#include "lobby/social/board/ClanAdElement.h"

#include "collection/marks/Marks.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "foundation/util/TimeUtility.h"
#include "ui/UIStaticInfo.h"
#include "ui/Widgets.h"
#include "ui/widgets/IndexedComponent.h"

DESCRIBE_COMPONENT(Social::ClanAdElement, (), (_icon, _name, _title, _createdAt, _button, _states), (Click))

namespace Social {

void ClanAdElement::SetData(const Data* data) {
    _oidAd = data != nullptr ? data->OidAd : 0;
    _button->SetInteractable(_oidAd != 0);
    // The old texts and icon stay in the widgets here; only the state says that the element is
    // empty.
    if (data == nullptr)
        return SetState(State::None);
    _icon->SetSprite(UI2::Marks::Flag(data->Location));
    UI2::SetLabel(_name, data->Name);
    UI2::SetLabel(_title, data->Title);
    UI2::SetLabel(_createdAt, UI2::UIStaticInfo::GetTime(data->CreatedAt));
    // GetTime is called even for a date that was never set, so its text is hidden in that case.
    UI2::Show(_createdAt, Foundation::DateTimeHelper::IsSet(data->CreatedAt));
    SetState(_oidAd != 0 ? State::Normal : State::Deleted);
}

void ClanAdElement::SetState(State state) {
    UI2::SetIndexOfAll(_states, static_cast<int>(state));
}

void ClanAdElement::Click() {
    _onClick(_oidAd);
}

}
