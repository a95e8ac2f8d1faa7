/*
 * Shows a chosen region as name and flag, and lets the player change it through the region popup,
 * whose choice comes back into SetCode.
 */
#include "lobby/social/search/RegionButton.h"

#include "collection/marks/Marks.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "lobby/social/ClanLocale.h"
#include "lobby/social/search/ClanRegionPopup.h"
#include "online/player/ClanRegion.h"

DESCRIBE_COMPONENT(Social::RegionButton, (), (_name, _flag), (Pick))

namespace Social {

void RegionButton::SetCode(const std::string& code) {
    // An empty code stands for the first region in the list, which must therefore have at least
    // one entry; at(0) throws otherwise.
    _code = code.empty() ? Lobby::ClanRegion::GetList().at(0).Code : code;
    _name->SetText(ClanLocale::GetRegionLocale(_code));
    _flag->SetSprite(UI2::Marks::Flag(_code));
}

void RegionButton::Pick() {
    const auto picker = ClanRegionPopup::Instance();
    picker->onSelect.Add(
        {this, [this](const Common::StaticData::RegionInfo& region) { SetCode(region.Code); }});
    picker->Show();
}

}
