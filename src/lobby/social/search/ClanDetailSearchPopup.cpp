/*
 * Loads the given filters into four controls and reports them back through onSetting, then closes.
 * A listener must be added before the player can submit or close.
 */
#include "lobby/social/search/ClanDetailSearchPopup.h"

#include "engine/reflect/Describe.h"
#include "lobby/social/search/RegionButton.h"
#include "lobby/social/widgets/OnOffButton.h"
#include "lobby/social/widgets/SliderButton.h"

DESCRIBE_COMPONENT(Social::ClanDetailSearchPopup, (Social::AbstractPopup),
                   (_region, _trophies, _vacancy, _join), (Submit))

namespace Social {

void ClanDetailSearchPopup::OnShow(const ClanDetailInfo& detail) {
    _region->SetCode(detail.region);
    _trophies->SetFocus(detail.totalELO);
    _vacancy->SetValue(detail.vacancy);
    _join->SetValue(detail.join);
}

// Calls the base Close, because the one below would send a second signal, with none, and undo the
// filters just given.
void ClanDetailSearchPopup::Submit() {
    onSetting(ClanDetailInfo{_region->Code(), _trophies->Focus(), _vacancy->Value(), _join->Value()});
    AbstractPopup::Close();
}

void ClanDetailSearchPopup::Close() {
    onSetting(std::nullopt);
    AbstractPopup::Close();
}

}
