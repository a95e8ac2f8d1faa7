/*
 * Lists the regions as rows with a name and a flag, and reports the one clicked. Show takes its
 * own copy of the list, so that a row's index leads to the same region in Select.
 */
#include "lobby/social/search/ClanRegionPopup.h"

#include "collection/marks/Marks.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/RecyclingList.h"
#include "engine/ui/Text.h"
#include "online/player/ClanRegion.h"

DESCRIBE_COMPONENT(Social::ClanRegionRenderer, (), (_name, _flag), ())
DESCRIBE_COMPONENT(Social::ClanRegionPopup, (Social::AbstractPopup), (_list), ())

namespace Social {

void ClanRegionRenderer::ScrollCellContent(const Common::StaticData::RegionInfo& info) {
    _name->SetText(info.Locale.GetValue());
    _flag->SetSprite(UI2::Marks::Flag(info.Code));
}

void ClanRegionPopup::Show() {
    _regions = Lobby::ClanRegion::GetList();
    // Keeps one click from selecting twice after a second Show.
    _list->CellClicked.Clear();
    _list->CellClicked.Add({this, &ClanRegionPopup::Select});
    _list->SetRows<ClanRegionRenderer>(_regions);
    _list->FillFrom(0);
}

void ClanRegionPopup::Select(int index) {
    // Before Close, as the listener gets a reference into this popup's own list.
    onSelect(_regions.at(static_cast<size_t>(index)));
    Close();
}

}
